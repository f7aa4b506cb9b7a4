/*
 * Runs one question once it has been built. GaugeCheckAnimation flies a found shape to the first
 * free slot, lights the star there and, if that was the last slot, celebrates, submits the answer
 * and moves the picture out. Between finds OnFrame counts the time until HelpAnimation is due.
 * Only one node pulses at a time; tutorialSequence and pulsing hold it, and StopPulse clears both.
 */
namespace Games.FindShape;

/// <param name="Star">Switched off while the slot is empty.</param>
public sealed record GaugeSlot(Image Star, Image Sparkle);

/// <summary>One picture in play: it collects the found shapes in its gauge, helps a child who is stuck, and hands in the answer.</summary>
public sealed class FindShapeQuestion : Component
{
    private const float dueTime = 5;

    private const float Quick = 0.1f,
        Slow = 0.5f,
        StarStep = 0.15f,
        LeaveWait = 1;

    private const float ArrivalScale = 0.5f,
        LandedScale = 0.9f,
        SparkleScale = 1.5f,
        StarScale = 1.2f,
        JumpScale = 4,
        ExitAngle = 40,
        GaugeExit = -1000;

    private static readonly Heartbeat Pulse = new(new(1.5f), Quick, Beats: 3, Pause: 1, Ease.Linear);
    private static readonly Vector2 Exit = new(-1700, -1200);

    private Tween? tutorialSequence;
    private Node? pulsing;
    private float timer;
    /// <summary>
    /// Set when a found shape's star has lit and cleared when OnFrame gives help, so the timer
    /// stands still before the first find and gives at most one hint per find.
    /// </summary>
    private bool isCounting;

    /// <summary>The shapes that are still to be found.</summary>
    public List<FindShapeClickController> questions { get; } = [];
    public GaugeSlot[] gaugeList { get; set; } = [];
    public Node gauge { get; set; } = null!;
    public Node shadow { get; set; } = null!;
    public Node mainImage { get; set; } = null!;
    public Node tutorialPic { get; set; } = null!;
    public FindShapeController findShapeController { get; set; } = null!;

    /// <summary>At first the sample pulses, later a shape that is still hidden.</summary>
    public void HelpAnimation()
    {
        if (findShapeController.isPlayFisrtAnimation)
            TutorialAnimation(tutorialPic);
        // One that is in flight already needs no pointing out.
        else if (questions.FindAll(shape => shape.Get<DrawOrder>() is null) is { Count: > 0 } hidden)
            TutorialAnimation(hidden[Chance.Below(hidden.Count)].Node);
    }

    /// <summary>The shape is about to fly, and must not pulse on the way.</summary>
    public void LetGo(Node shape)
    {
        // StopPulse sets the zoom back to 1, so this must come before the flight starts to scale
        // the shape. A pulse on another node goes on.
        if (shape == pulsing)
            StopPulse();
    }

    /// <summary>
    /// The index is used only after the flight of 0.6 seconds, so the questions list must not
    /// change meanwhile. The slot also counts as free until LightStar runs, so a second flight
    /// would pick the same one.
    /// </summary>
    public async Task GaugeCheckAnimation(Image selectedPic, int listIndex)
    {
        if (Array.Find(gaugeList, slot => !slot.Star.Enabled) is not { } slot)
            return;
        var shape = selectedPic.Node;
        await Tween
            .Sequence(shape)
            .Append(shape.MoveTo(mainImage.ToLocal(slot.Star.Node.CanvasCentre), Slow).Ease(Ease.Linear))
            .Join(shape.ScaleTo(ArrivalScale, Slow).Ease(Ease.Linear))
            .Append(shape.ScaleTo(LandedScale, Quick).Ease(Ease.Linear));
        selectedPic.Enabled = false;
        // Nothing awaits from here until LightStar enables the star, so later code that finds the
        // flag cleared also finds the list shortened and the slot taken.
        findShapeController.isOnAnimation = false;
        questions.RemoveAt(listIndex);
        await LightStar(slot);
        StopPulse();
        isCounting = true;
        // Slots fill from the first on, so lighting the last one means that the gauge is full.
        if (slot != gaugeList[^1])
            return;

        await CelebrateFullGauge();
        findShapeController.Run(findShapeController.SubmitAnswer);
        await Wait.Seconds(LeaveWait);
        await ChangePicAnimation(mainImage);
    }

    protected override void OnFrame()
    {
        if (!isCounting || findShapeController.isPlayFisrtAnimation)
            return;
        timer += GameTime.FrameStep * GameTime.Scale;
        if (timer < dueTime)
            return;
        timer = 0;
        isCounting = false;
        HelpAnimation();
    }

    private void TutorialAnimation(Node picture)
    {
        StopPulse();
        pulsing = picture;
        tutorialSequence = Pulse.Start(picture);
    }

    private void StopPulse()
    {
        tutorialSequence?.Kill();
        // A killed pulse may stop at any size, so the node is put back to its normal one.
        pulsing?.Zoom = 1;
        (tutorialSequence, pulsing) = (null, null);
    }

    private async Task LightStar(GaugeSlot slot)
    {
        var (star, sparkle) = slot;
        star.Enabled = sparkle.Enabled = true;
        Play("shine");
        sparkle.Node.ScaleTo(SparkleScale, Slow).Ease(Ease.Linear);
        sparkle.FadeTo(0, Slow).Ease(Ease.Linear);
        await star.FadeTo(0, Slow).Ease(Ease.Linear);
        star.Picture = Make.Art("icons/star_happy");
        star.Node.Zoom = StarScale;
        await star.FadeTo(1, Quick).Ease(Ease.Linear);
    }

    private async Task CelebrateFullGauge()
    {
        await Wait.Seconds(Quick);
        foreach (var star in gaugeList.Select(slot => slot.Star.Node))
        {
            Play("gauge_full");
            // A jump takes 0.2 seconds but the next star follows after 0.15, so neighbours
            // overlap. Each ends at the scale LightStar gave it.
            Tween.Sequence(star).Append(star.ScaleTo(JumpScale, Quick)).Append(star.ScaleTo(StarScale, Quick));
            await Wait.Seconds(StarStep);
        }
        await Wait.Seconds(Quick);
    }

    private async Task ChangePicAnimation(Node mainPic)
    {
        foreach (var leaving in new[] { mainPic, shadow })
        {
            leaving.MoveTo(Exit, Slow).Ease(Ease.Linear);
            leaving.TurnTo(ExitAngle, Slow).Ease(Ease.Linear);
        }
        // The picture and its shadow move for the same time, so awaiting the gauge alone is enough
        // before the stars are switched off.
        await gauge.MoveYTo(GaugeExit, Slow).Ease(Ease.Linear);
        foreach (var (star, sparkle) in gaugeList)
            star.Enabled = sparkle.Enabled = false;
    }

    private void Play(string sound) => findShapeController.PlayAudio(GameSounds.Get(this, sound));
}
