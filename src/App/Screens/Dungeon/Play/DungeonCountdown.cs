namespace Brelvox.UI.Dungeon;

/// <summary>Three, two, one, while the dark lifts from the first room and the partners look on.</summary>
internal sealed class DungeonCountdown : Component
{
    private const int Seconds = 3;
    private const float DialSize = 400;

    private readonly Fill imageCountdownBackground;
    private readonly Node countdownBase,
        rectCountdownFooter,
        objectCountdownBackButton;
    private readonly Image imageCountdownBase;
    private readonly Label textCountdown;
    private readonly Action onLeave;
    private Tween? seqCountdown;

    public DungeonCountdown(Node parent, Action onLeave)
    {
        this.onLeave = onLeave;
        Make.Cover(parent, "countdown").Add(this);
        imageCountdownBackground = Node.Add(new Fill { Colour = DungeonArt.Night });
        countdownBase = Make.Box(Node, "dial", new Vector2(DialSize), new Vector2(0, 110));
        countdownBase.Group().Alpha = 0;
        PlayLook.Pill(countdownBase, DungeonArt.Night, new Vector2(DialSize + 16));
        imageCountdownBase = Make.Ornament(countdownBase, "panels/dial", DialSize - 12);
        imageCountdownBase.FillWay = FillWay.Round;
        imageCountdownBase.Colour = PlayLook.Gold;
        PlayLook.Pill(countdownBase, Colour.Hex("#7f5094"), new Vector2(DialSize * 0.72f));
        textCountdown = PlayLook.Shout(countdownBase, $"{Seconds}", 200, DialSize, new Vector2(0, 10));
        rectCountdownFooter = DungeonFader.AddPartners(Node);
        objectCountdownBackButton = Make.BackButton(Node, onLeave).Node.Hidden();
    }

    public void SetCountdown(bool showBackButton) =>
        objectCountdownBackButton.SetActive(showBackButton && TutorialStatus.Progress == TutorialStatus.Status.None);

    /// <summary>Never ends once it was stopped.</summary>
    public async Task Countdown()
    {
        BackKey.Set(objectCountdownBackButton.ActiveSelf ? onLeave : null);
        var show = Tween.Sequence(Node).Append(countdownBase.FadeTo(1, 0.5f).Ease(Ease.Linear)).Wait(0.5f);
        foreach (var left in Enumerable.Range(1, Seconds).Reverse())
            show.Call(() => Beat(left)).Append(imageCountdownBase.FillTo(0, 1).Ease(Ease.Linear));
        var isOver = false;
        seqCountdown = show.Call(CloseWayBack)
            .Append(countdownBase.FadeTo(0, 0.2f).Ease(Ease.OutCubic))
            .Join(rectCountdownFooter.AnchoredYTo(-400, 0.2f).Ease(Ease.OutCubic))
            .Insert(1, imageCountdownBackground.FadeTo(0, Seconds))
            .OnComplete(() => isOver = true);
        await Wait.Until(() => isOver);
        Node.SetActive(false);
    }

    public void Stop() => seqCountdown?.Kill();

    private void CloseWayBack()
    {
        objectCountdownBackButton.SetActive(false);
        BackKey.Set(null);
    }

    private void Beat(int left)
    {
        imageCountdownBase.Fill = 1;
        textCountdown.Text = $"{left}";
        textCountdown.Node.PunchScale(0.3f, 0.35f, 2);
        AudioManager.Instance?.PlaySE(AudioName.SE_COUNTDOWN);
    }
}
