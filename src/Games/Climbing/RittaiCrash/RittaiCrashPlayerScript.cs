using static Games.RittaiCrash.RittaiCrashParameterScript;

namespace Games.RittaiCrash;

/// <summary>The rhino: where it is drawn on either level, and how it steps, bumps and pushes.</summary>
public sealed class RittaiCrashPlayerScript : MazeWalker
{
    private const float JoltWidth = 15,
        JoltSeconds = 0.1f;

    /// <summary>Its feet stand in the middle of a cell rather than at the edge, where a block in front would hide them.</summary>
    private static readonly Vector2 Stance = new(0, 16);

    private RittaiCrashMaze maze = null!;
    private CellField cells;
    private DrawOrder canvas = null!;
    private Node groundShadow = null!;

    public Direction CurrentDirection { get; private set; } = Direction.Down;

    /// <summary>Before the last step.</summary>
    public Direction PreviousDirection { get; private set; }

    public static RittaiCrashPlayerScript InitializePlayer(Node parent, RittaiCrashMaze maze, CellField cells)
    {
        var player = Create<RittaiCrashPlayerScript>(parent, "rhino", cells.Cell * 1.08f);
        (player.maze, player.cells) = (maze, cells);
        player.canvas = player.Node.Add<DrawOrder>();
        var below = new Vector2(0, -cells.Cell * 0.45f) - Top;
        player.groundShadow = Make.Picture(player.Node, MazePictures.Art("shadow"), "ground shadow", new(60, 16), below).Node;
        return player;
    }

    /// <summary>Stands there at once: at the start and after an undo.</summary>
    public void Place(Standing standing, Direction facing)
    {
        SetParameterWhenMove(standing);
        Place(At(standing));
        PlayerTurnFace(facing);
    }

    /// <summary>A step, also one up or down a stair.</summary>
    public Tween PlayerMove(Direction way, Standing to)
    {
        SetParameterWhenMove(to);
        (PreviousDirection, CurrentDirection) = (CurrentDirection, way);
        return Walk(way, At(to), BaseSpeed);
    }

    public Tween PlayerHittingWall(Direction way)
    {
        PlayerTurnFace(way);
        return Rebound(way);
    }

    public Tween PlayerBreakingWall(Direction way)
    {
        UpdatePlayerDirection(way, isPushed: true);
        return Rebound(way);
    }

    public void PlayerTurnFace(Direction way) => UpdatePlayerDirection(way, isPushed: false);

    public void UpdatePlayerDirection(Direction way, bool isPushed)
    {
        CurrentDirection = way;
        Face(way, isPushed ? "_push" : "");
    }

    private Vector2 At(Standing standing) => cells.At(standing.PlayerPos) + Top * standing.PlayerCurrentFloor + Stance;

    private Tween Rebound(Direction way) =>
        Node.AnchoredTo(Node.Anchored + Jolt(way) * JoltWidth, JoltSeconds).Ease(Ease.Linear).Loop(2, Loops.Yoyo);

    /// <summary>Below, it is drawn over blocks and stairs of its row but under bridges; above, over all of them.</summary>
    private void SetParameterWhenMove(Standing standing)
    {
        var cell = standing.PlayerPos;
        var isUp = standing.PlayerCurrentFloor == RittaiCrashTileScript.Upper;
        var inRow = isUp ? (CheckOnBridgeNear(cell) ? 10 : 7) : (maze.IsOnStair(cell) ? 4 : 3);
        canvas.Order = BaseSortingMul * maze.Grid.Row(cell) + inRow;
        groundShadow.SetActive(isUp && CheckOnBridgeSide(cell));
    }

    private bool CheckOnBridgeSide(int cell) => maze[cell].TileType == RittaiCrashItemType.BridgeSide;

    /// <summary>A bridge that runs down the board reaches into the rows around it.</summary>
    private bool CheckOnBridgeNear(int cell) =>
        maze.Grid.Neighbours(cell).Append(cell).Any(near => maze[near].TileType == RittaiCrashItemType.BridgeFront);
}
