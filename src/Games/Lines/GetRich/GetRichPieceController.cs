/*
 * Draws one end of the line and lets a finger drag it across the field. Create builds the node,
 * its picture and a hit area wider than the picture. Pointer down enlarges the piece, each drag
 * moves it and has the field lay its line again, and pointer up shrinks it back. New touches and
 * drags count only while the field is open.
 */
namespace Games.GetRich;

/// <summary>An end of the line: the purse at its start or the flag at its goal. It can be dragged.</summary>
public sealed class GetRichPieceController : Component, IPointerDown, IDrag, IPointerUp
{
    public const int Start = 0,
        Goal = 1;

    /// <summary>A finger that has slipped off finds the piece again within this.</summary>
    private const float Margin = 16;

    private GetRichField field = null!;
    private Image image = null!;
    private int pieceNum,
        columnSize;

    public static GetRichPieceController Create(GetRichField field, int pieceNum, int columnSize, Vector2 at)
    {
        var piece = new Node(pieceNum == Start ? "purse" : "flag", field.Node) { Anchored = at }.Add<GetRichPieceController>();
        (piece.field, piece.pieceNum, piece.columnSize) = (field, pieceNum, columnSize);
        // The node's name doubles as the name of its picture, so renaming the node changes which
        // art is loaded.
        piece.image = piece.Node.Add(new Image { Picture = GameArt.Get(piece, piece.Node.Name) });
        piece.Node.Add(new HitArea { Margin = Margin });
        // Gives the piece its first size, so pieceNum and columnSize must be set before it.
        piece.Release();
        piece.Node.PunchScale(0.2f, 0.25f, 2);
        return piece;
    }

    public void Hold()
    {
        Node.MoveLast();
        Node.Size = GetCircleSize(isDown: true);
    }

    public void Release() => Node.Size = GetCircleSize(isDown: false);

    /// <summary>
    /// A way straight up or down has X = 0 and leaves the picture unmirrored.
    /// </summary>
    public void Face(Vector2 way) => image.Mirrored = way.X < 0;

    public void OnPointerDown(PointerEvent e)
    {
        if (!field.IsOpen)
            return;
        field.Play("piece");
        Hold();
    }

    public void OnDrag(PointerEvent e)
    {
        if (!field.IsOpen)
            return;
        Node.Anchored = field.ReturnInFieldPos(e.At);
        field.SetLine();
    }

    public void OnPointerUp(PointerEvent e)
    {
        field.Play("place");
        Release();
    }

    /// <summary>
    /// Pieces shrink as columns grow and swell while held: with 5 columns the purse goes from 99 by
    /// 79 to 110 by 90, and the flag from 50 to 75 square.
    /// </summary>
    private Vector2 GetCircleSize(bool isDown)
    {
        (Vector2 Released, Vector2 Held) sizes = (pieceNum, columnSize) switch
        {
            (Start, <= 4) => (new(109, 89), new(120, 100)),
            (Start, 5) => (new(99, 79), new(110, 90)),
            (Start, _) => (new(68, 48), new(80, 59)),
            (_, <= 4) => (new(60), new(85)),
            (_, 5) => (new(50), new(75)),
            _ => (new Vector2(40), new Vector2(65)),
        };
        return isDown ? sizes.Held : sizes.Released;
    }
}
