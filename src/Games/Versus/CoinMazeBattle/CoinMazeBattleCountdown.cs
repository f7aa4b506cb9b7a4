/*
 * Animates a countdown in a window: a coloured plate slides in with a dial, the digits run down,
 * and everything slides out again. Hide sets the starting position that Play moves from, and Play
 * ends by calling it, so the countdown can be run again.
 */
namespace Games.CoinMazeBattle;

/// <summary>The five seconds before a race, on a plate that slides over a player's dragon.</summary>
public sealed class CoinMazeBattleCountdown
{
    private const int Seconds = 5;
    private const float SlideSeconds = 0.5f,
        DigitShift = 20;

    private readonly int side;
    private readonly CanvasGroup group;
    private readonly Node plate,
        digits;
    private readonly Image gauge;
    private readonly Label text;

    /// <param name="side">1 slides in from the left, -1 from the right.</param>
    public CoinMazeBattleCountdown(Node window, int side, Colour colour)
    {
        this.side = side;
        group = window.Group();
        plate = PlayLook.Pill(window, colour, window.Size - new Vector2(0, 10)).Node;
        digits = new Node("digits", window);
        PlayLook.Pill(digits, PlayLook.Night, new Vector2(216));
        gauge = Make.Ornament(digits, "panels/dial", 204);
        (gauge.FillWay, gauge.Colour) = (FillWay.Round, PlayLook.Gold);
        text = Make.Text(digits, "", 110, new Vector2(180), new Vector2(0, 7));
    }

    /// <summary>
    /// One plate width beyond the window on the side it comes from: negative X, the left, for side
    /// 1.
    /// </summary>
    private float PlateHidden => -side * plate.Size.X;

    public void Hide()
    {
        // An empty gauge gives the next run a full turn to fill.
        group.Alpha = gauge.Fill = 0;
        plate.X = PlateHidden;
        digits.X = -side * DigitShift;
    }

    public void Play()
    {
        text.Text = $"{Seconds}";
        // The three stages take 0.5, 5 and 0.5 seconds. Rounding up keeps each digit for its whole
        // second, so 4.2 left reads 5, and the gauge fills once per second.
        Tween
            .Sequence(digits)
            .Append(digits.MoveXTo(0, SlideSeconds).Snap())
            .Join(plate.MoveXTo(0, SlideSeconds).Snap())
            .Join(group.FadeTo(1, SlideSeconds))
            .Append(text.DOTextFloat(Seconds, 0, Seconds, left => $"{MathF.Ceiling(left):0}").Ease(Ease.Linear))
            .Join(gauge.FillTo(1, 1).Ease(Ease.Linear).Loop(Seconds))
            .Append(digits.MoveXTo(-side * DigitShift, SlideSeconds).Snap())
            .Join(plate.MoveXTo(PlateHidden, SlideSeconds).Snap())
            .Join(group.FadeTo(0, SlideSeconds))
            .OnComplete(Hide);
    }
}
