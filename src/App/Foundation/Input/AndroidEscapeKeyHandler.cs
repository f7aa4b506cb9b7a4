namespace Brelvox.Utils;

/// <summary>The back key (Escape): each screen and each open popup says what it does. A new scene starts without an action.</summary>
public sealed class AndroidEscapeKeyHandler : BackKeyHandler<AndroidEscapeKeyHandler>
{
    public void SetOnEscape(Action? action) => onEscape = action;

    public Action? GetOnEscape() => onEscape;

    protected override void Init() => World.Current.SceneChanging += () => onEscape = null;

    protected override void Act()
    {
        // A window that waits for the server must stay: closed, it would never take the veil down again.
        if (SceneLoader.Instance.IsWaitingForServer)
            return;
        if (onEscape is not { } action)
        {
            Log.Info("Escape Key Event Is Null");
            return;
        }
        Log.Info($"Escape Key Event Is :{action.Method.Name}");
        action();
    }
}
