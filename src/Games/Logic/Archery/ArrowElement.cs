/*
 * Shows one kind of piece on a key in the tray and passes a press on to the game's Lift with no
 * source cell, which marks the piece as drawn from the palette.
 */
namespace Games.Archery;

/// <summary>A button of the palette, from which pieces of one kind are drawn.</summary>
public sealed class ArrowElement
{
    private static readonly Colour Off = new(0.6f, 0.6f, 0.6f);

    private readonly Image background;
    private readonly Image arrowImg;

    internal ArrowElement(ArcheryGame game, Node tray, Piece piece, Vector2 size, Vector2 at)
    {
        Piece = piece;
        background = Make.Picture(tray, ArcheryArt.Get("key_on"), $"{piece}", size, at);
        Node.Add(new Grip(game, finger => game.Lift(piece, null, finger)));
        arrowImg = ArcheryArt.Add(
            Node,
            game.PictureOf(piece),
            "picture",
            size.Y * (piece.IsDiagonal() ? 0.95f : 0.85f),
            new(0, 3)
        );
        // All arrows share one picture, so only this turn tells their directions apart.
        arrowImg.Node.Angle = piece.Rotation();
    }

    public Piece Piece { get; }

    public Node Node => background.Node;

    /// <summary>
    /// Changes the look only. A press on a grey key still reaches Lift, which itself turns down a
    /// piece that is out of stock.
    /// </summary>
    public void Enabled(bool enabled)
    {
        background.Picture = ArcheryArt.Get(enabled ? "key_on" : "key_off");
        arrowImg.Colour = enabled ? Colour.White : Off;
    }
}
