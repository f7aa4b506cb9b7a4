/*
 * Holds the state of a pipe puzzle and its rules, without any drawing. The constructor reads the
 * maze and the group numbers, keeps the source and flowers as cells of the ring, and puts only
 * inner tiles into the map. Moves and Apply share one check that a whole group can slide, and
 * IsSolved follows the water afresh through the current map. Tiles themselves never change; a
 * slide only changes which cell holds them.
 */
namespace Games.WaterPipeMaze;

/// <summary>The group that stands on this cell slides one cell.</summary>
public readonly record struct Slide(int Cell, Direction Way)
{
    public override string ToString() => $"{Cell} {Way}";
}

/// <param name="Start">Its cell at the beginning.</param>
/// <param name="Group">Tiles of one group move together; group 0 never moves.</param>
public sealed record PipeTile(int Start, Pipe Pipe, int Group)
{
    public bool IsFixed => Group == 0;
}

/// <summary>Pipes that slide within a ring of border cells. It is solved when the source's water reaches every flower and leaks nowhere.</summary>
public sealed class WaterPipeMazeBoard : Board<Slide>
{
    private readonly ILookup<int, PipeTile> allTileGroups;
    private PipeTile?[] movableMap;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public WaterPipeMazeBoard(JsonMap question)
    {
        var maze = CellCodes.ByCommas(question.Texts("maze"));
        Grid = maze.Grid;
        // Surplus group rows are dropped here; missing ones make the shapes differ and are refused
        // below.
        var groups = CellCodes.ByCommas(question.Texts("group").Take(Grid.Rows));
        if (groups.Grid != Grid)
            throw new FormatException("\"group\" and \"maze\" differ in shape.");
        List<int> OnRing(string letter) =>
            [
                .. Grid.Cells.Where(cell =>
                    IsTileBorder(cell) && maze[cell].StartsWith(letter, StringComparison.OrdinalIgnoreCase)
                ),
            ];
        FountainIndex = OnRing("s") is [.., var last] ? last : throw new FormatException("The maze has no source.");
        AllFlowerIndex = OnRing("f");
        // Only a corner has all its neighbours on the ring. An outlet there would open onto
        // another ring cell instead of the pipes.
        if (AllFlowerIndex.Append(FountainIndex).Any(cell => Grid.Neighbours(cell).All(IsTileBorder)))
            throw new FormatException("The source or a flower stands in a corner.");
        movableMap = [.. Grid.Cells.Select(cell => IsTileBorder(cell) ? null : ReadTile(cell, maze[cell], groups[cell]))];
        // Built once and shared by copies: a slide keeps the same tile objects, so the grouping
        // stays true while their cells change.
        allTileGroups = movableMap.OfType<PipeTile>().ToLookup(tile => tile.Group);
    }

    public CellGrid Grid { get; }
    public int FountainIndex { get; }
    public IReadOnlyList<int> AllFlowerIndex { get; }

    public IEnumerable<IGrouping<int, PipeTile>> Groups => allTileGroups;

    public override bool IsSolved =>
        BuildingWaterPath() is { } levels && AllFlowerIndex.All(flower => levels.Exists(level => level.Contains(flower)));

    /// <summary>
    /// One character per cell, naming the tile by where it started: a tile from cell 12 is '&lt;'
    /// (48 + 12) wherever it stands now. Two alike pipes that have swapped places therefore give a
    /// different key.
    /// </summary>
    public override string Key => new(Array.ConvertAll(movableMap, tile => tile is null ? '.' : (char)('0' + tile.Start)));

    public PipeTile? this[int cell] => movableMap[cell];

    public int GetTileIndex(PipeTile tile) => Array.FindIndex(movableMap, other => ReferenceEquals(other, tile));

    public bool IsTileBorder(int cell) =>
        Grid.Row(cell) == 0 || Grid.Row(cell) == Grid.Rows - 1 || Grid.Column(cell) == 0 || Grid.Column(cell) == Grid.Columns - 1;

    /// <summary>The side on which the source or a flower opens.</summary>
    public Direction Inwards(int cell) =>
        Grid.Row(cell) == 0 ? Direction.Down
        : Grid.Column(cell) == 0 ? Direction.Right
        : Grid.Column(cell) == Grid.Columns - 1 ? Direction.Left
        : Direction.Up;

    /// <returns>The cells that the water reaches, step by step from the source; null when it leaks.</returns>
    public List<List<int>>? BuildingWaterPath()
    {
        // Breadth first, one list per step. In a 3 by 3 grid with the source in cell 1, an upright
        // pipe in 4 and a flower in 7, the levels are [1], [4], [7].
        List<List<int>> levels = [];
        var reached = new bool[Grid.Count];
        reached[FountainIndex] = true;
        for (List<int> next = [FountainIndex]; next.Count > 0; )
        {
            levels.Add(next);
            next = [];
            foreach (var cell in levels[^1])
            foreach (var way in Pipe.Clockwise.Where(way => Opens(cell, way)))
            {
                // Never null: tiles stay off the ring, and an outlet opens only inwards.
                var beyond = Grid.Next(cell, way)!.Value;
                // Both sides must open. One open end against a wall, an empty cell or a closed
                // pipe spoils the whole path.
                if (!Opens(beyond, way.Opposite()))
                    return null;
                if (!reached[beyond])
                    next.Add(beyond);
                // Marked at once, so that two cells of one level cannot both add the cell where
                // they meet.
                reached[beyond] = true;
            }
        }
        return levels;
    }

    public override IEnumerable<Slide> Moves() =>
        from tiles in allTileGroups
        where tiles.Key != 0
        let cell = GetTileIndex(tiles.First())
        from way in Ways.All
        where CheckingMultipleTileGroupMove(tiles.Key, way)
        select new Slide(cell, way);

    public override bool Apply(Slide move)
    {
        if (movableMap[move.Cell] is not { IsFixed: false, Group: var group } || !CheckingMultipleTileGroupMove(group, move.Way))
            return false;
        // Filling a fresh array keeps tiles of the group from overwriting each other, and leaves
        // the old map intact for the copies that hold it.
        var moved = new PipeTile?[Grid.Count];
        for (var cell = 0; cell < moved.Length; cell++)
            if (movableMap[cell] is { } tile)
                moved[tile.Group == group ? Grid.Next(cell, move.Way)!.Value : cell] = tile;
        movableMap = moved;
        return true;
    }

    /// <summary>A move makes a new map, so copies can share theirs.</summary>
    public override Board<Slide> Copy() => (WaterPipeMazeBoard)MemberwiseClone();

    private static PipeTile? ReadTile(int cell, string code, string group)
    {
        var pipe = Pipe.Parse(code);
        // The group is not read for such cells, so it may be blank there. A NoPath tile goes on:
        // it carries no water but takes up room and can slide.
        if (pipe.Type is MovableTileType.Empty or MovableTileType.Frame)
            return null;
        return int.TryParse(group, out var number) && number >= 0
            ? new PipeTile(cell, pipe, number)
            : throw new FormatException($"The tile in cell {cell} has \"{group}\" for a group number.");
    }

    /// <summary>
    /// The right side counts only where no tile stands; a closed tile gives false, not null. Any
    /// other bare cell opens nowhere.
    /// </summary>
    private bool Opens(int cell, Direction side) =>
        movableMap[cell]?.Pipe.GetIsPathWay(side)
        ?? (cell == FountainIndex || AllFlowerIndex.Contains(cell)) && side == Inwards(cell);

    private bool CheckingMultipleTileGroupMove(int group, Direction way)
    {
        for (var cell = 0; cell < movableMap.Length; cell++)
        {
            if (movableMap[cell]?.Group != group)
                continue;
            var target = Grid.Next(cell, way)!.Value;
            // A tile of the same group is no obstacle, as it moves along: with a pair side by side
            // pushed right, only the cell beyond the second must be free.
            if (IsTileBorder(target) || movableMap[target] is { } other && other.Group != group)
                return false;
        }
        return true;
    }
}
