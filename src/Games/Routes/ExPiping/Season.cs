namespace Games.ExPiping;

/// <summary>An art set: the land through which the trains go.</summary>
/// <param name="Name">Of its landscape picture.</param>
public sealed record Season(string Name, Colour Panel, Colour Marker)
{
    private static readonly Season Spring = new("spring", Colour.Hex("#ffe9f1"), Colour.Hex("#ffc2d8")),
        Summer = new("summer", Colour.Hex("#fff6c9"), Colour.Hex("#ffe07a")),
        Autumn = new("autumn", Colour.Hex("#ffe6c7"), Colour.Hex("#f7b77a")),
        Winter = new("winter", Colour.Hex("#f2faff"), Colour.Hex("#b9dcf7"));

    public static Season Of(int questionLevel) =>
        questionLevel switch
        {
            30 or 40 => Summer,
            50 or 60 => Autumn,
            80 => Winter,
            _ => Spring,
        };
}
