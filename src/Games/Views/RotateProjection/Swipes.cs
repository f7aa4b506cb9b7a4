namespace Games.RotateProjection;

/// <summary>The three kinds of face that the child sees: the one at the right, the top, and the one at the left that looks away from the wall.</summary>
public enum FaceGroup
{
    Side,
    Top,
    Rear,
}

/// <summary>Which turn a swipe makes: the touched face goes where the finger goes.</summary>
public static class Swipes
{
    /// <summary>In canvas units.</summary>
    public const float Length = 100;

    private static readonly Vector2[] Ways = [new(1, 0), new(-1, 0), new(0, 1), new(0, -1)];

    public static Move TurnOf(FaceGroup face, Vector2 way)
    {
        if (face == FaceGroup.Top)
        {
            if (way.X * way.Y > 0)
                return way.Y > 0 ? Move.ZMinus : Move.ZPlus;
            return way.Y > way.X ? Move.XPlus : Move.XMinus;
        }
        if (MathF.Abs(way.X) >= MathF.Abs(way.Y))
            return way.X > 0 ? Move.YMinus : Move.YPlus;
        if (face == FaceGroup.Side)
            return way.Y > 0 ? Move.XPlus : Move.XMinus;
        return way.Y > 0 ? Move.ZMinus : Move.ZPlus;
    }

    /// <summary>A straight swipe that makes this turn; its way is of length 1.</summary>
    public static (FaceGroup Face, Vector2 Way) For(Move turn) =>
        (
            from face in (FaceGroup[])[FaceGroup.Side, FaceGroup.Rear]
            from way in Ways
            where TurnOf(face, way) == turn
            select (face, way)
        ).First();
}
