using Games.Nets;
using static Games.Nets.FaceShape;

namespace Games.ExDevelopment;

/// <summary>Parts of a square. Two prism faces make a whole one, and so does a cut-out face with the small prism face in its notch.</summary>
public static class PlaneType
{
    private static readonly Vector2 NearLeft = new(-0.5f, 0),
        FarLeft = new(-0.5f, 1),
        FarRight = new(0.5f, 1),
        NearRight = new(0.5f, 0),
        Centre = new(0, 0.5f);

    public static FaceShape CutOutNormal { get; } = Square.Cut([Centre, FarRight, NearRight, NearLeft, FarLeft], Left, Right);
    public static FaceShape CutOutLeft { get; } = Square.Cut([Centre, FarLeft, FarRight, NearRight, NearLeft], Ahead, Right);
    public static FaceShape CutOutRight { get; } = Square.Cut([Centre, NearRight, NearLeft, FarLeft, FarRight], Ahead, Left);
    public static FaceShape PrismLeft { get; } = Square.Cut([NearLeft, FarLeft, NearRight], Left);
    public static FaceShape PrismRight { get; } = Square.Cut([NearLeft, FarRight, NearRight], Right);
    public static FaceShape SmallPrism { get; } = Square.Cut([NearLeft, Centre, NearRight]);
}
