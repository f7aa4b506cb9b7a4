using System.Numerics;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Space;

public static class Meshes
{
    /// <summary>One unit in each direction around the origin.</summary>
    public static Mesh Cube { get; } = new MeshBuilder().Box(new Vector3(-0.5f), new Vector3(0.5f)).Build();

    /// <summary>One unit across.</summary>
    public static Mesh Ball { get; } = new MeshBuilder().Ball(Vector3.Zero, new Vector3(0.5f)).Build();

    /// <summary>One unit wide and high, facing the viewer.</summary>
    public static Mesh Square { get; } =
        new MeshBuilder().Face(new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)).Build();
}
