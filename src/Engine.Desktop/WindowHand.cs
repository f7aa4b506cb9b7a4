using System.Numerics;
using Brelvox.Engine.Pointer;

namespace Brelvox.Engine.Desktop;

/// <summary>What the hand does on a window, in window pixels from its upper left. The mouse, the keyboard and scripts all come through here.</summary>
public sealed class WindowHand
{
    /// <summary>In pixels. A shorter way goes round no corner, and each place costs a look at all that lies below it.</summary>
    private const float ShortestWay = 6;

    private Vector2 at = new(float.NaN);

    internal Viewport Viewport { get; set; }

    /// <summary>Who is told; nobody before the game has started.</summary>
    public IInputSink? Sink { get; set; }

    public bool IsPressed { get; private set; }

    public void Move(Vector2 pixel)
    {
        if (pixel == at)
            return;
        at = pixel;
        Sink?.PointerMoved(Viewport.ToCanvas(pixel));
    }

    /// <summary>A place on the way of a stroke. The end of the way is a <see cref="Move"/>.</summary>
    public void PassBy(Vector2 pixel)
    {
        if (IsPressed && Reaches(pixel) && Vector2.Distance(pixel, at) >= ShortestWay)
            Move(pixel);
    }

    /// <summary>Whether this lies in the window and not on its frame or outside.</summary>
    public bool Reaches(Vector2 pixel) =>
        pixel is { X: >= 0, Y: >= 0 } && pixel.X < Viewport.Width + Viewport.X * 2 && pixel.Y < Viewport.Height + Viewport.Y * 2;

    public void Press(Vector2 pixel)
    {
        Move(pixel);
        IsPressed = true;
        Sink?.PointerPressed(Viewport.ToCanvas(pixel));
    }

    public void Release(Vector2 pixel)
    {
        Move(pixel);
        IsPressed = false;
        Sink?.PointerReleased(Viewport.ToCanvas(pixel));
    }

    public void Leave()
    {
        at = new Vector2(float.NaN);
        IsPressed = false;
        Sink?.PointerLeft();
    }

    public void TurnWheel(float notches) => Sink?.WheelTurned(notches);

    public void PressKey(Key key, bool withShift = false, bool isForInputMethod = false) =>
        Sink?.KeyPressed(key, withShift, isForInputMethod);

    public void ReleaseKey(Key key) => Sink?.KeyReleased(key);

    public void Type(string text) => Sink?.Typed(text);
}
