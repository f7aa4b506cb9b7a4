/*
 * Checks the rules behind the contest screens without a server or a scene: which buttons are open,
 * what the partner says, how a challenge's card looks, and how awards, days and places are worded.
 * Most cases hand plain values to a static method and compare the answer. The card's cases also
 * prepare local state, because the card combines the server's reply with what the device
 * remembers. Tests that expect the words of one language set LocalText.Language first, since it is
 * static and shared.
 */
using Brelvox.Engine.Storage;
using Brelvox.UI.Rivozora;
using DataController;
using static Brelvox.Models.RivozoraResponse;
using Bubble = Brelvox.UI.Rivozora.SpeechBubbleMessageKind;

namespace Brelvox.Tests.Contests;

public sealed class ContestRulesTests
{
    /// <summary>
    /// Practice needs a course, no play so far and results not yet out, where 0 and -1 both count
    /// as not out. The scored play also needs either a finished practice or a child who is not here
    /// for the first time. The result needs all three: publication, a course and a result.
    /// </summary>
    [Theory]
    [InlineData(0, true, 0, false, true, false, "practice")]
    [InlineData(0, true, 0, false, true, true, "practice play")]
    [InlineData(-1, true, 0, true, false, false, "practice play")]
    [InlineData(0, true, 1, true, false, true, "")]
    [InlineData(0, false, 0, false, false, true, "")]
    [InlineData(1, true, 0, true, false, true, "result")]
    [InlineData(1, true, 0, false, false, true, "")]
    [InlineData(1, false, 0, true, false, true, "")]
    public void The_monthly_buttons(
        int published,
        bool hasCourse,
        int played,
        bool hasResult,
        bool isFirst,
        bool hasPractised,
        string open
    )
    {
        var state = MonthlyTopController.EvaluateButtonPresentationState(
            published,
            hasCourse,
            played,
            hasResult,
            isFirst,
            hasPractised
        );
        Assert.Equal(open, Words((state.CanPractice, "practice"), (state.CanPlay, "play"), (state.CanViewResult, "result")));
    }

    /// <summary>
    /// The last day goes before a new best. Nothing is said without a play on this device, without
    /// a play known to the server, or once results are out.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true, true, true, Bubble.FinalDay)]
    [InlineData(0, 1, true, false, true, Bubble.BestUpdated)]
    [InlineData(0, 1, true, false, false, Bubble.BestNotUpdated)]
    [InlineData(0, 1, false, true, false, Bubble.None)]
    [InlineData(0, 0, true, false, true, Bubble.None)]
    [InlineData(1, 1, true, true, true, Bubble.None)]
    public void The_partners_word_on_the_day(
        int published,
        int played,
        bool playedHere,
        bool isLastDay,
        bool isBest,
        Bubble kind
    ) =>
        Assert.Equal(
            kind,
            MonthlyTopController.DetermineSpeechBubbleMessageKind(published, true, played, playedHere, isLastDay, isBest)
        );

    /// <summary>
    /// An unlock asked for without a finished practice stays unseen. With a stored rank of 2, a
    /// rate of 3 is a rise and shows 2 as the previous rank; a rate of 2 or 0 is none, and the
    /// previous rank then equals the rate.
    /// </summary>
    [Theory]
    [InlineData("", 0, 0, "practice beckon-practice", 0)]
    [InlineData("practised", 0, 0, "practice play beckon-play", 0)]
    [InlineData("veteran", 0, 0, "practice play beckon-play", 0)]
    [InlineData("practised unlock", 0, 0, "practice play unlock", 0)]
    [InlineData("unlock", 0, 0, "practice beckon-practice", 0)]
    [InlineData("veteran published", 0, 0, "", 0)]
    [InlineData("", 1, 3, "result", 3)]
    [InlineData("was-2", 1, 3, "result rank", 2)]
    [InlineData("was-2", 1, 2, "result", 2)]
    [InlineData("was-2", 1, 0, "result", 0)]
    public void A_challenges_card(string given, int played, int rate, string offered, int previousRank)
    {
        const string Start = "2026-06-01";
        PlayerData.Open(null);
        if (given.Contains("practised"))
            WorldCupTopLocalState.MarkPracticeCompleted(7, Start);
        if (given.Contains("unlock"))
            WorldCupTopLocalState.RequestPlayUnlockAnimation(7, Start, 11);
        // The 5 never reaches the card. The rank shown is the reply's rate, and only the earlier
        // rank of 2 is taken from here.
        if (given.Contains("was-2"))
            WorldCupTopLocalState.SaveProductionPlayResult(7, Start, 11, Start, 2, 5, []);
        var cup = new Taikai
        {
            start_date = Start,
            is_worldcup_first_play = !given.Contains("veteran"),
            result_status = given.Contains("published") ? 1 : 0,
            categories =
            [
                new()
                {
                    // Must be the stage that the state calls above name as 11, or the stored
                    // unlock and rank would belong to another card.
                    stage = Stage.challengey,
                    status = played,
                    rate = rate,
                },
            ],
        };

        var card = WorldCupChallengeActionState.BuildActionStates(7, cup, Start).Single();

        var words = Words(
            (card.ShowResult, "result"),
            (card.CanPractice, "practice"),
            (card.CanPlay, "play"),
            (card.ShouldPlayUnlockAnimation, "unlock"),
            (card.ShouldPlayPlayLoopAnimation, "beckon-play"),
            (card.ShouldPlayPracticeLoopAnimation, "beckon-practice"),
            (card.ShouldPlayRankAnimation, "rank")
        );
        Assert.Equal((offered, rate, previousRank), (words, card.Rank, card.PreviousRank));
    }

    /// <summary>
    /// Grades 7 to 16 count the degrees down, as 17 less the grade: 7 gives the 10th and 16 the
    /// 1st. Below them the steps count up, as the grade less 16: 20 gives 4 and 26 gives 10. Grade
    /// 40, beyond the 26 awards counted in the next test, still gets a text.
    /// </summary>
    [Theory]
    [InlineData("English", 3, "Galaxy Champion")]
    [InlineData("English", 7, "10th Degree Black Belt")]
    [InlineData("English", 16, "1st Degree Black Belt")]
    [InlineData("English", 17, "Black Belt")]
    [InlineData("English", 40, "Beginner Belt")]
    [InlineData("Japanese", 7, "ひらめき 10だん")]
    [InlineData("Japanese", 20, "ひらめき 4きゅう")]
    [InlineData("Chinese", 26, "智慧10级")]
    public void The_awards(string language, int grade, string award)
    {
        LocalText.Language = language;
        Assert.Equal(award, WorldCupAward.GetAwardText(grade));
    }

    [Fact]
    public void Every_award_has_a_text_of_its_own()
    {
        LocalText.Language = "English";
        var awards = Enumerable.Range(1, 26).Select(WorldCupAward.GetAwardText).ToList();
        Assert.Distinct(awards);
        // Letters, digits and spaces only, so an empty award or one left in Japanese fails.
        Assert.All(awards, award => Assert.Matches("^[A-Za-z0-9 ]+$", award));
    }

    [Theory]
    [InlineData("English", "'Challenge Y' and 'Challenge Z'")]
    [InlineData("Japanese", "「チャレンジY」「チャレンジZ」")]
    public void Unplayed_challenges_are_named_as_the_language_does(string language, string names)
    {
        LocalText.Language = language;
        // The 5 names no challenge and is left out.
        Assert.Equal(names, WorldCupTopController.FormatUnplayedChallengeNames([11, 5, 12]));
    }

    /// <summary>
    /// From the 4th to the 20th are 16 days. A day past the end counts as 0 and not as -1, and an
    /// end that is no date gives an empty text. The angle brackets in the pattern hold the number
    /// whole, so 116 would not pass for 16.
    /// </summary>
    [Theory]
    [InlineData("2026-06-04", "2026-06-20", ">16<")]
    [InlineData("2026-06-21", "2026-06-20", ">0<")]
    [InlineData("2026-06-04", "soon", "^$")]
    public void Days_left(string today, string end, string pattern) =>
        Assert.Matches(pattern, ContestTexts.FormatDaysLeft(today, end));

    [Fact]
    public void English_places_have_their_endings()
    {
        LocalText.Language = "English";
        // 11, 13 and 112 take "th" in spite of their last digit, while 42 follows its 2.
        int[] places = [1, 2, 3, 4, 11, 13, 42, 112];
        Assert.Equal("st nd rd th th th nd th", string.Join(' ', places.Select(ContestTexts.PlaceUnit)));
    }

    [Fact]
    public void The_chart_begins_at_the_upper_left_goes_clockwise_and_keeps_within_its_box()
    {
        var chart = Hand.NewScreen().Add(new WorldCupRadarChartGraphic());
        chart.SetValues([1.7f, -3, 0.5f]);
        // The centre is 0.50 0.50. The value 1.7 is cut to 1 and reaches the full radius, -3 is
        // cut to 0 and stays in the centre, and 0.5 goes half way. Axis 3 has no value and counts
        // as 0.
        Assert.Equal(["0.18 0.88", "0.50 0.50", "0.66 0.69", "0.50 0.50"], Enumerable.Range(0, 4).Select(Corner));
        chart.SetRevealProgress(0.5f);
        // Half revealed, the corner is half as far from the centre: 0.18 lies 0.32 to the left of
        // it, so 0.34 lies 0.16.
        Assert.Equal("0.34 0.69", Corner(0));

        string Corner(int axis) => $"{chart.CornerOf(axis).X:0.00} {chart.CornerOf(axis).Y:0.00}";
    }

    /// <summary>
    /// Keeps the order in which the facts are passed, so the expected strings must list their words
    /// in that order too.
    /// </summary>
    private static string Words(params (bool Holds, string Word)[] facts) =>
        string.Join(' ', facts.Where(fact => fact.Holds).Select(fact => fact.Word));
}
