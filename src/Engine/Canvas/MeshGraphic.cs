using System.Numerics;
using Brelvox.Engine.Art;

namespace Brelvox.Engine.Canvas;

/// <summary>Something drawn from triangles of its own: a chart, a fan, a shape. It takes taps where it is solid.</summary>
public abstract class MeshGraphic : Graphic
{
    private readonly FlatMesh mesh = new();
    private Vector2 size;
    private bool isBuilt;

    /// <summary>Seen through the triangles; without one they are plain.</summary>
    public Picture? Picture { get; set; }

    /// <summary>To be called when it has to look different; another size is noticed without it.</summary>
    public void Rebuild() => isBuilt = false;

    public override void Draw(Painter painter)
    {
        if (Colour.A * painter.GroupAlpha > 0 && Picture is not { Alive: false })
            Mesh.Draw(painter, Picture, Colour, Grey, Flat);
    }

    public override bool Covers(Vector2 point) => Mesh.Contains(point);

    /// <summary>Fills the empty mesh, in the object's own coordinates.</summary>
    protected abstract void Build(FlatMesh mesh);

    internal FlatMesh Mesh
    {
        get
        {
            if (isBuilt && size == Node.Size)
                return mesh;
            (isBuilt, size) = (true, Node.Size);
            mesh.Clear();
            Build(mesh);
            mesh.Finish();
            return mesh;
        }
    }
}
