using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>Moves all tweens on, once a frame, in the order they were made: of two on one value the later made wins.</summary>
public sealed class TweenRunner
{
    private readonly List<Tween> tweens = [];
    private readonly List<ILayer> layers = [];
    private int lifted;

    /// <summary>Where new tweens go.</summary>
    public static TweenRunner Current { get; set; } = new();

    /// <summary>Tells what a new tween of this owner ends with.</summary>
    public static Func<ILiving, Scope?>? ScopeOf { get; set; }

    /// <summary>The same in every run, so that a scripted play always gives the same pictures.</summary>
    internal Random Random { get; } = new(1);

    /// <summary>Lets time pass. Tweens made meanwhile wait for the next step.</summary>
    public void Step(float gameSeconds, float realSeconds)
    {
        var game = Tween.Ticks(gameSeconds);
        var real = Tween.Ticks(realSeconds);
        Lift();
        var count = tweens.Count;
        for (var i = 0; i < count; i++)
            if (tweens[i].Parent is null)
                tweens[i].Step(game, real);
        tweens.RemoveAll(static tween => !IsRunning(tween));
        Lay();
    }

    /// <summary>Kills the tweens with this owner or id, parts of sequences included, where they stand or with <paramref name="complete"/> at their end.</summary>
    public void Kill(object ownerOrId, bool complete = false)
    {
        foreach (var tween in Find(ownerOrId))
            tween.Kill(complete);
    }

    public void Pause(object ownerOrId) => SetPaused(ownerOrId, true);

    public void Resume(object ownerOrId) => SetPaused(ownerOrId, false);

    internal void Add(Tween tween) => tweens.Add(tween);

    internal void AddLayer(ILayer layer) => layers.Add(layer);

    /// <summary>Takes off what shakes and hops have put on top, so that the values beneath can be read and changed.</summary>
    internal void Lift()
    {
        if (lifted++ > 0)
            return;
        for (var i = layers.Count - 1; i >= 0; i--)
            layers[i].Lift();
    }

    internal void Lay()
    {
        if (--lifted > 0)
            return;
        var kept = 0;
        for (var i = 0; i < layers.Count; i++)
            if (layers[i].Lay())
                layers[kept++] = layers[i];
        layers.RemoveRange(kept, layers.Count - kept);
    }

    private static bool IsRunning(Tween tween) => tween is { Parent: null, IsOver: false };

    private void SetPaused(object ownerOrId, bool paused)
    {
        foreach (var tween in Find(ownerOrId))
            tween.Paused = paused;
    }

    private List<Tween> Find(object ownerOrId)
    {
        var found = new List<Tween>();
        foreach (var tween in tweens)
            if (IsRunning(tween))
                tween.Find(ownerOrId, found);
        return found;
    }
}
