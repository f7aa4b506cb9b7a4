/*
 * Builds a maze on slanted ice and plays its moves. Build lays the ground tiles, calls BuildWalls
 * for whatever the subclass puts in the way, then sets up the prize and the rider. Both a move and
 * a bump end in Slide, which turns the board's answer about where a slide stops into sound and
 * motion. The board has already changed when a move is animated, so the picture catches up with
 * it.
 */
namespace Games.IceFloor;

/// <summary>A maze on ice, seen at a slant, in front of the game's art/landscape. The game adds what stands in the way.</summary>
public abstract class IceGame<TBoard> : PadMaze<TBoard>
    where TBoard : IceBoard
{
    /// <summary>The pictures of walls and blocks are drawn for this slant.</summary>
    private const float Squash = 0.68f;

    private const float LargestZoom = 0.95f;

    private static readonly Vector2 Headroom = new(40, 110);

    private IcePlayer? player;
    private Node prize = null!;

    protected SlantedBoard Ice { get; private set; } = null!;

    protected abstract Colour Frame { get; }

    protected abstract Colour IceColour { get; }

    protected override bool HasUndo => false;

    /// <summary>
    /// While isScreenshot is set, the game doesn't count as won, even with the player on the goal.
    /// </summary>
    protected override bool HasWon => base.HasWon && !isScreenshot;

    public override void Furnish()
    {
        base.Furnish();
        Screen.AddLandscape(Frame, Art("landscape"));
    }

    protected abstract void BuildWalls();

    protected override Node Pads() => GamePads.SlantedArrows(Screen, Move);

    protected override void Build()
    {
        Ice = SlantedBoard.Create(Field, new CellField(Board.Grid), Squash);
        // Lowers the ice by 27.5, so that more of the headroom lies above it, where the figures
        // stand up.
        Ice.Node.Y = -Headroom.Y / 4;
        Field.Zoom = Screen.FillScale(Ice.Node.Size + Headroom, LargestZoom);
        foreach (var cell in Board.Grid.Cells.Where(Board.HasFloor))
        {
            var tile = Make.Picture(Ice.Ground, Art("ice"), "ice", new Vector2(Ice.Field.Cell + 2), Ice.Field.At(cell));
            // Even cells get the full colour and the others are mixed 40% towards white, which
            // gives a chequered floor.
            tile.Colour = Board.Grid.IsEven(cell) ? IceColour : Colour.Lerp(IceColour, Colour.White, 0.4f);
        }
        BuildWalls();
        Make.Picture(Ice.Ground, Art("goal"), "goal", new Vector2(Ice.Field.Cell), Ice.Field.At(Board.Goal));
        prize = Stand("prize", Ice.At(Board.Goal), new Vector2(230)).Node;
        prize.Y = 60;
        prize.Hover(22, 0.8f);
        // A rebuild hands on the heading of the former sled, so it doesn't jump back to 0.
        player = IcePlayer.Create(this, Ice, Squash, player?.Facing ?? 0);
    }

    /// <summary>
    /// The picture hangs in a box of its own, so offsets such as the prize's 60 count from the spot
    /// on the ice.
    /// </summary>
    protected Image Stand(string art, Vector2 at, Vector2 size) =>
        Make.Picture(Make.Box(Ice.Figures, art, Vector2.Zero, at), Art(art), "picture", size);

    protected override void ShowBoard() => player!.Place(Ice.Field.At(Board.Player));

    /// <summary>
    /// Asks the board from before the move, since the current one already has the player at the
    /// end.
    /// </summary>
    protected override Task Animate(TBoard before, Direction way) => Slide(before.Slide(before.Player, way), way);

    /// <summary>Against the wall that it stands at, or over open ice to the edge and back.</summary>
    protected override Task Bump(Direction way) => Slide(Board.Slide(Board.Player, way), way);

    protected override Task Celebrate()
    {
        Play("goal");
        prize.SetActive(false);
        player!.Cheer();
        return Task.CompletedTask;
    }

    private async Task Slide(IceSlide slide, Direction way)
    {
        Busy();
        if (slide.Steps > 0)
            Play("slide");
        var end = Ice.Field.At(slide.To);
        // On the goal the sled simply stops. Elsewhere it overshoots by Reach of a cell, knocks
        // and springs back.
        if (slide.To == Board.Goal)
            await player!.SlideTo(end);
        else
        {
            await player!.SlideTo(end + CellField.Way(way) * Ice.Field.Cell * IcePlayer.Reach);
            Play("wall");
            // Back to the player's cell, not to slide.To: after a bump over open ice the two
            // differ.
            await player.Rebound(Ice.Field.At(Board.Player));
        }
        Free();
    }
}
