using Games.Kit.Solids;

namespace CubeStamp;

/// <summary>What a roll would come to.</summary>
public enum Arrival
{
    /// <summary>The edge, a hole, or a tile that has fallen.</summary>
    Blocked,
    Floor,
    Fitted,

    /// <summary>On the goal with the stamp down, but pointing another way.</summary>
    WrongTurn,

    /// <summary>On the goal with another side down.</summary>
    WrongSide,
}

/// <summary>
/// A cube with a stamp rolls over tiles that fall away behind it. It must come onto the goal with the stamp down, turned as the goal is;
/// a cross fits in every turn. A wrong arrival is taken back at once, so it is no move.
/// </summary>
public sealed class CubeStampBoard : Board<Direction>
{
    private readonly HashSet<FloorCell> standing;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public CubeStampBoard(JsonMap question)
    {
        var codes = ReadCodes(question.Texts("board"));
        NumFloorOnSide = question.List("board").Count;
        if (!int.TryParse(question.Text("times"), out var times))
            throw new FormatException("\"times\" must be a whole number.");
        MaxMoveCount = times;
        var goalDirection = Letter(question, "goal_rot");
        GoalPose =
            goalDirection == 'n'
                ? null
                : RollingCube.Facing(Face.Bottom, goalDirection is 'f' or 'l' or 'r' ? FaceOf(goalDirection) : Face.Front);
        Goal = Only(codes, 'g');
        var start = Only(codes, 's');
        Cube = new RollingCube(start.X, start.Z, StartPose(question));
        standing = [.. codes.Where(cell => cell.Value is '1' or 's').Select(cell => cell.Key)];
    }

    private CubeStampBoard(CubeStampBoard from)
    {
        standing = [.. from.standing];
        NumFloorOnSide = from.NumFloorOnSide;
        MaxMoveCount = from.MaxMoveCount;
        Goal = from.Goal;
        GoalPose = from.GoalPose;
        Cube = from.Cube;
    }

    /// <summary>Cells on a side. The question's top row is the far one, with the highest z.</summary>
    public int NumFloorOnSide { get; }

    /// <summary>The moves that the question says it takes. The child may make more.</summary>
    public int MaxMoveCount { get; }

    public FloorCell Goal { get; }

    /// <summary>Null for a cross.</summary>
    public CubeTurn? GoalPose { get; }

    public bool IsJuji => GoalPose is null;

    /// <summary>The stamp is on its front.</summary>
    public RollingCube Cube { get; private set; }

    /// <summary>The tiles that have not fallen, without the goal.</summary>
    public IReadOnlySet<FloorCell> Standing => standing;

    public override bool IsSolved => Cube.Cell == Goal;

    public override string Key => $"{Cube}{string.Join(' ', standing)}";

    /// <summary>What it would mean for a cube to have rolled into this place.</summary>
    public Arrival Judge(RollingCube cube)
    {
        if (cube.Cell != Goal)
            return cube.Cell != Cube.Cell && standing.Contains(cube.Cell) ? Arrival.Floor : Arrival.Blocked;
        if (cube.Front != Face.Bottom)
            return Arrival.WrongSide;
        return IsJuji || cube.Pose == GoalPose ? Arrival.Fitted : Arrival.WrongTurn;
    }

    public Arrival Try(Direction way) => Judge(Cube.Roll(way));

    public override IEnumerable<Direction> Moves() => Ways.All;

    public override bool Apply(Direction move)
    {
        if (IsSolved || Try(move) is not (Arrival.Floor or Arrival.Fitted))
            return false;
        standing.Remove(Cube.Cell);
        Cube = Cube.Roll(move);
        return true;
    }

    public override CubeStampBoard Copy() => new(this);

    public override IReadOnlyList<Direction>? Solve(int limit = 200_000) => new CubeStampSearch(limit).Shortest(this);

    private static Dictionary<FloorCell, char> ReadCodes(List<string> rows)
    {
        var codes = new Dictionary<FloorCell, char>();
        foreach (var (r, row) in rows.Index())
        {
            var cells = row.Split(',');
            if (cells.Length < rows.Count)
                throw new FormatException($"The row \"{row}\" has fewer cells than the board has rows.");
            for (var c = 0; c < rows.Count; c++)
                codes[new FloorCell(c, rows.Count - 1 - r)] = cells[c].FirstOrDefault();
        }
        return codes;
    }

    private static FloorCell Only(Dictionary<FloorCell, char> codes, char code) =>
        codes.Where(cell => cell.Value == code).ToList() is [var only]
            ? only.Key
            : throw new FormatException($"The board must have exactly one \"{code}\".");

    private static char Letter(JsonMap question, string key) =>
        question.Text(key) is [var letter] ? letter : throw new FormatException($"\"{key}\" must be one letter.");

    /// <summary>In a question "f" is forwards as the cube rolls: away from the viewer.</summary>
    private static Face? FaceOf(char letter) =>
        letter switch
        {
            'f' => Face.Back,
            'b' => Face.Front,
            'u' => Face.Top,
            'd' => Face.Bottom,
            'l' => Face.Left,
            'r' => Face.Right,
            _ => null,
        };

    private CubeTurn StartPose(JsonMap question)
    {
        var face = FaceOf(Letter(question, "stamp_dir")) ?? throw new FormatException("\"stamp_dir\" names no side.");
        if (
            FaceOf(Letter(question, "stamp_top_dir")) is { } top
            && Vector3.Dot(RollingCube.WayOf(face).Centre, RollingCube.WayOf(top).Centre) == 0
        )
            return RollingCube.Facing(face, top);
        return IsJuji ? RollingCube.Facing(face) : throw new FormatException("\"stamp_top_dir\" must lie across \"stamp_dir\".");
    }
}
