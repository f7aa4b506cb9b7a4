/*
 * Switches a stage between two groups of nodes: a question mark at first, and a partner with
 * lights, name, words and button after a pick. OnCreated builds both and hides the second;
 * AppearPartner swaps them and fills in the partner's data. It can be called again for another
 * partner, as the same nodes are reused. The button just calls OnChosen, so the owner must know
 * which partner is meant.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.OnBoarding;

/// <summary>
/// Shows the partner that is picked, in the light, with its name, its words and the button that chooses it. Until then a question mark stands
/// there.
/// </summary>
public sealed class PartnerStage : Component
{
    private const float PopTime = 0.25f;

    private Node nobody = null!,
        picked = null!,
        lights = null!;
    private Image partner = null!;
    private Label partnerName = null!;
    private Typing explainTyper = null!;

    /// <summary>
    /// Looked up at the moment of the press, so it can be set after the stage is built; while it is
    /// null, a press does nothing.
    /// </summary>
    public Action? OnChosen { get; set; }

    public void AppearPartner(int partnerId)
    {
        nobody.SetActive(false);
        picked.SetActive(true);
        partner.Picture = Make.Art($"partners/partner_{partnerId}_proud");
        partnerName.Text = LocalText.Get($"partner/name/p{partnerId}");
        // The tint belongs to the ribbon behind the label, so the image is searched for above the
        // text. A ribbon without one would fail here.
        partnerName.Node.GetAbove<Image>()!.Colour = NameRibbon.TintOf(partnerId);
        explainTyper.Type(LocalText.Get($"オンボーディング/partnerselection/p{partnerId}"));
        // Both tweens name their starting value, so the entrance plays in full for a second pick
        // too, when the lights are already at 1.
        lights.FadeTo(1, PopTime).From(0);
        partner.Node.ScaleYTo(1, PopTime).From(0.8f);
        Effects.Stars(partner.Node).Node.MoveFirst();
    }

    protected override void OnCreated()
    {
        Scenery.Prop(Node, StoryArt.Get("stage"), 640, new Vector2(0, -60));
        nobody = Make.Box(Node, "nobody", Vector2.Zero);
        Scenery.Prop(nobody, "effects/glow", 520, new Vector2(0, 170));
        Scenery.Prop(nobody, "icons/question", 280, new Vector2(0, 160)).Node.Hover(26, 1.1f);

        picked = Make.Box(Node, "picked", Vector2.Zero);
        lights = Make.Box(picked, "lights", Vector2.Zero);
        // Mirrored pair: side -1 stands at x -200 with angle 30, side 1 at x 200 with angle -30.
        foreach (var side in (int[])[-1, 1])
            Scenery.Prop(lights, StoryArt.Get("spotlight"), 400, new Vector2(side * 200, 280)).Node.Angle = side * -30;
        partner = Scenery.Prop(picked, "partners/partner_1", 400, new Vector2(0, 140));
        // Near the feet, so that the stretch in AppearPartner grows upwards and the partner keeps
        // standing on the stage.
        partner.Node.MovePivot(new Vector2(0.5f, 0.08f));
        var messageArea = Make.Picture(picked, "panels/panel_popup", new Vector2(960, 230), new Vector2(0, -262)).Node;
        explainTyper = Make.Text(messageArea, "", 44, new Vector2(840, 130), new Vector2(0, -8), Make.Ink).Node.Add<Typing>();
        partnerName = NameRibbon.Create(picked, "", 1, 440, new Vector2(0, -138));
        Make.Button(
            picked,
            "orange",
            LocalText.Get("オンボーディング/partnerselection/choose"),
            new Vector2(540, 130),
            new Vector2(0, -456),
            () => OnChosen?.Invoke()
        );
        picked.SetActive(false);
        Scenery.Heading(Node, "オンボーディング/partnerselection/title", 960);
    }
}
