namespace Brelvox;

/// <summary>The older twin of <see cref="AndroidEscapeKeyHandler"/>: games clear its action when they are set up.</summary>
public sealed class AndroidEscapeKeyManager : BackKeyHandler<AndroidEscapeKeyManager>
{
    public void AddAction(Action? action) => onEscape = action;

    public Action? GetAction() => onEscape;

    protected override void Act()
    {
        try
        {
            if (onEscape is { } action)
                action();
            else
                Log.Info("Escape Key Event Is Null");
        }
        catch (Exception error)
        {
            Log.Error("Escape Key Event Is Null", error);
        }
    }
}
