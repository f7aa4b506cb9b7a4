/*
 * Shows a RotateDoorBoard and animates its pushes. Build lays out floor, stones, battery, one
 * Stick for each pivot and the robot; ShowBoard then brings robot and arms in line with the board.
 * Animate takes the door and its sense of rotation from Board.LastPush, while Bump has to ask the
 * board again. A turning door is first shown in its final position and then swung into it.
 */
namespace Games.RotateDoor;

/// <summary>A robot pushes through the revolving doors of a workshop to a fresh battery.</summary>
[Game("rotatedoor")]
public sealed class RotateDoorController : PadMaze<RotateDoorBoard>
{
    private const double GoalSeconds = 1;

    /// <summary>Neighbouring doors differ, so that a child sees which arms belong together.</summary>
    private static readonly string[] DoorPaints =
    [
        "#ff7d7d",
        "#58b8ff",
        "#ffc93d",
        "#68d96f",
        "#c08cff",
        "#ff9d4a",
        "#4fdcd0",
        "#ff8fd0",
    ];

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#ffd98a", "#f1f7ff", "#9db4dc")),
        (20, new("#9fe0d8", "#f4f8fb", "#8fb0cf")),
        (40, new("#a9c8fa", "#f7f6ff", "#a0a8dc")),
        (60, new("#ffb99c", "#fff7ee", "#b8a8c8")),
        (80, new("#9d9ad8", "#f3f2ff", "#c4c8e8"))
    );

    /// <summary>
    /// By pivot tile. A quarter turn keeps a door's pivot, so the keys hold for as long as the
    /// board's doors do.
    /// </summary>
    private readonly Dictionary<int, Stick> allSticks = [];
    private CellField cells;
    private RotateDoorPlayer player = null!;
    private Image goal = null!;

    protected override bool AllowsUndo => !player.IsMoving;

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        // There is no robot before Build has run.
        player.OrNull()?.BatterySignal();
        foreach (var stick in allSticks.Values)
            stick.FirstTimeShakingAnim();
    }

    /// <summary>Ends the question as solved, wherever the robot stands.</summary>
    public void NextChangedQuestion()
    {
        if (!IsReady)
            return;
        OnClickAnswer();
        Run(Win);
    }

    protected override RotateDoorBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        Screen.Tint(colours.Panel);
        MazePictures.Floor(Field, cells, colours);
        MazePictures.Walls(Field, cells, [], colours.Wall);
        // The board counts the goal as blocked too, but it gets the battery instead of a stone.
        foreach (var tile in Board.Grid.Cells.Where(tile => Board.CheckForStoneBlock(tile) && tile != Board.Goal))
            Make.Picture(Field, Art("stone"), "stone", new Vector2(cells.Cell * 0.88f), cells.At(tile));
        goal = MazePictures.Goal(Field, Art("battery"), cells.At(Board.Goal));
        allSticks.Clear();
        foreach (var pivot in Board.Doors.Pivots)
        {
            // The count of doors made so far picks the paint, so the ninth door has the colour of
            // the first.
            var paint = Colour.Hex(DoorPaints[allSticks.Count % DoorPaints.Length]);
            // From the tile's centre half a cell right and half a cell down, as y grows upwards:
            // for a cell of 100 that is (50, -50).
            var corner = cells.At(pivot) + new Vector2(cells.Cell, -cells.Cell) / 2;
            // The paint is passed along with the creation because Stick uses it in OnCreated.
            allSticks[pivot] = new Node($"door {pivot}", Field) { Anchored = corner }.Add<Stick>(stick => stick.Paint = paint);
        }
        player = MazeWalker.Create<RotateDoorPlayer>(Field, "robot", RotateDoorPlayer.Size);
        Fit(cells);
    }

    protected override void ShowBoard()
    {
        player.Place(cells.At(Board.Player));
        ShowDoors();
    }

    /// <summary>
    /// Null comes only from the board's edge. A push against a stone or a jammed door is refused,
    /// but not ignored.
    /// </summary>
    protected override bool Ignores(Direction way) => Board.CheckDoorBlock(way) is null;

    /// <summary>Only a door holds up the next push; the robot's own walk does not.</summary>
    protected override async Task Animate(RotateDoorBoard before, Direction way)
    {
        // The robot does not enter the goal's tile, so there is no step to show.
        if (Board.IsSolved)
            return;
        Play("walk");
        // Not awaited. Where one of two doors on an edge turned and the other jammed, Board.Player
        // is still the old tile and the robot walks on the spot.
        player.Walk(way, cells.At(Board.Player));
        if (Board.LastPush.Pivot is not { } pivot)
            return;
        Play("kaiten");
        // Must come before the rotation: it stops the door's tweens and sets its angle to 0, which
        // would undo a swing already begun.
        ShowDoors();
        await allSticks[pivot].PerformRotation(Board.LastPush.IsClockwiseRotation);
    }

    protected override async Task Bump(Direction way)
    {
        player.Shake(way);
        // A refused move leaves LastPush as it was, so the door that was hit is worked out afresh.
        if (Board.CheckDoorBlock(way)?.Pivot is not { } pivot)
            return;
        Play("crash");
        await allSticks[pivot].DoPunchRotation();
    }

    protected override Task TakeBack(RotateDoorBoard undone)
    {
        // The push stored in the undone board is the one now taken back.
        if (undone.LastPush.Pivot is not null)
            Play("kaiten");
        return base.TakeBack(undone);
    }

    /// <summary>The battery hops over to the robot, which stays on its tile.</summary>
    protected override async Task Celebrate()
    {
        Play("goal");
        player.Shake(Direction.Down);
        var battery = goal.Node;
        // Ends its running tweens, which would otherwise work against the hop.
        battery.KillTweens();
        // Positions from cells.At hold within Field, so the battery must hang there to land on the
        // robot.
        battery.SetParent(Field);
        Tween
            .Sequence(battery)
            .Append(battery.HopTo(cells.At(Board.Player), 110, 0.35f))
            .Join(battery.ScaleTo(0.4f, 0.35f))
            .Call(player.Cheer)
            .Append(battery.ScaleTo(0, 0.1f));
        // Outlasts the battery's sequence, which takes 0.45 seconds.
        await Wait.Seconds(GoalSeconds);
    }

    private void ShowDoors()
    {
        foreach (var (pivot, stick) in allSticks)
            stick.Show(arm => Board.Doors.Has(pivot, arm));
    }
}
