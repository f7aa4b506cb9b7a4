using System.Numerics;

namespace Brelvox.Engine.Canvas;

/// <summary>A shape given by points in the object's own coordinates.</summary>
public abstract class PointGraphic : MeshGraphic
{
    private readonly List<Vector2> points = [];

    public int Count => points.Count;

    public Vector2 this[int index]
    {
        get => points[index];
        set
        {
            points[index] = value;
            Rebuild();
        }
    }

    /// <summary>Replaces all points.</summary>
    public void Set(params ReadOnlySpan<Vector2> all)
    {
        points.Clear();
        points.AddRange(all);
        Rebuild();
    }

    protected IReadOnlyList<Vector2> Points => points;
}
