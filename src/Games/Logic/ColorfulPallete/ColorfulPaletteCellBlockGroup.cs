/*
 * Draws one group of cells and keeps its look in step with the board. SetGroupInfo has to run
 * first: it builds cells, outline and face, and stores the board from which later refreshes read.
 * While a sauce is held, the group goes between SelectCellBlocks and UnselectCellBlocks; after an
 * accepted drop the outline calms down first and the cells are repainted later. Nothing here
 * changes the board.
 */
namespace Games.ColorfulPallete;

/// <summary>The cells of one group, the outline above them, and the crosses on the sides at which a held sauce would meet itself.</summary>
public sealed class ColorfulPaletteCellBlockGroup : Component
{
    private const float Cell = CellField.UsualCell,
        BorderWidth = 16,
        SelectedWidening = 2.5f;

    private static readonly Colour Plain = new(0.459f, 0.31f, 0.176f),
        Allowed = new(1, 0.85f, 0.4f),
        InConflict = new(0.4f, 0.52f, 1);

    private readonly List<ColorfulPaletteCellBlock> cellBlocks = [];
    private readonly List<(RoundBox Line, Vector2 Span)> borders = [];
    private ColorfulPaletteBoard board = null!;
    private Node crosses = null!;
    private Image face = null!;

    /// <summary>The middle of one of its cells on the canvas.</summary>
    public Vector2 Place => face.Node.CanvasCentre;

    /// <summary>
    /// The group must own at least one cell: its first cell speaks for the state of all, and the
    /// face needs a cell to sit on.
    /// </summary>
    public void SetGroupInfo(ColorfulPaletteBoard board, int group, Action<int> onClicked, bool showsId)
    {
        this.board = board;
        foreach (var cell in board.CellsOf(group))
        {
            var node = Make.Box(Node, $"cell {cell}", new Vector2(Cell), At(cell));
            cellBlocks.Add(node.Add(new ColorfulPaletteCellBlock { Index = cell, OnClicked = onClicked }));
            if (showsId)
                Make.Text(node, $"{group}", 56, new Vector2(90), new Vector2(-50, 55), Colour.White).Outlined();
        }
        // Made after the cells, so that outline, face and crosses lie above them. It lets the
        // pointer through, or a drag would not find the cells beneath.
        var marks = new Node("marks", Node);
        marks.Group().CatchesPointer = false;
        foreach (var (cell, side) in board.Borders(group))
        {
            var line = Make.Box(marks, "border", Vector2.Zero, At(cell, side)).Add<RoundBox>();
            // A side facing up or down gets a line along X, the others one along Y. ShowBorders
            // adds the thickness.
            borders.Add((line, Cell * (side.IsVertical() ? Vector2.UnitX : Vector2.UnitY)));
        }
        var middle = cellBlocks.Aggregate(Vector2.Zero, (sum, cell) => sum + At(cell.Index)) / cellBlocks.Count;
        // In an L or a ring the average of the centres can lie outside the group, so the face goes
        // to the cell nearest to it.
        var facePlace = cellBlocks.Select(cell => At(cell.Index)).MinBy(place => Vector2.Distance(place, middle));
        face = Make.Picture(marks, Sauces.Art("face"), "face", new Vector2(Cell * 0.8f), facePlace);
        crosses = new Node("crosses", marks);
        UnselectCellBlocks();
    }

    public void SelectCellBlocks(CellBlockPattern selectedPattern, IReadOnlyList<(int Cell, Direction Side)> conflicts)
    {
        cellBlocks.ForEach(cell => cell.ShowPreview(selectedPattern));
        ShowBorders(BorderWidth * SelectedWidening, conflicts.Count > 0 ? InConflict : Allowed);
        // This must follow ShowBorders, which destroys the crosses of the previous selection.
        foreach (var (cell, side) in conflicts)
            Make.Picture(crosses, Sauces.Art("batsu"), "batsu", new Vector2(Cell * 0.6f), At(cell, side));
        // Neighbouring groups would otherwise cover part of the widened outline.
        Node.MoveLast();
    }

    public void UnselectCellBlocks()
    {
        UpdateCellBlock();
        UnselectCellBlocksBorder();
    }

    /// <summary>
    /// The cells keep the previewed sauce, so the colour does not flicker while a splash is still
    /// spreading.
    /// </summary>
    public void UnselectCellBlocksBorder() => ShowBorders(BorderWidth, Plain);

    /// <summary>Shows what the board has. A given group sleeps, since it can't be changed; a painted one smiles.</summary>
    public void UpdateCellBlock()
    {
        cellBlocks.ForEach(cell => cell.UpdateBlock(board[cell.Index]));
        var state = board[cellBlocks[0].Index].state;
        face.Picture = Sauces.Art(state == CellBlockState.PreFilled ? "face_asleep" : "face");
        face.Alpha = state == CellBlockState.Empty ? 0 : 1;
    }

    /// <summary>
    /// A sleeping face wakes too, until the next UpdateCellBlock.
    /// </summary>
    public void Cheer()
    {
        face.Picture = Sauces.Art("face");
        face.Node.PunchScale(0.4f, 0.6f, 4);
    }

    public void PrintCellBlocks() => cellBlocks.ForEach(cell => Log.Info($"cellBlock: {cell.Node.Name}"));

    private void ShowBorders(float width, Colour colour)
    {
        crosses.DestroyChildren();
        foreach (var (line, span) in borders)
        {
            // The width is added on both axes, so lines overlap at corners: at 16, a line along X
            // is Cell + 16 long and 16 thick, with radius 8. Selected, it is 40 thick.
            line.Node.Size = span + new Vector2(width);
            (line.Radius, line.Colour) = (width / 2, colour);
        }
    }

    private Vector2 At(int cell) =>
        new CellField(board.LevelData.Grid).At(LevelData.Frame.Column(cell), LevelData.Frame.Row(cell));

    private Vector2 At(int cell, Direction side) => At(cell) + CellField.Way(side) * Cell / 2;
}
