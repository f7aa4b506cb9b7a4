namespace Games.SeeAbove;

/// <summary>Where the drone is on the ground plan, and where it looks.</summary>
/// <param name="Heading">Degrees: 0 is away from the viewer of the map, 90 to the right.</param>
public readonly record struct DroneFlight(Vector2 Position, float Heading)
{
    /// <summary>So far it keeps from the walls; the camera rides inside this circle.</summary>
    public const float Radius = 0.36f;

    /// <summary>Cells a second for each unit of the stick.</summary>
    private const float Force = 0.015f;

    private const float TurnPerStep = 1.4f,
        LeastToTurn = 50;

    public Vector2 Forward => new(MathF.Sin(float.DegreesToRadians(Heading)), MathF.Cos(float.DegreesToRadians(Heading)));

    /// <summary>The angle between the stick and straight up: 0 up, 90 sideways, 180 down.</summary>
    public static float GetAim(Vector2 stick) => float.RadiansToDegrees(MathF.Atan2(MathF.Abs(stick.X), stick.Y));

    /// <summary>One fixed step with the stick held here. Above the middle it flies forward, else backward; far to a side it turns as well.</summary>
    public DroneFlight Steer(Vector2 stick, SeeAboveMaze maze)
    {
        var speed = (stick.Y > 0 ? Force : -Force) * stick.Length();
        var turn = MathF.Abs(stick.X) > LeastToTurn ? MathF.CopySign(TurnPerStep, stick.X) : 0;
        return new DroneFlight(KeepOffWalls(Position + Forward * speed * GameTime.FixedStep, maze), Heading + turn);
    }

    /// <summary>It slides along walls and round their corners. Blocks straight beside it come first, so that a seam between two never catches it.</summary>
    private static Vector2 KeepOffWalls(Vector2 place, SeeAboveMaze maze)
    {
        var (column, row) = maze.CellAt(place);
        foreach (
            var (right, down) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)]
        )
        {
            if (!maze.IsWall(column + right, row + down))
                continue;
            var block = maze.Place(column + right, row + down);
            var nearest = Vector2.Clamp(place, block - new Vector2(0.5f), block + new Vector2(0.5f));
            if (Vector2.Distance(place, nearest) is > 0 and < Radius)
                place = nearest + Vector2.Normalize(place - nearest) * Radius;
        }
        return place;
    }
}
