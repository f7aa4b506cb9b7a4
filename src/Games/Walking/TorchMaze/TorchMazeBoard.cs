namespace Games.TorchMaze;

/// <summary>
/// A walker with up to four torches, one on each side. When a step ends beside an unlit target with no wall between,
/// the torch on that side lights it and is used up. All targets must burn.
/// </summary>
public sealed class TorchMazeBoard : PadBoard
{
    /// <summary>The start cell names its torches by the digits 1 to 4.</summary>
    private static readonly Direction[] TorchOfDigit = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    private readonly CellCodes codes;
    private int torches;
    private CellSet lit;

    public TorchMazeBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("maze"), cutsLongRows: true);
        Walls = new EdgeWalls(codes, 'r', 'd');
        Player = codes.Last("start", code => code.StartsWith('P'));
        Targets = [.. Grid.Cells.Where(HasTarget)];
        torches = TorchOfDigit.Where((_, i) => codes.Has(Player, (char)('1' + i))).Sum(Bit);
    }

    public CellGrid Grid => codes.Grid;

    public EdgeWalls Walls { get; }

    public IReadOnlyList<int> Targets { get; }

    public int Player { get; private set; }

    public override bool IsSolved => Targets.Count > 0 && lit.Count == Targets.Count;

    public override string Key => $"{Player} {torches} {lit}";

    public bool HasTarget(int cell) => codes[cell].StartsWith('T');

    /// <summary>It has a floor and no target.</summary>
    public bool IsAvailable(int cell) => !HasTarget(cell) && !codes.Has(cell, '_');

    public bool IsFired(int target) => lit.Has(target);

    public bool Holds(Direction torch) => (torches & Bit(torch)) != 0;

    public bool CanStep(Direction way) => Walls.Through(Player, way) is { } next && IsAvailable(next);

    /// <returns>The target that this torch would light on arrival in the cell.</returns>
    public int? TargetOf(Direction torch, int cell) =>
        Holds(torch) && Walls.Through(cell, torch) is { } target && HasTarget(target) && !IsFired(target) ? target : null;

    public override bool Apply(Direction move)
    {
        if (!CanStep(move))
            return false;
        Player = Grid.Next(Player, move)!.Value;
        foreach (var torch in TorchOfDigit)
        {
            if (TargetOf(torch, Player) is not { } target)
                continue;
            torches -= Bit(torch);
            lit = lit.With(target);
        }
        return true;
    }

    private static int Bit(Direction torch) => 1 << (int)torch;
}
