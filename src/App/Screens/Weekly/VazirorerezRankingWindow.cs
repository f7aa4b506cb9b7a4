namespace Brelvox.UI.Vazirorerez;

/// <summary>Last week's place, after a drum roll.</summary>
internal sealed class VazirorerezRankingWindow : VazirorerezWindow
{
    private Label textGameName = null!,
        textRanking = null!;
    private Image thumbnail = null!;
    private int ranking;

    public static VazirorerezRankingWindow Create(Node parent) => Create<VazirorerezRankingWindow>(parent);

    public void Show(string qtype, int ranking)
    {
        this.ranking = ranking;
        textRanking.Text = "";
        textGameName.Text = GameTexts.NameOf(qtype);
        thumbnail.Picture = GamePreview.Thumbnail(qtype.ToLowerInvariant());
        FadeIn(0.2f);
    }

    /// <summary>Ends when the child has closed the window.</summary>
    public async Task PlayAnimation()
    {
        await ScoreBoard.Roll(textRanking, ranking, popupBackground);
        await OfferClose(Effects.Confetti(Node).Node);
    }

    protected override void Build()
    {
        var panel = Make.Picture(Node, "panels/panel_popup", new Vector2(1060, 600), new Vector2(0, 120)).Node;
        ResultFrame.Heading(panel, "violet", LocalText.Get("ヴァジロレレズ/せんしゅうのランキング"));
        thumbnail = Make.Picture(panel, null, "thumbnail", new Vector2(300), new Vector2(-280, 20));
        textGameName = Make.Text(panel, "", 44, new Vector2(400, 70), new Vector2(-280, -180), Make.Ink).OneLine();
        Make.Ornament(panel, "icons/trophy", 190, new Vector2(210, 115)).Node.Rock(5, 1.2f);
        textRanking = ScoreBoard.Plate(panel, "ヴァジロレレズ/じゅんい", new Vector2(480, 200), new Vector2(210, -120), 150);
    }
}
