/*
 * Runs the game on screen: Build draws the fort and the rhino, and the overrides after it turn
 * moves into sound and movement. Animate and TakeBack run when Board already holds the new
 * standing, and compare it with the other board they are given. The dictionary of items gives them
 * the piece to animate in a cell. The history of directions must stay in step with the boards the
 * base keeps: Remember pushes where it keeps one, and TakeBack pops.
 */
using static Games.RittaiCrash.RittaiCrashParameterScript;

namespace Games.RittaiCrash;

/// <summary>A rhino in an old fort is after a slice of melon. It can push brick walls over, but then it can't walk on them any more.</summary>
[Game("rittaicrash", Preview = 2)]
public sealed class RittaiCrashMainControllerScript : PadMaze<RittaiCrashBoard>, ITakesBack
{
    /// <summary>When the bricks have shaken and begin to sink.</summary>
    private const float CrumbleAfter = 0.2f;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#ffe9a8", "#92dc78", "#4fae5a")),
        (20, new("#bfeeff", "#7fd896", "#3fa878")),
        (40, new("#ffd6b8", "#b0d862", "#76a53c")),
        (60, new("#ffcfe0", "#72d4b4", "#35a08c")),
        (80, new("#cfc4fa", "#6fc98a", "#3a9470"))
    );

    /// <summary>How the rhino looked before each break that can be undone.</summary>
    private readonly Stack<Direction> actionHistory = new();

    /// <summary>The uppermost piece of each cell.</summary>
    private readonly Dictionary<int, RittaiCrashItemScript> items = [];

    public RittaiCrashPlayerScript CurrentPlayer { get; private set; } = null!;

    /// <summary>
    /// Changes when bricks fall or are taken back, but not on a plain step.
    /// </summary>
    string ITakesBack.DeedsKey => Board.Standing.Broken.ToString();

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    private RittaiCrashMaze Maze => Board.Maze;

    public void PlayDoorSound() => Play("door");

    protected override RittaiCrashBoard Read(JsonMap question) => new(RittaiCrashMaze.Read(question));

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        var cells = new CellField(Maze.Grid.Columns, Maze.Grid.Rows, WallRightWidth);
        Screen.Tint(colours.Panel);
        // Nothing of a board built before may remain, or an undo could pop a direction that
        // belongs to it.
        actionHistory.Clear();
        items.Clear();
        // Seeded with the puzzle's number, so the same puzzle gets the same choice of block
        // pictures each time it is built.
        var random = new Random(question.sortingnum);
        // The far row's blocks rise above the ground.
        var fort = Make.Box(Field, "fort", cells.Size, -Top / 2);
        fort.Add<Layer>();
        MazePictures.Slab(fort, cells.Size, cells.Cell, colours.Wall);
        // Items run from the ground up and each overwrites the entry before it, so a bridge cell,
        // with floor and bridge, keeps the bridge. An unknown code has no items and so no entry.
        foreach (var cell in Maze.Grid.Cells)
        foreach (var type in Maze[cell].Items)
            items[cell] = RittaiCrashItemScript.InitializeItem(
                fort,
                type,
                cells.At(cell),
                Maze.Grid.Row(cell),
                colours.Floor,
                random
            );
        CurrentPlayer = RittaiCrashPlayerScript.InitializePlayer(fort, Maze, cells);
        Field.Size = cells.Size;
        Field.Zoom = Screen.FillScale(cells.Size + Top + new Vector2(cells.Cell * MazePictures.RimRoom));
        Screen.FitScenery(Field);
    }

    protected override void ShowBoard() => CurrentPlayer.Place(Board.Standing, Direction.Down);

    /// <summary>Only breaks are taken back, with all steps since.</summary>
    protected override void Remember(RittaiCrashBoard before)
    {
        if (before.Standing.Broken == Board.Standing.Broken)
            return;
        base.Remember(before);
        // The facing must be taken before the push turns the rhino towards the bricks.
        actionHistory.Push(CurrentPlayer.CurrentDirection);
    }

    protected override async Task Animate(RittaiCrashBoard before, Direction way)
    {
        PlayAudio(SoundFiles.Effect(AudioName.SE_MEIROBUTTON));
        // Broken differs just when the move pushed bricks over. The walk waits until they have
        // fallen, since it leads into their cell.
        if (before.Standing.Broken != Board.Standing.Broken)
            await Break(BricksBetween(before, Board), way);
        Play("walk");
        ShowBridges(before.Standing);
        await CurrentPlayer.PlayerMove(way, Board.Standing);
    }

    protected override async Task Bump(Direction way)
    {
        PlayAudio(SoundFiles.Effect(AudioName.SE_MEIROBUTTON));
        PlayAudio(SoundFiles.Effect(AudioName.SE_MAZE_CRASH));
        await CurrentPlayer.PlayerHittingWall(way);
    }

    protected override Task TakeBack(RittaiCrashBoard undone)
    {
        Play("back");
        CurrentPlayer.Place(Board.Standing, actionHistory.Pop());
        ShowBridges(undone.Standing);
        // Board is the restored one here, so this finds the bricks that stand on it but lay fallen
        // on the undone one.
        foreach (var brick in BricksBetween(Board, undone))
            brick.BrickUndo();
        return Task.CompletedTask;
    }

    protected override Task Celebrate()
    {
        Play("walk");
        After(2 * BaseSpeed, () => Play("walk"));
        items[Board.Standing.PlayerPos].Leap();
        CurrentPlayer.Cheer();
        return Task.CompletedTask;
    }

    /// <summary>Those that stand on the one board and lie on the other.</summary>
    private IEnumerable<RittaiCrashItemScript> BricksBetween(RittaiCrashBoard earlier, RittaiCrashBoard later) =>
        from cell in Maze.Grid.Cells
        where Maze.IsBroken(cell, later.Standing.Broken) && !Maze.IsBroken(cell, earlier.Standing.Broken)
        select items[cell];

    /// <summary>All falls take equally long, and outlast the push.</summary>
    private async Task Break(IEnumerable<RittaiCrashItemScript> bricks, Direction way)
    {
        Play("walk");
        After(CrumbleAfter, () => Play("crumble"));
        CurrentPlayer.PlayerBreakingWall(way);
        // ToList starts all falls at once. Each takes 0.24 + 0.2 = 0.44 s and the push 2 × 0.1 =
        // 0.2 s, so waiting for the last fall is enough. There must be a brick, as [^1] throws on
        // an empty list.
        await bricks.Select(brick => brick.BrickFallenAnimation(way)).ToList()[^1];
    }

    /// <summary>
    /// Walking on below from one bridge cell to the next shows the first again and dims the second.
    /// </summary>
    private void ShowBridges(Standing left)
    {
        if (IsUnderBridge(left))
            items[left.PlayerPos].ShowItem(force: false);
        if (IsUnderBridge(Board.Standing))
            items[Board.Standing.PlayerPos].SeeThrough();
    }

    private bool IsUnderBridge(Standing standing) =>
        standing.PlayerCurrentFloor == RittaiCrashTileScript.Lower && Maze[standing.PlayerPos].HasBridge;
}
