using Games.Kit.Solids;

namespace Games.Towers;

/// <summary>Some pieces of a tower taken as one: where their weight comes down, and on what they lie. Seen from above, as x and z.</summary>
/// <param name="Weight">The middle of their weight.</param>
/// <param name="Support">The corners around all that bears them, anticlockwise.</param>
public sealed record Joint(Vector2 Weight, IReadOnlyList<Vector2> Support)
{
    /// <summary>By how much, in cubes, the weight lies inside the support; below 0 it lies outside, and the pieces tip over.</summary>
    public float Margin =>
        Support.Count == 0
            ? float.NegativeInfinity
            : Support.Zip([.. Support.Skip(1), Support[0]], (from, to) => Inwards(from, to, Weight)).Min();

    /// <param name="inset">By so much the faces that bear are narrower on each side.</param>
    public static Joint Under(IReadOnlyCollection<CubeFigure> pieces, Tower tower, float inset = 0)
    {
        var cubes = pieces.SelectMany(piece => piece.Cubes).ToList();
        var bearing = cubes.FindAll(cube =>
            cube.Y == 0 || tower.At(cube with { Y = cube.Y - 1 }) is { } below && !pieces.Contains(below)
        );
        var corners = bearing.SelectMany(cube => Corners(new Vector2(cube.X, cube.Z), 0.5f - inset));
        var weight = cubes.Aggregate(Vector2.Zero, (sum, cube) => sum + new Vector2(cube.X, cube.Z)) / cubes.Count;
        return new Joint(weight, Around(corners));
    }

    private static IEnumerable<Vector2> Corners(Vector2 middle, float half)
    {
        float[] ends = [-half, half];
        return from x in ends from z in ends select middle + new Vector2(x, z);
    }

    /// <summary>The corners of the tightest string around these points.</summary>
    private static List<Vector2> Around(IEnumerable<Vector2> points)
    {
        var sorted = points.Distinct().OrderBy(point => point.X).ThenBy(point => point.Y).ToList();
        return [.. Lower(sorted).SkipLast(1), .. Lower(Enumerable.Reverse(sorted)).SkipLast(1)];
    }

    private static List<Vector2> Lower(IEnumerable<Vector2> points)
    {
        var side = new List<Vector2>();
        foreach (var point in points)
        {
            while (side.Count > 1 && Vector2.Cross(side[^1] - side[^2], point - side[^1]) <= 0)
                side.RemoveAt(side.Count - 1);
            side.Add(point);
        }
        return side;
    }

    private static float Inwards(Vector2 from, Vector2 to, Vector2 point) =>
        Vector2.Cross(Vector2.Normalize(to - from), point - from);
}
