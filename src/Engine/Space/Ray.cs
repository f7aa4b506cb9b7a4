using System.Numerics;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Space;

/// <summary>A line of sight.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Way)
{
    /// <summary>Triangles overlap by this share, so that rounding lets no line slip between two of them.</summary>
    private const float Seam = 1e-5f;

    public Vector3 At(float distance) => From + Way * distance;

    /// <returns>The distance to a box around the origin, or null when it passes by.</returns>
    public float? ToBox(Vector3 min, Vector3 max)
    {
        float near = 0,
            far = float.MaxValue;
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(Way[axis]) < 1e-9f)
            {
                if (From[axis] < min[axis] || From[axis] > max[axis])
                    return null;
                continue;
            }
            float a = (min[axis] - From[axis]) / Way[axis],
                b = (max[axis] - From[axis]) / Way[axis];
            near = MathF.Max(near, MathF.Min(a, b));
            far = MathF.Min(far, MathF.Max(a, b));
        }
        return near <= far ? near : null;
    }

    /// <returns>The distance to the nearest triangle that it meets.</returns>
    public float? ToMesh(Mesh mesh)
    {
        float? nearest = null;
        for (var i = 0; i + 2 < mesh.Indices.Length; i += 3)
        {
            Vector3 a = mesh.Positions[mesh.Indices[i]],
                ab = mesh.Positions[mesh.Indices[i + 1]] - a,
                ac = mesh.Positions[mesh.Indices[i + 2]] - a;
            var across = Vector3.Cross(Way, ac);
            var area = Vector3.Dot(ab, across);
            if (MathF.Abs(area) < 1e-12f)
                continue;
            var off = From - a;
            var u = Vector3.Dot(off, across) / area;
            var around = Vector3.Cross(off, ab);
            var v = Vector3.Dot(Way, around) / area;
            var distance = Vector3.Dot(ac, around) / area;
            if (u >= -Seam && v >= -Seam && u + v <= 1 + Seam && distance >= 0 && (nearest is null || distance < nearest))
                nearest = distance;
        }
        return nearest;
    }

    /// <summary>The same line as an object sees it; distances keep their measure.</summary>
    public Ray Into(in Matrix4x4 toWorld) =>
        Matrix4x4.Invert(toWorld, out var back)
            ? new Ray(Vector3.Transform(From, back), Vector3.TransformNormal(Way, back))
            : new Ray(new Vector3(float.MaxValue), Vector3.UnitX);
}
