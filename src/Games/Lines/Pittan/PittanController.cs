using Games.InGameEditor;
using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>Copying a flat figure whose model may be turned. The hint turns the model upright.</summary>
public sealed class PittanController : FigureCopyGame
{
    private static readonly DotMap Grid = DotMap.Grid(LevelData.Dots, LevelData.Dots, Spacing);

    private PittanEditor? editor;

    public PittanPreview Preview { get; set; } = null!;

    public InGameLevelEditor inGameLevelEditor { get; set; } = null!;

    protected override float DotTapReach => 0.15f;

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
        foreach (var (start, end) in level.Rejected)
            Log.Error($"Invalid xyz for start: {PittanNode.Name(start)} end: {PittanNode.Name(end)}");
        var board = level.NewBoard();
        ShowBoard(board, Grid, question.Int("sortingnum"));
        Preview.Show(level, board.Figure.Keys, CurrentLevelColor, isTurned: !(restarted && usedHint));
    }

    private void Edit()
    {
        editor ??= new PittanEditor(inGameLevelEditor, ConvertFromJsonToGridLayout);
        ShowBoard(new TracingBoard(LevelData.Lines, new Dictionary<DotLine, ConnectionStates>()), Grid, 0);
        BeginEditing(editor.IncrementNodeConnection);
        editor.ResetConnections();
    }

    private void ConvertFromJsonToGridLayout(JsonMap question)
    {
        var level = new LevelData(question);
        var board = level.NewBoard();
        ShowEdited(board, question.Int("sortingnum"));
        Preview.Show(level, board.Figure.Keys, CurrentLevelColor, isTurned: true);
    }
}
