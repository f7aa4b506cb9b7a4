namespace Games.ArrowBarrierMaze;

public sealed class ArrowBarrierMazeRules : BoardRules<Direction>
{
    /// <summary>Below this difficulty number an arrow may simply show the way.</summary>
    private const int DetoursFrom = 15;

    public override string Qtype => "arrowbarriermaze";

    public override ArrowBarrierMazeBoard Read(JsonMap question) => new(question);

    /// <summary>An undo of a step onto the start frees all pads. That must lead to nothing that a plain step back would not.</summary>
    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        foreach (var way in Ways.All)
        {
            if (board.Grid.Next(board.Start, way) is not { } tile || board.CheckingBlock(way.Opposite(), tile))
                continue;
            if (board.IsKey(tile) ? board.ArrowsOf(tile).Has(way.Opposite()) : board.CheckingBlock(way, board.Start))
                yield return "can be cheated by a step onto the start and an undo";
        }
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        var shortcuts = base.Shortcuts(question, solution, number);
        if (number < DetoursFrom)
            return shortcuts;
        var maze = CellCodes.RowLists(question, "maze");
        bool IsAsShort(IEnumerable<string> tiles, IEnumerable<string> barriers)
        {
            List<object?> plainer = [tiles.ToList<object?>(), barriers.ToList<object?>()];
            return Read(new JsonMap { ["maze"] = plainer }).Solve()?.Count == solution.Moves.Count;
        }
        if (IsAsShort(maze[0].Select(code => code is "b" or "g" ? code : "."), maze[1]))
            return shortcuts.Append("is no longer for its arrows");
        return IntroducesCurrents(Read(question)) && IsAsShort(maze[0], maze[1].Select(_ => ""))
            ? shortcuts.Append("is no longer for its currents")
            : shortcuts;
    }

    /// <summary>A barrier is a part of its own, a third of the way to the next tile.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        var tiles = CellCodes.RowLists(question, "maze")[0];
        List<(int X, int Y, string What)> parts = [];
        foreach (var tile in board.Grid.Cells)
        {
            var (x, y) = (3 * board.Grid.Column(tile), 3 * board.Grid.Row(tile));
            parts.Add((x, y, tiles[tile]));
            foreach (var side in Ways.All.Where(side => board.CheckingBlock(side, tile)))
                parts.Add((x + side.Step().Columns, y + side.Step().Rows, "#"));
        }
        return MazeForm.Of(parts, ArrowBarrierMazeBoard.ArrowMarks);
    }

    /// <summary>It has barriers inside, and each of them stops from one side only.</summary>
    private static bool IntroducesCurrents(ArrowBarrierMazeBoard board)
    {
        var areWalls =
            from tile in board.Grid.Cells
            from side in Ways.All
            let other = board.Grid.Next(tile, side)
            where other is not null && board.CheckingBlock(side, tile)
            select board.CheckingBlock(side.Opposite(), other.Value);
        return areWalls.Distinct().ToList() is [false];
    }
}
