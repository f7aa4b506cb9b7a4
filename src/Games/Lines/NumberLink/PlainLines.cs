using Games.Kit.Dots;

namespace Games.NumberLink;

/// <summary>The lines that a child finds one after the other, because some circle has no other choice. What they leave open must be thought out.</summary>
public sealed class PlainLines
{
    private readonly NumberLinkPuzzle puzzle;

    public PlainLines(NumberLinkPuzzle start)
    {
        puzzle = start.Copy();
        while (puzzle.Numbers.Keys.ToList().Exists(DrawAll))
            Count = puzzle.Drawn.Count;
    }

    public int Count { get; private set; }

    /// <returns>Whether the circle needed all the lines that it could still have.</returns>
    private bool DrawAll(Dot circle)
    {
        var open = puzzle.Guides.Where(line => line.Touches(circle) && puzzle.IsOpen(line)).ToList();
        if (open.Count == 0 || open.Count != puzzle.Missing(circle))
            return false;
        open.ForEach(line => puzzle.Apply(line));
        return true;
    }
}
