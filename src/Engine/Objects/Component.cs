using System.Reflection;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Objects;

/// <summary>
/// A piece of behaviour on a <see cref="Objects.Node"/>. Order of its hooks: created (inside the call that adds it or first activates its node),
/// enabled, started (before its first frame), then frame after frame; disabled, destroyed.
/// </summary>
public abstract class Component : ILiving
{
    private bool enabled = true,
        isEnding;
    private List<Routine>? routines;

    /// <summary>The object this belongs to.</summary>
    public Node Node { get; internal set; } = null!;

    public bool Alive { get; private set; } = true;

    /// <summary>Switched off, it gets no frames, is not drawn, takes no taps, and its routines end.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            Refresh();
        }
    }

    /// <summary>Enabled, and so is everything above it.</summary>
    public bool IsActive { get; private set; }

    internal bool WasCreated { get; private set; }

    /// <summary>Its start hook has run, or it has none. No frame comes before that.</summary>
    internal bool WasStarted { get; private set; }

    internal Hooks Hooks => Hooks.Of(GetType());

    /// <summary>Runs an async method that ends with this component. It runs to its first wait before this returns.</summary>
    public Routine Run(Func<Task> body) => Run(body, Node.FindScope());

    /// <summary>As <see cref="Run(Func{Task})"/>, but in a scope of the caller's choice; null outlives questions.</summary>
    public Routine Run(Func<Task> body, Scope? scope)
    {
        var routine = Routines.Current.Start(this, scope, body);
        if (routine.IsOver)
            return routine;
        // Not IsActive: that is still to come in the created hook.
        if (!enabled || !Node.IsActive)
            routine.Stop();
        routines?.RemoveAll(r => r.IsOver);
        (routines ??= []).Add(routine);
        return routine;
    }

    /// <summary>Calls back after some game seconds, unless this component is gone by then.</summary>
    public Routine After(double seconds, Action action) =>
        Run(async () =>
        {
            await Wait.Seconds(seconds);
            action();
        });

    public void StopAllRoutines()
    {
        if (routines is not { } old)
            return;
        routines = null;
        foreach (var routine in old)
            routine.Stop();
    }

    /// <summary>Takes effect at the end of the frame.</summary>
    public void Destroy() => World.Current.Doom(this);

    public T? Get<T>()
        where T : class => Node.Get<T>();

    protected virtual void OnCreated() { }

    protected virtual void OnStart() { }

    protected virtual void OnFrame() { }

    protected virtual void OnFixedStep() { }

    /// <summary>After all frame hooks, routines and tweens.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    public override string ToString() => Node is null ? GetType().Name : $"{GetType().Name} on {Node.PathName}";

    internal void Create()
    {
        if (WasCreated)
            return;
        WasCreated = true;
        WasStarted = !Hooks.Start;
        Guard(OnCreated);
    }

    /// <summary>Brings the active state in line with the node's; runs the hooks that follow from it.</summary>
    internal void Refresh()
    {
        // Nothing that its last hooks do brings it back.
        var active = enabled && !isEnding && WasCreated && Node.IsActive;
        if (active == IsActive)
            return;
        IsActive = active;
        if (active)
        {
            World.Current.Enter(this);
            Guard(OnEnabled);
        }
        else
        {
            StopAllRoutines();
            Guard(OnDisabled);
        }
    }

    internal void Begin()
    {
        if (WasStarted || !IsActive)
            return;
        WasStarted = true;
        Guard(OnStart);
    }

    // Written out, since a delegate for each call would make garbage in every frame.
    internal void Frame()
    {
        if (!WasStarted)
            return;
        try
        {
            OnFrame();
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    internal void Fixed()
    {
        if (!WasStarted)
            return;
        try
        {
            OnFixedStep();
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    internal void Late()
    {
        if (!WasStarted)
            return;
        try
        {
            OnLateFrame();
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    internal void End()
    {
        if (isEnding)
            return;
        isEnding = true;
        if (IsActive)
        {
            IsActive = false;
            StopAllRoutines();
            Guard(OnDisabled);
        }
        if (WasCreated)
            Guard(OnDestroyed);
        StopAllRoutines();
        Alive = false;
    }

    private void Guard(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    private void Report(Exception error) => Log.Error($"{this} failed", error);
}

/// <summary>Which of the repeated hooks a component class really has, so that only those are called.</summary>
internal sealed record Hooks(bool Start, bool Frame, bool FixedStep, bool LateFrame)
{
    private static readonly Dictionary<Type, Hooks> Known = [];

    public static Hooks Of(Type type)
    {
        if (Known.TryGetValue(type, out var hooks))
            return hooks;
        return Known[type] = new Hooks(
            Has(type, "OnStart"),
            Has(type, "OnFrame"),
            Has(type, "OnFixedStep"),
            Has(type, "OnLateFrame")
        );
    }

    private static bool Has(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
}
