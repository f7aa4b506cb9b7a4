/*
 * Connects the copying game to its flat six by six grid and to a model that may be shown turned.
 * Furnish makes the preview once, and each question then passes through LoadQuestion to Build,
 * which either shows the board for play or opens the editor. In editing, the editor calls back
 * with a question, and both board and model are redrawn from it.
 */
using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>Copying a flat figure whose model may be turned. The hint turns the model upright.</summary>
[Game("pittan")]
public sealed class PittanController : FigureCopyGame
{
    private const float CardRim = 42;

    private static readonly DotMap Grid = DotMap.Grid(LevelData.Dots, LevelData.Dots, Spacing);

    private PittanEditor? editor;

    public PittanPreview Preview { get; private set; } = null!;

    /// <summary>
    /// At a spacing of 150 this is 22.5 units around a dot.
    /// </summary>
    protected override float DotTapReach => 0.15f;

    public override void Furnish()
    {
        var card = Furnish("doodles", "#ff9f6b", "giraffe");
        var holder = Make.Box(card, "model", Vector2.Zero, new Vector2(0, 6));
        // Fits the model to the card's shorter side, less the rim at both ends: a side of 384
        // leaves 300.
        holder.Zoom = (MathF.Min(card.Size.X, card.Size.Y) - CardRim * 2) / PittanPreview.Size;
        Preview = Make.Box(holder, "preview", Vector2.Zero).Add<PittanPreview>();
    }

    public override void LoadQuestion(JsonMap question)
    {
        // The base sets up the hint button by this.
        useHint = question.Int("preview_rotation") != 0;
        base.LoadQuestion(question);
    }

    public override void Hint()
    {
        base.Hint();
        Preview.TurnBack();
    }

    protected override void Build(JsonMap question)
    {
        if (inGameLevelEditor.IsLiveEditing())
        {
            Edit();
            return;
        }
        var level = new LevelData(question);
        // Such segments are only logged; the rest of the figure is still played.
        foreach (var (start, end) in level.Rejected)
            Log.Error($"Invalid xyz for start: {PittanNode.Name(start)} end: {PittanNode.Name(end)}");
        var board = level.NewBoard();
        ShowBoard(board, Grid, question.Int("sortingnum"));
        // After a restart the model stays upright if the hint was used. ShowBoard has to run
        // first, since it sets the colour passed here.
        Preview.Show(level, board.Figure.Keys, CurrentLevelColor, isTurned: !(restarted && usedHint));
    }

    private void Edit()
    {
        // The editor is made once and kept, so later builds go on with the same one.
        editor ??= new PittanEditor(inGameLevelEditor, ConvertFromJsonToGridLayout);
        ShowBoard(new TracingBoard(LevelData.Lines, new Dictionary<DotLine, ConnectionStates>()), Grid, 0);
        // Must follow ShowBoard, which clears the tap handler and makes the pen and nodes that
        // editing changes.
        BeginEditing(editor.IncrementNodeConnection);
        editor.ResetConnections();
    }

    private void ConvertFromJsonToGridLayout(JsonMap question)
    {
        var level = new LevelData(question);
        var board = level.NewBoard();
        // Comes before the preview because it updates CurrentLevelColor from the question's
        // number.
        ShowEdited(board, question.Int("sortingnum"));
        Preview.Show(level, board.Figure.Keys, CurrentLevelColor, isTurned: true);
    }
}
