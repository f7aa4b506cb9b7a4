using System.Numerics;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Space;

/// <summary>Builds meshes side by side into one; seen from outside, corners run clockwise.</summary>
public sealed class MeshBuilder
{
    private readonly List<Vector3> positions = [],
        normals = [];
    private readonly List<Vector2> uvs = [];
    private readonly List<Colour> colours = [];
    private readonly List<int> indices = [];
    private int outlinedCorners,
        outlinedIndices;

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
        for (var i = 2; i < corners.Length; i++)
            indices.AddRange([first, first + i - 1, first + i]);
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

    /// <summary>A box with round edges and corners, like a toy brick.</summary>
    /// <param name="radii">Of the corners, along each axis.</param>
    public MeshBuilder RoundedBox(Vector3 min, Vector3 max, Vector3 radii)
    {
        const int Steps = 3,
            Sides = 4 * (Steps + 1),
            Rings = 2 * (Steps + 2);
        var first = positions.Count;
        var inner = (max - min) / 2 - radii;
        // A ball cut into eighths that are pulled apart; the first and the last ring close the flat bottom and top.
        for (var ring = 0; ring < Rings; ring++)
        {
            var isUpper = ring >= Rings / 2;
            var spread = ring is 0 or Rings - 1 ? 0 : 1;
            var (up, outwards) = MathF.SinCos(Math.Clamp(ring - Steps - (isUpper ? 2 : 1), -Steps, Steps) * MathF.PI / 2 / Steps);
            for (var side = 0; side < Sides; side++)
            {
                var quarter = side / (Steps + 1);
                var (sin, cos) = MathF.SinCos((side - quarter) * MathF.PI / 2 / Steps);
                var way = new Vector3(cos * outwards, up, sin * outwards);
                var corner = new Vector3(quarter is 0 or 3 ? spread : -spread, isUpper ? 1 : -1, quarter < 2 ? spread : -spread);
                AddCorner((min + max) / 2 + corner * inner + way * radii, Vector3.Normalize(way / radii), Colour);
                if (ring == 0)
                    continue;
                var upper = first + ring * Sides + side;
                var before = first + ring * Sides + (side + Sides - 1) % Sides;
                indices.AddRange([before - Sides, before, upper, before - Sides, upper, upper - Sides]);
            }
        }
        return this;
    }

    /// <summary>
    /// Gives the smooth things added since the last call the outline of a drawing: a slightly larger skin, inside out, of which only the rim is seen.
    /// </summary>
    public MeshBuilder Outline(Colour colour, float width)
    {
        var (corners, triangles) = (positions.Count, indices.Count);
        var shift = corners - outlinedCorners;
        for (var i = outlinedCorners; i < corners; i++)
            AddCorner(positions[i] + normals[i] * width, -normals[i], colour);
        for (var i = outlinedIndices; i < triangles; i += 3)
            indices.AddRange([indices[i] + shift, indices[i + 2] + shift, indices[i + 1] + shift]);
        outlinedCorners = positions.Count;
        outlinedIndices = indices.Count;
        return this;
    }

    /// <summary>A line with a thickness: an edge, a pole, a beam.</summary>
    public MeshBuilder Rod(Vector3 from, Vector3 to, float width, int sides = 8)
    {
        var length = Vector3.Distance(from, to);
        var along = (to - from) / length;
        var across = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var place = Matrix4x4.CreateWorld(from, across, along);
        var radius = width / 2;
        return Turned([new(0, -radius), new(radius, 0), new(radius, length), new(0, length + radius)], place, sides);
    }

    /// <summary>Rods from point to point.</summary>
    public MeshBuilder Line(float width, params ReadOnlySpan<Vector3> points)
    {
        for (var i = 1; i < points.Length; i++)
            if (points[i] != points[i - 1])
                Rod(points[i - 1], points[i], width);
        return this;
    }

    public MeshBuilder Ball(Vector3 middle, Vector3 radii, int sides = 20) =>
        Turned(
            [
                .. Enumerable
                    .Range(0, sides / 2 + 1)
                    .Select(i => MathF.PI * i / (sides / 2))
                    .Select(angle => new Vector2(MathF.Sin(angle), -MathF.Cos(angle))),
            ],
            Matrix4x4.CreateScale(radii) * Matrix4x4.CreateTranslation(middle),
            sides
        );

    /// <summary>What a potter would make: an outline turned about the y axis. It is smooth, but sharp where a point stands twice.</summary>
    /// <param name="outline">Radius and height of each ring, from below.</param>
    public MeshBuilder Turned(ReadOnlySpan<Vector2> outline, Matrix4x4 place, int sides = 24)
    {
        var first = positions.Count;
        Matrix4x4.Invert(place, out var back);
        var placeOfNormals = Matrix4x4.Transpose(back);
        for (var ring = 0; ring < outline.Length; ring++)
        {
            var along = outline[Math.Min(ring + 1, outline.Length - 1)] - outline[Math.Max(ring - 1, 0)];
            for (var side = 0; side <= sides; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
                positions.Add(
                    Vector3.Transform(new Vector3(cos * outline[ring].X, outline[ring].Y, sin * outline[ring].X), place)
                );
                normals.Add(
                    Vector3.Normalize(
                        Vector3.TransformNormal(new Vector3(cos * along.Y, -along.X, sin * along.Y), placeOfNormals)
                    )
                );
                uvs.Add(new Vector2((float)side / sides, 1 - (float)ring / (outline.Length - 1)));
                colours.Add(Colour);
                if (ring == 0 || side == 0)
                    continue;
                var (upper, lower) = (first + ring * (sides + 1) + side, first + (ring - 1) * (sides + 1) + side);
                indices.AddRange([lower - 1, upper - 1, upper, lower - 1, upper, lower]);
            }
        }
        return this;
    }

    public Mesh Build() => new([.. positions], [.. normals], [.. uvs], [.. indices], [.. colours]);

    private void AddCorner(Vector3 position, Vector3 normal, Colour colour)
    {
        positions.Add(position);
        normals.Add(normal);
        uvs.Add(new Vector2(0.5f));
        colours.Add(colour);
    }
}
