namespace Games.SimplePuzzle;

public sealed class SimplePuzzleRules : GameRules
{
    public override string Qtype => "simplepuzzle";

    /// <summary>
    /// Which pieces wait in the tray is drawn anew at each play, so a move names a slot of the tray: its piece goes where it was cut.
    /// The more different shapes there are, the fewer can stand in for each other.
    /// </summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new SimplePuzzleBoard(question);
        if (!board.Grid.Cells.All(piece => board.Apply(board.AsCut(piece))))
            return null;
        var waiting = board.Grid.Count - board.PresetCount;
        var shapes = board.Grid.Cells.Select(board.GetPieceInfo).Distinct().Count();
        return new([.. Enumerable.Range(0, waiting).Select(slot => $"{slot}")], waiting * Math.Log2(2 + shapes));
    }

    public override BlindChild Blind(JsonMap question) =>
        BlindChild.On(new SimplePuzzleBoard(question), BlindChild.QuickestTouch);

    /// <summary>Four pieces can be cut in four ways only, so there the number of preset pieces tells questions apart too.</summary>
    public override string Form(JsonMap question)
    {
        var board = new SimplePuzzleBoard(question);
        var grid = board.Grid;
        var sides =
            from cell in grid.Cells
            from way in Ways.All
            let side = board.SidesOf(board.AsCut(cell))[way]
            select (grid.Column(cell) * 3 + way.Step().Columns, grid.Row(cell) * 3 + way.Step().Rows, $"{side}");
        return Forms.OfCells(sides) + (grid.Count == 4 ? $" {board.PresetCount}" : "");
    }
}
