using Brelvox.Engine.Drawing;
using Brelvox.Engine.Pointer;

namespace Brelvox.Engine.Objects;

/// <summary>What a window needs of the game it shows.</summary>
public interface IHosted
{
    IInputSink Input { get; }

    /// <summary>Width divided by height of the canvas; it changes only when a scene changes, so the window letterboxes until then.</summary>
    float Aspect { get; }

    /// <summary>The window's shape, taken over at the next scene change (4:3 to 13:6).</summary>
    float WindowAspect { set; }

    /// <summary>Size of the window's picture in pixels.</summary>
    (int Width, int Height) ScreenPixels { set; }

    /// <summary>Lets time pass: runs the logic frames that have become due (30 a second).</summary>
    /// <returns>True when at least one ran, so there is something new to draw.</returns>
    bool Advance(double seconds);

    void Paint(DrawList list, float pixelsPerUnit);

    /// <summary>It goes on while the window is minimised or another workspace is shown.</summary>
    bool GoesOnUnseen { get; }

    /// <summary>Minimised, on a workspace that isn't shown, or about to close; losing the focus does not count.</summary>
    void GoToBackground();

    void ComeToForeground();

    /// <summary>The game asked to be closed.</summary>
    bool WantsToQuit { get; }
}
