namespace Games.ExDivideSame;

/// <summary>What is seen of a triangle's picture. The pictures' boxes overlap, so only this may take a touch.</summary>
public static class RayCastMask
{
    /// <summary>From the centre to a side; the picture leaves a seam to its neighbours.</summary>
    private const float ToSide = 64;

    /// <summary>From the centre to a tip, which is rounded. A stroke past a corner so leaves the other five triangles there alone.</summary>
    private const float ToTip = 110;

    private static readonly Vector2 SlantNormal = new(MathF.Sqrt(3) / 2, 0.5f);

    /// <param name="point">Seen from the triangle's centre.</param>
    public static bool IsRaycastLocationValid(Vector2 point, bool pointsUp)
    {
        var upright = new Vector2(MathF.Abs(point.X), pointsUp ? point.Y : -point.Y);
        return upright.Y >= -ToSide && Vector2.Dot(upright, SlantNormal) <= ToSide && point.Length() <= ToTip;
    }
}
