/*
 * Keeps the continuations of waiting code and resumes them on the game thread. An awaiter hands
 * its continuation to Add, which files it under the moment it waits for; RunFrame, RunFixedStep
 * and RunEndOfFrame each go through their own list. Only the queue behind Post is made for other
 * threads. The lists share one spare, so one run must end before another begins.
 */
using System.Collections.Concurrent;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Time;

/// <summary>Resumes what waits, at the right moment of each frame and in the order in which the routines were started.</summary>
public sealed class Routines
{
    /// <summary>
    /// List.Sort may swap equal items, so Sequence keeps the waits of one routine in the order they
    /// were made.
    /// </summary>
    private static readonly Comparison<Waiter> ByStart = (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Sequence.CompareTo(b.Sequence);

    private readonly ConcurrentQueue<Action> posted = new();
    private List<Waiter> frame = [],
        endOfFrame = [],
        fixedStep = [],
        spare = [];
    private long started,
        sequence;

    public static Routines Current { get; internal set; } = new();

    /// <summary>For code that no routine runs, such as the handler of a tap.</summary>
    internal Routine.Context Free => field ??= new(this, null);

    public Routine Start(Component? owner, Scope? scope, Func<Task> body)
    {
        // The number is given before the body runs, so routines started inside it come later in
        // the order.
        var routine = new Routine(this, owner, scope, ++started);
        routine.Begin(body);
        return routine;
    }

    /// <summary>From any thread: runs on the game thread in the next frame.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    internal void Add(Wait.Kind kind, double until, Func<bool>? condition, Action goOn)
    {
        // Read while the waiting code still runs. Code without a routine gets the highest order
        // and so goes last.
        var routine = Routine.Current;
        var list = kind switch
        {
            Wait.Kind.EndOfFrame => endOfFrame,
            Wait.Kind.FixedStep => fixedStep,
            _ => frame,
        };
        list.Add(new Waiter(routine, routine?.Number ?? long.MaxValue, ++sequence, kind, until, condition, goOn, GameTime.Frame));
    }

    internal void RunFrame()
    {
        // The count is taken once, so what these actions post waits for the next frame.
        for (var count = posted.Count; count > 0 && posted.TryDequeue(out var action); count--)
            Routine.Resume(null, action);
        Run(ref frame);
    }

    internal void RunEndOfFrame() => Run(ref endOfFrame);

    internal void RunFixedStep() => Run(ref fixedStep);

    private void Run(ref List<Waiter> list)
    {
        if (list.Count == 0)
            return;
        var now = list;
        // Resumed code adds its next wait to the fresh list, so a loop of waits goes round once
        // per run, not for ever.
        list = spare;
        if (now.Count > 1)
            now.Sort(ByStart);
        foreach (var waiter in now)
        {
            if (waiter.Routine is { IsOver: true })
                continue;
            try
            {
                // A condition is foreign code and may throw; that ends its routine and leaves the
                // other waiters untouched.
                if (!IsDue(waiter))
                {
                    list.Add(waiter);
                    continue;
                }
            }
            catch (Exception error)
            {
                Routine.Fail(waiter.Routine, error);
                continue;
            }
            Routine.Resume(waiter.Routine, waiter.GoOn);
        }
        now.Clear();
        spare = now;
    }

    /// <summary>
    /// Time alone is not enough: even a wait of 0 seconds lasts until a later frame than the one it
    /// began in.
    /// </summary>
    private static bool IsDue(in Waiter waiter) =>
        waiter.Kind switch
        {
            // A hair of tolerance, so that 0.1 s are three frames in spite of rounding.
            Wait.Kind.Seconds => GameTime.Now + 1e-5 >= waiter.Until && GameTime.Frame > waiter.Since,
            Wait.Kind.RealSeconds => GameTime.Real + 1e-5 >= waiter.Until && GameTime.Frame > waiter.Since,
            Wait.Kind.Frame => GameTime.Frame > waiter.Since,
            Wait.Kind.Condition => waiter.Condition!(),
            _ => true,
        };

    private readonly record struct Waiter(
        Routine? Routine,
        long Order,
        long Sequence,
        Wait.Kind Kind,
        double Until,
        Func<bool>? Condition,
        Action GoOn,
        long Since
    );
}
