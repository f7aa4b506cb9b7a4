using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

public enum TweenEnding
{
    None,
    Completed,

    /// <summary>Killed by the game.</summary>
    Stopped,

    /// <summary>What it moved is gone, or its question or scene has ended: it tells nobody.</summary>
    Dropped,
}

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
/// Options are chained (see <see cref="TweenOptions"/>), starting values are read when it first moves.
/// </summary>
public abstract partial class Tween
{
    public const int Endless = 0;

    /// <summary>A frame, and every time of up to four decimals, is a whole number of ticks: no rounding error ever costs a frame.</summary>
    internal const int TicksPerSecond = 30_000;

    private const int Frame = TicksPerSecond / 30;

    private protected readonly TweenRunner runner = TweenRunner.Current;
    private Action? goOn;
    private TweenEnding ending;
    private long elapsed;
    private int length, delay, round, rounds = 1;
    private Loops loops;
    private bool started, begun, roundOver, finished, goingBack;

    private protected Tween(ILiving? owner, float seconds)
    {
        SetOwner(owner);
        length = Ticks(seconds);
        runner.Add(this);
    }

    /// <summary>When it is gone, the tween ends without a word.</summary>
    public ILiving? Owner { get; private set; }

    /// <summary>What it belongs to beside its owner: one question of a game, for instance.</summary>
    public object? Scope { get; private set; }

    public object? Id { get; internal set; }

    public bool Paused { get; set; }

    /// <summary>How fast its time runs; 1 is normal.</summary>
    public float Speed { get; set; } = 1;

    public TweenEnding Ending => ending != TweenEnding.None ? ending : finished ? TweenEnding.Completed : TweenEnding.None;

    public bool IsOver => Ending != TweenEnding.None;

    /// <summary>Seconds of one round, without the delay.</summary>
    public float Seconds => length / (float)TicksPerSecond;

    internal Sequence? Parent { get; set; }

    internal Ease Curve { get; set; } = Ease.Default;

    internal bool UsesRealTime { get; set; }

    internal int DelayLength
    {
        set
        {
            CheckFree();
            delay = value;
        }
    }

    internal event Action? Started, Updated, Stepped, Completed, Ended;

    private protected int Length { get => length; set => length = value; }

    private protected int Round => round;

    private protected Loops LoopKind => loops;

    private protected bool IsEndless => rounds == Endless;

    /// <summary>Delay and all rounds together.</summary>
    internal int TotalLength => rounds != Endless ? delay + rounds * length : throw new InvalidOperationException("An endless tween can't be a part of a sequence.");

    internal void SetLoops(int times, Loops kind)
    {
        CheckFree();
        rounds = Math.Max(times, Endless);
        loops = kind;
    }

    internal void SetOwner(ILiving? owner)
    {
        Owner = owner;
        Scope = TweenRunner.ScopeOf?.Invoke(owner);
    }

    internal static int Ticks(float seconds) => (int)Math.Round(Math.Max(0, seconds) * (double)TicksPerSecond);

    /// <summary>Stops it where it stands, or with <paramref name="complete"/> at its end (an endless one at the end of its round).</summary>
    public void Kill(bool complete = false)
    {
        if (IsOver) return;
        runner.Lift();
        if (complete)
        {
            if (rounds == Endless) rounds = round + 1;
            MoveTo(TotalLength, loud: true);
        }
        if (!IsOver) Stop(tellsEnd: true);
        runner.Lay();
    }

    /// <summary>Puts it at this time (delay included) without calling back for what lies between.</summary>
    public void JumpTo(float seconds)
    {
        if (IsOver) return;
        var time = Ticks(seconds);
        runner.Lift();
        if (time < elapsed) MoveBack(time);
        else MoveTo(time, loud: false);
        elapsed = time;
        runner.Lay();
    }

    /// <summary>Calls once when the tween has completed or was killed, at once if that is so already; never when it was dropped.</summary>
    public void WhenOver(Action call)
    {
        if (Ending is TweenEnding.Completed or TweenEnding.Stopped) call();
        else goOn += call;
    }

    internal void Step(int gameTicks, int realTicks)
    {
        if (IsOver || Paused) return;
        if (IsLost)
        {
            Drop();
            return;
        }
        var ticks = (int)Math.Round((UsesRealTime ? realTicks : gameTicks) * Speed);
        if (ticks <= 0) return;
        elapsed += ticks;
        TryMoveTo(elapsed, loud: true);
    }

    /// <summary>Ends it without a word to the game.</summary>
    internal virtual void Drop()
    {
        ending = TweenEnding.Dropped;
        Started = Updated = Stepped = Completed = Ended = goOn = null;
    }

    /// <summary>Whether it outlives its scene.</summary>
    internal virtual bool LivesOn => Owner.IsAlive();

    internal virtual int CountOwners(Func<ILiving, bool> which) => Owner is not null && which(Owner) ? 1 : 0;

    /// <summary>Whether nothing is left that it could move.</summary>
    internal virtual bool IsLost => Owner is { Alive: false };

    internal virtual bool BelongsTo(ILiving owner) => ReferenceEquals(Owner, owner);

    /// <summary>Adds itself, or those of its parts, that have this owner or id.</summary>
    internal virtual void Find(object ownerOrId, List<Tween> found)
    {
        if (ownerOrId is ILiving owner ? BelongsTo(owner) : Equals(Id, ownerOrId)) found.Add(this);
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
            Log.Error($"A tween of {OwnerName} was stopped", e);
            Kill();
        }
    }

    /// <summary>Goes on to a time counted from its start, delay included.</summary>
    /// <param name="loud">Whether the game's callbacks run.</param>
    internal void MoveTo(long time, bool loud)
    {
        if (loud && !started && (time >= delay || StartsBeforeDelay))
        {
            started = true;
            Run(Started);
        }
        if (time < delay || IsOver) return;
        if (!begun)
        {
            begun = true;
            if (rounds == Endless && length == 0) length = Frame;
            Begin();
        }
        var inside = time - delay;
        while (!IsOver)
        {
            if (roundOver)
            {
                if (inside <= (round + 1L) * length && length > 0) return;
                roundOver = false;
                round++;
                EnterRound();
            }
            var at = (int)Math.Min(inside - (long)round * length, length);
            Place(at, loud);
            if (loud) Run(Updated);
            if (at < length || IsOver) return;
            EndRound(loud);
        }
    }

    /// <summary>Goes back to a time, without callbacks.</summary>
    internal void MoveBack(long time)
    {
        if (!begun) return;
        finished = roundOver = false;
        goingBack = true;
        var inside = Math.Max(0, time - delay);
        while (round > 0 && inside < (long)round * length)
        {
            Place(0, loud: false);
            round--;
            Place(length, loud: false);
        }
        Place((int)Math.Min(inside - (long)round * length, length), loud: false);
        goingBack = false;
    }

    /// <summary>Makes it ready to run anew within the next round of its sequence.</summary>
    internal virtual void Refresh(bool forgetStart)
    {
        started = finished = roundOver = false;
        round = 0;
        if (forgetStart) begun = false;
    }

    private protected virtual bool StartsBeforeDelay => false;

    /// <summary>Reads the starting values.</summary>
    private protected virtual void Begin() { }

    /// <summary>Shows the state at a time within a round.</summary>
    private protected abstract void Show(int time, bool loud);

    /// <summary>A further round begins.</summary>
    private protected virtual void EnterRound() { }

    private protected virtual void StopParts() { }

    private protected void StopPart(Tween part)
    {
        if (!part.IsOver) part.Stop(tellsEnd: part.started);
    }

    /// <summary>The share of the way at a time within a round, bent by the ease; exactly 0 and 1 at the ends.</summary>
    private protected float ShareAt(int time)
    {
        if (length == 0) return goingBack ? 0 : 1;
        var share = Curve.At(time / (float)length);
        if (time == 0 && MathF.Abs(share) < 0.0001f) share = 0;
        if (time == length && MathF.Abs(share - 1) < 0.0001f) share = 1;
        return share;
    }

    /// <summary>A sequence has laid its parts out by their times.</summary>
    private protected void CheckFree()
    {
        if (Parent is not null) throw new InvalidOperationException("Set delay and loops before the tween is put into a sequence.");
    }

    private string OwnerName => Owner?.ToString() ?? "nobody";

    private void Place(int at, bool loud) => Show(loops == Loops.Yoyo && round % 2 == 1 ? length - at : at, loud);

    private void EndRound(bool loud)
    {
        roundOver = true;
        if (loud) Run(Stepped);
        if (rounds == Endless || round < rounds - 1 || IsOver) return;
        finished = true;
        if (!loud) return;
        Run(Completed);
        Run(Ended);
        GoOn();
    }

    private void Stop(bool tellsEnd)
    {
        ending = TweenEnding.Stopped;
        StopParts();
        if (tellsEnd) Run(Ended);
        GoOn();
    }

    private void GoOn()
    {
        var call = goOn;
        goOn = null;
        Run(call);
    }

    private void Run(Action? call)
    {
        if (call is null) return;
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error($"A callback of a tween of {OwnerName} failed", e);
        }
    }
}
