using Games.Kit.Paths;
using Games.Kit.Polyominoes;

namespace Games.Painting;

/// <summary>
/// A figure is divided by painting it. A stroke from a bare block takes a new colour, one from a painted block goes on in that block's,
/// and a tap wipes a block.
/// </summary>
public abstract class DividingGame : PaintingGame
{
    private int nextColor;

    /// <summary>The painted block on which this stroke began.</summary>
    private int? tapped;

    private int touched;

    public Colouring Board { get; protected set; } = null!;

    protected bool isTouching { get; private set; }

    /// <param name="color">Null wipes it.</param>
    protected abstract void Paint(int cell, int? color);

    protected override void SetUp(CellPen pen) => (isTouching, tapped) = (false, null);

    protected override void OnPress(int cell)
    {
        if (!Board.Division.IsBlock(cell))
            return;
        BeginStroke(Board[cell]);
        tapped = Board[cell] is null ? null : cell;
        touched = cell;
        Paint(cell, nextColor);
    }

    protected override void OnEnter(int cell)
    {
        touched = cell;
        if (isTouching && Board.Division.IsBlock(cell))
            Paint(cell, nextColor);
    }

    /// <summary>A child's tap may slip, as long as it ends on its block.</summary>
    protected override void OnRelease()
    {
        isTouching = false;
        if (tapped == touched)
            Paint(touched, null);
        tapped = null;
    }

    /// <param name="color">Null takes a new one.</param>
    protected void BeginStroke(int? color)
    {
        isTouching = true;
        nextColor = color ?? Board.NextColorFinder();
    }

    protected Vector2 MiddleOf(Polyomino piece) =>
        piece.Squares.Aggregate(Vector2.Zero, (sum, square) => sum + PlaceOf(square)) / piece.Squares.Count;

    /// <summary>Its cell nearest to its middle: the place for a face.</summary>
    protected int HeartOf(Polyomino piece)
    {
        var heart = piece.Squares.MinBy(square => Vector2.Distance(PlaceOf(square), MiddleOf(piece)));
        return Board.Division.Grid.At(heart.X, heart.Y)!.Value;
    }
}
