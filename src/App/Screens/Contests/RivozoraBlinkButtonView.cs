/*
 * Stacks a glow, a live button and a grey locked twin in one root, and lets Bind decide which of
 * them shows. The shorter Bind overloads derive the missing arguments and end in the longest one,
 * which alone changes the state. The constructor binds null, so a new button is closed until its
 * owner binds an action.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>A button that wears a grey cover with a lock while it is closed, and may glow while it is open.</summary>
public sealed class RivozoraBlinkButtonView
{
    private const float growBlinkDuration = 0.5f;

    private readonly ButtonEventListener buttonEventListener;
    private readonly Node growObject,
        coverObject;
    private Action? onClick;
    private Tween? growTween;

    /// <param name="colour">As in <see cref="Make.Button"/>.</param>
    public RivozoraBlinkButtonView(Node parent, string colour, string textKey, Vector2 size, Vector2 at)
    {
        var text = LocalText.Get(textKey);
        rootObject = Make.Box(parent, "contest button", size, at);
        // The glow is made first, to lie behind the button. For a width of 410 the pills are 436
        // and 462 wide, so they stand out by 13 and 26 on each side.
        growObject = PlayLook.Pill(rootObject, Colour.Hex("#fff3a0"), size + new Vector2(26)).Node;
        growObject.Name = "glow";
        PlayLook.Pill(growObject, Colour.Hex("#fff3a0").WithAlpha(0.4f), size + new Vector2(52));
        // The lambda reads the field at the click, so Bind can swap the action without building
        // the button again.
        buttonEventListener = Make.Button(rootObject, colour, text, size, default, () => onClick?.Invoke());
        coverObject = Make.Cover(rootObject, "cover");
        Make.Button(coverObject, "grey", text, size, default, null);
        Make.Ornament(coverObject, "icons/lock", size.Y * 0.6f, size * new Vector2(0.44f, 0.32f));
        coverObject.TakeInput(false);
        Bind(null);
    }

    public Node rootObject { get; }

    public void SetVisible(bool visible) => rootObject.SetActive(visible);

    public void Bind(Action? onClick) => Bind(onClick is not null, onClick);

    public void Bind(bool enabled, Action? onClick) => Bind(enabled, onClick, showGrow: enabled);

    public void Bind(bool enabled, Action? onClick, bool showGrow)
    {
        // A closed button drops its action, even if one was passed.
        this.onClick = enabled ? onClick : null;
        // The cover's face lies lower than the button's and would not hide it.
        buttonEventListener.Node.SetActive(enabled);
        coverObject.SetActive(!enabled);
        // The old loop has to end before the alpha is reset, or it would go on changing it and the
        // new blink would start half faded.
        growTween?.Kill();
        growObject.Group().Alpha = 1;
        growObject.SetActive(enabled && showGrow);
        if (growObject.ActiveSelf)
            growTween = growObject.FadeTo(0, growBlinkDuration).Ease(Ease.Linear).Loop(Loops.Yoyo).RealTime();
    }
}
