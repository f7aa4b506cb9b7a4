namespace Game.MissionMaze;

public sealed class MissionMazeRules : ChoiceRules
{
    public override string Qtype => "missionmaze";

    /// <summary>An offer's size is how far it lies from the start: neither the nearest nor the farthest cheese may be a good bet.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var board = new MissionMazeBoard(question);
        var cells = new CellField(board.Grid);
        return
        [
            .. board.Cheeses.Select(cheese => new Offer(board.NameOf(cheese), cheese == board.End)
            {
                Size = Vector2.Distance(cells.At(cheese), cells.At(board.Start)),
            }),
        ];
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new MissionMazeBoard(question);
        if (board.Grid is { Rows: < 3 or > 8 } or { Columns: < 3 or > 18 })
            yield return "has no 3 to 8 rows of 3 to 18 cells";
        if (board.Legs.Any(leg => leg.Length == 0 || !board.Stops(leg.To)))
            yield return "lets the mouse run into the edge";
        if (board.Cheeses.Count() < 2)
            yield return "leaves no choice";
    }

    /// <summary>The start carries the mouse's heading and the cards: a mirror changes not only the board, but also their left and right.</summary>
    public override string Form(JsonMap question)
    {
        var board = new MissionMazeBoard(question);
        var cards = string.Concat(board.Instructions.Select(card => char.ToLowerInvariant($"{card}"[0])));
        string What(int cell) =>
            cell == board.Start ? $"{board.FirstDirection}"[0] + cards
            : board.TypeOf(cell) == CellType.Block ? "0"
            : board.Codes[cell];
        return Forms.OfCells(
            board.Grid.Cells.Select(cell => (board.Grid.Column(cell), board.Grid.Row(cell), What(cell))),
            turned: what => Exchange(what, "URDL", "RDLU"),
            mirrored: what => Exchange(what, "RLrl", "LRlr")
        );
    }

    /// <summary>A turn is hardest to see while the mouse runs towards the child.</summary>
    protected override double Effort(JsonMap question)
    {
        var board = new MissionMazeBoard(question);
        var turns = board.Instructions.Zip(board.Legs).Where(stop => stop.First is InstructionType.Right or InstructionType.Left);
        return 2 * board.Instructions.Count
            + turns.Sum(turn =>
                turn.Second.Heading switch
                {
                    Direction.Up => 0,
                    Direction.Down => 2,
                    _ => 1,
                }
            );
    }

    private static string Exchange(string what, string marks, string others) =>
        string.Concat(what.Select(mark => marks.IndexOf(mark) is var place and >= 0 ? others[place] : mark));
}
