namespace Games.NumberPittan;

/// <summary>How long the lines of a board are, how thick when given (gold) or drawn (white), and how wide for a tap.</summary>
public sealed record LineSizes(float Length, float Gold, float White, float Touch)
{
    private static readonly LineSizes[] ByWidth =
    [
        new(260, 20, 14, 173),
        new(212, 18, 12, 141),
        new(160, 16, 12, 106),
        new(138, 14, 10, 92),
        new(126, 14, 10, 84),
    ];

    /// <summary>Boards of the same width share their sizes.</summary>
    public static LineSizes Of(int canvasIndex) => ByWidth[(canvasIndex + 1) / 2];
}
