/*
 * Shows the magic maze and plays its moves. Build makes the tiles, then the paths between them,
 * the goal and the wizard; SetTilesAndPathsEnable later brings tiles, paths and ice in step with
 * the board, after a step as well as after an undo. Animate receives the board from before the
 * move and compares it with the current one to see whether a gem was lifted or given to a circle.
 * A gem given starts lightning that nobody waits for, so attacking counts the strikes still
 * running.
 */
using Games.Tiles;

namespace Games.MagicMaze;

/// <summary>A cat wizard carries gems to magic circles, whose lightning frees a treasure from the ice.</summary>
[Game("magicmaze")]
public sealed class MagicMazeController : PadMaze<MagicMazeBoard>
{
    private const float Cell = 248,
        PathWidth = 44,
        LargestScale = 1.25f;

    /// <summary>For the hat and the opened chest in the top row.</summary>
    private const float Headroom = 30;

    /// <summary>Figures stand a little above the middle of their stone.</summary>
    private static readonly Vector2 Foot = new(0, 6);

    private readonly Dictionary<TilePosition, MagicMazeTile> tiles = [];
    private readonly List<(TilePosition Start, TilePosition End, TilePath Line)> paths = [];
    private MagicMazePlayer player = null!;
    private MagicMazeGoal goalTile = null!;

    /// <summary>The strikes of lightning that are under way.</summary>
    private int attacking;

    protected override Direction? Finger => Direction.Right;

    /// <summary>
    /// A strike outlasts Animate, so an undo is held back until those under way have ended.
    /// </summary>
    protected override bool AllowsUndo => attacking == 0;

    public override void Furnish()
    {
        base.Furnish();
        var room = Screen.Board.Size;
        // Both pictures are moved to the front of the panel's order, the ground last, so it ends
        // up before the circle.
        Make.Picture(Screen.Panel, Art("great_circle"), "great circle", new Vector2(MathF.Min(room.X, room.Y))).Node.MoveFirst();
        Make.Picture(Screen.Panel, Art("ground"), "ground", room).Node.MoveFirst();
    }

    protected override MagicMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var level = MagicMazeLevel.Bands[question.sortingnum];
        var cells = new CellField(Board.Map.Grid.Columns, Board.Map.Grid.Rows, Cell);
        attacking = 0;
        Screen.Tint(level.Background);
        // The tiles must come first: CreatePath joins only tiles found in the dictionary, and
        // PlaceOn reads their nodes to place the goal and the wizard.
        CreateTile(level, cells);
        CreatePath(level);
        goalTile = Make.Box(Field, "goal", new Vector2(MagicMazeTile.Size), PlaceOn(Board.Goal)).Add<MagicMazeGoal>();
        goalTile.InitializeDurability(Board.GoalDurability);
        player = MazeWalker.Create<MagicMazePlayer>(Field, "wizard", MagicMazeTile.Size);
        player.Initialize(level);
        // The cells are 248 wide but the stones only 180, so the field's width shrinks by 34,
        // while its height grows by the headroom of 30.
        Field.Size = cells.Size + new Vector2((MagicMazeTile.Size - Cell) / 2, Headroom);
        Field.Zoom = Screen.FillScale(Field.Size, LargestScale);
        Field.Y = -Headroom / 3 * Field.Zoom;
        Screen.FitScenery(Field);
    }

    protected override void ShowBoard() => ShowBoard(Direction.Down);

    protected override async Task Animate(MagicMazeBoard before, Direction way)
    {
        Play("walk");
        // On the way the wizard still carries what it had before the step; the gem changes hands
        // on arrival.
        await player.Move(PlaceOn(Board.CurrentTile), way, before.IsLifting);
        // This has to come before Attack, because the goal decides by its newly set durability
        // whether the strike breaks the ice.
        SetTilesAndPathsEnable();
        tiles[before.CurrentTile].Crumble();
        if (Board.IsLifting && !before.IsLifting)
        {
            Play("lift");
            player.Lift(way);
        }
        if (Board.GoalDurability < before.GoalDurability)
            Attack(way);
    }

    protected override async Task Bump(Direction way)
    {
        var target = Board.CurrentTile.Next(way);
        // A tile shakes only if a path leads to it; towards a gap the wizard bumps alone.
        if (!Board.OutSideWall(target))
            tiles[target].Refuse();
        await player.MoveFail(way, Board.IsLifting, () => Play("walk_fail"));
    }

    /// <summary>The wizard goes backwards: it looks where it has been.</summary>
    protected override Task TakeBack(MagicMazeBoard undone)
    {
        // After a step to the right is undone, the tile it had reached lies to the right, so the
        // wizard faces right. A way is found because a move goes just one tile.
        ShowBoard(Ways.All.First(way => Board.CurrentTile.Next(way) == undone.CurrentTile));
        return Task.CompletedTask;
    }

    protected override Task Celebrate()
    {
        goalTile.OnGoal();
        player.Stand(Direction.Down, isLifting: false);
        player.Cheer();
        return Task.CompletedTask;
    }

    private Vector2 PlaceOn(TilePosition tile) => tiles[tile].Node.Anchored + Foot;

    private void Attack(Direction way)
    {
        attacking++;
        player.Stand(way, isLifting: false);
        tiles[Board.CurrentTile].Magic();
        // The next step may start another strike before this one ends, which is why attacking is a
        // count and not a flag.
        goalTile.Thunder(Play).OnComplete(() => attacking--);
    }

    private void ShowBoard(Direction facing)
    {
        player.Place(PlaceOn(Board.CurrentTile));
        player.Stand(facing, Board.IsLifting);
        SetTilesAndPathsEnable();
    }

    private void SetTilesAndPathsEnable()
    {
        foreach (var (position, tile) in tiles)
            tile.SetTile(reached: Board.Used(position) || position == Board.CurrentTile, closed: Board.Used(position));
        // A path goes dark as soon as either end is closed, so the one just walked closes together
        // with the tile behind the wizard.
        foreach (var (start, end, line) in paths)
            line.SetPathEnable(!Board.Used(start) && !Board.Used(end));
        goalTile.SetDurability(Board.GoalDurability);
    }

    private void CreateTile(MagicMazeLevel level, CellField cells)
    {
        tiles.Clear();
        foreach (var (position, type) in Board.Map.Tiles.Where(tile => tile.Value != TileTypes.Empty))
        {
            var node = Make.Box(Field, $"{position}", new Vector2(MagicMazeTile.Size), cells.At(position.X, position.Y));
            tiles[position] = node.Add<MagicMazeTile>(tile => tile.Initialize(type, level));
        }
    }

    private void CreatePath(MagicMazeLevel level)
    {
        paths.Clear();
        // A path that ends at an empty cell has no tile to lead to and is left out.
        foreach (var (start, end) in Board.Map.Paths.Where(path => tiles.ContainsKey(path.Start) && tiles.ContainsKey(path.End)))
        {
            var (from, to) = (tiles[start].Node.Anchored, tiles[end].Node.Anchored);
            paths.Add((start, end, TilePath.Create(Field, from, to, PathWidth, level.Path, level.Used)));
        }
    }
}
