/*
 * Draws one cell of the board as a glow, a socket and a light picture, with a number on top where
 * the cell has one. Create stores what kind of cell it is and then builds the pictures. After that
 * the light (SetLight) and the socket's colour (SetSelected) change independently, so a cell can
 * lie on the wire while its bulb is still dark.
 */
using Games.Kit.Dots;

namespace Games.SuperOneStroke;

/// <summary>A socket of the circuit board with what sits in it: the battery, a sleeping bulb, or a lamp with a number.</summary>
public sealed class SuperOneStrokeButton : Component
{
    private const float SocketSize = 152,
        LightSize = 146,
        BlinkSeconds = 0.25f;

    private static readonly Colour EmptySocket = Make.Ink.WithAlpha(0.2f),
        Glow = Colour.Hex("#fff6b0");

    private Image lightImage = null!,
        glow = null!;
    private RoundBox socket = null!;
    private Label? numberText;
    private Node? beacon;
    private bool isStart;

    public int? Number { get; private set; }

    public bool IsLit { get; private set; }

    public static SuperOneStrokeButton Create(Node parent, Vector2 at, bool isStart, int? number)
    {
        var button = new Node("cell", parent) { Anchored = at }.Add<SuperOneStrokeButton>();
        button.isStart = isStart;
        button.Number = number;
        // Build reads isStart and Number to choose the picture and the label, so both must be set
        // before it.
        button.Build();
        return button;
    }

    public void SetLight(bool isOn)
    {
        IsLit = isOn;
        lightImage.Picture = GameArt.Get(
            this,
            (
                isStart ? "battery"
                : Number is null ? "bulb"
                : "number"
            ) + (isOn ? "_on" : "_off")
        );
        glow.Colour = Glow.WithAlpha(isOn ? 1 : 0);
        // Plain bulbs and the battery have no label, and for them nothing happens here.
        numberText?.Colour = isOn ? Make.Ink : Colour.White;
    }

    /// <summary>Whether the wire runs through it.</summary>
    public void SetSelected(bool isSelected)
    {
        socket.ColourTo(isSelected ? SuperOneStrokeController.Wire : EmptySocket, 0.12f);
        if (isSelected)
            lightImage.Node.PunchScale(0.16f, 0.3f, 2);
    }

    /// <summary>Rings spread from the battery until the path has begun.</summary>
    public void Beckon()
    {
        var ring = Make.Picture(Node, "icons/ripple", new Vector2(SocketSize * 2));
        beacon = ring.Node;
        // Moved to the front of the children so that the ring lies behind the battery's own
        // pictures. It grows from 0.45 to full size while it fades, both in 1.1 seconds, and
        // starts over.
        beacon.MoveFirst();
        Tween.Sequence(beacon).Append(beacon.ScaleTo(1, 1.1f).From(0.45f)).Join(ring.FadeTo(0, 1.1f).Ease(Ease.InQuad)).Loop();
    }

    /// <summary>
    /// Only a button that has beckoned owns a beacon; on others the call does nothing, so it can go
    /// to the whole board.
    /// </summary>
    public void StopBeckoning() => beacon?.SetActive(false);

    /// <returns>It blinks until this is killed.</returns>
    public Tween PlayNextNumberAnimation()
    {
        // Lit at once, dark after 0.25 seconds, lit again after 0.5, and so on. Killing the tween
        // leaves the light as it happens to be, so the caller must set it anew.
        SetLight(true);
        return Tween
            .Sequence(this)
            .Wait(BlinkSeconds)
            .Call(() => SetLight(false))
            .Wait(BlinkSeconds)
            .Call(() => SetLight(true))
            .Loop();
    }

    public void Hop(float delay) => lightImage.Node.HopTo(Vector2.Zero, 30, 0.35f).Delay(delay);

    private void Build()
    {
        glow = Make.Picture(Node, "effects/glow", new Vector2(LightSize * 2.1f));
        glow.Node.Add<DrawOrder>().Order = InkLine.Ground;
        socket = Make.Box(Node, "socket", new Vector2(SocketSize)).Add<RoundBox>();
        socket.Colour = EmptySocket;
        socket.Node.Add<DrawOrder>().Order = InkLine.Ground;
        lightImage = Make.Picture(Node, null, "Light", new Vector2(LightSize));
        // The label is a child of the light picture and so hops and punches along with it.
        if (Number is { } number)
            numberText = Make.Text(lightImage.Node, $"{number}", LightSize * 0.58f, new Vector2(LightSize), new Vector2(0, 6));
        // Comes last because it touches the glow, the light picture and the label. It also gives
        // the light its first picture, which was created as null.
        SetLight(false);
    }
}
