namespace Core;

/// <summary>Three, two, one: the child's rocket waits on the clouds, with the board hidden behind it until it lifts off.</summary>
public sealed class CountdownLayer : Component
{
    private const float DialSize = 470,
        FooterHeight = 170;

    /// <summary>The clouds hang so far below the screen that the sky, when it lifts, ends in them.</summary>
    private const float CloudDepth = 220;

    private readonly Node rectCountdownMain,
        rocket,
        back;
    private readonly CountdownDial dial;
    private Node? footer;
    private Tween? seqCountdown;

    public CountdownLayer(Node view, Action onLeave)
    {
        Make.Cover(view, "countdown").Add(this);
        rectCountdownMain = Make.Cover(Node, "main");
        Sky = new PlaySky(rectCountdownMain);
        var face = Make.Box(rectCountdownMain, "dial", new Vector2(DialSize), new Vector2(0, 70));
        Make.Rays(face, 1300).Alpha = 0.6f;
        dial = new CountdownDial(face, Make.Ink, Colour.Hex("#6a5fd8"), digitSize: 230);
        PlayLook.Shout(face, LocalText.Get("プレイ/よーい"), 92, 900, new Vector2(0, 335));
        rocket = AddLaunchSite();

        back = Make.RoundButton(Node, "blue", "back", 130, new Vector2(105, FooterHeight / 2), onLeave, SEType.Cancel).Node;
        back.Anchor = Vector2.Zero;
        back.SetActive(false);
    }

    public PlaySky Sky { get; }

    public bool ShowsBackButton
    {
        set => back.SetActive(value);
    }

    /// <summary>The look of an ordinary play: the colour of its course, and the game's name in a footer.</summary>
    /// <returns>The banner with that name.</returns>
    public Node ShowCourse(int courseIndex, string gameName)
    {
        dial.Plate.Colour = BaseColors.BackgroundOf(courseIndex);
        Sky.Show(dial.Plate.Colour);
        footer = new Node("footer", Node)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = new Vector2(1, 0),
            Pivot = new Vector2(0.5f, 0),
        };
        footer.SizeDelta = new Vector2(0, FooterHeight);
        return PlayLook.Banner(footer, "pink", gameName, new Vector2(960, 160), new Vector2(0, 10)).Node.Parent!;
    }

    /// <summary>Ends when the count is over; the layer slides away while the play begins.</summary>
    public async Task Count()
    {
        var isOver = false;
        var show = dial.Count(Node, ShakeRocket);
        show.Call(() =>
        {
            back.SetActive(false);
            AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
            isOver = true;
        });
        show.Append(rectCountdownMain.AnchoredYTo(World.Current.CanvasSize.Y + CloudDepth, 0.5f).Ease(Ease.OutCubic));
        if (footer is not null)
            show.Join(footer.AnchoredYTo(-540, 0.25f).Ease(Ease.OutCubic));
        seqCountdown = show.OnComplete(() => Node.SetActive(false));
        await Wait.Until(() => isOver);
    }

    public void Stop() => seqCountdown?.Kill();

    private void ShakeRocket(int left) =>
        rocket.ShakePosition(4 * (CountdownDial.countdownSeconds + 1 - left), 1, 24, fades: false);

    /// <returns>The rocket.</returns>
    private Node AddLaunchSite()
    {
        const float CloudStep = 330;
        var canvas = World.Current.CanvasSize;
        var side = MathF.Min(canvas.X * 0.34f, 620);
        Make.Ornament(rectCountdownMain, "planets/planet_small_pink", 190, new Vector2(-side - 70, 370));
        Make.Ornament(rectCountdownMain, "planets/moon", 140, new Vector2(side + 90, 390));
        Make.Ornament(rectCountdownMain, $"partners/partner_{PartnerIds.Current}_drone", 380, new Vector2(-side, -70))
            .Node.Hover()
            .RealTime();
        var ship = PlayRocket.Flying(
            rectCountdownMain,
            BaseResponse.RocketId,
            BaseResponse.RocketColorId,
            500,
            new Vector2(side, -70)
        );
        var clouds = (int)(canvas.X / CloudStep / 2) + 1;
        for (var i = -clouds; i <= clouds; i++)
            Make.Ornament(
                rectCountdownMain,
                "effects/puff",
                640,
                new Vector2(i * CloudStep, Math.Min(Math.Abs(i), 2) * 45 - 520)
            );
        return ship;
    }
}
