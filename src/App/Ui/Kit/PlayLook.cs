namespace Core;

/// <summary>The colours and ornaments that the views of a play and its results share.</summary>
public static class PlayLook
{
    public static readonly Colour Gold = Colour.Hex("#ffd24a");
    public static readonly Colour Pink = Colour.Hex("#e2446a");
    public static readonly Colour Night = Colour.Hex("#161d4d");

    /// <summary>Hollows and rows on a light panel.</summary>
    public static readonly Colour Mist = Colour.Hex("#d5e0f6");

    /// <summary>Captions on a light panel.</summary>
    public static readonly Colour Quiet = Colour.Hex("#5b648a");

    /// <summary>Captions on the night blue.</summary>
    public static readonly Colour Pale = Colour.Hex("#b9c4f2");

    private const float BannerHeight = 140,
        PillHeight = 80;

    /// <summary>A best score, of which 0 means that there is none yet.</summary>
    public static string BestText(int? score) => score > 0 ? $"{score}" : "-";

    /// <summary>One line with a dark rim, readable on whatever lies behind it.</summary>
    public static Label Shout(Node parent, string text, float size, float width, Vector2 at = default, Colour? colour = null) =>
        Make.Text(parent, text, size, new Vector2(width, size * 1.5f), at, colour).Outlined(size * 0.09f).OneLine();

    /// <param name="colour">pink, gold or violet.</param>
    /// <returns>The words on it; their object's parent is the banner.</returns>
    public static Label Banner(Node parent, string colour, string text, Vector2 size, Vector2 at = default)
    {
        var cloth = Make.Picture(parent, "play/banner_" + colour, size, at);
        cloth.BorderScale = size.Y / BannerHeight;
        cloth.CatchesPointer = false;
        return Shout(cloth.Node, text, size.Y * 0.42f, size.X - size.Y * 1.3f, new Vector2(0, size.Y * 0.1f));
    }

    /// <summary>A flat plate with round ends.</summary>
    public static Image Pill(Node parent, Colour colour, Vector2 size, Vector2 at = default)
    {
        var pill = Make.Picture(parent, "play/pill_tint", size, at);
        pill.BorderScale = size.Y / PillHeight;
        pill.Colour = colour;
        pill.CatchesPointer = false;
        return pill;
    }

    /// <summary>The contest's days, on a light panel.</summary>
    public static Label Period(Node panel, Vector2 at)
    {
        var pill = Pill(panel, Mist, new Vector2(270, 60), at).Node;
        return Make.Text(pill, "", 34, new Vector2(240, 56), new Vector2(0, 2), Quiet);
    }
}
