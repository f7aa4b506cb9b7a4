using System.Numerics;

namespace Brelvox.Engine.Space;

/// <summary>Turns in space: x right, y up, z away from the viewer; degrees, applied about z, then x, then y.</summary>
public static class Turns
{
    private const float Degree = MathF.PI / 180;

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Vector3 ToAngles(Quaternion q)
    {
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        if (MathF.Abs(sinX) > 0.99999f)
            return new Vector3(MathF.CopySign(90, sinX), 2 * MathF.Atan2(q.Y, q.W) / Degree, 0);
        return new Vector3(
            MathF.Asin(sinX) / Degree,
            MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) / Degree,
            MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) / Degree
        );
    }

    /// <summary>The way from one angle to another, -180 to 180.</summary>
    public static float ShortWay(float from, float to) => MathF.IEEERemainder(to - from, 360);

    /// <summary>Takes a point back through a matrix. A flat thing has no depth (scale 0 along z) and still gets its x and y; one scaled to nothing gives the origin.</summary>
    public static Vector3 Back(Matrix4x4 matrix, Vector3 point)
    {
        if (new Vector3(matrix.M31, matrix.M32, matrix.M33).LengthSquared() < 1e-12f)
        {
            var x = new Vector3(matrix.M11, matrix.M12, matrix.M13);
            var y = new Vector3(matrix.M21, matrix.M22, matrix.M23);
            var across = Vector3.Cross(x, y);
            if (across.LengthSquared() < 1e-12f)
                return Vector3.Zero;
            across = Vector3.Normalize(across);
            (matrix.M31, matrix.M32, matrix.M33) = (across.X, across.Y, across.Z);
        }
        return Matrix4x4.Invert(matrix, out var back) ? Vector3.Transform(point, back) : Vector3.Zero;
    }
}
