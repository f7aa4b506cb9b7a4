namespace Brelvox.Utils;

/// <summary>Acts once on each press of the back key, and at most twice a second. A key that stays down never closes what it has opened.</summary>
public abstract class BackKeyHandler<T> : OldSingletonComponent<T>
    where T : BackKeyHandler<T>, new()
{
    private const double ShortestPause = 0.5;
    private double previousClickTime;
    private bool hasActed;

    /// <summary>What the back key does now. There is no stack: who replaces it puts the old one back.</summary>
    public Action? onEscape { get; set; }

    /// <summary>The back key was pressed and counts.</summary>
    protected abstract void Act();

    protected override void OnFrame()
    {
        var isHeld = World.Current.Pointer.IsHeld(Key.Escape);
        hasActed &= isHeld;
        if (!isHeld || hasActed || GameTime.Real - previousClickTime <= ShortestPause)
            return;
        hasActed = true;
        previousClickTime = GameTime.Real;
        Act();
    }
}
