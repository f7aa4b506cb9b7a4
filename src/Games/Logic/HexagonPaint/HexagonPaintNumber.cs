/*
 * Draws a bee with its wanted number and shows how far it is served. Show sets the ring and passes
 * on to CheckCompleted, which picks the bee's look and starts a ripple when the number is reached
 * or passed. The hint and these ripples share one picture and the one sequence in seqRipple, so a
 * new count ends whatever ripple was running. Clue must be set before OnCreated, which writes its
 * number.
 */
namespace Games.HexagonPaint;

/// <summary>A bee that wants so many cells of honey around it. The ring about its number fills as they come.</summary>
public sealed class HexagonPaintNumber : Component
{
    private const float GaugeSeconds = 0.1f,
        RippleSeconds = 0.5f;

    private static readonly Colour ColorDefaultFont = Colour.Hex("#473110"),
        ColorCompleteFont = Colour.White,
        ColorOverFont = Colour.Hex("#fffe55");

    private Image bee = null!,
        imageGauge = null!,
        ripple = null!;
    private Label textNumber = null!;
    private Sequence? seqRipple;

    public required Clue Clue { get; init; }

    /// <summary>
    /// Loops until the first call of Show, where CheckCompleted kills it.
    /// </summary>
    public void PlayHintAnimation() => Ripple("range").Wait(RippleSeconds).Loop();

    public void Show(int selectedNumber)
    {
        var target = Clue.TargetNumber;
        // With 2 of 5 the ring fills to 0.4; the cast keeps the division from being one of whole
        // numbers, which would give 0. From the target on it stays at 1, and a target of 0 is
        // never divided by.
        imageGauge.FillTo(selectedNumber >= target ? 1 : (float)selectedNumber / target, GaugeSeconds).Ease(Ease.OutCubic);
        CheckCompleted(selectedNumber, target);
    }

    public void Dance() => bee.Node.Rock(10, 0.14f);

    protected override void OnCreated()
    {
        var belly = new Vector2(0, -26);
        // The bee takes no taps itself.
        Node.Group().CatchesPointer = false;
        Make.Picture(Node, GameArt.Get(this, "bee_cell"), "cell", Node.Size);
        ripple = Make.Picture(Node, null, "ripple", Node.Size);
        bee = Make.Picture(Node, GameArt.Get(this, "bee"), "bee", Node.Size);
        // Ring and number hang on the bee's node, so they rock and jump with it.
        imageGauge = Make.Picture(bee.Node, GameArt.Get(this, "gauge"), "gauge", new Vector2(124), belly);
        (imageGauge.FillWay, imageGauge.Fill) = (FillWay.Round, 0);
        textNumber = Make.Text(
            bee.Node,
            $"{Clue.TargetNumber}",
            78,
            new Vector2(100, 110),
            belly + new Vector2(0, 3),
            ColorDefaultFont
        );
    }

    /// <summary>A bee that has enough shines, one that has too much complains.</summary>
    private void CheckCompleted(int selectedNumber, int target)
    {
        var (look, ink) =
            selectedNumber == target ? ("bee_completed", ColorCompleteFont)
            : selectedNumber > target ? ("bee_over", ColorOverFont)
            : ("bee", ColorDefaultFont);
        bee.Picture = GameArt.Get(this, look);
        textNumber.Colour = ink;
        seqRipple?.Kill();
        // The killed ripple may have stopped halfway, so what is left of it is hidden. Below the
        // target nothing new starts and it stays hidden.
        ripple.Alpha = 0;
        if (selectedNumber < target)
            return;
        Ripple(selectedNumber == target ? "range" : "range_over");
        bee.Node.PunchScale(0.12f, 0.3f, 3);
    }

    private Sequence Ripple(string art)
    {
        ripple.Picture = GameArt.Get(this, art);
        return seqRipple = Tween
            .Sequence(this)
            .Append(ripple.Node.ScaleTo(1.4f, RippleSeconds).From(1))
            .Join(ripple.FadeTo(0, RippleSeconds).From(1));
    }
}
