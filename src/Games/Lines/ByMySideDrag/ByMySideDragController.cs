using Games.Kit.Paths;

namespace Games.ByMySide;

/// <summary>The star garden by night, for a drawing finger. A bee follows the route; nothing shocks it, and a pot passed too often only droops.</summary>
[Game("bymysidedrag", Preview = 12, Folder = "ByMySideDrag", IsForLauncher = true)]
public sealed class ByMySideDragController : PathGame<ByMySideBoard>
{
    private static readonly ByMySideDragRules Rules = new();

    private ByMySideTileDragController[] allTileController = [];

    public bool IsCorrect => Board.IsCorrect;

    protected override string Rider => "bee";

    protected override float LineWidth => 36;

    protected override Colour LineColour => Colour.Hex("#ffd76b");

    protected override int? Start => Board.Start;

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_night", "panel_night");
        Screen.AddScenery(Folder);
        ShowExample(card);
    }

    public ByMySideTileDragController GetTargetTile(int index) => allTileController[index];

    /// <param name="trigger">True fences the goal, false opens it.</param>
    public void OpenGoal(bool trigger)
    {
        foreach (var tile in allTileController)
            tile.RemoveGoalBlock(trigger);
    }

    /// <summary>Wipes the whole route away.</summary>
    public void OnReleaseAll()
    {
        if (answering)
            return;
        LiftPen();
        Board.CutTo(0);
        Line.Show(Board.Path);
        ShowTiles();
    }

    protected override ByMySideBoard Read(JsonMap question) => Rules.Read(question);

    protected override void Build(Node field, CellPen pen)
    {
        Log.Info($"THE MAX COL AND ROW OF THE MAZE + {Board.Grid.Columns} // {Board.Grid.Rows}");
        Screen.FitScenery(field);
        allTileController = [.. Board.Grid.Cells.Select(cell => ByMySideTileDragController.Create(field, Board, cell))];
        ShowTiles();
        pen.Entered += cell => Enter(cell);
    }

    protected override void OnSelected(int cell)
    {
        if (Board.Path.Count > 1)
            AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
        ShowTiles();
    }

    protected override void OnBacked(IReadOnlyList<int> released) => ShowTiles();

    protected override void Celebrate(int cell, float delay) => allTileController[cell].Bloom(delay);

    /// <summary>A route past a pot that wants two drops.</summary>
    private void ShowExample(Node card)
    {
        var question = new JsonMap
        {
            ["map"] = new List<object?> { ".,.,.,.", "s,2,.,g" },
        };
        var board = new ByMySideBoard(question, usingDrag: true);
        foreach (var cell in (int[])[0, 1, 2, 3, 7])
            board.Apply(cell);
        var example = ShowExample(card, new CellField(board.Grid), [.. board.Path]);
        foreach (var cell in board.Grid.Cells)
        {
            var tile = ByMySideTileDragController.Create(example, board, cell);
            tile.Show(board);
            tile.RemoveGoalBlock(!board.IsCorrect);
        }
    }

    private void ShowTiles()
    {
        foreach (var tile in allTileController)
            tile.Show(Board);
        OpenGoal(!IsCorrect);
    }
}
