/*
 * Fills a popup with the stored values of one play. Create hands Build to the base class, and
 * Build assigns the fields that start as null!, so SetValues has to come after it. SetValues may
 * run again for another play, and keeps the rankings and the child flag until the ranking button
 * opens PastRankingWindow over the panel.
 */
namespace Brelvox.UI;

/// <summary>The last result of a game, looked at again.</summary>
public sealed class NormalResultNoAnimPopup : Popup
{
    private static readonly Vector2 PanelSize = new(1060, 870);

    private Label textGameName = null!;
    private ScoreBoard board = null!;
    private RatingBadge badge = null!;
    private Node[] rectStars = [];
    private Image imageStageNumber = null!;
    private ButtonEventListener rankingButton = null!;
    private PastRankingWindow rankingWindow = null!;
    private Node back = null!;
    private int[] rankings = [];
    private bool isChild;

    protected override bool RunsOnRealTime => true;

    public static NormalResultNoAnimPopup Create(Node parent) =>
        Create<NormalResultNoAnimPopup>(parent, PanelSize, (popup, panel) => popup.Build(panel));

    public void SetValues(ZuvaruvideResponse.PlayData playData)
    {
        // The back key may have closed the last result with its rankings open.
        rankingWindow.HideImmediate();
        // Null becomes an empty list, so the search for a place below and the ranking window need
        // no null check.
        rankings = playData.rankings ?? [];
        isChild = playData.is_child;
        textGameName.Text = GameTexts.NameOf(playData.q_type);
        board.Score.Text = $"{playData.score}";
        board.Best.Text = PlayLook.BestText(playData.best_score);
        if (playData.stage is >= 1 and <= 4)
            imageStageNumber.Picture = Make.Art($"badges/stage_{playData.stage}");
        // Each star is set both ways, so a later play with fewer stars switches the surplus off. A
        // best of 2 lights the left and the middle one.
        for (var i = 0; i < rectStars.Length; i++)
            rectStars[i].SetActive(i < playData.best_star);
        // A rating outside 1 to Highest is passed on as null.
        badge.Set(playData.rating is >= 1 and <= RatingBadge.Highest ? playData.rating : null);
        // One nonzero place is enough, provided that rankings are to be shown. Then the back
        // button stands at -230, beside the ranking button at 230; otherwise it takes the middle
        // alone.
        var isRanked = rankings.Any(rank => rank != 0) && BaseResponse.ShowRanking;
        rankingButton.Node.SetActive(isRanked);
        back.X = isRanked ? -230 : 0;
        back.Get<Image>()!.Picture = Make.Art(isRanked ? "panels/button_purple" : "panels/button_pink");
    }

    public void ShowRankInPopup() => rankingWindow.Show(rankings, isChild);

    public void HideRankInPopup() => rankingWindow.Hide();

    private void Build(Node panel)
    {
        // As in a fresh result, moved up to leave room for the buttons.
        var result = new Node("result", panel) { Anchored = new Vector2(0, 75) };
        board = new ScoreBoard(result, new Vector2(-200, 125));
        badge = new RatingBadge(result, new Vector2(275, 115));
        rectStars = StageStars.Create(result);
        back = Make.Button(
            panel,
            "pink",
            LocalText.Get("閉じる"),
            new Vector2(400, 120),
            new Vector2(0, -325),
            Hide,
            SEType.Cancel
        ).Node;
        rankingButton = Make.Button(
            panel,
            "orange",
            LocalText.Get("プレイ/ランキング"),
            new Vector2(400, 120),
            new Vector2(230, -325),
            ShowRankInPopup
        );
        rankingWindow = new PastRankingWindow(panel);
        // Last, so that it stays above the rankings too.
        textGameName = ResultFrame.Heading(panel, "pink", "");
        imageStageNumber = ResultFrame.StageBadge(textGameName, 1);
    }
}
