namespace Brelvox.UI;

/// <summary>
/// The small movements that keep a screen alive. All but <see cref="PopIn"/> go on for ever; add RealTime() for one that a pause must not stop.
/// They move in steps (see <see cref="IdlePace"/>), unless they are too quick for that.
/// </summary>
public static class Motions
{
    /// <summary>Seconds for one way, and degrees a second.</summary>
    private const float QuickWay = 0.4f,
        QuickTurn = 36;

    /// <summary>Rises by this height and sinks back.</summary>
    public static Tween Hover(this Node node, float height = 14, float seconds = 1.5f, Ease? ease = null) =>
        node.AnchoredYTo(node.Anchored.Y + height, seconds)
            .Ease(ease ?? Ease.InOutSine)
            .Loop(Loops.Yoyo)
            .Calm(seconds, MathF.Abs(height));

    /// <summary>Swells or shrinks to this zoom and back.</summary>
    public static Tween Pulse(this Node node, float zoom, float seconds) =>
        node.ScaleTo(zoom, seconds).Ease(Ease.InOutSine).Loop(Loops.Yoyo).Calm(seconds);

    /// <summary>A figure at rest: it sinks a little and comes up again.</summary>
    public static Tween Breathe(this Node node, float height = 0.96f, float seconds = 0.7f) =>
        node.ScaleYTo(height, seconds).Ease(Ease.InOutSine).Loop(Loops.Yoyo).Calm(seconds);

    /// <summary>Leans this far to either side.</summary>
    public static Tween Rock(this Node node, float degrees, float seconds) =>
        node.SpinTo(degrees, seconds).From(-degrees).Ease(Ease.InOutSine).Loop(Loops.Yoyo).Calm(seconds, 2 * MathF.Abs(degrees));

    /// <summary>Clockwise.</summary>
    public static Tween KeepTurning(this Node node, float secondsPerTurn)
    {
        var turning = node.SpinTo(-360, secondsPerTurn).Ease(Ease.Linear).Loop();
        return 360 / secondsPerTurn > QuickTurn ? turning : turning.InSteps();
    }

    /// <summary>A double beat that asks for a tap, after every rest.</summary>
    public static Tween Knock(this Node node, float zoom = 1.1f, float rest = 1)
    {
        const float Beat = 0.15f;
        return Tween
            .Sequence(node)
            .Wait(rest)
            .Append(node.ScaleTo(zoom, Beat).Ease(Ease.Linear).Loop(4, Loops.Yoyo))
            .Loop()
            .InSteps(15);
    }

    /// <summary>Switches it on and lets it spring up from nothing.</summary>
    public static Tween PopIn(this Node node, float seconds)
    {
        node.SetActive(true);
        return node.ScaleTo(1, seconds).From(0).Ease(Ease.OutBack);
    }

    /// <param name="way">In units or degrees. None of its steps is longer than a unit or two.</param>
    private static Tween Calm(this Tween motion, float seconds, float way = float.PositiveInfinity) =>
        (way / seconds) switch
        {
            _ when seconds < QuickWay => motion,
            < 4 => motion.InSteps(2.5f),
            < 8 => motion.InSteps(5),
            _ => motion.InSteps(),
        };
}
