using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>What a child can know of a figure that it cannot turn.</summary>
public static class Sight
{
    private const float LeastInSight = 0.25f;

    /// <summary>The way to a far camera that is turned by these angles.</summary>
    public static Vector3 ToViewer(Vector3 cameraAngles) => Vector3.Transform(-Vector3.UnitZ, Turns.FromAngles(cameraAngles));

    public static bool Shows(this CubeFigure figure, Cube place, Vector3 toViewer) =>
        figure.ShareInSight(place, toViewer) >= LeastInSight;

    /// <summary>For a figure that stands on the floor: a cube may hide if it carries another, and every gap below a cube must be seen.</summary>
    public static bool CanBeMadeOut(this CubeFigure figure, Vector3 toViewer)
    {
        var up = new Cube(0, 1, 0);
        var tops = figure.Cubes.Where(cube => !figure.Has(cube + up));
        var gaps = figure.Cubes.Select(cube => cube - up).Where(place => place.Y >= figure.Min.Y && !figure.Has(place));
        return tops.Concat(gaps).All(place => figure.Shows(place, toViewer));
    }
}
