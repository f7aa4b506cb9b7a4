using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

public enum Loops
{
    /// <summary>Each round begins again at the first start values.</summary>
    Restart,

    /// <summary>There and back; each way is a round.</summary>
    Yoyo,

    /// <summary>Each round goes on from where the last one ended.</summary>
    Incremental,
}

/// <summary>
/// A change that spreads over some time. It runs by itself from the next step on and is never used twice.
/// Options are chained (see <see cref="TweenOptions"/>); starting values are read when it first moves.
/// Wait for it with <c>await tween</c>.
/// </summary>
public abstract partial class Tween
{
    public const int Endless = 0;

    /// <summary>A frame, and every time of up to four decimals, is a whole number of ticks: no rounding error ever costs a frame.</summary>
    internal const int TicksPerSecond = 30_000;

    private const int Frame = TicksPerSecond / 30;

    private protected readonly TweenRunner runner = TweenRunner.Current;
    private readonly Scope? scope;
    private long elapsed;
    private int delay,
        round,
        rounds = 1;
    private bool started,
        begun,
        roundOver,
        finished,
        stopped,
        completing,
        goingBack;

    private protected Tween(ILiving owner, float seconds)
    {
        Owner = owner;
        scope = TweenRunner.ScopeOf?.Invoke(owner);
        Length = Ticks(seconds);
        runner.Add(this);
    }

    internal event Action? Started,
        Updated,
        Stepped,
        Completed,
        Ended;

    /// <summary>When it is gone, or its question has ended, the tween ends without a word.</summary>
    public ILiving Owner { get; }

    public object? Id { get; internal set; }

    public bool Paused { get; set; }

    /// <summary>How fast its time runs; 1 is normal.</summary>
    public float Speed { get; set; } = 1;

    public bool IsOver => stopped || finished;

    /// <summary>True when it ran to its end.</summary>
    public bool HasCompleted => finished;

    internal Ease Curve { get; set; } = Ease.Default;

    internal bool UsesRealTime { get; set; }

    /// <summary>Not heeded in a part of a sequence.</summary>
    internal int FramesPerStep { get; set; } = 1;

    internal Sequence? Parent { get; set; }

    internal int Delay
    {
        set
        {
            CheckFree();
            delay = value;
        }
    }

    /// <summary>Delay and all rounds together.</summary>
    internal int TotalLength =>
        rounds != Endless
            ? delay + rounds * Length
            : throw new InvalidOperationException("An endless tween can't be a part of a sequence.");

    internal bool OwnerIsGone => !Owner.Alive || (Owner as Node ?? (Owner as Component)?.Node) is { IsGoing: true };

    private bool IsLost => OwnerIsGone || scope is { HasEnded: true };

    /// <summary>Of one round, in ticks.</summary>
    private protected int Length { get; set; }

    private protected int Round => round;

    private protected Loops LoopKind { get; private set; }

    private protected virtual bool StartsBeforeDelay => false;

    internal static int Ticks(float seconds) => (int)Math.Round(Math.Max(0, seconds) * (double)TicksPerSecond);

    /// <summary>A routine goes on in the frame after the end, so that waits add up exactly; also when the tween was killed or what it moved is gone.</summary>
    public Wait.Awaiter GetAwaiter() => Wait.Until(() => IsOver).GetAwaiter();

    /// <summary>Stops it where it stands, or with <paramref name="complete"/> at its end (an endless one at the end of its round).</summary>
    public void Kill(bool complete = false)
    {
        // On the way to its end it may be told again, by its own callback.
        if (IsOver || complete && completing)
            return;
        runner.Lift();
        if (complete)
        {
            completing = true;
            if (rounds == Endless)
                rounds = round + 1;
            TryMoveTo(TotalLength, loud: true);
            // It stood there already, at the end of a round.
            if (!IsOver)
                Finish(loud: true);
        }
        if (!IsOver)
            Stop(tellsEnd: true);
        runner.Lay();
    }

    /// <summary>Puts it at this time (delay included) without calling back for what lies between.</summary>
    public void JumpTo(float seconds)
    {
        if (IsOver)
            return;
        var time = Ticks(seconds);
        runner.Lift();
        if (time < elapsed)
        {
            MoveBack(0);
            Refresh(forgetStart: false);
        }
        TryMoveTo(time, loud: false);
        elapsed = time;
        runner.Lay();
    }

    internal void SetLoops(int times, Loops kind)
    {
        CheckFree();
        rounds = Math.Max(times, Endless);
        LoopKind = kind;
    }

    internal void Step(int gameTicks, int realTicks)
    {
        if (IsOver)
            return;
        if (IsLost)
        {
            Drop();
            return;
        }
        if (Paused)
            return;
        var ticks = (int)Math.Round((UsesRealTime ? realTicks : gameTicks) * Speed);
        if (ticks <= 0)
            return;
        elapsed += ticks;
        if (FramesPerStep == 1)
            TryMoveTo(elapsed, loud: true);
        else if (IdlePace.IsDue(FramesPerStep))
            TryMoveTo(elapsed - elapsed % (FramesPerStep * Frame), loud: true);
    }

    /// <summary>Adds itself, or those of its parts, that have this owner or id.</summary>
    internal virtual void Find(object ownerOrId, List<Tween> found)
    {
        if (ReferenceEquals(Owner, ownerOrId) || Equals(Id, ownerOrId))
            found.Add(this);
    }

    /// <summary>Like <see cref="MoveTo"/>; a value that can't be read or set ends this tween and no other.</summary>
    internal void TryMoveTo(long time, bool loud)
    {
        try
        {
            MoveTo(time, loud);
        }
        catch (Exception e)
        {
            Log.Error($"A tween of {Owner} was stopped", e);
            Kill();
        }
    }

    /// <summary>Goes on to a time counted from its start, delay included.</summary>
    /// <param name="loud">Whether the game's callbacks run.</param>
    internal void MoveTo(long time, bool loud)
    {
        if (!started && (time >= delay || StartsBeforeDelay))
        {
            started = true;
            if (loud)
                Run(Started);
        }
        if (time < delay || IsOver)
            return;
        if (!begun)
        {
            begun = true;
            if (rounds == Endless && Length == 0)
                Length = Frame;
            Begin();
        }
        var inside = time - delay;
        while (!IsOver)
        {
            if (roundOver)
            {
                if (inside <= (round + 1L) * Length && Length > 0)
                    return;
                roundOver = false;
                round++;
                EnterRound();
            }
            var at = (int)Math.Min(inside - (long)round * Length, Length);
            Place(at, loud);
            if (loud)
                Run(Updated);
            if (at < Length || IsOver)
                return;
            EndRound(loud);
        }
    }

    /// <summary>Goes back to a time, without callbacks.</summary>
    internal void MoveBack(long time)
    {
        if (!begun)
            return;
        finished = roundOver = false;
        goingBack = true;
        var inside = Math.Max(0, time - delay);
        while (round > 0 && inside < (long)round * Length)
        {
            Place(0, loud: false);
            round--;
            Place(Length, loud: false);
        }
        Place((int)Math.Min(inside - (long)round * Length, Length), loud: false);
        goingBack = false;
    }

    /// <summary>Makes it ready to run anew within the next round of its sequence.</summary>
    internal virtual void Refresh(bool forgetStart)
    {
        started = finished = roundOver = false;
        round = 0;
        if (forgetStart)
            begun = false;
    }

    /// <summary>Reads the starting values.</summary>
    private protected virtual void Begin() { }

    /// <summary>Shows the state at a time within a round.</summary>
    private protected abstract void Show(int time, bool loud);

    /// <summary>A further round begins.</summary>
    private protected virtual void EnterRound() { }

    /// <summary>Ends it without a word to the game.</summary>
    private protected virtual void Drop() => stopped = true;

    private protected virtual void StopParts() { }

    private protected void DropPart(Tween part) => part.Drop();

    private protected void StopPart(Tween part)
    {
        if (!part.IsOver)
            part.Stop(tellsEnd: part.started);
    }

    /// <summary>The share of the way at a time within a round, bent by the ease; exactly 0 and 1 at the ends.</summary>
    private protected float ShareAt(int time)
    {
        if (Length == 0)
            return goingBack ? 0 : 1;
        var share = Curve.At(time / (float)Length);
        if (time == 0 && MathF.Abs(share) < 0.0001f)
            return 0;
        if (time == Length && MathF.Abs(share - 1) < 0.0001f)
            return 1;
        return share;
    }

    /// <summary>A sequence has laid its parts out by their times.</summary>
    private protected void CheckFree()
    {
        if (Parent is not null)
            throw new InvalidOperationException("Set delay, loops and parts before the tween is put into a sequence.");
        if (finished)
            throw new InvalidOperationException("This tween has ended already.");
    }

    private void Place(int at, bool loud) => Show(LoopKind == Loops.Yoyo && round % 2 == 1 ? Length - at : at, loud);

    private void EndRound(bool loud)
    {
        roundOver = true;
        if (loud)
            Run(Stepped);
        if (rounds != Endless && round >= rounds - 1 && !IsOver)
            Finish(loud);
    }

    private void Finish(bool loud)
    {
        finished = true;
        if (!loud)
            return;
        Run(Completed);
        Run(Ended);
    }

    private void Stop(bool tellsEnd)
    {
        stopped = true;
        StopParts();
        if (tellsEnd)
            Run(Ended);
    }

    private void Run(Action? call)
    {
        if (call is null || IsLost)
            return;
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error($"A callback of a tween of {Owner} failed", e);
        }
    }
}
