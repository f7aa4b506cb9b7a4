namespace Games.Kit.Dots;

/// <summary>The dots that the pen passes without being lifted. As a move it is written "0,0>1,0>1,1".</summary>
public static class Stroke
{
    private const char Then = '>';

    public static string Write(IEnumerable<Dot> dots) => string.Join(Then, dots);

    public static Dot[] Parse(string move) => Array.ConvertAll(move.Split(Then), Dot.Parse);

    /// <summary>The fewest strokes that draw these lines, each of them once.</summary>
    public static List<List<Dot>> Fewest(IEnumerable<DotLine> lines)
    {
        var left = lines.Order().ToList();
        var strokes = new List<List<Dot>>();
        // A dot with an odd number of lines must be an end of a stroke; a stroke from there gets stuck on another such dot.
        while (
            left.SelectMany(line => line.Ends).CountBy(dot => dot).FirstOrDefault(dot => dot.Value % 2 == 1) is { Value: > 0 } odd
        )
            strokes.Add(Walk(odd.Key, left));
        // Only loops are left. Those that touch a stroke are drawn on its way.
        foreach (var stroke in strokes)
            AddLoops(stroke, left);
        while (left.Count > 0)
        {
            strokes.Add([left[0].A]);
            AddLoops(strokes[^1], left);
        }
        return strokes;
    }

    /// <summary>The dots that can be reached from one along these lines, itself among them.</summary>
    public static HashSet<Dot> Reachable(Dot from, IEnumerable<DotLine> lines)
    {
        var neighbours = lines
            .SelectMany(line => line.Ends, (line, end) => (line, end))
            .ToLookup(pair => pair.end, pair => pair.line.OtherEnd(pair.end));
        return [.. Flood.From(from, dot => neighbours[dot])];
    }

    private static void AddLoops(List<Dot> stroke, List<DotLine> left)
    {
        for (var i = 0; i < stroke.Count; i++)
            stroke.InsertRange(i + 1, Walk(stroke[i], left).Skip(1));
    }

    private static List<Dot> Walk(Dot from, List<DotLine> left)
    {
        List<Dot> way = [from];
        while (left.FindIndex(line => line.Touches(way[^1])) is var next and >= 0)
        {
            way.Add(left[next].OtherEnd(way[^1]));
            left.RemoveAt(next);
        }
        return way;
    }
}
