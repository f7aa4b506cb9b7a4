using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// Raylib only logs that no window could be opened, and crashes right after. So this listens while the window opens,
/// says in one sentence what to do, and ends the program.
/// </summary>
internal static unsafe class WindowTrouble
{
    private static string Advice =>
        OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))
            ? "There is no display to open a window on: start the game from a desktop, or under a virtual screen with xvfb-run."
        : OperatingSystem.IsLinux()
            ? $"No window with OpenGL 3.3 could be opened on the display {Environment.GetEnvironmentVariable("DISPLAY")}; on Debian and Ubuntu, try: apt-get install libgl1 libgl1-mesa-dri."
        : "No window with OpenGL 3.3 could be opened; a newer driver for the graphics card may help.";

    public static void Watch()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    public static void StopWatching() => Raylib.SetTraceLogLevel(TraceLogLevel.None);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* values)
    {
        if (Marshal.PtrToStringUTF8((nint)text)?.Contains("Failed to initialize", StringComparison.Ordinal) != true)
            return;
        Console.Error.WriteLine(Advice);
        Environment.Exit(1);
    }
}
