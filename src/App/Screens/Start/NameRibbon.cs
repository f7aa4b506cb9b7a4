using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI.Start;

/// <summary>A name on a ribbon in the colour of a partner.</summary>
internal static class NameRibbon
{
    private static readonly Colour[] Tints =
    [
        Colour.Hex("#c9f7c0"),
        Colour.Hex("#a6e2ff"),
        Colour.Hex("#e3ccff"),
        Colour.Hex("#ffdc96"),
    ];

    /// <param name="partnerId">0 for a child who has none yet.</param>
    public static Label Create(Node parent, string name, int partnerId, float width, Vector2 at)
    {
        var ribbon = Scenery.Prop(parent, Scenery.Art("ribbon_tint"), width, at).InSlot(DesignTemplete.Target.UserNameRibbon);
        ribbon.Colour = TintOf(partnerId);
        var label = Make.Text(
            ribbon.Node,
            name,
            width * 0.125f,
            new Vector2(0.74f, 0.19f) * width,
            new Vector2(0, width * 0.02f),
            Make.Ink
        );
        // A name may have sixteen letters of full width.
        label.Style = label.Style with
        {
            HasTags = false,
            Wraps = false,
            MinSize = width * 0.045f,
        };
        return label;
    }

    public static Colour TintOf(int partnerId) => Tints[Math.Clamp(partnerId, 0, Tints.Length - 1)];
}
