namespace Games.Heaps;

/// <summary>Groups of blocks above a floor. A cell holds the number of its group, or 0. A group never turns or breaks.</summary>
public sealed class Heap(CellGrid grid, int[] cells)
{
    /// <summary>The group that never falls, and carries what rests on it.</summary>
    public const int Fixed = -1;

    public CellGrid Grid => grid;

    /// <summary>The numbers of the groups that are there, rising.</summary>
    public IEnumerable<int> Groups => cells.Where(group => group != 0).Distinct().Order();

    public int this[int cell] => cells[cell];

    /// <summary>In reading order.</summary>
    public IEnumerable<int> CellsOf(int group) => grid.Cells.Where(cell => cells[cell] == group);

    /// <summary>How many rows lower a group lies than it did in an earlier heap.</summary>
    public int DropOf(int group, Heap earlier) => grid.Row(CellsOf(group).First()) - grid.Row(earlier.CellsOf(group).First());

    /// <summary>Nothing has fallen yet.</summary>
    public Heap Without(int group) => new(grid, Array.ConvertAll(cells, other => other == group ? 0 : other));

    public Heap Settled()
    {
        var resting = RestingGroups();
        bool Falls(int group) => group != 0 && !resting.Contains(group);
        if (!Array.Exists(cells, Falls))
            return this;
        var lower = Array.ConvertAll(cells, group => Falls(group) ? 0 : group);
        for (var cell = 0; cell < cells.Length; cell++)
        {
            if (Falls(cells[cell]))
                lower[cell + grid.Columns] = cells[cell];
        }
        return new Heap(grid, lower).Settled();
    }

    /// <summary>Support spreads from the floor, so groups that only hold each other fall together.</summary>
    private HashSet<int> RestingGroups()
    {
        var resting = cells[^grid.Columns..].Where(group => group != 0).Append(Fixed).ToHashSet();
        for (var known = 0; known < resting.Count; )
        {
            known = resting.Count;
            for (var cell = cells.Length - grid.Columns - 1; cell >= 0; cell--)
            {
                if (cells[cell] != 0 && resting.Contains(cells[cell + grid.Columns]))
                    resting.Add(cells[cell]);
            }
        }
        return resting;
    }
}
