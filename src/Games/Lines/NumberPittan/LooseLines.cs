using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <summary>Tells why a board isn't solved although each number has its box: some lines divide nothing.</summary>
public static class LooseLines
{
    /// <param name="walls">All lines that are there, given or drawn.</param>
    /// <returns>None while a box is open, or holds another number of frames than it says.</returns>
    public static IReadOnlyList<DotLine> Find(LevelData level, IReadOnlySet<DotLine> walls)
    {
        var boxes = new Dictionary<Dot, int>();
        foreach (var (number, (start, size)) in level.Numbers.Index())
        {
            var box = Flood.From(start, frame => level.Frames.Contains(frame) ? Beside(frame, walls) : []);
            if (box.Count != size || !box.TrueForAll(frame => level.Frames.Contains(frame) && boxes.TryAdd(frame, number)))
                return [];
        }
        int? BoxAt(Dot frame) => boxes.TryGetValue(frame, out var box) ? box : null;
        return [.. walls.Where(line => BoxAt(line.A) == BoxAt(Across(line.A, line)))];
    }

    private static IEnumerable<Dot> Beside(Dot frame, IReadOnlySet<DotLine> walls) =>
        DotLine.AroundSquare(frame).Where(side => !walls.Contains(side)).Select(side => Across(frame, side));

    /// <summary>The frame on the other side of a line.</summary>
    private static Dot Across(Dot frame, DotLine line)
    {
        // A line's first end names the frame to its right or below it.
        if (frame != line.A)
            return line.A;
        return line.A.Y == line.B.Y ? frame with { Y = frame.Y - 1 } : frame with { X = frame.X - 1 };
    }
}
