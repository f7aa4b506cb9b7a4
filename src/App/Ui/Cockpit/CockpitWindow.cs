/*
 * Shows a planet over a cockpit floor that slides up, with a beating GO button, on top of the
 * texts and motions of CockpitView. OnCreated builds the parts, SetValues puts them back to their
 * start, and Show and Hide join the background, the floor and the back button to the base's
 * sequences. GoTouch hands presses to ShowPressed, which tints the button and starts or stops its
 * beat, and clicks to OnClickedGoButton, which plays Enter.
 */
namespace Brelvox.UI;

/// <summary>The way into a planet, seen from a cockpit that slides up: GO lets the planet grow until it fills the screen.</summary>
public sealed class CockpitWindow : CockpitView
{
    private const float PlanetSize = 480,
        CockpitDown = -500,
        CockpitUp = -50;

    private Node background = null!,
        rectCockpit = null!,
        closeButton = null!,
        rectGoButton = null!;
    private Image planet = null!,
        goFace = null!;
    /// <summary>
    /// Null while the button is not beating.
    /// </summary>
    private Tween? seqIdle;
    /// <summary>
    /// A finger went down on GO and has not been lifted; unlike IsClickedGoButton it says nothing
    /// of a completed tap.
    /// </summary>
    private bool isPressedGoButton;

    public static CockpitWindow Create(Node parent) => Make.Cover(parent, nameof(CockpitWindow)).Add<CockpitWindow>();

    /// <summary>Must come before every <see cref="Show"/>.</summary>
    public void SetValues(bool useLife, Picture planetObject, string planetName, string planetCatchPhrase, string planetInfo)
    {
        // Clears IsClickedGoButton too; were it still set, ShowPressed would return at once and
        // Show could not start the beat.
        Prepare(useLife, planetName, planetCatchPhrase, planetInfo);
        isPressedGoButton = false;
        background.Group().Alpha = 0;
        closeButton.Group().Alpha = 0;
        // Undoes what Enter did: it takes the back button's input away and leaves the planet at
        // ZoomOnEntry.
        closeButton.TakeInput(true);
        rectCockpit.Anchored = new Vector2(0, CockpitDown);
        planet.Picture = planetObject;
        planet.Node.Zoom = 1;
    }

    public void Show()
    {
        Open()
            .Insert(0, background.FadeTo(1, 0.2f).Ease(Ease.Linear))
            .Insert(0, rectCockpit.AnchoredYTo(CockpitUp, 0.3f).Ease(Ease.OutBack))
            .Insert(0, closeButton.FadeTo(1, 0.2f).Ease(Ease.Linear));
        ShowPressed(false);
    }

    /// <summary>
    /// The floor starts down at 0.2 s and takes 0.3 s, so the closing lasts 0.5 s instead of the
    /// base's 0.4 s.
    /// </summary>
    public void Hide() =>
        Close(() => GoButtonIdleAnim(false))
            .Insert(0, closeButton.FadeTo(0, 0.2f).Ease(Ease.Linear))
            .Insert(0.2f, background.FadeTo(0, 0.2f).Ease(Ease.Linear))
            .Insert(0.2f, rectCockpit.AnchoredYTo(CockpitDown, 0.3f).Ease(Ease.OutCubic));

    /// <summary>A double beat of the GO button, again and again.</summary>
    public void GoButtonIdleAnim(bool active)
    {
        if (!active)
        {
            // Forgetting the killed beat lets the next call start a new one; while one runs, a
            // further call with true changes nothing.
            seqIdle?.Kill();
            seqIdle = null;
        }
        if (!active || seqIdle is not null)
            return;
        // A beat killed halfway can leave the button enlarged.
        rectGoButton.Zoom = 1;
        seqIdle = rectGoButton.Knock();
    }

    protected override Sequence Enter()
    {
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        GoButtonIdleAnim(false);
        if (TutorialStatus.Progress != TutorialStatus.Status.None)
            AnalyticsManager.Instance?.LogEvent(AnalyticsActions.TUTORIAL, "progress", "on_clicked_go_button");
        closeButton.TakeInput(false);
        // The info closes within 0.4 s, beside the shorter fade of the back button; then the
        // planet grows for 1.4 s, so the flight takes 1.8 s.
        return Tween
            .Sequence(Node)
            .Append(closeButton.FadeTo(0, 0.2f).Ease(Ease.Linear))
            .Join(WidthTo(RectPlanetInfoMask, 0, 0.4f))
            .Append(planet.Node.ScaleTo(ZoomOnEntry, EntryTime).Ease(Ease.OutExpo));
    }

    protected override void OnCreated()
    {
        const float NameX = PlanetSize * 0.25f,
            Margin = 30;
        background = Make.Sky(Node);
        // The name gets what is left between its start and the right margin, at most 600: a width
        // of 1400 gives 700 - 120 - 30 = 550.
        BuildTexts(
            MathF.Min(600, Node.Size.X / 2 - NameX - Margin),
            new Vector2(NameX, 0),
            new Vector2(PlanetSize * -0.25f, PlanetSize * 0.35f)
        );
        planet = Make.Picture(PlanetGroup, null, "globe", new Vector2(PlanetSize * 1.2f), new Vector2(0, 120));
        // Made after the texts, but moved before them among the children so that it lies behind
        // them.
        planet.Node.MoveFirst();
        // Hangs by its bottom edge: at -500 its height of 330 is wholly below the screen, and at
        // -50 it still reaches under the edge, which leaves room for the overshoot of OutBack.
        rectCockpit = new Node("cockpit", Node)
        {
            Anchor = new Vector2(0.5f, 0),
            Pivot = new Vector2(0.5f, 0),
            Size = new Vector2(Node.Size.X + 40, 330),
        };
        rectCockpit.Add(new Image { Picture = Make.Art("scenery/cockpit_floor_tint"), Colour = Colour.Hex("#9fc4ff") });
        goFace = Make.Picture(rectCockpit, Make.Art("panels/round_orange"), "go", new Vector2(250), new Vector2(0, 60));
        rectGoButton = goFace.Node;
        Make.Text(rectGoButton, LocalText.Get("コックピット/GO"), 88, rectGoButton.Size, new Vector2(0, 10), Make.Brown);
        rectGoButton.Add(new GoTouch(this));
        closeButton = Make.BackButton(Node, OnClickedBackButton).Node;
    }

    private void ShowPressed(bool isPressed)
    {
        // After a counted GO the face and the beat stay as they are, even when the finger leaves
        // the button.
        if (IsClickedGoButton)
            return;
        goFace.Colour = isPressed ? new Colour(0.8f, 0.8f, 0.8f) : Colour.White;
        GoButtonIdleAnim(!isPressed);
    }

    private sealed class GoTouch(CockpitWindow window)
        : Component,
            IPointerDown,
            IPointerUp,
            IPointerEnter,
            IPointerExit,
            IPointerClick
    {
        public void OnPointerDown(PointerEvent e)
        {
            window.isPressedGoButton = true;
            window.ShowPressed(true);
        }

        public void OnPointerUp(PointerEvent e) => window.isPressedGoButton = false;

        /// <summary>
        /// A finger that slid off while pressed and comes back darkens the button again, because
        /// leaving it doesn't clear isPressedGoButton.
        /// </summary>
        public void OnPointerEnter(PointerEvent e) => window.ShowPressed(window.isPressedGoButton);

        public void OnPointerExit(PointerEvent e) => window.ShowPressed(false);

        public void OnPointerClick(PointerEvent e) => window.OnClickedGoButton();
    }
}
