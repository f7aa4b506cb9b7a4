namespace Games.WaterPipeMaze;

public enum MovableTileType
{
    Frame,
    LCorner,
    TCorner,
    Cross,
    Horizontal,
    Vertical,
    NoPath,
    Empty,
}

/// <summary>What a cell's code stands for.</summary>
/// <param name="Turns">Quarter turns clockwise. Unturned, an L opens up and right, and a T everywhere but up.</param>
public readonly record struct Pipe(MovableTileType Type, int Turns = 0)
{
    public static IReadOnlyList<Direction> Clockwise { get; } = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    /// <exception cref="FormatException">An L or a T has no orientation from 0 to 3.</exception>
    public static Pipe Parse(string code) =>
        char.ToUpperInvariant(code.FirstOrDefault()) switch
        {
            'X' or 'S' or 'F' => new(MovableTileType.Frame),
            'L' => new(MovableTileType.LCorner, GetTileDirIndex(code)),
            'T' => new(MovableTileType.TCorner, GetTileDirIndex(code)),
            '+' => new(MovableTileType.Cross),
            '_' => new(MovableTileType.Horizontal),
            '|' => new(MovableTileType.Vertical),
            'E' => new(MovableTileType.NoPath),
            _ => new(MovableTileType.Empty),
        };

    public bool GetIsPathWay(Direction side) =>
        Type switch
        {
            MovableTileType.LCorner => side == Clockwise[Turns] || side == Clockwise[(Turns + 1) % 4],
            MovableTileType.TCorner => side != Clockwise[Turns],
            MovableTileType.Cross => true,
            MovableTileType.Horizontal => !side.IsVertical(),
            MovableTileType.Vertical => side.IsVertical(),
            _ => false,
        };

    private static int GetTileDirIndex(string code) =>
        code switch
        {
            [_] => 0,
            [_, >= '0' and <= '3', ..] => code[1] - '0',
            _ => throw new FormatException($"The pipe \"{code}\" has no orientation from 0 to 3."),
        };
}
