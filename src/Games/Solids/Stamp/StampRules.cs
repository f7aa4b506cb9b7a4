namespace Games.Stamp;

/// <summary>The move is the tapped cell, as in "2,0".</summary>
public sealed class StampRules : ChoiceRules
{
    /// <summary>The numbers of cells that a board may have: so that it is neither a thin strip nor too fine for a finger.</summary>
    private static readonly int[] BoardSizes = [6, 8, 9, 10, 12, 15, 16, 18, 20, 24, 25, 30];

    public override string Qtype => "stamp";

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = StampPuzzle.Read(question);
        return [.. puzzle.Path.Cells.Reverse().Distinct().Select(cell => new Offer($"{cell}", cell == puzzle.Correct))];
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = StampPuzzle.Read(question);
        var cells = Math.Max(3, puzzle.Path.Width) * Math.Max(2, puzzle.Path.Depth);
        if (puzzle.Prints.Count != 1)
            yield return $"prints {puzzle.Prints.Count} times";
        if (puzzle.Path.CrossesItself)
            yield return "has a path that crosses itself";
        if (!BoardSizes.Contains(cells))
            yield return $"has a board of {cells} cells";
    }

    /// <summary>The child can stop following the cube at the print; the tiles after it only tempt.</summary>
    protected override double Effort(JsonMap question)
    {
        var puzzle = StampPuzzle.Read(question);
        return puzzle.Path.Effort(puzzle.Prints[^1]) + puzzle.Path.Ways.Count * 0.2;
    }
}
