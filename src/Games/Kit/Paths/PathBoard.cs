namespace Games.Kit.Paths;

/// <summary>
/// A board on which one path grows from cell to cell, across and down, and never meets itself. A move is the finger entering a cell, by a tap or
/// in a stroke: next to the head the path grows, on the path it is cut back. A game says which cells may come next, and when the path is done.
/// </summary>
public abstract class PathBoard(CellGrid grid) : Board<int>
{
    private readonly int[][] neighbours = [.. grid.Cells.Select(grid.Neighbours)];
    private List<int> path = [];
    private bool[] isOnPath = new bool[grid.Count];

    public CellGrid Grid => grid;

    /// <summary>From the first cell to the head.</summary>
    public IReadOnlyList<int> Path => path;

    public int? Head => path.Count > 0 ? path[^1] : null;

    /// <summary>The ends of the path and the cells it covers; the order in between doesn't matter for what can follow.</summary>
    public override string Key =>
        path.Count == 0 ? "" : $"{path[0]} {Head} {path.Aggregate(new CellSet(), (cells, cell) => cells.With(cell))}";

    public int[] Neighbours(int cell) => neighbours[cell];

    public bool Holds(int cell) => isOnPath[cell];

    public bool IsNextToHead(int cell) => Head is { } head && neighbours[head].Contains(cell);

    public bool CanGrowTo(int cell) =>
        !IsSolved && !Holds(cell) && (path.Count == 0 ? CanStartOn(cell) : IsNextToHead(cell) && CanFollow(cell));

    /// <summary>Whether a child may well mean this cell now: the head, one that it can grow to, or one that takes the head back.</summary>
    public bool IsLikely(int cell) =>
        cell == Head || CanGrowTo(cell) || Holds(cell) && CellsKept(path.IndexOf(cell)) == path.Count - 1;

    /// <summary>The cells that make the path longer.</summary>
    public override IEnumerable<int> Moves() => (Head is { } head ? neighbours[head] : grid.Cells).Where(CanGrowTo);

    public override bool Apply(int cell)
    {
        if (CanGrowTo(cell))
        {
            path.Add(cell);
            isOnPath[cell] = true;
            return true;
        }
        var length = path.Count;
        if (Holds(cell) && !IsSolved)
            CutTo(CellsKept(path.IndexOf(cell)));
        return path.Count < length;
    }

    /// <summary>Field by field: whatever else a game's board knows must follow from the path or never change.</summary>
    public override PathBoard Copy()
    {
        var copy = (PathBoard)MemberwiseClone();
        copy.path = [.. path];
        copy.isOnPath = [.. isOnPath];
        return copy;
    }

    public override IReadOnlyList<int>? Solve(int limit = 200_000) => PathSearch.Shortest(this, limit);

    /// <summary>Guides the search: the sharper it is, the faster. It may be too hopeful, but never too gloomy. Asked of unsolved boards that have a head.</summary>
    /// <returns>Null when the path can no longer be finished.</returns>
    public abstract int? FewestCellsToGo();

    /// <summary>Takes cells off the end of the path, until so many are left.</summary>
    public void CutTo(int length)
    {
        for (var i = length; i < path.Count; i++)
            isOnPath[path[i]] = false;
        path.RemoveRange(length, path.Count - length);
    }

    protected abstract bool CanStartOn(int cell);

    /// <param name="cell">Lies next to the head, and not on the path.</param>
    protected abstract bool CanFollow(int cell);

    /// <summary>How long the path is after its cell at this place has been entered again.</summary>
    protected virtual int CellsKept(int place) => place + 1;
}
