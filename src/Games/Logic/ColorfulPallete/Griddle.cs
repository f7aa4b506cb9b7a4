/*
 * Builds and lays out what the child sees and touches: the pan with its groups, the palette, and
 * the bottle that follows the finger. Show clears the last board and builds a new one; the nodes
 * made in the constructor stay. Presses, drags and releases on a palette entry go to the
 * controller, which answers through Hold, MoveHeld, HideHeld and AddSplash. Those positions arrive
 * on the canvas and are converted here, since the whole griddle is zoomed.
 */
using Games.InGameEditor;

namespace Games.ColorfulPallete;

/// <summary>The board in its pan, and beside it the palette of sauces. They tell the controller what the finger does.</summary>
public sealed class Griddle
{
    private const float BoardRoom = 690,
        LargestZoom = 1.25f,
        PanRim = 42,
        PaletteWidth = 190,
        SlotHeight = 180,
        Gap = 24;

    private readonly ColorfulPaletteController game;
    private readonly GameScreen screen;
    private readonly Node pan,
        paletteChoicesRect;
    private readonly Image holdPaletteImage;
    private readonly Dictionary<int, ColorfulPaletteCellBlockGroup> groups = [];
    private readonly Dictionary<CellBlockPattern, Node> paletteChoices = [];

    public Griddle(GameScreen screen, ColorfulPaletteController game)
    {
        (this.screen, this.game) = (screen, game);
        Node = new Node("griddle", screen.Board);
        pan = new Node("pan", Node);
        paletteChoicesRect = new Node("palette", Node);
        holdPaletteImage = Make.Picture(Node, null, "held", new Vector2(SlotHeight));
        // The bottle hangs at the finger; if it caught the pointer, a drag would find it instead
        // of the cell below.
        holdPaletteImage.CatchesPointer = false;
        // The bottle is held upside down, with its nozzle at the finger.
        holdPaletteImage.Node.Pivot = new Vector2(0.5f, 0.97f);
        holdPaletteImage.Node.Angle = 150;
        holdPaletteImage.Node.Add<DrawOrder>().Order = 2;
    }

    public Node Node { get; }

    public IEnumerable<ColorfulPaletteCellBlockGroup> Groups => groups.Values;

    /// <summary>
    /// Throws for a group that the shown board lacks, and so for every group after Clear.
    /// </summary>
    public ColorfulPaletteCellBlockGroup this[int group] => groups[group];

    /// <summary>
    /// Only offered sauces have a place; any other throws.
    /// </summary>
    public Vector2 PlaceOf(CellBlockPattern pattern) => paletteChoices[pattern].CanvasCentre;

    /// <summary>
    /// The lookups are emptied together with their nodes, so that no destroyed group can be
    /// reached. Splashes lie in the pan and go with it.
    /// </summary>
    public void Clear()
    {
        HideHeld();
        groups.Clear();
        paletteChoices.Clear();
        pan.DestroyChildren();
        paletteChoicesRect.DestroyChildren();
    }

    public void Show(ColorfulPaletteBoard board, bool isLefty)
    {
        Clear();
        var places = new CellField(board.LevelData.Grid);
        // The longer side is fitted into 690, but small boards grow by no more than 1.25: a side
        // of 1000 gives 0.69, and one of 400 gives 1.25 instead of 1.725.
        var zoom = MathF.Min(LargestZoom, BoardRoom / MathF.Max(places.Size.X, places.Size.Y));
        // Only the cells are zoomed, so the rim stays 42 wide on each side at any board size.
        var panSize = places.Size * zoom + new Vector2(2 * PanRim);
        Slab(pan, panSize, "#2b3157", "#566090");
        var cells = new Node("cells", pan) { Zoom = zoom };
        foreach (var group in board.UsedCells.Select(cell => board[cell].groupId).Distinct())
        {
            groups[group] = new Node($"group {group}", cells).Add<ColorfulPaletteCellBlockGroup>();
            // Must follow at once, because the component has no board, face or outline until then.
            groups[group].SetGroupInfo(board, group, game.OnClickedCellBlock, showsId: InGameLevelEditor.IsEditorRun);
        }
        var paletteHeight = CreatePalette([.. board.LevelData.Offered]);
        var side = isLefty ? -1 : 1;
        // Pan and palette are centred as one block. With a pan 774 wide and the palette on the
        // right, the block is 988 wide: the pan reaches from -494 to 280 and the palette from 304
        // to 494. For a left-handed child the two change places.
        pan.X = -side * (Gap + PaletteWidth) / 2;
        paletteChoicesRect.X = side * (Gap + panSize.X) / 2;
        Node.Size = new Vector2(panSize.X + Gap + PaletteWidth, MathF.Max(panSize.Y, paletteHeight) + Gap);
        // Needs the final size, so it comes after the layout.
        Node.Zoom = screen.FillScale(Node.Size, most: 1.1f);
        screen.FitScenery(Node);
    }

    /// <param name="at">On the canvas.</param>
    public void Hold(CellBlockPattern pattern, Vector2 at)
    {
        holdPaletteImage.Picture = Sauces.Sprite("bottle", pattern);
        holdPaletteImage.Node.SetActive(true);
        MoveHeld(at);
    }

    public void MoveHeld(Vector2 at) => holdPaletteImage.Node.Position = new Vector3(Node.ToLocal(at), 0);

    public void HideHeld() => holdPaletteImage.Node.SetActive(false);

    /// <param name="at">On the canvas.</param>
    public Node AddSplash(Vector2 at) => Make.Box(pan, "splash", Vector2.Zero, pan.ToLocal(at));

    private static void Slab(Node parent, Vector2 size, string edge, string face)
    {
        const float Rim = 7,
            Depth = 12;
        void Layer(Vector2 extent, float y, string colour) =>
            Make.Box(parent, "slab", extent, new Vector2(0, y))
                .Add(new RoundBox { Colour = Colour.Hex(colour), Radius = PanRim });
        // The edge is 12 taller and shifted by half of that, so it shows as thickness on one side
        // only. The face above it leaves a rim of 7 all round.
        Layer(size + new Vector2(0, Depth), -Depth / 2, edge);
        Layer(size - new Vector2(2 * Rim), 0, face);
    }

    /// <returns>Its height.</returns>
    private float CreatePalette(List<CellBlockPattern> offered)
    {
        var slots = new CellField(1, offered.Count, SlotHeight);
        var height = slots.Size.Y + 2 * Gap;
        Slab(paletteChoicesRect, new Vector2(PaletteWidth, height), "#a5622c", "#fff6e0");
        foreach (var (slot, pattern) in offered.Index())
        {
            // The node's name is more than a label: PaletteChoice passes it to OnPressPalette,
            // which finds the sauce by it.
            var name = Sauces.GetPaletteNameFromIndex(pattern);
            var choice = Make.Picture(
                paletteChoicesRect,
                Sauces.Sprite("bottle", pattern),
                name,
                new Vector2(SlotHeight),
                slots.At(slot)
            );
            paletteChoices[pattern] = choice.Node.Add(new PaletteChoice(game)).Node;
        }
        return height;
    }

    /// <summary>
    /// Holds no state of its own; the controller decides whether a press, drag or release counts.
    /// </summary>
    private sealed class PaletteChoice(ColorfulPaletteController game) : Component, IPointerDown, IDrag, IPointerUp
    {
        void IPointerDown.OnPointerDown(PointerEvent e)
        {
            Node.PunchScale(-0.15f, 0.3f, 3);
            game.OnPressPalette(Node.Name, e.At);
        }

        void IDrag.OnDrag(PointerEvent e) => game.OnDragPalette(e);

        void IPointerUp.OnPointerUp(PointerEvent e) => game.OnReleasePalette(e.At);
    }
}
