/*
 * Runs a number maze played by tapping tiles. Build makes the tiles, the paths and the player from
 * a freshly read board, and ShowBoard puts the player on its tile. A tap goes to Move; Ignores
 * turns down tiles the board would not accept, and Animate then shows the step from the old board
 * to the new one. ShowState redraws everything from Board alone, so the pictures keep no game
 * state that could drift from it. The two dictionaries tie the board's positions to their nodes
 * and must be filled before anything is shown.
 */
using Games.Tiles;

namespace Games.MathMaze;

/// <summary>A squirrel gathers acorns and feeds them to chicks. Its door opens when it has none left.</summary>
[Game("mathmaze")]
public sealed class MathMazeController : BoardGame<MathMazeBoard, TilePosition>
{
    private const float Cell = 258,
        PathWidth = 44,
        PlayerSize = 170,
        LargestScale = 1.15f;

    /// <summary>Between the sounds that count a tile's number.</summary>
    private const float CountSeconds = 0.075f;

    /// <summary>A tile reports its tap when it has sprung back.</summary>
    private const float TapSeconds = 0.1f;

    /// <summary>For the bubble, in the top row and the first column.</summary>
    private static readonly Vector2 BubbleRoom = new(30, 50);

    private static readonly Vector2 Foot = new(0, 14);

    private static readonly Colour LightPath = Colour.Hex("#fff4cf"),
        DarkPath = Colour.Hex("#9a8468");

    /// <summary>The wood, from late summer to the last leaves.</summary>
    private static readonly ColourBands<string> Woods = new(
        (1, "#c3df84"),
        (20, "#e6d878"),
        (40, "#f5bd72"),
        (60, "#ea9c7c"),
        (80, "#a98cb8")
    );

    /// <summary>
    /// Refilled by MakeTile on each Build. PlaceOn, Gestures and CheckCanGoal look tiles up without
    /// a check, so each tile of the map needs its entry.
    /// </summary>
    private readonly Dictionary<TilePosition, MathMazeTile> tileControllers = [];
    /// <summary>
    /// Each path is stored once, in the direction the map lists it, though it can be walked both
    /// ways.
    /// </summary>
    private readonly Dictionary<(TilePosition, TilePosition), TilePath> pathControllers = [];
    private MathMazePlayer playerController = null!;

    /// <summary>
    /// The board offers no moves from the goal, whatever the number. Arriving with 3 left therefore
    /// ends the walk without solving it.
    /// </summary>
    protected override bool IsDeadEnd => Board.IsGoal;

    private MathMazeCell Here => Board.Map[Board.PlayerPos];

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddScenery(Folder);
        Make.Picture(Screen.Panel, Art("ground"), "ground", Screen.Board.Size).Node.MoveFirst();
        UndoButton = GamePads.Undo(Screen, Undo);
    }

    protected override MathMazeBoard Read(JsonMap question) => new(question);

    /// <summary>
    /// The order matters: MakePath reads the places of the nodes that MakeTile has made, and the
    /// player is made after both.
    /// </summary>
    protected override void Build()
    {
        var cells = new CellField(Board.Map.Grid.Columns, Board.Map.Grid.Rows, Cell);
        Screen.Tint(Colour.Hex(Woods[question.sortingnum]));
        MakeTile(cells);
        MakePath();
        playerController = MazeWalker.Create<MathMazePlayer>(Field, "squirrel", PlayerSize);
        playerController.Init();
        Field.Size = cells.Size + BubbleRoom;
        Field.Zoom = Screen.FillScale(Field.Size, LargestScale);
        // Shifts the field down by a third of the bubble's height, scaled with the zoom because Y
        // is measured outside the field.
        Field.Y = -BubbleRoom.Y / 3 * Field.Zoom;
        Screen.FitScenery(Field);
    }

    protected override void ShowBoard()
    {
        playerController.Place(PlaceOn(Board.PlayerPos));
        ShowState();
    }

    protected override IEnumerable<Gesture> Gestures(TilePosition toTile) =>
        [Gesture.Tap(tileControllers[toTile].Node.CanvasCentre), Gesture.Rest(TapSeconds)];

    /// <summary>This game has no guiding finger.</summary>
    protected override void Guide() { }

    protected override bool Ignores(TilePosition toTile) => !Board.IsMovable(toTile);

    /// <summary>
    /// Board already holds the move here, while the old position comes from the earlier board. The
    /// tile left behind turns grey before the walk; number, paths and door change only on arrival.
    /// On the goal it stops early, as there is no sum to show. A plain "e" tile has Number 0, so
    /// Count plays nothing.
    /// </summary>
    protected override async Task Animate(MathMazeBoard before, TilePosition toTile)
    {
        tileControllers[before.PlayerPos].Show(reached: true, isPassing: true);
        await playerController.MovePlayer(PlaceOn(toTile), ChangeDir(before.PlayerPos, toTile));
        ShowState();
        if (Board.IsGoal)
            return;
        playerController.Arrive(Here.CalcSymbol);
        if (Here.CalcSymbol == '*')
            Play("multiply");
        else
            Count(Here.CalcSymbol == '-' ? "deduct" : "add", Here.Number);
    }

    /// <summary>It has run into the closed door.</summary>
    protected override async Task LeaveDeadEnd()
    {
        // Busy and Free enclose the shake, and the base class takes over only once it has ended.
        Busy();
        Buddy.Startle();
        Play("miss");
        await playerController.Pain();
        Free();
        await base.LeaveDeadEnd();
    }

    protected override Task Celebrate()
    {
        Play("taiko");
        playerController.Cheer();
        return Task.CompletedTask;
    }

    /// <summary>
    /// A sideways difference wins over an up or down one. Y grows downwards: from (1, 2) to (1, 1)
    /// gives -1, which is Up.
    /// </summary>
    private static Direction ChangeDir(TilePosition from, TilePosition to) =>
        (to.X - from.X, to.Y - from.Y) switch
        {
            (> 0, _) => Direction.Right,
            (< 0, _) => Direction.Left,
            (_, > 0) => Direction.Down,
            _ => Direction.Up,
        };

    private Vector2 PlaceOn(TilePosition tile) => tileControllers[tile].Node.Anchored + Foot;

    /// <summary>
    /// Spreads the sounds out in time: "+3" plays at 0, 0.075 and 0.15 seconds.
    /// </summary>
    private void Count(string sound, int times)
    {
        for (var i = 0; i < times; i++)
            After(i * CountSeconds, () => Play(sound));
    }

    private void ShowState()
    {
        // The tile under the walker is reached but not yet passed, so its item changes while its
        // stump keeps its colour.
        foreach (var (position, tile) in tileControllers)
            tile.Show(reached: Board.Way.Contains(position), Board.IsPassing(position));
        // Pairs each tile of the way with the next: A, B, C gives (A, B) and (B, C). A path stored
        // as (B, A) is found by the second, reversed test.
        var walked = Board.Way.Zip(Board.Way.Skip(1)).ToHashSet();
        foreach (var ((start, end), path) in pathControllers)
            path.SetPathEnable(!walked.Contains((start, end)) && !walked.Contains((end, start)));
        playerController.Show(Board.CurrentNumber, isMultiplied: Here.CalcSymbol == '*' && !Board.IsGoal);
        CheckCanGoal();
    }

    private void CheckCanGoal()
    {
        var goal = tileControllers[Board.GoalPos];
        var opens = Board.CurrentNumber == 0;
        // Without this check the door would bounce and sound after every step. A new tile starts
        // closed, so a number that is 0 from the outset opens it at once.
        if (goal.CanGoal == opens)
            return;
        goal.SetDoor(opens);
        Play(opens ? "open_door" : "close_door");
    }

    private void MakeTile(CellField cells)
    {
        tileControllers.Clear();
        foreach (var (position, cell) in Board.Map.Tiles)
        {
            var node = Make.Box(Field, $"{position}", new Vector2(MathMazeTile.Size), cells.At(position.X, position.Y));
            tileControllers[position] = node.Add<MathMazeTile>();
            tileControllers[position].SetItem(cell, () => Move(position));
        }
    }

    private void MakePath()
    {
        pathControllers.Clear();
        foreach (var (start, end) in Board.Map.Paths)
        {
            var (from, to) = (tileControllers[start].Node.Anchored, tileControllers[end].Node.Anchored);
            pathControllers[(start, end)] = TilePath.Create(Field, from, to, PathWidth, LightPath, DarkPath);
        }
    }
}
