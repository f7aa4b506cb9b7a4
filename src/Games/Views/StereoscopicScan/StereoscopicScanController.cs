/*
 * Runs one question from its models to the submitted answer. LoadQuestion puts the scene back,
 * deals the models to the slots and gives the first one to the scanner and the box; after that the
 * slider, through OnSliderChanged, keeps the slice and the frame at one height. The choices are
 * called up when the slider is touched, and a choice leads to OnSubmitAnswer, which lifts the box.
 * Furnish must have run before, since all of this works on the nodes that it makes. The pointer
 * lock on the bench keeps a child out while the tutorial runs.
 */
namespace Games.StereoscopicScan;

/// <summary>A solid is hidden in a box. The child scans it slice by slice and picks it out of three; then the box is lifted.</summary>
[Game("stereoscopicscan")]
public sealed partial class StereoscopicScanController : MiniGame, IPlaysMoves
{
    private const float StepSeconds = 0.5f,
        ScreenshotSlider = 0.4f;

    /// <summary>For each slot, which of the question's models it shows.</summary>
    private int[] orderIndexes = [];

    private int countQuestion;

    /// <summary>The game shows itself, without the bar above it: on in a preview, off in a child's play.</summary>
    public bool animationMode { get; set; }

    public bool IsReady => !answering && bench.Group().CatchesPointer;

    /// <summary>
    /// The hidden model is number 0 of the question, so with the order 2, 0, 1 the right slot is 1.
    /// </summary>
    private int correctIndex => Array.IndexOf(orderIndexes, 0);

    /// <summary>
    /// The limit of one question binds to the stage alone: a preview gets the tutorial each time,
    /// and a screenshot gets none.
    /// </summary>
    private bool IsTutorial => (animationMode || stage is Stage.test or Stage.easy && countQuestion <= 1) && !isScreenshot;

    public override void LoadQuestion(JsonMap question)
    {
        // Raised before IsTutorial is read, so the first question counts as 1.
        countQuestion++;
        base.LoadQuestion(question);
        Reset();
        var models = StereoscopicScanRules.Read(question);
        orderIndexes = [.. Enumerable.Range(0, models.Count)];
        if (!animationMode)
            orderIndexes.Shuffle();
        // Slot and index are new in each round of the loop, so each callback keeps its own pair.
        // Whether a choice is right hangs on the index and not on the slot.
        foreach (var (slot, index) in orderIndexes.Index())
        {
            Selections[slot].View.SetModel(models[index]);
            Selections[slot].SetClickCallback(() => Run(() => OnSubmitAnswer(index == 0, slot)));
        }
        topView.SetModel(models[0]);
        SideView.SetModel(models[0]);

        if (isScreenshot)
        {
            PlaySelectionVisible(useAnimation: false);
            ScanSlider.ForceScanSliderPos(ScreenshotSlider);
            return;
        }
        ScanSlider.onDownCallback = () => PlaySelectionVisible(useAnimation: true);
        if (IsTutorial)
            Run(Tutorial);
    }

    public override void OnGameFinished()
    {
        base.OnGameFinished();
        ScanSlider.StopSound();
    }

    /// <summary>Only places are mirrored, and the frame and the finger: a mirrored slice would be another answer.</summary>
    public override void SetToLeftHandMode()
    {
        // The finger is a child of the table and not of the bench, so it is added by hand. A
        // second call would turn the places back again.
        foreach (var part in bench.Children.Append(handGuide.Node))
            part.X = -part.X;
        // Flipped about its own middle, the frame points to the other side, where the box now
        // stands.
        lineFollow.Node.Scale = handGuide.Node.Scale = new Vector3(-1, 1, 1);
    }

    public void OnSliderChanged(float value)
    {
        topView.OnModelMove(value);
        lineFollow.OnChangeCusp(value);
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        // A move names a model by its place in the question, so it is first turned into the slot
        // that shows it.
        var ring = ScanSlider.ScanSlider.Knob!;
        return
        [
            Gesture.Stroke(0.6f, ring.CanvasCentre, ring.ToCanvas(new Vector2(0, -220))),
            Gesture.Tap(Selections[Array.IndexOf(orderIndexes, int.Parse(move))].Node.CanvasCentre),
        ];
    }

    private void Reset()
    {
        foreach (var selection in Selections)
            selection.Reset();
        handGuide.Stop();
        ScanSlider.Reset();
        boxAnimation.Reset();
        foreach (var part in graphicGroup)
            part.Group().Alpha = 1;
        SideView.Node.Group().Alpha = 0;
        // Gives back the pointer that a tutorial took, also after a demonstration, which ends with
        // the bench still locked.
        bench.Group().CatchesPointer = true;
    }

    private void PlaySelectionVisible(bool useAnimation)
    {
        handGuide.Stop();
        foreach (var selection in Selections)
            selection.PlayUpMoveAnimation(useAnimation);
    }

    private void FadeScanner(float alpha)
    {
        foreach (var part in graphicGroup)
            part.FadeTo(alpha, StepSeconds);
    }

    /// <summary>The child sees the model go into the box, and then what to do.</summary>
    private async Task Tutorial()
    {
        bench.Group().CatchesPointer = false;
        boxAnimation.TutorialSetup();
        foreach (var part in graphicGroup)
            part.Group().Alpha = 0;
        SideView.Node.Group().Alpha = 1;
        // The scene is set before this wait, so the model already stands in the open when the game
        // becomes ready.
        await Wait.Until(() => gameReady);
        await Wait.Seconds(StepSeconds);

        if (animationMode)
            (view as HudView)?.HideFront();
        await boxAnimation.BoxDownAnimation(StepSeconds);
        await Wait.Seconds(StepSeconds / 2);
        // Not awaited, so the model fades while the scanner comes in. The box is down by now and
        // covers it.
        SideView.Node.FadeTo(0, 2 * StepSeconds);
        FadeScanner(1);
        await Wait.Seconds(StepSeconds);
        if (animationMode)
        {
            await Demonstrate();
            return;
        }
        handGuide.Play();
        await Wait.Seconds(StepSeconds);
        bench.Group().CatchesPointer = true;
    }

    private async Task Demonstrate()
    {
        PlaySelectionVisible(useAnimation: true);
        await Wait.Seconds(StepSeconds / 2);
        var hand = StereoscopicScanAnimationHandGuide.Create(Node);
        await hand.Play(
            ScanSlider.ScanSlider,
            Selections[correctIndex].Node,
            () => Run(() => OnSubmitAnswer(true, correctIndex))
        );
        hand.Node.Destroy();
    }

    /// <summary>
    /// The correct choice lights up whatever was picked; only the frame's fade and the buddy depend
    /// on the pick. The model is made visible at once, as the box still stands before it and
    /// uncovers it while rising. The answer is submitted last, after the model's turn has had its
    /// time.
    /// </summary>
    private async Task OnSubmitAnswer(bool correct, int index)
    {
        Play("tap");
        OnClickAnswer();
        Selections[index].PlayFrameFadeOut();
        var right = Selections[correctIndex];
        right.PlayLightAnimation();
        right.PlayCorrectEffect();
        right.View.SetCorrectColor();
        FadeScanner(0);
        boxAnimation.BoxUpAnimation();
        SideView.Node.Group().Alpha = 1;
        await Wait.Seconds(StepSeconds);

        ScanSlider.SetVisible(false);
        SideView.PlayAnswerCameraAnimation(() => Play("turn"));
        if (correct)
            Buddy.Cheer();
        else
            Buddy.Startle();
        await Wait.Seconds(StepSeconds);
        await SubmitAnswer(correct, null);
    }
}
