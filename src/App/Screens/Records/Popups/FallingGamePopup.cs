/*
 * Gives its subclasses the window, its fall and its closing, while they fill the rows. Open
 * rebuilds the content, starts the fall and returns the rows at once, so they are filled while the
 * window is still moving. hasLanded turns true at the end of the fall, and until then Hide does
 * nothing. The window and the background are made once and reused.
 */
namespace Brelvox.UI.PlayerGrades;

/// <summary>A window about one game, its picture at the left and a row for each stage. It falls in, and gets its close button once it has landed.</summary>
internal abstract class FallingGamePopup
{
    /// <summary>
    /// With rows 128 high, a step of 142 leaves 14 between them.
    /// </summary>
    private const float FallHeight = 1000,
        NarrowZoom = 0.85f,
        RowStep = 142;

    protected static readonly Vector2 RowSize = new(760, 128);

    private readonly PopupBackground popupBackground;
    private readonly Node window;
    private readonly Action onClosed;
    private bool hasLanded;

    protected FallingGamePopup(Node parent, Action onClosed)
    {
        this.onClosed = onClosed;
        popupBackground = PopupBackground.Create(parent);
        window = Make.Cover(parent, GetType().Name);
    }

    public void Hide()
    {
        // Also stops a second call, so onClosed runs once for each landing.
        if (!hasLanded)
            return;
        hasLanded = false;
        popupBackground.Hide();
        window.DestroyChildren();
        onClosed();
    }

    /// <returns>So many empty rows, from the top.</returns>
    protected Node[] Open(string qtype, RecordsLook.Course course, int rows, bool isGreyScaled = false)
    {
        window.DestroyChildren();
        popupBackground.Show(0.8f);
        var frame = Make.Picture(window, "panels/panel_tint", new Vector2(1280, 800), new Vector2(0, FallHeight));
        frame.Colour = course.Rim;
        var panel = frame.Node;
        // Compared as text rounded to two places: 4:3 is 1.333 and becomes "1.33", which gets the
        // smaller zoom.
        panel.Zoom = $"{World.Current.Aspect:F2}" == "1.33" ? NarrowZoom : 1;
        PlayLook.Shout(panel, GameTexts.NameOf(qtype), 68, 1040, new Vector2(0, 325));
        var body = Make.Box(panel, "body", new Vector2(1224, 620), new Vector2(0, -52));
        body.Add(new RoundBox { Radius = 36, Colour = course.Light });
        Make.Picture(body, RecordsLook.Thumbnail(qtype), "thumbnail", new Vector2(370), new Vector2(-395, 0)).Grey = isGreyScaled
            ? 1
            : 0;
        var closeButton = Make.CloseButton(panel, Hide).Node;
        // The assignment inside the call hides the button and marks the window as falling in one
        // step; the callback below reverses both.
        closeButton.SetActive(hasLanded = false);
        TweenUtils.FallPopup(panel, callback: () => closeButton.SetActive(hasLanded = true));
        // Centred around 0 with the first row on top: three rows stand at 142, 0 and -142, and
        // four at 213, 71, -71 and -213.
        return [.. Enumerable.Range(0, rows).Select(row => AddRow(body, ((rows - 1) / 2f - row) * RowStep))];
    }

    private static Node AddRow(Node body, float y) =>
        Make.Box(body, "stage row", RowSize, new Vector2(205, y)).Add(new RoundBox { Radius = 32 }).Node;
}
