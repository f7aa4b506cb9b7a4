namespace Games.DanmenKaizen;

/// <summary>A point in space, and where it is seen.</summary>
public readonly record struct HullNode(double X, double Y, Vector3 Point);

public static class GrahamScan
{
    /// <summary>Cut vertices lie on an edge only as exactly as a float can say.</summary>
    private const double Straight = 1e-5;

    /// <summary>Counter-clockwise from the first of the lowest nodes. The closing edge, too, begins there.</summary>
    public static List<(HullNode From, HullNode To)> Edges(List<HullNode> nodes)
    {
        if (nodes.Count == 0)
            return [];
        var start = nodes.MinBy(node => node.Y);
        var hull = new List<HullNode> { start };
        foreach (var node in FarthestInEachDirection(start, nodes))
        {
            while (hull.Count > 1 && Turn(hull[^2], hull[^1], node) <= Straight)
                hull.RemoveAt(hull.Count - 1);
            hull.Add(node);
        }
        return [.. hull.Zip(hull.Skip(1)), (start, hull[^1])];
    }

    private static List<HullNode> FarthestInEachDirection(HullNode start, List<HullNode> nodes)
    {
        double Reach(HullNode node) => double.Hypot(node.X - start.X, node.Y - start.Y);
        bool IsInLine(HullNode a, HullNode b) =>
            Math.Abs(Turn(start, a, b)) <= Straight && (a.X - start.X) * (b.X - start.X) + (a.Y - start.Y) * (b.Y - start.Y) > 0;
        var fan = new List<HullNode>();
        foreach (
            var node in nodes
                .Where(node => Reach(node) > Straight)
                .OrderBy(node => Math.Atan2(node.Y - start.Y, node.X - start.X))
        )
        {
            if (fan.Count == 0 || !IsInLine(fan[^1], node))
                fan.Add(node);
            else if (Reach(node) > Reach(fan[^1]))
                fan[^1] = node;
        }
        return fan;
    }

    private static double Turn(HullNode a, HullNode b, HullNode c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
