/*
 * Holds one puzzle's state as a dictionary of immutable tile records, keyed by tile number, beside
 * the parsed question in Data. Apply swaps in a new dictionary with one tile turned, and IsSolved,
 * Key and DrawnTiles read whichever dictionary is current. Undrawn guide tiles stay in it, because
 * GuideColors looks up a tile's neighbours there.
 */
namespace Games.ColorPuzzle;

/// <summary>Every tile must stand as the answer says. A move is a tile's number: it turns clockwise by one corner.</summary>
public sealed class ColorPuzzleBoard : Board<int>
{
    private Dictionary<int, TileBase> tiles;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public ColorPuzzleBoard(JsonMap question)
    {
        if (question.GetValueOrDefault("tiles") is not List<object?>)
            throw new FormatException("Json data is null!");
        Data = ColorPuzzleDataGenerator.GetData(question.Texts("tiles"), question.Texts("answer"));
        Level = question.ContainsKey("level") ? question.Int("level") : throw new FormatException("\"level\" is missing.");
        tiles = new(Data.TilesData);
        // Laying out the board takes the minimum and the last of the drawn tiles, which would
        // throw on none.
        if (!DrawnTiles.Any())
            throw new FormatException("No tile is drawn.");
    }

    public ColorPuzzleGameData Data { get; }
    public int Level { get; }

    /// <summary>
    /// The "or" belongs to the pattern and binds before the &amp;&amp;, so rotatable tiles in the
    /// outline are left out too.
    /// </summary>
    public IEnumerable<TileBase> DrawnTiles =>
        tiles.Values.Where(tile => tile.TileType is TileType.Rotatable or TileType.Fixed && !Data.IsOutlineTile(tile.TileId));

    /// <summary>
    /// Looks are compared, not turns: "0101" turned twice counts as unturned.
    /// </summary>
    public override bool IsSolved => Data.AnswerData.All(answer => tiles[answer.Key].CurrentRotation() == answer.Value);

    public override string Key => string.Join(',', DrawnTiles.Select(tile => tile.CurrentRotation()));

    public TileBase this[int id] => tiles[id];

    public (int X, int Y)[] Corners(TileBase tile) => tile.Corners(Data.ColCount);

    public char[] GuideColors(TileBase tile) => tile.GetGuideColors(tiles, Data.ColCount, Data.RowCount);

    /// <summary>The colours and placeholders along the edge, by their point of the lattice.</summary>
    public Dictionary<(int X, int Y), char> Guides() =>
        DrawnTiles
            .SelectMany(tile => Corners(tile).Zip(GuideColors(tile)))
            .Where(guide => guide.Second != TileBase.NoColor)
            .DistinctBy(guide => guide.First)
            .ToDictionary();

    public override IEnumerable<int> Moves() =>
        DrawnTiles.Where(tile => tile.TileType == TileType.Rotatable).Select(tile => tile.TileId);

    public override bool Apply(int id)
    {
        if (!Moves().Contains(id))
            return false;
        // Copy is shallow and shares this dictionary, so changing it in place would turn the tile
        // in the copies as well.
        tiles = new(tiles) { [id] = tiles[id].Turned() };
        return true;
    }

    public override Board<int> Copy() => (ColorPuzzleBoard)MemberwiseClone();

    /// <summary>
    /// Tiles don't affect each other, so each answer is reached by tapping its own tile, at most
    /// one tap fewer than it has corners. From "0123" one tap gives "3012" and three give "1230". A
    /// tile that can't turn or never matches leaves the board unsolved, which gives null.
    /// </summary>
    public override IReadOnlyList<int>? Solve(int limit = 200_000)
    {
        var board = (ColorPuzzleBoard)Copy();
        List<int> taps = [];
        foreach (var (id, colors) in Data.AnswerData)
            for (var turn = 1; turn < colors.Length && board[id].CurrentRotation() != colors && board.Apply(id); turn++)
                taps.Add(id);
        return board.IsSolved ? taps : null;
    }
}
