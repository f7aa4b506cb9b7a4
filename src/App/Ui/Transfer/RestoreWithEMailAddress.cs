/*
 * Asks the server to send a restore code to an address, then swaps its own form for
 * RestoreFromEMailCode, which lies under the same node. Show has to be called on each opening,
 * since it returns to the address step. A submit passes a local check first, and only then does
 * RequestCode run behind the fader.
 */
namespace Brelvox.UI;

/// <summary>The first step of a transfer by e-mail: it has a code sent to the address, and then shows the form for that code.</summary>
public sealed class RestoreWithEMailAddress : TransferForm
{
    private Node formView = null!;
    private TextField eMailInputField = null!;
    private RestoreFromEMailCode restoreFromEMailCode = null!;

    /// <inheritdoc cref="RestoreWithId.Create"/>
    public static RestoreWithEMailAddress Create(Node parent, WarningPopup warningPopup, ReportPopup reportPopup) =>
        Create<RestoreWithEMailAddress>(parent, warningPopup, reportPopup);

    /// <summary>Only a rough look; the server decides.</summary>
    public static bool ValidateEMailAddress(string address) => address.IndexOf('@') > 0 && !address.EndsWith('@');

    public void Show()
    {
        Node.SetActive(true);
        ShowPage(isCodeSent: false);
    }

    public void Hide() => Node.SetActive(false);

    public void OnClickedEMailSubmitButton()
    {
        if (ValidateEMailAddress(eMailInputField.Text))
            Run(() => RequestCode(eMailInputField.Text));
        else
            ShowErrors([LocalText.Get("データの引き継ぎ/メールアドレス不正")]);
    }

    protected override void OnCreated()
    {
        formView = Page(
            Node,
            "データの引き継ぎ/フォーム/メール説明",
            "データの引き継ぎ/フォーム/コードを送る",
            OnClickedEMailSubmitButton
        );
        Make.Ornament(formView, "icons/letter", 150, new Vector2(0, 95));
        eMailInputField = Field(formView, "address field", "データの引き継ぎ/フォーム/メールアドレス", -70, TextKind.Email);
        restoreFromEMailCode = RestoreFromEMailCode.Create(Node, warningPopup, reportPopup);
    }

    private async Task RequestCode(string address)
    {
        // A refused request leaves the address form up, with the entry still in it for another
        // try.
        if (!await BlackFader.During(() => new SignUpResponse().RequestEMailRestore(address)))
            return;
        // The code form gets the very address the code was requested for, not whatever the field
        // may hold by now. It has to be set before that page is used, because the code is sent
        // together with it.
        restoreFromEMailCode.SetRegisteredEmailAddress(address);
        ShowPage(isCodeSent: true);
    }

    private void ShowPage(bool isCodeSent)
    {
        formView.SetActive(!isCodeSent);
        restoreFromEMailCode.Node.SetActive(isCodeSent);
    }
}
