namespace Brelvox.Engine.Storage;

/// <summary>Files that are made for the computer's user only.</summary>
public static class OwnersFile
{
    private const int UsualBuffer = 4096;

    /// <summary>One that is there already keeps its rights.</summary>
    public static FileStream Open(
        string path,
        FileMode mode,
        FileAccess access,
        FileShare share = FileShare.Read,
        int bufferSize = UsualBuffer
    )
    {
        var options = new FileStreamOptions
        {
            Mode = mode,
            Access = access,
            Share = share,
            BufferSize = bufferSize,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }
}
