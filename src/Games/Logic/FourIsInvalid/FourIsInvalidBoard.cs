namespace Games.FourIsInvalid;

/// <summary>A mark is carried; null stands for the tray.</summary>
public readonly record struct MarkMove(Status Mark, int? To, int? From = null)
{
    public override string ToString() => $"{Mark}@{To}";
}

/// <summary>A square board whose holes are filled with O and X so that no four of a kind stand in a line.</summary>
public sealed class FourIsInvalidBoard(CellGrid grid, Status[] cells) : Board<MarkMove>
{
    public const int InvalidNum = 4;

    private static readonly (int Columns, int Rows)[] Lines = [(0, 1), (1, 0), (1, 1), (-1, 1)];

    public CellGrid Grid => grid;

    public IEnumerable<int> Holes => grid.Cells.Where(cell => cells[cell] == Status.Hole);

    public override bool IsSolved => cells.All(status => status.Shape() is not null);

    public override string Key => string.Concat(cells.Select(status => (int)status));

    public Status this[int cell] => cells[cell];

    /// <exception cref="FormatException">The board is missing or not square.</exception>
    public static FourIsInvalidBoard Read(JsonMap question)
    {
        var rows = new StringGrids(question.GetValueOrDefault("board")).Grids.SelectMany(part => part.Rows).ToList();
        if (rows.Count == 0 || rows.Exists(row => row.Elements.Count != rows.Count))
            throw new FormatException("The board is not square.");
        return new(new CellGrid(rows.Count, rows.Count), [.. rows.SelectMany(row => row.Elements).Select(StatusOf)]);
    }

    /// <summary>Of each line through the move's target that would hold four in a row, all cells of that shape.</summary>
    public List<int> Mistakes(MarkMove move)
    {
        if (move.To is not { } to)
            return [];
        var spoilt = Lines.Where(line => HasFour(move, line));
        return [.. spoilt.SelectMany(line => Along(to, line)).Where(cell => IsCorrectPanelStatus(cell, move)).Distinct()];
    }

    public bool MakesFour(MarkMove move) => move.To is not null && Lines.Any(line => HasFour(move, line));

    public override IEnumerable<MarkMove> Moves() =>
        from cell in Holes
        from mark in Statuses.Dropped
        select new MarkMove(mark, cell);

    /// <summary>A mark of the child's that lies on the cell already is replaced.</summary>
    public override bool Apply(MarkMove move)
    {
        var isAtHand = move.Mark.IsDroppedPanel() && (move.From is not { } lifted || cells[lifted] == move.Mark);
        if (!isAtHand || move.From == move.To || move.To is { } target && !cells[target].TakesMark() || MakesFour(move))
            return false;
        if (move.From is { } from)
            cells[from] = Status.Hole;
        if (move.To is { } to)
            cells[to] = move.Mark;
        return true;
    }

    public override FourIsInvalidBoard Copy() => new(grid, [.. cells]);

    public override IReadOnlyList<MarkMove>? Solve(int limit = 200_000) => new FillSearch(this, 1, limit).Way;

    private static Status StatusOf(string code) =>
        code switch
        {
            "0" => Status.Hole,
            "1" => Status.Batsu,
            "2" => Status.Maru,
            _ => Status.Blank,
        };

    private bool IsCorrectPanelStatus(int cell, MarkMove move) =>
        cell == move.To || cell != move.From && cells[cell].Shape() == move.Mark.Shape();

    private bool HasFour(MarkMove move, (int Columns, int Rows) line)
    {
        var run = 0;
        foreach (var cell in Along(move.To!.Value, line))
        {
            run = IsCorrectPanelStatus(cell, move) ? run + 1 : 0;
            if (run == InvalidNum)
                return true;
        }
        return false;
    }

    /// <summary>The whole line through a cell, from edge to edge.</summary>
    private IEnumerable<int> Along(int through, (int Columns, int Rows) line)
    {
        var (column, row) = (grid.Column(through), grid.Row(through));
        for (var step = 1 - grid.Columns; step < grid.Columns; step++)
            if (grid.At(column + step * line.Columns, row + step * line.Rows) is { } cell)
                yield return cell;
    }
}
