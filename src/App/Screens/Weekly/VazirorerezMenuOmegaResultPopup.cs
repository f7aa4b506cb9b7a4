namespace Brelvox.UI.Vazirorerez;

/// <summary>Today's score on the omega stage, and the way to the place that it took.</summary>
internal sealed class VazirorerezMenuOmegaResultPopup : VazirorerezMenuPopup
{
    private const int HighestRating = 5;
    private const float FadeTime = 0.1f;

    /// <summary>Not in the middle: on a narrow screen the partners leave less room on the left.</summary>
    private const float CloseX = -105,
        RankingX = 193;

    public static VazirorerezMenuOmegaResultPopup Create(Node parent) => Create<VazirorerezMenuOmegaResultPopup>(parent);

    /// <param name="ranking">Below 0 there is no place.</param>
    public void SetValues(string qtype, int rating, int score, int bestScore, int ranking)
    {
        var panel = rectPopupPanel;
        var heading = Begin(qtype, ranking < 0 ? 0 : CloseX);
        Make.Text(
            panel,
            LocalText.Get("プレイ/オメガステージ"),
            72,
            new Vector2(800, 110),
            new Vector2(0, 260),
            Colour.Hex("#6a43c4")
        );
        var board = new ScoreBoard(panel, new Vector2(-200, 30));
        board.Score.Text = $"{score}";
        board.Best.Text = PlayLook.BestText(bestScore);
        new RatingBadge(panel, new Vector2(275, 25)).Set(rating is >= 1 and <= HighestRating ? rating : null);
        if (ranking >= 0)
            AddRanking(panel, ranking);
        heading.Node.Parent!.MoveLast();
    }

    private static void AddRanking(Node panel, int ranking)
    {
        var rankingPopup = Make.Picture(panel, Make.Art("panels/panel_popup"), "ranking", panel.Size).Node;
        Make.Ornament(rankingPopup, "icons/trophy", 270, new Vector2(0, 195));
        var plate = ScoreBoard.Plate(rankingPopup, "ヴァジロレレズ/じゅんい", new Vector2(520, 210), new Vector2(0, -90), 150);
        plate.Text = $"{ranking}";
        Make.Button(
            rankingPopup,
            "orange",
            LocalText.Get("もどる"),
            ButtonSize,
            new Vector2(0, ButtonsY),
            OnClickedRankingPopupCloseButton,
            SEType.Cancel
        );
        rankingPopup.SetActive(false);
        Make.Button(
            panel,
            "orange",
            LocalText.Get("プレイ/ランキング"),
            ButtonSize,
            new Vector2(RankingX, ButtonsY),
            OnClickedRankingButton
        );
        rankingPopup.MoveLast();

        void OnClickedRankingButton()
        {
            rankingPopup.SetActive(true);
            rankingPopup.FadeTo(1, FadeTime).From(0).Ease(Ease.Linear);
        }

        void OnClickedRankingPopupCloseButton() =>
            rankingPopup.FadeTo(0, FadeTime).Ease(Ease.Linear).OnComplete(() => rankingPopup.SetActive(false));
    }
}
