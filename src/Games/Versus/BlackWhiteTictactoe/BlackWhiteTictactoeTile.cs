/*
 * Shows one piece and reports presses on it, both for board cells and for the pool. SetPieceType
 * is the centre: it stores the type, then either rolls the old picture over to the new one or
 * shows the new one at once. The flip and the hint share the field roll, so starting one stops the
 * other, while shaking, landing and cheering act on the parent node shaken and can overlap with
 * them. Clear brings a tile back to its empty state between games.
 */
namespace Games.BlackWhiteTictactoe;

/// <summary>Holds a piece: a cell of the board, or a place in the pool.</summary>
public sealed class BlackWhiteTictactoeTile : Component, IPointerDown
{
    private const float FlipSeconds = 0.25f,
        HintSeconds = 0.2f,
        ShakeSeconds = 0.5f,
        ShakeStrength = 20,
        GhostAlpha = 0.5f;
    private const int MaxLoop = 2;

    private readonly Node shaken,
        dizzy;
    private readonly Image pieceImage,
        imageOutline;
    /// <summary>
    /// The running flip or hint; both scale pieceImage.
    /// </summary>
    private Tween? roll;
    private bool isAnimating,
        isVibrating;

    public BlackWhiteTictactoeTile(Node parent, int index, float size, Vector2 at)
    {
        Index = index;
        Make.Box(parent, $"tile {index}", new Vector2(size), at).Add(this);
        Node.Add<HitArea>();
        // Larger than the tile by 14 percent, so that a rim shows around the piece.
        imageOutline = Make.Picture(Node, null, "outline", Node.Size * 1.14f);
        shaken = Make.Box(Node, "piece", Node.Size);
        pieceImage = Make.Picture(shaken, null, "image", Node.Size);
        dizzy = Make.Picture(Node, GameArt.Get(this, "dizzy"), "dizzy", Node.Size * 0.92f).Node;
        dizzy.KeepTurning(4);
        // The pictures let presses through, so that they do not cover the tile's own hit area.
        dizzy.Group().CatchesPointer = imageOutline.CatchesPointer = pieceImage.CatchesPointer = false;
        Clear();
    }

    /// <summary>Among the cells, or in the pool.</summary>
    public int Index { get; }
    public bool IsChoice { get; init; }
    public bool IsGhost { get; private set; }
    public PieceTypes PieceType { get; private set; }
    public Action<BlackWhiteTictactoeTile>? onEndDragCallback { get; set; }

    public void OnPointerDown(PointerEvent e)
    {
        // A pointer that is already dragging when it comes down here is ignored.
        if (!e.IsDragging)
            onEndDragCallback?.Invoke(this);
    }

    /// <summary>Empty and at rest, whatever the last game left half-way.</summary>
    public void Clear()
    {
        isAnimating = false;
        shaken.Anchored = Vector2.Zero;
        shaken.Zoom = 1;
        SetPieceType(PieceTypes.None, isGhost: false);
        SetSelected(false);
        SetDizzy(false);
    }

    /// <summary>A piece on the board that changes its colour rolls over.</summary>
    public void SetPieceType(PieceTypes type, bool isGhost)
    {
        // Worked out before the fields are overwritten, since it needs the old type and ghost
        // state. WhiteNormal to BlackNormal on a cell rolls over; a ghost that becomes a real
        // piece, or a tile of the pool, changes without a roll.
        var isFlipped = !IsChoice && !IsGhost && PieceType != PieceTypes.None && type != PieceTypes.None;
        // Setting the same type again, as when a ghost turns real in its own colour, changes the
        // alpha and leaves the picture and any running roll alone.
        var hasChanged = type != PieceType;
        (PieceType, IsGhost) = (type, isGhost);
        pieceImage.Node.SetActive(type != PieceTypes.None);
        pieceImage.Alpha = isGhost ? GhostAlpha : 1;
        if (hasChanged && isFlipped)
            PlayFlippedAnimation();
        else if (hasChanged)
            Rest();
    }

    public void Face(float degrees) => shaken.Angle = degrees;

    /// <summary>
    /// The outline's art depends on PieceType, so set the type before selecting.
    /// </summary>
    public void SetSelected(bool isSelected)
    {
        imageOutline.Node.SetActive(isSelected);
        imageOutline.Picture = GameArt.Get(this, BlackWhiteTictactoeBoard.IsPermanent(PieceType) ? "outline_frozen" : "outline");
    }

    /// <summary>Marks the piece that cannot be flipped straight back.</summary>
    public void SetDizzy(bool isDizzy) => dizzy.SetActive(isDizzy);

    /// <summary>It keeps its place in the pool, unseen and untouchable.</summary>
    public void SetAsUsed() => Node.SetActive(false);

    public void Land() => shaken.ScaleTo(1, 0.3f).From(1.35f).Ease(Ease.OutBounce);

    public void Cheer()
    {
        SetSelected(true);
        shaken.PunchScale(0.14f, 1.6f, 6).Delay(0.3f);
        Effects.Stars(Node);
    }

    public void PlayShakeAnimation()
    {
        // A further call during a shake is dropped instead of adding a second shake to the same
        // node.
        if (isAnimating)
            return;
        isAnimating = true;
        shaken.ShakePosition(ShakeStrength, ShakeSeconds).OnComplete(() => isAnimating = false);
    }

    /// <summary>The piece rolls half over and back, twice.</summary>
    public void DoVibrate(bool shouldVibrate)
    {
        if (shouldVibrate == isVibrating)
            return;
        // Must come before isVibrating is set, because Rest clears it, and it gives the hint full
        // width to start from.
        Rest();
        if (!shouldVibrate)
            return;
        isVibrating = true;
        // Four legs of 0.2 seconds, 0.8 in all. The even number matters: the last leg leads back
        // to full width.
        roll = pieceImage
            .Node.ScaleXTo(0.45f, HintSeconds)
            .Ease(Ease.InOutSine)
            .Loop(MaxLoop * 2, Loops.Yoyo)
            .OnComplete(() => isVibrating = false);
    }

    /// <summary>
    /// The piece narrows to nothing, swaps its picture while it has no width, and widens again.
    /// ShowPicture reads PieceType at that moment, so SetPieceType must have stored the new type
    /// already.
    /// </summary>
    private void PlayFlippedAnimation()
    {
        roll?.Kill();
        roll = Tween
            .Sequence(this)
            .Append(pieceImage.Node.ScaleTo(new Vector3(0, 1.15f, 1), FlipSeconds / 2).Ease(Ease.InSine))
            .Call(ShowPicture)
            .Append(pieceImage.Node.ScaleTo(1, FlipSeconds / 2).Ease(Ease.OutSine));
    }

    private void Rest()
    {
        roll?.Kill();
        isVibrating = false;
        // A stopped roll leaves the image at whatever scale it had reached.
        pieceImage.Node.Scale = Vector3.One;
        ShowPicture();
    }

    private void ShowPicture() => pieceImage.Picture = GetPieceSprite(PieceType);

    /// <summary>
    /// None would give the black art, but SetPieceType hides the image for it.
    /// </summary>
    private Picture GetPieceSprite(PieceTypes type)
    {
        var colour = BlackWhiteTictactoeBoard.IsWhite(type) ? "white" : "black";
        return GameArt.Get(this, BlackWhiteTictactoeBoard.IsPermanent(type) ? $"{colour}_frozen" : colour);
    }
}
