/*
 * Lays a panel over the gate that shows the account's ID, a masked password and a LongPressGate.
 * Show reads the ID, masks the password and asks a new question. A right answer calls
 * ShowPassword(true), which reveals the password and puts the advice where the question was. It
 * starts out visible, so the owner has to hide it after building it.
 */
namespace Brelvox.UI;

/// <summary>Tells how to get in without the passcode. The account's password shows only to who solves the question for grown-ups.</summary>
public sealed class ForgottenPasscodePanel
{
    private const string Masked = "••••••••";

    private readonly Node display,
        advice;
    private readonly Label textId,
        textPass;
    private readonly LongPressGate longPressGate;

    public ForgottenPasscodePanel(Node panel)
    {
        display = Make.Picture(panel, Make.Art("panels/panel_popup"), "forgotten passcode", panel.Size).Node;
        Make.Text(
            display,
            LocalText.Get("保護者モード/parentalgate/forgot"),
            52,
            new Vector2(1000, 80),
            new Vector2(0, 380),
            Make.Ink
        );
        textId = Plate("保護者モード/parentalgate/id", -280);
        textPass = Plate("保護者モード/parentalgate/pass", 280);
        advice = Make.Text(
            display,
            LocalText.Get("保護者モード/parentalgate/forgotadvice", DataFiles.Saved.Folder ?? ""),
            40,
            new Vector2(1040, 520),
            new Vector2(0, -120),
            Make.Ink
        ).Node;
        longPressGate = LongPressGate.Create(display, panel, new Vector2(0, -125));
        // The gate's box is 640 high around y -125, so at full size its top would be at 195, over
        // the plates that end at 178. Scaled by 0.88 it ends near 157.
        longPressGate.Node.Zoom = 0.88f;
        longPressGate.SetOnCorrected(() => ShowPassword(true));
        Make.CloseButton(display, Hide);
    }

    public void Show()
    {
        display.SetActive(true);
        textId.Text = Preferences.Text(PlayerPrefsKey.ACCOUNT_ID);
        // Undoes an earlier reveal, so each opening starts masked and with the question in view.
        ShowPassword(false);
        longPressGate.MakeQuestion();
    }

    public void Hide() => display.SetActive(false);

    /// <summary>
    /// The advice and the question take up the same area, so exactly one of them is active. The
    /// password is read from the preferences at the moment of revealing.
    /// </summary>
    private void ShowPassword(bool isShown)
    {
        textPass.Text = isShown ? Preferences.Text(PlayerPrefsKey.DEVICE_ID) : Masked;
        advice.SetActive(isShown);
        longPressGate.Node.SetActive(!isShown);
    }

    private Label Plate(string headingKey, float x)
    {
        Make.Text(display, LocalText.Get(headingKey), 32, new Vector2(460, 44), new Vector2(x, 305), Make.Ink).AlignLeft();
        var plate = Make.Picture(display, "panels/field", new Vector2(520, 100), new Vector2(x, 228)).Node;
        return Make.Text(plate, "", 50, new Vector2(470, 80), colour: Make.Ink);
    }
}
