namespace Brelvox.UI;

/// <summary>
/// Stands before every place a child should not reach alone: a question for grown-ups, or the passcode once one is set.
/// Passing it does not close it; the opener's action does.
/// </summary>
public sealed class ParentalGatePopup : Popup
{
    private ParentalGateLongPress longPressMode = null!;
    private ParentalGatePasscode passcodeMode = null!;
    private ParentalGatePasscodeSetting passcodeSetting = null!;
    private ForgottenPasscodePanel whenForgotPasscode = null!;

    public Action? onClickedCloseButton { get; set; }

    protected override string? CloseSound => null;

    protected override bool WaitsUntilOpen => true;

    public static ParentalGatePopup Create(Node parent)
    {
        var gate = Create<ParentalGatePopup>(
            parent,
            new Vector2(1240, 940),
            (popup, panel) =>
            {
                Make.Ornament(panel, "icons/lock", 90, new Vector2(-500, 375));
                Make.Text(
                    panel,
                    LocalText.Get("保護者モード/parentalgate/title"),
                    52,
                    new Vector2(860, 90),
                    new Vector2(0, 375),
                    Make.Ink
                );
                popup.longPressMode = new ParentalGateLongPress(panel);
                popup.passcodeMode = new ParentalGatePasscode(panel, popup.OnClickedWhenForgotPasscode);
                popup.passcodeSetting = new ParentalGatePasscodeSetting(panel);
                Make.CloseButton(panel, popup.OnClickedCloseButton, SEType.None);
                popup.whenForgotPasscode = new ForgottenPasscodePanel(panel);
                popup.HideModes();
            }
        );
        PopupLocator.Add(gate);
        return gate;
    }

    /// <summary>The usual way to ask: the gate opens, the close button and the back key close it, and passing closes it and goes on.</summary>
    public void Guard(Action onPassed)
    {
        EndMotion();
        var keys = AndroidEscapeKeyHandler.Instance;
        var before = keys.GetOnEscape();
        Show();
        LendBackKey(before);
        onClickedCloseButton = Hide;
        SetOnCorrected(() =>
        {
            // What lies behind the gate may want the back key for itself.
            onPopupClosed = null;
            keys.SetOnEscape(before);
            Hide();
            onPassed();
        });
    }

    public override void Show()
    {
        base.Show();
        HideModes();
        ParentalPasscode.SealPlainDigits();
        if (ParentalPasscode.IsSet)
            passcodeMode.Show();
        else
            longPressMode.Show();
    }

    public override void Hide()
    {
        HideModes();
        base.Hide();
    }

    /// <summary>Every way through the gate ends in this action.</summary>
    public void SetOnCorrected(Action? action)
    {
        longPressMode.SetOnCorrected(action);
        passcodeMode.SetOnCorrected(action);
        passcodeSetting.SetOnCompleted(action);
    }

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void OnClickedCloseButton()
    {
        onClickedCloseButton?.Invoke();
        HideModes();
        AudioManager.Instance?.PlaySE(AudioName.SE_POPUP_CLOSE);
    }

    /// <summary>Call it after <see cref="Show"/> to go straight to setting a passcode.</summary>
    public void OnClickedPasscodeSetting()
    {
        HideModes();
        passcodeSetting.Show();
    }

    public void OnClickedWhenForgotPasscode() => whenForgotPasscode.Show();

    public void OnClickedCloseWhenForgotPasscode() => whenForgotPasscode.Hide();

    private void HideModes()
    {
        longPressMode.Hide();
        passcodeMode.Hide();
        passcodeSetting.Hide();
        whenForgotPasscode.Hide();
    }
}
