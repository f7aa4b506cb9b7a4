namespace Games.MagicMaze;

/// <summary>The colours of one stretch of difficulty numbers.</summary>
public sealed record MagicMazeLevel(Colour Background, Colour Floor, Colour Path, Colour Gem)
{
    public static ColourBands<MagicMazeLevel> Bands { get; } =
        new(
            (1, new("#4a56b0", "#e9e4ff", "#ffe08a", "#ff5f8f")),
            (20, new("#276f78", "#e2f7ee", "#ffe9a3", "#ff7a45")),
            (40, new("#69409c", "#f8e6ff", "#ffdf94", "#2fd39a")),
            (60, new("#853c68", "#ffe9e6", "#ffe6a8", "#3fa9ff")),
            (80, new("#27305f", "#dfe8ff", "#ffd66b", "#e05cff"))
        );

    private MagicMazeLevel(string background, string floor, string path, string gem)
        : this(Colour.Hex(background), Colour.Hex(floor), Colour.Hex(path), Colour.Hex(gem)) { }

    /// <summary>Of closed tiles and their paths, which sink half into the night.</summary>
    public Colour Used => Colour.Lerp(Background, Floor, 0.28f);
}
