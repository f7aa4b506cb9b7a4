/*
 * Shows one animal and moves it by mood. Creation makes the figure and sets it idle; each later
 * mood stops the running tweens, resets the pose, changes the picture and starts its own movement.
 * Only the inner figure is moved, so the panel's own node keeps its place.
 */
namespace Games.Filtering;

/// <summary>
/// The names in lower case are part of the picture names, so renaming one changes which picture is
/// looked up.
/// </summary>
public enum Mood
{
    Idle,
    Smile,
    Wrong,
}

/// <summary>One animal in the window. At rest it sways and blinks, each in one of three rhythms.</summary>
public sealed class FilteringPanel : Component
{
    private Image figure = null!;
    /// <summary>
    /// Null until the first mood, so that the Idle set at creation is not skipped as already shown.
    /// </summary>
    private Mood? shown;

    public required PanelType Type { get; init; }
    public int RandomNumber { get; } = 1 + Chance.Below(3);

    public void SetTrigger(Mood mood)
    {
        if (mood == shown)
            return;
        shown = mood;
        var body = figure.Node;
        // A tween stopped halfway leaves the figure tilted or enlarged, so the pose is reset
        // before the next one starts.
        body.KillTweens();
        (body.Angle, body.Zoom) = (0, 1);
        var face = FaceOf(mood.ToString().ToLowerInvariant());
        figure.Picture = face;
        // Four yoyo loops grow, shrink, grow and shrink, so the figure ends at its usual size.
        if (mood == Mood.Smile)
            body.ScaleTo(1.2f, 0.15f).Ease(Ease.OutCubic).Loop(4, Loops.Yoyo);
        else if (mood == Mood.Wrong)
            body.PunchAngles(new Vector3(0, 0, 16), 0.6f);
        else
            Idle(face, FaceOf("blink"));
    }

    protected override void OnCreated()
    {
        Node.Add<HitArea>();
        figure = Make.Picture(Node, null, "figure", Node.Size * 0.92f, new Vector2(0, 6));
        figure.CatchesPointer = false;
        SetTrigger(Mood.Idle);
    }

    private Picture FaceOf(string name) => GameArt.Get(this, $"{FilteringBoard.CodeOf(Type)}_{name}");

    private void Idle(Picture awake, Picture blinking)
    {
        // Rhythm 1 sways 1 second each way and rests 0.4; rhythm 3 sways 1.6 seconds and rests
        // 1.2.
        var swaySeconds = 0.7f + RandomNumber * 0.3f;
        Tween
            .Sequence(figure.Node)
            .Append(figure.Node.SpinTo(5, swaySeconds).Ease(Ease.InOutSine))
            .Append(figure.Node.SpinTo(0, swaySeconds).Ease(Ease.InOutSine))
            .Call(() => figure.Picture = blinking)
            .Wait(0.12f)
            .Call(() => figure.Picture = awake)
            .Wait(RandomNumber * 0.4f)
            .Loop()
            .InSteps();
    }
}
