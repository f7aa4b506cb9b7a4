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
