using Games.Logic;

namespace Games.ColorfulPallete;

public readonly record struct SauceMove(int Group, CellBlockPattern Pattern)
{
    public override string ToString() => $"{Pattern}:{Group}";
}

/// <summary>Every group needs a pattern, and none may have that of a group with which it shares an edge. Cells are those of the frame.</summary>
public sealed class ColorfulPaletteBoard(LevelData levelData) : Board<SauceMove>
{
    private CellBlockData[] cells = levelData.cells;

    public LevelData LevelData => levelData;

    public IEnumerable<int> UsedCells => LevelData.Frame.Cells.Where(cell => cells[cell].state != CellBlockState.Unused);

    public IEnumerable<int> EmptyGroups =>
        cells.Where(cell => cell.state == CellBlockState.Empty).Select(cell => cell.groupId).Distinct();

    public override bool IsSolved => !EmptyGroups.Any();

    public override string Key => string.Concat(cells.Select(cell => (int)cell.pattern));

    public CellBlockData this[int cell] => cells[cell];

    public IEnumerable<int> CellsOf(int group) => UsedCells.Where(cell => cells[cell].groupId == group);

    /// <returns>Null where no used cell lies on that side.</returns>
    public CellBlockData? Beside(int cell, Direction side) =>
        LevelData.Frame.Next(cell, side) is { } next && cells[next].state != CellBlockState.Unused ? cells[next] : null;

    /// <summary>The sides along which a group's outline runs.</summary>
    public IEnumerable<(int Cell, Direction Side)> Borders(int groupId) =>
        from cell in CellsOf(groupId)
        from side in Ways.All
        where Beside(cell, side)?.groupId != groupId
        select (cell, side);

    /// <summary>The sides at which the group would meet its own pattern.</summary>
    public IEnumerable<(int Cell, Direction Side)> Conflicts(SauceMove move) =>
        Borders(move.Group).Where(border => Beside(border.Cell, border.Side)?.pattern == move.Pattern);

    /// <summary>Paints a group or empties it, whatever its neighbours have.</summary>
    public void UpdateCellBlockGroup(int group, CellBlockPattern pattern)
    {
        var data = new CellBlockData(
            group,
            pattern == CellBlockPattern.Empty ? CellBlockState.Empty : CellBlockState.Filled,
            pattern
        );
        cells = Array.ConvertAll(cells, cell => cell.groupId == group && cell.state != CellBlockState.Unused ? data : cell);
    }

    public override IEnumerable<SauceMove> Moves() =>
        EmptyGroups.SelectMany(group => levelData.Offered.Select(pattern => new SauceMove(group, pattern)));

    public override bool Apply(SauceMove move)
    {
        if (!Moves().Contains(move) || Conflicts(move).Any())
            return false;
        UpdateCellBlockGroup(move.Group, move.Pattern);
        return true;
    }

    public override Board<SauceMove> Copy() => (ColorfulPaletteBoard)MemberwiseClone();

    public override IReadOnlyList<SauceMove>? Solve(int limit = 200_000) => Drops(Search(1, limit));

    /// <summary>Its slots are the empty groups, its options the patterns on offer.</summary>
    public SlotSearch Search(int mostWays, int limit = 200_000)
    {
        var groups = EmptyGroups.ToList();
        var offered = levelData.Offered.ToList();
        var around = groups.ConvertAll(group =>
            Borders(group)
                .Select(border => Beside(border.Cell, border.Side))
                .OfType<CellBlockData>()
                .Distinct()
                .Select(other => (Slot: groups.IndexOf(other.groupId), Given: offered.IndexOf(other.pattern)))
                .ToArray()
        );
        bool Fits(int[] chosen, int slot) =>
            Array.TrueForAll(around[slot], other => chosen[slot] != (other.Slot < 0 ? other.Given : chosen[other.Slot]));
        return new SlotSearch(groups.ConvertAll(_ => offered.Count), Fits, mostWays, limit);
    }

    /// <returns>The moves for what a search has found.</returns>
    public List<SauceMove>? Drops(SlotSearch search) =>
        search
            .Way?.Select(step => new SauceMove(EmptyGroups.ElementAt(step.Slot), levelData.Offered.ElementAt(step.Option)))
            .ToList();
}
