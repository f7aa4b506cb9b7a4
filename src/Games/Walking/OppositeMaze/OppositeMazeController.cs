/*
 * Draws a walled maze with paired doors and plays what each move does on it. Build makes floor,
 * walls, doors, pearls and player from the board, and ShowBoard puts the player on its cell.
 * Animate compares the board before a move with the present one to tell a step from a passage
 * through a door, while Bump shows a refused move. Doors and pearls are kept by their place on the
 * board, so that a move can find the ones it touches.
 */
namespace Games.OppositeMaze;

/// <summary>An axolotl looks for a pearl in an aquarium whose doors lead round to the far side.</summary>
[Game("oppositemaze")]
public sealed class OppositeMazeController : PadMaze<OppositeMazeBoard>
{
    private const float BumpSeconds = 0.3f;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#5cc8e8", "#f0faff", "#6fa8e0")),
        (20, new("#45c2b8", "#eefaf7", "#58aeb5")),
        (40, new("#48a0e0", "#fffaee", "#8f9be0")),
        (60, new("#2f7fa8", "#f2f8ff", "#7f9bb8"))
    );

    /// <summary>The two doors of a pair have one colour.</summary>
    private static readonly Colour[] DoorColours =
    [
        .. new[] { "#ffc93d", "#ff6f8b", "#4fd9ff", "#6fe36b", "#d58bff", "#ff9440", "#4f8bff", "#ffb3e1" }.Select(Colour.Hex),
    ];

    /// <summary>
    /// Both ends of a pair have their own entry, under the cell and the side of it on which the
    /// door stands.
    /// </summary>
    private readonly Dictionary<(int Cell, Direction Side), OppositeMazeDoor> doors = [];
    private readonly Dictionary<int, Image> goals = [];
    private CellField cells;
    private OppositeMazePlayer player = null!;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    protected override OppositeMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        Screen.Tint(colours.Panel);
        MazePictures.Floor(Field, cells, colours);
        MazePictures.Walls(Field, cells, AllWalls(), colours.Wall, withRim: false);
        MakeDoors();
        // Emptied first, or pearls of an earlier Build would stay in the list.
        goals.Clear();
        foreach (var cell in Board.Grid.Cells.Where(Board.IsGoal))
            goals[cell] = MazePictures.Goal(Field, Art("pearl"), cells.At(cell));
        player = MazeWalker.Create<OppositeMazePlayer>(Field, "axolotl");
        // Doors stand out 0.3 cells on both sides, so width and height each need 0.6 cells more
        // than the grid, or the doors would be cut out of the reckoning.
        Field.Zoom = Screen.FillScale(cells.Size + new Vector2(2 * OppositeMazeDoor.Depth * cells.Cell));
    }

    protected override void ShowBoard() => player.Place(cells.At(Board.Player));

    /// <summary>
    /// Board has already made the move, so the way out is looked up from the old cell and the way
    /// in from the new one. Going left from cell 0 of a row of four leads to cell 3, and the doors
    /// that flash are the left one of 0 and the right one of 3.
    /// </summary>
    protected override async Task Animate(OppositeMazeBoard before, Direction way)
    {
        if (!Board.IsPhantom(before.Player, way))
        {
            Play("step");
            await player.Walk(way, cells.At(Board.Player), OppositeMazePlayer.MoveDuration);
            return;
        }
        Play("warp");
        doors[(before.Player, way)].Flash();
        doors[(Board.Player, way.Opposite())].Flash();
        await player.PhantomMove(cells.At(Board.Player), way, cells.Cell);
    }

    protected override async Task Bump(Direction way)
    {
        Play("wall");
        await player.Bump(way, BumpSeconds);
    }

    /// <summary>The pearl floats up over its finder.</summary>
    protected override Task Celebrate()
    {
        Play("goal");
        player.PlayGoalAnimation();
        // A board may have several goals, so the pearl is the one on the player's cell. The tweens
        // it still has are ended before the new ones start.
        var pearl = goals[Board.Player].Node;
        pearl.KillTweens();
        pearl.MoveYTo(cells.Cell * 0.75f, 0.35f).Ease(Ease.OutBack);
        pearl.PunchAngles(new Vector3(0, 0, 14), 0.9f, 4);
        return Task.CompletedTask;
    }

    /// <summary>
    /// The outer edge is made here from the sides without a neighbour. Door sides are left out, or
    /// a wall would be drawn across an open door.
    /// </summary>
    private IEnumerable<(int Cell, Direction Side)> AllWalls()
    {
        var outer =
            from cell in Board.Grid.Cells
            from side in Ways.All
            where Board.Grid.Next(cell, side) is null && !Board.IsPhantom(cell, side)
            select (cell, side);
        return Board.Walls.All.Where(wall => Board.Walls.Blocks(wall.Cell, wall.Side)).Concat(outer);
    }

    /// <summary>
    /// DoorPairs gives only the upper or left end, so the other is worked out with Across. Both
    /// ends take the colour of the pair's number, and with eight colours the ninth pair has that of
    /// the first.
    /// </summary>
    private void MakeDoors()
    {
        doors.Clear();
        foreach (var (pair, (cell, side)) in Board.DoorPairs.Index())
        foreach (var end in new[] { (Cell: cell, Side: side), (Cell: Board.Across(cell, side), Side: side.Opposite()) })
            doors[end] = OppositeMazeDoor.Create(Field, cells, end.Cell, end.Side, DoorColours[pair % DoorColours.Length]);
    }
}
