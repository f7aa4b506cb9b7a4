/*
 * Plays through the weekly game screen with a scripted server reply: the first-visit messages, the
 * card draw, the list of stages, today's result and the ways back. The constructor builds a plain
 * week, each test alters it or the child, and Visit turns it into the server's answer and opens
 * the screen. Alterations must therefore come before Visit. After that the tests tap by name or
 * text and read the labels, the current scene and the requests the server has noted.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Models;
using Brelvox.UI.Vazirorerez;

namespace Brelvox.Tests.Screens;

public sealed class VazirorerezTests : ScreenTest
{
    private const string Words = "ヴァジロレレズ/";

    /// <summary>
    /// By default stage 101 has reached its target of 60, 102 stands at 45 of 60, and 103 and 104
    /// are locked.
    /// </summary>
    private readonly VazirorerezResponse week;

    public VazirorerezTests()
        : base(SceneName.SCENE_VAZIROREREZ) =>
        week = new()
        {
            user = Child,
            dummy_contents = ["a", "b", "c", "d"],
            content = new()
            {
                q_type = "Mix",
                stages = [StageOf(101, 60), StageOf(102, 45), StageOf(103, 0, false), StageOf(104, 0, false)],
            },
        };

    private string IntroductionKey => PlayerPrefsKey.FIRST_TIME_VISIT_VAZIROREREZ + Child.user_id;
    private int DrawReports => Server.Notes.Count(note => note.Contains("/menu/7/open"));

    /// <summary>
    /// Each part waits for a message to be tapped away: the letter, then last week's place, 12,
    /// then the cards. The introduction key is gone after the first message, and the draw is
    /// reported only after the message that follows it.
    /// </summary>
    [Fact]
    public async Task A_first_visit_brings_letter_ranking_and_draw_in_turn_and_reports_one_card()
    {
        Preferences.Set(IntroductionKey, 1);
        (week.is_tutorial, week.is_first, week.last_week_content, week.last_week_ranking) = (true, true, "boss", 12);
        await Visit();
        await Listen(1);
        await Pass(2);
        Assert.False(Preferences.Has(IntroductionKey));
        Assert.False(Shows("閉じる"));
        await Close();

        Assert.False(Shows("12"));
        await Listen(1);
        await Until(() => Shows("閉じる"));
        Assert.True(Shows("12"));
        await PressBackKey();

        await Listen(1);
        await Pass(0.5);
        // The second tap falls while the first card is turning and must not count: card 4 gets the
        // game, and the others take a, b, c and d in order.
        await Tap("card 4", thenSeconds: 0.2);
        await Tap("card 1", thenSeconds: 6);
        Assert.Equal(["a", "b", "c", GameTexts.NameOf("mix"), "d"], CardFaces());
        Assert.Equal(0, DrawReports);
        await Listen(1);
        await Pass(1);
        Assert.Equal(1, DrawReports);
        Assert.True(Hand.CanTouch("weekly game"));
    }

    /// <summary>
    /// With either last week's game or the place missing, no ranking comes before the cards. Too
    /// few other contents are made up for: a single "a" fills four cards, and an empty list leaves
    /// the week's own game on all of them. The introduction key survives, since this reply is no
    /// tutorial.
    /// </summary>
    [Theory]
    [InlineData("", 3, new[] { "a" }, "a")]
    [InlineData("boss", 0, new string[0], null)]
    public async Task Without_a_place_the_draw_comes_at_once_and_fills_all_cards(
        string lastGame,
        int place,
        string[] others,
        string? face
    )
    {
        Preferences.Set(IntroductionKey, 1);
        (week.is_first, week.last_week_content, week.last_week_ranking, week.dummy_contents) = (true, lastGame, place, others);
        await Visit();
        Assert.True(Shows(Words + "相棒メッセージ1"));
        Assert.True(Preferences.Has(IntroductionKey));
        await Listen(1);
        await Pass(0.5);
        await Tap("card 1", thenSeconds: 6);
        Assert.Equal(Enumerable.Repeat(face ?? GameTexts.NameOf("mix"), 4), CardFaces().Skip(1));
    }

    /// <summary>
    /// The share is best / target in whole percent: 45 of 60 gives 75. 29 of 100 is a rounding
    /// trap, as 29 / 100.0 * 100 falls just short of 29 in doubles. A best of 0 gives a dash, even
    /// with a target of 0, and a reached target gives the clear text and a crown on the weekly
    /// game.
    /// </summary>
    [Theory]
    [InlineData(45, 60, "75 <size=41>%</size>")]
    [InlineData(29, 100, "29 <size=41>%</size>")]
    [InlineData(0, 60, "- <size=41>%</size>")]
    [InlineData(0, 0, "- <size=41>%</size>")]
    [InlineData(60, 60, "クリア！")]
    public async Task A_stage_tells_how_near_its_target_is(int best, int target, string text)
    {
        week.content!.stages[0] = StageOf(101, best, target: target);
        await Visit();
        Assert.Contains(text, TextsOf("stage 1"));
        Assert.Equal(best == 60, Find("weekly game")!.WithAllBelow().Any(node => node.Name == "crown"));
    }

    [Fact]
    public async Task An_open_stage_starts_the_game_and_a_locked_one_does_not()
    {
        await Visit();
        await Tap("weekly game");
        Assert.False(Shows("stage 4"));
        // The locked stage goes first, because the open one leaves the screen for the game.
        await Tap("stage 3", thenSeconds: 1.5);
        Assert.Equal(SceneName.SCENE_VAZIROREREZ, Scenes.Current);
        await Tap("stage 2", thenSeconds: 1.5);
        Assert.Equal(SceneName.SCENE_GAME, Scenes.Current);
    }

    /// <summary>
    /// The two ways back differ here: the button brings the weekly game back to the middle of the
    /// screen, while the key goes straight to the main menu.
    /// </summary>
    [Fact]
    public async Task From_the_stages_the_button_goes_down_and_the_key_leaves()
    {
        await Visit();
        await Tap("weekly game");
        await Tap("back button");
        Assert.InRange(Find("weekly game")!.CanvasCentre.Y, -100, 100);
        await Tap("weekly game");
        await PressBackKey();
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
    }

    /// <summary>
    /// The week limit brings its own message even though life still holds a 1. Without it, [0, 2]
    /// has no 1 left and ends the day, although week_life is 5.
    /// </summary>
    [Theory]
    [InlineData(false, "ジンドトピア/きょうはおしまい！またあしたあそんでね！")]
    [InlineData(true, "ジンドトピア/こんしゅうはおしまい")]
    public async Task Without_a_life_the_stages_stay_out_of_reach(bool isWeekLimit, string message)
    {
        (Child.is_week_limit, Child.week_life, Child.life) = isWeekLimit ? (true, 0, [1]) : (false, 5, (int[])[0, 2]);
        await Visit();
        await Tap("weekly game");
        Assert.True(Shows(message));
    }

    /// <summary>
    /// Percentages use the target of the stage played: 45 of 60 is 75 now, and the earlier best of
    /// 30 is 50. A score of 70 is past the target and shows no percentage, and of these only rating
    /// 2 brings the crown. Stage 77 is not in the list, so it shows 0 and no earlier best.
    /// </summary>
    [Theory]
    [InlineData(102, 1, 45, "75<size=45>%</size>", "50<size=20>%</size>", false)]
    [InlineData(102, 2, 70, null, "50<size=20>%</size>", true)]
    [InlineData(102, 0, 70, null, "50<size=20>%</size>", false)]
    [InlineData(77, 1, 45, "0<size=45>%</size>", null, false)]
    public async Task Todays_result_stands_in_for_the_stages(
        int stage,
        int rating,
        int score,
        string? now,
        string? before,
        bool isCrowned
    )
    {
        week.played = new()
        {
            q_type = "mix",
            stage = stage,
            rating = rating,
            score = score,
            before_best_score = 30,
        };
        await Visit();
        // Twice, because the key must close the result without using it up; only the press after
        // that leaves the screen.
        for (var time = 0; time < 2; time++)
        {
            await Tap("weekly game");
            Assert.Equal(now, Texts.SingleOrDefault(text => text.Contains("<size=45>")));
            Assert.Equal(before, Texts.SingleOrDefault(text => text.Contains("<size=20>")));
            Assert.Equal(isCrowned, Shows("streamer_tint"));
            await PressBackKey();
        }
        await PressBackKey();
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
    }

    /// <summary>
    /// A ranking of -1 means no place and shows a dash and no ranking button, while 0 is a place
    /// like any other. Of the ratings tried, only 5 has a picture.
    /// </summary>
    [Theory]
    [InlineData(-1, 9, "-")]
    [InlineData(0, 0, "0")]
    [InlineData(3, 5, "3")]
    public async Task The_omega_stage_shows_a_place_only_when_there_is_one(int ranking, int rating, string place)
    {
        week.content!.stages[3] = new()
        {
            number = 104,
            can_play = true,
            best_score = 410,
            ranking = ranking,
        };
        week.played = new()
        {
            q_type = "mix",
            stage = 104,
            score = 380,
            rating = rating,
            ranking = ranking,
        };
        await Visit();
        Assert.Equal(
            ["410", place],
            World.Current.Scene.AllBelow<Label>().Where(label => label.Node.Name == "figure").Select(label => label.Text)
        );
        await Tap("weekly game");
        Assert.True(Shows("380"));
        Assert.Equal(rating == 5, Shows($"rating_{rating}"));
        Assert.Equal(ranking >= 0, Shows("プレイ/ランキング"));
        if (ranking < 0)
            return;
        await Tap("プレイ/ランキング");
        Assert.Contains(place, TextsOf("ranking"));
    }

    [Fact]
    public async Task The_omega_stage_is_revealed_once_and_nothing_takes_taps_meanwhile()
    {
        Vazirorerez.ShouldPlayOmegaAnimation = true;
        await Visit();
        // Tap hits the spot whatever lies above it, so this one lands during the reveal. The view
        // resting on stage 4 afterwards shows that it did nothing.
        await Tap("stage 1", thenSeconds: 2);
        Assert.InRange(Find("stage 4")!.CanvasCentre.Y, 0, 300);
        await Pass(4);
        Assert.False(Vazirorerez.ShouldPlayOmegaAnimation);
        Assert.InRange(Find("weekly game")!.CanvasCentre.Y, -100, 100);
        Assert.True(Hand.CanTouch("weekly game"));
    }

    [Fact]
    public async Task A_reply_without_a_game_leads_back()
    {
        week.content = null;
        await Visit();
        await PressBackKey();
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
    }

    private static ZuvaruvideResponse.Stage StageOf(int number, int best, bool canPlay = true, int target = 60) =>
        new()
        {
            number = number,
            best_score = best,
            target_score = target,
            can_play = canPlay,
        };

    private static IEnumerable<string> TextsOf(string what) => Find(what)!.AllBelow<Label>().Select(label => label.Text);

    /// <summary>
    /// Single throws unless a card carries exactly one label, so an unturned or doubled face fails
    /// the test as well.
    /// </summary>
    private static IEnumerable<string> CardFaces() => Enumerable.Range(1, 5).Select(card => TextsOf($"card {card}").Single());

    /// <summary>
    /// The week is serialized here, so later changes to it do not reach the screen. The route ends
    /// in the child's id, 7.
    /// </summary>
    private Task Visit()
    {
        Answer("/menu/7", week);
        return Open(SceneName.SCENE_VAZIROREREZ);
    }

    private async Task Close()
    {
        await Until(() => Shows("閉じる"));
        await Pass(0.3);
        await Tap("閉じる");
    }
}
