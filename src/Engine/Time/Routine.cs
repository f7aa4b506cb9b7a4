using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;

namespace Brelvox.Engine.Time;

/// <summary>
/// An async method that runs on the game thread and belongs to someone. It runs to its first wait inside the call that starts it.
/// When it is stopped, or its owner is switched off or gone, it is simply never resumed: also its "finally" parts do not run.
/// </summary>
public sealed class Routine
{
    private readonly Component? owner;
    private readonly Scope? scope;
    private readonly Context context;
    private List<(Routine? Waiting, Action GoOn)>? waiting;
    private bool wasCutOff;

    internal Routine(Routines home, Component? owner, Scope? scope, long number)
    {
        this.owner = owner;
        this.scope = scope;
        Number = number;
        context = new Context(home, this);
    }

    /// <summary>The routine whose code is running right now.</summary>
    public static Routine? Current => (SynchronizationContext.Current as Context)?.Routine;

    /// <summary>Its place in the order in which routines were started.</summary>
    internal long Number { get; }

    /// <summary>True once it has come to its end, failed or was cut off.</summary>
    public bool IsOver =>
        HasEnded || wasCutOff || scope is { HasEnded: true } || owner is { Alive: false } or { Node.IsGoing: true };

    /// <summary>True when it was cut off before its end.</summary>
    public bool WasStopped => IsOver && !HasEnded;

    /// <summary>It has come to its end, or failed. One that stops itself still runs on to its next wait, and may end before it.</summary>
    internal bool HasEnded { get; private set; }

    public void Stop() => wasCutOff = true;

    /// <summary>Waits until it has ended. Who waits for a routine that is stopped waits for ever.</summary>
    public Wait.Awaiter GetAwaiter() => new(Wait.Kind.Routine, 0, null, this);

    internal void Begin(Func<Task> body) => Do(() => _ = Drive(body));

    internal void GoOn(Action next)
    {
        if (!IsOver)
            Do(next);
    }

    internal void WhenOver(Routine? waiter, Action goOn) => (waiting ??= []).Add((waiter, goOn));

    private async Task Drive(Func<Task> body)
    {
        try
        {
            await body();
        }
        catch (Exception error)
        {
            Log.Error($"A routine of {owner?.ToString() ?? "nobody"} failed", error);
        }
        End();
    }

    private void End()
    {
        HasEnded = true;
        if (waiting is not { } others)
            return;
        waiting = null;
        foreach (var (waiter, goOn) in others)
            Resume(waiter, goOn);
    }

    /// <summary>Goes on with code that waited, if its routine still may.</summary>
    internal static void Resume(Routine? routine, Action goOn)
    {
        if (routine is null)
            DoIn(Routines.Current.Free, goOn);
        else
            routine.GoOn(goOn);
    }

    /// <summary>A condition that code waits for has failed: that code goes no further.</summary>
    internal static void Fail(Routine? routine, Exception error)
    {
        Log.Error($"What {routine?.owner?.ToString() ?? "nobody"} waits for failed", error);
        routine?.End();
    }

    private void Do(Action part) => DoIn(context, part);

    private static void DoIn(Context context, Action part)
    {
        var before = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(context);
        try
        {
            Guard(part);
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(before);
        }
    }

    private static void Guard(Action part)
    {
        try
        {
            part();
        }
        catch (Exception error)
        {
            Log.Error("Code that had waited failed", error);
        }
    }

    /// <summary>Brings the end of real work elsewhere (a request, a file) back to the game thread, and drops it when the routine is gone.</summary>
    /// <param name="home">Whichever world is current at the moment that the work ends, it is this one that goes on.</param>
    internal sealed class Context(Routines home, Routine? routine) : SynchronizationContext
    {
        public Routine? Routine => routine;

        public override void Post(SendOrPostCallback d, object? state) => home.Post(() => Resume(routine, () => d(state)));

        public override void Send(SendOrPostCallback d, object? state) =>
            throw new NotSupportedException("The game thread is never blocked.");

        public override SynchronizationContext CreateCopy() => this;
    }
}
