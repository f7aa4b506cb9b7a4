namespace Games.DanmenKaizen;

/// <summary>Where a cut face touches the box around it.</summary>
public static class ExtremePoints
{
    private const string Axes = "XYZ";

    public static float Round(float value) => (float)Math.Round((double)value, 2, MidpointRounding.ToEven);

    /// <summary>Up to two for each side of the box, the sides in the order in which they were first touched.</summary>
    /// <param name="skipsFlatAxes">Along an axis without extent every vertex touches both sides.</param>
    public static List<Vector3> Gather(IReadOnlyCollection<Vector3> cutVertices, bool skipsFlatAxes)
    {
        var bounds = Bounds.Of(cutVertices);
        var borderDictionary = new OrderedDictionary<string, List<Vector3>>();
        foreach (var vertex in cutVertices)
        {
            for (var axis = 0; axis < Axes.Length; axis++)
            {
                if (skipsFlatAxes && Round(2 * bounds.Extents[axis]) == 0)
                    continue;
                StoreToDictionary(borderDictionary, $"min{Axes[axis]}", Round(bounds.Min[axis]), vertex, Round(vertex[axis]));
                StoreToDictionary(borderDictionary, $"max{Axes[axis]}", Round(bounds.Max[axis]), vertex, Round(vertex[axis]));
            }
        }
        return [.. borderDictionary.Values.SelectMany(points => points)];
    }

    /// <summary>Of the points on one side of the box it keeps the two outermost.</summary>
    public static void StoreToDictionary(
        IDictionary<string, List<Vector3>> borderDictionary,
        string key,
        float boundsValue,
        Vector3 vert,
        float value
    )
    {
        if (value != boundsValue)
            return;
        // Adding 0 makes -0 read as 0.
        key += value + 0f;
        if (!borderDictionary.TryGetValue(key, out var points))
            borderDictionary[key] = points = [];
        points.Add(vert);
        if (points is not [var a, var b, var c])
            return;
        var centroid = (a + b + c) / 3;
        points.RemoveAt(points.Index().MinBy(point => Vector3.Distance(point.Item, centroid)).Index);
    }

    /// <summary>The points that have a later one within reach.</summary>
    public static List<Vector3> Crowded(List<Vector3> points, float reach) =>
        [.. points.Where((point, i) => points.Skip(i + 1).Any(later => Vector3.Distance(point, later) <= reach))];

    /// <summary>Every distinct point once, from the first one always on to the nearest that is left.</summary>
    public static List<Vector3> NearestNeighbourChain(IEnumerable<Vector3> points)
    {
        var left = points.Distinct().ToList();
        var chain = new List<Vector3>();
        while (left.Count > 0)
        {
            chain.Add(chain is [.., var last] ? left.MinBy(point => Vector3.Distance(point, last)) : left[0]);
            left.Remove(chain[^1]);
        }
        return chain;
    }
}
