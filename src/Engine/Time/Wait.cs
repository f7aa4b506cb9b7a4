using System.Runtime.CompilerServices;

namespace Brelvox.Engine.Time;

/// <summary>What a routine can wait for: <c>await Wait.Seconds(0.5f);</c></summary>
public readonly struct Wait
{
    private readonly Kind kind;
    private readonly double until;
    private readonly Func<bool>? condition;

    private Wait(Kind kind, double until = 0, Func<bool>? condition = null)
    {
        this.kind = kind;
        this.until = until;
        this.condition = condition;
    }

    internal enum Kind
    {
        Frame,
        Seconds,
        RealSeconds,
        Condition,
        EndOfFrame,
        FixedStep,
        Routine,
    }

    /// <summary>Until the next frame.</summary>
    public static Wait Frame() => new(Kind.Frame);

    /// <summary>Until this frame's layout is done: places can be read then.</summary>
    public static Wait EndOfFrame() => new(Kind.EndOfFrame);

    /// <summary>Until the next fixed step has run.</summary>
    public static Wait FixedStep() => new(Kind.FixedStep);

    /// <summary>Game seconds: they stand still during a pause.</summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, GameTime.Now + seconds);

    public static Wait RealSeconds(double seconds) => new(Kind.RealSeconds, GameTime.Real + seconds);

    /// <summary>Until it holds, looked at once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, 0, condition);

    /// <summary>Until what is started here has called back: <c>await Wait.Callback(done => window.Show(done));</c></summary>
    public static async Task Callback(Action<Action> start)
    {
        var isDone = false;
        start(() => isDone = true);
        await Until(() => isDone);
    }

    public static async Task Frames(int count)
    {
        for (var i = 0; i < count; i++)
            await Frame();
    }

    /// <summary>Until all have ended.</summary>
    public static async Task All(params Routine[] routines)
    {
        foreach (var routine in routines)
            await routine;
    }

    public Awaiter GetAwaiter() => new(kind, until, condition, null);

    public readonly struct Awaiter : ICriticalNotifyCompletion
    {
        private readonly Kind kind;
        private readonly double until;
        private readonly Func<bool>? condition;
        private readonly Routine? routine;

        internal Awaiter(Kind kind, double until, Func<bool>? condition, Routine? routine)
        {
            this.kind = kind;
            this.until = until;
            this.condition = condition;
            this.routine = routine;
        }

        public bool IsCompleted =>
            kind switch
            {
                Kind.Routine => routine!.HasEnded,
                Kind.Condition => condition!(),
                _ => false,
            };

        public void GetResult() { }

        public void OnCompleted(Action continuation) => UnsafeOnCompleted(continuation);

        public void UnsafeOnCompleted(Action continuation)
        {
            if (kind == Kind.Routine)
                routine!.WhenOver(Routine.Current, continuation);
            else
                Routines.Current.Add(kind, until, condition, continuation);
        }
    }
}
