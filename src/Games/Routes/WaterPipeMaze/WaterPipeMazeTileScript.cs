/*
 * Shows one tile and turns a drag into slides on the board. OnDrag notes the wanted place in the
 * field's coordinates, and Follow compares it with the tile's present cell and asks the controller
 * for one slide at a time. Follow also runs each frame, so a long drag goes on step by step
 * whenever the controller is ready again.
 */
namespace Games.WaterPipeMaze;

/// <summary>One tile's pipe. Dragged, its group follows the finger cell by cell.</summary>
public sealed class WaterPipeMazeTileScript : Component, IDragBegin, IDrag, IDragEnd
{
    /// <summary>In cells. More than half, or the tile would step back as soon as it has arrived.</summary>
    private const float StepDistance = 0.55f;

    private Image? tileWaterCoreImg;
    private Vector2 grip;
    private bool canDrag;

    /// <summary>Where the finger wants the tile, until it is there or has met something.</summary>
    private Vector2? wanted;

    public required WaterPipeMazeController MainController { get; init; }
    public required PipeTile Tile { get; init; }

    private string Shape =>
        Tile.Pipe.Type switch
        {
            MovableTileType.LCorner => "corner",
            MovableTileType.TCorner => "tee",
            MovableTileType.Cross => "cross",
            _ => "straight",
        };

    public void DoPathAnimation() => tileWaterCoreImg?.Picture = GameArt.Get(this, Shape + "_water");

    void IDragBegin.OnDragBegin(PointerEvent e)
    {
        // Decided once for the whole drag: one that starts while the controller is busy stays
        // without effect until the next press.
        canDrag = !Tile.IsFixed && MainController.IsReady;
        // Keeps the pressed point of the tile under the finger, not the tile's middle.
        grip = Node.ToLocal(e.PressedAt);
        if (canDrag)
            PlayAssist.Finish();
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (!canDrag)
            return;
        wanted = MainController.Field.ToLocal(e.At) - grip;
        Follow();
    }

    void IDragEnd.OnDragEnd(PointerEvent e) => (canDrag, wanted) = (false, null);

    protected override void OnFrame() => Follow();

    protected override void OnCreated()
    {
        Node.Add<HitArea>();
        if (Tile.IsFixed)
            Make.Picture(Node, GameArt.Get(this, "lock"), "lock", Node.Size);
        // A tile without a path gets no pipe picture, so DoPathAnimation passes over it.
        if (Tile.Pipe.Type == MovableTileType.NoPath)
        {
            Make.Picture(Node, GameArt.Get(this, Tile.IsFixed ? "moss" : "snail"), "block", Node.Size);
            return;
        }
        tileWaterCoreImg = Make.Picture(Node, GameArt.Get(this, Shape), "pipe", Node.Size);
        // A vertical pipe is the straight picture at 90, whatever its Turns; the others go by
        // quarters, so 3 Turns give -270.
        tileWaterCoreImg.Node.Angle = Tile.Pipe.Type == MovableTileType.Vertical ? 90 : -90 * Tile.Pipe.Turns;
    }

    /// <returns>Null when it lies exactly between two.</returns>
    private static Direction? GetCurrentTurnDirection(Vector2 way) =>
        MathF.Abs(way.X).CompareTo(MathF.Abs(way.Y)) switch
        {
            > 0 => way.X > 0 ? Direction.Right : Direction.Left,
            < 0 => way.Y > 0 ? Direction.Up : Direction.Down,
            _ => null,
        };

    private void Follow()
    {
        // While the controller is busy, the wanted place is kept and tried again in the next
        // frame.
        if (wanted is not { } place || !MainController.IsReady)
            return;
        var cell = MainController.Board.GetTileIndex(Tile);
        // In cells. A finger 1.7 to the right asks for a step, then 0.7 is left and asks for
        // another, then -0.3 is too little to step back.
        var away = (place - MainController.Cells.At(cell)) / MainController.Cells.Cell;
        if (MathF.Abs(away.X) >= StepDistance || MathF.Abs(away.Y) >= StepDistance)
        {
            // On an exact diagonal, such as (0.6, 0.6), no side wins, and the drag is over until
            // the next press.
            if (GetCurrentTurnDirection(away) is { } way)
                MainController.Move(new Slide(cell, way));
            else
                canDrag = false;
        }
        // The tile is near enough, or the slide did not happen. Forgetting the place keeps OnFrame
        // from asking for the same slide in every frame.
        if (MainController.Board.GetTileIndex(Tile) == cell)
            wanted = null;
    }
}
