/*
 * Brings plays to their end with a given reply and checks the windows that open, what the result
 * shows, what is noted in Preferences and which scene the way back reaches. Finish starts a play
 * without any time left, SitThroughResult returns the names of the small windows it met, and Press
 * and Arrive take the child out. Some tests build a popup directly where the play around it does
 * not matter. School tests first choose an edition and put a Pupil, who gives a fixed answer, into
 * the static profile.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Tools;
using Brelvox.UI.School;
using Core;
using DataController;
using DataController.Sql;

namespace Brelvox.Tests.Session.Views;

/// <summary>Plays from the countdown to the way back, with all kinds of replies.</summary>
public sealed class ResultTests : IDisposable
{
    /// <summary>
    /// A piece of JSON for a score that beats the old best, 620 after 500. It ends in a comma, so
    /// further fields have to follow it.
    /// </summary>
    private const string Record = """ "score": 620, "before_best_score": 500, "best_score": 620, """;
    /// <summary>
    /// Ends the names of the preferences noted for a contest; its last part is the contest's start
    /// date, so each contest keeps its own notes.
    /// </summary>
    private const string Key = "_12_2026-04-01";

    private readonly Child child = new();

    /// <summary>
    /// Windows are listed in the order they open, and the shown texts are separated by "|". A
    /// missing score counts as 0 and a missing best is a dash. On ex_easy the score is a share of
    /// target_score, rounded down: 87 of 120 is 72.5, shown as 72%, and the old best of 60 is 50%.
    /// A target of 0 must not break this.
    /// </summary>
    [Theory]
    [InlineData(Stage.easy, "", "", "0|-", "")]
    [InlineData(Stage.easy, """ "score": 85, "best_score": 85, "rating": 6, "rankings": [] """, "", "85|-", "rating_6")]
    [InlineData(
        Stage.easy,
        """ "score": 85, "before_best_score": 85, "best_score": 85, "rating": 7, "rankings": [null, null, null, 4] """,
        "",
        "85",
        ""
    )]
    [InlineData(
        Stage.junior,
        """ "rating": -1, "before_best_star": -2, "best_star": 9, "star": 50, "rankings": [null, 8] """,
        "RankInPopup",
        "50",
        ""
    )]
    [InlineData(
        Stage.hard,
        Record + """ "rating": 1, "rankings": [1, 2, 3] """,
        "NewRecordPopup RankInPopup",
        "620|stage_3",
        "rating_1"
    )]
    [InlineData(
        Stage.ex_easy,
        """ "score": 87, "target_score": 120, "before_best_score": 60, "rating": 1 """,
        "",
        "72<size=90>%</size>|50<size=20>%</size>",
        "rating_2"
    )]
    [InlineData(Stage.ex_easy, """ "score": 29, "target_score": 100, "rating": 0 """, "", "29<size=90>%</size>", "rating_5")]
    [InlineData(Stage.ex_easy, """ "target_score": 0, "rating": 2 """, "", "streamer_tint|shine", "rating_5")]
    [InlineData(
        Stage.ex_veryhard,
        Record + """ "rating": 5, "before_ranking": -1, "ranking": 3 """,
        "NewRecordPopup VazirorerezRankingPopup",
        "620",
        "rating_5"
    )]
    [InlineData(Stage.ex_veryhard, """ "rating": 6, "before_ranking": 0, "ranking": 3 """, "", "-", "")]
    [InlineData(Stage.ex_veryhard, """ "rating": 0, "before_ranking": 4, "ranking": 5 """, "", "-", "")]
    [InlineData(
        Stage.ex_veryhard,
        """ "rating": 3, "before_ranking": 5, "ranking": 4 """,
        "VazirorerezRankingPopup",
        "-",
        "rating_3"
    )]
    public void Every_reply_leads_through_its_windows_to_the_way_back(
        Stage stage,
        string reply,
        string windows,
        string shown,
        string badge
    )
    {
        Finish("game", stage, reply);
        // The ranking window of ex_veryhard needs a better place than before: 5 to 4 opens it and
        // 4 to 5 does not. A former place of -1 counts as unranked and opens it, while 0 does not.
        // An equal score, 85 after 85, is no record.
        Assert.Equal(windows, child.SitThroughResult());
        Assert.All(shown.Split('|'), what => Assert.True(ResultShows(what), what));
        // Joins every badge in sight, so an empty string means none and a second badge would fail
        // the check. Ratings of -1 and 7 have no badge. On ex_easy the reply's rating is not what
        // is shown: a rating of 1 comes with rating_2.
        Assert.Equal(badge, string.Concat(Enumerable.Range(0, 8).Select(level => $"rating_{level}").Where(Hand.Sees)));
        Assert.Equal("score", child.Music);
        child.Press("もどる");
        child.Arrive();
    }

    [Fact]
    public void New_stars_fly_to_the_total_one_by_one_and_the_planet_hears_of_them()
    {
        // The best rises from 1 to 3, so two stars are new. As the reply's total of 28 already
        // includes them, the count starts at 26.
        Finish("game", Stage.normal, """ "before_best_star": 1, "best_star": 3, "star": 28 """);
        Hand.Until(() => Hand.Sees("star total"), "the total");
        var total = child.View.Node.Find("star total")!.GetBelow<Label>()!;
        var counts = new List<string>();
        // The condition also takes samples: it runs again and again while time passes and notes
        // the label's text until the button can be touched.
        Hand.Until(
            () =>
            {
                counts.Add(total.Text);
                return Hand.CanTouch("もどる");
            },
            "the way back"
        );
        Assert.Equal(["26", "27", "28"], counts.Distinct());
        Assert.Equal(("game", Stage.normal, 3), ClearedGame.Peek(onPremiumPlanet: false));
        // The note outlives the play, and another test expects to find none, so it is taken away
        // here.
        ClearedGame.Forget(onPremiumPlanet: false);
    }

    [Fact]
    public async Task An_offline_play_shows_its_stars_and_no_planet_hears_of_them()
    {
        var source = new SqlGame([], "game", Stage.junior);
        // The source must have finished its play before the popup asks it for values; the 4 points
        // are worth two stars on this stage.
        await source.PlayFinish(new AnswerData { score = 4 });
        var popup = new NormalResultPopup(Hand.NewScreen());
        popup.SetValues(source, Stage.junior, courseIndex: 0, isGameDebug: true);
        Assert.Equal(2, source.BestStarsCount());
        Assert.Null(ClearedGame.Peek(onPremiumPlanet: false));
    }

    [Fact]
    public void The_back_key_closes_a_small_window_and_rankings_that_are_switched_off_stay_unseen()
    {
        BaseResponse.ShowRanking = false;
        // With rankings switched on, a reply like this also opens RankInPopup, so the empty list
        // of windows below proves the switch.
        Finish("game", Stage.easy, Record + """ "rankings": [1, 2, 3] """);
        Hand.Until(() => Hand.Sees("NewRecordPopup"), "the record");
        // The old best stays in the result while the record window is open, and has to be gone at
        // the end.
        Assert.True(ResultShows("500"));
        child.PressBackKey();
        // Gives the closed window time to go, so that it is not counted among the windows still to
        // come.
        Hand.Pass(0.3);
        Assert.Equal("", child.SitThroughResult());
        Assert.False(ResultShows("500"));
    }

    /// <summary>
    /// The better of the old and new rating decides the rank: 2 after 4 shows rank_4. It is kept
    /// between 1 and 5, so 7 shows rank_5 and a missing rating rank_1. A score of 0 is no new best,
    /// even without an earlier one. Old values missing from the reply are noted as 0.
    /// </summary>
    [Theory]
    [InlineData(""" "score": 250, "rating": 2, """, "250|rank_2", 1, 0, 0)]
    [InlineData(
        """ "score": 250, "before_best_score": 300, "rating": 2, "before_best_rating": 4, """,
        "250|300|rank_4",
        0,
        300,
        4
    )]
    [InlineData(""" "score": 7, "before_best_score": 7, "rating": 7, "before_best_rating": 1, """, "7|rank_5", 1, 7, 1)]
    [InlineData("", "0|-|rank_1", 0, 0, 0)]
    [InlineData(""" "score": 0, "rating": 1, """, "0|-|rank_1", 0, 0, 0)]
    public void A_monthly_play_is_shown_and_noted_for_the_contest_s_screen(
        string reply,
        string shown,
        int bestUpdated,
        int previousScore,
        int previousRank
    )
    {
        // The contest's fields are appended to the reply, which is why each reply that is not
        // empty ends in a comma.
        Finish("monthly", Stage.monthly2, reply + SamplePlay.Contest);
        child.SitThroughResult();
        Assert.All(
            [.. shown.Split('|'), "4/1 - 4/30", LocalText.Get("diziz/7-9さいコース改行")],
            what => Assert.True(ResultShows(what), what)
        );
        Assert.Equal("2026-04-07", Preferences.Text("MONTHLY_TOP_LAST_PLAY_DATE" + Key));
        string[] keys = ["LAST_PLAY_BEST_UPDATED", "BEST_RESULT_ANIMATION_PENDING", "PREVIOUS_BEST_SCORE", "PREVIOUS_BEST_RANK"];
        // The first two keys carry the same flag. The fallback of -1 is no expected value, so a
        // key that was never written fails the check.
        Assert.Equal(
            [bestUpdated, bestUpdated, previousScore, previousRank],
            keys.Select(key => Preferences.Int($"MONTHLY_TOP_{key}{Key}", -1))
        );
        child.Press("もどる");
        Assert.Equal("_Rivozora", child.Arrive());
    }

    [Fact]
    public void A_contest_s_result_can_be_taken_away_in_mid_roll()
    {
        Finish("monthly", Stage.monthly2, SamplePlay.Contest);
        Hand.Until(() => Hand.Sees(nameof(MonthlyGameResultPopup)), "the result");
        Hand.Pass(0.5);
        child.World.Scene.GetBelow<MonthlyGameResultPopup>()!.HideImmediate();
        // Long enough for a roll that was still running to bring the popup or its button back.
        Hand.Pass(6);
        Assert.False(Hand.Sees(nameof(MonthlyGameResultPopup)) || Hand.Sees("もどる"));
    }

    [Fact]
    public void A_contest_s_result_that_is_shown_again_starts_afresh()
    {
        var popup = new MonthlyGameResultPopup(child.World.Scene, new RivozoraResponse.Taikai());
        // The numbers are still rolling when the second Show comes. Its values are the lower ones,
        // so a 900 or a rank_5 at the end could only stem from the first.
        popup.Show(bestScore: 100, bestRating: 1, score: 900, rating: 5);
        Hand.Pass(0.5);
        popup.Show(bestScore: 300, bestRating: 2, score: 250, rating: 1);
        child.SitThroughResult();
        Assert.Equal(["250", "300", "rank_2"], ((string[])["250", "300", "900", "rank_2", "rank_5"]).Where(Hand.Sees));
    }

    /// <summary>
    /// The same reply gives different ranks: challengex ends at 4 despite a rating of 2, challengey
    /// at 2. The noted values are the old rank, the new rank, whether a rank animation is due and
    /// whether the partner has a message. A rise from 3 to 4 makes the animation due, a fall to 2
    /// does not.
    /// </summary>
    [Theory]
    [InlineData(Stage.challengex, "24|3.46|rank_4", "3 4 1 1")]
    [InlineData(Stage.challengey, "9|12|rank_2", "3 2 0 1")]
    public void A_world_cup_play_is_shown_and_noted_for_its_challenge(Stage stage, string shown, string noted)
    {
        Finish("worldcup", stage, """ "rating": 2, "before_best_rating": 3, "unplays": [11, 12], """ + SamplePlay.Contest);
        child.SitThroughResult();
        Assert.All(shown.Split('|'), what => Assert.True(ResultShows(what), what));
        string[] keys = ["PREVIOUS_RANK", "CURRENT_RANK", "RANK_ANIMATION_PENDING", "PARTNER_MESSAGE_PENDING"];
        Assert.Equal(noted, string.Join(' ', keys.Select(key => Preferences.Int(Stored(key), -1))));
        // The list of unplayed numbers is kept as one text, joined by commas.
        Assert.Equal(("2026-04-07", "11,12"), (Preferences.Text(Stored("PLAY_DATE")), Preferences.Text(Stored("UNPLAYS"))));
        child.Press("もどる");
        Assert.Equal("_Rivozora", child.Arrive());

        // The stage's number ends the key, so the challenges of one contest do not overwrite each
        // other's notes.
        string Stored(string key) => $"WORLDCUP_TOP_PRODUCTION_{key}{Key}_{(int)stage}";
    }

    /// <summary>
    /// A null button means that the way leads back without a press. That happens when the contest
    /// is missing, or when its categories are empty for the challenge played. A start date that
    /// cannot be read still brings up the result with its usual button.
    /// </summary>
    [Theory]
    [InlineData("monthly", Stage.monthly1, "", null)]
    [InlineData("worldcup", Stage.challengex, "", null)]
    [InlineData("worldcup", Stage.challengez, """ "taikai": {"start_date": "2026-04-01", "categories": [{}, {}]} """, null)]
    [InlineData("monthly", Stage.monthly1, """ "taikai": {"start_date": "soon"} """, "もどる")]
    [InlineData("monthlypractice", Stage.monthly1, SamplePlay.Contest, "とじる")]
    public void A_practice_and_a_reply_with_little_of_its_contest_lead_back_too(
        string qtype,
        Stage stage,
        string reply,
        string? button
    )
    {
        Finish(qtype, stage, reply);
        if (button is not null)
            child.Press(button);
        Assert.Equal("_Rivozora", child.Arrive());
        // Neither kind of play date may be written, as a practice does not count and the other
        // replies lack a usable contest.
        Assert.False(
            Preferences.Has("MONTHLY_TOP_LAST_PLAY_DATE" + Key)
                || Preferences.Has($"WORLDCUP_TOP_PRODUCTION_PLAY_DATE{Key}_{(int)stage}")
        );
    }

    /// <summary>
    /// The single right answer is worth 10 points. That beats a best of 5, equals one of 10, and a
    /// best of -1 stands for none, so the first row alone brings the record window.
    /// </summary>
    [Theory]
    [InlineData(AppVersion.JapanClassroom, 5, "NewRecordPopup", "_SchoolMenu")]
    [InlineData(AppVersion.Monitor, 10, "", "_MonitorMenu")]
    [InlineData(AppVersion.VelmontKids, -1, "", "_VelmontKidsMenu")]
    public void A_school_play_is_recorded_in_the_profile_and_returns_to_its_edition_s_menu(
        AppVersion edition,
        int bestBefore,
        string windows,
        string menu
    )
    {
        // Edition and profile are static and have to be in place before the play begins.
        Edition.Choose(edition);
        var pupil = new Pupil(SchoolProfile.Result.success);
        SchoolProfile.profile = pupil;
        child.Begin(new SamplePlay("game", Stage.easy, $""" "before_best_score": {bestBefore} """) { Seconds = 3 });
        child.Press("right");
        Assert.Equal(windows, child.SitThroughResult());
        Assert.Equal(["game easy 10"], pupil.Plays);
        Assert.True(Hand.Sees("rating_0"));
        child.Press("もどる");
        Assert.Equal(menu, child.Arrive());
        // The menu is the sole entry in the history, so the finished play cannot be returned to.
        Assert.Equal([menu], SceneLoader.Instance.PreviousScenes);
    }

    [Fact]
    public void A_school_account_that_was_switched_off_is_told_so_and_led_to_the_start()
    {
        Edition.Choose(AppVersion.Pellak);
        SchoolProfile.profile = new Pupil(SchoolProfile.Result.notactive);
        Finish("game", Stage.easy, "");
        // The test does not sit through a result here; it lets time pass until the notice about
        // the account can be closed.
        Hand.Pass(10);
        child.Press("PC/とじる");
        Assert.Equal("_SchoolStart", child.Arrive());
    }

    [Fact]
    public void A_score_that_the_school_s_server_refuses_holds_no_pupil_up()
    {
        Edition.Choose(AppVersion.Pellak);
        // Unlike notactive, this answer opens no notice: the result keeps its usual button and
        // leads to the menu.
        SchoolProfile.profile = new Pupil(SchoolProfile.Result.fail);
        Finish("game", Stage.easy, "");
        child.Press("もどる");
        Assert.Equal("_SchoolMenu", child.Arrive());
    }

    public void Dispose() => child.Dispose();

    /// <summary>
    /// With 0 seconds the play is over before anything is answered, so the values in the result
    /// come from the reply.
    /// </summary>
    private void Finish(string qtype, Stage stage, string reply) =>
        child.Begin(new SamplePlay(qtype, stage, reply) { Seconds = 0 });

    /// <summary>By its name or its text; the bar behind the result does not count.</summary>
    private bool ResultShows(string what) =>
        child
            .View.Node.WithAllBelow()
            .First(node => node.Name.EndsWith("ResultPopup", StringComparison.Ordinal))
            .WithAllBelow()
            .Any(node => node.Name == what || node.Get<Label>()?.Text == what);

    /// <summary>
    /// A profile that writes down each finished play and gives the answer it was made with, in
    /// place of a school's server.
    /// </summary>
    private sealed class Pupil(SchoolProfile.Result answer) : Profile
    {
        public List<string> Plays { get; } = [];

        public string GetName() => "";

        public int? BestScoreOfStage(string qtype, Stage stage) => null;

        public Task Logout() => Task.CompletedTask;

        public int HomeworkCount() => 0;

        public bool HomeworkMode() => false;

        public bool LeftHandMode() => false;

        public Task GameFinished(string qtype, Stage stage, int score, SchoolProfile.Finished finished)
        {
            Plays.Add($"{qtype} {stage} {score}");
            // The answer is given before the method returns, and after the play was noted, so a
            // test that sees its effect also finds the play in the list.
            finished(answer);
            return Task.CompletedTask;
        }
    }
}
