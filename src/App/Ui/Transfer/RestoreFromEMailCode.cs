/*
 * Redeems the code that was sent to an e-mail address and takes over the account behind it.
 * RestoreWithEMailAddress creates this form as its second page and calls SetRegisteredEmailAddress
 * before showing it. A submit sends the address and the code to the server behind the fader. A
 * refusal shows a notice and leaves the form as it is, while success leads through a notice back
 * to the start scene.
 */
namespace Brelvox.UI;

/// <summary>The second step of a transfer by e-mail: the code. When it is right the game starts anew with that account.</summary>
public sealed class RestoreFromEMailCode : TransferForm
{
    private TextField codeInputField = null!;
    /// <summary>
    /// Shows the address and is also its only store here: the submit reads it back from this label.
    /// </summary>
    private Label registeredEmailAddressText = null!;

    /// <inheritdoc cref="RestoreWithId.Create"/>
    public static RestoreFromEMailCode Create(Node parent, WarningPopup warningPopup, ReportPopup reportPopup) =>
        Create<RestoreFromEMailCode>(parent, warningPopup, reportPopup);

    public void SetRegisteredEmailAddress(string registeredEmailAddress) =>
        registeredEmailAddressText.Text = registeredEmailAddress;

    public void OnClickedCodeSubmitButton() =>
        Run(() => RestoreWithEMailCode(registeredEmailAddressText.Text, codeInputField.Text));

    protected override void OnCreated()
    {
        var page = Page(
            Node,
            "データの引き継ぎ/フォーム/コード説明",
            "データの引き継ぎ/フォーム/引き継ぐ",
            OnClickedCodeSubmitButton
        );
        registeredEmailAddressText = Make.Text(page, "", 52, new Vector2(1060, 110), new Vector2(0, 110), Make.Brown);
        // The address is the user's own input and is sent as it stands in the label, so it must
        // not be read as markup.
        registeredEmailAddressText.Style = registeredEmailAddressText.Style with { HasTags = false };
        codeInputField = Field(page, "code field", "データの引き継ぎ/フォーム/コード", -70);
    }

    private async Task RestoreWithEMailCode(string emailAddress, string code)
    {
        if (await BlackFader.During(() => new SignUpResponse().RestoreWithEmailCode(emailAddress, code)))
            RestoreCompleted();
        else
            reportPopup.ShowNotice(LocalText.Get("SNS連携/このアカウントに連携されたデータが見つかりません。"));
    }

    private void RestoreCompleted()
    {
        var scenes = SceneLoader.Instance;
        // The scene change hangs on the notice as its callback. The log entry below does not wait
        // for it.
        reportPopup.ShowNotice(
            LocalText.Get("データの引き継ぎ/引き継ぎ成功"),
            () => scenes.LoadingGradient(true, 0.3f, () => scenes.Replace(SceneName.SCENE_STARTPRE, true))
        );
        AnalyticsManager.Instance?.LogEvent("restore", "using", "emailcode");
    }
}
