/*
 * Shows one child as a tappable card with name, partner picture and partner colour. Create builds
 * a neutral card, and UserEditGridController then calls either SetValues to fill it or SetEmpty to
 * blank it.
 */
namespace Brelvox.UI;

/// <summary>A child's name on a card in the colour of its partner.</summary>
public sealed class UserEditGridElement : CommonButtonController
{
    public static readonly Vector2 Size = new(400, 300);

    private static readonly Colour[] PartnerColours = [Colour.Hex("#8fd4ff"), Colour.Hex("#d9bcff"), Colour.Hex("#ffd08a")];

    private Image imagePanel = null!,
        imagePartner = null!;
    private Label textPlayerName = null!;

    public static UserEditGridElement Create(Node parent)
    {
        var panel = Make.Picture(parent, Make.Art("panels/panel_tint"), "user", Size);
        var name = Make.Text(panel.Node, "", 48, new Vector2(Size.X - 50, 70), new Vector2(0, -88), Make.Ink);
        // A child's name is free text: it is shown letter by letter without reading tags, and
        // stays on one line.
        name.Style = name.Style with { HasTags = false, Wraps = false };
        var partner = Make.Ornament(panel.Node, "partners/partner_1", 180, new Vector2(0, 42));
        return panel.Node.Add(
            new UserEditGridElement
            {
                imagePanel = panel,
                imagePartner = partner,
                textPlayerName = name,
            }
        );
    }

    public void SetValues(string playerName, int partnerId)
    {
        // The id goes through Nearest first, as it picks both colour and picture. The result must
        // be from 1 to 3: partner 2 takes PartnerColours[1] and partners/partner_2.
        var partner = PartnerIds.Nearest(partnerId);
        textPlayerName.Text = playerName;
        imagePanel.Colour = PartnerColours[partner - 1];
        imagePartner.Picture = Make.Art($"partners/partner_{partner}");
    }

    public void SetEmpty()
    {
        // Invisible and deaf to taps, but still active, so that the card keeps its cell and the
        // others stay in their slots.
        Node.Group().Alpha = 0;
        Node.TakeInput(false);
    }
}
