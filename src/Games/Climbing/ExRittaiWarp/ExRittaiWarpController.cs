using Games.Rittai;

namespace Games.ExRittaiWarp;

/// <summary>Two or three mazes stand side by side, one of them in view. Warp pads lead from one to another.</summary>
[Game("exrittaiwarp")]
public sealed class ExRittaiWarpController : RittaiWarpController
{
    /// <summary>The share of a warp's time that the view takes when the child asks for it.</summary>
    public const float ByHand = 0.5f;

    private const float SwitchSeconds = 0.6f,
        GoalSeconds = 0.3f,
        WalkerSpeed = 6,
        LeastInterval = 3.2f;

    /// <summary>Each maze has the colours of the band after its neighbour's, so that a child can tell them apart.</summary>
    private const int NumbersABand = 20,
        Numbers = 100;

    private static readonly Vector2 ArrowSize = new(104, 156);

    private IReadOnlyList<BuiltMaze> mazes = [];
    private Node row = null!;

    /// <summary>In the order of <see cref="Arrow"/>.</summary>
    public ExRittaiWarpArrowButton[] ArrowButtons { get; private set; } = [];

    public ExRittaiWarpFirstAnimation FirstAnimation { get; private set; } = null!;

    /// <summary>The maze in view.</summary>
    public MazePosition CurrentCamera { get; private set; }

    /// <summary>The view is on its way: neither walker nor arrows answer.</summary>
    public bool IsStageChanging { get; private set; }

    public override void Furnish()
    {
        const float Margin = 16;
        base.Furnish();
        // The mazes slide through a window between the arrows.
        var width = Screen.Panel.Size.X - 2 * (ArrowSize.X + Margin);
        Screen.Board.Size = Screen.Board.Size with { X = width };
        Screen.Board.Add<ClipBox>();
        var toArrow = (width + ArrowSize.X) / 2;
        ArrowButtons = [ArrowButton(Arrow.Left, -toArrow), ArrowButton(Arrow.Right, toArrow)];
        FirstAnimation = ArrowButtons[^1].Node.Add<ExRittaiWarpFirstAnimation>();
    }

    public void SwitchStageFromArrow(Arrow direction)
    {
        var next = (int)CurrentCamera + (direction == Arrow.Left ? -1 : 1);
        if (!IsStageChanging && !answering && next >= 0 && next < mazes.Count)
            OnSwitchStage((MazePosition)next, ByHand);
    }

    /// <summary>A warp may overtake a move by hand, so the way is measured from wherever the view is.</summary>
    public void OnSwitchStage(MazePosition stage, float ratio)
    {
        IsStageChanging = true;
        FirstAnimation.KillFirstAnimation();
        row.KillTweens();
        row.MoveXTo(-mazes[(int)stage].Parent.X, ratio * SwitchSeconds).Ease(Ease.InSine).OnComplete(() => ComeToRest(stage));
    }

    protected override RittaiLook NewLook() => new GardenLook();

    protected override RittaiPlayer MakeMaze(JsonMap puzzle)
    {
        mazes = [];
        ComeToRest(MazePosition.Left);
        var stages = ExRittaiWarpStage.ReadAll(puzzle);
        Screen.Tint(ColoursOf(MazePosition.Left).Panel);
        row = CameraSetup(stages[0], CameraPitch);
        var spacing = MathF.Max(stages[0].Grid.Columns + LeastInterval, Screen.Board.Size.X / Unit);
        mazes = stages.ConvertAll(stage => Build(stage, spacing));
        foreach (var (stage, maze) in stages.Zip(mazes))
        foreach (var (cell, pad) in maze.Warps)
            pad.Partner = stage.Twin(cell) is var (other, twin) ? mazes[(int)other.Position].Warps[twin] : null;
        ComeToRest(MazePosition.Left);
        var player = new Node("player", mazes[0].Parent).Add(new ExRittaiWarpPlayer(this, mazes));
        player.Dress(Look.Figure, Unit);
        return player;
    }

    /// <summary>The walker is home in its nest, which stays on its block: above the far row the window would cut it off.</summary>
    protected override async Task ReachGoal(Node prize)
    {
        prize.KillTweens();
        prize.PunchScale(0.3f, 0.5f, 4);
        PlayWarpAudio();
        Effects.Stars(prize.Parent!);
        Player!.Node.KillTweens();
        Player.Node.Scale = Vector3.Zero;
        prize.Get<Image>()!.Picture = Art("prize_won");
        await Wait.Seconds(GoalSeconds);
    }

    private ExRittaiWarpArrowButton ArrowButton(Arrow direction, float x) =>
        Make.Box(Screen.Panel, $"view {direction}", ArrowSize, new Vector2(x, 0))
            .Add(new ExRittaiWarpArrowButton { Direction = direction, Controller = this });

    private MazeColours ColoursOf(MazePosition maze) => Look.Bands[(question.sortingnum + (int)maze * NumbersABand) % Numbers];

    private BuiltMaze Build(ExRittaiWarpStage stage, float spacing)
    {
        var parent = new Node(stage.Position.ToString(), row) { X = (int)stage.Position * spacing };
        Look.Build(parent, stage, ColoursOf(stage.Position));
        var warps = stage.Warps.ToDictionary(cell => cell, cell => WarpPad.Create(parent, stage, cell, this, Unit));
        MakeGoals(parent, stage, Look.Art("prize"));
        var body = stage.NewBody();
        body.Speed = WalkerSpeed;
        return new BuiltMaze(stage.Position, parent, body, warps);
    }

    private void ComeToRest(MazePosition stage)
    {
        (CurrentCamera, IsStageChanging) = (stage, false);
        ArrowsIsActive(stage);
    }

    /// <summary>An arrow works while there is a maze on its side.</summary>
    private void ArrowsIsActive(MazePosition stage)
    {
        ArrowButtons[(int)Arrow.Left].ChangeSprite(stage > MazePosition.Left);
        ArrowButtons[(int)Arrow.Right].ChangeSprite((int)stage < mazes.Count - 1);
    }
}
