/*
 * Checks the records screen: the requests it makes on opening, the counts on its overview and the
 * page behind each planet. Most tests register a page's answer and call Visit, which opens every
 * planet, loads the scene and taps one of them; tests about closed planets or loading faults open
 * the scene themselves. The static helpers build records and read nodes and texts from the current
 * scene. The two tests with an OnlineGame sign in to a running server instead and set its faults
 * by route.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Models;
using static Brelvox.Models.ChallengeMenuResponse;
using static Brelvox.Models.RivozoraResponse;
using Image = Brelvox.Engine.Canvas.Image;

namespace Brelvox.Tests.Screens;

public sealed class PlayerGradesTests() : ScreenTest(SceneName.SCENE_PLAYERGRADES)
{
    /// <summary>
    /// Kept in the order in which the screen asks for them. The failing index in the test below
    /// counts along this list, so moving an entry changes what that test expects.
    /// </summary>
    private static readonly string[] Routes =
    [
        "seiseki/top",
        "seiseki/1",
        "seiseki/2",
        "seiseki/3",
        "seiseki/5",
        "seiseki/7",
        "comet_questions?limit=4",
        "comet_medals",
    ];

    private static readonly object AllOpen = new
    {
        is_zindo_open = true,
        is_premium_open = true,
        is_taikai_open = true,
        is_dungeon_open = true,
        is_comet_open = true,
        is_extra_open = true,
    };

    private static string Title => Find("planet pages")!.Find("header_bar")!.GetBelow<Label>()!.Text;

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(7)]
    public async Task Requests_go_one_by_one_and_a_cancelled_one_is_the_last(int failing)
    {
        // A null reply makes this request fail. With failing = 2 the first three routes must
        // appear in the notes and none after them, which also proves that requests do not overlap.
        Server.Replies["/" + Routes[failing]] = null;
        await Open(SceneName.SCENE_PLAYERGRADES);
        await Tap("通信エラー/やめる", thenSeconds: 1);
        Assert.Equal(
            Routes[..(failing + 1)].Select(route => "GET /users/7/" + route),
            Server.Notes.Where(note => note.Contains("/users/"))
        );
        Assert.Equal(SceneName.SCENE_STARTPRE, Scenes.Current);
    }

    [Fact]
    public async Task A_gap_in_a_list_hides_nothing_else()
    {
        // The list holds a null in place of a game. Opening must get past it and not end in
        // another scene.
        Server.Replies["/seiseki/1"] = """{"contents": [null]}""";
        await Open(SceneName.SCENE_PLAYERGRADES);
        Assert.Equal(SceneName.SCENE_PLAYERGRADES, Scenes.Current);
    }

    [Fact]
    public async Task Closed_planets_keep_their_counts_and_their_pages_to_themselves()
    {
        // No planet is marked open here. Zindo still shows its 250 and can be entered, while the
        // closed ones show ??? even where a count was sent.
        Answer(
            "/seiseki/top",
            new
            {
                zindo_play_count = 250,
                premium_play_count = 4,
                dungeon_play_count = 5,
                comet_medal_count = 6,
            }
        );
        await Open(SceneName.SCENE_PLAYERGRADES, seconds: 1.5);
        // The part from the first '<' on is markup, so cutting there leaves the bare count.
        Assert.Equal(["250", "???", "0", "???", "???"], Named("count").Select(node => node.Get<Label>()!.Text.Split('<')[0]));
        await Tap("planet premium");
        await Tap("planet dungeon");
        Assert.True(Shows("宇宙/まだみつかっていない"));
        await PressBackKey();
        await Tap("planet zindo");
        // With zindo as the only open planet the arrow comes back to the same page.
        await Tap("arrow_right");
        Assert.Equal("ジンドトピアの きろく", Title);
        // The first press closes the planet page and the second leaves the records.
        await PressBackKey();
        await PressBackKey();
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
    }

    [Fact]
    public async Task The_arrows_go_round_the_open_planets_without_asking_the_server()
    {
        Answer(
            "/seiseki/top",
            new
            {
                is_zindo_open = true,
                is_dungeon_open = true,
                is_extra_open = true,
            }
        );
        await Open(SceneName.SCENE_PLAYERGRADES);
        // Drops the requests made while opening, so that the empty notes at the end speak for the
        // page changes alone.
        Server.Forget();
        await Tap("planet zindo");
        // Planets 1, 5 and 7 are open. From 1 the left arrow wraps to 7, the right arrow wraps
        // back to 1 and then skips to 5, and the icon jumps straight to 7.
        foreach (
            var (press, planet) in ((string, int)[])
                [("arrow_left", 7), ("arrow_right", 1), ("arrow_right", 5), ("icon vazirorerez", 7)]
        )
        {
            await Tap(press);
            Assert.StartsWith(LocalText.Get($"星/{planet}"), Title);
        }
        Assert.Empty(Server.Notes);
    }

    [Fact]
    public async Task Tiles_stand_by_number_with_gaps_or_by_stars()
    {
        Answer(
            "/seiseki/1",
            new { contents = new[] { Game(5, stars: 3), Game(2, stars: 1), Game(3, stars: 2, canPlay: false) } }
        );
        await Visit("zindo");
        // Numbers 1 and 4 are missing from the reply and 3 cannot be played, so these three stand
        // as bare numbers and only two real tiles remain. Game 2 shows its one star as a figure,
        // while game 5 with all three shows none.
        Assert.Equal(["001", "002 1", "003", "004", "005"], Cells());
        Assert.Equal(2, Named("tile").Count());
        Assert.True(Shows("2<size=42>/3</size>"));
        await Tap("collected_stars");
        // By stars, 5 comes before 2, and the bare numbers follow in their own order. The two
        // stars of the closed game 3 do not lift it.
        Assert.Equal(["005", "002 1", "001", "003", "004"], Cells());
        Assert.True(Shows("6"));
    }

    [Fact]
    public async Task A_long_list_keeps_few_tiles_and_a_used_one_opens_its_new_game()
    {
        Answer("/seiseki/1", new { contents = Enumerable.Range(1, 180).Select(number => Game(number, stars: 1)) });
        await Visit("zindo");
        var list = Find("list")!.Get<RowList>()!;
        list.JumpTo(list.RowCount - 1);
        await Pass(0.2);
        // Hidden tiles are counted as well, so 180 games may not leave more than 30 tile nodes
        // behind after the jump to the last row.
        Assert.InRange(list.Node.WithAllBelow(alsoInactive: true).Count(node => node.Name == "tile"), 1, 30);
        await Tap("180");
        // The tile under 180 may have served another game before the jump, so its tap must open
        // the game it shows now.
        Assert.True(Shows("game180"));
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 4)]
    public async Task A_games_popup_hides_a_closed_fourth_stage_and_closes_only_once_it_has_landed(bool isFourthOpen, int rows)
    {
        var game = Game(1, stars: 2);
        // Only the fourth stage can ever be playable here. Stages 1 to 3 keep their rows although
        // can_play is false, which gives three rows or four.
        game.stages =
        [
            .. Enumerable
                .Range(1, 4)
                .Select(number => new ZuvaruvideResponse.Stage { number = number, can_play = number == 4 && isFourthOpen }),
        ];
        (game.stages[0].best_score, game.stages[0].best_star) = (35, 2);
        Answer("/seiseki/1", new { contents = new[] { game } });
        await Visit("zindo");
        await Tap("tile", thenSeconds: 0.3);
        // After 0.3 seconds the popup is still on its way in, so this press must do nothing. The
        // rows checked next prove that it is still open, and the later press closes it.
        await PressBackKey();
        Assert.Equal(["35", .. Enumerable.Repeat("-", rows - 1)], Named("stage row").Select(row => TextsOf(row).Last()));
        Assert.Equal(2, Named("stage row").Sum(row => row.WithAllBelow().Count(node => node.Name == "star")));
        await PressBackKey();
        Assert.False(Shows("stage row"));
        Assert.True(Hand.CanTouch("tile"));
    }

    [Fact]
    public async Task A_weekly_games_popup_shows_percent_crown_or_nothing()
    {
        object Stage(int best_score, int target_score) => new { best_score, target_score };
        Answer(
            "/seiseki/7",
            new
            {
                extra_contents = new[]
                {
                    new { q_type = "Mix", stages = new[] { Stage(45, 50), Stage(50, 50), Stage(9, 0), Stage(1, 2) } },
                },
            }
        );
        await Visit("vazirorerez");
        await Tap("コンテンツ/名前/mix", thenSeconds: 1);
        // 45 of 50 gives 90 percent, and a reached target has no text because a crown takes its
        // place. A target of 0 gives a dash, so nothing is divided by zero, and the fourth stage
        // gets no row.
        Assert.Equal(["90<size=30>%</size>", null, "-"], Named("stage row").Select(row => TextsOf(row).SingleOrDefault()));
        await Tap("close");
        Assert.False(Shows("stage row"));
    }

    [Fact]
    public async Task A_tower_turns_to_gold_at_fifty_rooms()
    {
        Answer(
            "/seiseki/5",
            new
            {
                dungeons = ((int[])[49, 50, 51]).Select(clear_count => new
                {
                    q_type = "Mix",
                    number = 1,
                    clear_count,
                }),
            }
        );
        await Visit("dungeon");
        // The count stops at 50 even for 51 rooms, and gold begins at exactly 50.
        Assert.Equal(["49", "50", "50"], Named("cell").Select(cell => TextsOf(cell).First()));
        Assert.Equal([false, true, true], Named("tower").Select(tower => tower.Get<Image>()!.Picture!.Name.Contains("gold")));
    }

    /// <summary>
    /// The contest runs from 05-01 to 05-20 with results on 05-25. Before it the score is a dash
    /// and a tap gives a message by type; during it the tap leads to the contest. From 05-21 the
    /// score stays ??? and leads nowhere. From 05-25 a result shows 320 and opens a popup by type,
    /// while a child without one sees a dash.
    /// </summary>
    [Theory]
    [InlineData("04-30 23:59", Taikai.Type.Monthly, 0, "-", "成績/どんなミックスもんだいか、おたのしみに！")]
    [InlineData("04-30 23:59", Taikai.Type.WorldCup, 0, "-", "成績/３かげつにいちどのちからだめし！おたのしみに！")]
    [InlineData("05-01 00:00", Taikai.Type.Monthly, 0, "???", SceneName.SCENE_RIVOZORA)]
    [InlineData("05-20 23:59", Taikai.Type.WorldCup, 0, "???", SceneName.SCENE_RIVOZORA)]
    [InlineData("05-21 00:00", Taikai.Type.Monthly, 0, "???", null)]
    [InlineData("05-25 00:00", Taikai.Type.Monthly, 0, "-", null)]
    [InlineData("05-25 00:00", Taikai.Type.Monthly, 1, "320", "MonthlyResultPopup")]
    [InlineData("05-25 00:00", Taikai.Type.WorldCup, 1, "320", "WorldCupResultPopup")]
    public async Task The_day_decides_what_a_contest_shows_and_where_it_leads(
        string now,
        Taikai.Type type,
        int status,
        string score,
        string? opened
    )
    {
        // Set before the screen opens, because the page judges the contest's dates by this clock.
        GameTime.Calendar = new HandClock(DateTime.Parse("2026-" + now));
        var contest = Contest("2026-05");
        (contest.type, contest.result_status, contest.results) = (type, status, status > 0 ? new() { result = 320 } : null);
        Answer("/seiseki/3", new { taikais = new[] { contest } });
        await Visit("taikai");
        Assert.Equal(score, TextsOf(Find("cell")!).Last());
        Assert.Equal(opened is not null, Hand.CanTouch("contest 2026-05"));
        if (opened is null)
            return;
        await Tap("contest 2026-05", thenSeconds: 1);
        // The expected value may be a scene, a text key or a popup's name, and Sees is used for
        // all three.
        Assert.True(Hand.Sees(opened));
        if (opened == SceneName.SCENE_RIVOZORA)
            return;
        await PressBackKey();
        Assert.True(Hand.CanTouch("contest 2026-05"));
    }

    [Fact]
    public async Task The_years_open_on_the_last_and_the_arrows_skip_those_without_contests()
    {
        var months = ((int[])[2019, 2021, 2023]).SelectMany(year =>
            Enumerable.Range(1, 12).Select(month => $"{year}-{month:00}")
        );
        // The entry "no date" gets dates that cannot be read. It must neither stop the page nor
        // add a year to it.
        Answer("/seiseki/3", new { taikais = months.Prepend("no date").Select(Contest) });
        await Visit("taikai");
        Assert.Equal((true, false), (Shows("contest 2023-01"), Hand.CanTouch("later year")));
        // One press goes from 2023 to 2021, because 2022 has no contests.
        await Tap("earlier year");
        Assert.Equal((true, false), (Shows("contest 2021-01"), Shows("contest 2023-01")));
        await Tap("year 2019");
        Assert.Equal((true, false), (Shows("contest 2019-01"), Hand.CanTouch("earlier year")));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public async Task Won_medals_shine_and_only_the_last_one_tapped_is_marked(bool veryHardChallenged, int fourthMedals)
    {
        // The code is the word "null", not a missing value, and marks a medal not won. The other
        // codes, a, a and b, account for the three streaks, and the fourth medal of the second
        // question appears only when the hardest level has been tried.
        var medals = new UsersCometMedals
        {
            very_hard_challenged = veryHardChallenged,
            questions = [Comet("a", "null"), Comet("a", "b", "null", "null")],
        };
        Answer("/comet_medals", medals);
        await Visit("challenge");
        Assert.True(Shows("04/01 - 04/30") && Shows("raveru/難易度/Easy"));
        Assert.Equal(veryHardChallenged, Shows("raveru/難易度/VeryHard"));
        Assert.Equal((3, 1, fourthMedals), (Named("medal_streak").Count(), Named("medal 3").Count(), Named("medal 4").Count()));
        Hand.TapAt(Named("medal 2").First().CanvasCentre);
        await Pass(0.3);
        // Single fails if an earlier mark is left behind, so this checks both the place of the
        // frame and that there is only one.
        Assert.Same(Named("medal 2").First(), Named("frame_selected").Single().Parent);
        await Tap("medal 1");
        Assert.Same(Find("medal 1"), Named("frame_selected").Single().Parent);
    }

    [Fact]
    public async Task Against_the_real_server_pictures_are_freed_on_leaving_and_come_from_the_cache_next_time()
    {
        await using var game = new OnlineGame();
        BlankScenes.Register([SceneName.SCENE_PLAYERGRADES]);
        await game.SignIn();
        // Comes after SignIn, because it needs the user id that signing in provides.
        game.House.Server.GivePast(BaseResponse.UserId);
        for (var visit = 0; visit < 2; visit++)
        {
            Scenes.Load(SceneName.SCENE_PLAYERGRADES);
            await game.Tap("planet challenge");
            // ToList fixes the pictures while the page is open. Left lazy, the query would search
            // the main menu's nodes after the change of scene.
            var pictures = Named("medal").Concat(Named("thumbnail")).Select(node => node.Get<Image>()!.Picture).ToList();
            Assert.NotEmpty(pictures);
            Assert.All(pictures, picture => Assert.True(picture.IsAlive()));
            Scenes.Load(SceneName.MAIN_MENU);
            await game.Until(() => Scenes.Current == SceneName.MAIN_MENU);
            Assert.All(pictures, picture => Assert.False(picture.IsAlive()));
            // From the first round on the server refuses pictures, so those of the second visit
            // can only come from the cache.
            game.House.Server.Faults.Set("/Pictures/*", "503");
        }
    }

    /// <summary>
    /// Each of the five routes is paired with each of the three faults, which makes fifteen cases.
    /// </summary>
    public static MatrixTheoryData<string, string> Faults =>
        new(
            ["/users/*/seiseki/top", "/users/*/seiseki/7", "/users/*/comet_questions", "/users/*/comet_medals", "/Pictures/*"],
            ["503", "garbage", "empty"]
        );

    [Theory]
    [MemberData(nameof(Faults))]
    public async Task A_fault_of_the_real_server_is_told_once_and_starts_the_game_anew(string route, string fault)
    {
        const string GiveUp = "通信エラー/やめる";
        await using var game = new OnlineGame();
        BlankScenes.Register([SceneName.SCENE_PLAYERGRADES]);
        await game.SignIn();
        game.House.Server.GivePast(BaseResponse.UserId);
        game.House.Server.Faults.Set(route, fault);
        Scenes.Load(SceneName.SCENE_PLAYERGRADES);
        Hand.Until(() => Hand.CanTouch(GiveUp), "the dialog");
        await game.Tap(GiveUp);
        // The two seconds give a second dialog time to appear, so its absence below shows that the
        // fault was told only once.
        Hand.Pass(2);
        Assert.Equal((SceneName.SCENE_STARTPRE, false), (Scenes.Current, Hand.Sees(GiveUp)));
    }

    private static ZuvaruvideResponse.Content Game(int number, int stars, bool canPlay = true) =>
        new()
        {
            q_type = $"game{number}",
            order_num = number,
            star_cnt = [stars, 3],
            can_play = canPlay,
        };

    /// <summary>
    /// Builds the dates from a month such as "2026-05": start on the 1st, end on the 20th and
    /// results on the 25th. It does not check the month, so a text that is no date passes through.
    /// </summary>
    private static Taikai Contest(string month) =>
        new()
        {
            type = Taikai.Type.Monthly,
            start_date = month + "-01",
            end_date = month + "-20",
            result_date = month + "-25",
        };

    private static CometQuestion Comet(params string[] medalCodes) =>
        new()
        {
            start_date = "2026-04-01",
            end_date = "2026-04-30",
            comet_medals = [.. medalCodes.Select(code => new CometMedal { code = code })],
        };

    /// <summary>
    /// Searches the scene afresh on each enumeration and leaves out inactive nodes, so a closed
    /// popup's rows are not counted.
    /// </summary>
    private static IEnumerable<Node> Named(string name) => World.Current.Scene.WithAllBelow().Where(node => node.Name == name);

    /// <summary>
    /// Empty labels are dropped, so First, Last and SingleOrDefault in the tests pick texts a
    /// player can read.
    /// </summary>
    private static IEnumerable<string> TextsOf(Node node) =>
        node.AllBelow<Label>().Select(label => label.Text).Where(text => text != "");

    private static IEnumerable<string> Cells() => Named("cell").Select(cell => string.Join(' ', TextsOf(cell)));

    /// <summary>
    /// The page's own answer has to be registered before this call, because the screen asks for all
    /// of them while it opens. The 1.2 seconds let the planet page come in.
    /// </summary>
    private async Task Visit(string planet)
    {
        Answer("/seiseki/top", AllOpen);
        await Open(SceneName.SCENE_PLAYERGRADES);
        await Tap("planet " + planet, thenSeconds: 1.2);
    }
}
