using Brelvox.Engine.Pointer;

namespace Brelvox.UI.Challenge;

/// <summary>
/// Lets the keyboard press the keys of a number pad, and no others than a finger could. While it is enabled, it listens whenever nobody else does.
/// </summary>
/// <param name="digits">From 0 to 9.</param>
internal sealed class TypedNumbers(Node[] digits, Action<int> onDigit, Node erase, Action onErase, Node send, Action onSend)
    : Component,
        ITextTarget
{
    bool ITextTarget.IsWaiting => true;

    void ITextTarget.GainFocus() { }

    void ITextTarget.LoseFocus() { }

    void ITextTarget.Type(string text)
    {
        foreach (var digit in text.Where(char.IsAsciiDigit).Select(letter => letter - '0'))
            Press(digits[digit], () => onDigit(digit));
    }

    void ITextTarget.Press(Key key, bool withShift)
    {
        if (key == Key.Backspace)
            Press(erase, onErase);
        else if (key == Key.Enter)
            Press(send, onSend);
    }

    protected override void OnFrame() => World.Current.Pointer.Focus ??= this;

    protected override void OnDisabled()
    {
        if (World.Current.Pointer.Focus == this)
            World.Current.Pointer.Focus = null;
    }

    private static void Press(Node key, Action action)
    {
        if (World.Current.Pointer.AllAt(key.CanvasCentre) is [var top, ..] && (top == key || top.Parent == key))
            action();
    }
}
