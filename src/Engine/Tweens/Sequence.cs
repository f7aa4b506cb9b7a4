using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>
/// Tweens one after the other and side by side. Its ease bends the time of all of them.
/// Callbacks of its parts run once a round, and only on the way forward.
/// </summary>
public sealed class Sequence : Tween
{
    /// <summary>In the order of their starts; parts with one start in the order they came.</summary>
    private readonly List<(Tween Tween, int Start)> parts = [];
    private int last;
    private int now;
    private int told = -1;

    internal Sequence(ILiving owner)
        : base(owner, 0) => Curve = Tweens.Ease.Linear;

    internal event Action<string>? Marked;

    private protected override bool StartsBeforeDelay => true;

    /// <summary>After all that is there so far.</summary>
    public Sequence Append(Tween tween) => Put(Length, tween);

    /// <summary>Together with what was put in last.</summary>
    public Sequence Join(Tween tween) => Put(last, tween);

    /// <summary>At a time counted from the sequence's start.</summary>
    public Sequence Insert(float seconds, Tween tween) => Put(Ticks(seconds), tween);

    public Sequence Wait(float seconds)
    {
        CheckFree();
        last = Length;
        Length += Ticks(seconds);
        return this;
    }

    public Sequence Call(Action call) => Put(Length, new Pause(Owner).OnStart(call));

    public Sequence Call(float seconds, Action call) => Put(Ticks(seconds), new Pause(Owner).OnStart(call));

    /// <summary>A named moment, told to <see cref="OnMark"/>.</summary>
    public Sequence Mark(string name) => Call(() => Marked?.Invoke(name));

    public Sequence Mark(float seconds, string name) => Call(seconds, () => Marked?.Invoke(name));

    public Sequence OnMark(Action<string> call)
    {
        Marked += call;
        return this;
    }

    internal override void Find(object ownerOrId, List<Tween> found)
    {
        var before = found.Count;
        base.Find(ownerOrId, found);
        if (found.Count > before)
            return;
        var movers = 0;
        foreach (var (tween, _) in parts)
        {
            if (tween is Pause)
                continue;
            movers++;
            tween.Find(ownerOrId, found);
        }
        // When all its parts are meant, so is the whole.
        if (movers == 0 || found.Count - before < movers)
            return;
        found.RemoveRange(before, found.Count - before);
        found.Add(this);
    }

    internal override void Refresh(bool forgetStart)
    {
        base.Refresh(forgetStart);
        RefreshParts(forgetStart);
    }

    private protected override void Drop()
    {
        base.Drop();
        foreach (var (tween, _) in parts)
            DropPart(tween);
    }

    private protected override void StopParts()
    {
        foreach (var (tween, _) in parts)
            StopPart(tween);
    }

    private protected override void EnterRound()
    {
        switch (LoopKind)
        {
            case Loops.Restart:
                Go(0, loud: false);
                RefreshParts(forgetStart: false);
                break;
            case Loops.Yoyo when Round % 2 == 0:
                RefreshParts(forgetStart: false);
                break;
            case Loops.Incremental:
                RefreshParts(forgetStart: true);
                break;
        }
    }

    private protected override void Show(int time, bool loud)
    {
        var target = Math.Clamp((int)MathF.Round(ShareAt(time) * Length), 0, Length);
        // Parts that start together all read their start values before any of them moves.
        if (told < 0)
            Go(0, loud);
        while (now != target && !IsOver)
            Go(NextBorder(target), loud);
    }

    private void RefreshParts(bool forgetStart)
    {
        now = 0;
        told = -1;
        foreach (var (tween, _) in parts)
            tween.Refresh(forgetStart);
    }

    private Sequence Put(int start, Tween tween)
    {
        CheckFree();
        if (tween.Parent is not null || tween == this)
            throw new InvalidOperationException("This tween is in a sequence already.");
        var end = start + tween.TotalLength;
        tween.Parent = this;
        var place = parts.Count;
        while (place > 0 && parts[place - 1].Start > start)
            place--;
        parts.Insert(place, (tween, start));
        last = start;
        Length = Math.Max(Length, end);
        return this;
    }

    /// <summary>The next moment on the way at which a part starts or ends: stepping on each of them keeps the order of all that happens, however long the frame was.</summary>
    private int NextBorder(int target)
    {
        var next = target;
        foreach (var (tween, start) in parts)
        {
            next = Nearer(start, next);
            next = Nearer(start + tween.TotalLength, next);
        }
        return Nearer(told, next);
    }

    private int Nearer(int border, int next) =>
        next > now
            ? border > now && border < next
                ? border
                : next
            : border < now && border > next
                ? border
                : next;

    private void Go(int time, bool loud)
    {
        if (time < now)
            GoBack(time);
        else
            GoForward(time, loud && time > told);
        now = time;
    }

    private void GoForward(int time, bool loud)
    {
        told = Math.Max(told, time);
        for (var i = 0; i < parts.Count && !IsOver; i++)
        {
            var (tween, start) = parts[i];
            // After a jump, what begins at that very moment is still to come.
            if (start > time || (start == time && !loud))
                break;
            if (!tween.IsOver && !tween.OwnerIsGone)
                tween.TryMoveTo(time - start, loud);
        }
    }

    private void GoBack(int time)
    {
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            var (tween, start) = parts[i];
            if (time < start + tween.TotalLength && !tween.OwnerIsGone)
                tween.MoveBack(time - start);
        }
    }
}
