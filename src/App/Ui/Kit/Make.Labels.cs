namespace Brelvox.UI;

public static partial class Make
{
    public static Label AlignLeft(this Label label)
    {
        label.Style = label.Style with { AlignX = AlignX.Left };
        return label;
    }

    public static Label AlignRight(this Label label)
    {
        label.Style = label.Style with { AlignX = AlignX.Right };
        return label;
    }

    public static Label Coloured(this Label label, Colour colour)
    {
        label.Style = label.Style with { Colour = colour };
        return label;
    }

    /// <summary>A text too long for its box grows smaller instead of breaking.</summary>
    public static Label OneLine(this Label label)
    {
        label.Style = label.Style with { Wraps = false };
        return label;
    }

    /// <summary>A dark rim keeps a light text readable on any picture.</summary>
    /// <param name="width">Null suits the size of the letters.</param>
    public static Label Outlined(this Label label, float? width = null)
    {
        label.Style = label.Style with { OutlineWidth = width ?? label.Style.Size / 8, OutlineColour = Ink };
        return label;
    }
}
