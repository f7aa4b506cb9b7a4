/*
 * Gives the menu's popups their common frame and lets a partner rise and sink in it. A subclass
 * hands Create a function that fills the panel with the help of Porthole, Body, AddButton and
 * AddPartner. AddPartner notes the partner's node and its two heights, and Show and Hide move it
 * between them alongside the base class's own opening and closing.
 */
namespace Brelvox.UI.Menu;

/// <summary>The shape of the menu's popups: a porthole with a picture, a few words, buttons. A partner may pop up in the porthole.</summary>
public abstract class InfoPopup : Popup
{
    private const float GrowTime = 0.2f;

    /// <summary>
    /// Null as long as AddPartner hasn't been called; Show and Hide then leave out the partner's
    /// movement.
    /// </summary>
    private (Node Node, float Hidden, float Shown)? partner;

    protected override bool WaitsUntilOpen => true;

    public override void Show()
    {
        base.Show();
        if (partner is not var (node, hidden, shown))
            return;
        // A popup opened again may still have a partner on its way down. Without this, two
        // movements would pull at the same height.
        node.KillTweens();
        node.AnchoredYTo(shown, 0.3f).From(hidden).Ease(Ease.OutBack).Delay(GrowTime);
    }

    public override void Hide()
    {
        if (partner is var (node, hidden, _))
            node.AnchoredYTo(hidden, GrowTime).Ease(Ease.InBack);
        base.Hide();
    }

    protected static T Create<T>(Node parent, Action<T, Node> fill)
        where T : InfoPopup, new() => Create(parent, new Vector2(1120, 860), fill);

    /// <returns>Its inside, which cuts off what reaches beyond it.</returns>
    protected static Node Porthole(Node panel)
    {
        var hole = Make.Picture(
            panel,
            MainMenuTemplate.Art("screen"),
            "porthole",
            new Vector2(panel.Size.X - 160, 370),
            new Vector2(0, 175)
        ).Node;
        // On the panel of 1120 the hole is 960 by 370, and the view inside its rim 936 by 346.
        var view = Make.Box(hole, "view", hole.Size - new Vector2(24));
        view.Add<ClipBox>();
        Make.Stars(view, near: true).Node.SizeDelta = new Vector2(-40);
        return view;
    }

    protected static Label Body(Node panel, string text) =>
        Make.Text(panel, text, 46, new Vector2(panel.Size.X - 180, 170), new Vector2(0, -110), Make.Ink);

    protected static void AddButton(
        Node panel,
        string colour,
        string key,
        float x,
        Action onClick,
        SEType sound = SEType.Select
    ) => Make.Button(panel, colour, LocalText.Get(key), new Vector2(420, 120), new Vector2(x, -280), onClick, sound);

    /// <param name="hidden">Height of its feet, as is <paramref name="shown"/>.</param>
    protected void AddPartner(Node panel, float hidden, float shown)
    {
        // The feet are a point without size that carries the picture, so one node moves all. With
        // shown = -180 the picture reaches from -195 to 135, and the view cuts it off at -173.
        var feet = Make.Box(Porthole(panel), "partner", Vector2.Zero, new Vector2(0, hidden));
        Make.Picture(feet, $"partners/partner_{PartnerIds.Current}_proud", new Vector2(330), new Vector2(0, 150));
        partner = (feet, hidden, shown);
    }
}
