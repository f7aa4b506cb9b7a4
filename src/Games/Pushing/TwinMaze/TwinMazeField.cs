namespace Games.TwinMaze;

public enum CellType
{
    Goal,
    Needle,
    Empty,
}

/// <summary>One of the mazes that are walked together.</summary>
public sealed class TwinMazeField
{
    private const char Gap = '-';

    private readonly CellCodes codes;
    private readonly int start;

    public TwinMazeField(IReadOnlyList<string> rows)
    {
        codes = CellCodes.ByCharacters(rows, filler: Gap);
        start = codes.With('s').LastOrDefault();
    }

    public CellGrid Grid => codes.Grid;

    public int Starts => codes.With('s').Count();

    /// <summary>Column and row of the piece when it has come so far from its start.</summary>
    public (int Column, int Row) PlaceAt((int Columns, int Rows) offset) =>
        (Grid.Column(start) + offset.Columns, Grid.Row(start) + offset.Rows);

    /// <returns>Null in a gap and outside the maze.</returns>
    public CellType? TypeAt((int Column, int Row) place) =>
        Grid.At(place.Column, place.Row) is not { } cell
            ? null
            : codes[cell][0] switch
            {
                Gap => null,
                'g' => CellType.Goal,
                'n' => CellType.Needle,
                _ => CellType.Empty,
            };
}
