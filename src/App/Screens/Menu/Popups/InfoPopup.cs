namespace Brelvox.UI.Menu;

/// <summary>A popup that takes taps only while it stands still. A partner may peep up from behind its lower edge.</summary>
public abstract class InfoPopup : Popup
{
    private const float GrowTime = 0.2f;

    private (Node Node, float Hidden, float Shown)? partner;

    public override void Show()
    {
        base.Show();
        SetCanvasGroupEnable(false);
        StopAllRoutines();
        After(GrowTime, () => SetCanvasGroupEnable(true));
        if (partner is not var (node, hidden, shown)) return;
        node.KillTweens();
        node.AnchoredYTo(shown, 0.3f).From(hidden).Ease(Ease.OutBack).Delay(GrowTime);
    }

    public override void Hide()
    {
        StopAllRoutines();
        SetCanvasGroupEnable(false);
        if (partner is var (node, hidden, _)) node.AnchoredYTo(hidden, GrowTime).Ease(Ease.InBack);
        base.Hide();
    }

    public void SetCanvasGroupEnable(bool enable)
    {
        Node.Group().CatchesPointer = enable;
        Node.Group().Interactable = enable;
    }

    /// <summary>A porthole into space above the text, for a picture that may move in and out of it.</summary>
    protected static Node Porthole(Node panel)
    {
        var hole = Make.Picture(panel, MainMenuTemplate.Art("screen"), "porthole", new Vector2(panel.Size.X - 160, 370), new Vector2(0, panel.Size.Y / 2 - 255)).Node;
        var view = Make.Box(hole, "view", hole.Size - new Vector2(24));
        view.Add<ClipBox>();
        Make.Box(view, "stars", view.Size - new Vector2(40)).Add<Image>(image => (image.Picture, image.Tiled) = (Make.Art("scenery/stars_near"), true));
        return view;
    }

    protected static Label Body(Node panel, string text) => Make.Text(panel, text, 46, new Vector2(panel.Size.X - 180, 170), new Vector2(0, -110), Make.Ink);

    protected static void AddButton(Node panel, string colour, string key, float x, Action onClick, SEType sound = SEType.Select) =>
        Make.Button(panel, colour, LocalText.Get(key), new Vector2(420, 120), new Vector2(x, 150 - panel.Size.Y / 2), onClick, sound);

    protected static T Create<T>(Node parent, Action<T, Node> fill) where T : InfoPopup, new() => Create(parent, new Vector2(1120, 860), fill);

    protected void AddPartner(Node panel, float hidden, float shown)
    {
        // The heights are those of its feet.
        var feet = Make.Box(Porthole(panel), "partner", Vector2.Zero, new Vector2(0, hidden));
        Make.Picture(feet, $"partners/partner_{Math.Clamp(BaseResponse.PartnerId, 1, 3)}_proud", new Vector2(330), new Vector2(0, 150));
        partner = (feet, hidden, shown);
    }
}
