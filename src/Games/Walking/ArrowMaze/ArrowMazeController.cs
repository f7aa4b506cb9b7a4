/*
 * Stages the chase through the town: Build lays streets, blocks and figures from the board,
 * ShowBoard places the car, and the overrides for a step, a bump and the win animate what the
 * board has decided. The figures are built at zoom zero and stay unseen until ShowCarAndThief
 * raises them, which waits for firstAnim to become false. EndIntro alone clears that flag, so
 * whichever way the intro is played or skipped must lead there.
 */
namespace Games.ArrowMaze;

/// <summary>A police car follows one-way streets to a fox who has stolen a sack of sweets.</summary>
[Game("arrowmaze", Preview = 8)]
public sealed class ArrowMazeController : PadMaze<ArrowMazeBoard>
{
    /// <summary>
    /// Most lengths follow from Square. With 200 the pitch is 360, the gap between two crossings
    /// 160 and the kerb 16; a block is 160 + 32 = 192 wide, so it reaches 16 over the street on
    /// each side.
    /// </summary>
    private const float Square = 200,
        Pitch = 1.8f * Square,
        Kerb = 0.08f * Square,
        BlockSize = Pitch - Square + 2 * Kerb,
        FigureSize = 1.2f * Square,
        Verge = 0.6f * Square,
        LargestScale = 0.9f;

    /// <summary>A wide panel has shops at both sides, which the town leaves in sight.</summary>
    private const float BetweenShops = 950;

    private const float PgWidth = 15,
        AppearSeconds = 0.2f,
        ThiefFrameSeconds = 0.5f;
    /// <summary>
    /// Chance.Below picks from 0 to 4, so there must be a picture for each of block_0 to block_4.
    /// </summary>
    private const int Blocks = 5;

    private static readonly ColourBands<Colour> Lawns = new(
        (1, Colour.Hex("#a5e08c")),
        (20, Colour.Hex("#92dcb4")),
        (40, Colour.Hex("#e3d98a")),
        (60, Colour.Hex("#f0bf9a")),
        (80, Colour.Hex("#a9a6e6"))
    );

    private CellField cells;
    private ArrowMazePlayer player = null!;
    private Image goal = null!;
    private Tween? thiefSequence;
    /// <summary>
    /// Once false it is not set again, so later questions show their figures without waiting for an
    /// intro.
    /// </summary>
    private bool firstAnim = true;
    private ChaseIntro thiefAnimation = null!;
    private Fill ground = null!;

    /// <summary>In a mix the intro is only for the very first question.</summary>
    private bool SkipsIntro => GamePreview.IsRunning || mixController && (mixGameIndex != 0 || !isFirstQuestion);

    public override void Furnish()
    {
        base.Furnish();
        var town = Screen.AddLandscape(Colour.Hex("#6f8fe0"), Art("town"));
        ground = town.AddGround();
        // The chase covers the board, and ends at the panel's rim.
        var window = town.Node.Parent!;
        Screen.Board.SetParent(window);
        thiefAnimation = Make.Cover(window, "thiefAnimation").Add<ChaseIntro>();
    }

    public override void LoadQuestion(JsonMap question)
    {
        // When no intro is due it is ended here already, so that ShowCarAndThief need not wait for
        // the game to start.
        if (SkipsIntro)
            EndIntro();
        base.LoadQuestion(question);
        WhileLocked(ShowCarAndThief);
    }

    public override void OnStartedGame()
    {
        // Taken before the base call, so that the test below sees the state from before this
        // start. If the game was ready already, the intro is neither played nor ended here.
        var hasBegun = gameReady;
        base.OnStartedGame();
        if (hasBegun)
            return;
        // The intro belongs to the play: a restart or a skip must not cut it off.
        if (firstAnim && isFirstQuestion && !SkipsIntro)
            Run(StartAnimation, scope: null);
        else
            EndIntro();
    }

    protected override ArrowMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var grid = Board.Grid;
        cells = new CellField(grid.Columns, grid.Rows, Pitch);
        ground.Colour = Lawns[question.sortingnum];
        // The outer crossings have no street beyond them, so one gap of 160 falls away from the
        // full pitches: three columns give 3 * 360 - 160 = 920.
        var town = cells.Size - new Vector2(Pitch - Square);
        MazePictures.Slab(Field, town + new Vector2(Verge / 2), Pitch, Colour.Hex("#d6d0ea"));
        // The pale kerb goes down before the asphalt and is 32 larger in each direction, which
        // leaves a rim of 16 on every side.
        Lay(town + new Vector2(4 * Kerb), "#f1ecfa");
        Lay(town + new Vector2(2 * Kerb), "#566092");
        foreach (var (cell, side) in Board.Links)
            Put("street", new Vector2(Square), cells.Side(cell, side)).Angle = side.Degrees();
        foreach (var cell in grid.Cells)
            Put("square", new Vector2(Square), cells.At(cell));
        // A block lies in the middle of four crossings and is placed up and left from the lower
        // right one. The first row and column therefore have none: 4 by 3 crossings get 3 * 2 = 6
        // blocks.
        foreach (var cell in grid.Cells.Where(cell => grid.Column(cell) > 0 && grid.Row(cell) > 0))
            Put($"block_{Chance.Below(Blocks)}", new Vector2(BlockSize), cells.At(cell) + new Vector2(-Pitch, Pitch) / 2);
        foreach (var (cell, side) in Board.Links)
            Put("arrow", new Vector2(0.8f * Square), cells.Side(cell, side)).Angle = Board.ArrowOf(cell, side).Degrees();
        goal = MazePictures.Goal(Field, Art("thief_0"), cells.At(Board.GoalTile), FigureSize * 1.1f);
        player = MazeWalker.Create<ArrowMazePlayer>(Field, "car", FigureSize);
        player.SwitchOnLight();
        player.Node.Zoom = goal.Node.Parent!.Zoom = 0;
        // The limit is 0.9 for three columns, as 950 / (920 + 120) is about 0.91, but about 0.68
        // for four, where the town is 1280 wide.
        Field.Zoom = Screen.FillScale(town + new Vector2(Verge), MathF.Min(LargestScale, BetweenShops / (town.X + Verge)));
    }

    protected override void ShowBoard()
    {
        player.Place(cells.At(Board.CurrentTile));
        player.Face(Board.Facing);
    }

    protected override Task Animate(ArrowMazeBoard before, Direction way)
    {
        Play("car_boon");
        // The board has already taken the step, so CurrentTile is the crossing to drive to.
        return player.Move(way, cells.At(Board.CurrentTile));
    }

    protected override Task Bump(Direction way)
    {
        PlayAudio(SoundFiles.Effect(AudioName.SE_MAZE_CRASH));
        return player.Crash(way);
    }

    protected override Task Celebrate()
    {
        Play("police_siren");
        // The loop must stop before the goal picture is destroyed below, or it would go on setting
        // frames on it.
        thiefSequence?.Kill();
        player.Node.SetActive(false);
        var scene = goal.Node.Parent!;
        // The old picture has to go before the new one is made, since both hang on the same
        // parent.
        scene.DestroyChildren();
        Make.Picture(scene, Art("caught"), "caught", new Vector2(FigureSize * 1.6f)).Node.PunchScale(0.3f, 0.5f, 4);
        Effects.Stars(scene);
        return Task.CompletedTask;
    }

    /// <summary>What lies round the outermost streets: their kerb, and the asphalt in it.</summary>
    private void Lay(Vector2 size, string colour) =>
        Make.Box(Field, "street's edge", size).Add<RoundBox>(edge => (edge.Colour, edge.Radius) = (Colour.Hex(colour), 2 * Kerb));

    private Node Put(string art, Vector2 size, Vector2 at) => Make.Picture(Field, Art(art), art, size, at).Node;

    private async Task StartAnimation()
    {
        thiefAnimation.Play();
        await Wait.Seconds(0.5);
        Play("police_siren");
        // Both waits together last 2.5 seconds, as long as the clip in ChaseIntro; the siren
        // starts as the car drives in. Change them with the clip.
        await Wait.Seconds(2);
        EndIntro();
    }

    private void EndIntro()
    {
        thiefAnimation.Node.SetActive(false);
        firstAnim = false;
    }

    private async Task ShowCarAndThief()
    {
        await Wait.Until(() => !firstAnim);
        // The car has been put on the start by then.
        await Wait.EndOfFrame();
        GoalPreStartAnim();
        // Only the car's rise is awaited; the thief's began just before and takes the same time.
        await Rise(player.Node);
    }

    private void GoalPreStartAnim()
    {
        thiefSequence = Tween
            .Sequence(goal)
            .Call(ShowFrame("thief_0"))
            .Wait(ThiefFrameSeconds)
            .Call(ShowFrame("thief_1"))
            .Wait(ThiefFrameSeconds)
            .Loop();
        Rise(goal.Node.Parent!);
    }

    private Action ShowFrame(string name)
    {
        // The picture is fetched once, when the sequence is put together, and the action only
        // swaps it in on each round.
        var frame = Art(name);
        return () => goal.Picture = frame;
    }

    private static Tween Rise(Node figure)
    {
        // The figure is first lowered by 30 and then climbs by as much, so it ends where it was
        // placed.
        figure.Y -= 2 * PgWidth;
        figure.MoveYTo(figure.Y + 2 * PgWidth, AppearSeconds);
        return figure.ScaleTo(1, AppearSeconds);
    }
}
