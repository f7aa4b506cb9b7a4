using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>Copying a flat figure whose model may be turned. The hint turns the model upright.</summary>
public sealed class PittanController : FigureCopyGame
{
    public PittanPreview Preview { get; set; } = null!;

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
        var level = new LevelData(question);
        foreach (var (start, end) in level.Rejected)
            Log.Error($"Invalid xyz for start: ({start.X}, {start.Y}) end: ({end.X}, {end.Y})");
        var board = level.NewBoard();
        ShowBoard(board, DotMap.Grid(LevelData.Dots, LevelData.Dots, Spacing), question.Int("sortingnum"));
        Preview.Show(level, board.Figure.Keys, CurrentLevelColor, isTurned: !(restarted && usedHint));
    }
}
