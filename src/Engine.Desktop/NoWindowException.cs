namespace Brelvox.Engine.Desktop;

/// <summary>There is nothing to open a window on; the message says what to do.</summary>
public sealed class NoWindowException() : Exception(Reason)
{
    private static string Reason =>
        OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))
            ? "There is no display to open a window on: start the game from a desktop, or under a virtual screen with xvfb-run."
            : "The display gives no window with OpenGL 3.3: on Debian and Ubuntu, apt-get install libgl1 libgl1-mesa-dri.";
}
