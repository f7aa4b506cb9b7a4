using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>Adds to a value bit by bit. Several at once add up, and one that runs alone ends exactly where it should.</summary>
internal sealed class ByTween<T>(ILiving owner, Func<T> get, Action<T> set, float seconds, Func<T, float, T> add)
    : Tween(owner, seconds)
{
    private T start = default!,
        written = default!;
    private float shown;

    private protected override void Begin()
    {
        start = written = get();
        shown = 0;
    }

    private protected override void Show(int time, bool loud)
    {
        var share = ShareAt(time) + (LoopKind == Loops.Incremental ? Round : 0);
        var value = get();
        if (!EqualityComparer<T>.Default.Equals(value, written))
            start = add(value, -shown);
        shown = share;
        set(add(start, share));
        written = get();
    }
}
