using System.Numerics;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>Something laid on top of a value each frame, and taken off again before anything else reads or changes the value.</summary>
internal interface ILayer
{
    void Lift();

    /// <returns>False when it is needed no more.</returns>
    bool Lay();
}

/// <summary>
/// A shake, punch or hop: it lies on top of what else moves the thing and leaves nothing behind,
/// however often it is started anew and whenever it is stopped.
/// </summary>
internal sealed class LayerTween<T> : Tween, ILayer
{
    private readonly Func<T> get;
    private readonly Action<T> set;
    private readonly Func<T, Vector3, T> add;
    private readonly Func<float, Vector3> offsetAt;
    private T below = default!,
        written = default!;
    private Vector3 offset;
    private bool listed,
        laid;

    internal LayerTween(
        ILiving owner,
        Func<T> get,
        Action<T> set,
        float seconds,
        Func<T, Vector3, T> add,
        Func<float, Vector3> offsetAt
    )
        : base(owner, seconds)
    {
        (this.get, this.set, this.add, this.offsetAt) = (get, set, add, offsetAt);
        Curve = Tweens.Ease.Linear;
    }

    public void Lift()
    {
        if (!laid || !Owner.Alive)
            return;
        laid = false;
        // Whoever has set the value in the meantime meant it as it is.
        if (EqualityComparer<T>.Default.Equals(get(), written))
            set(below);
    }

    public bool Lay()
    {
        if (IsOver || OwnerIsGone || offset == Vector3.Zero)
            return listed = false;
        below = get();
        set(add(below, offset));
        written = get();
        return laid = true;
    }

    private protected override void Show(int time, bool loud)
    {
        offset = offsetAt(ShareAt(time));
        if (listed)
            return;
        listed = true;
        runner.AddLayer(this);
    }
}
