/*
 * Solves and vets questions by trying lines between points half a cell apart. FindLines keeps the
 * lines that clear each cell's edge of reach by the leeway, one for each list of touched cells,
 * and LinesOf caches them by grid. Winning then filters them by a board's score, and Solve and
 * Shortcuts both work from that choice. Coins and target play no part in the cached lines, so
 * boards with equal grids can share them.
 */
using System.Collections.Concurrent;
using Games.Kit.Paths;

namespace Games.GetRich;

/// <summary>A move is the line's two ends. Only lines count that a child's hand can lay: no cell is taken or missed by a hair.</summary>
public sealed class GetRichRules : GameRules
{
    /// <summary>The meter has a tile for each point.</summary>
    public const int HighestTarget = 60;

    /// <summary>In cells: so far a line may be off.</summary>
    private const float Leeway = 0.09f;

    private const int ThoughtFrom = 15;
    private const double MostLuck = 0.05;

    /// <summary>
    /// Concurrent because it is static and so shared by all instances. The lists in it are shared
    /// too, so callers must not change them.
    /// </summary>
    private static readonly ConcurrentDictionary<CellGrid, List<SafeLine>> Lines = [];

    public override string Qtype => "getrich";

    public static int BestScore(GetRichBoard board) => LinesOf(board).Max(line => board.Score(line.Cells));

    /// <summary>
    /// The target is left out, so boards with the same coins in the same cells have one form
    /// whatever score they ask for.
    /// </summary>
    public override string Form(JsonMap question)
    {
        var board = new GetRichBoard(question);
        return Forms.OfCells(
            board.Grid.Cells.Select(cell => (board.Grid.Column(cell), board.Grid.Row(cell), $"{board.Cells[cell]}"))
        );
    }

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new GetRichBoard(question);
        // With no winning line the list is empty, MaxBy gives null and the question has no
        // solution. Otherwise the answer is the winning line with the most room for error.
        var winning = Winning(board);
        if (winning.MaxBy(line => line.Clearance) is not { } safest)
            return null;
        // Effort grows with the length of the route and the rarity of winning lines. With 28 lines
        // of which 4 win, the factor is log2(1 + 7) = 3; when all lines win it is 1.
        var effort = board.Route(safest.From, safest.To).Count * Math.Log2(1 + LinesOf(board).Count / (double)winning.Count);
        return new([Polyline.Write([safest.From, safest.To])], effort);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        // Both bounds pass: 2 and 60 are accepted, 1 and 61 are reported.
        if (new GetRichBoard(question).BorderScore is < 2 or > HighestTarget)
            yield return "has a target that the meter cannot show";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        if (number < ThoughtFrom)
            yield break;
        var board = new GetRichBoard(question);
        // With 200 lines, 10 winners are still allowed and the 11th makes the question too easy to
        // hit by chance.
        var winning = Winning(board);
        if (winning.Count > MostLuck * LinesOf(board).Count)
            yield return "falls to a blind line";
        // Applying a cell to a score of 0 shows what it yields alone; if that reaches the target,
        // the rest of the route does not matter.
        if (board.Cells.Any(cell => cell.Apply(0) >= board.BorderScore))
            yield return "falls to one coin";
    }

    private static List<SafeLine> Winning(GetRichBoard board) =>
        LinesOf(board).FindAll(line => board.Score(line.Cells) >= board.BorderScore);

    private static List<SafeLine> LinesOf(GetRichBoard board) => Lines.GetOrAdd(board.Grid, FindLines);

    /// <summary>For each row of cells that can be taken, the safest line between half-cell points.</summary>
    private static List<SafeLine> FindLines(CellGrid grid)
    {
        // Three columns give 2 * 3 - 1 = 5 points across: the cells' middles and the points
        // halfway between them.
        var halves = new CellField(2 * grid.Columns - 1, 2 * grid.Rows - 1, 0.5f);
        var points = halves.Grid.Cells.Select(point => halves.At(point)).ToList();
        // The absolute value treats a near miss and a near touch alike. A cell whose middle lies
        // 0.05 inside or outside the reach gives 0.05, which is below the leeway and rules the
        // line out.
        float Clearance(Vector2 start, Vector2 end) =>
            grid.Cells.Min(cell =>
                MathF.Abs(Polyline.Distance(GetRichBoard.Middle(grid, cell), start, end) - GetRichBoard.Reach)
            );
        // Each pair of points is tried in both directions. Lines with the same list of cells form
        // one group, from which only the one with the greatest clearance is kept.
        return
        [
            .. from start in points
            from end in points
            where start != end
            let clearance = Clearance(start, end)
            where clearance >= Leeway
            let line = new SafeLine(start, end, [.. GetRichBoard.Touched(grid, start, end)], clearance)
            group line by string.Join(',', line.Cells) into alike
            select alike.MaxBy(line => line.Clearance),
        ];
    }

    private sealed record SafeLine(Vector2 From, Vector2 To, int[] Cells, float Clearance);
}
