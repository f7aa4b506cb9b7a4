namespace Brelvox.UI.School;

/// <summary>The eight places for the children of this computer. It keeps nothing itself, so it is never behind the preferences.</summary>
public static class LocalProfiles
{
    public const int Slots = 8;

    private const string userIdName = "LocalUser",
        lefty = "Lefty";

    /// <summary>The slot is free.</summary>
    public static bool UserAvailable(int userNum) => UserName(userNum) == "";

    public static string UserName(int userNum) => Preferences.Text(NameKey(userNum));

    /// <summary>Also renames.</summary>
    public static void SaveNewUser(int userNum, string name)
    {
        Preferences.Set(NameKey(userNum), name);
        Preferences.Save();
    }

    /// <summary>The best scores stay with the slot.</summary>
    public static void RemoveUser(int userNum)
    {
        Preferences.Delete(NameKey(userNum));
        Preferences.Delete(LeftyKey(userNum));
        Preferences.Save();
    }

    public static bool IsUserLefty(int userNum) => Preferences.Int(LeftyKey(userNum)) == 1;

    public static void SetUserLefty(int userNum, bool isLefty)
    {
        Preferences.Set(LeftyKey(userNum), isLefty ? 1 : 0);
        Preferences.Save();
    }

    internal static string NameKey(int userNum) => $"{userIdName}{userNum}";

    internal static string LeftyKey(int userNum) => NameKey(userNum) + lefty;
}
