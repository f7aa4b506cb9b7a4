/*
 * Runs one question of the track puzzle, in which a tap turns a panel and the move that completes
 * both routes wins without a button. Build draws the board through ExPipingGameGridController and
 * ties each panel's taps to a move. After every tap Animate asks the board for both routes again,
 * and Celebrate sends the trains along them.
 */
namespace Games.ExPiping;

/// <summary>The child turns pieces of track until both trains can get to their own houses. There is no wrong answer.</summary>
[Game("expiping", Preview = 8)]
public sealed class ExPipingController : BoardGame<ExPipingBoard, int>
{
    private const float ReadySeconds = 0.2f,
        HopSeconds = 0.5f,
        MostZoom = 1.2f;

    /// <summary>The seconds for one panel, by the most panels of a route.</summary>
    private static readonly (int Panels, float Seconds)[] LevelInterval =
    [
        (5, 0.26f),
        (11, 0.2f),
        (13, 0.17f),
        (14, 0.16f),
        (int.MaxValue, 0.14f),
    ];

    private Image land = null!;

    public ExPipingGameGridController Grid { get; private set; } = null!;

    public List<ExPipingTrain> Trains => Grid.Trains;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        ShowExample(screen);
        screen.AddScenery(Folder, trifles: "spring");
        land = screen.AddLandscape(Colour.Hex("#b9774a"), Art("spring"));
        Furnish(screen);
    }

    protected override ExPipingBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var season = Season.Of(nextQuestion.Int("level"));
        land.Picture = Art(season.Name);
        Screen.ChangeTrifles(Art($"scenery_{season.Name}"));
        Grid = ExPipingGameGridController.Create(Field, Board, season);
        foreach (var id in Board.Ids)
            Grid.Panel(id).Tapped += () => Move(id);
        Field.Zoom = Screen.FillScale(Grid.Node.Size, MostZoom);
    }

    protected override void ShowBoard() { }

    /// <summary>
    /// Bolted panels take no taps.
    /// </summary>
    protected override bool Ignores(int id) => Board.IsLocked(id);

    protected override Task Animate(ExPipingBoard before, int id)
    {
        Grid.Panel(id).PlayTapAnimation();
        Play("rotate");
        // Both trains are looked at after each tap, because one panel can complete a route or
        // break it.
        foreach (var (train, journey) in Trains.Zip(Board.Journeys))
            train.VibrateCorrectTrain(Board.Route(journey) is not null);
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int id) => [Gesture.Tap(Grid.Panel(id).Node.CanvasCentre)];

    /// <summary>Both trains take as long as the second one's route asks for, and so come home together.</summary>
    protected override async Task Celebrate()
    {
        // Stops the waiting jiggle first, so that it doesn't mix with the hops that follow.
        Trains.ForEach(train => train.GetReady());
        await Wait.Seconds(ReadySeconds);
        Trains.ForEach(train => train.VibrateTrain());
        await Wait.Seconds(HopSeconds);
        // No route is null here, since a board counts as solved only when each journey has one.
        var routes = Board.Journeys.Select(journey => Board.Route(journey)!).ToList();
        // One step more than there are panels, for the way into the house. With 5 panels in the
        // second route this is 0.26 * 6 = 1.56 seconds; a first route of 11 panels then takes 1.56
        // / 12 = 0.13 seconds a step.
        var runAnimDuration = Interval(routes[^1].Count) * (routes[^1].Count + 1);
        foreach (var (train, route) in Trains.Zip(routes))
            train.RunAnimation(route, Interval(route.Count), runAnimDuration);
        Play("launch");
        await Wait.Seconds(runAnimDuration);
        Buddy.Cheer();
        // Before the answer, so that the sound of the score is not cut off.
        AudioManager.Instance?.StopSE();
    }

    private static void ShowExample(GameScreen screen)
    {
        // A small board that is already solved, shown on the card as the picture of what to reach.
        var solved = new ExPipingBoard(
            new JsonMap
            {
                ["pipe"] = new List<object?> { "s1-c-0,b-0", "s2-++,g2-b-90", "c-180,g1-b-90" },
            }
        );
        var card = ExampleCard.Create(screen, "panel_green", ExPipingGameGridController.SizeOf(solved));
        ExPipingGameGridController.Create(card, solved, Season.Of(0));
    }

    /// <summary>
    /// The first band that is long enough: 12 panels fall into the band up to 13 and get 0.17. The
    /// last band has no real upper end, so one is always found.
    /// </summary>
    private static float Interval(int panels) => LevelInterval.First(band => panels <= band.Panels).Seconds;
}
