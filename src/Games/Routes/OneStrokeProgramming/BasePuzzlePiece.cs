namespace Games.OneStrokeProgramming;

/// <summary>How a piece looks while the program runs.</summary>
public enum PieceColorState
{
    Default,
    CorrectAnswer,
    WrongAnswer,
}

/// <summary>A command that lies in a row, or is being carried.</summary>
public abstract class BasePuzzlePiece : Component, IPointerDown, IDrag, IPointerUp
{
    public const float Width = 65,
        Height = 84,
        Gap = 18;

    /// <summary>Drop targets reach above and below the pieces, so that a sloppy drag finds them.</summary>
    public const float TargetHeight = 130;

    private const float GhostAlpha = 0.35f;

    private Action<BasePuzzlePiece, PointerEvent>? onDragCallback;
    private Action? onEndDragCallback;

    public Command Command { get; private set; }

    /// <summary>The end marker of the row that it lies in; null while it is carried.</summary>
    public EndPuzzlePiece? Row { get; set; }

    /// <summary>The place to take it by.</summary>
    public CornerPuzzlePiece CornerPuzzlePiece { get; private set; } = null!;

    /// <summary>What it takes of its row.</summary>
    public virtual Vector2 Size => new(Width, Height);

    public static BasePuzzlePiece Create(Node parent, Command command)
    {
        BasePuzzlePiece piece = command.Type switch
        {
            PuzzlePieceTypes.Start => new StartPuzzlePiece(),
            PuzzlePieceTypes.Loop => new LoopPuzzlePiece(),
            _ => new MovePuzzlePiece(),
        };
        piece.Command = command;
        new Node("piece", parent).Add(piece);
        var corner = Make.Box(piece.Node, "corner", new Vector2(Width + Gap, TargetHeight));
        corner.Add<HitArea>();
        piece.CornerPuzzlePiece = corner.Add(new CornerPuzzlePiece { ParentPuzzlePiece = piece });
        piece.Build();
        piece.SetPuzzlePieceSprite(PieceColorState.Default);
        return piece;
    }

    public abstract void SetPuzzlePieceSprite(PieceColorState state);

    public virtual void RecursivelySetPuzzlePieceSpriteDefault() => SetPuzzlePieceSprite(PieceColorState.Default);

    public virtual BasePuzzlePiece Copy(Node parent) => Create(parent, Command);

    public void SetDragCallbacks(Action<BasePuzzlePiece, PointerEvent> drag, Action end) =>
        (onDragCallback, onEndDragCallback) = (drag, end);

    public void SetAsGhost()
    {
        Node.Name = "pieceGhost";
        Node.Group().Alpha = GhostAlpha;
        Node.Group().CatchesPointer = false;
    }

    /// <summary>Nothing in a carried piece is a target, or a loop could be dropped into itself.</summary>
    public void OnDragStarted() => Node.Group().CatchesPointer = false;

    public void OnDragFinished() => Node.Group().CatchesPointer = true;

    public void OnPointerDown(PointerEvent e) => onDragCallback?.Invoke(this, e);

    public void OnDrag(PointerEvent e) => onDragCallback?.Invoke(this, e);

    public void OnPointerUp(PointerEvent e) => onEndDragCallback?.Invoke();

    protected abstract void Build();
}
