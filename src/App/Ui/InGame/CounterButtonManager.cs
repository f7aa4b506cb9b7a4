/*
 * Lets the player step a number up and down and hand it in as the answer. OnStart wires the three
 * buttons to the press methods, and Change keeps count, label and submit button in step. Each
 * loaded question leads to Reset, which goes back to 0 with submit off. Handing in switches all
 * three buttons off until the next Reset.
 */
namespace Brelvox.UI.InGame;

/// <summary>A number with minus, plus and a button that hands it in.</summary>
public sealed class CounterButtonManager : ControllerBound
{
    private int count;

    public event Action<int>? OnSubmitPressedCallback;

    public PressEffect? decreaseButton { get; set; }
    public PressEffect? increaseButton { get; set; }
    public PressEffect? submitButton { get; set; }
    public Label? textCount { get; set; }
    public int countMax { get; set; } = 99;
    public int countMin { get; set; }
    public SoundClip? increaseSE { get; set; }
    public SoundClip? decreaseSE { get; set; }
    public SoundClip? submitSE { get; set; }

    public int Count => count;

    public void OnDecreasePressed() => Change(-1, decreaseSE);

    public void OnIncreasePressed() => Change(1, increaseSE);

    public void OnSubmitPressed()
    {
        // Zero counts as no answer yet, so it is refused here even if the call does not come from
        // the button.
        if (count == 0)
            return;
        Play(submitSE);
        if (OnSubmitPressedCallback is null)
            return;
        // Disabled before the callback: if the callback leads to a Reset, the buttons it switched
        // on stay on.
        Disable();
        OnSubmitPressedCallback(count);
    }

    public void Refresh()
    {
        count = 0;
        Show();
        CountButtonEnableInput(true);
        SubmitButtonEnableInput(false);
    }

    public void CountButtonEnableInput(bool enabled)
    {
        decreaseButton?.Interactable(enabled);
        increaseButton?.Interactable(enabled);
    }

    public void SubmitButtonEnableInput(bool enabled) => submitButton?.Interactable(enabled);

    /// <summary>The first two parts change places.</summary>
    public void CounterButtonSetLefty()
    {
        // Needs at least two children. Calling it again would swap them back, so LayOutPanel has
        // to run once a play.
        if (Node.Children.Count > 1)
            Node.Children[0].Index = 1;
    }

    public override void Reset() => Refresh();

    public override void Disable()
    {
        CountButtonEnableInput(false);
        SubmitButtonEnableInput(false);
    }

    protected override void LayOutPanel(bool isLefty)
    {
        if (isLefty)
            CounterButtonSetLefty();
    }

    protected override void OnStart()
    {
        // The base finds the Controller, without which LayOutOnce returns at once.
        base.OnStart();
        if (decreaseButton is not null)
            decreaseButton.OnPointerClickFinished += OnDecreasePressed;
        if (increaseButton is not null)
            increaseButton.OnPointerClickFinished += OnIncreasePressed;
        if (submitButton is not null)
            submitButton.OnPointerClickFinished += OnSubmitPressed;
        LayOutOnce();
    }

    private void Change(int by, SoundClip? sound)
    {
        Play(sound);
        // Steps past a limit have no effect: with countMax 99, 99 + 1 is clamped back to 99,
        // though the sound has played.
        count = Math.Clamp(count + by, countMin, countMax);
        Show();
        SubmitButtonEnableInput(count > 0);
    }

    private void Show()
    {
        if (textCount is not null)
            textCount.Text = count.ToString();
    }
}
