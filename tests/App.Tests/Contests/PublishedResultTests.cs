/*
 * Plays the world cup popup and the monthly popup forward in small steps of time and checks which
 * texts, places and buttons are there at each moment. xUnit builds a new object for each test
 * case, so the screen, the challenges and the result are fresh and a test may change them before
 * it shows a popup. Labels are found by the name of their node through TextOf, which Scores uses
 * too, and AlphaOf tells whether a group has begun to appear. The popups report back through
 * onPopupClosed, which raises closings, so a test can tell a real closing from a reveal that was
 * merely replaced or broken off.
 */
using System.Globalization;
using System.Numerics;
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Models;
using Brelvox.Tools;
using Brelvox.UI.Rivozora;
using DataController;
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.Tests.Contests;

/// <summary>Both result popups on a bare screen, under a clock turned by hand.</summary>
public sealed class PublishedResultTests
{
    private const string Start = "2026-06-01",
        End = "2026-06-20",
        Total = "diziz/ごうけい",
        Score = "プレイ/スコア";

    private readonly Node screen = Hand.NewScreen();
    /// <summary>
    /// The three cases a score can be in: 1200 with status 1 is shown as "1,200", 50 with status 0
    /// is shown as "-" in spite of its number, and 34 stays as it is.
    /// </summary>
    private readonly Category[] challenges =
    [
        new()
        {
            status = 1,
            result = 1200,
            contents = [new() { point = 10 }],
        },
        new() { status = 0, result = 50 },
        new() { status = 1, result = 34 },
    ];
    /// <summary>
    /// Each number is different, so a label that reads the wrong field is noticed: 5 can only be
    /// the age group's place and 7 only that of the second monthly course.
    /// </summary>
    private readonly Result result = new()
    {
        result = 1234,
        rank = 3,
        grade = 14,
        count = new() { total = 12345 },
        rankings = new() { age_group_ranking_num = 5, monthly2_ranking_num = 7 },
    };
    private int closings;

    /// <summary>
    /// Built anew at each reading but around the same result object, so a test that changes result
    /// first gets the change in its outcome.
    /// </summary>
    private WorldCupOutcome Outcome => new(7, "ミカ", "", Start, End, challenges, result);

    /// <summary>
    /// The three challenge scores and the total in one line, such as "1,200 - 34 1,234". A label
    /// that is not found adds an empty piece, which leaves two spaces in a row or one at an end.
    /// </summary>
    private static string Scores =>
        string.Join(' ', ((string[])["challenge score 1", "challenge score 2", "challenge score 3", Total]).Select(TextOf));

    [Fact]
    public void A_world_cup_is_revealed_on_its_schedule()
    {
        var popup = RevealWorldCup();
        var chart = screen.GetBelow<WorldCupRadarChartGraphic>()!;
        // Taken right after the reveal was started, as the times of the schedule count from there.
        var start = GameTime.Real;
        (double At, Func<bool> Holds)[] schedule =
        [
            (1.2, () => TextOf("challenge score 1") == "1,200"),
            (1.8, () => TextOf("challenge score 2") == "-"),
            (2.4, () => TextOf("challenge score 3") == "34"),
            (3.4, () => TextOf(Total) == "1,234"),
            (3.8, () => AlphaOf("award") > 0),
            (4.6, () => chart.CornerOf(0) != new Vector2(0.5f)),
            (5.6, () => AlphaOf("participants") > 0),
            (5.8, () => AlphaOf("ranking summary") > 0),
            (6.0, () => AlphaOf("tabs") > 0),
            (6.4, () => Hand.CanTouch("close") || Hand.CanTouch("プレイ/ランキング")),
        ];
        // The steps are awaited one after the other, so the list must stay in order of time. A
        // step that came early would be found fulfilled at the time of the one before it and fail:
        // the nearest neighbours are 0.2 s apart, and only 0.07 s is allowed.
        foreach (var (at, holds) in schedule)
        {
            Hand.Until(holds, $"the step at {at} s");
            Assert.Equal(at, GameTime.Real - start, 0.07);
        }
        // There is a place for the age group, 5, but none under the first name: TextOf gives null
        // where no label has that name.
        Assert.Equal(("12,345", null, "5"), (TextOf("participants 1"), TextOf("place 1"), TextOf("place 2")));
        Hand.Tap("close");
        Assert.Equal((1, false), (closings, popup.Node.IsActive));
    }

    [Fact]
    public void A_reveal_that_is_cut_short_leaves_nothing_running()
    {
        var popup = RevealWorldCup();
        // Stops between the first score at 1.2 s and the second at 1.8 s, with most of the reveal
        // still to come.
        Hand.Pass(1.3);
        popup.Hide();
        // Read after Hide, so that any count still running would show as a difference 0.1 s later.
        var frozen = Scores;
        Hand.Pass(0.1);
        Assert.Equal(frozen, Scores);
        Hand.Pass(1);
        Assert.Equal(1, closings);

        popup.ShowWithAnimation(Outcome);
        Hand.Pass(1.3);
        // Shown over a running reveal, and with only the first challenge. The two others must turn
        // to "-", and if the old reveal went on it would write its 34 into the third.
        popup.Show(Outcome with { Categories = challenges[..1] });
        // The step comes after the check, so the first round looks at the popup before a single
        // frame has passed: the plain result has to be complete at once.
        for (var frame = 0; frame < 200; frame++, Hand.Step())
            Assert.Equal(("1,200 - - 1,234", 1), (Scores, AlphaOf("award")));
        // Still 1, from the Hide above: replacing a reveal by a plain result does not count as a
        // closing.
        Assert.Equal((true, 1), (Hand.CanTouch("close"), closings));
    }

    [Theory]
    [InlineData(true, Total, "close")]
    [InlineData(false, Score, "もどる")]
    public void A_reveal_that_fails_gives_way_to_the_plain_result(bool isWorldCup, string score, string wayOut)
    {
        using var log = new HeardLog();
        var culture = new FailingCulture();
        CultureInfo.CurrentCulture = culture;
        // Plain digits ask the culture only for their sign.
        result.result = -42;
        if (isWorldCup)
            RevealWorldCup();
        else
            new MonthlyResultPopup(screen) { onPopupClosed = () => closings++ }.ShowWithAnimation(
                "",
                "",
                Start,
                End,
                null,
                result
            );
        // The first second passes undisturbed, so that the failure hits the running reveal and not
        // the call that starts it.
        Hand.Pass(1);
        // Only one number fails. The flag clears itself, and the plain result that follows can be
        // formatted with the same culture.
        culture.FailsOnce = true;
        Hand.Pass(1.2);

        // Assert.Single also makes sure that the failure is logged once and not again in each
        // frame.
        Assert.Contains("The reveal of a contest's result failed", Assert.Single(log.Errors));
        // The score is there 2.2 s after the start, while the world cup's schedule brings the
        // total at 3.4 s. No closing has been reported, because the child still has to leave by
        // the button.
        Assert.Equal(("-42", 0), (TextOf(score), closings));
        Hand.Tap(wayOut);
        Assert.Equal(1, closings);
    }

    [Fact]
    public void A_panel_that_is_closed_while_it_shakes_opens_in_its_place_again()
    {
        var popup = RevealWorldCup();
        Hand.Pass();
        var panel = OnScreen.Find("result page")!.Parent!;
        // The place at rest has to be read before the shake begins, since it is the measure for
        // the reopened panel.
        var rest = panel.Anchored;
        // Waits for a frame in which the panel is really off its place. Hiding it at rest would
        // prove nothing.
        Hand.Until(() => panel.Anchored != rest, "the shake");
        popup.Hide();
        Hand.Pass();
        popup.Show(Outcome);
        Hand.Pass();
        Assert.Equal(0, Vector2.Distance(rest, panel.Anchored), 0.01);
    }

    [Fact]
    public void Before_the_results_are_out_nothing_is_given_away()
    {
        var popup = new WorldCupResultPopup(screen);
        popup.ShowChallengeScoresOnly(Outcome, "2026-06-21");
        Hand.Pass(1);

        // The challenge with status 0 has to show "???" as well, since a "-" would tell the child
        // something.
        Assert.Equal("??? ??? ??? ???", Scores);
        // A corner at (0.5, 0.5) has not left the middle, so the chart gives no hint of the scores
        // either.
        Assert.Equal(new Vector2(0.5f), screen.GetBelow<WorldCupRadarChartGraphic>()!.CornerOf(0));
        // The day of publication is written with full-width digits: 2026-06-21 becomes ６がつ２１にち.
        Assert.Contains(screen.AllBelow<Label>(), label => label.Text.Contains("６がつ２１にち"));
        Assert.Equal((false, false, true), (Hand.Sees("プレイ/ランキング"), Hand.Sees("participants"), Hand.CanTouch("close")));
    }

    [Fact]
    public void For_the_records_the_scores_count_up_in_half_a_second()
    {
        // A start date that cannot be read as a date must not keep the scores from counting.
        new WorldCupResultPopup(screen).ShowWithPlayerGradesAnimation(Outcome with { StartDate = "someday" });
        // Before the first frame the counts stand at 0, but the challenge without a score has its
        // "-" already and does not count.
        Assert.Equal("0 - 0 0", Scores);
        Hand.Pass(0.55);
        Assert.Equal(("1,200 - 34 1,234", true), (Scores, Hand.CanTouch("close")));
    }

    /// <summary>
    /// Rank 3 has a badge of its own, while 0 and 6 both get the picture for no rank.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(0, false)]
    [InlineData(6, false)]
    public void A_monthly_result_rolls_shows_what_there_is_and_only_then_lets_the_child_go(int rank, bool hasBadge)
    {
        (result.result, result.rank) = (42, rank);
        var popup = new MonthlyResultPopup(screen) { onPopupClosed = () => closings++ };
        popup.ShowWithAnimation("", "", Start, End, new Category { stage = Stage.monthly2 }, result);
        Hand.Pass(1);
        // While the score rolls it has four digits, though it will end as the two digits of 42.
        Assert.Matches(@"^\d{4}$", TextOf(Score));
        Assert.False(Hand.Sees("もどる") || Hand.Sees("course ranking"));

        Hand.Until(() => Hand.CanTouch("もどる"), "the way back");
        // The age group's place is left out although the result holds a 5. The 7 belongs to
        // monthly2, the stage that was passed in.
        Assert.Equal(("42", null, "7"), (TextOf(Score), TextOf("same age ranking"), TextOf("course ranking")));
        Assert.Equal((hasBadge, !hasBadge), (Hand.Sees("rank_3"), Hand.Sees("no rank")));
        // Noted once the button can be touched, to be compared with where it stands when the popup
        // is opened again.
        var placeOfWayBack = OnScreen.Find("もどる")!.CanvasCentre;
        Hand.Tap("もどる");
        Assert.Equal(1, closings);

        // Without a category and a result the popup still opens, with a score of 0, no badge and
        // no place in a course.
        popup.Show("", "", Start, End, null, null);
        // The button starts away from its place and must have arrived 0.3 s later.
        Assert.NotEqual(placeOfWayBack, OnScreen.Find("もどる")!.CanvasCentre);
        Hand.Pass(0.3);
        Assert.Equal(placeOfWayBack, OnScreen.Find("もどる")!.CanvasCentre);
        Assert.Equal(
            ("0", false, false, true),
            (TextOf(Score), Hand.Sees("rank_3"), Hand.Sees("course ranking"), Hand.CanTouch("もどる"))
        );
    }

    [Theory]
    [InlineData(Stage.monthly1, "diziz/月例大会/6さいいかランキング", "6")]
    [InlineData(Stage.monthly2, "diziz/月例大会/7-9さいランキング", "7")]
    [InlineData(Stage.monthly3, "diziz/月例大会/10さいいじょうランキング", "8")]
    public void A_monthly_result_tells_the_place_in_the_child_s_own_course(Stage course, string ranking, string place)
    {
        // Three different places, so that each course can only pass with its own field.
        result.rankings = new()
        {
            monthly1_ranking_num = 6,
            monthly2_ranking_num = 7,
            monthly3_ranking_num = 8,
        };
        new MonthlyResultPopup(screen).Show("", "", Start, End, new Category { stage = course }, result);
        Hand.Pass();
        Assert.Equal((true, place), (Hand.Sees(ranking), TextOf("course ranking")));
    }

    /// <summary>
    /// Rows count from 0, so place 60 is row 59. The place decides where the list opens, the
    /// nickname whether the row is marked: "renamed" is taken to row 59 but finds "child 60" there.
    /// Place 700 is outside the hundred rows and leads nowhere.
    /// </summary>
    [Theory]
    [InlineData("child 60", 60, 59, "child 60")]
    [InlineData("renamed", 60, 59, null)]
    [InlineData("stranger", 700, null, null)]
    public void A_ranking_opens_at_the_own_row_and_marks_no_other(string name, int place, int? middleRow, string? marked)
    {
        var rows = Enumerable
            .Range(1, 100)
            .Select(rank => new RankingResponse.Ranking { nickname = $"child {rank}", ranking = rank });
        new WorldCupRankingGridController(screen, new Vector2(1200, 550), default).SetRankingData(name, place, [.. rows], true);
        Hand.Step();

        if (middleRow is not null)
            Assert.Equal(screen.CanvasCentre.Y, OnScreen.Find($"WorldCupRankingRow_{middleRow}")!.CanvasCentre.Y, 1.0);
        Assert.Equal(marked, Marked());
        if (middleRow is not null)
            screen.GetBelow<RowList>()!.JumpTo(0);
        // The list needs a frame to fill in the rows at its top. None of them may show the mark
        // that belongs to place 60.
        Hand.Step();
        Assert.Null(Marked());
        Assert.Equal((false, true), (Hand.Sees("3"), Hand.Sees("4")));

        // Only nicknames begin with "child", which keeps other labels in the same colour out. Two
        // marked rows would make SingleOrDefault throw.
        string? Marked() =>
            screen
                .AllBelow<Label>()
                .SingleOrDefault(label => label.Text.StartsWith("child") && label.Style.Colour == BaseColors.HIGH_SCORE)
                ?.Text;
    }

    /// <summary>
    /// Searches the whole current scene. Null means that no label has the name, and two labels of
    /// one name throw, so an old popup left beside a new one would not pass unnoticed.
    /// </summary>
    private static string? TextOf(string name) =>
        World.Current.Scene.AllBelow<Label>().SingleOrDefault(label => label.Node.Name == name)?.Text;

    private static float AlphaOf(string name) => OnScreen.Find(name)!.Group().Alpha;

    private WorldCupResultPopup RevealWorldCup()
    {
        var popup = new WorldCupResultPopup(screen) { onPopupClosed = () => closings++ };
        popup.ShowWithAnimation(Outcome);
        return popup;
    }

    /// <summary>Lets the next number that is formatted throw.</summary>
    private sealed class FailingCulture() : CultureInfo("")
    {
        public bool FailsOnce { get; set; }

        /// <summary>
        /// Formatting a number asks the culture for its format here, which makes this the place to
        /// break a reveal from outside.
        /// </summary>
        public override object? GetFormat(Type? formatType)
        {
            if (!FailsOnce)
                return base.GetFormat(formatType);
            FailsOnce = false;
            throw new FormatException();
        }
    }
}
