namespace Games.WaterMaze;

/// <summary>Walks freely among a stage's boxes and ramps: it slides along walls, climbs slopes and drops from open edges.</summary>
public sealed class WalkerBody
{
    /// <summary>Units a second, on a slope too.</summary>
    public const float Speed = 5;

    private const float Height = 0.75f,
        Gravity = 40;

    /// <summary>The way is gone in strides so short that on a ladder none rises by more than a step.</summary>
    private const float Stride = 0.02f,
        StepHeight = 0.15f;

    /// <summary>A little more than the room between two barriers: nobody slips past a crystal.</summary>
    private const float Reach = 0.33f;

    private readonly WaterMazeStage stage;
    private readonly Obstacle[][] near;
    private float fallSpeed;

    public WalkerBody(WaterMazeStage stage)
    {
        this.stage = stage;
        var all = stage.Obstacles().ToList();
        near = [.. stage.Grid.Cells.Select(stage.At).Select(middle => all.Where(one => IsNear(one, middle)).ToArray())];
        var start = stage.Start.Cell;
        var hasTwoCells = start == stage.Grid.Count - 2 && !stage.IsBlock(start - 1);
        Position = stage.At(start) - (hasTwoCells ? Vector3.UnitX / 2 : default);
    }

    /// <summary>Of its feet.</summary>
    public Vector3 Position { get; private set; }

    public bool IsUpwater { get; set; }

    public int Cell => stage.CellAt(Position);

    /// <summary>The cell of the crystal or the goal that it touches.</summary>
    public int? Touched
    {
        get
        {
            var off = Vector3.Abs(Position - stage.At(Cell));
            return off.X < Reach && off.Z < Reach && stage[Cell] is WaterMazeStage.Crystal or WaterMazeStage.Goal ? Cell : null;
        }
    }

    /// <param name="held">-1, 0 or 1 along x and along z.</param>
    public void Move(Vector3 held, float seconds)
    {
        var floor = FloorAt(Position);
        if (Position.Y > floor)
        {
            // Straight down: with its speed it would else sail over a gap.
            fallSpeed += Gravity * seconds;
            Position = Position with { Y = MathF.Max(floor, Position.Y - fallSpeed * seconds) };
            return;
        }
        fallSpeed = 0;
        var touched = Touched;
        if (held.X != 0)
            Walk(Vector3.UnitX * held.X, Speed * seconds, findsLane: held.Z == 0, touched);
        if (held.Z != 0)
            Walk(Vector3.UnitZ * held.Z, Speed * seconds, findsLane: held.X == 0, touched);
    }

    private static bool IsNear(Obstacle obstacle, Vector3 middle) =>
        (obstacle with { Min = obstacle.Min - new Vector3(0.51f), Max = obstacle.Max + new Vector3(0.51f) }).Covers(middle);

    /// <param name="touched">What it touched when the move began. Something new ends the move, so that cutting a corner cannot skip it.</param>
    private void Walk(Vector3 way, float distance, bool findsLane, int? touched)
    {
        while (distance > 1e-4f && Position.Y <= FloorAt(Position) && (Touched is null || Touched == touched))
        {
            var stride = MathF.Min(Stride, distance);
            if ((Stepped(Position, way * stride) ?? (findsLane ? TowardsLane(way, stride) : null)) is not { } next)
                return;
            distance -= MathF.Max(stride, Vector3.Distance(Position, next));
            Position = next;
        }
    }

    /// <summary>Who runs into the corner beside an opening is led into it: no child stops exactly in the middle of a lane.</summary>
    private Vector3? TowardsLane(Vector3 way, float stride)
    {
        var aside = (stage.At(Cell) - Position) * (way.X == 0 ? Vector3.UnitX : Vector3.UnitZ);
        if (aside.Length() < stride || Stepped(Position + aside, way * Stride) is null)
            return null;
        return Stepped(Position, Vector3.Normalize(aside) * stride);
    }

    /// <returns>Null when something is in the way.</returns>
    private Vector3? Stepped(Vector3 from, Vector3 step)
    {
        var to = from + step;
        var half = (stage.Grid.Rows - 1) / 2f;
        if (MathF.Max(MathF.Abs(to.X - half), MathF.Abs(to.Z + half)) > half + 0.5f - StageSpace.WalkerRadius)
            return null;
        foreach (var obstacle in near[stage.CellAt(to)])
        {
            // A rail that has come up around the walker lets it out.
            if (Blocks(obstacle, to) && !Blocks(obstacle, Position))
                return null;
        }
        var floor = FloorAt(to);
        var drops = to.Y - floor > StepHeight;
        if (drops && IsUpwater)
            return null;
        return drops ? to : to with { Y = floor };
    }

    private bool Blocks(Obstacle obstacle, Vector3 feet) =>
        obstacle.IsThere(IsUpwater)
        && obstacle.Covers(feet)
        && obstacle.TopAt(feet) > feet.Y + StepHeight
        && obstacle.Min.Y < feet.Y + Height;

    private float FloorAt(Vector3 feet)
    {
        var floor = 0f;
        foreach (var obstacle in near[stage.CellAt(feet)])
        {
            if (
                obstacle.IsThere(IsUpwater)
                && obstacle.Covers(feet)
                && obstacle.TopAt(feet) is var top
                && top <= feet.Y + StepHeight
            )
                floor = MathF.Max(floor, top);
        }
        return floor;
    }
}
