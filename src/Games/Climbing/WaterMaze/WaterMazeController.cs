using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.WaterMaze;

/// <summary>A kitten in a water garden is after a fish. Crystals let the water in and out: ladders help while it is low, rafts while it is high.</summary>
public sealed class WaterMazeController : SimpleGameController, IPlaysMoves
{
    private const float MoveTime = 0.7f,
        DrainSeconds = 0.5f,
        ChangeSeconds = 1,
        CameraPitch = 76,
        WaterOpacity = 0.8f;

    /// <summary>Over the far row there must be room for what stands on it.</summary>
    private const float Headroom = 0.6f;

    /// <summary>On a large board the fish outgrows its cell, so that it is still the first thing seen.</summary>
    private const float LeastFishSize = 96;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#bdeeff", "#fff0c8", "#7fc4f5")),
        (20, new("#ffe6a3", "#fff3d6", "#8fd8f5")),
        (40, new("#ffd0de", "#fff0cc", "#c6b0fa")),
        (60, new("#b0efe2", "#ffedc8", "#ffb59e")),
        (80, new("#c8c0fa", "#fff0d8", "#ffb0cc"))
    );

    private Dictionary<Piece, WaterMazePiece> raftsToMove = [];
    private Dictionary<int, WaterMazeCrystalController> crystals = [];
    private Dictionary<int, Node> goals = [];
    private Node waterParent = null!,
        barriersToMove = null!;

    public GameScreen Screen { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;

    public WaterMazeStage Stage { get; private set; } = null!;

    /// <summary>Null while there is no board that could be read.</summary>
    public WaterMazePlayer? Player { get; private set; }

    bool IPlaysMoves.IsReady => gameReady && !answering && Player is { MovingWater: false };

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        Screen.Board.DestroyChildren();
        Player?.Stop();
        Player = null;
        Stage = WaterMazeStage.Read(question);
        MakeMaze();
    }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    /// <summary>The pads go dead without being let go.</summary>
    public override void OnGameFinished()
    {
        base.OnGameFinished();
        Player?.Stop();
    }

    public void PointerEnter(Direction way)
    {
        if (!answering)
            Player?.PointerEnter(way);
    }

    public void PointerExit(Direction way) => Player?.PointerExit(way);

    public async Task ChangeWater(bool isUpwater)
    {
        PlayAudio(GameSounds.Get(this, "water"));
        waterParent.SetActive(true);
        waterParent.ScaleYTo(isUpwater ? 1 : 0, MoveTime).Ease(Ease.OutExpo);
        barriersToMove.SetActive(isUpwater);
        foreach (var raft in raftsToMove.Values)
            raft.Float(isUpwater);
        foreach (var crystal in crystals.Values)
            crystal.Show(isUpwater);
        if (!isUpwater)
            Run(WaitAndTurnOff);
        await Wait.Seconds(ChangeSeconds);
    }

    /// <summary>A crystal must not hide the kitten that stands in it.</summary>
    public void SeeThroughCrystalAt(int? touched)
    {
        foreach (var (cell, crystal) in crystals)
            crystal.Node.FadeTo(cell == touched ? 0.35f : 1, 0.2f);
    }

    /// <summary>A raft that sinks is no floor any more, but whoever steps on it is seen to ride down with it.</summary>
    public float RaftHeightAt(int cell)
    {
        foreach (var (piece, raft) in raftsToMove)
            if (piece.Cells.Contains(cell))
                return raft.Node.Y;
        return 0;
    }

    public async Task LoadNextMeiro()
    {
        if (answering || model.IsTimeUp())
            return;
        Player!.Stop();
        OnClickAnswer();
        PlayAudio(GameSounds.Get(this, "goal"));
        Player.Cheer();
        Buddy.Cheer();
        var goal = goals[Player.Body.Cell];
        goal.MoveBy(new Vector2(0, goal.Size.Y * 0.7f), 0.3f).Ease(Ease.OutBack);
        Effects.Sparkles(goal);
        await SubmitAnswer(true, null);
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var (way, cells) = Leg.Parse(move);
        if (cells == 0)
            return StepAsideOrBack(way);
        var from = Stage.At(Player!.Body.Cell);
        return WalkTo(from, way.IsVertical() ? Direction.Right : Direction.Up).Concat(WalkTo(from + way.InSpace() * cells, way));
    }

    private IEnumerable<Gesture> StepAsideOrBack(Direction way)
    {
        var body = Player!.Body;
        var toEdge = way.InSpace() / 2;
        return WalkTo(
            body.Touched is { } crystal ? Stage.At(crystal) + toEdge : Stage.At(Stage.Grid.CellAt(body.Position + toEdge)),
            way
        );
    }

    /// <summary>Holds a pad until the kitten is level with a place. Ladders and drops delay it, so it may take a few holds.</summary>
    private IEnumerable<Gesture> WalkTo(Vector3 place, Direction axis)
    {
        const int MostHolds = 20;
        var player = Player!;
        for (var hold = 0; hold < MostHolds && player == Player && !answering; hold++)
        {
            var frames = (int)
                MathF.Round(Vector3.Dot(place - player.Body.Position, axis.InSpace()) / (WalkerBody.Speed * GameTime.FrameStep));
            if (frames == 0)
                yield break;
            yield return Gesture.Hold(
                GamePads.PlaceOf(Node, frames > 0 ? axis : axis.Opposite()),
                (Math.Abs(frames) + 0.5f) * GameTime.FrameStep
            );
        }
    }

    private void MakeMaze()
    {
        var colours = Bands[question.sortingnum];
        Screen.Tint(colours.Panel);
        var space = CameraSetup();
        var unit = space.Node.Size.Y / space.ViewHeight;
        var maze = new Node("Maze", space.Node);
        Make.Solid(maze, StageMeshes.Floor(Stage), colours.Floor);
        Make.Solid(maze, StageMeshes.BlockTops(Stage), Colour.White).Texture = Art("block_top");
        Make.Solid(maze, StageMeshes.BlockSides(Stage), Colour.White).Texture = Art("block_side");
        Make.Solid(maze, StageMeshes.Fittings(Stage, colours.Wall), Colour.White);
        barriersToMove = Make.Solid(maze, StageMeshes.Gates(Stage), Colour.White).Node;
        barriersToMove.SetActive(false);
        MakeWater(maze);
        raftsToMove = Stage
            .Pieces.Select(piece => (piece, WaterMazePiece.Create(maze, Stage, piece)))
            .Where(made => made.piece.IsRaft)
            .ToDictionary();
        crystals = Stage
            .All(WaterMazeStage.Crystal)
            .ToDictionary(cell => cell, cell => WaterMazeCrystalController.Create(Pedestal(maze, cell, Art("pedestal")), unit));
        goals = Stage
            .All(WaterMazeStage.Goal)
            .ToDictionary(cell => cell, cell => MakeGoal(Pedestal(maze, cell, MazePictures.Art("goal_ring")), unit));
        Player = WaterMazePlayer.Create(maze, this, unit);
    }

    private Diorama CameraSetup()
    {
        var space = Make.Space(Screen.Board, Screen.Board.Size, default, new Vector3(CameraPitch, 0, 0), fieldOfView: 0);
        var (min, max) = StageMeshes.Bounds(Stage);
        space.Frame(min, max with { Y = max.Y + Headroom }, fill: 1);
        return space;
    }

    private void MakeWater(Node maze)
    {
        var water = Make.Solid(maze, StageMeshes.Water(Stage), Colour.White.WithAlpha(WaterOpacity));
        water.Texture = Art("water");
        waterParent = water.Node;
        waterParent.Scale = new Vector3(1, 0.1f, 1);
        waterParent.SetActive(false);
    }

    private Node Pedestal(Node maze, int cell, Picture picture)
    {
        var mark = Make.Sprite(maze, picture, 0.75f, Stage.TopOf(cell) + new Vector3(0, 0.01f, 0)).Node;
        mark.Angles = new Vector3(90, 0, 0);
        return mark;
    }

    private Node MakeGoal(Node pedestal, float unit)
    {
        var marker = SpaceMarker.Over(pedestal);
        var size = new Vector2(MathF.Max(unit * 1.15f, LeastFishSize));
        var above = new Vector2(0, unit * 0.25f);
        Make.Picture(marker, "effects/glow", size * 2.2f, above).Node.ScaleTo(0.8f, 0.7f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        var fish = Make.Picture(marker, Art("fish"), "Goal", size, above).Node;
        fish.Angle = -8;
        fish.SpinTo(8, 0.7f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        return fish;
    }

    private async Task WaitAndTurnOff()
    {
        await Wait.Seconds(DrainSeconds);
        waterParent.SetActive(false);
        foreach (var raft in raftsToMove.Values)
            raft.Fade();
    }

    private Picture Art(string name) => GameArt.Get(this, name);
}
