using System.Runtime.Versioning;

namespace Brelvox.Desktop;

/// <summary>
/// A family's names, letters and keys are no other user's business. But a data folder that was away on a USB stick comes back open to all.
/// </summary>
internal static class FolderRights
{
    private const UnixFileMode OfOthers =
        UnixFileMode.GroupRead
        | UnixFileMode.GroupWrite
        | UnixFileMode.GroupExecute
        | UnixFileMode.OtherRead
        | UnixFileMode.OtherWrite
        | UnixFileMode.OtherExecute;

    /// <summary>What the game makes there itself. Whoever may open a lock could hold it, and keep the family out.</summary>
    private static readonly string[] OwnFiles =
    [
        "lock",
        "lock-teacher",
        "log.txt",
        "log-last.txt",
        "preferences.json",
        "preferences.json.damaged",
        "preferences-copy.json",
        "school-preferences.json",
        "school-preferences.json.damaged",
        "school-preferences-copy.json",
        "reminders.json",
        "reminders.json.damaged",
    ];

    /// <summary>A link may lead to what is not the game's.</summary>
    private static readonly EnumerationOptions WithoutLinks = new() { AttributesToSkip = FileAttributes.ReparsePoint };

    private static readonly EnumerationOptions WithAllBelow = new()
    {
        RecurseSubdirectories = true,
        AttributesToSkip = FileAttributes.ReparsePoint,
    };

    /// <param name="isOurs">Nothing but the game's data lies in the folder.</param>
    public static void TakeFromOthers(string folder, bool isOurs)
    {
        if (OperatingSystem.IsWindows())
            return;
        if (isOurs)
            Close(folder);
        foreach (var file in OwnFiles.SelectMany(name => Directory.GetFiles(folder, name, WithoutLinks)))
            Close(file);
        var server = Path.Combine(folder, "server");
        // Other programs have folders of that name too.
        if (!File.Exists(Path.Combine(server, "server.db")))
            return;
        Close(server);
        foreach (var entry in Directory.GetFileSystemEntries(server, "*", WithAllBelow))
            Close(entry);
    }

    [UnsupportedOSPlatform("windows")]
    private static void Close(string path)
    {
        try
        {
            var rights = File.GetUnixFileMode(path);
            if ((rights & OfOthers) != 0)
                File.SetUnixFileMode(path, rights & ~OfOthers);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It is another user's, or lies on a disk that knows no rights. The game starts all the same.
        }
    }
}
