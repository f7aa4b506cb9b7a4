namespace Games.KazuKazoeMichi;

/// <summary>A question of the counting road.</summary>
public sealed class LevelData
{
    public const int startNumberTile = 1,
        MostLevels = 4;

    /// <exception cref="FormatException">The map cannot be read.</exception>
    public LevelData(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("map"));
        Grid = codes.Grid;
        tileNums = [.. Grid.Cells.Select(tile => ReadNumber(codes[tile]))];
        startTileIndex = Grid.Cells.LastOrDefault(tile => tileNums[tile] == startNumberTile, -1);
        if (startTileIndex < 0)
            throw new FormatException("The map has no 1.");
        endNumberTile = tileNums.Max();
        PresetsByNumber = Grid.Cells.Where(IsPreset).ToLookup(tile => tileNums[tile]);
        level = Math.Clamp(question.Int("level"), 1, MostLevels);
    }

    public CellGrid Grid { get; }

    /// <summary>Row by row; 0 is a free tile.</summary>
    public IReadOnlyList<int> tileNums { get; }

    public int startTileIndex { get; }
    public int endNumberTile { get; }

    /// <summary>Picks the colour of the house and of the finished road.</summary>
    public int level { get; }

    public ILookup<int, int> PresetsByNumber { get; }

    public bool IsPreset(int tile) => tileNums[tile] != 0;

    private static int ReadNumber(string code) =>
        int.TryParse(code, out var number) ? number : throw new FormatException($"\"{code}\" is no number.");
}
