using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Space;

/// <summary>Shows a mesh, in a <see cref="Diorama"/> or straight in a canvas box. Each one has its colour to itself.</summary>
public sealed class MeshView : Graphic
{
    public MeshView() => CatchesPointer = false;

    public Mesh? Mesh { get; set; }

    public Picture? Texture { get; set; }

    public bool Lit { get; set; } = true;

    /// <summary>Seen from both sides.</summary>
    public bool DoubleSided { get; set; }

    public override void Draw(Painter painter)
    {
        if (Mesh is null || Colour.A * painter.GroupAlpha <= 0) return;
        var colour = Colour.WithAlpha(Colour.A * painter.GroupAlpha);
        // Texture coordinates run over the whole page, so a texture needs a page of its own.
        painter.Mesh(Mesh, new Look(colour, Texture?.At(1).Page, Lit, colour.A < 0.999f, DoubleSided));
    }

    public override bool Covers(Vector2 point) => false;
}

/// <summary>What the finger can touch of a thing in space: its box, or exactly its mesh.</summary>
public sealed class SolidShape : Component
{
    public Vector3 Min { get; set; } = new(-0.5f);
    public Vector3 Max { get; set; } = new(0.5f);

    /// <summary>Instead of the box.</summary>
    public Mesh? Mesh { get; set; }

    public bool CatchesPointer { get; set; } = true;

    /// <returns>How far along the line it is met, or null.</returns>
    public float? DistanceOnRay(Ray ray)
    {
        var local = ray.Into(Node.Matrix);
        return Mesh is null ? local.ToBox(Min, Max) : local.ToMesh(Mesh);
    }
}
