using Brelvox.Engine.Storage;

namespace Brelvox.Desktop;

/// <summary>A file that one program at a time can hold, until it disposes of it or ends.</summary>
internal static class FileLock
{
    /// <returns>Null while another one holds it.</returns>
    public static IDisposable? TryTake(string file) => TryOpen(file, FileAccess.ReadWrite, FileShare.None);

    /// <summary>Two that ask at once don't take each other for the holder.</summary>
    public static bool IsHeld(string file)
    {
        using var glance = TryOpen(file, FileAccess.Read, FileShare.ReadWrite);
        return glance is null;
    }

    private static FileStream? TryOpen(string file, FileAccess access, FileShare share)
    {
        try
        {
            return OwnersFile.Open(file, FileMode.OpenOrCreate, access, share);
        }
        catch (IOException e) when (DataFiles.IsHeldByAnother(e))
        {
            return null;
        }
    }
}
