using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI;

/// <summary>
/// What both windows that present a game have in common: its name, its preview and the partner telling its rule, on the colour of its kind,
/// over a dark footer for the stages.
/// </summary>
public sealed class GameCard
{
    private const float FooterHeight = 400,
        PreviewY = 122;

    private static readonly Vector2 BackdropSize = new(2344, 1080);
    private static readonly string[] PreviewFrameSprites = ["frame_free", "frame_standard", "frame_premium"];

    private readonly Fill imgBackground;
    private readonly Image imgPreviewFrame,
        partner;
    private readonly Label txtGameName,
        txtGameInfo;
    private readonly Node previewPlaceholder;
    private string key = "";

    public GameCard(Node content, Action onBack)
    {
        imgBackground = Make.Cover(content, "background").Add<Fill>();
        Main = Make.Cover(content, "main");
        // Light and shade only, so that it suits every kind's colour. A narrow screen shows its middle.
        Make.Picture(Main, "scenery/stage_backdrop", BackdropSize);
        Make.Stars(Main, near: true);
        Make.BackButton(Main, onBack);
        txtGameName = Make.Text(Main, "", 84, new Vector2(content.Size.X - 620, 120), new Vector2(0, 452));
        txtGameName.Outlined(9);

        (previewPlaceholder, imgPreviewFrame) = GamePreview.Window(Main, new Vector2(720, 500), new Vector2(-330, PreviewY));

        var bubble = Make.Picture(Main, "panels/speech_bubble", new Vector2(640, 250), new Vector2(375, 240)).Node;
        Make.Picture(bubble, "panels/speech_tail", new Vector2(70), new Vector2(60, -140)).Node.Angle = 180;
        // A rule brings its own line breaks; more of them would tear it.
        txtGameInfo = Make.Text(bubble, "", 50, bubble.Size - new Vector2(64, 60), new Vector2(0, 4), Make.Ink).OneLine();
        Seasonal.Spot(Main, DesignTemplete.Target.StageWindowLeftPartner, 230, new Vector2(200, -20));
        partner = Make.Picture(Main, null, "partner", new Vector2(230), new Vector2(520, -20));
        partner.Node.MoveBy(new Vector2(0, 10), 1.4f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();

        var foot = new Vector2(0.5f, 0);
        Footer = new Node("footer", content)
        {
            Anchor = foot,
            Pivot = foot,
            Size = new Vector2(content.Size.X, FooterHeight),
        };
        // It reaches beyond the screen, so that only its upper edge shows.
        Make.Picture(Footer, "panels/panel_night", Footer.Size + new Vector2(120, 60), new Vector2(0, -30));
    }

    /// <summary>All above the footer but the plain colour.</summary>
    public Node Main { get; }

    public Node Footer { get; }

    public void Set(string qtype, int kindIndex)
    {
        key = qtype.ToLowerInvariant();
        txtGameName.Text = GameTexts.NameOf(key);
        txtGameInfo.Text = GameTexts.RulesOf(key);
        partner.Picture = Make.Art($"partners/partner_{PartnerIds.Current}");
        partner.InSlot(DesignTemplete.Target.StageWindowRightPartner);
        imgPreviewFrame.Picture = Make.Art("panels/" + PreviewFrameSprites[kindIndex]);
        imgBackground.Colour = BaseColors.BackgroundOf(kindIndex);
    }

    public void ShowPreview()
    {
        HidePreview();
        if (GamePreview.Create(previewPlaceholder, key) is null)
            Make.Ornament(previewPlaceholder, "icons/question", 240);
    }

    public void HidePreview() => previewPlaceholder.DestroyChildren();

    /// <summary>A stage was chosen: the music ends, and only the plain colour stays, on which the countdown begins.</summary>
    public Tween LeaveForPlay()
    {
        const float Time = 0.4f;
        BackKey.Set(null);
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_START_GAME);
        HidePreview();
        Footer.AnchoredYTo(-800, Time).Ease(Ease.OutCubic);
        return Main.FadeTo(0, Time).Ease(Ease.Linear);
    }
}
