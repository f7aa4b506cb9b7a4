using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>What a child can know of a figure that it cannot turn.</summary>
public static class Sight
{
    private const float LeastInSight = 0.25f,
        PlainlyInSight = 0.4f;

    /// <summary>The way to a far camera that is turned by these angles.</summary>
    public static Vector3 ToViewer(Vector3 cameraAngles) => Vector3.Transform(-Vector3.UnitZ, Turns.FromAngles(cameraAngles));

    public static bool Shows(this CubeFigure figure, Cube place, Vector3 toViewer) =>
        figure.ShareInSight(place, toViewer) >= LeastInSight;

    /// <summary>Every cube is plain to see: for a figure that may lie any way.</summary>
    public static bool ShowsAll(this CubeFigure figure, Vector3 toViewer) =>
        figure.Cubes.All(cube => figure.ShareInSight(cube, toViewer) >= PlainlyInSight);

    /// <summary>The face looks at the viewer, and no cube stands before its middle.</summary>
    public static bool ShowsFace(this CubeFigure figure, Cube place, Cube way, Vector3 toViewer)
    {
        var ray = new Ray(place.Centre + way.Centre * 0.51f, toViewer);
        var half = new Vector3(0.5f);
        return Vector3.Dot(way.Centre, toViewer) > 0
            && figure.Cubes.All(cube => ray.ToBox(cube.Centre - half, cube.Centre + half) is null);
    }

    /// <summary>For a figure that stands on the floor: a cube may hide if it carries another, and every gap below a cube must be seen.</summary>
    public static bool CanBeMadeOut(this CubeFigure figure, Vector3 toViewer)
    {
        var up = new Cube(0, 1, 0);
        var tops = figure.Cubes.Where(cube => !figure.Has(cube + up));
        var gaps = figure.Cubes.Select(cube => cube - up).Where(place => place.Y >= figure.Min.Y && !figure.Has(place));
        return tops.Concat(gaps).All(place => figure.Shows(place, toViewer));
    }
}
