namespace Brelvox.Engine.Time;

/// <summary>
/// A stretch of play, such as one question. Routines, tweens and loads started inside it end with it, so nothing old can act on what comes next.
/// </summary>
public sealed class Scope
{
    public bool HasEnded { get; private set; }

    public event Action<Scope>? Ended;

    public void End()
    {
        if (HasEnded)
            return;
        HasEnded = true;
        Ended?.Invoke(this);
        Ended = null;
    }
}
