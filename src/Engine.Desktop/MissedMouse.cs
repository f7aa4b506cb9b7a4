using System.Numerics;

namespace Brelvox.Engine.Desktop;

internal enum MouseAct
{
    Press,
    Move,
    Release,
}

/// <param name="At">In window pixels from the upper left.</param>
internal readonly record struct MouseStep(MouseAct Act, Vector2 At);

/// <summary>
/// Raylib tells only where the mouse is now and whether its button is down. A tap on a touchpad is over by then, and so are a click or the way
/// round a corner in a slow frame. They can be seen while they wait for the poll, on Windows as it takes them.
/// </summary>
internal static class MissedMouse
{
    private static readonly List<MouseStep> Steps = [];

    /// <summary>What mouse and left button have done since the last poll, oldest first. The list holds until the next call.</summary>
    public static List<MouseStep> SinceLastPoll()
    {
        Steps.Clear();
        if (OperatingSystem.IsWindows())
            WindowsMouse.AddTo(Steps);
        else if (OperatingSystem.IsMacOS())
            MacMouse.AddTo(Steps);
        else
            X11Mouse.AddTo(Steps);
        return Steps;
    }
}
