namespace Games.RotateMaze;

/// <summary>Finds out how a finger has to turn the maze to roll the ball through one door, by trying turns on a ball of its own, nearest tries first.</summary>
public sealed class TurnPlanner(RingMaze maze, SectorBoard sectors)
{
    private const int FramesPerChoice = 5,
        FramesToRest = 30,
        MostTries = 30_000;
    private const float RestingSpeed = 30;

    /// <summary>Degrees a frame.</summary>
    private static readonly float[] Speeds = [0, 3, -3, 9, -9];

    /// <returns>The turn for each frame, after which the ball rests beyond the door or touches the goal; null when none was found.</returns>
    public List<float>? Plan(RollingBall ball, float turn, Door door)
    {
        var from = sectors.SectorOf(ball.Position);
        var target = door.Beyond(from);
        var isLast = target.Corridor == maze.Rings.Count;
        var open = new PriorityQueue<Try, float>([(new Try(ball, turn, null, 0, 0), 0)]);
        var seen = new HashSet<(Vector2, Vector2, int)>();
        for (var tries = 0; tries < MostTries && open.TryDequeue(out var before, out _); tries++)
        {
            foreach (var speed in Speeds)
            {
                var next = new Try(before.Ball, before.Turn, before, speed, before.Depth + 1);
                var isAtGoal = false;
                for (var frame = 0; frame < FramesPerChoice; frame++)
                {
                    next = next with { Ball = next.Ball.NextFrame(maze, next.Turn + speed), Turn = next.Turn + speed };
                    isAtGoal |= maze.TouchesGoal(next.Ball.Position);
                }
                if (isAtGoal && isLast)
                    return next.Turns();
                var sector = sectors.SectorOf(next.Ball.Position);
                if (isAtGoal || sector != from && sector != target || !seen.Add(next.Roughly))
                    continue;
                if (sector == target && Rests(next, target))
                    return [.. next.Turns(), .. new float[FramesToRest]];
                open.Enqueue(next, next.Depth * 4 + (sector == target ? 0 : DistanceTo(door, next.Ball.Position)));
            }
        }
        return null;
    }

    /// <summary>Left alone it comes to rest in the sector, and doesn't roll on into the goal, which would be the next move.</summary>
    private bool Rests(Try end, Sector sector)
    {
        var ball = end.Ball;
        for (var frame = 1; frame <= 2 * FramesToRest; frame++)
        {
            ball = ball.NextFrame(maze, end.Turn);
            if (sectors.SectorOf(ball.Position) != sector || maze.TouchesGoal(ball.Position))
                return false;
            if (frame == FramesToRest && ball.Velocity.Length() > RestingSpeed)
                return false;
        }
        return true;
    }

    /// <summary>Along the corridor, the way round that no wall bars.</summary>
    private float DistanceTo(Door door, Vector2 ball)
    {
        var corridor = maze.CorridorOf(ball);
        var angle = Polar.AngleOf(ball);
        var degrees =
            corridor > 0 && maze.Rings[corridor].Walls is [var wall, ..]
                ? MathF.Abs(Polar.Wrap(door.Angle - wall.Angle) - Polar.Wrap(angle - wall.Angle))
                : Polar.Between(door.Angle, angle);
        return float.DegreesToRadians(degrees) * ball.Length() + MathF.Abs(ball.Length() - Ring.RadiusOf(door.Ring));
    }

    private sealed record Try(RollingBall Ball, float Turn, Try? Before, float Speed, int Depth)
    {
        /// <summary>Tries that agree in this have nearly the same future.</summary>
        public (Vector2, Vector2, int) Roughly =>
            (Vector2.Round(Ball.Position / 6), Vector2.Round(Ball.Velocity / 40), (int)(Polar.Wrap(Turn) / 15));

        public List<float> Turns() => Before is null ? [] : [.. Before.Turns(), .. Enumerable.Repeat(Speed, FramesPerChoice)];
    }
}
