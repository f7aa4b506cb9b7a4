using System.Numerics;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Space;

/// <summary>Builds meshes side by side into one; seen from outside, corners run clockwise.</summary>
public sealed class MeshBuilder
{
    private readonly List<Vector3> positions = [], normals = [];
    private readonly List<Vector2> uvs = [];
    private readonly List<Colour> colours = [];
    private readonly List<int> indices = [];

    /// <summary>Taken by the corners that are added next.</summary>
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>A flat face; its corners clockwise as seen from the front, the first one at the picture's lower left.</summary>
    public MeshBuilder Face(params ReadOnlySpan<Vector3> corners)
    {
        var first = positions.Count;
        var normal = Vector3.Normalize(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]));
        ReadOnlySpan<Vector2> square = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)];
        for (var i = 0; i < corners.Length; i++)
        {
            positions.Add(corners[i]);
            normals.Add(normal);
            uvs.Add(square[i % 4]);
            colours.Add(Colour);
        }
        for (var i = 2; i < corners.Length; i++) indices.AddRange([first, first + i - 1, first + i]);
        return this;
    }

    public MeshBuilder Box(Vector3 min, Vector3 max)
    {
        Vector3 P(int x, int y, int z) => new(x == 0 ? min.X : max.X, y == 0 ? min.Y : max.Y, z == 0 ? min.Z : max.Z);
        return Face(P(0, 0, 0), P(0, 1, 0), P(1, 1, 0), P(1, 0, 0))
            .Face(P(1, 0, 1), P(1, 1, 1), P(0, 1, 1), P(0, 0, 1))
            .Face(P(0, 0, 1), P(0, 1, 1), P(0, 1, 0), P(0, 0, 0))
            .Face(P(1, 0, 0), P(1, 1, 0), P(1, 1, 1), P(1, 0, 1))
            .Face(P(0, 1, 0), P(0, 1, 1), P(1, 1, 1), P(1, 1, 0))
            .Face(P(0, 0, 1), P(0, 0, 0), P(1, 0, 0), P(1, 0, 1));
    }

    public Mesh Build() => new([.. positions], [.. normals], [.. uvs], [.. indices], [.. colours]);
}

public static class Meshes
{
    /// <summary>One unit in each direction around the origin.</summary>
    public static Mesh Cube { get; } = new MeshBuilder().Box(new Vector3(-0.5f), new Vector3(0.5f)).Build();

    /// <summary>One unit wide and high, facing the viewer.</summary>
    public static Mesh Square { get; } = new MeshBuilder()
        .Face(new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)).Build();
}
