/*
 * Shows the house one floor at a time and plays each step the board has taken. Build makes the
 * floors, goal, walker and map, ShowBoard sets them to the board's state, and Animate plays the
 * walk and, if the floor changed, the stairs. Board already holds the state after the step when
 * Animate runs, so targets come from it and the old floor from the copy before. The sky and
 * furniture last from question to question, while the map is made anew.
 */
namespace Games.KaidanMaze;

/// <summary>A bear cub in pyjamas steals up and down the stairs of a sleeping house to find its present.</summary>
[Game("kaidanmaze")]
public sealed class KaidanMazeController : PadMaze<KaidanMazeBoard>
{
    private const float PlayerSpeed = 0.2f,
        LeaveSeconds = 0.3f,
        ArriveSeconds = 0.5f;

    /// <summary>A floor that is below the walker is so much smaller, one above it so much larger.</summary>
    private const float Depth = 0.1f;

    private static readonly Colour Night = new(46 / 255f, 61 / 255f, 75 / 255f);

    private CellField cells;
    /// <summary>
    /// Indexed by floor number, the lowest first.
    /// </summary>
    private List<Node> allFloors = [];
    /// <summary>
    /// Null until the first question is arranged, then kept for the later ones.
    /// </summary>
    private Node? mapPlace;
    private FloorMap map = null!;
    private MazeWalker player = null!;
    private Image goal = null!;
    /// <summary>
    /// 1 puts the map to the right of the floor, -1 to the left. It has to be set before the first
    /// Arrange, which fixes the place of the sky.
    /// </summary>
    private int mapSide = 1;

    protected override bool HasUndo => false;

    protected override bool WalksOn => true;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void SetToLeftHandMode()
    {
        base.SetToLeftHandMode();
        mapSide = -1;
    }

    protected override KaidanMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        SetBackgroundColor(Night);
        Screen.Tint(KaidanMazeFloor.ColoursOf(0).Panel);
        cells = new CellField(Board.Grid);
        var house = new Node("floors", Field);
        allFloors =
        [
            .. Enumerable.Range(0, Board.Floors.Count).Select(floor => KaidanMazeFloor.Create(house, Board, floor, Art)),
        ];
        // The goal hangs on its own floor and is hidden and scaled with it. The walker hangs on
        // the house, so it stays in sight while the floors change beneath it.
        goal = MazePictures.Goal(allFloors[Board.FloorOfGoal], Art("present"), cells.At(Board.GoalTileNum));
        player = MazeWalker.Create(house, "bear", cells.Cell * 0.9f);
        // Needs the cell sizes from above, and creates the map that ShowFloor uses.
        Arrange(house);
    }

    protected override void ShowBoard()
    {
        ShowFloor();
        player.Place(cells.At(Board.CurrentTile));
    }

    protected override bool Ignores(Direction way) => Board.CheckingBlock(way);

    protected override async Task Animate(KaidanMazeBoard before, Direction way)
    {
        // The present is opened from the cell beside it.
        if (Board.IsSolved)
            return;
        Busy();
        // The board may already be on another floor, but stairs keep the cell number, so this is
        // the right target on the floor still in view.
        await player.Walk(way, cells.At(Board.CurrentTile), PlayerSpeed).Ease(Ease.Linear);
        if (Board.CurrentFloorIndex != before.CurrentFloorIndex)
            await PlayerHitStair(before.CurrentFloorIndex);
        Free();
    }

    protected override Task Celebrate()
    {
        PlayAudio(SoundFiles.Effect(AudioName.SE_NAKIGOE_FUSEN));
        goal.Picture = Art("present_open");
        goal.Node.PunchScale(0.3f, 0.3f, 1, 0);
        // A child of the house like the walker, and therefore in the same coordinates as the
        // cells.
        var balloons = Make.Picture(player.Node.Parent!, Art("balloons"), "balloons", new Vector2(cells.Cell)).Node;
        balloons.Anchored = cells.At(Board.GoalTileNum);
        balloons.ScaleTo(1, 0.35f).From(0.2f).Ease(Ease.OutBack);
        balloons.MoveBy(new Vector2(0, cells.Cell * 0.6f), 0.6f);
        player.Cheer();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Plays the change of floors in two parts: the old floor fades out, then the new one comes in,
    /// 0.3 + 0.5 seconds in all.
    /// </summary>
    private async Task PlayerHitStair(int fromFloor)
    {
        var stairs = Board.Floors[fromFloor];
        // The marks are looked up on the floor being left; on other stairs the long-press buttons
        // are not reset.
        if (stairs.Has(Board.CurrentTile, 'b') || stairs.Has(Board.CurrentTile, 'g'))
        {
            foreach (var pad in Screen.Side.AllBelow<LongPressButton>())
                pad.Reset();
        }
        // 1 on the way up, -1 on the way down.
        var climb = Board.CurrentFloorIndex - fromFloor;
        Play(climb > 0 ? "kaidan_up" : "kaidan_down");
        player.Face(climb > 0 ? Direction.Up : Direction.Down);
        // Not awaited: the walker hops in place for 0.55 seconds while the floors change.
        player.Body.HopTo(Vector2.Zero, cells.Cell * 0.12f, LeaveSeconds + ArriveSeconds / 2, 3);
        // Going up, the old floor shrinks to 0.9 and the new one settles from 1.1 to 1; going
        // down, it is the other way round. The floor left stays faded and scaled until stairs lead
        // back to it, when the From values below take over.
        allFloors[fromFloor].ScaleTo(1 - climb * Depth, LeaveSeconds).Ease(Ease.InQuad);
        await allFloors[fromFloor].FadeTo(0, LeaveSeconds).Ease(Ease.InQuad);
        // Only after the fade, since this switches the old floor off and the new one on.
        ShowFloor();
        var reached = allFloors[Board.CurrentFloorIndex];
        reached.FadeTo(1, ArriveSeconds / 2).From(0);
        await reached.ScaleTo(1, ArriveSeconds).From(1 + climb * Depth).Ease(Ease.OutCubic);
        player.Face(Direction.Down);
    }

    private void ShowFloor()
    {
        foreach (var (floor, node) in allFloors.Index())
            node.SetActive(floor == Board.CurrentFloorIndex);
        map.Show(Board.CurrentFloorIndex);
    }

    /// <summary>The floor stays in the middle if the map leaves it room; then the other side gets furniture.</summary>
    private void Arrange(Node house)
    {
        var room = Screen.Board.Size;
        // The largest square that leaves the map its width. A room of 900 by 600 gives 600.
        var side = MathF.Min(room.Y, room.X - FloorMap.Width);
        house.Zoom = side / (cells.Size.X + cells.Cell * MazePictures.RimRoom);
        // How far the floor must give way to the map: 300 + 190 - 450 = 40 in that room, and 0 in
        // one 1000 wide.
        var shift = MathF.Max(0, side / 2 + FloorMap.Width - room.X / 2);
        house.X = -mapSide * shift;
        var besideFloor = mapSide * ((side + FloorMap.Width) / 2 + 12);

        // Runs Surround for the first question only. Furniture needs a shift below 23.75, so the
        // room 900 wide gets none and the one 1000 wide does.
        mapPlace ??= Surround(side, house.X + besideFloor, shift < FloorMap.Width / 8 ? house.X - besideFloor : null);
        // Removes the previous question's map from the sky that stays.
        mapPlace.DestroyChildren();
        map = new FloorMap(mapPlace, Board.Floors.Count, Board.FloorOfGoal, Art);
        // Only ever shrinks: a map 605 high in a room of 600 is scaled by 600 / 605.
        map.Node.Zoom = MathF.Min(1, room.Y / map.Node.Size.Y);
        // Puts the foot of the scaled map at -side / 2, level with the lower edge of the sky.
        map.Node.Y = (map.Node.Size.Y * map.Node.Zoom - side) / 2;
    }

    /// <summary>What stays there while the questions change.</summary>
    /// <returns>The place for the map, before a night sky.</returns>
    private Node Surround(float height, float mapX, float? furnitureX)
    {
        var size = new Vector2(FloorMap.Width, height);
        var surroundings = new Node("surroundings", Screen.Board);
        // First among the board's children, so that it is drawn behind the maze.
        surroundings.MoveFirst();
        if (furnitureX is { } x)
            Make.Picture(surroundings, Art("furniture"), "furniture", size, new Vector2(x, 0));
        return Make.Picture(surroundings, Art("night_sky"), "sky", size, new Vector2(mapX, 0)).Node;
    }
}
