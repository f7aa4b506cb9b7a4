namespace Games.Kit;

/// <summary>Plus or minus of a counter: a tap counts one, and a key that is held counts on.</summary>
public sealed class CounterKey : GameButtonEventListener
{
    private const float FirstRepeat = 0.45f,
        RepeatSeconds = 0.12f;

    private double? nextTime;
    private bool hasRepeated;

    /// <summary>No window has come up over the key, and the counter is not locked.</summary>
    private bool IsWithinReach =>
        World.Current.Pointer.AllAt(Node.CanvasCentre) is [var top, ..] && top.GetAbove<CounterKey>() == this;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        hasRepeated = false;
        nextTime = GameTime.Real + FirstRepeat;
    }

    public override void OnPointerExit(PointerEvent e)
    {
        base.OnPointerExit(e);
        nextTime = null;
    }

    public override void OnPointerClick(PointerEvent e)
    {
        nextTime = null;
        if (!hasRepeated)
            base.OnPointerClick(e);
    }

    protected override void OnFrame()
    {
        if (nextTime is not { } due || due > GameTime.Real || !IsWithinReach)
            return;
        nextTime = GameTime.Real + RepeatSeconds;
        hasRepeated = true;
        Report();
    }
}
