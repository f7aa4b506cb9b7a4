namespace Games.OneControllerMaze;

/// <summary>
/// Up to three walkers that all obey the same press, each bound for the goal with its number.
/// A wall holds one while the others go on, and one that is held holds those behind it.
/// </summary>
public sealed class OneControllerMazeBoard : PadBoard
{
    public const int MostPlayers = 3;

    private readonly int?[] goalTiles = new int?[MostPlayers];
    private int[] positions;

    public OneControllerMazeBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("maze"));
        var starts = new int?[MostPlayers];
        var marks = new List<string>();
        foreach (var cell in codes.Grid.Cells)
            marks.Add(ReadCell(cell, codes[cell], starts));
        Walls = new EdgeWalls(new CellCodes([.. marks.Chunk(codes.Grid.Columns)]));
        positions = [.. starts.TakeWhile(start => start is not null).OfType<int>()];
        if (positions.Length == 0 || positions.Length != starts.Count(start => start is not null))
            throw new FormatException("The starts must be numbered from 1 without a gap.");
        if (goalTiles.Take(positions.Length).Contains(null))
            throw new FormatException("A start has no goal of its number.");
    }

    public CellGrid Grid => Walls.Grid;

    public EdgeWalls Walls { get; }

    /// <summary>The cell of each walker, number 1 first.</summary>
    public IReadOnlyList<int> Positions => positions;

    /// <summary>The cell of each goal, number 1 first; null where the board has none.</summary>
    public IReadOnlyList<int?> GoalTiles => goalTiles;

    public override bool IsSolved => positions.Index().All(player => goalTiles[player.Index] == player.Item);

    public override string Key => string.Join(',', positions);

    public override bool Apply(Direction move)
    {
        var next = Array.ConvertAll(positions, cell => WantPos(move, cell));
        if (next.SequenceEqual(positions))
            return false;
        positions = next;
        return true;
    }

    /// <returns>The cell ahead if it is free or is being left, else the walker's own.</returns>
    private int WantPos(Direction way, int cell) =>
        Walls.Through(cell, way) is { } ahead && (!positions.Contains(ahead) || WantPos(way, ahead) != ahead) ? ahead : cell;

    /// <returns>The wall marks: what follows the cell's letter, and its number if it has one.</returns>
    private string ReadCell(int cell, string code, int?[] starts)
    {
        if (code == "")
            throw new FormatException("A cell of the maze is empty.");
        if (code[0] is not ('s' or 'g'))
            return code[1..];
        var slots = code[0] == 's' ? starts : goalTiles;
        if (code is not [_, >= '1' and <= '3' and var number, ..] || slots[number - '1'] is not null)
            throw new FormatException($"\"{code}\" needs a number of its own from 1 to {MostPlayers}.");
        slots[number - '1'] = cell;
        return code[2..];
    }
}
