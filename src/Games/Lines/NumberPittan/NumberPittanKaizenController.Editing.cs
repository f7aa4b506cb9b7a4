/*
 * Shows a question while a designer edits it. Edit resets the editor, which rebuilds the question
 * and calls ShowEdited to replace the canvas. OnEditorTap passes taps to the editor, which changes
 * its draft and calls ShowEdited again if the question loads.
 */
using Games.InGameEditor;
using Games.Kit.Dots;

namespace Games.NumberPittan;

// A board that a designer taps together under --edit.
public sealed partial class NumberPittanKaizenController
{
    private const float JewelReach = 0.35f;

    private NumberPittanEditor? editor;

    public InGameLevelEditor inGameLevelEditor { get; private set; } = null!;

    private void Edit()
    {
        editor ??= new NumberPittanEditor(inGameLevelEditor, ShowEdited);
        editor.Reset();
    }

    /// <summary>The pen stays while the size does, since a tap may be under way on it.</summary>
    private void ShowEdited(LevelData level, BoxDraft draft, Dot? picked)
    {
        // Compared before levelData is overwritten; a missing pen settles it without reading
        // levelData.
        var isDimensionsChanged = Pen is null || level.CanvasIndex != levelData.CanvasIndex;
        levelData = level;
        board = level.NewBoard();
        if (isDimensionsChanged)
        {
            LoadCanvas();
            Pen!.IsLocked = true;
            Pen.Tapped += OnEditorTap;
        }
        else
            currentCanvas.Node.Destroy();
        currentCanvas = Make.Cover(pieces, "canvas").Add<NumberPittanKaizenCanvas>();
        currentCanvas.Build(level, board, Map, Sizes);
        foreach (var line in board.Figure.Keys.Except(board.Given))
            currentCanvas.Lines[line].SetIsAnswered(true);
        // Without listed frames the level derives its glows from the walls, and those are not
        // shown here. The picked frame stays dark so that its change of colour can be seen.
        if (draft.glowFrames.Count > 0)
            foreach (var glow in level.Glows.Where(glow => glow.Frame != picked))
                currentCanvas.Frames[glow.Frame].Light();
        if (picked is { } frame)
            currentCanvas.Frames[frame].ChangeToCorrectFrame(0);
        if (draft.CurrentJewel is { } jewel)
            currentCanvas.Jewels[jewel].InstantlyGrowJewel();
    }

    private void OnEditorTap(Vector2 point)
    {
        // Counted in spacings from the upper left jewel. Floor turns -0.2 into -1, where a plain
        // cast would give 0, so a point just left of the board hits no frame.
        var steps = (point - Map[new Dot(0, 0)]) / Map.Spacing;
        var frame = new Dot((int)MathF.Floor(steps.X), (int)MathF.Floor(-steps.Y));
        editor!.OnBoardTap(Map.DotAt(point, JewelReach), LineAt(point), levelData.Frames.Contains(frame) ? frame : null);
    }
}
