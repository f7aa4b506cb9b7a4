using System.Numerics;

namespace Brelvox.Engine.Drawing;

/// <summary>Triangles in space: x right, y up, z away from the viewer; seen from outside, corners run clockwise.</summary>
public sealed class Mesh(Vector3[] positions, Vector3[] normals, Vector2[] uvs, int[] indices, Colour[]? colours = null)
{
    private static int made;

    public Vector3[] Positions { get; } = positions;
    public Vector3[] Normals { get; } = normals;
    public Vector2[] Uvs { get; } = uvs;
    public int[] Indices { get; } = indices;

    /// <summary>One for each corner, multiplied with the look's colour; null is white.</summary>
    public Colour[]? Colours { get; } = colours;

    /// <summary>Belongs to the display that draws this mesh.</summary>
    public object? Gpu { get; set; }

    internal int Id { get; } = Interlocked.Increment(ref made);
    internal Vector3 Min { get; } = positions.DefaultIfEmpty().Aggregate(Vector3.Min);
    internal Vector3 Max { get; } = positions.DefaultIfEmpty().Aggregate(Vector3.Max);
    internal Area UvBounds { get; } =
        new(uvs.DefaultIfEmpty().Aggregate(Vector2.Min), uvs.DefaultIfEmpty().Aggregate(Vector2.Max));
}
