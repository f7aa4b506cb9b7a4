namespace Games.Kit;

/// <summary>Walks freely among a terrain's boxes and ramps: it slides along walls, climbs slopes and drops from open edges.</summary>
/// <param name="isTrigger">The cells where something happens to who reaches their middle.</param>
public class WalkerBody(Terrain terrain, Vector3 start, Func<int, bool> isTrigger)
{
    public const float Radius = 0.2f;

    /// <summary>Units a second, on a slope too.</summary>
    public float Speed { get; set; } = 5;

    private const float Height = 0.75f,
        Gravity = 40;

    /// <summary>The way is gone in strides so short that on a ladder none rises by more than a step.</summary>
    private const float Stride = 0.02f,
        StepHeight = 0.15f;

    private float fallSpeed;

    /// <summary>Of its feet.</summary>
    public Vector3 Position { get; private set; } = start;

    /// <summary>May be changed for another one on the same grid.</summary>
    public Terrain Terrain { get; set; } = terrain;

    /// <summary>Off: an open edge stops it like a wall.</summary>
    public bool DropsFromEdges { get; set; } = true;

    /// <summary>From the middle of a trigger's cell. At least a little more than the room between two barriers: nobody slips past.</summary>
    public float Reach { get; init; } = 0.33f;

    public int Cell => Terrain.Grid.CellAt(Position);

    /// <summary>The trigger cell that it touches.</summary>
    public int? Touched
    {
        get
        {
            var off = Vector3.Abs(ToMiddle);
            return off.X < Reach && off.Z < Reach && isTrigger(Cell) ? Cell : null;
        }
    }

    private Vector3 ToMiddle => Terrain.Grid.InSpace(Cell) - Position;

    /// <summary>How far it could go that way, if only so far matters.</summary>
    public float Room(Vector3 way, float most)
    {
        var room = 0f;
        while (room < most && IsFree(Position + way * (room + Stride)))
            room += Stride;
        return room;
    }

    /// <summary>Somewhere else at once. From above the floor it drops.</summary>
    public void Place(Vector3 feet) => (Position, fallSpeed) = (feet, 0);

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

    private static bool Blocks(Obstacle obstacle, Vector3 feet) =>
        obstacle.Covers(feet) && obstacle.TopAt(feet) > feet.Y + StepHeight && obstacle.Min.Y < feet.Y + Height;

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
        var aside = ToMiddle * (way.X == 0 ? Vector3.UnitX : Vector3.UnitZ);
        if (aside.Length() < stride || Stepped(Position + aside, way * Stride) is null)
            return null;
        return Stepped(Position, Vector3.Normalize(aside) * stride);
    }

    /// <returns>Null when something is in the way.</returns>
    private Vector3? Stepped(Vector3 from, Vector3 step)
    {
        var to = from + step;
        if (!IsFree(to))
            return null;
        var floor = FloorAt(to);
        var drops = to.Y - floor > StepHeight;
        if (drops && !DropsFromEdges)
            return null;
        return drops ? to : to with { Y = floor };
    }

    private bool IsFree(Vector3 feet)
    {
        if (!Terrain.Holds(feet))
            return false;
        foreach (var obstacle in Terrain.Near(feet))
        {
            // A rail that has come up around the walker lets it out.
            if (Blocks(obstacle, feet) && !Blocks(obstacle, Position))
                return false;
        }
        return true;
    }

    private float FloorAt(Vector3 feet)
    {
        var floor = 0f;
        foreach (var obstacle in Terrain.Near(feet))
        {
            if (obstacle.Covers(feet) && obstacle.TopAt(feet) is var top && top <= feet.Y + StepHeight)
                floor = MathF.Max(floor, top);
        }
        return floor;
    }
}
