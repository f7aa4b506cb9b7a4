namespace Brelvox.Engine.Time;

/// <summary>
/// A stretch of play, such as one question. Routines, tweens and loads started inside it end with it, so nothing old can act on what comes next.
/// </summary>
public sealed class Scope
{
    private CancellationTokenSource? source;

    public bool HasEnded { get; private set; }

    /// <summary>For work that is not a routine, such as a download.</summary>
    public CancellationToken Token => HasEnded ? new CancellationToken(true) : (source ??= new CancellationTokenSource()).Token;

    public event Action<Scope>? Ended;

    public void End()
    {
        if (HasEnded)
            return;
        HasEnded = true;
        source?.Cancel();
        Ended?.Invoke(this);
        Ended = null;
    }
}
