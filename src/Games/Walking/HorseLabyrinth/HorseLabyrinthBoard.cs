using Games.Tiles;

namespace Games.HorseLabyrinth;

public enum CellType
{
    Default,
    Horse,
    Carrot,
    Fall,
    None,
}

/// <summary>A horse that jumps like a chess knight. The cell that it leaves sinks.</summary>
public sealed class HorseLabyrinthBoard : Board<TilePosition>
{
    private const int SmallestSide = 3,
        LargestSide = 7;

    private static readonly (int Rows, int Columns)[] Jumps =
    [
        (2, -1),
        (2, 1),
        (-2, -1),
        (-2, 1),
        (1, 2),
        (-1, 2),
        (1, -2),
        (-1, -2),
    ];

    private readonly CellCodes codes;
    private CellSet fallen;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public HorseLabyrinthBoard(JsonMap question)
    {
        var all = string.Join(',', question.Texts("board")).TrimEnd(',').Split(',');
        var side = (int)Math.Sqrt(all.Length);
        Grid = CellGrid.Square(side * side, SmallestSide, LargestSide);
        codes = new CellCodes([.. all.Take(Grid.Count).Chunk(side)]);
        HorsePosition = PositionOf(codes.Last("start", code => code == "s"));
        Carrot = PositionOf(codes.Last("goal", code => code == "g"));
    }

    public CellGrid Grid { get; }

    public IEnumerable<TilePosition> Cells => Grid.Cells.Select(PositionOf);

    public TilePosition HorsePosition { get; private set; }

    public TilePosition Carrot { get; }

    public override bool IsSolved => HorsePosition == Carrot;

    public override string Key => $"{HorsePosition} {fallen}";

    public CellType TypeOf(TilePosition cell)
    {
        if (Grid.At(cell.X, cell.Y) is not { } index || codes[index] == "0")
            return CellType.None;
        if (cell == Carrot)
            return CellType.Carrot;
        if (cell == HorsePosition)
            return CellType.Horse;
        return fallen.Has(cell.Cell) ? CellType.Fall : CellType.Default;
    }

    public override IEnumerable<TilePosition> Moves() =>
        Jumps.Select(jump => new TilePosition(HorsePosition.X + jump.Columns, HorsePosition.Y + jump.Rows)).Where(CanPut);

    public override bool Apply(TilePosition move)
    {
        if (!Jumps.Contains((move.Y - HorsePosition.Y, move.X - HorsePosition.X)) || !CanPut(move))
            return false;
        fallen = fallen.With(HorsePosition.Cell);
        HorsePosition = move;
        return true;
    }

    public override HorseLabyrinthBoard Copy() => (HorseLabyrinthBoard)MemberwiseClone();

    private bool CanPut(TilePosition cell) => TypeOf(cell) is CellType.Default or CellType.Carrot;

    private TilePosition PositionOf(int index) => new(Grid.Column(index), Grid.Row(index));
}
