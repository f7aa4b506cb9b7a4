using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>What can be said about any tween, one after the other: <c>node.ScaleTo(1, 0.2f).Ease(Ease.OutBack).OnEnd(Hide)</c>.</summary>
public static class TweenOptions
{
    public static T Ease<T>(this T tween, Ease ease)
        where T : Tween
    {
        tween.Curve = ease;
        return tween;
    }

    /// <summary>Waits before the first round, not before later ones.</summary>
    public static T Delay<T>(this T tween, float seconds)
        where T : Tween
    {
        tween.Delay = Tween.Ticks(seconds);
        return tween;
    }

    /// <summary>Plays several rounds; without a number it goes on until it is killed or its owner is gone.</summary>
    public static T Loop<T>(this T tween, int times = Tween.Endless, Loops kind = Loops.Restart)
        where T : Tween
    {
        tween.SetLoops(times, kind);
        return tween;
    }

    /// <summary>There and back without end.</summary>
    public static T Loop<T>(this T tween, Loops kind)
        where T : Tween => tween.Loop(Tween.Endless, kind);

    /// <summary>
    /// Moves so often only, in the same frames as all else at this pace. For what goes on for ever: it looks no different, and is drawn far less
    /// often. Its end would come a frame or two late.
    /// </summary>
    public static T InSteps<T>(this T tween, float perSecond = IdlePace.StepsPerSecond)
        where T : Tween
    {
        tween.FramesPerStep = IdlePace.FramesPerStep(perSecond);
        return tween;
    }

    /// <summary>Goes on while the game's time stands still.</summary>
    public static T RealTime<T>(this T tween)
        where T : Tween
    {
        tween.UsesRealTime = true;
        return tween;
    }

    /// <summary>A name to kill, pause or resume it by.</summary>
    public static T Id<T>(this T tween, object id)
        where T : Tween
    {
        tween.Id = id;
        return tween;
    }

    /// <summary>When it begins to move; a sequence begins with its delay.</summary>
    public static T OnStart<T>(this T tween, Action call)
        where T : Tween
    {
        tween.Started += call;
        return tween;
    }

    /// <summary>After each change.</summary>
    public static T OnUpdate<T>(this T tween, Action call)
        where T : Tween
    {
        tween.Updated += call;
        return tween;
    }

    /// <summary>At the end of each round.</summary>
    public static T OnStep<T>(this T tween, Action call)
        where T : Tween
    {
        tween.Stepped += call;
        return tween;
    }

    /// <summary>When it has run to its end; not when it is killed.</summary>
    public static T OnComplete<T>(this T tween, Action call)
        where T : Tween
    {
        tween.Completed += call;
        return tween;
    }

    /// <summary>When it has run to its end or was killed; not when its owner is gone or its question ends.</summary>
    public static T OnEnd<T>(this T tween, Action call)
        where T : Tween
    {
        tween.Ended += call;
        return tween;
    }
}
