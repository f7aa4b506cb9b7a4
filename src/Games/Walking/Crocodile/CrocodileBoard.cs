namespace Games.Crocodile;

/// <summary>
/// A walker between walls. Each crocodile watches the line in front of it, up to a wall or another crocodile.
/// Whoever steps into such a line is thrown back, so the step is as good as not made; only the goal is safe there.
/// </summary>
public sealed class CrocodileBoard : PadBoard
{
    /// <summary>Of several in one cell the first in this list counts.</summary>
    private static readonly (char Mark, Direction Facing)[] Facings =
    [
        ('N', Direction.Up),
        ('S', Direction.Down),
        ('E', Direction.Right),
        ('W', Direction.Left),
    ];

    private readonly Dictionary<int, Direction> crocodiles = [];
    private readonly int?[] crocFacingTile;

    public CrocodileBoard(JsonMap question)
    {
        Codes = CellCodes.ByCommas(question.Texts("maze"));
        if (Grid.Columns != Grid.Rows)
            throw new FormatException("The maze is not square.");
        Walls = new EdgeWalls(new CellCodes([.. Grid.Cells.Select(WallMarks).Chunk(Grid.Columns)]));
        foreach (var cell in Grid.Cells)
        foreach (var (_, facing) in Facings.Where(facing => Codes.Has(cell, facing.Mark)))
            crocodiles.TryAdd(cell, facing);
        Player = Codes.Last("start", code => code.Contains('P') && !Facings.Any(facing => code.Contains(facing.Mark)));
        Goal = Codes.Last("goal", code => code.Contains('G'));
        crocFacingTile = new int?[Grid.Count];
        foreach (var crocodile in Grid.Cells.Where(HasCroc))
            AddDangerToTiles(crocodile);
    }

    public CellCodes Codes { get; }

    public CellGrid Grid => Codes.Grid;

    public EdgeWalls Walls { get; }

    public IReadOnlyDictionary<int, Direction> Crocodiles => crocodiles;

    public int Goal { get; }

    public int Player { get; private set; }

    public override bool IsSolved => IsGoal(Player);

    public override string Key => $"{Player}";

    public bool IsGoal(int cell) => Codes.Has(cell, 'G');

    public bool HasCroc(int cell) => crocodiles.ContainsKey(cell);

    /// <returns>The cell of the crocodile that watches this one; of several, the last in reading order.</returns>
    public int? GetFacingCroc(int cell) => crocFacingTile[cell];

    /// <returns>The cell that a step leads onto, watched or not; null at a wall or a crocodile.</returns>
    public int? Target(Direction way) => Walls.Through(Player, way) is { } next && !HasCroc(next) ? next : null;

    public override bool Apply(Direction move)
    {
        if (Target(move) is not { } next || GetFacingCroc(next) is not null && !IsGoal(next))
            return false;
        Player = next;
        return true;
    }

    private void AddDangerToTiles(int crocodile)
    {
        var way = crocodiles[crocodile];
        // It looks over a wall that is written in its own cell.
        var next = way is Direction.Left or Direction.Down ? Grid.Next(crocodile, way) : Walls.Through(crocodile, way);
        for (; next is { } cell && !HasCroc(cell); next = Walls.Through(cell, way))
            crocFacingTile[cell] = crocodile;
    }

    /// <summary>Here "|" is a cell's left side; <see cref="EdgeWalls"/> wants it in the cell left of the wall.</summary>
    private string WallMarks(int cell) =>
        (Grid.Next(cell, Direction.Right) is { } right && Codes.Has(right, '|') ? "|" : "") + (Codes.Has(cell, '_') ? "_" : "");
}
