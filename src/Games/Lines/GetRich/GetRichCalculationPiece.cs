namespace Games.GetRich;

/// <summary>A cell that adds, takes away or multiplies. It is as large as the circle that a line must touch.</summary>
public sealed class GetRichCalculationPiece : Component
{
    private const float Rise = 32;

    /// <summary>The number lies above the line and the pieces: it is what the child reckons with.</summary>
    private const int NumberOrder = 1;

    private static readonly Colour Dimmed = new(0.5f, 0.5f, 0.5f);

    private Image image = null!;
    private Node label = null!;
    private int side;

    public static GetRichCalculationPiece Create(Node parent, Vector2 at, Calculation sum, float cellSize)
    {
        var size = 2 * GetRichBoard.Reach * cellSize;
        var (art, sign) = sum.CellType switch
        {
            CalcType.Add => ("plus", '+'),
            CalcType.Subtract => ("minus", '−'),
            _ => ("times", '×'),
        };
        var piece = Make.Box(parent, art, new Vector2(size), at).Add<GetRichCalculationPiece>();
        piece.image = Make.Picture(piece.Node, GameArt.Get(piece, art), "image", new Vector2(size));
        piece.image.Node.Add<DrawOrder>().Order = Kit.Dots.InkLine.Ground;
        piece.label = new Node("label", piece.Node);
        var number = Make.Text(
            piece.label,
            $"{sign}{sum.Value}",
            size * 0.5f,
            new Vector2(size * 1.2f),
            new Vector2(0, size * 0.03f),
            Colour.White
        );
        number.OneLine().Outlined().Node.Add<DrawOrder>().Order = NumberOrder;
        piece.Node.ScaleTo(1, 0.25f).From(0.6f).Ease(Ease.OutBack);
        return piece;
    }

    public void SetPieceEnabled(bool enabled) => image.Colour = enabled ? Colour.White : Dimmed;

    /// <summary>The number steps aside, up or down, where it would hide an end of the line.</summary>
    public void MakeRoomFor(IEnumerable<Vector2> ends)
    {
        const float Near = 0.35f,
            Aside = 0.55f;
        var size = Node.Size.Y;
        var wanted = ends.Where(end => Vector2.Distance(end, Node.Anchored) < Near * size)
            .Select(end => end.Y > Node.Y + Near * size / 2 ? -1 : 1)
            .FirstOrDefault();
        if (wanted == side)
            return;
        side = wanted;
        label.KillTweens();
        label.MoveYTo(side * Aside * size, 0.12f);
    }

    public void FlyOff()
    {
        SetPieceEnabled(true);
        Node.MoveBy(new Vector2(0, Rise), 0.6f);
        Node.TurnBy(Vector3.UnitY, 540, 0.6f).Ease(Ease.Linear);
        Node.ScaleTo(0, 0.7f);
    }
}
