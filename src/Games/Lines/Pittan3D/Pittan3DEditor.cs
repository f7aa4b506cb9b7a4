/*
 * Keeps one question map and one figure, and changes them from the panel or by taps. Set stores a
 * panel value under its key and syncs; the sync writes the figure's lines into the map and passes
 * it to the callback. "Apply Json" goes the other way: Take fills the figure, the map and the
 * panel from a question that was read.
 */
using Games.InGameEditor;
using Games.Kit.Dots;
using Games.Pittan;

namespace Games.Pittan3D;

/// <summary>Makes a question by hand: the drawing is tapped onto the paper, the block is chosen on the level editor's panel.</summary>
public sealed class Pittan3DEditor : QuestionEditor
{
    private const string LevelValue = "LevelValue",
        PreviewValue = "PreviewValue",
        IsRotatingValue = "IsRotatingValue",
        ViewValue = "ViewValue",
        GameView = "Game View";

    private const float OrbitStep = 30;

    private readonly Action<JsonMap, bool> show;
    private readonly JsonMap levelData = QuestionKeys.Begin();
    private EditedFigure figure = new();

    /// <param name="show">Gets the question after each change, and whether to show only the paper that a child would get.</param>
    public Pittan3DEditor(InGameLevelEditor panel, BlockPreview preview, Action<JsonMap, bool> show)
        : base(panel)
    {
        this.show = show;
        // LevelData looks only for the key. Without it each z would be read one lower, so a line
        // at z 0 would land at -1.
        levelData["is_new_json"] = true;
        levelData["is_rotating"] = true;
        // Needed from the start, since LevelData throws when no block is named.
        levelData["block"] = Blocks.Names[0];
        AddSortingNumber(LevelValue, SetLevel);
        panel.AddDropDown(PreviewValue, [.. Blocks.Names], index => Set("block", Blocks.Names[index]));
        panel.AddToggle(IsRotatingValue, "is_rotating", true, EditorParts.Line, isOn => Set("is_rotating", isOn));
        AddJson(height: 200);
        panel.AddDropDown(ViewValue, ["Editor View", GameView], _ => SyncJsonAndGridLayout());
        panel.AddButton("Apply Json", "Apply Json", () => ReadJson(Take));
        panel.AddButton("Reset", "Reset", ResetConnections);
        // Orbit is looked up at each press because the preview makes a new one with each block it
        // builds.
        panel.AddButton("Orbit", "Orbit the camera", () => preview.Orbit.RotateAroundUpdate(OrbitStep));
        panel.AddButton("ResetRotation", "Reset the camera", () => preview.Orbit.ResetRotation());
        panel.AddButton("Combine", "Combine and weld the mesh", preview.ShowMerged);
    }

    /// <summary>No lines; the panel keeps its values.</summary>
    public void ResetConnections()
    {
        figure.Clear();
        SyncJsonAndGridLayout();
    }

    public void IncrementNodeConnection(DotLine line)
    {
        figure.IncrementNodeConnection(line);
        SyncJsonAndGridLayout();
    }

    private void SetLevel(int number)
    {
        // Stored directly, so that the two keys cause one sync and not two.
        levelData["level"] = number;
        Set("sortingnum", number);
    }

    private void Set(string key, object? value)
    {
        levelData[key] = value;
        SyncJsonAndGridLayout();
    }

    private void Take(JsonMap question)
    {
        // Read first: a question without a block throws here, before anything is changed.
        var level = new LevelData(question);
        // Lines that are not on the lattice are gone by now, and an older question's z is already
        // lowered.
        figure = new EditedFigure(level.NewBoard().Figure);
        levelData.TakeOver(question);
        Panel.SetInputFieldValue(LevelValue, $"{question.Int("sortingnum")}");
        // An unknown name gives -1, which becomes 0, the single cube that Blocks.Get shows for it.
        Panel.SetDropDownValue(PreviewValue, Math.Max(0, Blocks.Names.ToList().IndexOf(level.block)));
        Panel.SetToggleValue(IsRotatingValue, level.is_rotating);
        SyncJsonAndGridLayout();
    }

    private void SyncJsonAndGridLayout()
    {
        levelData["line"] = figure.ToIntArray();
        // The view is passed beside the map, as it is no part of the question.
        show(WriteJson(levelData), Panel.GetDropDownValue(ViewValue) == GameView);
    }
}
