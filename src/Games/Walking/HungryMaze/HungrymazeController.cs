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

    private static readonly ColourBands<int> Planets = new((1, 0), (20, 1), (40, 2), (60, 3), (80, 4));

    private readonly Dictionary<TilePosition, HungrymazeGridElement> panelControllerDict = [];
    private HungrymazePlayer playerController = null!;
    private Image background = null!;

    public override bool IsPlayerStuck => Board.IsStranded;

    protected override bool WalksOn => true;

    protected override bool IsDeadEnd => Board.BatteryCount == 0;

    private Vector2 PlayerPlace => panelControllerDict[Board.PlayerPos].Node.Anchored;

    public override void Furnish()
    {
        base.Furnish();
        background = Screen.AddLandscape(Colour.Hex("#aebbe0"), Art("planet_0"));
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
        background.Picture = Art($"planet_{Planets[question.sortingnum]}");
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
