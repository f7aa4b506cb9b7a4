namespace Brelvox.UI;

/// <summary>The last result of a game, looked at again.</summary>
public sealed class NormalResultNoAnimPopup : Popup
{
    private readonly Node[] rectRatings = new Node[6], rectStars = new Node[3], lines = new Node[3];
    private readonly Label[] ranks = new Label[3];
    private Label textGameName = null!, textScore = null!, textBestScore = null!, textAgeGroupRankingTitleLabel = null!;
    private Image imageStageNumber = null!;
    private ButtonEventListener rankingButton = null!;
    private Node rankingWindow = null!, back = null!;
    private int[] rankings = [];
    private bool isChild;

    protected override bool RunsOnRealTime => true;

    public static NormalResultNoAnimPopup Create(Node parent) => Create<NormalResultNoAnimPopup>(parent, new Vector2(1060, 800), (popup, panel) => popup.Build(panel));

    public void SetValues(ZuvaruvideResponse.PlayData playData)
    {
        (rankings, isChild) = (playData.rankings ?? [], playData.is_child);
        textGameName.Text = LocalText.Get("コンテンツ/名前/" + playData.q_type.ToLowerInvariant());
        textScore.Text = $"{playData.score}";
        textBestScore.Text = playData.best_score == 0 ? "-" : $"{playData.best_score}";
        if (playData.stage is >= 1 and <= 4) imageStageNumber.Picture = Make.Art($"badges/stage_{playData.stage}");
        for (var i = 0; i < rectStars.Length; i++) rectStars[i].SetActive(i < playData.best_star);
        for (var i = 0; i < rectRatings.Length; i++) rectRatings[i].SetActive(i == playData.rating - 1);
        var isRanked = rankings.Any(rank => rank != 0) && BaseResponse.ShowRanking;
        rankingButton.Node.SetActive(isRanked);
        back.X = isRanked ? -230 : 0;
    }

    public void ShowRankInPopup()
    {
        textAgeGroupRankingTitleLabel.Text = LocalText.Get(isChild ? "プレイ/こどもランキング" : "プレイ/おとなランキング");
        for (var i = 0; i < lines.Length; i++)
        {
            var rank = rankings.ElementAtOrDefault(i);
            lines[i].SetActive(rank > 0);
            ranks[i].Text = $"{rank}";
        }
        rankingWindow.SetActive(true);
        rankingWindow.FadeTo(1, 0.2f).From(0);
    }

    public void HideRankInPopup() => rankingWindow.FadeTo(0, 0.2f).OnEnd(() => rankingWindow.SetActive(false));

    private void Build(Node panel)
    {
        imageStageNumber = Make.Picture(panel, "badges/stage_1", new Vector2(100), new Vector2(-390, 305));
        textGameName = Make.Text(panel, "", 54, new Vector2(640, 90), new Vector2(20, 305), Make.Ink);
        textScore = Make.Text(panel, "", 140, new Vector2(500, 170), new Vector2(-140, 140), Colour.Hex("#ff8a1f"));
        Make.Text(panel, LocalText.Get("プレイ/ベスト"), 38, new Vector2(200, 50), new Vector2(-210, 25), Colour.Hex("#5b648a"));
        textBestScore = Make.Text(panel, "", 50, new Vector2(220, 60), new Vector2(-40, 25), Colour.Hex("#5b648a"));
        for (var i = 0; i < rectRatings.Length; i++) rectRatings[i] = Make.Picture(panel, $"badges/rating_{i + 1}", new Vector2(260), new Vector2(280, 110)).Node;
        for (var i = 0; i < rectStars.Length; i++)
        {
            var at = new Vector2((i - 1) * 190, -110);
            Make.Picture(panel, "icons/star_empty", new Vector2(170), at);
            rectStars[i] = Make.Picture(panel, "icons/star_happy", new Vector2(170), at).Node;
        }
        back = Make.Button(panel, "pink", LocalText.Get("閉じる"), new Vector2(400, 120), new Vector2(0, -290), Hide, SEType.Cancel).Node;
        rankingButton = Make.Button(panel, "blue", LocalText.Get("プレイ/ランキング"), new Vector2(400, 120), new Vector2(230, -290), ShowRankInPopup);

        rankingWindow = Make.Picture(panel, "panels/panel_white", new Vector2(940, 620)).Node;
        string[] keys = ["プレイ/おなじとしランキング", "プレイ/こどもランキング", "プレイ/みんなのランキング"];
        for (var i = 0; i < lines.Length; i++)
        {
            lines[i] = Make.Box(rankingWindow, keys[i], new Vector2(820, 110), new Vector2(0, 190 - i * 125));
            var title = Make.Text(lines[i], LocalText.Get(keys[i]), 44, new Vector2(540, 90), new Vector2(-130, 0), Make.Ink);
            if (i == 1) textAgeGroupRankingTitleLabel = title;
            ranks[i] = Make.Text(lines[i], "", 72, new Vector2(220, 100), new Vector2(280, 0), Colour.Hex("#e2446a"));
        }
        Make.Button(rankingWindow, "orange", LocalText.Get("閉じる"), new Vector2(360, 110), new Vector2(0, -220), HideRankInPopup, SEType.Cancel);
        rankingWindow.SetActive(false);
    }
}
