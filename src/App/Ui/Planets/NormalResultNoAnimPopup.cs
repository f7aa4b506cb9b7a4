/*
 * Shows the stored result of one play on a popup panel, with everything in its final state at
 * once. Build makes all badges and stars a single time, and SetValues then only switches them on
 * or off and fills in the texts. SetValues also keeps the rankings and the child flag, which
 * ShowRankInPopup hands to the window laid over the panel.
 */
namespace Brelvox.UI;

/// <summary>The last result of a game, looked at again.</summary>
public sealed class NormalResultNoAnimPopup : Popup
{
    private readonly Node[] rectRatings = new Node[6], rectStars = new Node[3];
    private Label textGameName = null!, textScore = null!, textBestScore = null!;
    private Image imageStageNumber = null!;
    private ButtonEventListener rankingButton = null!;
    private PastRankingWindow rankingWindow = null!;
    private Node back = null!;
    private int[] rankings = [];
    private bool isChild;

    protected override bool RunsOnRealTime => true;

    public static NormalResultNoAnimPopup Create(Node parent) => Create<NormalResultNoAnimPopup>(parent, new Vector2(1060, 800), (popup, panel) => popup.Build(panel));

    public void SetValues(ZuvaruvideResponse.PlayData playData)
    {
        // A result without rankings becomes an empty array, so the Any below is false and the
        // ranking button stays away.
        rankings = playData.rankings ?? [];
        isChild = playData.is_child;
        textGameName.Text = LocalText.Get("コンテンツ/名前/" + playData.q_type.ToLowerInvariant());
        textScore.Text = $"{playData.score}";
        // A best score of 0 is shown as a dash, while the score itself is shown even when it is 0.
        textBestScore.Text = playData.best_score == 0 ? "-" : $"{playData.best_score}";
        if (playData.stage is >= 1 and <= 4) imageStageNumber.Picture = Make.Art($"badges/stage_{playData.stage}");
        for (var i = 0; i < rectStars.Length; i++) rectStars[i].SetActive(i < playData.best_star);
        // Ratings count from 1: a rating of 3 shows index 2, and 0 or anything above 6 shows no
        // badge.
        for (var i = 0; i < rectRatings.Length; i++) rectRatings[i].SetActive(i == playData.rating - 1);
        // One place other than 0 is enough, so [0, 12, 0] counts as ranked if ShowRanking allows
        // it.
        var isRanked = rankings.Any(rank => rank != 0) && BaseResponse.ShowRanking;
        rankingButton.Node.SetActive(isRanked);
        // The button moves left to make room for the ranking button at 230, or stands alone in the
        // middle.
        back.X = isRanked ? -230 : 0;
        back.Get<Image>()!.Picture = Make.Art(isRanked ? "panels/button_purple" : "panels/button_pink");
    }

    public void ShowRankInPopup() => rankingWindow.Show(rankings, isChild);

    public void HideRankInPopup() => rankingWindow.Hide();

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
            // The empty star stays in place, so it shows wherever SetValues switches off the full
            // one above it.
            Make.Picture(panel, "icons/star_empty", new Vector2(170), at);
            rectStars[i] = Make.Picture(panel, "icons/star_happy", new Vector2(170), at).Node;
        }
        back = Make.Button(panel, "pink", LocalText.Get("閉じる"), new Vector2(400, 120), new Vector2(0, -290), Hide, SEType.Cancel).Node;
        rankingButton = Make.Button(panel, "orange", LocalText.Get("プレイ/ランキング"), new Vector2(400, 120), new Vector2(230, -290), ShowRankInPopup);
        rankingWindow = new PastRankingWindow(panel);
    }
}
