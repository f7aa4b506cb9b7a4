namespace Games.Kit;

public static class Flood
{
    /// <returns>The start and all that can be reached from it, each once, the nearest first.</returns>
    public static List<T> From<T>(T start, Func<T, IEnumerable<T>> neighbours)
    {
        List<T> reached = [start];
        HashSet<T> seen = [start];
        for (var i = 0; i < reached.Count; i++)
            reached.AddRange(neighbours(reached[i]).Where(seen.Add));
        return reached;
    }

    /// <summary>The same with the steps of a shortest way to each. The flood goes no further than it is asked.</summary>
    public static IEnumerable<(T Place, int Steps)> WithSteps<T>(T start, Func<T, IEnumerable<T>> neighbours)
    {
        HashSet<T> seen = [start];
        var open = new Queue<(T Place, int Steps)>([(start, 0)]);
        while (open.TryDequeue(out var here))
        {
            yield return here;
            foreach (var next in neighbours(here.Place).Where(seen.Add))
                open.Enqueue((next, here.Steps + 1));
        }
    }
}
