namespace Brelvox.UI;

/// <summary>On a key of the keypad: as long as a finger could reach that, the keyboard does what the keypad does.</summary>
internal sealed class PasscodeKeyboard(PasscodeGate gate) : Component
{
    private bool IsUncovered =>
        World.Current.Pointer.AllAt(Node.CanvasCentre) is [var top, ..] && top.GetAbove<PasscodeKeyboard>() == this;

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
        foreach (var digit in text.Where(letter => char.IsAsciiDigit(letter) && IsUncovered))
            gate.OnNumberClicked($"{digit}");
    }

    private void OnKey(Key key)
    {
        if (!IsUncovered)
            return;
        if (key == Key.Backspace)
            gate.OnDeleteClicked();
        else if (key == Key.Enter)
            gate.OnSubmitClicked();
    }
}
