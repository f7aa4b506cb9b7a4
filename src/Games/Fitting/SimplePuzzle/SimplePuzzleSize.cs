namespace Games.SimplePuzzle;

/// <summary>What a question's "level" stands for.</summary>
/// <param name="Length">Cells along a side.</param>
/// <param name="SetColor">Of the pieces that lie on the board from the start.</param>
/// <param name="UnsetColor">Of those that the child lays.</param>
public sealed record SimplePuzzleSize(int Length, int TraySlots, Colour SetColor, Colour UnsetColor)
{
    /// <exception cref="FormatException">The level has no board.</exception>
    public static SimplePuzzleSize Of(int level) =>
        level switch
        {
            0 or 10 or 20 => new(2, 4, new(0.3022f, 0.6089f, 0.8978f), new(0.7467f, 0.9244f, 1)),
            30 or 40 => new(3, 9, new(0.5689f, 0.8622f, 0.4711f), new(0.9022f, 1, 0.6756f)),
            50 => new(4, 8, new(1, 0.8044f, 0.3644f), new(1, 0.9111f, 0.6089f)),
            _ => throw new FormatException($"There is no board for level {level}."),
        };
}
