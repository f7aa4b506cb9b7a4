using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.BlockOverlap;

/// <summary>
/// The child sees the left shape and what both cover, so the right one has to be a copy of the left.
/// A move is a cell's number, or <see cref="Go"/>.
/// </summary>
public sealed class BlockOverlapRules : GameRules
{
    public const string Go = "go";

    public override string Qtype => "blockoverlap";

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var puzzle = BlockOverlapQuestion.Parse(question);
        return new(Moves(puzzle.Overlap), puzzle.Combined.Count() + puzzle.Overlap.Count() + Placements(puzzle).Count);
    }

    public override IReadOnlyList<string> Miss(JsonMap question)
    {
        var puzzle = BlockOverlapQuestion.Parse(question);
        return Moves(puzzle.Combined.Except(puzzle.Overlap).Take(1));
    }

    /// <summary>How many cells overlap can be counted; then there are so many ways to pick them.</summary>
    public override int? PossibleAnswers(JsonMap question)
    {
        var puzzle = BlockOverlapQuestion.Parse(question);
        var cells = puzzle.Combined.Count();
        return Enumerable.Range(0, puzzle.Overlap.Count()).Aggregate(1, (ways, picked) => ways * (cells - picked) / (picked + 1));
    }

    public override string Form(JsonMap question)
    {
        var puzzle = BlockOverlapQuestion.Parse(question);
        return Forms.OfCells(
            puzzle.Combined.Select(cell => (puzzle.Grid.Column(cell), puzzle.Grid.Row(cell), $"{puzzle.Overlap.Contains(cell)}"))
        );
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = BlockOverlapQuestion.Parse(question);
        if (!puzzle.Overlap.Any())
            yield return "has no overlap";
        else if (!puzzle.ShapeOf(puzzle.left).IsLike(puzzle.ShapeOf(puzzle.right), Freedom.TurnsAndFlips))
            yield return "has two different shapes, and shows only one";
        else if (Overlaps(puzzle).Distinct().Count() > 1)
            yield return "can be covered with another overlap";
        else if (SumOfColumns(puzzle.ShapeOf(puzzle.left)) > SumOfColumns(puzzle.ShapeOf(puzzle.right)))
            yield return "has the left shape on the right";
    }

    private static int SumOfColumns(Polyomino shape) => shape.Squares.Sum(square => square.X);

    private static string[] Moves(IEnumerable<int> cells) => [.. cells.Select(cell => $"{cell}"), Go];

    private static List<Polyomino> Placements(BlockOverlapQuestion puzzle)
    {
        HashSet<Dot> room = [.. Polyomino.SquaresOf(puzzle.Grid, puzzle.Combined.ToHashSet().Contains)];
        return [.. puzzle.ShapeOf(puzzle.left).Placements(room, Freedom.TurnsAndFlips)];
    }

    /// <summary>One for each way to cover the whole with two copies of the left shape.</summary>
    private static IEnumerable<Polyomino> Overlaps(BlockOverlapQuestion puzzle)
    {
        var placements = Placements(puzzle);
        var cells = puzzle.Combined.Count();
        return from one in placements
            from other in placements
            where one.Squares.Union(other.Squares).Count() == cells
            select new Polyomino(one.Squares.Intersect(other.Squares));
    }
}
