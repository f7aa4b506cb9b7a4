namespace Brelvox.UI.School;

/// <summary>The bridge to the outside sign-in. No such service comes with the game: whoever has one plugs it in here.</summary>
public static class GoogleSignInInterop
{
    public delegate void OnGoggleSignInSucceeded(string token);

    public static string WEB_CLIENT_ID => Settings.Text("school_sign_in_client_id");

    /// <summary>Gets the client id, and calls back when someone has signed in.</summary>
    public static Action<string, OnGoggleSignInSucceeded>? SignInPlugin { get; set; }

    public static Action? SignOutPlugin { get; set; }

    /// <returns>False when there is no service to ask.</returns>
    public static bool SignIn(OnGoggleSignInSucceeded callback)
    {
        SignInPlugin?.Invoke(WEB_CLIENT_ID, callback);
        return SignInPlugin is not null;
    }

    public static void SignOut() => SignOutPlugin?.Invoke();
}
