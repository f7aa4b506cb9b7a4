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

    public override string Form(JsonMap question)
    {
        const string Pointers = "^>v<";
        var board = new MissionMazeBoard(question);
        var pointer = Pointers["urdl".IndexOf(question.Text("firstDirection"), StringComparison.Ordinal)];
        var rows = question.Texts("board").ConvertAll(row => row.Replace('s', pointer).Replace('1', '0'));
        var cards = string.Concat(board.Instructions.Select(instruction => $"{instruction}"[0]));
        var mirroredRows = rows.Select(row =>
            string.Join(
                ',',
                row.Split(',')
                    .Reverse()
                    .Select(code =>
                        code is "<" ? ">"
                        : code is ">" ? "<"
                        : code
                    )
            )
        );
        // In a mirror the cards for left and right change places too.
        var mirroredCards = string.Concat(
            cards.Select(card =>
                card is 'R' ? 'L'
                : card is 'L' ? 'R'
                : card
            )
        );
        return new[] { Turning(rows) + cards, Turning(mirroredRows) + mirroredCards }.Min(StringComparer.Ordinal)!;

        static string Turning(IEnumerable<string> rows) => MazeForm.OfRows(rows, pointers: Pointers, symmetry: Symmetry.Turns);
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
}
