using ButtonStatus = Core.ViewButtonManager.ButtonStatus;

namespace Core;

/// <summary>
/// Hint, restart or skip. It stands out in colour while it can be used, and lies flat in the bar while it can't:
/// filling up when its time is still to come, faded when this question has none.
/// </summary>
public sealed class HudButton : Component
{
    /// <summary>Where its sign stands beside a word.</summary>
    public const float SignX = -92;

    /// <summary>Games lock the buttons for every move. Taps stop at once, but the colour stays this long, so that the bar does not flicker.</summary>
    private const float ShortLock = 1.2f;

    private const float Ready = 0.01f,
        AbsentAlpha = 0.5f;

    private static readonly Colour Flat = Colour.Hex("#323c86"),
        Filled = Colour.Hex("#5566cc"),
        Faded = Colour.Hex("#8d99d6");

    private readonly ButtonEventListener button;
    private readonly Node raised,
        window,
        flat;
    private float lockedFor = ShortLock;
    private bool takesTaps,
        isRaised;

    /// <param name="name">Also that of its sign among the icons.</param>
    /// <param name="word">Null shows the sign alone.</param>
    public HudButton(Node parent, string name, string? word, string colour, Vector2 at)
    {
        var size = Size(word is not null);
        Make.Box(parent, name, size, at).Add(this);
        Node.Add<HitArea>().Margin = 6;
        button = Node.Press(null, SEType.None);
        button.Interactable(false, 1);

        var flatSize = size - new Vector2(4, 12);
        flat = PlayLook.Pill(Node, Flat, flatSize).Node;
        window = new Node("filled", flat)
        {
            Anchor = new Vector2(0, 0.5f),
            Pivot = new Vector2(0, 0.5f),
            Size = flatSize,
        };
        window.Add<ClipBox>();
        PlayLook.Pill(window, Filled, flatSize, new Vector2(flatSize.X / 2, 0)).Node.Anchor = new Vector2(0, 0.5f);
        var flatSign = Inscribe(flat, name, word, PlayLook.Pale, 0);
        flatSign.Colour = Faded;
        flatSign.Flat = 1;

        var face = Make.Picture(Node, "panels/button_" + colour, size);
        face.BorderScale = size.Y / 100;
        Inscribe(face.Node, name, word, Make.InkOn(colour), 4);
        raised = face.Node;
        raised.SetActive(false);
    }

    public ButtonStatus Status { get; private set; } = ButtonStatus.Busy;

    /// <summary>What is left of its wait: 1 when just locked, 0 when ready.</summary>
    public float Fill { get; set; }

    public static Vector2 Size(bool withWord) => new(withWord ? 272 : 122, 96);

    /// <summary>What a tap does while the button is free; it is busy from then on.</summary>
    public void OnUse(string sound, Action act) =>
        button.OnPointerClickFinished += () =>
        {
            if (Status != ButtonStatus.Free)
                return;
            AudioManager.Instance?.PlaySE(sound);
            Set(ButtonStatus.Busy, false);
            lockedFor = ShortLock;
            act();
        };

    /// <param name="force">Nothing else ends the state Disable.</param>
    public void Set(ButtonStatus status, bool force)
    {
        if (Status == ButtonStatus.Disable && !force)
            return;
        Status = status;
        if (status == ButtonStatus.Disable)
            Fill = 0;
        if (status == ButtonStatus.Free && Fill >= Ready)
            return;
        takesTaps = status == ButtonStatus.Free;
        button.Interactable(takesTaps, 1);
        flat.Group().Alpha = status == ButtonStatus.Disable ? AbsentAlpha : 1;
    }

    /// <summary>The look follows once a frame: a new question sets several states in a row, and only the last one is meant to be seen.</summary>
    protected override void OnLateFrame()
    {
        var isWaiting = Fill >= Ready;
        if (takesTaps)
            lockedFor = 0;
        else if (isWaiting || Status == ButtonStatus.Disable)
            lockedFor = ShortLock;
        else
            lockedFor += GameTime.FrameStep;
        window.Size = window.Size with { X = isWaiting ? (1 - Fill) * window.Parent!.Size.X : 0 };
        Raise(lockedFor < ShortLock);
    }

    private void Raise(bool up)
    {
        if (up == isRaised)
            return;
        isRaised = up;
        raised.SetActive(up);
        if (up)
            raised.PunchScale(0.12f, 0.35f, 2).RealTime();
    }

    private static Image Inscribe(Node face, string sign, string? word, Colour ink, float y)
    {
        const float SignSize = 62,
            WordX = 29;
        if (word is not null)
            Make.Text(face, word, 35, new Vector2(178, 60), new Vector2(WordX, y + 1), ink).OneLine();
        return Make.Ornament(
            face,
            "icons/" + sign,
            word is null ? SignSize + 10 : SignSize,
            new Vector2(word is null ? 0 : SignX, y)
        );
    }
}
