namespace Brelvox.UI.Challenge;

/// <summary>Where the two screens of the bridge hang: a wide one on the left, a narrow one on the right.</summary>
internal static class Monitors
{
    public const float Rim = 22;

    private const float Height = 720,
        Y = 10,
        Gap = 50;

    private static float Both => MathF.Min(World.Current.CanvasSize.X - 64, 1800);

    private static float RightWidth => Both < 1400 ? 348 : 410;

    public static Node Left(Node parent, string name) =>
        Make.Box(parent, name, new Vector2(Both - RightWidth - Gap, Height), new Vector2(-(RightWidth + Gap) / 2, Y));

    public static Node Right(Node parent, string name) =>
        Make.Box(parent, name, new Vector2(RightWidth, Height), new Vector2((Both - RightWidth) / 2, Y));
}
