namespace Games.TapInOrder;

/// <summary>Columns of rocks that break from below, in the order of their colours. A move is a tap on a cell.</summary>
public sealed class TapInOrderBoard : Board<int>
{
    private readonly int[] values;
    private CellSet brokenTiles;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public TapInOrderBoard(JsonMap question)
    {
        var map = CellCodes.ByCommas(question.Texts("map").Select(row => row.Replace(" ", "")), cutsLongRows: true);
        Grid = map.Grid;
        values = [.. Grid.Cells.Select(cell => map[cell] is [>= '1' and <= '4' and var digit] ? digit - '0' : 0)];
        Colours = values.Contains(4) ? 4 : 3;
        if (IsSolved)
            throw new FormatException("The map has no rock.");
    }

    public CellGrid Grid { get; }

    /// <summary>How many colours take turns.</summary>
    public int Colours { get; }

    /// <summary>The colour to break next, from 1.</summary>
    public int Expected => brokenTiles.Count % Colours + 1;

    public override bool IsSolved => !Grid.Cells.Any(Stands);

    public override string Key => $"{brokenTiles}";

    /// <summary>The colour of a cell's rock, broken or not; 0 where there never was one.</summary>
    public int this[int cell] => values[cell];

    public bool Stands(int cell) => values[cell] != 0 && !brokenTiles.Has(cell);

    /// <summary>The rock at which a beam to this one stops.</summary>
    public int GetBelowTilePos(int cell) =>
        Grid.Next(cell, Direction.Down) is { } below && Stands(below) ? GetBelowTilePos(below) : cell;

    public bool IsInReach(int cell) => Stands(cell) && GetBelowTilePos(cell) == cell;

    public override IEnumerable<int> Moves() => Grid.Cells.Where(CanBreak);

    public override IEnumerable<int> Presses() => Grid.Cells.Where(IsInReach);

    public override bool Apply(int move)
    {
        if (!CanBreak(move))
            return false;
        brokenTiles = brokenTiles.With(move);
        return true;
    }

    public override Board<int> Copy() => (TapInOrderBoard)MemberwiseClone();

    private bool CanBreak(int cell) => values[cell] == Expected && IsInReach(cell);
}
