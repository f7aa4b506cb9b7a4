namespace Games.ColorfulPallete;

/// <summary>A level in the making, and its way to JSON and back. It needs no screen; <see cref="ColorfulPaletteEditor"/> gives it one.</summary>
public sealed class ColorfulPaletteLevelEditor
{
    public int questionSortingNumber,
        questionId,
        questionLevel;
    public string questionName = "colorfulpalette_easy0001",
        questionSubTitle = "",
        jsonOutput = "";
    public bool questionIsHint,
        questionIsTouchHint;
    public int gridSizeX = LevelData.LeastSide,
        gridSizeY = LevelData.LeastSide,
        cellSize = 96;

    /// <summary>By pattern.</summary>
    public bool[] patternEnabled = [true, true, true, true];
    public CellBlockData[] cellBlocks = [.. LevelData.Frame.Cells.Select(_ => CellBlockData.Unused)];

    /// <summary>The record last written or read.</summary>
    public LevelData? levelData;

    public void ConvertToJson()
    {
        levelData = new LevelData(
            questionSortingNumber,
            questionId,
            questionName,
            questionLevel,
            questionSubTitle,
            questionIsHint,
            questionIsTouchHint,
            gridSizeX,
            gridSizeY,
            cellSize,
            [.. patternEnabled],
            [.. cellBlocks]
        );
        jsonOutput = Json.Write(levelData.ToJson());
    }

    /// <exception cref="FormatException">The text is no level; nothing has changed then.</exception>
    public LevelData ConvertFromJsonToGridLayout() =>
        LoadLevel(Json.TryParseMap(jsonOutput) ?? throw new FormatException("The text is no JSON object."));

    /// <exception cref="FormatException">That is no level; nothing has changed then.</exception>
    public LevelData LoadLevel(JsonMap dictionary)
    {
        var read = LevelData.Read(dictionary);
        levelData = read with { cellSize = dictionary.Int("cellSize", read.cellSize) };
        SetGridLayoutParameters(read.gridSizeX, read.gridSizeY, levelData.cellSize);
        cellBlocks = [.. read.cells];
        return levelData;
    }

    public CellBlockData[] GetAndResetCellsToEmpty() =>
        cellBlocks = Array.ConvertAll(
            cellBlocks,
            cell => cell.state == CellBlockState.Unused ? cell : new(0, CellBlockState.Empty, CellBlockPattern.Empty)
        );

    public void ResetGridSize() => SetGridLayoutParameters(gridSizeX, gridSizeY, cellSize);

    /// <summary>Every group is dropped, but the cells that stay keep their patterns.</summary>
    public void SetGridLayoutParameters(int x, int y, int size)
    {
        (gridSizeX, gridSizeY, cellSize) = (x, y, size);
        var frame = LevelData.Frame;
        foreach (var cell in frame.Cells)
        {
            var isInside = frame.Column(cell) < x && frame.Row(cell) < y;
            cellBlocks[cell] = isInside ? new(0, CellBlockState.Empty, cellBlocks[cell].pattern) : CellBlockData.Unused;
        }
    }
}
