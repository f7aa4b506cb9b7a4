namespace Brelvox.Utils;

/// <summary>Looks at the back key in every frame and acts on it at most twice a second, also while it stays down.</summary>
public abstract class BackKeyHandler<T> : OldSingletonComponent<T>
    where T : BackKeyHandler<T>, new()
{
    private const double ShortestPause = 0.5;
    private double previousClickTime;

    /// <summary>What the back key does now. There is no stack: who replaces it puts the old one back.</summary>
    public Action? onEscape { get; set; }

    /// <summary>The back key was pressed and counts.</summary>
    protected abstract void Act();

    protected override void OnFrame()
    {
        if (!World.Current.Pointer.IsHeld(Key.Escape) || GameTime.Real - previousClickTime <= ShortestPause)
            return;
        previousClickTime = GameTime.Real;
        Act();
    }
}
