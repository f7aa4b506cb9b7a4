using Games.Kit.Dots;
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.Pieces;

/// <summary>
/// A <see cref="Polyomino"/> that can be turned, flipped and carried by one of its squares, each of <see cref="CellField.UsualCell"/>.
/// Its <see cref="Shape"/> changes at once and the picture catches up, so a quick child never drops a half-turned piece.
/// </summary>
public sealed class PolyominoPiece : Component
{
    public const float TurnSeconds = 0.2f;

    private const float Cell = CellField.UsualCell;

    private Colour colour;
    private IReadOnlyList<Picture>? tops;
    private Node body = null!;
    private Node? squares;
    private int faceSquare;

    /// <summary>As it is seen, at the corner.</summary>
    public Polyomino Shape { get; private set; } = null!;

    public Draggable Drag { get; private set; } = null!;
    public DragFace Face { get; private set; } = null!;

    /// <summary>The index of the square by which it was lifted.</summary>
    public int Held { get; private set; }

    /// <summary>What it needs of a tray, however it is turned.</summary>
    public static Vector2 RoomFor(Polyomino shape) => new(Math.Max(shape.Box.Columns, shape.Box.Rows) * Cell);

    /// <param name="tops">A picture for each square, which stays on it through turns and flips.</param>
    public static PolyominoPiece Create(
        Node slot,
        Node board,
        Polyomino shape,
        Colour colour,
        IReadOnlyList<Picture>? tops = null
    )
    {
        var piece = new Node("piece", slot).Add(
            new PolyominoPiece
            {
                colour = colour,
                tops = tops,
                Shape = shape.AtCorner(),
            }
        );
        piece.Drag = piece.Node.Add(new Draggable { Board = board, Grip = piece.Hold });
        piece.body = new Node("body", piece.Node);
        piece.Face = DragFace.Create(piece.body, piece.Drag, Cell * (tops is null ? 0.8f : 0.5f));
        piece.faceSquare = piece.SquareNearest(Vector2.Zero);
        piece.Draw();
        return piece;
    }

    /// <param name="quarters">Clockwise; below 0 the other way.</param>
    public Tween Turn(int quarters, float seconds = TurnSeconds)
    {
        var behind = float.Ieee754Remainder(body.Angle, 360) + 90 * quarters;
        TurnAtOnce(quarters);
        return body.SpinTo(0, seconds).From(behind);
    }

    public void TurnAtOnce(int quarters) => Change(Shape.Turned(quarters));

    public Tween Flip()
    {
        Change(Shape.Flipped());
        return body.ScaleXTo(1, TurnSeconds).From(-1);
    }

    /// <summary>The squares that it would cover with the held one on this.</summary>
    public Polyomino Over(Dot square) => Shape.With(Held, square);

    /// <summary>Lands with the held square on this place of the board.</summary>
    public Tween SnapTo(Node board, Vector2 place) => Drag.PutOn(board, place - PlaceOf(Held));

    /// <summary>The stroke that lays it there. It must already be turned so.</summary>
    /// <param name="onCanvas">Where a square of the board is.</param>
    public Gesture CarryTo(Polyomino place, Func<Dot, Vector2> onCanvas)
    {
        var target = Shape.Moved(place.Corner.X, place.Corner.Y).Squares[faceSquare];
        return Gesture.Stroke(0.4f, Node.ToCanvas(PlaceOf(faceSquare)), onCanvas(target));
    }

    /// <summary>Where the square of this index lies on the piece's object.</summary>
    public Vector2 PlaceOf(int index) => new CellField(Shape.Box).At(Shape.Squares[index].X, Shape.Squares[index].Y);

    private int SquareNearest(Vector2 point) =>
        Enumerable.Range(0, Shape.Squares.Count).MinBy(index => Vector2.Distance(PlaceOf(index), point));

    private Vector2 Hold(Vector2 pressed) => PlaceOf(Held = SquareNearest(pressed));

    private void Change(Polyomino shape)
    {
        body.KillTweens();
        (body.Angle, body.Scale) = (0, Vector3.One);
        Shape = shape;
        Draw();
    }

    private void Draw()
    {
        squares?.Destroy();
        squares = new Node("squares", body);
        squares.MoveFirst();
        var blob = CellBlob.Create(squares, [.. Shape.Squares.Select(square => (square.X, square.Y))], Cell, colour);
        blob.Anchored = new CellField(Shape.Box).At(0);
        for (var index = 0; index < Shape.Squares.Count; index++)
        {
            var square = Make.Box(squares, "square", new Vector2(Cell), PlaceOf(index));
            square.Add<HitArea>();
            if (tops is not null)
                square.Add<Image>().Picture = tops[index];
            // Studs let the child count the squares.
            else if (index != faceSquare)
                square.Add<Image>().Picture = Pictures.Get("Games/Fitting/Pieces/art/stud");
        }
        Face.Node.Anchored = PlaceOf(faceSquare);
    }
}
