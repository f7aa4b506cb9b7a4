/*
 * Draws a loop as nested boxes round a count and a row of pieces. Build makes the boxes and the
 * row, then calls UpdateTranformWidth, which has the row lay itself out and sizes everything from
 * the width it returns. That layout fits inner loops first, so sizes settle from the inside
 * outwards, while depth is read outwards through Row.
 */
namespace Games.OneStrokeProgramming;

/// <summary>A frame that grows with its body: first the count, then the body, then an opening for one more piece.</summary>
public sealed class LoopPuzzlePiece : BasePuzzlePiece
{
    public const float LoopGap = 25;

    /// <summary>What each loop adds to the height of what it holds.</summary>
    public const float Rise = 24;

    /// <summary>Of an empty loop.</summary>
    public const float LeastWidth = Head + Inset + Opening + Rim;

    private const float Head = 60,
        Inset = 8,
        Opening = 44,
        Rim = 9,
        Outline = 4;

    private static readonly Colour[] DepthColours = [Colour.Hex("#ffb347"), Colour.Hex("#ff9ccb"), Colour.Hex("#c5a6ff")];
    private static readonly Colour Running = Colour.Hex("#7be495");

    private RoundBox edge = null!,
        frame = null!,
        well = null!;

    public EndPuzzlePiece PuzzlePieceEnd { get; private set; } = null!;

    public IReadOnlyList<BasePuzzlePiece> PuzzlePieces => PuzzlePieceEnd.ParentPuzzlePieceList;

    /// <summary>1 for a loop that lies in no other.</summary>
    public int LoopDepth => 1 + (Row?.LoopReference?.LoopDepth ?? 0);

    public override Vector2 Size => edge.Node.Size;

    /// <summary>How many loops deep its body goes.</summary>
    public int GetTreeHeight() =>
        PuzzlePieces.OfType<LoopPuzzlePiece>().Select(loop => loop.GetTreeHeight() + 1).DefaultIfEmpty().Max();

    /// <summary>
    /// Depth picks the colour and wraps round: depth 1 takes the first, depth 4 takes it again.
    /// </summary>
    public override void SetPuzzlePieceSprite(PieceColorState state) =>
        frame.Colour = state == PieceColorState.Default ? DepthColours[(LoopDepth - 1) % DepthColours.Length] : Running;

    public override void RecursivelySetPuzzlePieceSpriteDefault()
    {
        base.RecursivelySetPuzzlePieceSpriteDefault();
        foreach (var piece in PuzzlePieces)
            piece.RecursivelySetPuzzlePieceSpriteDefault();
    }

    public override BasePuzzlePiece Copy(Node parent)
    {
        var copy = (LoopPuzzlePiece)base.Copy(parent);
        foreach (var piece in PuzzlePieces)
            copy.PuzzlePieceEnd.Take(piece.Copy(parent));
        return copy;
    }

    /// <summary>Fits the frame around the body, the innermost loops first.</summary>
    public void UpdateTranformWidth()
    {
        var body = PuzzlePieceEnd.LayOut();
        // An empty loop is 60 + 8 + 44 + 9 = 121 wide and Height + 24 high; with one empty loop
        // inside, it is 242 wide and Height + 48 high.
        var size = new Vector2(LeastWidth + body, Height + Rise * (GetTreeHeight() + 1));
        var left = -size.X / 2;
        edge.Node.Size = size;
        frame.Node.Size = size - new Vector2(Outline * 2);
        well.Node.Size = size - new Vector2(Head + Rim, Rim * 2);
        // The well is 69 narrower than the whole loop; shifting it by 25.5 leaves the head's 60
        // free on the left and the rim's 9 on the right.
        well.Node.X = (Head - Rim) / 2;
        CornerPuzzlePiece.Node.X = left + Head - CornerPuzzlePiece.Node.Size.X / 2;
        PuzzlePieceEnd.TargetLayoutGroup.X = left + Head + Inset;
        PuzzlePieceEnd.Node.X = body + Opening / 2;
        // The loop may lie at another depth than at the last fit, so its colour is chosen anew.
        SetPuzzlePieceSprite(PieceColorState.Default);
    }

    protected override void Build()
    {
        edge = Box("edge", 22, Make.Ink);
        frame = Box("frame", 18, Colour.White);
        well = Box("well", 14, Colour.Hex("#34438f"));
        var corner = CornerPuzzlePiece.Node;
        corner.MoveLast();
        // The corner's right edge lies at the end of the head, whatever the corner's width. The
        // count is centred between the outline and that edge, 28 to the left of it.
        var countAt = (corner.Size.X - Head + Outline) / 2;
        Make.Picture(corner, GameArt.Get(this, "repeat"), "repeat", new Vector2(42), new Vector2(countAt, 25));
        Make.Text(corner, $"{Command.LoopCount}", 52, new Vector2(Head, 80), new Vector2(countAt, -19), Make.Ink);
        PuzzlePieceEnd = EndPuzzlePiece.Create(new Node("body", Node), new Vector2(Opening + Rim * 2, TargetHeight), this);
        Make.Ornament(PuzzlePieceEnd.Node, "icons/plus", 30, new Vector2(-2, 0)).Alpha = 0.7f;
        UpdateTranformWidth();
    }

    private RoundBox Box(string name, float radius, Colour colour) =>
        new Node(name, Node).Add(new RoundBox { Radius = radius, Colour = colour });
}
