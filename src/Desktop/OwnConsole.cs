using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Brelvox.Desktop;

/// <summary>The black window that Windows gives a console program which was started with a double click.</summary>
[SupportedOSPlatform("windows")]
internal static partial class OwnConsole
{
    /// <summary>Closes it. A terminal has programs of its own in it, and stays.</summary>
    public static void Close()
    {
        var isAlone = GetConsoleProcessList(out _, 1) == 1;
        if (!isAlone)
            return;
        var (keepsOutput, keepsErrors) = (Console.IsOutputRedirected, Console.IsErrorRedirected);
        _ = FreeConsole();
        // Windows may give the console's handles to the next files that are opened.
        if (!keepsOutput)
            Console.SetOut(TextWriter.Null);
        if (!keepsErrors)
            Console.SetError(TextWriter.Null);
    }

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList(out uint firstProcess, uint count);

    [LibraryImport("kernel32")]
    private static partial int FreeConsole();
}
