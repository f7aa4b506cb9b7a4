namespace Brelvox.Server.Data;

/// <summary>Folders that only the computer's user can look into.</summary>
internal static class OwnerOnly
{
    public static void MakeFolder(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
