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

    /// <summary>Leaves only a rim as wide as the corners: when a covered box moves, its middle is then not drawn again.</summary>
    public bool IsHollow { get; init; }

    protected override void Build(FlatMesh mesh)
    {
        var box = Node.Box;
        if (box.IsEmpty)
            return;
        var radius = Math.Clamp(Radius, 0, MathF.Min(box.Width, box.Height) / 2);
        var steps = radius < 0.5f ? 0 : Arc.Steps(radius);
        var centre = Add(box.Centre);
        (int Hub, int Edge)? first = null,
            last = null;
        for (var corner = 0; corner < 4; corner++)
        {
            var side = new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            var middle = box.Centre + side * (box.Size / 2 - new Vector2(radius));
            var hub = IsHollow ? Add(middle) : centre;
            for (var step = 0; step <= steps; step++)
                GoOn(hub, Add(middle + radius * (steps == 0 ? side : Arc.Way(corner * 90 + 90f * step / steps))));
        }
        GoOn(first!.Value.Hub, first.Value.Edge);

        int Add(Vector2 at) => mesh.Add(at, (at - box.Min) / box.Size);

        void GoOn(int hub, int edge)
        {
            if (last is { } old)
            {
                mesh.Triangle(old.Hub, old.Edge, edge);
                if (hub != old.Hub)
                    mesh.Triangle(old.Hub, edge, hub);
            }
            last = (hub, edge);
            first ??= last;
        }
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
