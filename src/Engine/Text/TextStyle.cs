using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Text;

public enum AlignX
{
    Left,
    Centre,
    Right,
}

public enum AlignY
{
    Top,
    Middle,
    Bottom,
}

internal enum FontWeight
{
    Regular = 400,
    Bold = 700,
    Black = 900,
}

/// <summary>How a text looks. Sizes and widths are canvas units.</summary>
public sealed record TextStyle
{
    /// <summary>A font family of the system; empty takes the one for the language.</summary>
    public string Font { get; init; } = "";

    public float Size { get; init; } = 40;

    /// <summary>When above 0, a text too large for its box shrinks down to this size.</summary>
    public float MinSize { get; init; }

    public bool Bold { get; init; }

    /// <summary>Heavier than bold, for titles.</summary>
    public bool Black { get; init; }

    public Colour Colour { get; init; } = Colour.White;

    /// <summary>How far the outline reaches beyond the letters.</summary>
    public float OutlineWidth { get; init; }

    public Colour OutlineColour { get; init; } = Colour.Black;
    public AlignX AlignX { get; init; } = AlignX.Centre;
    public AlignY AlignY { get; init; } = AlignY.Middle;

    /// <summary>1 is the font's own distance between lines.</summary>
    public float LineSpacing { get; init; } = 1;

    public bool Wraps { get; init; } = true;

    /// <summary>Off for what people type: tags are then shown as they stand.</summary>
    public bool HasTags { get; init; } = true;

    /// <summary>For what people type and a text with tags tells: nothing in it is read as a tag.</summary>
    public static string Plain(string typed) => typed.Replace("<", $"<{TaggedText.NoTag}", StringComparison.Ordinal);

    internal FontWeight WeightOf(bool isTaggedBold) =>
        Black ? FontWeight.Black
        : Bold || isTaggedBold ? FontWeight.Bold
        : FontWeight.Regular;
}
