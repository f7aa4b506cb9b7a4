using Brelvox.UI.School;

namespace Brelvox.HTTP;

/// <summary>The school server of the running edition's region. Without a setting it is the game's own server.</summary>
internal static class SchoolServer
{
    /// <summary>Scheme and host.</summary>
    public static string Address => Settings.Text(SettingName, Urls.SERVER_URL).TrimEnd('/');

    private static string SettingName =>
        SchoolVersion.Version switch
        {
            AppVersion.Pellak => "school_server_japan",
            AppVersion.America => "school_server_us",
            _ => "school_server_asia",
        };
}
