namespace Brelvox.UI.Challenge;

// The keyboard does what the number pad does, and raises it.
public sealed partial class ChallengeMenuQuestionPopup
{
    /// <summary>Under a popup, and while an answer is on its way, no finger could do it either.</summary>
    private bool TakesKeys =>
        CanBeAnswered
        && World.Current.Pointer.AllAt(imageMinimizeButton.Node.CanvasCentre) is [var top, ..]
        && top.GetAbove<ButtonEventListener>()?.Node == imageMinimizeButton.Node;

    protected override void OnStart() =>
        Node.Add(new NumberKeys(OnTyped, () => OnKey(OnPressedErase), () => OnKey(OnPressedAnswer)));

    private void OnTyped(int number)
    {
        if (!TakesKeys || !IsOffered(number))
            return;
        if (isMinimized)
            MinimizeAnswerPopup();
        OnPressedNumber(number);
    }

    private void OnKey(Action press)
    {
        if (!isMinimized && TakesKeys)
            press();
    }
}
