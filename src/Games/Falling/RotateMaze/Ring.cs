namespace Games.RotateMaze;

/// <summary>One ring with what hangs on its inner side. Each ring has five slots more than the one within, so all slots are of one length.</summary>
public sealed class Ring
{
    /// <summary>The radius of the innermost ring, and what each further one adds.</summary>
    public const float LineRadiusIncrement = 40;

    private const int SlotsPerRing = 5,
        SegmentsPerSlot = 10;
    private const float OutermostShift = 2;

    /// <summary>How far from the centre its walls begin.</summary>
    private readonly float inner;

    /// <param name="holes">The open slots; the other two are positions counted in slots.</param>
    public Ring(RotateMazeParameters parameters, int index, bool isOutermost, float[] holes, float[] walls, float[] savePoints)
    {
        Radius = RadiusOf(index);
        var slots = SlotsOf(index);
        var angles = walls.Select(position => Polar.Wrap(position / slots * 360)).Distinct().Order();
        // Walls of the innermost ring leave the centre free, where the ball starts.
        inner = MathF.Max(Radius - LineRadiusIncrement, parameters.BallRadius + parameters.LineWidth);
        Walls = [.. angles.Select(angle => new RadialWall(angle, inner, Radius))];
        SavePoints =
        [
            .. savePoints.Distinct().Select(position => Polar.Point(position / slots * 360, Radius - LineRadiusIncrement / 2)),
        ];
        Arcs = [.. Cut(slots, holes, -180f / slots - (isOutermost ? OutermostShift : 0))];
    }

    public float Radius { get; }

    /// <summary>Clockwise from the first slot.</summary>
    public IReadOnlyList<RingArc> Arcs { get; private set; }

    /// <summary>Clockwise from the top.</summary>
    public IReadOnlyList<RadialWall> Walls { get; private set; }

    /// <summary>Where the ball is put back to.</summary>
    public IReadOnlyList<Vector2> SavePoints { get; }

    public static int SlotsOf(int index) => (index + 1) * SlotsPerRing;

    public static float RadiusOf(int index) => (index + 1) * LineRadiusIncrement;

    public Ring WithWall(float angle)
    {
        var ring = (Ring)MemberwiseClone();
        ring.Walls = [.. Walls.Union([new RadialWall(angle, inner, Radius)]).OrderBy(wall => wall.Angle)];
        return ring;
    }

    /// <summary>With a copy of each arc and wall on the opposite side.</summary>
    public Ring WithCopies()
    {
        var ring = (Ring)MemberwiseClone();
        ring.Arcs = [.. Arcs, .. Arcs.Select(arc => new RingArc(Radius, arc.From + 180, arc.To + 180))];
        var copies = Walls.Select(wall => new RadialWall(Polar.Wrap(wall.Angle + 180), wall.Inner, wall.Outer));
        ring.Walls = [.. Walls.Union(copies).OrderBy(wall => wall.Angle)];
        return ring;
    }

    /// <summary>An arc ends one segment before the hole that follows it; one that reaches the end of the round goes one segment further.</summary>
    private IEnumerable<RingArc> Cut(int slots, float[] holes, float start)
    {
        var step = 360f / (slots * SegmentsPerSlot);
        float Begin(int slot) => start + slot * SegmentsPerSlot * step;
        var first = 0;
        for (var slot = 0; slot < slots; slot++)
        {
            if (!holes.Contains(slot))
                continue;
            if (slot > first)
                yield return new RingArc(Radius, Begin(first), Begin(slot) - step);
            first = slot + 1;
        }
        if (first < slots)
            yield return new RingArc(Radius, Begin(first), Begin(slots) + step);
    }
}
