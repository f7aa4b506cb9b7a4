using Games.Kit.Beams;

namespace Games.LaserBeam;

/// <summary>A square of two-sided mirrors, each on the rising diagonal (pose 0) or the falling one (pose 1).</summary>
public class LaserBeamBoard : BeamBoard
{
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public LaserBeamBoard(JsonMap question)
        : this(ReadWall(question.Text("wall")), ReadDirection(question.Text("beam_direction"))) { }

    protected LaserBeamBoard(CellCodes codes, IReadOnlyList<Laser> lasers)
        : base(
            codes.Grid,
            lasers,
            codes.Grid.Cells.Select(cell => codes[cell] is "0" or "1" ? int.Parse(codes[cell]) : (int?)null)
        ) { }

    private LaserBeamBoard(CellCodes codes, Direction heading)
        : this(codes, [new Laser(codes.Last("beamer", code => code == "s"), heading, codes.Last("goal", code => code == "g"))])
    { }

    protected override int Poses => 2;

    protected override Direction? Leads(int pose, Direction heading)
    {
        var offRising = heading switch
        {
            Direction.Up => Direction.Right,
            Direction.Right => Direction.Up,
            Direction.Down => Direction.Left,
            _ => Direction.Down,
        };
        return pose == 0 ? offRising : offRising.Opposite();
    }

    /// <summary>The board is as wide as it is high; what a row holds beyond that is left out.</summary>
    protected static CellCodes ReadWall(string wall)
    {
        var rows = wall.Split(',');
        if (rows.Any(row => row.Length < rows.Length))
            throw new FormatException($"Each row of \"wall\" needs {rows.Length} cells.");
        return CellCodes.ByCharacters([.. rows.Select(row => row[..rows.Length])]);
    }

    protected static Direction ReadDirection(string text) =>
        text switch
        {
            "r" => Direction.Right,
            "l" => Direction.Left,
            "d" => Direction.Down,
            [_] => Direction.Up,
            _ => throw new FormatException("\"beam_direction\" must be one letter."),
        };
}
