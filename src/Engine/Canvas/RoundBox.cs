using System.Numerics;

namespace Brelvox.Engine.Canvas;

/// <summary>Fills the object's box with round corners; a square one becomes a circle.</summary>
public sealed class RoundBox : MeshGraphic
{
    /// <summary>Of the corners; as round as can be unless set.</summary>
    public float Radius
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    } = float.MaxValue;

    protected override void Build(FlatMesh mesh)
    {
        var box = Node.Box;
        if (box.IsEmpty)
            return;
        var radius = Math.Clamp(Radius, 0, MathF.Min(box.Width, box.Height) / 2);
        var steps = radius < 0.5f ? 0 : Arc.Steps(radius);
        var centre = mesh.Add(box.Centre, new Vector2(0.5f));
        int first = 0,
            last = 0;
        for (var corner = 0; corner < 4; corner++)
        {
            var side = new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            var middle = box.Centre + side * (box.Size / 2 - new Vector2(radius));
            for (var step = 0; step <= steps; step++)
            {
                var at = steps == 0 ? middle + side * radius : middle + Arc.Way(corner * 90 + 90f * step / steps) * radius;
                var index = mesh.Add(at, (at - box.Min) / box.Size);
                if (last == 0)
                    first = index;
                else
                    mesh.Triangle(centre, last, index);
                last = index;
            }
        }
        mesh.Triangle(centre, last, first);
    }
}

internal static class Arc
{
    /// <summary>How many edges make a quarter circle look round.</summary>
    public static int Steps(float radius) => Math.Clamp((int)(MathF.Sqrt(radius) * 1.3f), 6, 24);

    /// <param name="degrees">Counter-clockwise from the right.</param>
    public static Vector2 Way(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Vector2(cos, sin);
    }
}
