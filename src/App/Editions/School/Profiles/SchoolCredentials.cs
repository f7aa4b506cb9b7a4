namespace School.Online;

/// <summary>
/// What "remember me" keeps: the id in a file that only its owner can read, and the password, or the token of the outside sign-in, in this
/// computer's keyring. Without a keyring those two are forgotten.
/// </summary>
public static class SchoolCredentials
{
    /// <summary>The program sets it.</summary>
    public static ICredentialStorage? Keyring { get; set; }

    public static bool AreRemembered => Preferences.Int(PlayerPrefsKey.SCHOOL_EDITION_REMEMBER) == 1;

    public static string Id => DataFiles.Saved.ReadText(PlayerPrefsKey.SCHOOL_EDITION_ID) ?? "";

    public static async Task<string> ReadPassword() =>
        AreRemembered && Keyring is { } keyring ? await keyring.Read(PlayerPrefsKey.SCHOOL_EDITION_PASS) : "";

    public static void KeepAccount(string id, string password, bool remember)
    {
        if (remember)
        {
            DataFiles.Saved.WriteText(PlayerPrefsKey.SCHOOL_EDITION_ID, id);
            Keyring?.Store(PlayerPrefsKey.SCHOOL_EDITION_PASS, password);
        }
        else if (AreRemembered)
            Forget();
        Preferences.Set(PlayerPrefsKey.SCHOOL_EDITION_REMEMBER, remember ? 1 : 0);
    }

    public static void KeepOutsideSignIn(string token)
    {
        Keyring?.Store(PlayerPrefsKey.SCHOOL_EDITION_TOKEN, token);
        Preferences.Set(PlayerPrefsKey.SCHOOL_EDITION_REMEMBER, 1);
    }

    public static void Forget()
    {
        DataFiles.Saved.Delete(PlayerPrefsKey.SCHOOL_EDITION_ID);
        Keyring?.Delete(PlayerPrefsKey.SCHOOL_EDITION_PASS);
        Keyring?.Delete(PlayerPrefsKey.SCHOOL_EDITION_TOKEN);
        Preferences.Delete(PlayerPrefsKey.SCHOOL_EDITION_REMEMBER);
    }
}
