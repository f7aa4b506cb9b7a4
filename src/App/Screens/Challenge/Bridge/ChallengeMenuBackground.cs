/*
 * Builds the backdrop of the challenge screen in OnCreated and plays two timed scenes on it. Show
 * flickers the lamps and then fills both monitors; SwitchSceneSequence empties the monitors and
 * fills them again. Both take their sequence from NewMotion, which stops the one before, and both
 * move the screens through FillMonitors. Callers learn through callbacks when the monitors are
 * dark or half lit enough to change what hangs on them.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The bridge of the captain's ship: two lamps that flicker, and two monitors that wake up.</summary>
public sealed class ChallengeMenuBackground : Component
{
    private Image imageLampLeft = null!,
        imageLampRight = null!,
        imageMonitorMaskLeft = null!,
        imageMonitorMaskRight = null!;
    private Node ambientLight = null!;
    private Tween? motion;

    public static ChallengeMenuBackground Create(Node parent) => Make.Cover(parent, "bridge").Add<ChallengeMenuBackground>();

    public void Show(Action? callback, float lampInterval, float monitorSpeed)
    {
        // With a lampInterval of 0.2 and a monitorSpeed of 1, the two flickers take 4 * 0.2 = 0.8
        // s, the screens fill from 0.8 to 1.8 s, and the callback comes at 0.8 + 0.5 = 1.3 s, when
        // they are half lit. Its time is counted from the start of the sequence, so a change to
        // the flicker loop must also change the factor 4.
        var show = NewMotion();
        for (var flicker = 0; flicker < 2; flicker++)
            show.Call(() => SetLamps(isAlarm: false))
                .Wait(lampInterval)
                .Call(() => Props.Play(AudioName.SE_PIECE))
                .Call(() => SetLamps(isAlarm: true))
                .Wait(lampInterval)
                .Call(() => Props.Play(AudioName.SE_MEIROBUTTON));
        show.Call(() => SetLamps(isAlarm: false))
            .Call(() => Props.Play(AudioName.SE_RENEW_MENU_MONITOR))
            .Append(FillMonitors(1, monitorSpeed))
            .Wait(monitorSpeed / 2)
            .Call(4 * lampInterval + monitorSpeed / 2, () => callback?.Invoke());
    }

    /// <param name="callback1">As the monitors begin to go dark.</param>
    /// <param name="callback2">When they are half lit again.</param>
    public void SwitchSceneSequence(Action? callback1, Action? callback2, float monitorSpeed) =>
        NewMotion()
            .Call(() => callback1?.Invoke())
            .Append(FillMonitors(0, monitorSpeed))
            .Call(() => Props.Play(AudioName.SE_RENEW_MENU_MONITOR))
            .Append(FillMonitors(1, monitorSpeed))
            .Call(monitorSpeed * 1.5f, () => callback2?.Invoke());

    protected override void OnCreated()
    {
        var canvas = World.Current.CanvasSize;
        Make.Sky(Node);
        Make.Ornament(Node, "planets/planet_challenge", 150, new Vector2(canvas.X / 2 - 110, 465)).Node.Hover(8, 2.2f);
        // The console is 210 high and its centre lies half of that above the lower edge: on a
        // canvas 1080 high, y is (210 - 1080) / 2 = -435, and the picture reaches down to -540.
        Props.Picture(Node, "console", new Vector2(canvas.X, 210), new Vector2(0, (210 - canvas.Y) / 2));
        imageMonitorMaskLeft = Hang(Monitors.Left(Node, "left monitor"));
        imageMonitorMaskRight = Hang(Monitors.Right(Node, "right monitor"));
        var title = Make.Picture(Node, "play/banner_violet", new Vector2(720, 112), new Vector2(0, 466));
        title.BorderScale = 112f / 140;
        Make.Text(title.Node, LocalText.Get("星/6"), 50, new Vector2(520, 80), new Vector2(0, 8)).OneLine().Outlined();
        imageLampLeft = Props.Picture(Node, "bridge_lamp_lit", new Vector2(160), new Vector2(-450, 462));
        imageLampRight = Props.Picture(Node, "bridge_lamp_lit", new Vector2(160), new Vector2(450, 462));
        ambientLight = Make.Cover(Node, "ambient light");
        ambientLight.Add(new Fill { Colour = Colour.Hex("#ff7a4d").WithAlpha(0.12f), CatchesPointer = false });
        ambientLight.SetActive(false);
    }

    /// <returns>The lit screen, not yet filled.</returns>
    private static Image Hang(Node monitor)
    {
        monitor.Add<Fill>().Colour = Colour.Hex("#141c4d");
        var screen = Props.Picture(monitor, "monitor_screen", monitor.Size);
        screen.FillWay = FillWay.Down;
        screen.Fill = 0;
        // The frame is larger than the screen by Rim on either side, 44 in all, so it surrounds
        // the lit picture instead of covering it.
        Props.Picture(monitor, "monitor_frame", monitor.Size + new Vector2(2 * Monitors.Rim)).IsHollow = true;
        return screen;
    }

    private void SetLamps(bool isAlarm)
    {
        imageLampLeft.Picture = imageLampRight.Picture = Props.Art(isAlarm ? "bridge_lamp_alarm" : "bridge_lamp_lit");
        ambientLight.SetActive(isAlarm);
    }

    /// <summary>
    /// Both scenes write the same fills, so the running one has to end before another begins.
    /// Otherwise two sequences would pull the monitors to different values.
    /// </summary>
    private Sequence NewMotion()
    {
        motion?.Kill();
        var sequence = Tween.Sequence(this);
        motion = sequence;
        return sequence;
    }

    /// <summary>
    /// The two fills are joined, so the whole lasts the given seconds and not twice as long. The
    /// linear ease makes half the time mean half the fill, on which the callback times rest: in a
    /// switch with a speed of 1, the screens are dark at 1 s and half lit at 1.5 s.
    /// </summary>
    private Sequence FillMonitors(float fill, float seconds) =>
        Tween
            .Sequence(this)
            .Append(imageMonitorMaskLeft.FillTo(fill, seconds).Ease(Ease.Linear))
            .Join(imageMonitorMaskRight.FillTo(fill, seconds).Ease(Ease.Linear));
}
