/*
 * Turns a held pointer into a series of onPress events, ended by onRelease. OnPointerDown reports
 * at once, and OnFrame repeats it whenever intervalAction has passed. Leaving the arrow,
 * completing a click or sending the program to the background all end in Release. PageStrip moves
 * its row on each onPress and announces on onRelease that it has settled.
 */
namespace Brelvox.UI.School;

/// <summary>An arrow that reports again and again while it is held.</summary>
public sealed class SchoolGamePageScrollButton : Component, IPointerDown, IPointerExit, IPointerClick
{
    private Image buttonImage = null!;
    private bool disabled,
        pressed;
    private double nextTime;

    public event Action? onPress;
    public event Action? onRelease;

    /// <summary>Real seconds between two reports.</summary>
    public float intervalAction { get; set; } = 0.2f;

    public static SchoolGamePageScrollButton Create(Node parent, bool isLeft, Vector2 at)
    {
        var image = Make.Picture(parent, MenuLook.Art("scroll"), isLeft ? "scroll left" : "scroll right", new Vector2(108), at);
        // One picture serves both directions.
        image.Mirrored = isLeft;
        return image.Node.Add(new SchoolGamePageScrollButton { buttonImage = image });
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (disabled)
            return;
        SetButtonColor(0.5f, 0.5f, 0.5f, 1);
        pressed = true;
        Report();
    }

    public void OnPointerExit(PointerEvent e) => Release();

    public void OnPointerClick(PointerEvent e) => Release();

    public void SetButtonColor(float r, float g, float b, float a) => buttonImage.Colour = new Colour(r, g, b, a);

    public void Reset()
    {
        disabled = false;
        SetButtonColor(1, 1, 1, 1);
    }

    public void Disable()
    {
        disabled = true;
        // Stops the repeats in OnFrame. As Release does nothing while disabled, a hold cut off
        // here ends without onRelease.
        pressed = false;
        SetButtonColor(0, 0, 0, 0);
    }

    /// <summary>
    /// In the background the pointer's exit or click may not arrive, and the arrow would go on
    /// reporting. OnDisabled takes the handler off again, so that each enabling adds just one.
    /// </summary>
    protected override void OnEnabled() => World.Current.WentToBackground += Release;

    protected override void OnDisabled() => World.Current.WentToBackground -= Release;

    protected override void OnFrame()
    {
        if (pressed && GameTime.Real > nextTime)
            Report();
    }

    private void Report()
    {
        // Counted from this report and not from when it was due, so a slow frame delays the next
        // one but causes no burst. At 0.2 a report at 5.0 is followed by one in the first frame
        // after 5.2.
        nextTime = GameTime.Real + intervalAction;
        onPress?.Invoke();
    }

    /// <summary>
    /// Also runs when the pointer leaves without having pressed, so a listener to onRelease must
    /// not count on an onPress before it.
    /// </summary>
    private void Release()
    {
        if (disabled)
            return;
        SetButtonColor(1, 1, 1, 1);
        pressed = false;
        onRelease?.Invoke();
    }
}
