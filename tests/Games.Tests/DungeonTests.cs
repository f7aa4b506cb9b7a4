/*
 * Plays the dungeon end to end against a server that the tests can make fail. The constructor lays
 * out question files for three games; a test then signs in, gives the user some won rooms, opens
 * the map and enters a tower, mostly through Arrive and Enter. Inside, ClearRoom solves one room
 * and LetTimeRunOut ends the play, after which the map shows the result. Server faults are set by
 * route and stay until cleared, so their place between the steps decides which request fails. The
 * number on the map starts at the old count and grows, so tests read it once when the tower is
 * seen and again when it can be touched.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.HTTP;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Models.Dungeon;
using Brelvox.Questions;
using Brelvox.UI;
using Brelvox.UI.Dungeon;
using Brelvox.UI.Menu;
using Core;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>The dungeon from its map to the treasure room and back: real games, a finger, and the real server.</summary>
public sealed class DungeonTests : IAsyncDisposable
{
    private const string Map = SceneName.SCENE_DUNGEONMAP,
        Start = "ダンジョン/スタート",
        Back = "ダンジョン/もどる",
        StartOver = "ダンジョン/はじめから";

    private readonly OnlineGame game = new(withGames: false);
    private readonly HeardLog log = new();

    /// <summary>
    /// The copied files give the server its towers, and the seed makes chance repeatable. The three
    /// scenes registered with an empty body are places the dungeon leaves for; they only have to
    /// load, so that Scenes.Current can be checked.
    /// </summary>
    public DungeonTests()
    {
        foreach (var qtype in (string[])["rivermaze", "twinmaze", "shadowbox"])
        {
            var folder = Directory.CreateDirectory(Path.Combine(game.House.GamesFolder, "Family", qtype));
            File.Copy(Project.QuestionsOf(GameRules.All[qtype]), Path.Combine(folder.FullName, "questions.json"));
        }
        Chance.Seed(1);
        ScreenTemplate.RegisterAll();
        foreach (var scene in (string[])[SceneName.SCENE_STARTPRE, SceneName.MAIN_MENU, SceneName.SCENE_LAUNCH])
            Scenes.Register(scene, _ => { });
    }

    /// <summary>
    /// Looked up anew on each use, because a component kept from an earlier scene would be stale.
    /// </summary>
    private static DungeonView View => Below<DungeonView>();

    /// <summary>
    /// Both halves are needed: between two rooms the background covers the game although the play
    /// goes on.
    /// </summary>
    private static bool RoomIsOpen => Hand.Sees("restart holder") && !View.background.CoversGame;

    /// <summary>
    /// Minutes come first, so a text starting with "0:" means that less than a minute is left.
    /// </summary>
    private static string Clock => View.Header.Node.Find("stone_plate")!.GetBelow<Engine.Canvas.Label>()!.Text;

    private SolvingFinger Finger => new(Hand.Step);

    /// <summary>
    /// A floor has ten rooms: 10 is still floor 1 and 11 begins floor 2. Room 50 would end floor 5
    /// but is gold and counts as floor 6. 51 matters too, as it is the view's number after the last
    /// room is won.
    /// </summary>
    [Theory]
    [InlineData(0, ColorName.brown, 1)]
    [InlineData(10, ColorName.brown, 1)]
    [InlineData(11, ColorName.blue, 2)]
    [InlineData(30, ColorName.purple, 3)]
    [InlineData(31, ColorName.green, 4)]
    [InlineData(49, ColorName.red, 5)]
    [InlineData(50, ColorName.gold, 6)]
    [InlineData(51, ColorName.gold, 6)]
    public void Only_the_last_room_is_gold(int room, ColorName color, int floor) =>
        Assert.Equal((color, floor), (DungeonColorTable.CalculateColor(room), DungeonColorTable.CalculateFloorNum(room)));

    /// <summary>
    /// Fails for a new enum value whose file name has no effect behind it.
    /// </summary>
    [Fact]
    public void Every_sound_has_its_recipe() =>
        Assert.All(Enum.GetValues<DungeonAudio>(), sound => Assert.NotNull(SoundFiles.Effect(sound.FileName())));

    [Fact]
    public async Task A_whole_tower_is_climbed_from_the_first_visit_to_the_next_tower()
    {
        await game.SignIn(stars: 12);
        await OpenMap();
        await game.Until(() => Hand.Sees("talk_next"));
        await game.Tap(nameof(RadioMessenger));
        await game.Tap("ダンジョン/わかった");

        // The next round starts from the server's count, not from the view, so a room won but not
        // stored shows up in the check after Enter.
        for (var cleared = 0; cleared < 50; cleared = (await Towers())[0].current_clear_count)
        {
            // The clock jumps a day before each climb, since a play costs a life and three plays
            // use them up.
            game.House.Clock.Now = game.House.Clock.Now.AddDays(1);
            await Enter();
            Assert.Equal(cleared + 1, View.currentRoomNum);
            // Short of the clock's end, so that no solving runs into it.
            while (View.currentRoomNum <= 50 && !Clock.StartsWith("0:"))
            {
                Assert.Equal($"{View.currentRoomNum}", View.Header.Counter.ScoreNumber.Text);
                // Compares references: the background must hold the very stage object that
                // ParseStage returns for the room's colour.
                Assert.Same(
                    DungeonStage.ParseStage(DungeonColorTable.CalculateColor(View.currentRoomNum)),
                    View.background.currentStage
                );
                // A second hall would be one left over from an earlier room.
                Assert.Single(View.background.Node.Find("space")!.Children, node => node.Name == "hall");
                ClearRoom();
            }
            // After room 50 the view stands at 51 and the climb is over, so there is no time to
            // run out.
            if (View.currentRoomNum > 50)
                break;
            await LetTimeRunOut();
            await game.Tap(Back);
        }

        await game.Tap(Back);
        await game.Tap("chest");
        await game.Tap("探索帰還/やったね");
        await game.Until(() => Scenes.Current == Map && Hand.CanTouch("tower 2"));
        // The first tower is full and no longer new, and winning it has opened the next one.
        Assert.Equal([("rivermaze", 50, false), ("twinmaze", 0, true)], (await Towers()).Select(Describe));
        Assert.True(Below<DungeonNumber>().IsGold);
        Assert.True(Hand.Sees(ReturnDungeonContentPopup.TowerName("twinmaze", 1)));
        // These static fields carry the result of a play to the map. They must be empty again once
        // it was shown, or the next map would show it a second time.
        Assert.Equal((null, null), (DungeonMap.OldPlayQtype, DungeonMap.NewQtype));
        Assert.Empty(log.Errors);

        static (string, int, bool) Describe(DungeonMapResponse.Dungeon.Dungeons tower) =>
            (tower.q_type, tower.current_clear_count, tower.is_new);
    }

    [Fact]
    public async Task A_wrong_answer_keeps_the_room_and_the_rooms_won_grow_on_the_map()
    {
        await Arrive("shadowbox", rooms: 9);
        await Enter();
        // The name is kept to prove that a miss leaves the same question in place, not just the
        // same room number.
        var question = SolvingFinger.Game!.GetQuestionInfo().name;
        Assert.Null(Finger.Miss());
        Hand.Pass(5);
        Assert.Equal((10, question, true), (View.currentRoomNum, SolvingFinger.Game!.GetQuestionInfo().name, RoomIsOpen));

        ClearRoom();
        ClearRoom();
        await LetTimeRunOut();
        await game.Tap(Back);
        // Waits only until the tower is seen, because the old number 9 has to be read before it
        // grows. Once the tower can be touched it shows 11, in the blue of the second floor.
        await game.Until(() => Scenes.Current == Map && Hand.Sees("tower 1"));
        Assert.Equal("9", Below<DungeonNumber>().Text);
        await game.Until(() => Hand.CanTouch("tower 1"));
        Assert.Equal(
            ("11", DungeonColorTable.ParseColor(ColorName.blue)),
            (Below<DungeonNumber>().Text, Below<DungeonNumber>().currentColor)
        );
        await Enter();
        Assert.Equal(12, View.currentRoomNum);
    }

    [Fact]
    public async Task A_window_closed_in_mid_climb_costs_no_room()
    {
        await Arrive("rivermaze", rooms: 3);
        await Enter();
        await game.Until(() => !Below<GameModel>().StartIncomplete());
        ClearRoom();
        ClearRoom();
        // Loads the map straight from the running play, without the end of the clock or the result
        // popup. The two rooms must still arrive: 3 grows to 5.
        await OpenMap();
        Assert.Equal("3", Below<DungeonNumber>().Text);
        await game.Until(() => Hand.CanTouch("tower 1"));
        Assert.Equal("5", Below<DungeonNumber>().Text);
    }

    [Fact]
    public async Task A_play_without_a_new_room_brings_a_quotation_and_no_growth()
    {
        await Arrive("rivermaze", rooms: 3);
        await Enter();
        await LetTimeRunOut();
        await game.Until(() => Hand.CanTouch(Back));
        // The quotation is drawn by chance, so any of the numbered ones will do, but message and
        // name must belong together.
        Assert.Contains(
            Enumerable.Range(1, DungeonResultPopup.Quotes),
            n => Hand.Sees($"{LocalText.Get($"ダンジョン/Quote/Message/{n}")}\n{LocalText.Get($"ダンジョン/Quote/Name/{n}")}")
        );
        Assert.Null(DungeonMap.OldPlayQtype);
        Hand.Pass();
        Hand.Back();
        await game.Until(() => Scenes.Current == Map);
    }

    [Fact]
    public async Task Between_two_rooms_the_clock_stands_still_through_a_pause_and_the_keys_reach_nothing()
    {
        await Arrive("twinmaze", rooms: 2);
        await Enter();
        Assert.Null(Finger.Solve());
        Assert.True(Finger.WaitUntil(() => View.background.CoversGame));
        Hand.Pass(0.5);
        // Read while the room is covered. Neither the pause nor the five seconds of key presses
        // below may change it.
        var time = Clock;
        Hand.Tap("pause");
        Hand.Tap("プレイ/つづける");
        foreach (var key in (Key[])[Key.Up, Key.Left, Key.Down, Key.Right, Key.Up])
        {
            Hand.Strike(key);
            Hand.Pass(1);
        }
        Assert.True(Finger.WaitUntil(() => RoomIsOpen));
        Assert.Equal(time, Clock);
        // The solver's moves lead to the goal only from the start of the question.
        ClearRoom();
        // The clock must run again once the room is open; a clock that had stopped for good would
        // pass the check before.
        Assert.NotEqual(time, Clock);
    }

    [Fact]
    public async Task Only_the_button_leaves_the_countdown_and_that_takes_no_life()
    {
        await Arrive("rivermaze", rooms: 3);
        await game.Tap("tower 1");
        await game.Tap(Start);
        await game.Until(() => Hand.Sees("countdown"));
        await game.Until(() => Hand.CanTouch("back button"));
        Hand.Pass();
        // The back key must leave the countdown in place, which the tap on the button after it
        // relies on.
        Hand.Back();
        Hand.Pass(0.5);
        Hand.Tap("back button");
        await game.Until(() => Scenes.Current == Map && Hand.CanTouch("tower 1"));
        // The start request is what costs a life, so it must not have been sent.
        Assert.DoesNotContain(log.Lines, line => line.Contains("/dungeons/start"));
    }

    [Fact]
    public async Task The_servers_count_wins_over_the_room_of_the_map()
    {
        await Arrive("rivermaze", rooms: 7);
        // Raised after the map was loaded, so the map still believes in 7 rooms. The play must
        // begin at 23, in the purple of rooms 21 to 30.
        game.House.Server.GiveRooms(BaseResponse.UserId, "rivermaze", 1, 22);
        await Enter();
        Assert.Equal((23, DungeonStage.ParseStage(ColorName.purple)), (View.currentRoomNum, View.background.currentStage));
    }

    [Fact]
    public async Task A_cleared_tower_is_reset_behind_the_gate_and_unlocks_nothing_a_second_time()
    {
        await Arrive("rivermaze", rooms: 50);
        await AskForReset();
        // Until the gate is passed the server must still hold the 50 rooms.
        Assert.Equal(50, (await Towers())[0].current_clear_count);
        var before = Below<DungeonMap>();
        PassGate();
        // The reset loads a new map. Waiting for the old one to die keeps the number from being
        // read off it.
        await game.Until(() => !before.Alive && Hand.CanTouch("tower 1"));
        Assert.Equal("0", Below<DungeonNumber>().Text);

        game.House.Server.GiveRooms(BaseResponse.UserId, "rivermaze", 1, 49);
        await Enter();
        ClearRoom();
        // One tap on Back is enough here. Only the first win of a tower leads through the chest.
        await game.Tap(Back);
        await game.Until(() => Scenes.Current == Map);
        Assert.Null(DungeonMap.NewQtype);
    }

    [Fact]
    public async Task The_map_opens_where_the_climb_goes_on()
    {
        await game.SignIn(stars: 12);
        // With three towers full the climb goes on in the fourth. The map must open there, so far
        // along that tower 1 is out of the finger's reach.
        foreach (var number in (int[])[1, 2, 3])
            game.House.Server.GiveRooms(BaseResponse.UserId, "rivermaze", number, 50);
        await Towers();
        await OpenMap();
        await game.Until(() => Hand.CanTouch("tower 4"));
        Assert.False(Hand.CanTouch("tower 1"));
    }

    [Fact]
    public async Task Without_a_life_a_tower_stays_shut()
    {
        await Arrive("rivermaze", rooms: 3);
        var client = new TestClient(game.House.Server.Address) { Token = Preferences.Text(PlayerPrefsKey.TOKEN) };
        // The plays go to the server directly and use up the three lives. The map is opened again
        // afterwards to learn of it.
        for (var life = 0; life < 3; life++)
            await client.PlayIn("/dungeons", BaseResponse.UserId, "rivermaze", 1, 0);
        await OpenMap();
        await game.Tap("tower 1");
        Hand.Pass(3);
        Assert.Equal((true, false), (Hand.Sees("NoLifePopup"), Hand.Sees("dungeon popup")));
    }

    [Theory]
    [InlineData("503")]
    [InlineData("garbage")]
    [InlineData("empty")]
    public async Task A_picture_that_fails_stops_nothing_and_is_asked_for_again(string fault)
    {
        await Arrive("rivermaze", rooms: 3);
        game.House.Server.Faults.Set("/Pictures/*", fault);
        // While the picture fails, the popup shows the game's own thumbnail. The second look must
        // fetch the real one, so a failure may not be remembered as the answer.
        Assert.Same(GamePreview.Thumbnail("rivermaze"), await PreviewPicture());
        game.House.Server.Faults.Clear("/Pictures/*");
        Assert.IsType<Engine.Art.PixelPicture>(await PreviewPicture());

        async Task<Engine.Art.Picture?> PreviewPicture()
        {
            await game.Tap("tower 1");
            await game.Until(() => Hand.CanTouch(Start));
            var picture = Below<DungeonMapPopup>().Node.Find("thumbnail")!.Get<Engine.Canvas.Image>()!.Picture;
            // Closes the popup, so that the next call has to open it and ask for the picture
            // again.
            Hand.Back();
            return picture;
        }
    }

    [Theory]
    [InlineData("/dungeons/*/*/*", "garbage", 3)]
    [InlineData("/dungeons/start", "empty", 3)]
    [InlineData("/dungeons/finish", "garbage", 4)]
    public async Task A_request_that_fails_can_be_tried_again_and_loses_nothing(string route, string fault, int rooms)
    {
        await Arrive("rivermaze", rooms: 3);
        game.House.Server.Faults.Set(route, fault);
        await game.Tap("tower 1");
        await game.Tap(Start);
        // Only the case of the failing finish request expects a fourth room. It has to win one and
        // end the play before the error can appear; the other two fail on the way in.
        if (rooms > 3)
        {
            await WaitForRoom();
            ClearRoom();
            await LetTimeRunOut();
        }
        await game.Until(() => WWWManager.Instance.Node.GetBelow<ErrorPopup>() is not null);
        // Cleared before the retry is tapped, or the second request would fail like the first.
        game.House.Server.Faults.Clear(route);
        await game.Tap("通信エラー/もういちど");
        // Plays out the clock in the cases that failed on the way in. After a failed finish the
        // time is already up and this returns at once.
        await LetTimeRunOut();
        await game.Tap(Back);
        await game.Until(() => Scenes.Current == Map && Hand.CanTouch("tower 1"));
        var menu = new DungeonMapResponse();
        await game.Do(menu.GetContents);
        // Two of three lives are left: the retry must not have cost a second one.
        Assert.Equal(($"{rooms}", 2), (Below<DungeonNumber>().Text, menu.NewResponse!.user!.life.Sum()));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(49)]
    public async Task Rooms_whose_report_failed_are_sent_by_the_next_map_that_gets_through(int rooms)
    {
        await Arrive("rivermaze", rooms);
        await WinRoomUnheard();
        // Not OpenMap, which would wait for a tower: the report is sent before the map opens and
        // still fails here, so giving up is the only way on.
        Scenes.Load(Map);
        await GiveUp();
        game.House.Server.Faults.Clear("/dungeons/finish");
        game.House.Clock.Now = game.House.Clock.Now.AddDays(1);

        await OpenMap();
        Assert.Equal($"{rooms}", Below<DungeonNumber>().Text);
        await game.Until(() => Hand.CanTouch("tower 1"));
        // A late report counts in full: with 49 rooms before, it fills the tower and opens the
        // second one.
        Assert.Equal(($"{rooms + 1}", rooms == 49), (Below<DungeonNumber>().Text, Hand.Sees("tower 2")));
        // The second map must show the new number at once, as the report was used up by the first.
        await OpenMap();
        Assert.Equal($"{rooms + 1}", Below<DungeonNumber>().Text);
    }

    [Fact]
    public async Task A_report_that_the_server_no_longer_waits_for_does_not_bar_the_map()
    {
        await Arrive("rivermaze", rooms: 49);
        await WinRoomUnheard();
        game.House.Server.Faults.Clear("/dungeons/finish");
        var client = new TestClient(game.House.Server.Address) { Token = Preferences.Text(PlayerPrefsKey.TOKEN) };
        // Another play makes the stored report outdated for the server. The map must open all the
        // same and drop the report, which is kept under a key for each user.
        await client.PlayIn("/dungeons", BaseResponse.UserId, "rivermaze", 1, 0);
        await OpenMap();
        Assert.False(Preferences.Has(Const.PlayerPrefsKey.UNSENT_DUNGEON_REPORT + BaseResponse.UserId));
    }

    [Theory]
    [InlineData(0, Map)]
    [InlineData(2, SceneName.SCENE_LAUNCH)]
    public async Task Quitting_leads_to_the_map_or_the_expedition(int playsBefore, string home)
    {
        await Arrive("rivermaze", rooms: 3);
        var client = new TestClient(game.House.Server.Address) { Token = Preferences.Text(PlayerPrefsKey.TOKEN) };
        // With two plays before, the one that is quit takes the last life, and the way out leads
        // to SCENE_LAUNCH instead of the map.
        for (var play = 0; play < playsBefore; play++)
            await client.PlayIn("/dungeons", BaseResponse.UserId, "rivermaze", 1, 0);
        await Enter();
        await Quit();
        await game.Until(() => Scenes.Current != SceneName.SCENE_DUNGEONPLAY);
        // The pause before quitting must not leave the game's time stopped in the next scene.
        Assert.Equal((home, 1f), (Scenes.Current, (float)GameTime.Scale));
    }

    [Theory]
    [InlineData("503")]
    [InlineData("garbage")]
    public async Task A_stop_that_fails_ends_on_a_live_screen(string fault)
    {
        await Arrive("rivermaze", rooms: 3);
        await Enter();
        // Set only after Enter, so that of the whole play just the stop request fails.
        game.House.Server.Faults.Set("/dungeons/stop", fault);
        await Quit();
        await game.Tap("通信エラー/やめる");
        await game.Until(() => Scenes.Current == Map && Hand.CanTouch("tower 1"));
        Assert.Equal(1f, (float)GameTime.Scale);
        // The fader hangs below the SceneLoader and not in the scene, so loading a new scene alone
        // would not remove it.
        Assert.Null(SceneLoader.Instance.Node.GetBelow<BlackFader>());
    }

    [Theory]
    [InlineData("/users/*/menu/5", "503")]
    [InlineData("/users/*/menu/5", "empty")]
    [InlineData("/dungeon_resets", "503")]
    [InlineData("/dungeon_resets", "garbage")]
    public async Task Giving_up_on_the_map_or_a_reset_ends_on_a_live_screen(string route, string fault)
    {
        await Arrive("rivermaze", rooms: 50);
        game.House.Server.Faults.Set(route, fault);
        // The reset has to be asked for on a working map, while the other route is the map's own
        // request and fails as soon as it loads.
        if (route == "/dungeon_resets")
        {
            await AskForReset();
            PassGate();
        }
        else
            Scenes.Load(Map);
        await GiveUp();
        Hand.Pass(2);
        Assert.Null(SceneLoader.Instance.Node.GetBelow<BlackFader>());
    }

    [Fact]
    public async Task The_back_key_pauses_once_the_button_was_used_and_does_nothing_in_the_treasure_room()
    {
        await Arrive("rivermaze", rooms: 49);
        await Enter();
        await game.Until(() => !Below<GameModel>().StartIncomplete());
        // The back key does nothing until the pause button was used once. After that it opens the
        // pause, or the second tap on the resume button would find nothing.
        Hand.Back();
        Assert.False(Hand.Sees("プレイ/つづける"));
        Hand.Tap("pause");
        Hand.Tap("プレイ/つづける");
        Hand.Back();
        Hand.Tap("プレイ/つづける");
        ClearRoom();
        // At each stage of the treasure room the back key is pressed first, and the button must
        // still be there to tap.
        foreach (var next in (string[])[Back, "chest", "探索帰還/やったね"])
        {
            await game.Until(() => Hand.CanTouch(next));
            Hand.Pass();
            Hand.Back();
            Hand.Pass(0.5);
            Hand.Tap(next);
        }
        await game.Until(() => Scenes.Current != SceneName.SCENE_DUNGEONPLAY);
    }

    [Fact]
    public async Task A_tower_whose_questions_cannot_be_read_leads_back_to_the_map()
    {
        await Arrive("rivermaze", rooms: 3);
        // Overwritten while the map is open, so the question without a board is met only on
        // entering the tower.
        File.WriteAllText(
            Path.Combine(game.House.GamesFolder, "Family", "rivermaze", "questions.json"),
            """{"qtype": "rivermaze", "questions": [{"sortingnum": 1, "name": "no board"}]}"""
        );
        await game.Tap("tower 1");
        await game.Tap(Start);
        await game.Until(() => log.Errors.Any() && Scenes.Current == Map && Hand.CanTouch("tower 1"));
        Assert.Single(log.Errors, line => line.StartsWith("The tower"));
    }

    [Fact]
    public async Task Giving_up_on_the_questions_takes_the_veil_away()
    {
        await Arrive("rivermaze", rooms: 3);
        game.House.Server.Faults.Set("/dungeons/*/*/*", "503");
        await game.Tap("tower 1");
        await game.Tap(Start);
        await game.Tap("通信エラー/やめる");
        await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
        // The veil also hangs below the SceneLoader and would cover the next screen if it stayed.
        Assert.Null(SceneLoader.Instance.Node.GetBelow<DungeonFader>());
    }

    [Fact]
    public async Task A_developer_plays_any_room_without_a_server()
    {
        // Builds the play scene by hand and signs nobody in. The loader is told to begin at room
        // 14, so one win must show 15 without a request to the dungeon routes.
        Scenes.Register(
            SceneName.SCENE_DUNGEONPLAY,
            root =>
            {
                KnownGame.Create("rivermaze", root);
                root.Add(
                    new DungeonLoader
                    {
                        building = true,
                        selectQuestion = true,
                        devQuestionNum = 14,
                    }
                );
            }
        );
        Scenes.Load(SceneName.SCENE_DUNGEONPLAY);
        await WaitForRoom();
        ClearRoom();
        Assert.Equal("15", View.Header.Counter.ScoreNumber.Text);
        Assert.DoesNotContain(log.Lines, line => line.Contains("/dungeons/"));
    }

    [Theory]
    [InlineData(0, "- <size=30>/ 50</size>")]
    [InlineData(12, "12 <size=30>/ 50</size>")]
    public void A_row_of_the_records_shows_a_dash_for_no_room(int rooms, string progress)
    {
        // The row needs no map or server: it is put into the current scene and filled with a
        // response made by hand.
        var row = new DungeonGradesListItem(World.Current.Scene, new System.Numerics.Vector2(900, 130));
        row.SetValues(
            new DungeonGradesResponse
            {
                q_type = "rivermaze",
                number = 1,
                clear_count = rooms,
                total_count = 50,
            }
        );
        Assert.True(Hand.Sees(progress));
    }

    public ValueTask DisposeAsync()
    {
        log.Dispose();
        return game.DisposeAsync();
    }

    /// <summary>
    /// The result is null when the scene has no such component, despite the return type. Use ?.
    /// where it may still be missing, as LetTimeRunOut does.
    /// </summary>
    private static T Below<T>()
        where T : Component => World.Current.Scene.GetBelow<T>()!;

    /// <summary>On the map, with one tower that was climbed so far.</summary>
    private async Task Arrive(string qtype, int rooms)
    {
        await game.SignIn(stars: 12);
        // Signing in comes first, as the user's id is needed here.
        game.House.Server.GiveRooms(BaseResponse.UserId, qtype, 1, rooms);
        // The answer is dropped; the call is made only for what the request itself sets off,
        // before the map is loaded.
        await Towers();
        await OpenMap();
    }

    private async Task OpenMap()
    {
        // On a map that is already open, tower 1 would be seen at once. Comparing scenes makes the
        // wait last until the new map stands. It ends before the number has grown, which the
        // callers use.
        var before = World.Current.Scene;
        Scenes.Load(Map);
        await game.Until(() => World.Current.Scene != before && Hand.Sees("tower 1"));
    }

    /// <summary>
    /// Needs an open map on which tower 1 is the one to climb.
    /// </summary>
    private async Task Enter()
    {
        await game.Tap("tower 1");
        await game.Tap(Start);
        await WaitForRoom();
    }

    private async Task WaitForRoom()
    {
        await game.Until(() => Scenes.Current == SceneName.SCENE_DUNGEONPLAY && RoomIsOpen);
        Hand.Pass();
    }

    private static void PassGate()
    {
        // The gate names one of ten numerals. The text is built for each of them, and the position
        // of the visible one gives the button: the third numeral means holding "3". The hold of
        // 2.2 seconds is a little longer than the 2 in the text.
        var asked = "一二三四五六七八九十".Select(word =>
            LocalText.Get("保護者モード/ペアレンタルゲート問題文", LocalText.Get($"{word}"), 2)
        );
        Hand.Hold($"{asked.ToList().FindIndex(Hand.Sees) + 1}", 2.2);
    }

    /// <summary>
    /// The same label is tapped twice, first to ask for the reset and then to confirm it. It ends
    /// in front of the gate, with nothing reset yet.
    /// </summary>
    private async Task AskForReset()
    {
        await game.Tap("tower 1");
        await game.Tap(StartOver);
        await game.Tap(StartOver);
        Hand.Pass(1);
    }

    private async Task WinRoomUnheard()
    {
        await Enter();
        // Set after Enter, so that the play starts normally and only its report fails. The fault
        // stays on, and the caller has to clear it.
        game.House.Server.Faults.Set("/dungeons/finish", "503");
        ClearRoom();
        await GiveUp();
    }

    private async Task GiveUp()
    {
        await game.Tap("通信エラー/やめる");
        await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
    }

    private async Task Quit()
    {
        // Waits for the start to be over, as the play can't be paused properly before that.
        await game.Until(() => !Below<GameModel>().StartIncomplete());
        Hand.Tap("pause");
        await game.Tap("プレイ/やめる");
        Hand.Pass(1);
        Hand.Tap("やめる");
    }

    /// <summary>
    /// Solves the current room and returns when the next one can be played. It must be called with
    /// the question untouched, because the solver's moves count from its start.
    /// </summary>
    private void ClearRoom()
    {
        var room = View.currentRoomNum;
        Assert.Null(Finger.Solve());
        Assert.True(Finger.WaitUntil(() => View.currentRoomNum == room + 1));
        // Waits for the cover first: right after the win the old room may still look open. Room 50
        // has no room after it, so there the wait is skipped.
        Assert.True(room == 50 || Finger.WaitUntil(() => View.background.CoversGame) && Finger.WaitUntil(() => RoomIsOpen));
        Hand.Pass();
    }

    private async Task LetTimeRunOut()
    {
        // While the model is missing the comparison gives false, so the wait also covers a play
        // that is still loading.
        await game.Until(() => Below<GameModel>()?.StartIncomplete() == false);
        while (!Below<GameModel>().IsTimeUp())
            Hand.Step();
    }

    /// <summary>
    /// Asks the server afresh, so the counts are the stored ones and not what the map shows.
    /// </summary>
    private async Task<DungeonMapResponse.Dungeon.Dungeons[]> Towers()
    {
        var menu = new DungeonMapResponse();
        await game.Do(menu.GetContents);
        return menu.NewResponse!.dungeon!.dungeons;
    }
}
