using Games.Tiles;

namespace Games.HungryMaze;

/// <summary>A robot is beamed down to a planet and rolls from charger to charger, until a beam fetches it again.</summary>
[Game("hungrymaze")]
public sealed class HungrymazeController : PadMaze<HungrymazeBoard>
{
    private const float Cell = 250,
        LinkWidth = 70,
        LargestScale = 1.1f,
        Headroom = 50;

    private static readonly Vector2 FloraSize = new(140, 150);

    /// <summary>A corner of the panel, and how far from it what grows there has its foot.</summary>
    private static readonly (Vector2 Corner, Vector2 Foot, float Zoom)[] FloraPlaces =
    [
        (new(0, 1), new(57, -175), 0.8f),
        (new(1, 1), new(-52, -195), 0.7f),
        (new(0, 0), new(56, 8), 1),
        (new(1, 0), new(-54, 8), 0.9f),
    ];

    private static readonly ColourBands<int> Planets = new((1, 0), (20, 1), (40, 2), (60, 3), (80, 4));

    private readonly Dictionary<TilePosition, HungrymazeGridElement> panelControllerDict = [];
    private HungrymazePlayer playerController = null!;
    private Image background = null!;
    private Image[] flora = [];

    protected override bool WalksOn => true;

    protected override bool IsDeadEnd => Board.BatteryCount == 0;

    private Vector2 PlayerPlace => panelControllerDict[Board.PlayerPos].Node.Anchored;

    public override void Furnish()
    {
        base.Furnish();
        background = Screen.AddLandscape(Colour.Hex("#aebbe0"), Art("planet_0"));
        flora = Array.ConvertAll(FloraPlaces, place => AddFlora(place.Corner, place.Foot, place.Zoom));
        // The beams and the walker in them end at the panel's rim.
        Screen.Board.SetParent(background.Node.Parent!);
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        if (gameReady)
            WhileLocked(PlayStartAnimation);
    }

    public override void OnStartedGame()
    {
        var hasBegun = gameReady;
        base.OnStartedGame();
        if (!hasBegun && IsReady)
            WhileLocked(PlayStartAnimation);
    }

    protected override HungrymazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var planet = Planets[question.sortingnum];
        background.Picture = Art($"planet_{planet}");
        foreach (var plant in flora)
            plant.Picture = Art($"flora_{planet}");
        var cells = new CellField(Board.Map.Grid.Columns, Board.Map.Grid.Rows, Cell);
        foreach (var (start, end) in Board.Map.Paths)
            MakePath(cells.At(start.X, start.Y), cells.At(end.X, end.Y));
        panelControllerDict.Clear();
        foreach (var (position, status) in Board.Map.Tiles)
        {
            var node = Make.Box(Field, $"{position}", new Vector2(Cell), cells.At(position.X, position.Y));
            panelControllerDict[position] = node.Add<HungrymazeGridElement>();
            panelControllerDict[position].SetValues(status);
        }
        playerController = MazeWalker.Create<HungrymazePlayer>(Field, "robot", Cell * 0.74f);
        Field.Zoom = Screen.FillScale(cells.Size + new Vector2(0, Headroom), LargestScale);
        Field.Y = -Headroom / 2 * Field.Zoom;
    }

    protected override void ShowBoard()
    {
        playerController.SetLocalPosition(PlayerPlace);
        playerController.PlayIdleAnimation(Board.BatteryCount);
    }

    protected override bool Ignores(Direction way) => !Board.CheckCanMove(way);

    protected override async Task Animate(HungrymazeBoard before, Direction way)
    {
        Play("walk");
        await playerController.Move(way, PlayerPlace);
        playerController.PlayIdleAnimation(Board.BatteryCount);
        ChargeIfCan();
    }

    protected override async Task LeaveDeadEnd()
    {
        AllowPads(default);
        Play("out_of_battery");
        Buddy.Startle();
        await playerController.Shake();
        await base.LeaveDeadEnd();
        AllowPads(WaySet.All);
    }

    protected override Task Celebrate()
    {
        Play("launcher");
        playerController.Pose("proud");
        panelControllerDict[Board.GoalPos].GoalAnimation(playerController.Node);
        return Task.CompletedTask;
    }

    private Image AddFlora(Vector2 corner, Vector2 foot, float zoom)
    {
        var plant = Make.Picture(background.Node.Parent!, null, "flora", FloraSize);
        plant.CatchesPointer = false;
        (plant.Node.Anchor, plant.Node.Pivot, plant.Node.Zoom) = (corner, new Vector2(0.5f, 0), zoom);
        plant.Node.Anchored = foot;
        return plant;
    }

    private void ChargeIfCan()
    {
        if (!Board.IsCharging)
            return;
        Play("charge");
        playerController.PlayChargeAnimation();
    }

    private void MakePath(Vector2 from, Vector2 to)
    {
        var link = Make.Picture(Field, Art("link"), "path", Vector2.Zero).Node;
        TilePath.Span(link, from, to, LinkWidth);
    }

    private async Task PlayStartAnimation()
    {
        AllowPads(default);
        // The walker has been put on the start by then.
        await Wait.EndOfFrame();
        Play("descent");
        await panelControllerDict[Board.StartPos].StartAnimation(playerController.Node);
        AllowPads(WaySet.All);
    }
}
