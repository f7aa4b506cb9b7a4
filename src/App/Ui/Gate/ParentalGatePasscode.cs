/*
 * Asks for the passcode and runs the action given to SetOnCorrected when the digits match. Show
 * opens the cover and starts a new entry, and PasscodeGate hands the digits to OnPasscodeSubmit.
 * The button for a forgotten passcode only calls the owner's action.
 */
namespace Brelvox.UI;

/// <summary>The gate once a passcode is set. There is no limit to the attempts.</summary>
public sealed class ParentalGatePasscode
{
    private readonly Node display;
    private readonly PasscodeGate passcodeGate;
    private Action? onCorrect;

    public ParentalGatePasscode(Node panel, Action onForgotten)
    {
        display = Make.Cover(panel, "passcode");
        passcodeGate = new PasscodeGate(display, panel, "保護者モード/parentalgate/submit", OnPasscodeSubmit);
        Make.Button(
            display,
            "white",
            LocalText.Get("保護者モード/parentalgate/forgot"),
            new Vector2(500, 84),
            new Vector2(-270, -310),
            onForgotten
        );
    }

    public void SetOnCorrected(Action? action) => onCorrect = action;

    public void Show()
    {
        display.SetActive(true);
        passcodeGate.Ask("保護者モード/parentalgate/enterpasscode");
    }

    public void Hide() => display.SetActive(false);

    private void OnPasscodeSubmit(string digits)
    {
        // A match leaves this cover open, since closing is up to the action. A mismatch stays here
        // for another try.
        if (ParentalPasscode.Matches(digits))
            onCorrect?.Invoke();
        else
            passcodeGate.OnIncorrect();
    }
}
