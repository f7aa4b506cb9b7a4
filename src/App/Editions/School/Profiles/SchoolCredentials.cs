namespace School.Online;

/// <summary>
/// What "remember me" keeps: the id, in a file that only its owner can read. Never the password or the token of the outside sign-in:
/// a desktop has no safe place for them.
/// </summary>
public static class SchoolCredentials
{
    public static bool AreRemembered => Preferences.Int(PlayerPrefsKey.SCHOOL_EDITION_REMEMBER) == 1;

    public static string Id => DataFiles.Saved.ReadText(PlayerPrefsKey.SCHOOL_EDITION_ID) ?? "";

    public static void KeepId(string id, bool remember)
    {
        Forget();
        Preferences.Set(PlayerPrefsKey.SCHOOL_EDITION_REMEMBER, remember ? 1 : 0);
        if (remember)
            DataFiles.Saved.WriteText(PlayerPrefsKey.SCHOOL_EDITION_ID, id);
    }

    public static void RememberOutsideSignIn() => Preferences.Set(PlayerPrefsKey.SCHOOL_EDITION_REMEMBER, 1);

    public static void Forget()
    {
        DataFiles.Saved.Delete(PlayerPrefsKey.SCHOOL_EDITION_ID);
        Preferences.Delete(PlayerPrefsKey.SCHOOL_EDITION_REMEMBER);
    }
}
