namespace Games.AroundTheWorld;

/// <summary>One cell of a deck: muddy or mopped, with a light for "you may come here" and a red one for "you forgot me".</summary>
public sealed class AroundTheWorldPanelController : Component, IPointerDown
{
    private const float Brightest = 0.5f,
        HintSeconds = 0.8f,
        WarningSeconds = 0.4f;

    private static readonly Colour Clean = Colour.Hex("#d5f6ff"),
        Hint = Colour.Hex("#fffbc2"),
        Warning = Colour.Hex("#ff2a3c");

    private Fill wood = null!,
        imageBlink = null!,
        imageBlinkRed = null!;
    private Image floor = null!;
    private Tween? seq,
        seqRed;
    private Action select = null!;
    private Colour dirty;
    private int floorKind;

    public bool IsWarning => seqRed is { IsOver: false };

    public void Init(Colour colour, int kind, Action onSelect)
    {
        (dirty, floorKind, select) = (colour, kind, onSelect);
        wood = Node.Add<Fill>();
        // No tap may fall into the seam between two cells.
        Node.Add(new HitArea { Margin = 1 });
        floor = Make.Cover(Node, "floor").Add<Image>();
        imageBlink = Make.Cover(Node, "blink").Add(new Fill { Colour = Hint.WithAlpha(0) });
        imageBlinkRed = Make.Cover(Node, "blink red").Add(new Fill { Colour = Warning.WithAlpha(0) });
    }

    public void OnPointerDown(PointerEvent e) => select();

    public void ShowFloor(bool isVisited)
    {
        wood.Colour = isVisited ? Clean : dirty;
        floor.Picture = GameArt.Get(this, isVisited ? "floor_clean" : $"floor_{floorKind}");
    }

    public void BlinkCell()
    {
        KillBlinking();
        seq = imageBlink.FadeTo(Brightest, HintSeconds).Ease(Ease.InOutCubic).Loop(Loops.Yoyo).InSteps();
    }

    /// <summary>Twice on and off. The hint is hidden meanwhile, but keeps its beat.</summary>
    public void BlinkCellRed()
    {
        KillBlinkingRed();
        SetActiveBlinkCell(false);
        seqRed = imageBlinkRed
            .FadeTo(Brightest, WarningSeconds)
            .Ease(Ease.InOutCubic)
            .Loop(4, Loops.Yoyo)
            .OnComplete(() => SetActiveBlinkCell(true));
    }

    public void KillBlinking()
    {
        seq?.Kill();
        imageBlink.Alpha = 0;
        KillBlinkingRed();
    }

    private void KillBlinkingRed()
    {
        seqRed?.Kill();
        imageBlinkRed.Alpha = 0;
        SetActiveBlinkCell(true);
    }

    private void SetActiveBlinkCell(bool active) => imageBlink.Node.Group().Alpha = active ? 1 : 0;
}
