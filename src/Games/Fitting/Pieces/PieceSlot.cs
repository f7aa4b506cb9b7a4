/*
 * Lays out one tray slot: the piece in its home box and, unless the state is Disable, a card and a
 * turn button at the lower right. Initialize must run first, since it makes the piece and the
 * button that the other methods use. Presses go to Rotate; releases of the piece go to OnReleased,
 * which sets whether the button can be used.
 */
using Games.Kit.Polyominoes;

namespace Games.Pieces;

public enum ButtonState
{
    Enable,
    Disable,

    /// <summary>The button beats until it is used.</summary>
    Emits,
}

/// <summary>A slot of the tray with its piece and the button that turns it.</summary>
public abstract class PieceSlot : Component
{
    private const float ButtonSize = 72;

    private static readonly Heartbeat Pulse = new(new(1.4f), 0.15f, Beats: 2, Pause: 0.5f, Ease.Default);

    private Node? rotateButton;
    private Tween? emits;

    public required Colour Colour { get; init; }
    public required ButtonState RotateState { get; init; }
    public PolyominoPiece Piece { get; private set; } = null!;

    protected virtual float TurnSeconds => PolyominoPiece.TurnSeconds;

    /// <param name="top">A picture for every square, in place of the studs.</param>
    public void Initialize(Polyomino shape, Node board, Picture? top = null)
    {
        // Dividing by the zoom cancels the slot's scale: at zoom 0.5 the button is 144 here.
        // Without a button the piece gets the whole width.
        var button = RotateState == ButtonState.Disable ? 0 : ButtonSize / Node.Zoom;
        // The strip for the button is freed on the right only: a slot 300 wide with a button of 72
        // gives a home 228 wide, centred at -36.
        var home = Make.Box(Node, "home", Node.Size - new Vector2(button, 0), new Vector2(-button / 2, 0));
        Piece = PolyominoPiece.Create(home, board, shape, Colour, top is null ? null : [.. shape.Squares.Select(_ => top)]);
        SetUp(Piece);
        Piece.Drag.FlightSeconds = 0.1f;
        Piece.Drag.Lifted += () => AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
        Piece.Drag.Released += OnReleased;
        if (RotateState == ButtonState.Disable)
            return;
        // A card tells which piece a button belongs to.
        var card = Make.Picture(Node, "panels/panel_tint", Node.Size - new Vector2(6 / Node.Zoom));
        (card.Colour, card.CatchesPointer) = (Colour.Lerp(Colour, Colour.White, 0.85f), false);
        // The card is made after the home, so it must move first to lie behind the piece.
        card.Node.MoveFirst();
        // The factor 1.1 leaves a twentieth of the button as margin to the card's edges.
        var corner = (card.Node.Size - new Vector2(button * 1.1f)) * new Vector2(0.5f, -0.5f);
        rotateButton = Make.Picture(Node, "panels/round_blue", new Vector2(button), corner).Node;
        Make.Picture(rotateButton, "icons/turn_right", rotateButton.Size * 0.62f).CatchesPointer = false;
        rotateButton.Press(Rotate, SEType.None);
        if (RotateState == ButtonState.Emits)
            emits = Pulse.Start(rotateButton);
    }

    /// <summary>A quarter turn clockwise, while the piece lies in the tray.</summary>
    public void Rotate()
    {
        if (rotateButton is null || Piece.Drag is not { IsHome: true, IsCarried: false } || !Piece.Drag.IsFree())
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        Heartbeat.Calm(emits, rotateButton);
        Piece.Turn(1, TurnSeconds);
    }

    /// <summary>Piece and button change sides.</summary>
    public void SetButtonForLefty()
    {
        // Only direct children are mirrored, and what they hold moves along. A second call undoes
        // the first.
        foreach (var part in Node.Children)
            part.X = -part.X;
    }

    /// <summary>
    /// Called once Piece is set, but before Initialize sets the flight time and makes the button.
    /// </summary>
    protected abstract void SetUp(PolyominoPiece piece);

    private void OnReleased()
    {
        var isHome = Piece.Drag.IsHome;
        if (rotateButton is null)
            return;
        rotateButton.Group().Alpha = isHome ? 1 : 0.35f;
        rotateButton.Group().CatchesPointer = isHome;
        if (!isHome)
            Heartbeat.Calm(emits, rotateButton);
    }
}
