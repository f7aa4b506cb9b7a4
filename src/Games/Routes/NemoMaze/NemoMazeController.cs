/*
 * Runs the water maze: Build lays out the pool from the board and keeps wheels and animals by cell
 * index, which is also what a move is. A tap on a wheel goes through Move, and Animate turns the
 * matching bar. TryOut computes a WaterFlow from the wheels as they stand and plays it, waking
 * each animal as its cell fills. Celebrate adds stars; Fail lets the dry animals sob and then
 * clears the water, leaving the wheels alone.
 */
namespace Games.NemoMaze;

/// <summary>The child turns the wheels and lets the water run. It must reach every animal; after a wrong try the wheels stay as they are.</summary>
[Game("nemomaze")]
public sealed class NemoMazeController : BoardGame<NemoMazeBoard, int>
{
    private static readonly Colour WheelFloor = Colour.Hex("#ffdf80");

    private static readonly ColourBands<MazeColours> Colours = new(
        (1, new("#9fe39a", "#fff3d6", "#ff9d6b")),
        (20, new("#ffe08f", "#fff8ea", "#5fc48b")),
        (40, new("#8fe0d0", "#fff1e0", "#c9905a")),
        (60, new("#ffc2a3", "#fff6e3", "#a585e8")),
        (80, new("#bfb0f5", "#fff0f0", "#f277a2"))
    );

    private readonly Dictionary<int, NemoMazeRotatorScripts> wheels = [];
    private readonly Dictionary<int, NemoMazeAnimal> animals = [];
    private NemoMazeWater water = null!;
    private NemoMazeFountain? fountain;

    /// <summary>The water spreads from the fountain in one sweep, instead of cell by cell.</summary>
    public bool useScaleAnimation { get; set; }

    private CellField Cells => new(Board.Grid);

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddScenery(Folder);
        GoButton = AnswerPads.Go(Screen.Side, HandIn, textKey: "ゲーム/みずをながす").Node;
    }

    protected override NemoMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Colours[question.sortingnum];
        Screen.Tint(colours.Panel);
        Field.Size = Cells.Size;
        Fit(Cells);
        Screen.FitScenery(Field);
        MazePictures.Floor(Field, Cells, colours, cell => Board[cell] != TileState.Empty);
        foreach (var cell in Board.WheelIndex)
            MazePictures.Tile(Field, Cells, cell, WheelFloor);
        // Made after the floor and before the walls and pieces, so that the water lies between
        // them.
        water = new Node("water", Field).Add(new NemoMazeWater { Board = Board });
        MazePictures.Walls(Field, Cells, Board.Bars.All, colours.Wall);
        // These still hold the pieces of the last question, whose cell numbers may recur. The
        // fountain is cleared too, since a question may have none.
        wheels.Clear();
        animals.Clear();
        fountain = null;
        foreach (var cell in Board.Grid.Cells.Where(cell => Board[cell] != TileState.Normal))
            SettingTileState(cell);
        // The bars take this long to fade in; the lock is held until they can be seen.
        WhileLocked(async () => await Wait.Seconds(NemoMazeRotatorScripts.RevealSeconds));
    }

    /// <summary>The wheels are made as they stand, and there is no undo.</summary>
    protected override void ShowBoard() { }

    /// <summary>The wheels wear arrows, and that is all the help there is.</summary>
    protected override void Guide() { }

    protected override async Task Animate(NemoMazeBoard before, int move)
    {
        Play("rotate");
        // Each turn takes 90 degrees off the angle: a bar at 0 goes to -90, then to -180, where it
        // looks as it did at 0.
        await wheels[move].RotateAnimation();
    }

    protected override async Task TryOut()
    {
        Play("water");
        // Without a fountain the flow has no levels, so no water is drawn.
        fountain?.StartWaterFlow();
        var flow = new WaterFlow(Board);
        // Water also fills cells that hold no animal; those are passed over.
        void Reached(int cell) => animals.GetValueOrDefault(cell)?.OtterWinning();
        // Level by level, an animal three steps from the fountain wakes after 4 × 0.085 = 0.34
        // seconds. In one sweep all reached animals wake together at the end.
        await (useScaleAnimation ? water.StartWaterFlowScale(flow, Reached) : water.StartWaterFlow(flow, Reached));
    }

    protected override Task Celebrate()
    {
        Play("win");
        foreach (var animal in animals.Values)
            Effects.Stars(animal.Node);
        return Task.CompletedTask;
    }

    protected override async Task Fail()
    {
        Play("lose");
        var flow = new WaterFlow(Board);
        // The dry animals sob at the same time, and the reset waits for them all. Until then the
        // reached ones go on splashing.
        await Wait.All([.. Board.OtterIndex.Where(cell => !flow.Reaches(cell)).Select(cell => animals[cell].OtterLosing())]);
        ResetWaterSource();
        await base.Fail();
    }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(Field.ToCanvas(Cells.At(move)))];

    private void ResetWaterSource()
    {
        // Only the puddles go; the water node itself stays for the next try.
        water.Node.DestroyChildren();
        fountain?.StopWaterFlow();
        foreach (var animal in animals.Values)
            animal.StopWaterFlow();
    }

    private void SettingTileState(int cell)
    {
        var tile = Make.Box(Field, $"tile{cell}", new Vector2(Cells.Cell), Cells.At(cell));
        switch (Board[cell])
        {
            case TileState.Empty:
                Make.Picture(tile, Art("rocks"), "rocks", tile.Size);
                break;
            case TileState.Fountain:
                // The last one made is the source.
                fountain = tile.Add<NemoMazeFountain>();
                break;
            case TileState.Otter:
                animals[cell] = tile.Add(new NemoMazeAnimal { SortingNum = question.sortingnum });
                break;
            case TileState.Wheel:
                CreateWheel(tile, cell);
                break;
        }
    }

    /// <summary>
    /// StartsRight sets only the first angle; later turns come from RotateAnimation, so board and
    /// picture agree only if every applied move is animated.
    /// </summary>
    private void CreateWheel(Node tile, int cell) =>
        wheels[cell] = tile.Add(
            new NemoMazeRotatorScripts { StartsRight = Board.IsRotateRight(cell), RotateOnClick = () => Move(cell) }
        );
}
