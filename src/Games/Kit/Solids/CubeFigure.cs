using Brelvox.Engine.Space;
using Games.Kit.Dots;

namespace Games.Kit.Solids;

/// <summary>The side from which one looks, named by where the viewer stands.</summary>
public enum LookFrom
{
    Front,
    Back,
    Left,
    Right,
    Top,
    Bottom,
}

/// <summary>A figure made of unit cubes, as plain data.</summary>
public sealed class CubeFigure
{
    private readonly HashSet<Cube> set;

    public CubeFigure(IEnumerable<Cube> cubes)
    {
        set = [.. cubes];
        Cubes = [.. set.OrderBy(cube => cube.Y).ThenBy(cube => cube.Z).ThenBy(cube => cube.X)];
        if (Cubes.Count == 0)
            throw new FormatException("A figure needs at least one cube.");
        Min = new Cube(Cubes.Min(cube => cube.X), Cubes.Min(cube => cube.Y), Cubes.Min(cube => cube.Z));
        Max = new Cube(Cubes.Max(cube => cube.X), Cubes.Max(cube => cube.Y), Cubes.Max(cube => cube.Z));
    }

    /// <summary>From below, from the front, from the left.</summary>
    public IReadOnlyList<Cube> Cubes { get; }
    public Cube Min { get; }
    public Cube Max { get; }

    public Vector3 Middle => (Min.Centre + Max.Centre) / 2;

    /// <summary>Width, height and depth in cubes.</summary>
    public Cube Size => Max - Min + new Cube(1, 1, 1);

    /// <summary>From the middle to the farthest corner.</summary>
    public float Radius => Cubes.Max(cube => (Vector3.Abs(cube.Centre - Middle) + new Vector3(0.5f)).Length());

    /// <summary>The same for figures that are alike but for their place.</summary>
    public string Key => string.Join(' ', Cubes.Select(cube => cube - Min).Select(cube => $"{cube.X}{cube.Y}{cube.Z}"));

    /// <summary>The same for figures that can be turned into each other. A mirror image is another shape.</summary>
    public string ShapeKey => CubeTurn.All.Select(turn => Turned(turn).Key).Min(StringComparer.Ordinal)!;

    /// <summary>The faces that touch no other cube: the fewer, the more compact it looks.</summary>
    public int Surface => Cubes.Sum(cube => Cube.Ways.Count(way => !Has(cube + way)));

    /// <summary>A cube above the lowest layer has nothing below it.</summary>
    public bool Overhangs => Cubes.Any(cube => cube.Y > Min.Y && !Has(cube with { Y = cube.Y - 1 }));

    /// <summary>From a list of x, y, z of one cube after the other.</summary>
    /// <exception cref="FormatException">There is no such list under the key.</exception>
    public static CubeFigure Read(JsonMap recipe, string key) =>
        new(recipe.Runs(key, 3).Select(place => new Cube(place[0], place[1], place[2])));

    public bool Has(Cube cube) => set.Contains(cube);

    public CubeFigure Turned(CubeTurn turn) => new(Cubes.Select(turn.Apply));

    public CubeFigure Mirrored() => new(Cubes.Select(cube => cube with { X = -cube.X }));

    public CubeFigure Moved(Cube by) => new(Cubes.Select(cube => cube + by));

    /// <summary>Moved so that its box begins at the origin.</summary>
    public CubeFigure AtCorner() => Moved(default(Cube) - Min);

    /// <summary>Those of all its cubes, for a camera to keep in view.</summary>
    public IEnumerable<Vector3> Corners() =>
        from cube in Cubes
        from corner in Enumerable.Range(0, 8)
        select cube.Centre + new Vector3(corner & 1, corner >> 1 & 1, corner >> 2) - new Vector3(0.5f);

    public bool IsConnected() =>
        Flood.From(Cubes[0], cube => Cube.Ways.Select(way => cube + way).Where(set.Contains)).Count == set.Count;

    /// <summary>What one sees of it from a side: columns from the left, rows from the bottom, as the viewer there has them.</summary>
    public HashSet<(int Column, int Row)> Silhouette(LookFrom side) =>
        [
            .. Cubes.Select(cube =>
                side switch
                {
                    LookFrom.Front => (cube.X, cube.Y),
                    LookFrom.Back => (-cube.X, cube.Y),
                    LookFrom.Left => (-cube.Z, cube.Y),
                    LookFrom.Right => (cube.Z, cube.Y),
                    LookFrom.Top => (cube.X, cube.Z),
                    _ => (cube.X, -cube.Z),
                }
            ),
        ];

    /// <summary>How much of a cube's outline the other cubes leave in sight, 0 to 1: a fair question hides no cube that matters.</summary>
    /// <param name="toViewer">The way from the figure to a viewer far away.</param>
    public float ShareInSight(Cube cube, Vector3 toViewer)
    {
        float[] steps = [-0.33f, 0, 0.33f];
        var rays = (
            from x in steps
            from y in steps
            from z in steps
            select new Ray(cube.Centre + new Vector3(x, y, z), toViewer)
        ).ToList();
        var half = new Vector3(0.5f);
        return (float)
                rays.Count(ray =>
                    Cubes.All(other => other == cube || ray.ToBox(other.Centre - half, other.Centre + half) is null)
                ) / rays.Count;
    }
}
