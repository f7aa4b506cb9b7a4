/*
 * Shows a form with an address field and a box for the privacy policy, and sends the address to
 * the server. Check unlocks the register button whenever either input changes. A successful
 * request opens a second popup, and closing that one closes this form too. While the form is open
 * it holds the back key, and Hide gives the key back to its former action.
 */
using Brelvox.HTTP;

namespace Brelvox.UI;

/// <summary>Asks the parents for an address with which the account can be moved to another device later. They may well decline.</summary>
public sealed class RestoreMailAddressRegisterPopup : Popup
{
    private const float BlackVeilTime = 0.1f;

    private TextField address = null!;
    private Toggle privacyPolicyAccepted = null!;
    private ButtonEventListener registerButton = null!;
    private ContractPopup contractPopup = null!;
    private ReportPopup sentPopup = null!;
    /// <summary>
    /// What the back key did before this popup opened; null is handed back as it came.
    /// </summary>
    private Action? backKeyBefore;

    protected override bool WaitsUntilOpen => true;

    public static RestoreMailAddressRegisterPopup Create(Node parent)
    {
        var popup = Create<RestoreMailAddressRegisterPopup>(parent, new Vector2(1160, 800), (popup, panel) => popup.Build(panel));
        // The handlers made in Build use these two popups only when pressed, so it does no harm
        // that they are set after it.
        popup.contractPopup = ContractPopup.Create(parent);
        popup.sentPopup = ReportPopup.Create(parent);
        return popup;
    }

    public void ShowRegisterPopupDefault()
    {
        AnalyticsManager.Instance?.LogEvent("show_pre_email_registration_popup");
        // Must be read before BackKey.Set, or Hide would later restore itself instead of the
        // former action.
        backKeyBefore = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        BackKey.Set(Hide);
        // Nothing here empties the field or the box, so the button is set anew from what they hold
        // now.
        Check();
        Show();
    }

    public override void Hide()
    {
        // The former action returns before the base class closes the popup, so whatever the
        // closing sets off can still put its own in place.
        BackKey.Set(backKeyBefore);
        base.Hide();
    }

    private static string Text(string name) => MailTexts.Get("保護者モード/register_account/popup/" + name);

    private void Build(Node panel)
    {
        Make.Ornament(panel, "icons/letter", 170, new Vector2(-410, 250));
        Make.Text(panel, Text("title"), 50, new Vector2(790, 80), new Vector2(100, 295), Make.Ink).AlignLeft();
        Make.Text(panel, Text("explain"), 34, new Vector2(790, 110), new Vector2(100, 195), Make.Ink, bold: false).AlignLeft();
        address = Make.Field(panel, Text("address"), new Vector2(980, 100), new Vector2(0, 50), TextKind.Email, maxLength: 254);
        address.Changed += _ => Check();
        privacyPolicyAccepted = Make.CheckBox(
            panel,
            Text("accept"),
            new Vector2(720, 68),
            new Vector2(-130, -80),
            onChanged: _ => Check()
        );
        Make.Button(panel, "white", Text("read"), new Vector2(230, 84), new Vector2(375, -80), ShowPolicy);
        Make.Button(panel, "blue", Text("later"), new Vector2(420, 120), new Vector2(-240, -260), Hide, SEType.Cancel);
        registerButton = Make.Button(
            panel,
            "orange",
            Text("register"),
            new Vector2(420, 120),
            new Vector2(240, -260),
            () => Run(Register)
        );
    }

    private void Check() =>
        registerButton.Interactable(privacyPolicyAccepted.IsOn && address.Text.IndexOf('@') > 0 && !address.Text.EndsWith('@'));

    private void ShowPolicy()
    {
        contractPopup.SetOnClickedCloseBtn(contractPopup.Hide);
        contractPopup.LendBackKey(Hide);
        // If no contract answer is there yet, the popup opens with an empty list.
        contractPopup.Show(LocalText.Get("個人情報保護方針"), ContractResponse.Response?.policy ?? []);
    }

    private async Task Register()
    {
        SceneLoader.Instance.LoadingBlack(true, BlackVeilTime);
        var isSent = await new SignUpResponse().RegisterEMainAddress(address.Text.Trim());
        SceneLoader.Instance.LoadingBlack(false, BlackVeilTime);
        // Only an address already taken gets its own message here. After any failure the form
        // stays open with its text, so the parents can correct it and send again.
        if (!isSent && WWWManager.Instance.refusedWith == SignUpResponse.AddressTaken)
            sentPopup.ShowNotice(Text("taken"));
        if (!isSent)
            return;
        sentPopup.SetValues(Text("sent"), null, false);
        sentPopup.SetOnClickedCloseButton(sentPopup.Hide);
        sentPopup.LendBackKey(null);
        // Closing the notice runs this popup's Hide, which also restores the back key.
        sentPopup.SetOnPopupClosed(Hide);
        sentPopup.Show();
    }
}
