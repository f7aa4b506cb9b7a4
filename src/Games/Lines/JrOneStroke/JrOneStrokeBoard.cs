using Games.SuperOneStroke;

namespace Games.JrOneStroke;

public enum TileType
{
    None = '.',
    Start = 's',
    Star = 'o',
}

/// <summary>One path from the start over every star.</summary>
public sealed class JrOneStrokeBoard(JsonMap question) : SuperOneStrokeBoard(ReadMaze(question.Texts("maze")))
{
    public int StartPos => ActiveCells.First(IsStart);

    /// <summary>Of several starts the last one counts.</summary>
    /// <exception cref="FormatException">The maze cannot be read.</exception>
    private static CellCodes ReadMaze(List<string> mazeData)
    {
        var maze = CellCodes.ByCharacters(mazeData);
        var start = maze.Last("start", code => code[0] == (char)TileType.Start);
        string Code(int cell) =>
            cell == start ? Start
            : maze.Has(cell, (char)TileType.None) ? NoCell
            : Plain;
        return new([.. maze.Grid.Cells.Select(Code).Chunk(maze.Grid.Columns)]);
    }
}
