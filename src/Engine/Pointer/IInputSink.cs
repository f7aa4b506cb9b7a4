using System.Numerics;

namespace Brelvox.Engine.Pointer;

public enum Key
{
    Up,
    Down,
    Left,
    Right,
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Home,
    End,
    Copy,
    Cut,
    Paste,
    SelectAll,

    // The arrows of a second player.
    W,
    A,
    S,
    D,
}

/// <summary>
/// Where a window (or a script, or a test) puts what the hand does. Positions are canvas units: origin in the middle, y up.
/// Everything is kept in order and handed out at the start of the next frame.
/// </summary>
public interface IInputSink
{
    void PointerMoved(Vector2 at);
    void PointerPressed(Vector2 at);
    void PointerReleased(Vector2 at);

    /// <summary>The pointer left the window: a drag under way ends there.</summary>
    void PointerLeft();

    /// <param name="notches">Above 0 towards the end of a list. A touchpad sends parts of a notch.</param>
    void WheelTurned(float notches);

    /// <param name="isForInputMethod">A text field leaves it alone: the player is still composing, and so finishes or corrects the word.</param>
    void KeyPressed(Key key, bool withShift = false, bool isForInputMethod = false);
    void KeyReleased(Key key);

    /// <summary>Finished text, also from an input method.</summary>
    void Typed(string text);
}
