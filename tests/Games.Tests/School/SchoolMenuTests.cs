/*
 * Plays through the menus of several editions as a child would, with taps, swipes, keys and waits,
 * and looks at the scene, the page and the profile that result. The constructor registers the
 * scenes and saves a user in slot 0; most tests then call Open, which chooses the edition and
 * builds its menu anew, and find components with Below. Edition, scene, profile and preferences
 * are static, so a test sets what it needs before it opens the menu.
 */
using System.Numerics;
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.UI;
using Brelvox.UI.School;
using DataController;
using DataController.Sql;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>The menus of the editions with the real games behind them.</summary>
public sealed class SchoolMenuTests : IAsyncDisposable
{
    private readonly OnlineGame game = new(withGames: false) { FramesPerLook = 10 };
    /// <summary>
    /// Gathers what is logged during a test, so that a play can be shown to raise no error and not
    /// to mention the server.
    /// </summary>
    private readonly HeardLog log = new();

    public SchoolMenuTests()
    {
        ScreenTemplate.RegisterAll();
        // An empty scene is enough here: the tests only ask whether the start scene has become the
        // current one.
        Scenes.Register(SceneName.SCHOOL_START, _ => { });
        LocalProfiles.SaveNewUser(0, "ミカ");
    }

    /// <summary>
    /// Three routes times three faults make nine cases.
    /// </summary>
    public static MatrixTheoryData<string, string> BadLines =>
        new([Urls.SIGN_UP, Urls.SIGN_IN, Urls.USER_CREATE], ["503", "garbage", "empty"]);

    private static int Page => Below<GamePages>().Index + 1;

    [Theory]
    [InlineData(AppVersion.JapanClassroom, 166, "13 Normal, 7 Expert, 2 Junior")]
    [InlineData(AppVersion.Dravel, 32, "4 Normal")]
    [InlineData(AppVersion.Cambodia, 114, "3 Normal, 8 ToB, 4 Expert")]
    public void With_all_games_there_each_section_begins_on_a_page_of_its_own(AppVersion edition, int tiles, string sections)
    {
        var pages = GameTable.Pages(SchoolMenu.GamesOf(edition).Games);

        // A game may stand on more than one tile, so it is counted once by its qtype.
        Assert.Equal(tiles, pages.SelectMany(page => page).DistinctBy(tile => tile.Qtype).Count());
        // A page counts for the type of its first tile. A section that began in the middle of a
        // page would be counted under the one before it, and the numbers would no longer match.
        // For JapanClassroom they add up to 22 pages.
        Assert.Equal(sections, string.Join(", ", pages.CountBy(page => page[0].Type).Select(run => $"{run.Value} {run.Key}")));
    }

    /// <summary>
    /// The button is the number in the name of the stage's node, the stage is the key of its score.
    /// They must belong together: button 1 of findshape is junior, while button 2 of rivermaze is
    /// normal.
    /// </summary>
    [Theory]
    [InlineData(AppVersion.JapanClassroom, "rivermaze", 2, Stage.normal)]
    [InlineData(AppVersion.JapanClassroom, "findshape", 1, Stage.junior)]
    [InlineData(AppVersion.VelmontKids, "piping", 4, Stage.veryhard)]
    public async Task A_play_leads_from_its_tile_to_a_best_score_and_back_to_its_page(
        AppVersion edition,
        string qtype,
        int button,
        Stage stage
    )
    {
        Open(edition);
        LeafTo(qtype);
        Hand.Tap(qtype);
        Assert.Equal(0, StarsOn(button));
        // Seven seconds take the play past its countdown, so that the solver finds a running game.
        Hand.Tap($"stage {button}", thenWait: 7);
        Assert.Null(new SolvingFinger(Hand.Step).Solve());
        await game.Tap("もどる");
        // Nothing leafs here, so the tile can be touched only if the menu has come back on the
        // page it was left on.
        await game.Until(() => Hand.CanTouch(qtype));

        var best = SchoolProfile.Instance.BestScoreOfStage(qtype, stage)!.Value;
        Assert.True(best > 0);
        Hand.Tap(qtype);
        // The expected stars are worked out from the stored score, so the test holds for whatever
        // score the solver reaches.
        Assert.Equal(SqlGame.GetStarCount(stage, best), StarsOn(button));
        Assert.DoesNotContain(log.Lines, line => line.Contains(Urls.SERVER_URL, StringComparison.Ordinal));
        Assert.Empty(log.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_monitor_play_that_is_given_up_ends_in_the_monitors_menu(bool duringCountdown)
    {
        Open(AppVersion.Monitor);
        Below<MonitorMenu>().OnClickedGameElement("rivermaze", 4, ClassType.Monitor);
        Hand.Pass();
        // One second is still within the countdown, seven are past it.
        Hand.Tap("stage 1", thenWait: duringCountdown ? 1 : 7);
        Assert.Equal(SceneName.SCENE_DEVELOP, Scenes.Current);

        Hand.Back();
        // During the countdown the back key alone leaves the play. Later it only opens a menu,
        // where giving up has to be chosen and then confirmed.
        if (!duringCountdown)
        {
            await game.Tap("プレイ/やめる");
            await game.Tap("やめる");
        }
        Hand.Pass(1);

        Assert.Equal(SceneName.MONITOR_MENU, Scenes.Current);
    }

    [Fact]
    public void Swipes_the_wheel_and_the_keys_turn_pages_but_not_under_a_window_and_the_next_child_begins_at_the_first()
    {
        Open(AppVersion.JapanClassroom);
        // On the first page a swipe to the right has nowhere to go, and 60 to the left is too
        // short to turn a page. The long swipe, the wheel and the key then turn one page each,
        // from 1 to 4.
        Swipe(300);
        Swipe(-60);
        Assert.Equal(1, Page);
        Swipe(-300);
        World.Current.Input.WheelTurned(1);
        Hand.Strike(Key.Right);
        Hand.Pass();
        Assert.Equal(4, Page);

        // The open window keeps the arrow key from the pages, and the back key closes that window
        // without leaving the menu.
        Hand.Tap("quit button");
        Hand.Strike(Key.Right);
        Hand.Back();
        Assert.Equal(4, Page);

        Hand.Tap("back button", thenWait: 1);
        Assert.Equal(SceneName.SCHOOL_START, Scenes.Current);
        Open(AppVersion.JapanClassroom);
        Assert.Equal(1, Page);
    }

    [Fact]
    public void A_held_arrow_moves_only_the_numbers_and_they_stay_there()
    {
        Open(AppVersion.JapanClassroom);
        Hand.Hold("scroll right", 0.55);
        Open(AppVersion.JapanClassroom);
        Assert.Equal(1, Page);
        // Holding for 0.55 seconds makes three steps of 0.08, so the strip stands at 0.24. It
        // keeps that place when the menu is built again, though the page is still the first.
        Assert.Equal(3 * 0.08f, Below<PageStrip>().Position, 3);
        var strip = Below<PageStrip>().Node;
        // The outer edge of a number, its centre plus half its zoomed width, must lie within half
        // the strip's width, with 0.1 to spare for rounding. Faces whose parent has zoom 0 can't
        // be seen and are left out.
        foreach (var face in strip.AllBelow<Image>().Select(image => image.Node).Where(face => face.Parent!.Zoom > 0))
            Assert.True(MathF.Abs(face.CanvasCentre.X) + face.Size.X * face.Parent!.Zoom / 2 <= strip.Size.X / 2 + 0.1f);

        Hand.Hold("scroll left", 2);
        Open(AppVersion.Dravel);
        Assert.False(Hand.Sees("scroll right"));
    }

    [Fact]
    public async Task With_its_homework_done_a_child_gets_no_stage_but_the_challenge_as_the_same_guest_each_time()
    {
        // Stands for the sign-in of the class, which has to outlast the guest's own sign-in for
        // the challenge.
        Preferences.Set(PlayerPrefsKey.TOKEN, "of the class");
        SchoolProfile.profile = new HomeworkDone();
        Open(AppVersion.JapanClassroom);
        Hand.Tap("puzzle");
        Assert.True(Hand.Sees("PC/nomoreplayserror"));
        Assert.False(Hand.Sees("stage 1"));
        Hand.Tap("とじる");
        LeafTo("challenge");

        var guests = new List<int>();
        // The first and the third are separate objects for the same child, so the guest has to be
        // remembered outside the profile object. The local child between them must get another
        // guest.
        foreach (var profile in (Profile[])[new HomeworkDone(), new School.Sql.LocalProfile(0), new HomeworkDone()])
        {
            SchoolProfile.profile = profile;
            await game.Tap("challenge");
            await game.Until(() => Scenes.Current == SceneName.SCENE_CHALLENGE);
            Hand.Pass(2);
            Assert.False(Hand.Sees("status"));
            guests.Add(BaseResponse.UserId);
            Below<UI.Challenge.ChallengeMenu>().OnPressedBack();
        }

        Assert.True(guests[0] == guests[2] && guests[0] != guests[1]);
        Assert.Equal("of the class", Preferences.Text(PlayerPrefsKey.TOKEN));
        Assert.False(Preferences.Has(PlayerPrefsKey.ACCOUNT_ID));
        await game.Until(() => Hand.CanTouch("challenge"));
    }

    [Theory]
    [MemberData(nameof(BadLines))]
    public async Task A_bad_line_on_the_way_to_the_challenge_leaves_the_child_in_the_menu_to_try_again(string route, string fault)
    {
        Open(AppVersion.JapanClassroom);
        // A guest whom the server has forgotten takes all three routes.
        Preferences.Set("CHALLENGE_GUEST_slot0", "1234 5678");
        // The fault stays on the route until it is cleared, so it has to be set before the tap
        // that starts the sign-in.
        game.House.Server.Faults.Set(route, fault);
        Below<SchoolMenu>().OnClickedPageButton(19, scrollAnim: false);
        await game.Tap("challenge");
        await game.Tap("通信エラー/やめる");

        game.House.Server.Faults.Clear(route);
        // The same menu is used again without reopening it: the failure must have left the tile
        // ready for another tap.
        await game.Tap("challenge");
        await game.Until(() => Scenes.Current == SceneName.SCENE_CHALLENGE);
        // The guest bears the name that the constructor saved in slot 0.
        Assert.Equal("ミカ", BaseResponse.Nickname);
    }

    [Fact]
    public void A_child_without_a_name_is_called_a_guest()
    {
        LocalProfiles.RemoveUser(0);
        Open(AppVersion.Dravel);
        Assert.True(Hand.Sees("PC/ゲスト"));
    }

    [Fact]
    public async Task Loading_all_games_beforehand_ends_on_the_title()
    {
        Edition.Choose(AppVersion.Pellak);
        await game.Do(SchoolStartPre.LoadAllAssets);
        Hand.Pass();
        Assert.Equal(SceneName.SCHOOL_START, Scenes.Current);
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Eight_taps_in_their_order_silence_the_program_and_a_wrong_one_is_no_first_one()
    {
        Open(AppVersion.Dravel);
        var audio = AudioManager.Instance!;
        // The order is LRRLLLRL. Here the second L breaks the run and begins no new one; if it
        // counted as a first tap, the last eight would complete the order and turn the sound off.
        // Each completed order switches between off and on.
        TapSides("LLRRLLLRL");
        Assert.True(audio.online);
        TapSides("LRRLLLRL");
        Assert.False(audio.online);
        TapSides("LRRLLLRL");
        Assert.True(audio.online);
    }

    [Fact]
    public void The_kids_store_asks_before_it_quits_returns_from_its_about_page_and_starts_as_its_one_child()
    {
        Edition.Choose(AppVersion.VelmontKids);
        Scenes.Load(Edition.FirstScene);
        Hand.Pass(1);
        // The back key opens the question and, pressed again, closes it, so the answers alternate.
        foreach (var asks in (bool[])[true, false, true, false])
        {
            Hand.Back();
            Assert.Equal(asks, Hand.Sees("ゲーム終了メッセージ"));
        }

        Hand.Tap("キッズ/これはなに", thenWait: 1);
        Hand.Tap("scroll button", thenWait: 1.5);
        Assert.Equal(0, World.Current.Scene.Find("skills")!.CanvasCentre.Y, 1);
        Hand.Back();
        Hand.Pass();
        Hand.Tap("キッズ/スタート", thenWait: 1.5);
        Assert.Equal((SceneName.VELMONT_MENU, "VelmontKids"), (Scenes.Current, SchoolProfile.Instance.GetName()));

        Hand.Tap("piping");
        // The first back closes only the window of the game; the second leaves the menu for the
        // start.
        Hand.Back();
        Assert.True(Hand.CanTouch("piping"));
        Hand.Back();
        Assert.Equal(SceneName.VELMONT_START, Scenes.Current);
    }

    /// <summary>
    /// The framework makes a new instance for each test case, so this and the constructor enclose
    /// every single case.
    /// </summary>
    public ValueTask DisposeAsync()
    {
        log.Dispose();
        return game.DisposeAsync();
    }

    private static T Below<T>()
        where T : Component => World.Current.Scene.GetBelow<T>()!;

    /// <summary>
    /// The edition is chosen first because the menu scene is read from it. Opening the same edition
    /// again builds a new menu, which tests use to see what outlasts the old one.
    /// </summary>
    private static void Open(AppVersion edition)
    {
        Edition.Choose(edition);
        SceneLoader.Instance.Replace(Edition.MenuScene, true);
        Hand.Pass(1.5);
    }

    /// <summary>
    /// Leafs forward only, one page a turn, until the tile can be touched. A tile already in reach
    /// costs no turn, and one on an earlier page should not be looked for in this way.
    /// </summary>
    private static void LeafTo(string qtype) =>
        Hand.Until(
            () =>
            {
                if (Hand.CanTouch(qtype))
                    return true;
                Hand.Strike(Key.Right);
                Hand.Pass();
                return false;
            },
            qtype
        );

    /// <summary>
    /// Counts the images that show the star picture. The stage window must be open, or the button
    /// isn't found.
    /// </summary>
    private static int StarsOn(int button) =>
        World.Current.Scene.Find($"stage {button}")!.AllBelow<Image>().Count(image => image.Picture == Make.Art("icons/star"));

    /// <summary>
    /// A negative way drags to the left and so turns to the next page. Press and move get a frame
    /// each, so that the input is seen as a drag and not as a single jump.
    /// </summary>
    private static void Swipe(float way)
    {
        var start = new Vector2(200, 200);
        World.Current.Input.PointerPressed(start);
        Hand.Step();
        World.Current.Input.PointerMoved(start with { X = start.X + way });
        Hand.Step();
        Hand.Release();
        Hand.Pass();
    }

    /// <summary>On the frame of the blackboard, where nothing else answers.</summary>
    private static void TapSides(string sides)
    {
        // L taps on the left and any other letter on the right, with a frame between taps to keep
        // them apart.
        foreach (var side in sides)
        {
            Hand.TapAt(new Vector2(side == 'L' ? -900 : 900, 300));
            Hand.Step();
        }
    }

    /// <summary>
    /// A class profile with homework mode on and a count of 0, which together mean that nothing is
    /// left to play. It has no scores and stores none.
    /// </summary>
    private sealed class HomeworkDone : Profile
    {
        public string GetName() => "1-A";

        public int? BestScoreOfStage(string qtype, Stage stage) => null;

        public Task GameFinished(string qtype, Stage stage, int score, SchoolProfile.Finished finished) => Task.CompletedTask;

        public Task Logout() => Task.CompletedTask;

        public int HomeworkCount() => 0;

        public bool HomeworkMode() => true;

        public bool LeftHandMode() => false;
    }
}
