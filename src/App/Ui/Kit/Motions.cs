namespace Brelvox.UI;

/// <summary>The small movements that keep a screen alive. All but <see cref="PopIn"/> go on for ever; add RealTime() for one that a pause must not stop.</summary>
public static class Motions
{
    /// <summary>Rises by this height and sinks back.</summary>
    public static Tween Hover(this Node node, float height = 14, float seconds = 1.5f, Ease? ease = null) =>
        node.AnchoredYTo(node.Anchored.Y + height, seconds).Ease(ease ?? Ease.InOutSine).Loop(Loops.Yoyo);

    /// <summary>Swells or shrinks to this zoom and back.</summary>
    public static Tween Pulse(this Node node, float zoom, float seconds) =>
        node.ScaleTo(zoom, seconds).Ease(Ease.InOutSine).Loop(Loops.Yoyo);

    /// <summary>A figure at rest: it sinks a little and comes up again.</summary>
    public static Tween Breathe(this Node node, float height = 0.96f, float seconds = 0.7f) =>
        node.ScaleYTo(height, seconds).Ease(Ease.InOutSine).Loop(Loops.Yoyo);

    /// <summary>Leans this far to either side.</summary>
    public static Tween Rock(this Node node, float degrees, float seconds) =>
        node.SpinTo(degrees, seconds).From(-degrees).Ease(Ease.InOutSine).Loop(Loops.Yoyo);

    /// <summary>Clockwise.</summary>
    public static Tween KeepTurning(this Node node, float secondsPerTurn) =>
        node.SpinTo(-360, secondsPerTurn).Ease(Ease.Linear).Loop();

    /// <summary>Switches it on and lets it spring up from nothing.</summary>
    public static Tween PopIn(this Node node, float seconds)
    {
        node.SetActive(true);
        return node.ScaleTo(1, seconds).From(0).Ease(Ease.OutBack);
    }
}
