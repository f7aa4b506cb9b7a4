namespace Brelvox.UI.Challenge;

// The keyboard does what the number pad does, and raises it.
public sealed partial class ChallengeMenuQuestionPopup
{
    /// <summary>Under a popup, and while an answer is on its way, no finger could do it either.</summary>
    private bool TakesKeys =>
        CanBeAnswered
        && World.Current.Pointer.AllAt(imageMinimizeButton.Node.CanvasCentre) is [var top, ..]
        && top.GetAbove<ButtonEventListener>()?.Node == imageMinimizeButton.Node;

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
        foreach (var number in text.Where(char.IsAsciiDigit).Select(digit => digit - '0'))
        {
            if (!TakesKeys || !IsOffered(number))
                return;
            if (isMinimized)
                MinimizeAnswerPopup();
            OnPressedNumber(number);
        }
    }

    private void OnKey(Key key)
    {
        if (isMinimized || !TakesKeys)
            return;
        if (key == Key.Backspace)
            OnPressedErase();
        else if (key == Key.Enter)
            OnPressedAnswer();
    }
}
