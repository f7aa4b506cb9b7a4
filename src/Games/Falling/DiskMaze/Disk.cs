using Games.RotateMaze;

namespace Games.DiskMaze;

/// <summary>The rings of a question, with a closed rim around the outer lane in which the two balls start. The goal is the centre.</summary>
public sealed class Disk
{
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public Disk(JsonMap question)
    {
        var count = RingMaze.RingCount(question);
        var parameters = RotateMazeParameters.For(count + 1);
        var rings = RingMaze.ReadRings(question, parameters, hasExit: false);
        var rim = new Ring(parameters, count, isOutermost: false, [], [], []);
        Shown = new RingMaze(parameters, [.. rings, rim]);
        Course = new RingMaze(parameters, [.. rings.Select(ring => ring.WithCopies()), rim]);
        BallStartingPosition = rim.Radius - Ring.LineRadiusIncrement / 2;
    }

    public RingMaze Shown { get; }

    /// <summary>What a dragged ball meets: the maze, and its copy turned by half, since it also stops where its twin would.</summary>
    public RingMaze Course { get; }

    /// <summary>The course as a board, with the balls at the start.</summary>
    public SectorBoard Sectors => new SectorBoard(Course).StartingIn(new Sector(Course.Rings.Count - 1, 0));

    /// <summary>From the centre, to the left and to the right.</summary>
    public float BallStartingPosition { get; }

    public void AddWall(Vector2 point)
    {
        Shown.AddWall(point);
        Course.AddWall(point);
        Course.AddWall(-point);
    }

    /// <summary>Along the middle of the ball's lane, the way round that no wall bars, and through the door.</summary>
    public IEnumerable<Vector2> WayThrough(Door door, Vector2 ball)
    {
        const float Stride = 14;
        var lane = Course.CorridorOf(ball);
        var from = Polar.AngleOf(ball);
        var turn = Course.Rings[lane].Walls is [var wall, ..]
            ? Polar.Wrap(door.Angle - wall.Angle) - Polar.Wrap(from - wall.Angle)
            : Polar.Wrap(door.Angle - from + 180) - 180;
        var steps = 1 + (int)(float.DegreesToRadians(MathF.Abs(turn)) * MiddleOf(lane) / Stride);
        yield return ball;
        for (var step = 1; step <= steps; step++)
            yield return Polar.Point(from + turn * step / steps, MiddleOf(lane));
        yield return Polar.Point(door.Angle, Ring.RadiusOf(door.Ring));
        yield return Polar.Point(door.Angle, MiddleOf(lane > door.Ring ? door.Ring : door.Ring + 1));
    }

    private static float MiddleOf(int lane) => Ring.RadiusOf(lane) - Ring.LineRadiusIncrement / 2;
}
