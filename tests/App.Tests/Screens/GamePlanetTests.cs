/*
 * Checks the two planets that show games as tiles, the ordinary one and the premium one. A test
 * alters the shared planet reply or the child, and Land then lays down that reply for both planets
 * and opens the scene asked for. From there it taps tiles and checks windows, scenes and requests.
 * Celebrations, expeditions and the tutorial are handed over through static members, so they must
 * be set before landing to be noticed.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Models;
using Brelvox.UI;
using Brelvox.UI.Menu;
using Brelvox.UI.Premium;
using Brelvox.UI.Zuvaruvide;
using Core;

namespace Brelvox.Tests.Screens;

public sealed class GamePlanetTests() : ScreenTest(Main, Golden, SceneName.MAIN_MENU)
{
    private const string Main = SceneName.SCENE_ZUVARUVIDE,
        Golden = SceneName.SCENE_PREMIUM;
    private const string DayIsOver = "ジンドトピア/きょうはおしまい！またあしたあそんでね！",
        WeekIsOver = "ジンドトピア/こんしゅうはおしまい";
    private const string StageWindow = "stage 1",
        PastResult = "1234";

    /// <summary>
    /// xUnit creates the class anew for each test, so a test may change this reply without touching
    /// the others.
    /// </summary>
    private readonly ZuvaruvideResponse planet = new()
    {
        date = "2026-05-04",
        contents = Games(3),
        content_candidates = [Game("candidate")],
    };

    /// <summary>
    /// The ordinary planet is full with eight games and the premium one with four. An empty premium
    /// planet offers nothing either, yet the child stays on it.
    /// </summary>
    [Theory]
    [InlineData(Main, 7, true)]
    [InlineData(Main, 8, false)]
    [InlineData(Golden, 3, true)]
    [InlineData(Golden, 4, false)]
    [InlineData(Golden, 0, false)]
    public async Task A_planet_offers_more_games_until_it_is_full(string scene, int games, bool offers)
    {
        planet.contents = Games(games);
        await Land(scene);

        Assert.Equal((scene, offers), (Scenes.Current, Shows("choose")));
    }

    /// <summary>
    /// One entry of 1 in the daily list is enough to play, while 0, 2 and an empty list are not.
    /// Under the weekly limit only the weekly number decides: 0 stops the child despite three ones,
    /// and 1 lets it play despite three zeros. A past result opens whatever is left.
    /// </summary>
    [Theory]
    [InlineData(false, new[] { 0, 1, 0 }, false, 21, StageWindow)]
    [InlineData(false, new[] { 0, 2, 0 }, false, 21, DayIsOver)]
    [InlineData(false, new int[0], false, -1, DayIsOver)]
    [InlineData(false, new[] { 1, 1, 1 }, true, 0, WeekIsOver)]
    [InlineData(false, new[] { 0, 0, 0 }, true, 1, StageWindow)]
    [InlineData(true, new[] { 0, 0, 0 }, false, 21, PastResult)]
    public async Task A_tile_opens_what_fits_and_the_back_key_closes_it_before_it_leaves(
        bool isPlayed,
        int[] life,
        bool isWeekly,
        int weekLife,
        string opens
    )
    {
        // Filling in the game and its score turns the blank record that Game supplies into a past
        // result.
        if (isPlayed)
            planet.contents[0].played = new()
            {
                q_type = "game0",
                stage = 1,
                score = 1234,
                rating = 1,
            };
        Child.life = life;
        Child.is_week_limit = isWeekly;
        Child.week_life = weekLife;
        string[] all = [StageWindow, DayIsOver, WeekIsOver, PastResult];
        await Land(Main);

        await Tap("tile 1", thenSeconds: 1);
        // Compares the whole list of visible windows, so a second one opening beside the right one
        // fails too.
        Assert.Equal([opens], all.Where(Shows));
        await PressBackKey();
        Assert.Equal(Main, Scenes.Current);
        await PressBackKey();
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
    }

    [Fact]
    public async Task The_partner_says_aloud_that_the_day_is_over_and_the_music_makes_room()
    {
        // A single 0 leaves nothing to play today, which makes the tile bring the spoken message.
        Child.life = [0];
        await Land(Main);
        var audio = AudioManager.Instance!;

        await Tap("tile 1", thenSeconds: 1);
        Assert.Equal((true, true), (audio.IsPlayingOneShotVoice(), audio.BGM.Volume < 0.1f));
        await PressBackKey();
        await Pass(5);
        // Closing the message has to stop the voice as well, and five seconds are enough for the
        // music to be back at its usual volume.
        Assert.Equal((false, AudioManager.BGM_VOLUME_DEFULT), (audio.IsPlayingOneShotVoice(), audio.BGM.Volume));
    }

    [Fact]
    public async Task A_rocket_is_handed_over_once_before_a_past_result_and_stands_on_the_status_bar()
    {
        planet.contents[0].played = new()
        {
            q_type = "game0",
            stage = 1,
            score = 1234,
        };
        // The stars went from 14 to 16, which passes the 15 that the second rocket needs. The
        // first needs none and so isn't new.
        Child.star = 16;
        BaseResponse.PrevStarCount = 14;
        Answer("/rockets", new RocketResponse { rockets = [new() { rocket_id = 1 }, new() { rocket_id = 2, stars = 15 }] });
        await Land(Main);

        await Tap("tile 1");
        // Waits until the button has grown to full size, so that the back key meets a finished
        // popup.
        await Until(() => Find("close")?.Zoom == 1);
        await PressBackKey();
        await Pass(2);

        var pictures = Find("rocket button")!.AllBelow<Engine.Canvas.Image>().Select(image => image.Picture);
        Assert.Contains(Make.Art("rockets/rocket_02_body"), pictures);

        // The back key has closed what lay in front; and no rocket is handed over twice.
        Assert.True(Shows(PastResult));
        await PressBackKey();
        await Tap("tile 1", thenSeconds: 8);
        Assert.Equal((true, true), (Shows(PastResult), Find("close") is null));
    }

    [Fact]
    public async Task A_planet_without_a_date_and_with_a_gap_in_its_list_still_has_its_games()
    {
        planet.date = "";
        // The empty entry is left out and takes up no tile: two games give tiles 1 and 2 and no
        // third.
        planet.contents = [null!, .. Games(2)];
        await Land(Main);

        Assert.Equal((true, false), (Shows("tile 2"), Shows("tile 3")));
    }

    [Fact]
    public async Task A_reload_shows_the_planet_as_it_is_now()
    {
        planet.contents = Games(2);
        await Land(Golden);
        planet.contents = Games(4);
        var premium = World.Current.Scene.GetBelow<Premium>()!;
        // Laid down again after the change, since the reload sends a new request for the planet.
        Answer("/menu/2", planet);
        premium.Run(premium.Reload);
        await Pass(2);

        // Four games fill the premium planet, so the button for choosing more has to go as the new
        // tiles appear.
        Assert.Equal((true, false), (Shows("tile 4"), Shows("choose")));
    }

    [Fact]
    public async Task A_cleared_stage_is_celebrated_once_and_only_on_its_own_planet()
    {
        // Registered for the premium planet, so the ordinary one must neither play the celebration
        // nor use it up.
        Premium.SetGameForClearedAnimation("game1", 1, 3);
        await Land(Main);
        await Tap("tile 1");
        Assert.True(Shows(StageWindow));

        await Land(Golden);
        // Left before its end, it begins anew.
        await Land(Golden);
        await Tap("tile 1");
        // Tiles take no taps while the celebration runs, and that is how the test tells it has
        // started again.
        Assert.False(Shows(StageWindow));
        await Pass(5);
        await Tap("tile 1");
        Assert.True(Shows(StageWindow));

        // On this third landing the tile answers at once, so the finished celebration was not
        // kept.
        await Land(Golden);
        await Tap("tile 1");
        Assert.True(Shows(StageWindow));
    }

    /// <summary>
    /// Games have three stages, so only stage 3 with all 3 stars earns the crown; one short in
    /// either number doesn't.
    /// </summary>
    [Theory]
    [InlineData(2, 3, false)]
    [InlineData(3, 2, false)]
    [InlineData(3, 3, true)]
    public async Task All_stars_of_the_last_stage_bring_a_crown(int stage, int stars, bool hasCrown)
    {
        Zuvaruvide.SetGameForClearedAnimation("game1", stage, stars);
        await Land(Main);
        await Pass(5);

        // Games are numbered from 0 and tiles from 1, so game1 is on the second tile.
        Assert.Equal(hasCrown, Find("tile 2")!.WithAllBelow().Any(node => node.Name == "crown"));
        Assert.True(Hand.CanTouch("tile 1"));
    }

    [Fact]
    public async Task A_cleared_game_that_has_left_the_planet_is_forgotten()
    {
        Zuvaruvide.SetGameForClearedAnimation("gone", 1, 2);
        await Land(Main);
        await Tap("tile 1");

        Assert.True(Shows(StageWindow));
        // An entry that matches no tile must be dropped, otherwise it would wait for every later
        // visit.
        Assert.Null(ClearedGame.Peek(onPremiumPlanet: false));
    }

    [Fact]
    public async Task An_expedition_waits_for_the_celebration_of_a_tile_that_is_scrolled_into_view()
    {
        planet.contents = Games(30);
        // Game 26 sits on tile 27, far below the first rows, so the shelf has to scroll for the
        // celebration to be seen.
        Zuvaruvide.SetGameForClearedAnimation("game26", 1, 2);
        Launch.IsExpedition = true;
        await Land(Main);
        await Pass(1);

        Assert.Equal(Main, Scenes.Current);
        // Measured from the middle of the shelf, the tile's centre must lie within 260 units up or
        // down.
        Assert.InRange(Find("shelf")!.ToLocal(Find("tile 27")!.CanvasCentre).Y, -260, 260);
        await Until(() => Scenes.Current == SceneName.SCENE_LAUNCH);
    }

    /// <summary>
    /// An empty object counts as success and keeps the child on the planet. A missing reply brings
    /// the error dialog, and giving up there leads to the start.
    /// </summary>
    [Theory]
    [InlineData("{}", Main)]
    [InlineData(null, SceneName.SCENE_STARTPRE)]
    public async Task A_chosen_game_pops_in_unless_the_request_was_given_up(string? reply, string scene)
    {
        Server.Replies["/content_shows"] = reply;
        await Land(Main);
        await Tap("choose");
        await Tap("candidate 1");
        // Prepared before the choice is confirmed, so that the planet fetched afterwards already
        // contains the chosen game as its fourth tile.
        planet.contents = [.. planet.contents, Game("candidate")];
        Answer("/menu/1", planet);
        await Tap("ジンドトピア/これにする", thenSeconds: 2);
        if (reply is null)
            await Tap("通信エラー/やめる", thenSeconds: 2);

        Assert.Contains("POST /users/7/content_shows q_type=candidate", Server.Notes);
        Assert.Equal(scene, Scenes.Current);
        // Full size shows that the new tile's entrance has run to its end.
        if (reply is not null)
            Assert.Equal(1, Find("tile 4")!.Zoom, 0.01);
    }

    [Fact]
    public async Task The_back_key_leaves_the_planet_also_from_the_choice_of_a_game()
    {
        await Land(Main);
        await Tap("choose");
        await Tap("candidate 1");
        await PressBackKey();
        // The key leaves at once, without a stop at the tiles; the button on the screen, used in
        // the next test, returns to them instead.
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
    }

    [Fact]
    public async Task When_today_s_game_was_chosen_the_others_sleep_and_the_tiles_can_be_reached_again()
    {
        // A candidate that can't be played today may still be looked at, but not confirmed.
        planet.content_candidates[0].can_play = false;
        await Land(Main);
        await Tap("choose");
        Assert.True(Shows("ジンドトピア/あしたえらべる"));
        await Tap("candidate 1");
        Assert.False(Hand.CanTouch("ジンドトピア/これにする"));

        Hand.Tap("back button");
        Assert.True(Hand.CanTouch("tile 1"));
    }

    [Fact]
    public async Task A_planet_that_stays_empty_ends_at_the_menu_even_while_the_tutorial_is_due()
    {
        planet.contents = [];
        Answer("/menu", new { user = Child, is_tutorial = true });
        await Land(Main);
        await Pass(3);

        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
        Assert.True(Shows("ジンドトピア/ゲームがない"));
        // An empty planet is asked for three times before the game gives up and returns to the
        // menu.
        Assert.Equal(3, Server.Notes.Count(note => note == "GET /users/7/menu/1"));
    }

    [Fact]
    public async Task The_tutorial_leads_to_the_first_tile_and_ends_at_the_next_visit()
    {
        using var log = new HeardLog();
        TutorialStatus.Progress = TutorialStatus.Status.Finished_Entry;
        await Land(Main);
        // Remembered to show that pointing at the first tile doesn't push either tile out of its
        // place.
        var places = (Find("tile 1")!.CanvasCentre, Find("tile 2")!.CanvasCentre);
        await Listen(1);
        await Tap("tile 2");
        Assert.False(Shows(StageWindow));
        Assert.True(System.Numerics.Vector2.Distance(places.Item1, Find("tile 1")!.CanvasCentre) < 1);
        Assert.Equal(places.Item2, Find("tile 2")!.CanvasCentre);

        await Tap("tile 1");
        Assert.True(Shows(StageWindow));
        await PressBackKey();
        // The first press closes the stage window; the second must not leave the planet while the
        // tutorial is running.
        await PressBackKey();
        Assert.Equal(Main, Scenes.Current);

        await Land(Main);
        await Listen(1);
        await Pass(1);
        await Tap("tile 2");
        Assert.Equal((TutorialStatus.Status.None, true), (TutorialStatus.Progress, Shows(StageWindow)));
        // Over both visits the event may be logged only once.
        Assert.Single(log.Lines, "[event] tutorial progress=show_stage_select");
    }

    /// <summary>The menu would send the child straight back to it.</summary>
    [Fact]
    public async Task Who_leaves_the_tutorial_gets_past_the_menu_to_the_other_children()
    {
        Answer("/menu", new { user = Child, is_tutorial = true });
        TutorialStatus.Progress = TutorialStatus.Status.Finished_Entry;
        await Land(Main);
        await PressBackKey();
        // The menu reply still says the tutorial is due, so stopping at the menu would start a
        // circle.
        await Pass(2);

        Assert.Equal(SceneName.SCENE_START, Scenes.Current);
    }

    [Fact]
    public async Task A_tutorial_without_a_game_to_point_at_leaves_no_child_in_the_dark()
    {
        // The first game is no longer a free one, so the tutorial has no tile to light up. The
        // dark layer must then give way to a tap.
        planet.contents[0].kind = "standard";
        TutorialStatus.Progress = TutorialStatus.Status.Finished_Entry;
        await Land(Main);
        await Listen(1);
        await Pass(1);
        await Tap("black layer");
        await Tap("tile 1");

        Assert.True(Shows(StageWindow));
    }

    [Fact]
    public async Task The_premium_planets_welcome_leaves_the_tiles_usable()
    {
        planet.is_tutorial = true;
        await Land(Golden);
        await Tap("tile 1");

        // Both are visible together, so the welcome lies over the planet without holding back the
        // tap.
        Assert.True(Shows("プレミアム/talk/firstvisit") && Shows(StageWindow));
    }

    private static ZuvaruvideResponse.Content[] Games(int count) =>
        [.. Enumerable.Range(0, count).Select(number => Game($"game{number}"))];

    /// <summary>
    /// A free, playable game not yet played: its record is blank and only the first of its three
    /// stages is open. Tests change single fields from here.
    /// </summary>
    private static ZuvaruvideResponse.Content Game(string qtype) =>
        new()
        {
            q_type = qtype,
            kind = "free",
            can_play = true,
            star_cnt = [0, 9],
            played = new(),
            stages = [new() { number = 1, can_play = true }, new() { number = 2 }, new() { number = 3 }],
        };

    /// <summary>
    /// Puts the child into the reply last, so changes a test has made to it are included, and
    /// answers for both planets whichever scene is opened.
    /// </summary>
    private Task Land(string scene)
    {
        planet.user = Child;
        Answer("/menu/1", planet);
        Answer("/menu/2", planet);
        return Open(scene);
    }
}
