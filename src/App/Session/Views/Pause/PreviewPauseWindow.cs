namespace Core;

/// <summary>A pause window in which the game is shown in a frame, while the partner rises and tells its rules.</summary>
public abstract class PreviewPauseWindow : PauseWindow
{
    private const float PartnerHidden = -200,
        PartnerShown = 130;

    private readonly Node animParent,
        rectPartner;
    private readonly PartnerFaceController face;
    private readonly Label textGameInfo;

    protected PreviewPauseWindow(Node parent)
        : base(parent)
    {
        (animParent, imageAnimFrame) = GamePreview.Window(Node, CardSize, CardAt);

        var bubble = Make.Picture(Node, "panels/speech_bubble", new Vector2(950, 230), new Vector2(195, -385)).Node;
        Make.Picture(bubble, "panels/speech_tail", new Vector2(72, 56), new Vector2(-500, 10)).Node.Angle = 90;
        textGameInfo = Make.Text(bubble, "", 52, bubble.Size - new Vector2(90, 50), new Vector2(0, 6), Make.Ink).OneLine();
        rectPartner = new Node("partner", Node) { Anchor = new Vector2(0.5f, 0), Anchored = new Vector2(-505, PartnerHidden) };
        face = PartnerFaceController.Create(rectPartner, PartnerIds.Current, 330, new Vector2(0, 30));
    }

    protected Image imageAnimFrame { get; }

    /// <summary>For the open window: a preview comes to life as it is built.</summary>
    /// <returns>False when there is no such game; the frame stays empty.</returns>
    protected bool ShowGame(string qtype)
    {
        Title.Text = GameTexts.NameOf(qtype);
        textGameInfo.Text = GameTexts.RulesOf(qtype);
        animParent.DestroyChildren();
        return GamePreview.Create(animParent, qtype.ToLowerInvariant()) is not null;
    }

    protected override void ShowContent(bool shown) => animParent.SetActive(shown);

    protected override void Show()
    {
        base.Show();
        face.IdleAnimtion(true, EyesDirection.Center);
        rectPartner.AnchoredYTo(PartnerShown, 0.3f).From(PartnerHidden).Ease(Ease.OutBack).RealTime();
    }
}
