/*
 * Builds the water garden for a puzzle and shows each turn of the water. MakeMaze reads the stage,
 * makes its meshes and hands this controller to a new WaterMazePlayer, which calls back:
 * ChangeWater when it touches a crystal, SeeThroughCrystalAt and RaftHeightAt for what is seen.
 * The player flips its body's water state before it calls ChangeWater, so the nodes here follow
 * the rules of walking and do not decide them. Water, gates, rafts and crystals start as at low
 * water and have to change together.
 */
namespace Games.WaterMaze;

/// <summary>A kitten in a water garden is after a fish. Crystals let the water in and out: ladders help while it is low, rafts while it is high.</summary>
[Game("watermaze", Preview = 3)]
public sealed class WaterMazeController : WalkerGame<WaterMazePlayer>
{
    /// <summary>
    /// DrainSeconds must stay below ChangeSeconds: the player answers no crystal until ChangeWater
    /// ends, so the switch-off at 0.5 s cannot hide water that rises again after 1 s. By then
    /// OutExpo has covered over 99 % of its way, so the cut does not show.
    /// </summary>
    private const float MoveTime = 0.7f,
        DrainSeconds = 0.5f,
        ChangeSeconds = 1,
        CameraPitch = 76,
        WaterOpacity = 0.8f;

    private static readonly Colour Hedge = Colour.Hex("#3fae5a"),
        Rung = Colour.Hex("#ff5a4d");

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#bdeeff", "#fff0c8", "#7fc4f5")),
        (20, new("#ffe6a3", "#fff3d6", "#8fd8f5")),
        (40, new("#ffd0de", "#fff0cc", "#c6b0fa")),
        (60, new("#b0efe2", "#ffedc8", "#ffb59e")),
        (80, new("#c8c0fa", "#fff0d8", "#ffb0cc"))
    );

    private Dictionary<Piece, WaterMazePiece> raftsToMove = [];
    private Dictionary<int, WaterMazeCrystalController> crystals = [];
    private Node waterParent = null!,
        barriersToMove = null!;
    private Fill sky = null!;

    public WaterMazeStage Stage { get; private set; } = null!;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node, "panel_blue"));
        Screen.AddScenery(Folder);
        sky = Screen.AddLandscape(Hedge, Art("garden")).AddGround();
    }

    /// <summary>
    /// The caller is held for one second, not until the tweens end: a raft sinks for 1.45 s and may
    /// still be moving when the next crystal answers.
    /// </summary>
    public async Task ChangeWater(bool isUpwater)
    {
        Play("water");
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
        // With null no cell matches, so all crystals go back to full opacity.
        foreach (var (cell, crystal) in crystals)
            crystal.Node.FadeTo(cell == touched ? 0.35f : 1, 0.2f);
    }

    /// <summary>A raft that sinks is no floor any more, but whoever steps on it is seen to ride down with it.</summary>
    public float RaftHeightAt(int cell)
    {
        foreach (var (piece, raft) in raftsToMove)
            if (piece.Cells.Contains(cell))
                return raft.Node.Y;
        // The player shows the larger of this and its body's height, so 0 leaves the body where it
        // is.
        return 0;
    }

    protected override IEnumerable<Gesture> Gestures(Leg leg) => leg.Cells == 0 ? StepAsideOrBack(leg.Way) : base.Gestures(leg);

    protected override WaterMazePlayer MakeMaze(JsonMap puzzle)
    {
        // Stage has to be set first: the player builds its body from it as soon as it is
        // constructed below.
        Stage = WaterMazeStage.Read(puzzle);
        var colours = Bands[question.sortingnum];
        sky.Colour = colours.Panel;
        var maze = CameraSetup(Stage, CameraPitch);
        Make.Solid(maze, StageMeshes.Floor(Stage, Stage.Bridges), colours.Floor);
        Make.Solid(maze, StageMeshes.BlockTops(Stage), Colour.White).Texture = Art("block_top");
        Make.Solid(maze, StageMeshes.BlockSides(Stage), Colour.White).Texture = Art("block_side");
        Make.Solid(maze, StageMeshes.Fittings(Stage, colours.Wall, Rung, Hedge), Colour.White);
        Make.Solid(maze, WaterMeshes.Stones(Stage), Colour.White);
        barriersToMove = Make.Solid(maze, WaterMeshes.Gates(Stage), Colour.White).Node;
        barriersToMove.SetActive(false);
        MakeWater(maze);
        // Select comes before Where because it makes the nodes: bridges are built here too, and
        // then left out since they do not move.
        raftsToMove = Stage
            .Pieces.Select(piece => (piece, WaterMazePiece.Create(maze, Stage, piece)))
            .Where(made => made.piece.IsRaft)
            .ToDictionary();
        crystals = Stage
            .All(WaterMazeStage.Crystal)
            .ToDictionary(
                cell => cell,
                cell => WaterMazeCrystalController.Create(StageMeshes.Pedestal(maze, Stage, cell, Art("pedestal")), Unit)
            );
        MakeGoals(maze, Stage, Art("fish"));
        var player = new Node("player", maze).Add(new WaterMazePlayer(this));
        player.Dress(Kitten.Mesh, Unit);
        return player;
    }

    private IEnumerable<Gesture> StepAsideOrBack(Direction way)
    {
        // From a crystal at x = 4 a step to the right aims at its edge, 4.5. On the way back left
        // nothing is touched; 4.5 - 0.5 = 4 finds the crystal's cell again, and its middle is the
        // target.
        var body = Player!.Body;
        var toEdge = way.InSpace() / 2;
        return WalkTo(
            body.Touched is { } crystal ? Stage.At(crystal) + toEdge : Stage.At(Stage.Grid.CellAt(body.Position + toEdge)),
            way
        );
    }

    private void MakeWater(Node maze)
    {
        var water = Make.Solid(maze, WaterMeshes.Water(Stage), Colour.White.WithAlpha(WaterOpacity));
        water.Texture = Art("water");
        water.SeeThrough = true;
        waterParent = water.Node;
        waterParent.Scale = new Vector3(1, 0.1f, 1);
        waterParent.SetActive(false);
    }

    private async Task WaitAndTurnOff()
    {
        await Wait.Seconds(DrainSeconds);
        waterParent.SetActive(false);
        foreach (var raft in raftsToMove.Values)
            raft.Fade();
    }
}
