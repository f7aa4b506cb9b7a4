using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Engine.Objects;

/// <summary>
/// The running game: it holds all objects and lets time pass in logic frames. Within a frame: scene change; pointer and keys; fixed steps;
/// start hooks, frame hooks; routines; tweens; late hooks; layout; end-of-frame routines; removal.
/// It needs no window: tests turn its clock by hand.
/// </summary>
public sealed partial class World : IHosted
{
    private const int MostFixedSteps = 5;

    private readonly HookList starts = new(),
        frames = new(),
        fixedSteps = new(),
        lateFrames = new();
    private readonly List<ILiving> doomed = [];
    private readonly Routines routines = new();
    private readonly PointerSystem pointer;
    private double owed,
        owedSteps;
    private float aspect,
        windowAspect;
    private bool wasLeftAlone;

    public World(float windowAspect = 16f / 9)
        : this(isAside: false, WithinReason(windowAspect)) { }

    private World(bool isAside, float aspect)
    {
        this.isAside = isAside;
        this.aspect = windowAspect = aspect;
        MakeCurrent();
        TweenRunner.ScopeOf = owner => (owner as Node ?? (owner as Component)?.Node)?.FindScope();
        pointer = new PointerSystem(this);
        Root = Node.Root("world");
        Scene = NewLayer("scene");
        Kept = NewLayer("kept");
        Fit();
    }

    public static World Current { get; private set; } = null!;

    public TweenRunner Tweens { get; } = new();

    public Node Root { get; }

    /// <summary>Where the present scene's objects stand; it goes with the scene.</summary>
    public Node Scene { get; private set; }

    /// <summary>What stands here survives scene changes and is drawn above all scenes.</summary>
    public Node Kept { get; }

    public string SceneName { get; private set; } = "";

    /// <summary>Size of the window's picture in pixels, for the few rules that ask for a certain device.</summary>
    public (int Width, int Height) ScreenPixels { get; set; } = (1920, 1080);

    public Vector2 CanvasSize => new(Painter.CanvasHeight * aspect, Painter.CanvasHeight);

    public float Aspect => aspect;

    public float WindowAspect
    {
        set => windowAspect = WithinReason(value);
    }

    public IInputSink Input => pointer;

    public PointerSystem Pointer => pointer;

    public bool WantsToQuit { get; private set; }

    public bool GoesOnUnseen { get; set; }

    public bool IsInBackground { get; private set; }

    public event Action? WentToBackground;
    public event Action? CameToForeground;

    /// <summary>Nobody has touched the game for a while, and no film or story goes on: the moment for work that might stop it for a frame or two.</summary>
    public event Action? LeftAlone;

    /// <summary>The old scene is gone, the new one not yet built.</summary>
    public event Action? SceneChanging;
    public event Action? SceneChanged;

    internal List<LayoutGroup> LayoutGroups { get; } = [];

    internal (string Name, Action<Node> Build)? NextScene { get; set; }

    public void Quit() => WantsToQuit = true;

    /// <summary>Takes a <see cref="Quit"/> back.</summary>
    public void StayOpen() => WantsToQuit = false;

    public void GoToBackground()
    {
        if (IsInBackground)
            return;
        IsInBackground = true;
        WentToBackground?.Invoke();
    }

    public void ComeToForeground()
    {
        if (!IsInBackground)
            return;
        IsInBackground = false;
        CameToForeground?.Invoke();
    }

    public bool Advance(double seconds)
    {
        // After a stall the lost time is dropped: a child should not see the game race.
        owed = Math.Min(owed + seconds, GameTime.FrameStep * 3);
        var ran = false;
        // A scene takes a moment to build. Until then the window shows its last picture, so the finished veil is drawn first.
        while (owed + 1e-6 >= GameTime.FrameStep && !(ran && NextScene is not null))
        {
            owed -= GameTime.FrameStep;
            Step();
            ran = true;
        }
        return ran;
    }

    /// <summary>One logic frame.</summary>
    public void Step()
    {
        var before = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(routines.Free);
        try
        {
            RunFrame();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(before);
        }
    }

    /// <summary>
    /// For what was built or placed after this frame's hooks and is to be seen in this very frame: the start hooks that are still due,
    /// then the late hooks below this object, then layouts.
    /// </summary>
    public void Settle(Node branch)
    {
        RunStarts();
        foreach (var component in branch.AllBelow<Component>().Where(component => component.IsActive))
            component.Late();
        LayoutGroup.PlaceAll();
    }

    public void Paint(DrawList list, float pixelsPerUnit) => Painter.PaintAll(this, list, pixelsPerUnit);

    private static float WithinReason(float aspect) => Math.Clamp(aspect, 4f / 3, 13f / 6);

    private void RunFrame()
    {
        var gameStep = GameTime.FrameStep * GameTime.Scale;
        GameTime.Frame++;
        GameTime.Real += GameTime.FrameStep;
        GameTime.Now += gameStep;

        if (NextScene is { } next)
            Change(next.Name, next.Build);
        // What happens in a preview is nobody's touch.
        if (pointer.HandOut() && !isAside)
            IdlePace.NoteTouch();
        if (IdlePace.IsStill && !wasLeftAlone)
            LeftAlone?.Invoke();
        wasLeftAlone = IdlePace.IsAlone && (wasLeftAlone || IdlePace.IsStill);

        owedSteps = Math.Min(owedSteps + gameStep, GameTime.FixedStep * MostFixedSteps);
        while (owedSteps + 1e-6 >= GameTime.FixedStep)
        {
            owedSteps -= GameTime.FixedStep;
            RunStarts();
            fixedSteps.Run(component => component.Fixed());
            Routines.Current.RunFixedStep();
            if (GameTime.Scale == 0)
                owedSteps = 0;
        }

        RunStarts();
        frames.Run(component => component.Frame());
        Routines.Current.RunFrame();
        Tweens.Step(GameTime.FrameStep * GameTime.Scale, GameTime.FrameStep);
        lateFrames.Run(component => component.Late());
        LayoutGroup.PlaceAll();
        Routines.Current.RunEndOfFrame();
        Remove();
    }

    /// <summary>Start hooks may make new objects, whose start hooks follow at once.</summary>
    private void RunStarts()
    {
        for (var round = 0; round < 20 && !starts.IsEmpty; round++)
            starts.Run(component => component.Begin(), once: true);
    }

    private void Change(string name, Action<Node> build)
    {
        NextScene = null;
        GameTime.Scale = 1;
        Scene.Destroy();
        pointer.Forget();
        Remove();
        SceneName = name;
        aspect = windowAspect;
        Fit();
        SceneChanging?.Invoke();
        Scene = NewLayer("scene");
        Scene.MoveFirst();
        Fit();
        try
        {
            build(Scene);
        }
        catch (Exception error)
        {
            Log.Error($"Scene \"{name}\" could not be built", error);
        }
        SceneChanged?.Invoke();
    }

    private Node NewLayer(string name)
    {
        var node = new Node(name, Root);
        node.Add<Layer>();
        return node;
    }

    private void Fit()
    {
        foreach (var node in (Node[])[Root, Scene, Kept])
            node.Size = CanvasSize;
    }

    internal void Enter(Component component)
    {
        var hooks = component.Hooks;
        if (!component.WasStarted)
            starts.Add(component);
        if (hooks.Frame)
            frames.Add(component);
        if (hooks.FixedStep)
            fixedSteps.Add(component);
        if (hooks.LateFrame)
            lateFrames.Add(component);
    }

    internal void Doom(ILiving thing) => doomed.Add(thing);

    private void Remove()
    {
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i] is Node node)
                node.End();
            else if (doomed[i] is Component component)
            {
                component.End();
                component.Node.Drop(component);
            }
        }
        doomed.Clear();
    }
}
