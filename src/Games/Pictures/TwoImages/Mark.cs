namespace Games.TwoImages;

/// <summary>
/// One part of a picture. A part of a figure is written by its art alone ("cat_2b") and covers the whole picture.
/// A tile or a line is written "fan:1:3:2:0": its art, its middle in half cells from the upper left, quarter turns clockwise, and colour.
/// </summary>
public readonly record struct Mark(string Art, int X = 0, int Y = 0, int Turn = 0, int Colour = 0)
{
    public const string Bar = "bar";
    public const int Colours = 5,
        Features = 4,
        Variants = 3;

    public static readonly string[] Figures = ["cat", "house", "rocket", "fish", "sundae"];

    /// <summary>After how many quarter turns each looks the same again.</summary>
    public static readonly IReadOnlyDictionary<string, int> Periods = new Dictionary<string, int>
    {
        ["wedge"] = 4,
        ["fan"] = 4,
        ["drop"] = 4,
        ["leaf"] = 2,
        ["bow"] = 4,
        ["slash"] = 2,
        [Bar] = 2,
    };

    private static readonly HashSet<string> FigureArt =
    [
        .. Figures,
        .. from figure in Figures
        from feature in Enumerable.Range(0, Features)
        from variant in Enumerable.Range(0, Variants)
        select OfFigure(figure, feature, variant).Art,
    ];

    public bool IsOfFigure => !Periods.ContainsKey(Art);

    /// <summary>A figure's features lie over its body, whichever pane they are on.</summary>
    public bool IsBody => Figures.Contains(Art);

    public static Mark OfFigure(string figure, int feature, int variant) => new($"{figure}_{feature + 1}{(char)('a' + variant)}");

    /// <exception cref="FormatException">There is no such mark.</exception>
    public static Mark Parse(string text)
    {
        if (FigureArt.Contains(text))
            return new Mark(text);
        if (text.Split(':') is not [var art, var x, var y, var turn, var colour] || !Periods.TryGetValue(art, out var period))
            throw new FormatException($"\"{text}\" is no part of a picture.");
        return new Mark(art, int.Parse(x), int.Parse(y), int.Parse(turn) % period, Math.Clamp(int.Parse(colour), 0, Colours - 1));
    }

    /// <summary>With the whole picture, a quarter clockwise about its upper left corner.</summary>
    public Mark Turned() => IsOfFigure ? this : this with { X = -Y, Y = X, Turn = (Turn + 1) % Periods[Art] };

    /// <summary>With the whole picture, which is so many cells wide. All but a bar point to a corner.</summary>
    public Mark Mirrored(int cells) => IsOfFigure ? this : this with { X = 2 * cells - X, Turn = Art == Bar ? Turn : Turn ^ 1 };

    public override string ToString() => IsOfFigure ? Art : $"{Art}:{X}:{Y}:{Turn}:{Colour}";
}
