/*
 * Lays out the result tab and fills it from the categories and the result of one world cup. The
 * constructor builds the parts once; SetValues then writes the finished state, which the
 * animations in the other half of the class start from. SetUnpublished builds on SetValues and
 * turns parts of it over into a waiting state. Groups are switched off when they have nothing to
 * show and are made transparent only for an entrance, so the two must be kept apart.
 */
using static Brelvox.Models.RivozoraResponse;
using static Brelvox.UI.Rivozora.ContestTexts;

namespace Brelvox.UI.Rivozora;

/// <summary>The first tab of a world cup's result: scores, award and chart, and below them how many took part and the child's places.</summary>
internal sealed partial class WorldCupResultPage
{
    private const string Unpublished = "???",
        OpenPlayedMessageKey = "diziz/ワールドカップ/開催中プレイ済相棒メッセージ";
    private const float ScoresX = -375,
        BottomY = -325,
        ColumnStep = 205;

    /// <summary>
    /// The order ties things together: the index of a challenge is also the index of its score row
    /// and of its category.
    /// </summary>
    private static readonly Stage[] Challenges = [Stage.challengex, Stage.challengey, Stage.challengez];

    private readonly Node panel,
        awardGroup,
        bottom,
        participantsGroup,
        rankingSummaryGroup,
        messageGroup;
    private readonly Label[] challengeScoreTexts;
    private readonly Label totalScoreText,
        awardText,
        messageText;
    private readonly (Label Title, Label Value)[] participantViews,
        rankingSummaryViews;
    private readonly WorldCupChart chart;
    private Category[] categories = [];
    private Result? result;

    public WorldCupResultPage(Node panel)
    {
        this.panel = panel;
        Node = Make.Cover(panel, "result page");
        challengeScoreTexts = [.. Challenges.Select(ScoreRow)];
        totalScoreText = ScoreBoard.Plate(Node, "diziz/ごうけい", new Vector2(560, 146), new Vector2(ScoresX, -25), 96);
        chart = new WorldCupChart(Node, new Vector2(305, 40));

        bottom = PlayLook.Pill(Node, PlayLook.Mist, new Vector2(1330, 136), new Vector2(0, BottomY)).Node;
        participantsGroup = new Node("participants", bottom);
        participantViews = Columns(participantsGroup, "participants", "diziz/さんかしゃ", "こども", "おとな");
        // The group stands at 1.55 * 205 = 317.75. The thin line inside it is moved back by the
        // same amount, which puts it in the middle of the pill, between places and participants.
        rankingSummaryGroup = new Node("ranking summary", bottom) { X = 1.55f * ColumnStep };
        PlayLook.Pill(rankingSummaryGroup, PlayLook.Pale, new Vector2(6, 100), new Vector2(-rankingSummaryGroup.X, 0));
        rankingSummaryViews = Columns(rankingSummaryGroup, "place", "diziz/おなじとし", "こども", "diziz/みんな");
        foreach (var (_, place) in rankingSummaryViews)
        {
            // The parent of the value label is its column, so the crown is hidden together with
            // the column when there is no place.
            place.Coloured(PlayLook.Pink);
            Make.Ornament(place.Node.Parent!, "icons/crown", 44, new Vector2(-76, -22));
        }
        messageGroup = new Node("message", bottom);
        Make.Ornament(messageGroup, $"partners/partner_{PartnerIds.Current}", 160, new Vector2(-560, 14));
        messageText = Make.Text(messageGroup, "", 38, new Vector2(1080, 124), new Vector2(70, 2), Make.Ink);

        awardText = PlayLook.Banner(Node, "gold", "", new Vector2(610, 124), new Vector2(ScoresX, -180));
        // The node around the banner's text is taken as the group, so that hiding, fading and
        // stamping take the banner along with its words.
        awardGroup = awardText.Node.Parent!;
        awardGroup.Name = "award";
    }

    public Node Node { get; }

    public void SetValues(Category[] categories, Result? result)
    {
        (this.categories, this.result) = (categories, result);
        // ScoreOf reads the stored categories, so they have to be replaced before this loop.
        foreach (var (index, text) in challengeScoreTexts.Index())
            text.Text = ScoreOf(index);
        totalScoreText.Text = result is null ? "" : Number(result.result);
        SetAward(result?.grade ?? 0);
        chart.SetCharts(categories);
        chart.Fill();
        SetParticipants(result?.count);
        // A missing result is replaced by an empty ranking, which spares SetRankingSummary a null
        // check.
        SetRankingSummary(result?.rankings ?? new Result.Ranking());
        messageGroup.SetActive(false);
        // An earlier entrance may have left these groups transparent, so full opacity is restored
        // here.
        SetAlpha(1, awardGroup, participantsGroup, rankingSummaryGroup);
    }

    /// <summary>Before the results are out: question marks, and the partner telling the day.</summary>
    public void SetUnpublished(Category[] categories, string resultDate)
    {
        // This has to come first: with no result it hides the award and the message and shows the
        // participants, and the lines below reverse that.
        SetValues(categories, null);
        foreach (var text in challengeScoreTexts.Append(totalScoreText).Append(awardText))
            text.Text = Unpublished;
        awardGroup.SetActive(true);
        // The second call takes the filled shape away again and leaves the names of the games, so
        // the chart gives no points away.
        chart.SetCharts(categories);
        participantsGroup.SetActive(false);
        messageGroup.SetActive(true);
        messageText.Text = GetLocalizedMessage(OpenPlayedMessageKey, FormatDay(resultDate));
    }

    public void HideChart() => chart.Hide();

    private static void SetAlpha(float alpha, params ReadOnlySpan<Node> groups)
    {
        foreach (var group in groups)
            group.Group().Alpha = alpha;
    }

    private static (Label Title, Label Value)[] Columns(Node group, string name, params string[] titleKeys) =>
        [
            .. titleKeys.Select(
                (key, index) =>
                {
                    // Three titles stand at -205, 0 and 205, so the group's own X is the middle of
                    // its columns.
                    var column = new Node("column", group) { X = (index - 1) * ColumnStep };
                    var title = ContestLook
                        .Line(column, LocalText.Get(key), 28, 190, new Vector2(0, 36))
                        .Coloured(PlayLook.Quiet);
                    return (title, ContestLook.Line(column, "", 52, 110, new Vector2(0, -20), $"{name} {index + 1}"));
                }
            ),
        ];

    private Label ScoreRow(Stage stage, int index)
    {
        // The rows go down in steps of 78, at heights 278, 200 and 122.
        var row = PlayLook.Pill(Node, PlayLook.Mist, new Vector2(560, 68), new Vector2(ScoresX, 278 - 78 * index)).Node;
        var tag = PlayLook.Pill(row, WorldCupCountdownFader.ColourOf(stage), new Vector2(290, 68), new Vector2(-135, 0)).Node;
        PlayLook.Shout(tag, GetLocalizedChallengeName((int)stage), 34, 250, new Vector2(0, 2));
        return ContestLook.Line(row, "", 48, 220, new Vector2(140, 3), $"challenge score {index + 1}");
    }

    /// <summary>
    /// A category that is missing or null gives a null status, and null &gt; 0 is false, so it
    /// counts as not played. Callers rely on this before they index categories.
    /// </summary>
    private bool IsChallengePlayed(int index) => categories.ElementAtOrDefault(index)?.status > 0;

    private string ScoreOf(int index) => IsChallengePlayed(index) ? Number(categories[index].result) : Nothing;

    /// <param name="grade">0 is none.</param>
    private void SetAward(int grade)
    {
        awardGroup.SetActive(grade >= 1);
        awardText.Text = grade >= 1 ? WorldCupAward.GetAwardText(grade) : "";
        // The award starts at full size again, whatever scale an earlier stamp had left.
        awardGroup.Zoom = 1;
    }

    private void SetParticipants(Result.Participant? count)
    {
        // SetUnpublished switches this group off, so a later result has to switch it on again.
        participantsGroup.SetActive(true);
        int?[] counts = [count?.total, count?.child, count?.adult];
        // Only a missing number becomes question marks; a count of 0 is shown as a number.
        foreach (var (view, number) in participantViews.Zip(counts))
            view.Value.Text = number is null ? Unpublished : Number(number.Value);
    }

    private void SetRankingSummary(Result.Ranking rankings)
    {
        // The places follow the order of RankingCategory, as do the columns they are paired with.
        int[] places = [rankings.age_ranking_num, rankings.age_group_ranking_num, rankings.total_ranking_num];
        rankingSummaryGroup.SetActive(places.Any(place => place > 0));
        // With places to show, the participants move to -317.75, the mirror image of the ranking
        // group. Without them they stand alone in the middle.
        participantsGroup.X = rankingSummaryGroup.ActiveSelf ? -rankingSummaryGroup.X : 0;
        rankingSummaryViews[(int)RankingCategory.AgeGroup].Title.Text = WorldCupRankingPage.AgeGroupName(rankings.is_child);
        foreach (var (view, place) in rankingSummaryViews.Zip(places))
        {
            // A column without a place vanishes whole and the others don't close up: places 12, 0
            // and 340 leave a gap in the middle.
            view.Value.Node.Parent!.SetActive(place > 0);
            view.Value.Text = Number(place);
        }
    }
}
