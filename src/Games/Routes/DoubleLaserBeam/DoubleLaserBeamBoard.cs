using Games.Kit.Beams;
using Games.LaserBeam;

namespace Games.DoubleLaserBeam;

/// <summary>The cells of a beamer and of its own goal.</summary>
public readonly record struct Laser(int Beamer, int Goal, Direction Heading);

/// <summary>Lasers that share a square of mirrors, each on the rising diagonal (pose 0) or the falling one (pose 1). A move turns one.</summary>
public sealed class DoubleLaserBeamBoard : Board<int>
{
    private int?[] poses;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public DoubleLaserBeamBoard(JsonMap question)
    {
        var codes = LaserBeamBoard.ReadWall(question.Text("wall"));
        Grid = codes.Grid;
        poses = [.. Grid.Cells.Select(cell => codes[cell] is "0" or "1" ? int.Parse(codes[cell]) : (int?)null)];
        Lasers = question.List("pair").ConvertAll(entry => ReadLaser(entry, codes));
        if (Lasers.Count == 0)
            throw new FormatException("The question has no \"pair\".");
    }

    public CellGrid Grid { get; }
    public IReadOnlyList<Laser> Lasers { get; }

    public override bool IsSolved => Lasers.All(laser => Path(laser).End == BeamEnd.Goal);

    public override string Key => string.Concat(poses);

    /// <summary>The pose of the mirror on a cell; null where there is none.</summary>
    public int? this[int cell] => poses[cell];

    /// <summary>Only mirrors and its own goal are in a beam's way.</summary>
    public BeamPath Path(Laser laser) =>
        BeamPath.Trace(
            Grid,
            laser.Beamer,
            laser.Heading,
            (cell, heading) => poses[cell] is { } pose ? LaserBeamBoard.Reflect(pose == 0, heading) : heading,
            laser.Goal
        );

    public override IEnumerable<int> Moves() => Grid.Cells.Where(cell => poses[cell] is not null);

    public override bool Apply(int cell)
    {
        poses[cell] = 1 - poses[cell];
        return poses[cell] is not null;
    }

    public override DoubleLaserBeamBoard Copy()
    {
        var copy = (DoubleLaserBeamBoard)MemberwiseClone();
        copy.poses = [.. poses];
        return copy;
    }

    public override IReadOnlyList<int>? Solve(int limit = 200_000) => new MirrorSearch(this, limit).FewestTaps;

    private static Laser ReadLaser(object? entry, CellCodes codes)
    {
        if (entry is not List<object?> { Count: >= 3 } marks)
            throw new FormatException("Each \"pair\" needs a beamer, a goal and a direction.");
        var (beamer, goal) = (Character(marks[0]), Character(marks[1]));
        return new(
            codes.Last("beamer", code => code == beamer),
            codes.Last("goal", code => code == goal),
            LaserBeamBoard.ReadDirection(Character(marks[2]))
        );
    }

    private static string Character(object? mark) =>
        mark switch
        {
            string { Length: 1 } letter => letter,
            long code and > 0 and <= char.MaxValue => $"{(char)code}",
            _ => throw new FormatException($"\"{mark}\" in \"pair\" is not one character."),
        };
}
