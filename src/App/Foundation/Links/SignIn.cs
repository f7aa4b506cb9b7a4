namespace Brelvox.Utils;

/// <summary>Hands on what a sign-in service answers. No such service comes with the game, so without a plug-in a sign-in never completes.</summary>
public sealed class SignIn : Component
{
    public delegate void OnSnsFinished(string id, string type);

    public delegate void OnCancelled();

    /// <summary>Starts the sign-in, and calls back once with: it failed, it was cancelled, the id.</summary>
    public Action<Action<bool, bool, string>>? lineSignInPlugin { get; set; }
    public OnSnsFinished? onSnsFinished { get; set; }
    public OnCancelled? onCancelled { get; set; }

    public void SignInWithLine() => lineSignInPlugin?.Invoke(OnLineInLogin);

    public void OnLineInLogin(bool error, bool cancelled, string content)
    {
        if (error || cancelled)
            onCancelled?.Invoke();
        else
            onSnsFinished?.Invoke(content, "line");
    }
}
