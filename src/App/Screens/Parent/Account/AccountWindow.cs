/*
 * Shows the parent the account's id, password, QR code and registered address, and switches the
 * newsletters on or off. Build makes the widgets and leaves the labels empty; Show then fills
 * them, so the window must be built first. The id and password come from the stored preferences,
 * the address and the newsletter states from the response given to Show. That response is kept,
 * and a successful switch replaces it with the server's new one, from which the switches are set
 * again.
 */
namespace Brelvox.UI;

/// <summary>What moves the account elsewhere (id, password, QR code, e-mail address), and the newsletters.</summary>
public sealed class AccountWindow(ParentPopups popups) : ParentWindow
{
    private const string Texts = "保護者モード/アカウント/";
    /// <summary>
    /// Must equal the number of entries in Notices. With 4 here and three entries there,
    /// ShowNotices would skip the fourth switch, and a tap on it would index past the end.
    /// </summary>
    private const int Newsletters = 3;

    /// <summary>
    /// Starts as an empty response, so that Notices can be read before the first Show.
    /// </summary>
    private SignUpResponse signUpResponse = new();
    private Label textId = null!,
        textPass = null!,
        registeredEMail = null!;

    /// <summary>Of the newsletters 1 to 3.</summary>
    private SwitchButtonController[] emailMagazineSwitches = [];

    /// <summary>For a sign-in plug-in, which links the account and then calls <see cref="OnSucceed"/> or <see cref="OnDuplicated"/>.</summary>
    public SignIn signInController { get; private set; } = null!;

    /// <summary>
    /// Put together anew at each read, so it follows whatever response is held now. Newsletter 1
    /// stands at index 0.
    /// </summary>
    private bool[] Notices => [signUpResponse.email_notice1, signUpResponse.email_notice2, signUpResponse.email_notice3];

    public static AccountWindow Create(Node parent, ParentPopups popups) =>
        Create(parent, Texts + "タイトル", new AccountWindow(popups));

    /// <summary>
    /// Fills the labels and switches before the parameterless Show opens the window, so that no
    /// values of an earlier opening are seen.
    /// </summary>
    public void Show(SignUpResponse signUpResponseValue)
    {
        signUpResponse = signUpResponseValue;
        registeredEMail.Text = signUpResponse.email;
        textId.Text = Preferences.Text(PlayerPrefsKey.ACCOUNT_ID);
        textPass.Text = Preferences.Text(PlayerPrefsKey.DEVICE_ID);
        ShowNotices();
        Show();
    }

    public void OnSucceed() => popups.reportPopup.ShowNotice(LocalText.Get("SNS連携/アカウント連携が完了しました。"));

    public void OnCancelled() => popups.reportPopup.ShowNotice(LocalText.Get("キャンセルしました。"));

    public void OnDuplicated() => popups.warningPopup.ShowProblem("SNS連携/アカウント重複メッセージ");

    protected override void Build(Node page)
    {
        signInController = Node.Add(new SignIn { onCancelled = OnCancelled });
        BuildTransfer(ParentParts.Well(page, new Vector2(Inside.X, 400), new Vector2(0, 190)));
        BuildMail(ParentParts.Well(page, new Vector2(Inside.X, 362), new Vector2(0, -209)));
    }

    /// <summary>
    /// Puts a caption and a white plate at the same height, and returns the plate's label, empty,
    /// for Show to fill.
    /// </summary>
    private static Label Value(Node section, string key, float y)
    {
        ParentParts.Text(section, key, 30, new Vector2(320, 60), new Vector2(-440, y)).AlignLeft();
        var plate = ParentParts.Well(section, new Vector2(470, 76), new Vector2(-35, y), "#ffffff");
        return Make.Text(plate, "", 48, new Vector2(430, 70), colour: Make.Brown).OneLine().Plain();
    }

    private void BuildTransfer(Node section)
    {
        textId = Value(section, "保護者モード/parentalgate/id", 138);
        textPass = Value(section, "保護者モード/parentalgate/pass", 48);
        ParentParts.Text(section, Texts + "説明", 28, new Vector2(810, 170), new Vector2(-195, -96), bold: false).AlignLeft();
        RestoreQRCode.Create(section, 368, new Vector2(430, 0));
    }

    private void BuildMail(Node section)
    {
        Make.Ornament(section, "icons/letter", 76, new Vector2(-562, 120));
        registeredEMail = Make.Text(section, "", 38, new Vector2(760, 70), new Vector2(-125, 120), Make.Brown)
            .AlignLeft()
            .OneLine()
            .Plain();
        ParentParts.Button(
            section,
            "blue",
            Texts + "変更",
            new Vector2(320, 84),
            new Vector2(450, 120),
            OnClickedEMailEditButton
        );
        // The array is in the order of the numbers 1 to 3, which ShowNotices needs to pair each
        // switch with its notice.
        emailMagazineSwitches = [.. Enumerable.Range(1, Newsletters).Select(number => Newsletter(section, number))];
        ParentParts
            .Text(section, Texts + "メールマガジン", 26, new Vector2(1200, 50), new Vector2(0, -144), bold: false)
            .AlignLeft();
    }

    private SwitchButtonController Newsletter(Node section, int number)
    {
        // Newsletters 1, 2 and 3 stand at x = -412, 0 and 412. The cards are 396 wide, which
        // leaves a gap of 16 between them.
        var card = ParentParts.Well(section, new Vector2(396, 160), new Vector2((number - 2) * 412, -26), "#ffffff");
        ParentParts.Text(card, $"{Texts}メールマガジン{number}", 30, new Vector2(204, 130), new Vector2(-76, 0)).AlignLeft();
        // The notice is read at the tap, not when the switch is built, so the request asks for the
        // opposite of the state last held.
        var button = ParentParts.Switch(
            card,
            $"newsletter {number}",
            new Vector2(110, 0),
            () => Run(() => OnClickedEmailMagazineEnabled(number, !Notices[number - 1]))
        );
        button.Get<PressEffect>()!.SE = SEType.Select;
        return button;
    }

    private void OnClickedEMailEditButton()
    {
        // With no manager or no popup the tap does nothing.
        if (RegisterEMailManager.Instance?.Popup is not { } popup)
            return;
        // The same popup serves RegisterEMailManager.Open, which may have set a closing callback.
        // It is cleared so that it does not run after a change of address.
        popup.SetOnPopupClosed(null);
        popup.onRegistered = address => registeredEMail.Text = address;
        popup.ShowChangeEmailPopup();
    }

    private async Task OnClickedEmailMagazineEnabled(int number, bool enabledNotice)
    {
        // When the request fails, the held response stays, and the next tap asks for the same
        // change again.
        if (!await BlackFader.During(() => signUpResponse.ChangeEMailNoticeEnabled(number, enabledNotice)))
            return;
        // The whole response is replaced, not the one flag, so all the switches then show what the
        // server answered.
        signUpResponse = signUpResponse.NewResponse!;
        ShowNotices();
    }

    private void ShowNotices()
    {
        foreach (var (button, isOn) in emailMagazineSwitches.Zip(Notices))
            button.Switch(isOn);
    }
}
