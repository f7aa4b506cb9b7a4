/*
 * Runs the opening, the closing and the GO of a window about a planet, while a subclass adds the
 * layout. The subclass calls BuildTexts once on creation and Prepare before each showing, then
 * joins its own tweens to the sequences that Open and Close return. Those two share `motion`, so
 * starting one kills the other, while the flight from Enter runs apart from it. Input goes on when
 * the opening ends and off when the closing ends, just before the owner's callbacks.
 */
namespace Brelvox.UI;

/// <summary>What both windows for entering a planet share: name and description behind masks that slide open, and a GO that counts once.</summary>
public abstract class CockpitView : Component
{
    protected const float InfoWidth = 400,
        ZoomOnEntry = 4,
        EntryTime = 1.4f;

    private Label textPlanetName = null!,
        textPlanetCatchPhrase = null!,
        textPlanetInfo = null!;
    private Node noNeedLifeNote = null!;
    /// <summary>
    /// The opening or closing that was started last; the flight is not kept here.
    /// </summary>
    private Sequence? motion;

    public Action? onFinishedEntryAnimation { get; set; }
    public Action? onClickedBackButton { get; set; }
    public Action? onWindowClosed { get; set; }
    public Action? onWindowOpened { get; set; }

    /// <summary>Holds the planet and all that is said of it.</summary>
    protected Node PlanetGroup { get; private set; } = null!;
    /// <summary>
    /// Its width is 0 while the name is hidden; the plate inside keeps its full size.
    /// </summary>
    protected Node RectPlanetNameMask { get; private set; } = null!;
    protected Node RectPlanetInfoMask { get; private set; } = null!;
    /// <summary>
    /// True from the first GO until the next Prepare.
    /// </summary>
    protected bool IsClickedGoButton { get; private set; }

    public void SetOnWindowOpened(Action? action) => onWindowOpened = action;

    public void SetOnWindowClosed(Action? action) => onWindowClosed = action;

    public void SetFinishedEntryAnimation(Action? action) => onFinishedEntryAnimation = action;

    public void SetClickedBackButton(Action? action) => onClickedBackButton = action;

    public void OnClickedBackButton() => onClickedBackButton?.Invoke();

    public void SetCanvasGroupEnable(bool enable) => Node.TakeInput(enable);

    public void OnClickedGoButton()
    {
        // A second tap during the flight would otherwise start it again and call
        // onFinishedEntryAnimation twice.
        if (IsClickedGoButton)
            return;
        // Set before Enter, since CockpitWindow.ShowPressed goes by it: pointer events that follow
        // the tap can't restart the beat that Enter stops.
        IsClickedGoButton = true;
        Enter()
            .OnStart(() => AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_MENU_WARP))
            .OnComplete(() => onFinishedEntryAnimation?.Invoke());
    }

    /// <summary>The flight to the planet.</summary>
    protected abstract Sequence Enter();

    /// <summary>Builds the planet's group with its texts, and leaves the window closed.</summary>
    protected void BuildTexts(float nameWidth, Vector2 nameAt, Vector2 infoAt)
    {
        // Invisible and without input until Open has run to its end.
        Node.Group().Alpha = 0;
        SetCanvasGroupEnable(false);
        PlanetGroup = Make.Cover(Node, "planet");
        var name = MaskedPlate("name", new Vector2(nameWidth, 190), nameAt, opensRight: true);
        // MaskedPlate returns the plate, but the mask around it is what Open and Close resize.
        RectPlanetNameMask = name.Parent!;
        textPlanetCatchPhrase = Make.Text(
            name,
            "",
            34,
            new Vector2(nameWidth - 60, 50),
            new Vector2(0, 48),
            Colour.Hex("#ffd24a")
        );
        textPlanetName = Make.Text(name, "", 68, new Vector2(nameWidth - 60, 100), new Vector2(0, -25));
        var info = MaskedPlate("info", new Vector2(InfoWidth, 280), infoAt, opensRight: false);
        RectPlanetInfoMask = info.Parent!;
        textPlanetInfo = Make.Text(info, "", 34, info.Size - new Vector2(60));
        // The info plate hangs from its right edge, so its middle lies half its width to the left
        // of infoAt; the note is placed by that middle, 210 lower.
        noNeedLifeNote = Make.Picture(
            PlanetGroup,
            "panels/button_white",
            new Vector2(InfoWidth, 100),
            infoAt + new Vector2(-InfoWidth / 2, -210)
        ).Node;
        Make.Ornament(noNeedLifeNote, "icons/life", 64, new Vector2(-145, 3));
        Make.Text(
            noNeedLifeNote,
            LocalText.Get("コックピット/ライフはへらない"),
            30,
            new Vector2(290, 70),
            new Vector2(36, 4),
            Make.Ink
        );
        noNeedLifeNote.Pulse(1.05f, 0.7f);
    }

    protected void Prepare(bool useLife, string planetName, string planetCatchPhrase, string planetInfo)
    {
        // Makes GO count again and sets the values from which Open starts. Without the reset of
        // the widths and the alpha, texts left visible would not slide open anew.
        IsClickedGoButton = false;
        textPlanetName.Text = planetName;
        textPlanetCatchPhrase.Text = planetCatchPhrase;
        textPlanetInfo.Text = planetInfo;
        PlanetGroup.Group().Alpha = 0;
        RectPlanetNameMask.Size = RectPlanetNameMask.Size with { X = 0 };
        RectPlanetInfoMask.Size = RectPlanetInfoMask.Size with { X = 0 };
        noNeedLifeNote.SetActive(!useLife);
    }

    /// <summary>The opening, for a layout to join its own parts to.</summary>
    protected Sequence Open() =>
        NewMotion()
            .Append(Node.FadeTo(1, 0.2f).Ease(Ease.Linear))
            .Insert(0.1f, WidthTo(RectPlanetNameMask, RectPlanetNameMask.Children[0].Size.X, 0.3f))
            .Insert(0.1f, PlanetGroup.FadeTo(1, 0.2f).Ease(Ease.Linear))
            .Insert(0, WidthTo(RectPlanetInfoMask, InfoWidth, 0.3f))
            .OnStart(() => AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_MENU_MONITOR))
            .OnComplete(() =>
            {
                // Input waits for the end of the opening, and is on before the owner hears of it.
                SetCanvasGroupEnable(true);
                onWindowOpened?.Invoke();
            });

    /// <summary>The closing: first the planet, after 0.2 s the window.</summary>
    protected Sequence Close(Action tidyUp) =>
        NewMotion()
            .Append(PlanetGroup.FadeTo(0, 0.2f).Ease(Ease.Linear))
            .Join(WidthTo(RectPlanetNameMask, 0, 0.2f))
            .Join(WidthTo(RectPlanetInfoMask, 0, 0.2f))
            .Append(Node.FadeTo(0, 0.2f).Ease(Ease.Linear))
            .OnComplete(() =>
            {
                // The closing doesn't touch input before this point. tidyUp comes before
                // onWindowClosed, so the owner is told only when the subclass has put its parts to
                // rest.
                SetCanvasGroupEnable(false);
                tidyUp();
                onWindowClosed?.Invoke();
            });

    /// <summary>
    /// Only the width moves; the height is the one the mask has at the time of the call.
    /// </summary>
    protected static Tween WidthTo(Node mask, float width, float seconds) =>
        mask.SizeTo(mask.Size with { X = width }, seconds).Ease(Ease.Linear);

    private Sequence NewMotion()
    {
        // An opening and a closing at once would pull the same alphas and widths in two
        // directions. Tweens that a subclass joined to the old sequence end with it.
        motion?.Kill();
        return motion = Tween.Sequence(Node);
    }

    /// <param name="at">The edge from which it opens.</param>
    private Node MaskedPlate(string name, Vector2 size, Vector2 at, bool opensRight)
    {
        // The pivot is the edge that stays in place: (0, 0.5) lets the mask grow to the right, (1,
        // 0.5) to the left.
        var edge = new Vector2(opensRight ? 0 : 1, 0.5f);
        var mask = new Node(name, PlanetGroup)
        {
            Pivot = edge,
            Size = size,
            Anchored = at,
        };
        mask.Add<ClipBox>();
        // Pinned to the same edge at full size, so the plate is uncovered by the growing mask and
        // is neither moved nor squeezed.
        var plate = new Node("plate", mask)
        {
            Anchor = edge,
            Pivot = edge,
            Size = size,
        };
        plate.Add<Image>().Picture = Make.Art("panels/panel_night");
        return plate;
    }
}
