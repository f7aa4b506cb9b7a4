/*
 * Draws one group as pictures below its own node, as the cat if it has the answer's value and as a
 * marked block otherwise. Show clears the node first, so it can be called again once the group has
 * lost cells, but the cat needs at least one cell for its head. That head is kept in a field for
 * the routine that changes its face, for OnLateFrame and for Cheer, which may only be called on
 * the cat.
 */
namespace Games.TurnBlocks;

/// <summary>The picture of one group: a toy block with a mark of its own on every cell, or the cat.</summary>
public sealed class TurnBlocksPiece : Component
{
    private const float Cell = CellField.UsualCell;

    private static readonly (string Colour, string Mark)[] Looks =
    [
        ("#5ab8f7", "ring"),
        ("#ff8fb8", "heart"),
        ("#7fd668", "clover"),
        ("#b08cf5", "star"),
        ("#4fd6c8", "diamond"),
        ("#ff7a70", "moon"),
    ];

    private static readonly Colour Fur = Colour.Hex("#ffb347"),
        FurEdge = Colour.Hex("#7a3b06");

    private Image? head;
    private bool isAnswerHappy = true;

    /// <summary>Draws the group where the board has it.</summary>
    public void Show(BlockGroup group, CellField field)
    {
        Node.KillTweens();
        Node.DestroyChildren();
        // Undoes the moves of earlier falls: the cells are placed from cell 0, and would otherwise
        // be shifted twice.
        Node.Anchored = field.At(0);
        if (group.Value == (int)PieceType.Answer)
            ShowCat(group.Cells);
        else
            ShowBlock(group);
    }

    public void Cheer()
    {
        // The routine would replace the proud face within a second.
        StopAllRoutines();
        head!.Picture = GameArt.Get(this, "cat_proud");
    }

    /// <summary>The cat keeps its head upright, however the box turns.</summary>
    protected override void OnLateFrame() => head?.Node.WorldRotation = Quaternion.Identity;

    private void ShowBlock(BlockGroup group)
    {
        // Blocks start at value 3, which gets the first look. Value 8 gets the sixth, and 9 the
        // first again.
        var look = Looks[(group.Value - (int)PieceType.Answer - 1) % Looks.Length];
        CellBlob.Create(Node, group.Cells, Cell, Colour.Hex(look.Colour));
        foreach (var cell in group.Cells)
            Put("mark_" + look.Mark, cell, Cell * 0.5f);
    }

    private void ShowCat((int X, int Y)[] cells)
    {
        // The first two cells tell which way the body runs, and a cat of one cell is only a head.
        var isAnswerHorizontal = cells.Length > 1 && cells[1].Y == cells[0].Y;
        if (cells.Length > 1)
            CellBlob.Create(Node, cells, Cell, Fur, FurEdge, Colour.Lerp(Fur, Colour.White, 0.45f));
        for (var i = 1; i < cells.Length; i++)
            Put(i == cells.Length - 1 ? "cat_tail" : "cat_stripes", cells[i], Cell).Node.Angle = isAnswerHorizontal ? 90 : 0;
        head = Put("cat", cells[0], Cell * 1.1f);
        // A redraw would otherwise leave two routines changing the same face.
        StopAllRoutines();
        Run(AnimateAnswerSprites);
    }

    private async Task AnimateAnswerSprites()
    {
        while (true)
        {
            await Wait.Seconds(1);
            isAnswerHappy = !isAnswerHappy;
            head!.Picture = GameArt.Get(this, isAnswerHappy ? "cat" : "cat_sad");
        }
    }

    /// <summary>
    /// Rows count downwards and pictures upwards, so cell (2, 1) lies at (2, -1) cells.
    /// </summary>
    private Image Put(string art, (int X, int Y) cell, float size) =>
        Make.Picture(Node, GameArt.Get(this, art), art, new Vector2(size), new Vector2(cell.X, -cell.Y) * Cell);
}
