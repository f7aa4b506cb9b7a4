namespace Games.RotateMaze;

/// <summary>A stretch of a corridor between two walls, or the whole corridor.</summary>
public readonly record struct Sector(int Corridor, int Index);

/// <summary>Where the ball fits through a ring. Its name is the ring's number and the angle: "2@144".</summary>
public sealed record Door(int Ring, float Angle, Sector Inner, Sector Outer)
{
    public Sector Beyond(Sector from) => from == Inner ? Outer : Inner;

    public override string ToString() => $"{Ring}@{Angle:0}";
}

/// <summary>The maze as sectors joined by doors: free turning brings the ball to every spot of its sector. A move takes it through a door, either way.</summary>
public sealed class SectorBoard : Board<Door>
{
    /// <summary>Along a ring, the ball is tried this far apart.</summary>
    private const float Probe = 3;

    private readonly RingMaze maze;
    private readonly List<Door> doors = [];

    /// <summary>Openings that let no ball through.</summary>
    private List<Door> falseDoors = [];

    public SectorBoard(RingMaze maze)
    {
        this.maze = maze;
        var outermost = maze.Rings.Count - 1;
        for (var ring = 0; ring < outermost; ring++)
            doors.AddRange(Gaps(maze.Rings[ring].Radius).Select(angle => DoorAt(ring, angle)));
        if (maze.Goal != Vector2.Zero && maze.HasRoomAt(maze.Goal))
            doors.Add(DoorAt(outermost, Polar.AngleOf(maze.Goal)));
    }

    /// <summary>The ball's; the hub at first.</summary>
    public Sector Here { get; private set; }

    public override bool IsSolved => Here.Corridor == (maze.Goal == Vector2.Zero ? 0 : maze.Rings.Count);

    public override string Key => $"{Here}";

    public Sector SectorOf(Vector2 point) => SectorAt(maze.CorridorOf(point), Polar.AngleOf(point));

    public SectorBoard StartingIn(Sector sector)
    {
        var board = Copy();
        board.Here = sector;
        return board;
    }

    /// <summary>For a child who tries whatever looks open, also where it is the other ball that would pass.</summary>
    /// <param name="shown">This maze without the copies of its arcs.</param>
    public SectorBoard Showing(RingMaze shown)
    {
        var board = Copy();
        board.falseDoors =
        [
            .. from door in new SectorBoard(shown).doors
            from angle in new[] { door.Angle, Polar.Wrap(door.Angle + 180) }
            where !maze.HasRoomAt(Polar.Point(angle, Ring.RadiusOf(door.Ring)))
            select DoorAt(door.Ring, angle),
        ];
        return board;
    }

    public override IEnumerable<Door> Presses() =>
        Moves().Concat(falseDoors.Where(door => door.Inner == Here || door.Outer == Here));

    public override IEnumerable<Door> Moves() => doors.Where(door => door.Inner == Here || door.Outer == Here);

    public override bool Apply(Door move)
    {
        if (!Moves().Contains(move))
            return false;
        Here = move.Beyond(Here);
        return true;
    }

    public override SectorBoard Copy() => (SectorBoard)MemberwiseClone();

    private Door DoorAt(int ring, float angle) => new(ring, angle, SectorAt(ring, angle), SectorAt(ring + 1, angle));

    private Sector SectorAt(int corridor, float angle) =>
        corridor > 0 && corridor < maze.Rings.Count && maze.Rings[corridor].Walls is [_, ..] walls
            ? new Sector(corridor, walls.Count(wall => wall.Angle <= angle) % walls.Count)
            : new Sector(corridor, 0);

    /// <returns>The middle of each stretch of a ring's line on which the ball has room.</returns>
    private IEnumerable<float> Gaps(float radius)
    {
        var probes = (int)(MathF.Tau * radius / Probe);
        var isFree = Enumerable.Range(0, probes).Select(i => maze.HasRoomAt(Polar.Point(i * 360f / probes, radius))).ToList();
        if (!isFree.Contains(false))
            yield return 0;
        for (var first = 0; first < probes; first++)
        {
            if (!isFree[first] || isFree[(first + probes - 1) % probes])
                continue;
            var last = first;
            while (isFree[(last + 1) % probes])
                last++;
            yield return Polar.Wrap((first + last) * 180f / probes);
        }
    }
}
