/*
 * Gives the captain's windows their common course: face, text and a footer of buttons that stays
 * hidden while he speaks. A subclass calls Furnish once while building its panel, which wires
 * opening to OnOpened and the end of the typing to OnPrintCompleted. The latter fades the footer
 * in, and OnShrunk puts it back for the next showing.
 */
namespace Brelvox.UI.Challenge;

/// <summary>A window in which the captain speaks. Its buttons come when he has finished.</summary>
public abstract class CaptainPopup : Popup
{
    protected static readonly Vector2 PanelSize = new(1240, 620);

    private const float FooterTime = 0.4f;

    protected Image imageNPCFace { get; private set; } = null!;
    protected Label textResult { get; private set; } = null!;
    protected Typing typingEffect { get; private set; } = null!;
    protected Node rectFooter { get; private set; } = null!;

    protected override bool WaitsUntilOpen => true;

    /// <summary>Where the buttons sink to while they appear.</summary>
    protected abstract float FooterY { get; }

    /// <summary>He begins to speak.</summary>
    protected abstract void OnOpened();

    /// <summary>
    /// The footer takes taps only when the fade and the slide are both over, so a half-visible
    /// button can't be pressed.
    /// </summary>
    protected virtual void OnPrintCompleted() =>
        Tween
            .Sequence(this)
            .Append(rectFooter.FadeTo(1, FooterTime))
            .Join(rectFooter.AnchoredYTo(FooterY, FooterTime))
            .OnComplete(() => rectFooter.TakeInput(true));

    protected override void OnShrunk()
    {
        // Undoes OnPrintCompleted, so that the next opening starts again with a hidden footer at
        // its upper place.
        rectFooter.Reveal(false);
        rectFooter.Anchored = Vector2.Zero;
    }

    protected void Furnish(Node panel)
    {
        imageNPCFace = Props.Picture(panel, "captain", new Vector2(340), new Vector2(-400, 75));
        textResult = Make.Text(panel, "", 52, new Vector2(760, 320), new Vector2(170, 75), Make.Ink).AlignLeft();
        typingEffect = textResult.Typed();
        typingEffect.OnCompleted = OnPrintCompleted;
        // The outer box cancels FooterY out, so the footer always comes to rest at -185. With a
        // FooterY of -40 the box lies at -145, and the slide from 0 to -40 ends at -185.
        rectFooter = Make.Box(Make.Box(panel, "foot", Vector2.Zero, new Vector2(0, -185 - FooterY)), "footer", Vector2.Zero);
        rectFooter.Reveal(false);
        onPopupOpened = OnOpened;
    }

    protected Node FooterButton(string colour, string key, float x, Action onClick) =>
        Make.Button(rectFooter, colour, LocalText.Get(key), new Vector2(440, 116), new Vector2(x, 0), onClick).Node;
}
