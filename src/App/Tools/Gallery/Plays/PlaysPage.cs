/*
 * Each button hides the grid and shows one sample on a stage node shared by all of them. Orange
 * and blue buttons start a SamplePlay, whose JSON reply is what the result is made from; green
 * ones open a result popup directly, with made-up values and no play. The rocket popups run as
 * tasks, for which a Stagehand is added to the stage.
 */
using UI.Common;

namespace Brelvox.Tools;

/// <summary>Every view of a play (orange), and every result: those plays (blue) are over as soon as they begin.</summary>
public sealed class PlaysPage : GalleryPage
{
    /// <summary>
    /// The first known game that is no mix. First throws if there is none, and since Views and
    /// Results read this in their initialisers, the whole type would then be unusable.
    /// </summary>
    private static string Game => KnownGame.Qtypes.First(qtype => !Const.Qtypes.IsMixGame(qtype));

    private const string Records = """
        "score": 120, "before_best_score": 85, "best_score": 120, "rating": 5, "before_best_star": 1, "best_star": 3, "star": 28,
        "rankings": [1, 3, 125], "is_child": true, "before_ranking": -1, "ranking": 7
        """;

    /// <summary>
    /// The comma at the end is needed, because Contest continues with further members of the same
    /// JSON object.
    /// </summary>
    private const string Ranked =
        """ "score": 250, "before_best_score": 180, "rating": 3, "before_best_rating": 2, """ + SamplePlay.Contest;

    private static readonly Vector2 Cell = new(430, 104);

    /// <summary>
    /// Rocket n needs (n - 1) * 15 stars: 0, 15, 30 and so on up to 135. Rocket 4 therefore needs
    /// 45, which the samples below rely on: 37 to 39 stays short of it, 43 to 46 passes it.
    /// </summary>
    private static readonly RocketResponse.Rocket[] Rockets =
    [
        .. Enumerable.Range(1, 10).Select(id => new RocketResponse.Rocket { rocket_id = id, stars = (id - 1) * 15 }),
    ];

    /// <summary>
    /// The two courses also try a best score that is missing (null) and one of zero; the other
    /// plays here keep the default of 15.
    /// </summary>
    private static readonly (string Title, SamplePlay Play)[] Views =
    [
        ("Normal", new(Game, Stage.normal, Records)),
        ("Standard course", new(Game, Stage.veryhard, Records) { CourseIndex = 1, BestScore = null }),
        ("Premium course", new(Game, Stage.hard, Records) { CourseIndex = 2, BestScore = 0 }),
        ("Monthly", new(Const.Qtypes.MONTHLY, Stage.monthly2, Ranked)),
        ("World cup", new(Const.Qtypes.WORLDCUP, Stage.challengey, Ranked)),
        ("Practice", new(Const.Qtypes.WORLDCUP_PRACTICE, Stage.challengez)),
        ("Weekly", new(Game, Stage.ex_normal, """ "score": 30, "rating": 2 """)),
        ("Omega", new(Game, Stage.ex_veryhard, Records)),
    ];

    private static readonly (string Title, SamplePlay Play)[] Results =
    [
        ("First result", new(Game, Stage.easy, """ "score": 15, "best_score": 15, "rating": 1, "best_star": 1, "star": 1 """)),
        ("Records", new(Game, Stage.hard, Records)),
        ("Monthly result", new(Const.Qtypes.MONTHLY, Stage.monthly2, Ranked)),
        ("World cup result", new(Const.Qtypes.WORLDCUP, Stage.challengex, Ranked)),
        ("After practice", new(Const.Qtypes.MONTHLY_PRACTICE, Stage.monthly1)),
        (
            "Weekly result",
            new(Game, Stage.ex_easy, """ "score": 87, "target_score": 120, "before_best_score": 60, "rating": 1 """)
        ),
        ("Weekly crown", new(Game, Stage.ex_normal, """ "score": 40, "before_best_score": 25, "rating": 2 """)),
        ("Omega result", new(Game, Stage.ex_veryhard, Records)),
    ];

    public override string Title => "Plays and results";

    public override void Build(Node page)
    {
        // This is a static switch, so it goes on before a sample can start, and it stays on when
        // the page is left.
        BaseResponse.ShowRanking = true;
        var grid = Grid(page, Cell);
        // A child of the page and not of the grid, so that it stays visible when the grid is
        // hidden.
        var stage = Make.Cover(page, "stage");
        foreach (var (title, play) in Views)
            Add("orange", title, () => play.Start(stage));
        // The with expression copies the record, so the play in the static table keeps its own
        // seconds and only the copy starts with none left.
        foreach (var (title, play) in Results)
            Add("blue", title, () => (play with { Seconds = 0 }).Start(stage));
        Add("green", "School result", () => ShowSchoolResult(stage));
        Add("green", "Monthly rank", () => ShowMonthlyRank(stage));
        Add("green", "Rocket progress", () => ShowRocketProgress(stage, 37, 39));
        Add("green", "Rocket reached", () => ShowRocketProgress(stage, 43, 46));
        Add("green", "New rocket", () => ShowNewRocket(stage));

        void Add(string colour, string title, Action show) =>
            Make.Button(
                grid,
                colour,
                title,
                Cell,
                default,
                () =>
                {
                    // Hidden before the sample starts, so that no second one can be clicked onto
                    // the same stage.
                    grid.SetActive(false);
                    show();
                }
            );
    }

    private static void ShowSchoolResult(Node stage)
    {
        var popup = new NormalSchoolResultPopup(stage);
        popup.SetValues(15, new QuietSource(Game, Stage.easy, []), Stage.easy, isGameDebug: false);
        popup.Show();
    }

    private static void ShowMonthlyRank(Node stage)
    {
        var contest = new RivozoraResponse.Taikai
        {
            title = "4がつ たいかい",
            subtitle = "とおりぬけチャンス！",
            start_date = "2026-04-01",
            end_date = "2026-04-30",
            categories = [new() { stage = Stage.monthly2 }],
        };
        new MonthlyGameResultPopup(stage, contest).PlayDebugRankAnimation(bestScore: 1234, score: 2345, rating: 3);
    }

    /// <summary>
    /// The stage is a plain node, and Run belongs to components, so one is added to carry the
    /// popup's task.
    /// </summary>
    private static void ShowRocketProgress(Node stage, int starsBefore, int starsNow) =>
        stage
            .Add<Stagehand>()
            .Run(() => new RocketResultPopup(stage).Show(Rockets, new(starsBefore, starsNow, RocketColorId: 2)));

    private static void ShowNewRocket(Node stage)
    {
        // The count equals the 46 passed to ShowAnim, one more than the 45 that Rockets asks for
        // id 4.
        var counter = new StarCounter(stage, new Vector2(445, 480)) { Count = 46 };
        var popup = new NewRocketPopup(stage, counter.Node) { onHide = () => PlayExit.To(Scenes.Current) };
        // Both buttons are wired to Hide, so the way out has to be given only once, in onHide.
        popup.onClickedCloseButton = popup.onClickedChangeRocketButton = popup.Hide;
        stage.Add<Stagehand>().Run(() => popup.ShowAnim(4, Rockets, 46));
    }

    /// <summary>
    /// Empty on purpose of use: it only lends a node the Run method of a component.
    /// </summary>
    private sealed class Stagehand : Component;
}
