namespace Games.Kit;

/// <summary>The four directions on a grid whose row 0 is on top.</summary>
public static class Ways
{
    public static IReadOnlyList<Direction> All { get; } = Enum.GetValues<Direction>();

    public static bool IsVertical(this Direction way) => way is Direction.Up or Direction.Down;

    public static Direction Opposite(this Direction way) =>
        way switch
        {
            Direction.Up => Direction.Down,
            Direction.Down => Direction.Up,
            Direction.Left => Direction.Right,
            _ => Direction.Left,
        };

    /// <summary>The turn, counter-clockwise, that makes a picture which points right point this way.</summary>
    public static float Degrees(this Direction way) => float.RadiansToDegrees(MathF.Atan2(-way.Step().Rows, way.Step().Columns));

    /// <summary>The same for any way on the screen, where y counts upwards.</summary>
    public static float Degrees(this Vector2 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));

    /// <summary>What one step adds to column and row.</summary>
    public static (int Columns, int Rows) Step(this Direction way) =>
        way switch
        {
            Direction.Up => (0, -1),
            Direction.Down => (0, 1),
            Direction.Left => (-1, 0),
            _ => (1, 0),
        };
}
