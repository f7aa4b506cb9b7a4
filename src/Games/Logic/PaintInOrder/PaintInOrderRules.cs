/*
 * Judges questions of this game without a screen: it solves them, tells which are the same puzzle
 * and reports poor ones. Each method reads a fresh PaintInOrderBoard, so a malformed question
 * throws FormatException. Luck, the share of launch orders that succeed, feeds the difficulty as
 * well as both kinds of complaint.
 */
namespace Games.PaintInOrder;

public sealed class PaintInOrderRules : BoardRules<int>
{
    private const int FewOrdersFrom = 30;
    private const double MostLuck = 0.1;

    public override string Qtype => "paintinorder";

    public override Board<int> Read(JsonMap question) => new PaintInOrderBoard(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new PaintInOrderBoard(question);
        // Rarer luck makes a puzzle harder: four rollers with one order in eight right give 4 + 3
        // = 7. An order found by Solve means that Luck is above 0, so the logarithm is finite.
        return board.Solve() is { } order ? new([.. order.Select(no => $"{no}")], order.Count - Math.Log2(Luck(board))) : null;
    }

    /// <summary>Other colours make no other puzzle, so a cell is told by the rollers that may have given it its colour.</summary>
    public override string Form(JsonMap question)
    {
        var board = new PaintInOrderBoard(question);
        // A roller marks its own cell and the crossed cells whose target has its colour. Only its
        // direction is written, so swapping two colours throughout gives the same form.
        bool Marks(RollerLine roller, int cell) =>
            roller.Cell == cell || (roller.Panels.Contains(cell) && roller.RollerColor == board.Target(cell));
        return Heading.FormOf(
            board.Grid,
            cell =>
                (board[cell] == PanelTypes.NonePanel ? "n" : "")
                + string.Concat(board.Rollers.Where(roller => Marks(roller, cell)).Select(roller => roller.PanelAngle.Digit))
        );
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new PaintInOrderBoard(question);
        if (board.Rollers.Any(roller => roller.Panels.All(cell => board.Target(cell) != roller.RollerColor)))
            yield return "has a roller of which the picture shows nothing";
        if (Luck(board) >= 1)
            yield return "is solved by any order";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        if (number >= FewOrdersFrom && Luck(new PaintInOrderBoard(question)) > MostLuck)
            yield return "is solved by too many orders";
    }

    /// <summary>The share of all orders that paint the picture.</summary>
    private static double Luck(PaintInOrderBoard board)
    {
        var known = new Dictionary<string, double> { [""] = 1 };
        double Share(List<int> waiting)
        {
            var key = string.Join(' ', waiting);
            // The share depends only on which rollers wait. FindAll keeps their order, so the same
            // set gives the same key, and each set is worked out once instead of each order. If
            // only one of two rollers may go last and the other then fits, the share is 1 / 2.
            if (!known.TryGetValue(key, out var share))
                known[key] = share =
                    board.MayGoLast(waiting).Sum(last => Share(waiting.FindAll(no => no != last))) / waiting.Count;
            return share;
        }
        return Share([.. board.Moves()]);
    }
}
