/*
 * Shows tiles joined by bridges and rivers, and turns taps on them into moves. Build makes the
 * tiles first, since the paths between them and the player take their places from them. A tap on a
 * tile that is not joined to the player's is ignored, one against the flow ends in Bump, and any
 * other is played by Animate. ShowBoard sets switches, player and rivers from the board alone, so
 * it fits whatever state the board is in.
 */
using Games.Tiles;

namespace Games.RiverMaze;

/// <summary>
/// The values are indexes into Meadows, so order and number have to agree with it.
/// </summary>
public enum Level
{
    VeryEasy,
    Easy,
    Normal,
    Hard,
    VeryHard,
}

/// <summary>Turns taps into moves and shows what the board makes of them.</summary>
[Game("rivermaze")]
public sealed class RiverMazeController : BoardGame<RiverMazeBoard, TilePosition>
{
    /// <summary>A small board leaves room for the pond and the reeds beside it.</summary>
    private const float LargestScale = 1.3f;

    /// <summary>For the flag and the frog in the top row.</summary>
    private const float Headroom = 40;

    /// <summary>By level: the meadow from spring to dusk.</summary>
    private static readonly string[] Meadows = ["#b4ea8e", "#86d9a0", "#9fd066", "#5fb8a4", "#4c7f96"];

    /// <summary>
    /// By position on the map, so that a move's target leads straight to its tile.
    /// </summary>
    private readonly Dictionary<TilePosition, RiverMazeTile> tiles = [];
    private readonly List<RiverMazePath> paths = [];
    private RiverMazePlayer player = null!;
    private Fill grass = null!;

    protected override CommitTime Commits => CommitTime.AtEveryMove;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddScenery(Folder);
        // The ground is kept because Build colours it by level.
        grass = Screen.AddLandscape(Colour.Hex("#58b874"), Art("meadow")).AddGround();
        UndoButton = GamePads.Undo(Screen, Undo);
        Onlooker.AboveUndo(this, "otter");
    }

    protected override RiverMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        // Each level spans 20 numbers: 45 / 20 is cut to 2, which is Normal. From 100 on the
        // result would be 5 or more, past the last meadow, so it is held at 4.
        var level = (Level)Math.Clamp(question.sortingnum / 20, 0, Meadows.Length - 1);
        var cells = new CellField(Board.Map.Grid.Columns, Board.Map.Grid.Rows, RiverMazeTile.Size);
        grass.Colour = Colour.Hex(Meadows[(int)level]);
        CreateTile(level, cells);
        CreatePath(level);
        player = new Node("player", Field).Add<RiverMazePlayer>();
        Field.Zoom = Screen.FillScale(cells.Size + new Vector2(0, Headroom), LargestScale);
    }

    protected override void ShowBoard()
    {
        // This goes over all tiles, so a switch that is no longer pressed on the board is enabled
        // again.
        foreach (var (position, tile) in tiles)
            tile.SetSwitchEnable(!Board.AlreadyPushed(position));
        player.Initialize(tiles[Board.Player]);
        ShowFlow();
    }

    protected override IEnumerable<Gesture> Gestures(TilePosition target) => [Gesture.Tap(tiles[target].Node.CanvasCentre)];

    /// <summary>
    /// A joined tile against the flow is not ignored: the board refuses that move, and the player
    /// shows the failed try.
    /// </summary>
    protected override bool Ignores(TilePosition target) => !Board.IsJoined(target);

    protected override Task Bump(TilePosition target) => player.MoveFail(tiles[target].Place, Board.Flow);

    protected override async Task Animate(RiverMazeBoard before, TilePosition target)
    {
        // Tiles in the same column are joined by a bridge, others by a river.
        await player.Move(tiles[target].Place, isVertical: before.Player.X == target.X);
        // The flow changes only on the first arrival at a switch, when the number of pressed ones
        // grows by one. A later arrival leaves that number, and so the rivers, as they were.
        if (Board.Flow == before.Flow)
            return;
        Play("switch");
        tiles[target].SetSwitchEnable(false);
        ShowFlow();
    }

    protected override Task Celebrate()
    {
        player.SetTrigger(AnimationTriggers.Goal);
        Effects.Stars(tiles[Board.Player].Node);
        return Task.CompletedTask;
    }

    private void CreateTile(Level level, CellField cells)
    {
        tiles.Clear();
        foreach (var (position, type) in Board.Map.Tiles)
        {
            var node = Make.Box(Field, $"{position}", new Vector2(cells.Cell), cells.At(position.X, position.Y));
            tiles[position] = node.Add<RiverMazeTile>();
            // Each round of the loop has its own position, so every tile's tap keeps the right
            // target.
            tiles[position].Initialize(type, level, () => Move(position));
        }
    }

    /// <summary>
    /// Each path moved first goes behind those moved before it. The sort therefore starts with the
    /// greatest Y, and the lowest path, moved last, ends up at the very back.
    /// </summary>
    private void CreatePath(Level level)
    {
        paths.Clear();
        foreach (var (start, end) in Board.Map.Paths)
        {
            var path = new Node("path", Field).Add<RiverMazePath>();
            path.Initialize(tiles[start].Place, tiles[end].Place, level);
            paths.Add(path);
        }
        // All paths lie behind all tiles, lower ones behind higher ones.
        foreach (var path in paths.OrderByDescending(path => path.Node.Y))
            path.Node.MoveFirst();
    }

    /// <summary>
    /// Rivers and player turn together, as the player's looks depend on the flow too.
    /// </summary>
    private void ShowFlow()
    {
        foreach (var path in paths)
            path.ChangeFlowDirection(Board.Flow);
        player.ChangePlayerDirection(Board.Flow);
    }
}
