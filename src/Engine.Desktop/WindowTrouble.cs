using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// Raylib only logs that no window could be opened, and crashes right after. So this listens while the window opens,
/// says in one sentence what to do, and ends the program.
/// </summary>
public static unsafe partial class WindowTrouble
{
    /// <summary>No OpenGL, one that is too old, or none with the colours that are needed. GLFW's other errors can be harmless.</summary>
    private static readonly string[] Fatal =
    [
        "GLFW: Error: 65542",
        "GLFW: Error: 65543",
        "GLFW: Error: 65545",
        "Failed to initialize",
    ];

    /// <summary>Tells whoever has no terminal to read it in, before the program ends.</summary>
    public static Action? Tell { get; set; }

    private static string Advice =>
        OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))
            ? "There is no display to open a window on: start the game from a desktop, or under a virtual screen with xvfb-run."
        : OperatingSystem.IsLinux()
            ? $"No window with OpenGL 3.3 could be opened on the display {Environment.GetEnvironmentVariable("DISPLAY")}; on Debian and Ubuntu, try: apt-get install libgl1 libgl1-mesa-dri."
        : "No window with OpenGL 3.3 could be opened; a newer driver for the graphics card may help.";

    internal static void Watch()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    internal static void StopWatching() => Raylib.SetTraceLogLevel(TraceLogLevel.None);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* values)
    {
        var message = Logging.GetLogMessage((nint)text, (nint)values);
        if (!Fatal.Any(sign => message.Contains(sign, StringComparison.Ordinal)))
            return;
        Console.Error.WriteLine(Advice);
        Tell?.Invoke();
        // At its end the C library takes down what other threads still paint with. So the process ends just before, once .NET has tidied up.
        if (OperatingSystem.IsLinux())
            AppDomain.CurrentDomain.ProcessExit += (_, _) =>
                CallAtExit(NativeLibrary.GetExport(NativeLibrary.GetMainProgramHandle(), "_exit"), 0);
        Environment.Exit(1);
    }

    [LibraryImport("libc", EntryPoint = "on_exit")]
    private static partial int CallAtExit(nint function, nint argument);
}
