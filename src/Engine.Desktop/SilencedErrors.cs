/*
 * Points standard error of the whole process, other threads included, at /dev/null from
 * construction until Dispose, which puts back the copy kept meanwhile; on Windows both do nothing.
 */
using System.Runtime.InteropServices;

namespace Brelvox.Engine.Desktop;

/// <summary>Some system libraries print a page of warnings where one answer would do: meanwhile standard error leads nowhere.</summary>
internal readonly partial struct SilencedErrors : IDisposable
{
    private const int StandardError = 2,
        WriteOnly = 1;
    /// <summary>
    /// Below zero there is nothing to put back, as on Windows.
    /// </summary>
    private readonly int kept = -1;

    public SilencedErrors()
    {
        if (OperatingSystem.IsWindows())
            return;
        // The copy comes first, since dup2 closes what descriptor 2 held.
        kept = Duplicate(StandardError);
        var nowhere = Open("/dev/null", WriteOnly);
        DuplicateTo(nowhere, StandardError);
        // Descriptor 2 now holds /dev/null open by itself.
        Close(nowhere);
    }

    public void Dispose()
    {
        if (kept < 0)
            return;
        DuplicateTo(kept, StandardError);
        Close(kept);
    }

    [LibraryImport("libc", EntryPoint = "dup")]
    private static partial int Duplicate(int file);

    [LibraryImport("libc", EntryPoint = "dup2")]
    private static partial int DuplicateTo(int file, int to);

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int file);
}
