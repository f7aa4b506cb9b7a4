using Games.Kit.Beams;

namespace Games.JrLaserBeam;

/// <summary>Tiles with curves that lead the light from one open side to the other, and stop it at their back.</summary>
public sealed class JrLaserBeamBoard : BeamBoard
{
    /// <summary>The start's directions, by its digit.</summary>
    public static readonly Direction[] AngleTypes = [Direction.Right, Direction.Down, Direction.Left, Direction.Up];

    /// <summary>Of a curve, by its pose.</summary>
    private static readonly (Direction One, Direction Other)[] OpenSides =
    [
        (Direction.Left, Direction.Down),
        (Direction.Left, Direction.Up),
        (Direction.Right, Direction.Up),
        (Direction.Right, Direction.Down),
    ];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public JrLaserBeamBoard(JsonMap question)
        : this(CellCodes.ByCommas(question.Texts("maze"), cutsLongRows: true)) { }

    private JrLaserBeamBoard(CellCodes codes)
        : base(
            codes.Grid,
            [ReadLaser(codes)],
            codes.Grid.Cells.Select(cell => codes[cell].StartsWith('h') ? Digit(codes[cell]) ?? 0 : (int?)null)
        ) { }

    protected override int Poses => OpenSides.Length;

    protected override Direction? Leads(int pose, Direction heading)
    {
        var (one, other) = OpenSides[pose];
        var entry = heading.Opposite();
        return entry == one ? other
            : entry == other ? one
            : null;
    }

    private static Laser ReadLaser(CellCodes codes)
    {
        var start = codes.Last("start", code => code.StartsWith('s'));
        var angle = Digit(codes[start]) ?? throw new FormatException("The start has no direction.");
        return new(start, AngleTypes[angle], codes.Last("goal", code => code.StartsWith('g')));
    }

    private static int? Digit(string code) =>
        code switch
        {
            [_] => null,
            [_, >= '0' and <= '3', ..] => code[1] - '0',
            _ => throw new FormatException($"\"{code}\" needs a digit from 0 to 3."),
        };
}
