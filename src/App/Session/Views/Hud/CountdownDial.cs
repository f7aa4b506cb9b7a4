namespace Core;

/// <summary>The number of a countdown, in a golden ring that empties once a second. Unseen until it counts.</summary>
public sealed class CountdownDial
{
    public const int countdownSeconds = 3;

    private readonly Node face;
    private readonly Image imageCountdownBase;
    private readonly Label textCountdown;

    /// <param name="face">A square, which the dial fills.</param>
    public CountdownDial(Node face, Colour rim, Colour plate, float digitSize)
    {
        this.face = face;
        var size = face.Size.X;
        face.Group().Alpha = 0;
        PlayLook.Pill(face, rim, new Vector2(size + 16));
        imageCountdownBase = Make.Ornament(face, "panels/dial", size - 12);
        imageCountdownBase.FillWay = FillWay.Round;
        imageCountdownBase.Colour = PlayLook.Gold;
        Plate = PlayLook.Pill(face, plate, new Vector2(size * 0.72f));
        var lift = MathF.Round(digitSize / 20);
        textCountdown = PlayLook.Shout(face, $"{countdownSeconds}", digitSize, size, new Vector2(0, lift));
    }

    public Image Plate { get; }

    /// <summary>Fades in and counts down. The caller appends what follows the last second.</summary>
    /// <param name="onBeat">Gets the seconds that are left.</param>
    public Sequence Count(Node owner, Action<int>? onBeat = null)
    {
        var show = Tween.Sequence(owner).Append(face.FadeTo(1, 0.5f).Ease(Ease.Linear)).Wait(0.5f);
        foreach (var left in Enumerable.Range(1, countdownSeconds).Reverse())
            show.Call(() => Beat(left, onBeat)).Append(imageCountdownBase.FillTo(0, 1).Ease(Ease.Linear));
        return show;
    }

    private void Beat(int left, Action<int>? onBeat)
    {
        imageCountdownBase.Fill = 1;
        textCountdown.Text = $"{left}";
        textCountdown.Node.PunchScale(0.3f, 0.35f, 2);
        onBeat?.Invoke(left);
        AudioManager.Instance?.PlaySE(AudioName.SE_COUNTDOWN);
    }
}
