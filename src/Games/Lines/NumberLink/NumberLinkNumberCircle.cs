/*
 * Shows how many lines a circle has against the number it needs. SetUp builds the pictures and the
 * clips and must run before anything else here. After that, ChangeImage compares the count with
 * the number and sets clip, lamp, glow and meter from the one resulting state.
 */
namespace Games.NumberLink;

/// <summary>A lamp with a number. Its ring fills with its lines; with just enough it shines and smiles, with too many it sweats.</summary>
public sealed class NumberLinkNumberCircle : Component
{
    public const float Size = 144;

    private const string BackToNormal = "BackToNormal",
        Correct = "Correct",
        NotCorrect = "NotCorrect",
        ObviousAtFirst = "ObviousAtFirst";
    private const float MeterSeconds = 0.2f;

    /// <summary>
    /// Holds lamp, meter and number, so the clips move them as one. SetTouched scales the outer
    /// node instead, and so doesn't disturb a punch or hop that is running on the figure.
    /// </summary>
    private Node figure = null!;
    private Image lamp = null!,
        meterImage = null!,
        glow = null!;
    private ClipPlayer animator = null!;
    /// <summary>
    /// Must be above 0, as the meter divides by it. The puzzle leaves cells with 0 out of its
    /// numbers.
    /// </summary>
    private int requiredLineNumber;

    public void SetUp(int number)
    {
        requiredLineNumber = number;
        glow = Make.Picture(Node, "effects/glow", new Vector2(Size * 1.9f));
        glow.Alpha = 0;
        figure = new Node("figure", Node);
        lamp = Make.Picture(figure, GameArt.Get(this, "lamp"), "lamp", new Vector2(Size));
        meterImage = Make.Picture(figure, GameArt.Get(this, "meter"), "meter", new Vector2(Size));
        meterImage.FillWay = FillWay.Round;
        meterImage.Fill = 0;
        Make.Text(figure, $"{number}", Size * 0.47f, new Vector2(Size * 0.7f), new Vector2(0, Size * 0.11f), Make.Ink);
        // The last two clips name themselves as the one to follow, so they repeat until another
        // trigger comes. The first two play once.
        animator = Node.Add<ClipPlayer>()
            .Add(BackToNormal, clip => clip.Append(figure.PunchScale(0.08f, 0.25f, 2)))
            .Add(Correct, clip => clip.Append(figure.PunchScale(0.22f, 0.4f, 3)))
            .Add(NotCorrect, clip => clip.Append(figure.PunchAngles(new Vector3(0, 0, 12), 0.5f, 6)).Wait(0.9f), NotCorrect)
            .Add(
                ObviousAtFirst,
                clip =>
                    clip.Append(figure.HopTo(Vector2.Zero, 22, 0.7f, 2))
                        .Join(glow.FadeTo(0.9f, 0.35f).Loop(2, Loops.Yoyo))
                        .Wait(0.7f),
                ObviousAtFirst
            );
    }

    /// <param name="lines">How many it has now.</param>
    public void ChangeImage(int lines)
    {
        // A circle of 2 is BackToNormal with 0 or 1 lines, Correct with 2 and NotCorrect from 3
        // on.
        var state =
            lines == requiredLineNumber ? Correct
            : lines > requiredLineNumber ? NotCorrect
            : BackToNormal;
        // The trigger is set even when the state stays the same, as when a circle of 3 goes from 1
        // line to 2.
        animator.SetTrigger(state);
        lamp.Picture = GameArt.Get(
            this,
            state switch
            {
                Correct => "lamp_lit",
                NotCorrect => "lamp_too_many",
                _ => "lamp",
            }
        );
        glow.FadeTo(state == Correct ? 0.7f : 0, MeterSeconds);
        // The other two looks have a full ring of their own.
        meterImage.Alpha = state == BackToNormal ? 1 : 0;
        AdjustMeter(lines);
    }

    /// <summary>It beckons until it gets its first line.</summary>
    public void SetObviousAnimationTrigger() => animator.SetTrigger(ObviousAtFirst);

    public void SetTouched(bool isTouched) => Node.ScaleTo(isTouched ? 1.12f : 1, 0.12f);

    /// <summary>
    /// The random delay, a share of a quarter of a second, keeps the lamps from hopping in step.
    /// </summary>
    public void Celebrate() => figure.HopTo(Vector2.Zero, 26, 0.8f, 2).Delay(Chance.Share() * 0.25f);

    /// <summary>
    /// Without the cast the division would be whole and 1 line of 3 would give 0 instead of a
    /// third. The minimum keeps 3 lines of 2 at a full ring.
    /// </summary>
    private void AdjustMeter(int lines) =>
        meterImage.FillTo(MathF.Min(1, (float)lines / requiredLineNumber), MeterSeconds).Ease(Ease.OutCubic);
}
