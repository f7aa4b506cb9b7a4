using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Space;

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
