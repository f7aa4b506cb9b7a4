namespace Games.MathMaze;

/// <summary>What a cell's text says: "+3", "-2", "*2", "e" for a plain tile, "n" for none, "g", and "s5" or "s-3" for the start.</summary>
public sealed record MathMazeCell
{
    /// <summary>'+', '-', '*', or null on a tile that leaves the number alone.</summary>
    public char? CalcSymbol { get; private init; }

    public int Number { get; private init; }

    /// <summary>The number that the walker sets out with; null on all tiles but the start.</summary>
    public int? Start { get; private init; }

    public bool IsGoal { get; private init; }

    public bool HasFloor { get; private init; } = true;

    /// <exception cref="FormatException">It holds another character, or multiplies on the start.</exception>
    public static MathMazeCell Read(string text) =>
        text.ToLowerInvariant()
            .Aggregate(
                new MathMazeCell(),
                (cell, mark) =>
                    mark switch
                    {
                        '+' or '-' or '*' => cell with { CalcSymbol = mark },
                        '0' or 'e' => cell,
                        'g' => cell with { IsGoal = true, HasFloor = false },
                        'n' => cell with { HasFloor = false },
                        's' => cell with { Start = 0 },
                        >= '1' and <= '9' when cell.Start is null => cell with { Number = mark - '0' },
                        >= '1' and <= '9' when cell.CalcSymbol != '*' => cell with
                        {
                            Start = cell.CalcSymbol == '-' ? '0' - mark : mark - '0',
                        },
                        _ => throw new FormatException($"\"{text}\" is no cell."),
                    }
            );

    /// <summary>A result too large to hold stops at the limit: it must not wrap round to 0.</summary>
    public int Calculation(int carried) =>
        int.CreateSaturating(
            CalcSymbol switch
            {
                '+' => (long)carried + Number,
                '-' => (long)carried - Number,
                '*' => (long)carried * Number,
                _ => carried,
            }
        );
}
