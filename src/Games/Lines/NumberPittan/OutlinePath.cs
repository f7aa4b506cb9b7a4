using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <param name="IsGiven">Of the line that leads here.</param>
public readonly record struct PathPoint(Dot Jewel, bool IsGiven);

/// <summary>
/// The outlines of all boxes as one list of triples x, y, given. Each triple is a step from the one before,
/// except the first, and any that follows a return to the path's very first jewel: these are places.
/// </summary>
public static class OutlinePath
{
    public static List<PathPoint> ConvertJSONCoordinatesToAbsolute(List<int[]> triples)
    {
        var path = new List<PathPoint>();
        foreach (var triple in triples)
        {
            var from = Origin(path, path.Count);
            path.Add(new PathPoint(new Dot(from.X + triple[0], from.Y + triple[1]), triple[2] != 0));
        }
        return path;
    }

    public static IEnumerable<int> ConvertAbsoluteCoordinatesToRelative(List<PathPoint> path) =>
        path.SelectMany(
            (point, i) => new[] { point.Jewel.X - Origin(path, i).X, point.Jewel.Y - Origin(path, i).Y, point.IsGiven ? 1 : 0 }
        );

    /// <summary>What a triple is counted from.</summary>
    private static Dot Origin(List<PathPoint> path, int index) =>
        index == 0 || index > 1 && path[index - 1].Jewel == path[0].Jewel ? new Dot(0, 0) : path[index - 1].Jewel;
}
