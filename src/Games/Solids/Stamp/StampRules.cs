using Games.Kit.Solids;

namespace Games.Stamp;

/// <summary>The move is the tapped cell, as in "2,0".</summary>
public sealed class StampRules : ChoiceRules
{
    /// <summary>The numbers of cells that a board may have: so that it is neither a thin strip nor too fine for a finger.</summary>
    private static readonly int[] BoardSizes = [6, 8, 9, 10, 12, 15, 16, 18, 20, 24, 25, 30];

    public override string Qtype => "stamp";

    /// <summary>The first quarter of a path is followed at a glance, so a child who guesses does so among the tiles from this roll on.</summary>
    public static int FirstInDoubt(int rolls) => rolls / 4 + 1;

    /// <summary>The cube at the start covers it, or the arrow that leads to it.</summary>
    public static bool IsCovered(FloorCell cell, FloorCell start) => start.Hides(cell) || cell == start with { X = start.X - 1 };

    /// <summary>In the order of the path.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = StampPuzzle.Read(question);
        var first = FirstInDoubt(puzzle.Path.Ways.Count);
        var tiles = puzzle.Path.Cells.Where((cell, roll) => roll >= first || cell == puzzle.Correct).Distinct();
        return [.. tiles.Select(cell => new Offer($"{cell}", cell == puzzle.Correct))];
    }

    public override string Form(JsonMap question)
    {
        var (path, side) = StampPuzzle.Read(question);
        return path.Form((side, "stamp"));
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number) =>
        StampPuzzle.Read(question) is var puzzle && puzzle.Prints[^1] < FirstInDoubt(puzzle.Path.Ways.Count)
            ? ["prints so early that it is seen at a glance"]
            : [];

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = StampPuzzle.Read(question);
        var cells = Math.Max(3, puzzle.Path.Width) * Math.Max(2, puzzle.Path.Depth);
        if (puzzle.Prints.Count != 1)
            yield return $"prints {puzzle.Prints.Count} times";
        if (puzzle.Path.CrossesItself)
            yield return "has a path that crosses itself";
        if (puzzle.Path.Cells.Any(cell => IsCovered(cell, puzzle.Path.Cells[0])))
            yield return "hides a tile or an arrow behind the cube";
        if (!BoardSizes.Contains(cells))
            yield return $"has a board of {cells} cells";
    }

    /// <summary>The place of the print must not count, or the difficulty number would tell it.</summary>
    protected override double Effort(JsonMap question)
    {
        var path = StampPuzzle.Read(question).Path;
        return path.Effort(path.Ways.Count);
    }
}
