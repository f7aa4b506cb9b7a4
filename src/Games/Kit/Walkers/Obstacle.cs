namespace Games.Kit;

/// <summary>A box or a ramp. The walker is a point to it, so it is already grown sideways by the walker's radius.</summary>
/// <param name="Uphill">For a ramp the axis along which its top rises from its bottom, with a sign.</param>
public readonly record struct Obstacle(Vector3 Min, Vector3 Max, Vector3 Uphill = default)
{
    /// <summary>From the corners of a box as it is seen.</summary>
    public static Obstacle Grown(Vector3 min, Vector3 max)
    {
        var radius = new Vector3(WalkerBody.Radius, 0, WalkerBody.Radius);
        return new Obstacle(min - radius, max + radius);
    }

    /// <summary>The point is in it, or above or below it.</summary>
    public bool Covers(Vector3 point) => point.X > Min.X && point.X < Max.X && point.Z > Min.Z && point.Z < Max.Z;

    public float TopAt(Vector3 point)
    {
        if (Uphill == default)
            return Max.Y;
        var share = 0.5f + Vector3.Dot(point - (Min + Max) / 2, Uphill) / Vector3.Dot(Max - Min, Vector3.Abs(Uphill));
        return float.Lerp(Min.Y, Max.Y, share);
    }
}
