/*
 * Runs the rocket game on a StarMap, with tiles and rockets kept in dictionaries by cell. Furnish
 * builds the window and the field once, and LoadQuestion empties and refills them for each
 * question. A tap goes to OnRocketClicked, which asks the map for an arrival tile: with one, Land
 * flies there and submits a right answer; without one, Miss sends the rocket off the map and lets
 * play go on.
 */
namespace Games.SpaceExploration;

/// <summary>The child taps the rocket that will reach the planet. One that misses flies away, and the play goes on with the others.</summary>
[Game("spaceexploration")]
public sealed class SpaceExplorationController : MiniGame, IPlaysMoves
{
    /// <summary>Seconds of flight for each cell.</summary>
    private const float MoveDuration = 0.22f;

    /// <summary>
    /// MissDistance counts cells, so a miss flies for 15 * 0.22 = 3.3 seconds.
    /// </summary>
    private const float CrouchSeconds = 0.1f,
        JoySeconds = 1,
        MissDistance = 15,
        Rim = 110;

    private readonly Dictionary<int, SpaceExplorationTile> tiles = [];
    private readonly Dictionary<int, SpaceExplorationRocket> rockets = [];
    private StarMap map = null!;
    private Node fieldRect = null!;

    /// <summary>By the cells that they start from.</summary>
    public IReadOnlyDictionary<int, SpaceExplorationRocket> Rockets => rockets;

    /// <summary>
    /// The count keeps this false until a question has filled the field.
    /// </summary>
    public bool IsReady => rockets.Count > 0 && !answering && TakesInput;

    /// <summary>
    /// Made afresh from the current map at each use, so it follows a new question but can't be read
    /// before the first one is loaded.
    /// </summary>
    private CellField Cells => new(map.Grid);

    public override void Furnish()
    {
        useRestart = true;
        var screen = GameScreen.Create(Node);
        screen.AddLandscape(Colour.Hex("#5fc9d8"), Art("space"));
        // Rockets that miss leave through the frame.
        var window = Make.Box(screen.Board, "window", screen.Board.Size + new Vector2(24));
        window.Add<ClipBox>();
        window.Add<Layer>();
        fieldRect = new Node("field", window);
        ShowExample(screen);
        Furnish(screen);
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        // The old nodes and both dictionaries go together, or a cell of the last question could
        // still lead to a destroyed tile or rocket.
        fieldRect.DestroyChildren();
        tiles.Clear();
        rockets.Clear();
        map = new StarMap(question);
        CreateGame();
    }

    public IEnumerable<Gesture> Show(string move) => [Gesture.Tap(rockets[int.Parse(move)].Node.CanvasCentre)];

    /// <summary>The way leads over a rock, which stops no rocket.</summary>
    private static void ShowExample(GameScreen screen)
    {
        // The example has a grid of its own, since Furnish draws it before there is a map.
        var cells = new CellField(3, 3, 180);
        var example = ExampleCard.Create(screen, "panel_night", cells.Size + new Vector2(80));
        example.Add<Layer>();
        SpaceExplorationRocket.Create(example, cells.At(0, 2) + new Vector2(24), RocketDirection.TopRight, 0);
        SpaceExplorationTile.Create(example, new Vector2(30), TileTypes.DummyPlanet).Node.Zoom = 0.7f;
        foreach (var step in (float[])[-30, 0, 30, 60, 90])
            SpaceExplorationTile.Create(example, new Vector2(step), TileTypes.Empty);
        SpaceExplorationTile.Create(example, cells.At(2, 0), TileTypes.Goal);
    }

    private void CreateGame()
    {
        // The scale allows for the whole rim but the chart takes only half of it, which leaves a
        // margin around the chart.
        fieldRect.Zoom = Screen.FillScale(Cells.Size + new Vector2(Rim));
        var chart = Make.Box(fieldRect, "chart", Cells.Size + new Vector2(Rim / 2));
        chart.Add(new RoundBox { Radius = 70, Colour = Colour.Hex("#0d1445").WithAlpha(0.5f) });
        chart.Add<DrawOrder>().Order = -1;
        foreach (var cell in map.Grid.Cells)
            tiles[cell] = SpaceExplorationTile.Create(fieldRect, Cells.At(cell), map.TypeOf(cell));
        // Shuffled ids give each rocket a different partner in a new order each time. Zip stops at
        // the shorter list, so no more than NumOfRokets rockets are made.
        var partnerIds = Enumerable.Range(0, StarMap.NumOfRokets).ToList();
        partnerIds.Shuffle();
        foreach (var (cell, partnerId) in map.Rockets.Zip(partnerIds))
        {
            rockets[cell] = SpaceExplorationRocket.Create(fieldRect, Cells.At(cell), map.DirectionOf(cell), partnerId);
            rockets[cell].Clicked += () => Run(() => OnRocketClicked(cell));
        }
    }

    private async Task OnRocketClicked(int cell)
    {
        // Clicks still arrive while an answer is being handled, and are dropped here.
        if (!IsReady)
            return;
        OnClickAnswer();
        var rocket = rockets[cell];
        rocket.Crouch(CrouchSeconds);
        await Wait.Seconds(CrouchSeconds);
        Play("launcher");
        // Flight time grows with the way: a distance of 4 takes 0.88 seconds.
        await (map.GetArrivalTile(cell) is { } goal ? Land(rocket, goal, map.Distance(cell, goal) * MoveDuration) : Miss(rocket));
    }

    private async Task Land(SpaceExplorationRocket rocket, int goal, float seconds)
    {
        rocket.Launch(
            Cells.At(goal),
            seconds,
            () =>
            {
                Play("goal");
                Buddy.Cheer();
                tiles[goal].PlayGoalAnimation(rocket.PartnerId);
            }
        );
        // The extra second lets the goal animation, which starts on landing, be seen before the
        // answer is submitted.
        await Wait.Seconds(seconds + JoySeconds);
        await SubmitAnswer(true, null);
    }

    /// <summary>The next try may begin while this rocket is still on its way.</summary>
    private async Task Miss(SpaceExplorationRocket rocket)
    {
        rocket.Launch(CullArrivalLocalPosition(rocket), MissDistance * MoveDuration, () => rocket.Node.Destroy());
        // This waits only for the time to cross the map's width, 1.1 seconds for 5 columns, while
        // the rocket flies on and is destroyed by its own callback.
        await Wait.Seconds(MoveDuration * map.Grid.Columns);
        Buddy.Startle();
        IncorrectAnswerFinished();
    }

    /// <summary>Far off the map.</summary>
    private Vector2 CullArrivalLocalPosition(SpaceExplorationRocket rocket) =>
        rocket.Node.Anchored + rocket.Step / rocket.Step.LengthSquared() * MissDistance * Cells.Cell;
}
