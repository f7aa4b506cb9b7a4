using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>The value at a share of the way; the share may lie outside 0 to 1.</summary>
public delegate T Mix<T>(T from, T to, float share);

/// <summary>Takes one value from where it is to where it should be.</summary>
public sealed class ValueTween<T> : Tween
{
    private readonly Func<T> get;
    private readonly Action<T> set;
    private readonly Mix<T> mix;
    private readonly Func<T, T>? round;
    private readonly T end;
    private T start;
    private bool startIsSet,
        whole;

    internal ValueTween(ILiving owner, Func<T> get, Action<T> set, T end, float seconds, Mix<T> mix, Func<T, T>? round)
        : base(owner, seconds) => (this.get, this.set, this.end, this.mix, this.round, start) = (get, set, end, mix, round, end);

    /// <summary>Starts from this value, which is set at once.</summary>
    public ValueTween<T> From(T value)
    {
        start = value;
        startIsSet = true;
        set(value);
        return this;
    }

    /// <summary>Shows whole units only.</summary>
    public ValueTween<T> Snap()
    {
        whole = true;
        return this;
    }

    private protected override void Begin()
    {
        if (!startIsSet)
            start = get();
    }

    private protected override void Show(int time, bool loud)
    {
        var share = ShareAt(time) + (LoopKind == Loops.Incremental ? Round : 0);
        var value =
            share == 0 ? start
            : share == 1 ? end
            : mix(start, end, share);
        set(whole && round is not null ? round(value) : value);
    }
}
