using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>
/// Plays an object's clips by name, by trigger or by a value set from outside.
/// A clip that is cut off first puts back what it has changed.
/// </summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, (Action<Sequence> Build, string? Next)> clips = [];
    private readonly Dictionary<string, Action> marks = [];
    private readonly Dictionary<(string Name, int Value), string> rules = [];
    private readonly Dictionary<string, int> values = [];
    private Sequence? playing;
    private Scope? watched;
    private float speed = 1;

    /// <summary>Plays whenever the object appears or a question begins.</summary>
    public string Idle { get; set; } = "";

    /// <summary>The clip that plays or played last.</summary>
    public string State { get; private set; } = "";

    public bool IsPlaying => playing is { IsOver: false };

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool RealTime { get; set; }

    public float Speed
    {
        get => speed;
        set
        {
            speed = value;
            if (playing is not null)
                playing.Speed = value;
        }
    }

    /// <summary>An animation is a timeline in code. It is built anew each time it plays; its marks are reached also where nothing is drawn yet.</summary>
    /// <param name="next">What follows when it has come to its end.</param>
    public ClipPlayer Add(string name, Action<Sequence> build, string? next = null)
    {
        clips[name] = (build, next);
        return this;
    }

    /// <summary>Plays a clip when <see cref="SetInteger"/> or <see cref="SetTrigger"/> gives this name this value (a trigger is 1).</summary>
    public ClipPlayer When(string name, int value, string clip)
    {
        rules[(name, value)] = clip;
        return this;
    }

    /// <summary>Calls back each time a clip reaches this mark.</summary>
    public ClipPlayer OnMark(string mark, Action call)
    {
        marks[mark] = marks.GetValueOrDefault(mark) + call;
        return this;
    }

    /// <summary>Plays a clip from its start. Wait for its end with <c>await player.Play("Open")</c>.</summary>
    public Sequence Play(string name)
    {
        Leave();
        State = name;
        playing = Tween.Sequence(this);
        playing.Speed = speed;
        if (RealTime)
            playing.RealTime();
        if (!clips.TryGetValue(name, out var clip))
        {
            Log.WarnOnce($"{this} has no clip \"{name}\".");
            return playing;
        }
        playing.OnMark(Reach);
        if (clip.Next is { } next)
            playing.OnComplete(() => Play(next));
        clip.Build(playing);
        Watch(Node.FindScope());
        return playing;
    }

    /// <summary>Plays the clip that belongs to this trigger, or the one of the same name.</summary>
    public void SetTrigger(string name) => Play(rules.GetValueOrDefault((name, 1), name));

    public void SetInteger(string name, int value)
    {
        if (values.GetValueOrDefault(name) == value)
            return;
        values[name] = value;
        if (rules.TryGetValue((name, value), out var clip))
            Play(clip);
    }

    protected override void OnFrame()
    {
        if (playing is null && Idle != "")
            Play(Idle);
    }

    protected override void OnDisabled()
    {
        Leave();
        values.Clear();
    }

    private void Leave()
    {
        if (IsPlaying)
        {
            playing!.JumpTo(0);
            playing.Kill();
        }
        playing = null;
    }

    private void Reach(string mark) => marks.GetValueOrDefault(mark)?.Invoke();

    /// <summary>What was begun in a question ends with it, before the next board is built.</summary>
    private void Watch(Scope? scope)
    {
        if (scope is null || scope == watched)
            return;
        watched = scope;
        scope.Ended += _ => Leave();
    }
}
