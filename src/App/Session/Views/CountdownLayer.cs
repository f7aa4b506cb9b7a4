/*
 * Covers the view with a counting dial while the play gets ready. The constructor builds the layer
 * switched off, Prepare sets its colour and shows it, and Count runs the whole show as one tween
 * sequence. Its task ends when the count does, before the layer has slid away; Stop kills the
 * sequence.
 */
namespace Core;

/// <summary>Three, two, one: the child gets ready while the game loads behind it.</summary>
public sealed class CountdownLayer : Component
{
    private readonly Node back, main, footer;
    private readonly CanvasGroup dialGroup;
    private readonly Image dial;
    private readonly Label number;
    private readonly Fill background;
    private Tween? running;

    public CountdownLayer(Node view, Action onLeave)
    {
        var layer = Make.Cover(view, "countdown");
        layer.Add(this);
        main = Make.Cover(layer, "main");
        background = Make.Cover(main, "background").Add<Fill>();
        Make.Cover(main, "stars").Add<Image>(image => (image.Picture, image.Tiled, image.Alpha) = (Make.Art("scenery/stars_near"), true, 0.8f));
        var plate = Make.Box(main, "dial", new Vector2(420), new Vector2(0, 40));
        dialGroup = plate.Group();
        Make.Picture(plate, "panels/dial_track", new Vector2(420));
        dial = Make.Picture(plate, "panels/dial", new Vector2(420));
        dial.FillWay = FillWay.Round;
        number = Make.Text(plate, "", 220, new Vector2(300, 300), new Vector2(0, 6));
        // Anchored to the bottom edge over the full width, so only its height of 210 is fixed.
        footer = new Node("footer", layer) { AnchorMin = Vector2.Zero, AnchorMax = new Vector2(1, 0), Pivot = new Vector2(0.5f, 0), SizeDelta = new Vector2(0, 210) };
        // Measured from the footer's middle, which puts the button 120 in from the left edge: at a
        // canvas width of 1920, x is -840.
        back = Make.RoundButton(footer, "white", "back", 130, new Vector2(-World.Current.CanvasSize.X / 2 + 120, 0), onLeave, SEType.Cancel).Node;
        Title = Make.Text(footer, "", 58, new Vector2(1100, 180));
        layer.SetActive(false);
    }

    /// <summary>Number that it counts down from.</summary>
    public int Seconds { get; set; } = 3;

    /// <summary>The game's name.</summary>
    public Label Title { get; }

    public void Prepare(Colour colour, bool withBackButton)
    {
        background.Colour = colour;
        // Count fades the dial in from here, so only the background, stars and footer show until
        // then.
        dialGroup.Alpha = 0;
        Node.SetActive(true);
        back.SetActive(withBackButton);
    }

    /// <summary>Ends when the count is over; the layer slides away while the play begins.</summary>
    public async Task Count(Action onCounted)
    {
        // Shared by the callbacks below, which run later, as the sequence reaches them, and not
        // while the loop builds it.
        var left = Seconds;
        var counted = false;
        dial.Fill = 1;
        number.Text = left.ToString();
        var show = Tween.Sequence(Node).Append(dialGroup.FadeTo(1, 0.5f).Ease(Ease.Linear)).Wait(0.5f);
        for (var i = 0; i < Seconds; i++)
        {
            // Each round shows the number, empties the dial in one second and then lowers the
            // number. With Seconds at 3 the child sees 3, 2, 1; the last step to 0 is never drawn.
            // With the second of lead-in, the count ends after 4 seconds.
            show.Call(() =>
            {
                dial.Fill = 1;
                number.Text = left.ToString();
                number.Node.PunchScale(0.25f, 0.3f, 2);
                AudioManager.Instance?.PlaySE(AudioName.SE_COUNTDOWN);
            });
            show.Append(dial.FillTo(0, 1).From(1).Ease(Ease.Linear)).Call(() => left--);
        }
        show.Call(() =>
        {
            // Hidden before the play begins, so the child can't leave by it while the layer slides
            // out.
            back.SetActive(false);
            onCounted();
            counted = true;
        });
        show.Append(main.AnchoredYTo(1080, 0.5f).Ease(Ease.OutCubic)).Join(footer.AnchoredYTo(-540, 0.25f).Ease(Ease.OutCubic));
        show.OnComplete(() => Node.SetActive(false));
        running = show;
        // Waits for the flag and not for the sequence, so the caller goes on during the half
        // second of sliding.
        await Wait.Until(() => counted);
    }

    /// <summary>
    /// Does nothing before the first Count.
    /// </summary>
    public void Stop() => running?.Kill();
}
