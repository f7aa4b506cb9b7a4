/*
 * Leads through three steps, of which ShowStep keeps at most one visible: the held-button
 * question, the digits, and the confirmation. A right answer to the question opens the digits, and
 * OnEntered takes both entries through the same PasscodeGate. The passcode is stored once the
 * second entry equals the first. The last button then hides the steps and runs the action from
 * SetOnCompleted.
 */
namespace Brelvox.UI;

/// <summary>Setting a passcode: the question for grown-ups, the new digits twice, and a word that it is done.</summary>
public sealed class ParentalGatePasscodeSetting
{
    private readonly LongPressGate longPressGate;
    private readonly PasscodeGate passcodeGate;
    private readonly Node stepSecond,
        stepThird;

    /// <summary>The first entry, until it has been confirmed.</summary>
    private string? registeredPasscode;
    private Action? onCompleted;

    public ParentalGatePasscodeSetting(Node panel)
    {
        longPressGate = LongPressGate.Create(panel, panel, new Vector2(0, -40));
        longPressGate.SetOnCorrected(SettingStepSecondStart);
        stepSecond = Make.Cover(panel, "new passcode");
        passcodeGate = new PasscodeGate(stepSecond, panel, "保護者モード/parentalgate/next", OnEntered);
        stepThird = Make.Cover(panel, "passcode set");
        Make.Ornament(stepThird, "icons/check", 260, new Vector2(0, 130));
        Make.Text(
            stepThird,
            LocalText.Get("保護者モード/parentalgate/completed"),
            50,
            new Vector2(1000, 140),
            new Vector2(0, -90),
            Make.Ink
        );
        Make.Button(
            stepThird,
            "orange",
            LocalText.Get("保護者モード/parentalgate/submit"),
            new Vector2(440, 120),
            new Vector2(0, -290),
            OnClickedComplete
        );
    }

    public void SetOnCompleted(Action? action) => onCompleted = action;

    public void Show()
    {
        ShowStep(longPressGate.Node);
        longPressGate.MakeQuestion();
    }

    /// <summary>
    /// Null equals none of the steps, so all three are switched off.
    /// </summary>
    public void Hide() => ShowStep(null);

    /// <summary>Setting a passcode also passes the gate.</summary>
    public void OnClickedComplete()
    {
        Hide();
        onCompleted?.Invoke();
    }

    private void SettingStepSecondStart() => AskForNew("pleaseenternumber");

    private void AskForNew(string instruction)
    {
        ShowStep(stepSecond);
        passcodeGate.Ask("保護者モード/parentalgate/" + instruction);
    }

    private void OnEntered(string digits)
    {
        // Without a first entry, digits of the wrong length fall through to the last branch,
        // because they can't equal null.
        if (registeredPasscode is null && digits.Length == ParentalPasscode.Length)
        {
            registeredPasscode = digits;
            // Asks directly instead of through AskForNew, whose ShowStep would wipe the first
            // entry just stored.
            passcodeGate.Ask("保護者モード/parentalgate/pleaseenteragain");
        }
        else if (digits == registeredPasscode)
        {
            ParentalPasscode.Set(digits);
            ShowStep(stepThird);
        }
        else
        {
            passcodeGate.OnIncorrect();
            // The instruction is chosen before AskForNew clears the first entry. After a failed
            // confirmation it is therefore "different", and both entries start over.
            AskForNew(registeredPasscode is null ? "pleaseenternumber" : "different");
        }
    }

    private void ShowStep(Node? shown)
    {
        // Any change of step drops a half-finished entry, so hiding and reopening can't confirm
        // against old digits.
        registeredPasscode = null;
        foreach (var step in (Node[])[longPressGate.Node, stepSecond, stepThird])
            step.SetActive(step == shown);
    }
}
