namespace Games.AdhesionMaze;

/// <summary>
/// A block slides between walls with all that stick to it; after each move every loose block that touches them sticks too.
/// Tiles are numbered: the player is 0, the blocks follow in reading order.
/// </summary>
public sealed class AdhesionMazeBoard : PadBoard
{
    private int[] cells;
    private List<int> attached = [0];
    private int wanted;
    private bool hasMoved;

    public AdhesionMazeBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("maze"), cutsLongRows: true);
        Walls = new EdgeWalls(codes);
        if (codes.With('s').Count() != 1)
            throw new FormatException("The maze needs exactly one start.");
        if (Grid.Cells.Any(cell => codes[cell].Count(mark => mark is 's' or 'b') > 1))
            throw new FormatException("A cell of the maze holds two blocks.");
        cells = [.. codes.With('s'), .. codes.With('b')];
        wanted = cells.Length;
    }

    public CellGrid Grid => Walls.Grid;

    public EdgeWalls Walls { get; }

    /// <summary>Where each tile is.</summary>
    public IReadOnlyList<int> Cells => cells;

    /// <summary>The player, then the blocks in the order in which they stuck.</summary>
    public IReadOnlyList<int> ListAttachedBlocks => attached;

    public override bool IsSolved => hasMoved && attached.Count >= wanted;

    public override string Key => new([.. cells.Select((cell, tile) => (char)(2 * cell + (IsAttached(tile) ? 1 : 0)))]);

    public bool IsAttached(int tile) => attached.Contains(tile);

    /// <summary>From now on the tile moves with the player, wherever it lies.</summary>
    public void AddBlock(int tile)
    {
        // A new list, because copies of the board share the old one.
        if (!IsAttached(tile))
            attached = [.. attached, tile];
    }

    /// <summary>On this side the tile touches another, with no wall between, and both are loose or both attached.</summary>
    public bool IsJoined(int tile, Direction side) =>
        Walls.Through(cells[tile], side) is { } next && TileAt(next, IsAttached(tile)) is not null;

    /// <summary>A copy that counts as solved as soon as anything more sticks.</summary>
    public AdhesionMazeBoard WantingOneMore()
    {
        var copy = (AdhesionMazeBoard)Copy();
        copy.wanted = attached.Count + 1;
        return copy;
    }

    public bool IsMoveDirectionValid(Direction way)
    {
        var beside = way.IsVertical() ? Direction.Right : Direction.Down;
        foreach (var tile in attached)
        {
            if (Walls.Through(cells[tile], way) is not { } next)
                return false;
            // The wall would come to lie between this tile and its neighbour.
            if (Walls.Blocks(next, beside) && TileAt(Grid.Next(cells[tile], beside)!.Value, isAttached: true) is not null)
                return false;
        }
        return true;
    }

    public override bool Apply(Direction move)
    {
        if (!IsMoveDirectionValid(move))
            return false;
        cells = [.. cells];
        foreach (var tile in attached)
            cells[tile] = Grid.Next(cells[tile], move)!.Value;
        // The list grows meanwhile, so that chains of blocks stick whole.
        for (var i = 0; i < attached.Count; i++)
            foreach (var side in Ways.All)
                if (Walls.Through(cells[attached[i]], side) is { } next && TileAt(next, isAttached: false) is { } loose)
                    AddBlock(loose);
        hasMoved = true;
        return true;
    }

    private int? TileAt(int cell, bool isAttached)
    {
        for (var tile = 0; tile < cells.Length; tile++)
            if (cells[tile] == cell && IsAttached(tile) == isAttached)
                return tile;
        return null;
    }
}
