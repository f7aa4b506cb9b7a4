/*
 * Shows one line as ink that draws itself on construction. It can warn for a while that it is
 * being crossed, and it erases itself on removal.
 */
using Games.Kit.Dots;

namespace Games.NumberLink;

/// <summary>A drawn line, a beam of light between two circles.</summary>
public sealed class NumberLinkLineDraw
{
    public const float Width = 26;

    private const float SignSize = 84;

    private static readonly Colour Beam = Colour.Hex("#ffd95a"),
        Warning = Colour.Hex("#ff6b81");

    private readonly InkLine ink;

    public NumberLinkLineDraw(Node parent, Vector2 start, Vector2 end)
    {
        ink = InkLine.Create(parent, start, end, Width, Beam);
        ink.Draw();
    }

    /// <summary>Another line has tried to cross it.</summary>
    public void NanameCrossed(float seconds)
    {
        var sign = Make.Picture(ink.Node, "icons/cross", new Vector2(SignSize)).Node;
        sign.ScaleTo(1, seconds / 3).From(0).Ease(Ease.OutBack);
        ink.Colour = Warning;
        // The end of the shake restores the colour and takes the sign away, so the whole warning
        // lasts the given seconds.
        ink.Node.ShakePosition(10, seconds)
            .OnEnd(() =>
            {
                ink.Colour = Beam;
                sign.Destroy();
            });
    }

    /// <summary>
    /// The node lives on until the erasing is done, so the beam can still be seen after this
    /// returns.
    /// </summary>
    public void Remove() => ink.Erase().OnComplete(ink.Node.Destroy);
}
