namespace Brelvox.UI;

/// <summary>Lets the keyboard do what a number pad on the screen does. Each action decides for itself whether a finger could do it now.</summary>
public sealed class NumberKeys(Action<int> onDigit, Action onErase, Action onEnter) : Component
{
    protected override void OnEnabled()
    {
        World.Current.Pointer.TextWasTyped += OnTyped;
        World.Current.Pointer.KeyWasPressed += OnKey;
    }

    protected override void OnDisabled()
    {
        World.Current.Pointer.TextWasTyped -= OnTyped;
        World.Current.Pointer.KeyWasPressed -= OnKey;
    }

    private void OnTyped(string text)
    {
        foreach (var digit in text.Where(char.IsAsciiDigit))
            onDigit(digit - '0');
    }

    private void OnKey(Key key)
    {
        if (key == Key.Backspace)
            onErase();
        else if (key == Key.Enter)
            onEnter();
    }
}
