using Games.Kit.Solids;

namespace Games.WaterMaze;

/// <summary>The kitten. It walks while a pad is held, and tells the game what it touches.</summary>
public sealed class WaterMazePlayer : Component
{
    private const float TurnSeconds = 0.5f,
        StepsPerSecond = 7,
        StepLift = 0.06f,
        WaddleDegrees = 8;
    private const float KittenZoom = 1.3f,
        RingWidth = 1.1f,
        PointerSize = 72;

    private WaterMazeController controller = null!;
    private Node figure = null!,
        model = null!;
    private Vector3 held;
    private Direction? rotation;
    private int? touched;
    private bool firstCall = true;

    public WaterMazeWalker Body { get; private set; } = null!;

    /// <summary>Crystals don't answer meanwhile.</summary>
    public bool MovingWater { get; private set; }

    /// <param name="unit">What a cell measures on the canvas.</param>
    public static WaterMazePlayer Create(Node parent, WaterMazeController controller, float unit)
    {
        var body = new WaterMazeWalker(controller.Stage);
        var node = new Node("player", parent) { Position = body.Position };
        var player = node.Add(
            new WaterMazePlayer
            {
                controller = controller,
                Body = body,
                figure = new Node("figure", node),
            }
        );
        player.model = Make.Solid(player.figure, Kitten.Mesh, Colour.White).Node;
        // Only broader: its ears must still fit under a bridge.
        player.model.Scale = new Vector3(KittenZoom, 1, KittenZoom);
        // From behind a child would not know it for a kitten.
        player.figure.Angles = Direction.Down.Heading();
        Make.Sprite(node, GameArt.Get(player, "ring"), RingWidth, new Vector3(0, 0.04f, 0)).Node.Angles = new Vector3(90, 0, 0);
        // It shows where the kitten is, also under a bridge and behind a block.
        var pointer = Make.Picture(
            SpaceMarker.Over(node),
            GameArt.Get(player, "pointer"),
            "pointer",
            new Vector2(PointerSize),
            new Vector2(0, unit * 0.7f + PointerSize / 2)
        );
        pointer.Node.MoveBy(new Vector2(0, 10), 0.5f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        return player;
    }

    public void PointerEnter(Direction way)
    {
        // A held pad repeats itself; with two held, that must not turn the kitten to and fro.
        if (way == rotation || rotation is not null && Vector3.Dot(held, way.InSpace()) > 0)
            return;
        if (firstCall)
            controller.Busy();
        firstCall = false;
        rotation = way;
        held = held * way.Across() + way.InSpace();
        Turn(way);
    }

    public void PointerExit(Direction way)
    {
        held *= way.Across();
        rotation = null;
        if (held != default || firstCall)
            return;
        firstCall = true;
        controller.Free();
    }

    public void Stop()
    {
        held = default;
        firstCall = true;
    }

    public void Cheer()
    {
        Turn(Direction.Down);
        figure.HopTo(Vector3.Zero, 0.6f, 0.8f, 2);
    }

    protected override void OnFrame()
    {
        if (GameTime.Scale == 0)
            return;
        Body.Move(held, GameTime.FrameStep * GameTime.Scale);
        Node.Position = Body.Position with { Y = MathF.Max(Body.Position.Y, controller.RaftHeightAt(Body.Cell)) };
        var swing = held == default ? 0 : (float)Math.Sin(GameTime.Now * StepsPerSecond * Math.PI);
        model.Y = MathF.Abs(swing) * StepLift;
        model.Angle = swing * WaddleDegrees;
        if (touched == Body.Touched)
            return;
        touched = Body.Touched;
        controller.SeeThroughCrystalAt(touched);
        if (touched is { } cell)
            Touch(controller.Stage[cell]);
    }

    private void Turn(Direction way)
    {
        figure.KillTweens();
        figure.TurnTo(way.Heading(), TurnSeconds).Ease(Ease.OutQuart);
    }

    private void Touch(string code)
    {
        if (code == WaterMazeStage.Goal)
            controller.Run(controller.LoadNextMeiro);
        else if (!MovingWater)
            Run(ChangeWater);
    }

    private async Task ChangeWater()
    {
        MovingWater = true;
        Body.IsUpwater = !Body.IsUpwater;
        await controller.ChangeWater(Body.IsUpwater);
        MovingWater = false;
    }
}
