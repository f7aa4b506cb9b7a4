/*
 * Builds a slanted 5 by 4 board with figures standing on it and lets the pointer lead one of them.
 * Pointer events reach Leading on the ground, which turns the canvas point into a cell and slides
 * the partner there; the board re-sorts its figures by height each frame.
 */
using Brelvox.Tools;

namespace Games.Kit;

/// <summary>The gallery's slanted board: the partner goes to whichever cell is tapped or dragged over, before and behind the chests.</summary>
public sealed class SlantedBoardPage : GalleryPage
{
    private const float Thickness = 16;

    private static readonly CellField Field = new(new CellGrid(5, 4));

    public override string Title => "Slanted board";

    public override void Build(Node page)
    {
        var board = SlantedBoard.Create(page, Field);
        board.Node.Zoom = page.Size.X * 0.85f / board.Node.Size.X;
        // Being lower than the ground, this level is sorted behind it, so only its edge shows, as
        // the board's thickness.
        MazePictures.Slab(board.AddLevel(-Thickness), Field.Size, Field.Cell, Colour.Hex("#a9713f"));
        MazePictures.Slab(board.Ground, Field.Size, Field.Cell, Colour.Hex("#4fa845"));
        foreach (var cell in Field.Grid.Cells)
            MazePictures.Tile(board.Ground, Field, cell, Colour.Hex(Field.Grid.IsEven(cell) ? "#a8e678" : "#8fd862"));
        foreach (var cell in (int[])[1, 12, 15])
            Stand(board, "icons/box_closed", cell, 150);
        Stand(board, "icons/flag", 19, 150);
        board.Ground.Add<HitArea>();
        board.Ground.Add(new Leading(board, Stand(board, "partners/partner_1", 6, 230)));
    }

    private static Node Stand(SlantedBoard board, string art, int cell, float size)
    {
        var figure = Make.Box(board.Figures, "figure", Vector2.Zero, board.At(cell));
        // Only the picture is raised, 52.5 for size 150; the figure's own origin stays on the
        // cell, because depth sorting compares it.
        Make.Ornament(figure, art, size, new Vector2(0, size * 0.35f));
        return figure;
    }

    private sealed class Leading(SlantedBoard board, Node partner) : Component, IPointerDown, IDragWhole
    {
        private int? goal;

        public void OnPointerDown(PointerEvent e) => OnDragWhole(e);

        public void OnDragWhole(PointerEvent e)
        {
            // Dragging within one cell must not restart the slide.
            if (board.CellAt(e.At) is not { } cell || cell == goal)
                return;
            goal = cell;
            partner.AnchoredTo(board.At(cell), 0.3f);
        }
    }
}
