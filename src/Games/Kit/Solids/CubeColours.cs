namespace Games.Kit.Solids;

/// <summary>The colours of the cubes in all games: bright, and each darkens well in the shade.</summary>
public static class CubeColours
{
    public static readonly Colour Yellow = Colour.Hex("#ffdc62");
    public static readonly Colour Green = Colour.Hex("#8fe88f");
    public static readonly Colour Blue = Colour.Hex("#7fd0ff");
    public static readonly Colour Pink = Colour.Hex("#ffa0bd");
    public static readonly Colour Violet = Colour.Hex("#c9adff");

    /// <summary>For what no longer matters.</summary>
    public static readonly Colour Pale = Colour.Hex("#e3e7f2");

    /// <summary>One for each band of difficulty, from the easiest.</summary>
    public static IReadOnlyList<Colour> All { get; } = [Yellow, Green, Blue, Pink, Violet];

    /// <summary>Deep at the foot and light at the top, so that a cube further back is not taken for one further up.</summary>
    /// <param name="height">From 0 for the lowest layer to 1 for the highest.</param>
    public static Colour AtHeight(Colour colour, float height) =>
        Colour.Lerp(colour * Colour.Lerp(colour, Colour.White, 0.35f), Colour.Lerp(colour, Colour.White, 0.6f), height);

    /// <summary>For cubes that have run into something: red, or yellow where the others are reddish themselves.</summary>
    public static Colour Bumped(Colour others) => Colour.Hex(others is { R: > 0.9f, G: < 0.7f } ? "#ffe14d" : "#ff5a4f");

    public static Colour OfDifficulty(int sortingnum) => All[Math.Clamp(sortingnum / 20, 0, All.Count - 1)];
}
