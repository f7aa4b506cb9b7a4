/*
 * Leads the parents through registering or changing their address. OnCreated builds the pages;
 * ShowRegisterPopupDefault or ShowChangeEmailPopup then starts one of the two ways. Both call
 * Begin, which remembers the back key's action, and go from a form to a closing page, for success
 * or for a parent who is too young. Registering can turn aside to a caution page first. End closes
 * the last page, gives the back key back, tells the caller and fades everything out before onEnded
 * runs.
 */
namespace Brelvox.UI;

/// <summary>The pages on which the parents register or change the address that gets their account back. They may well decline.</summary>
/// <param name="onEnded">Takes the pages away.</param>
public sealed class RestoreMailAddressRegisterPopup(Action onEnded) : Component
{
    internal const string Texts = "保護者モード/register_account/popup/";

    /// <summary>
    /// Sent is put behind either Texts or ChangeTexts, since both have a heading for the completed
    /// page.
    /// </summary>
    private const string ChangeTexts = "保護者モード/change_email_address/popup/",
        Sent = "email_sending_completed/";
    private const float FormHeight = 940,
        MessageHeight = 560,
        FadeTime = 0.2f;

    private MailPage registerPopupContent = null!,
        changePopupContent = null!,
        registerOnceMorePopup = null!,
        registerCompletedPopupContent = null!,
        untargetedParentAgePopupContent = null!;
    private ContractPopup contactPopup = null!;
    private ReportPopup reportPopup = null!;
    /// <summary>
    /// Set by Begin and given back by End.
    /// </summary>
    private Action? backKeyBefore;

    /// <summary>The parents were about to leave, and came back.</summary>
    private bool again;

    public Action? onPopupClosed { get; set; }

    /// <summary>Gets the address once the server has taken it.</summary>
    public Action<string>? onRegistered { get; set; }

    public void SetOnPopupClosed(Action? value) => onPopupClosed = value;

    public void ShowRegisterPopupDefault()
    {
        Begin("show_pre_email_registration_popup", Texts);
        // The back key does not close this page but leads to the caution, just as the "later"
        // button does.
        registerPopupContent.Show(ShowCaution);
        // This page has a sky of its own in place of the dim layer.
        registerPopupContent.popupBackground.Show(0);
        registerPopupContent.Node.FadeTo(1, FadeTime).From(0);
    }

    public void ShowChangeEmailPopup()
    {
        Begin("show_email_change_popup", ChangeTexts);
        ShowLast(changePopupContent);
    }

    /// <summary>
    /// The forms are built before the closing pages they lead to. That works because their
    /// callbacks read the page fields only when they run.
    /// </summary>
    protected override void OnCreated()
    {
        BuildRegisterPage();
        BuildChangePage();
        registerOnceMorePopup = MailPage.Create(Node, MessageHeight, "icons/letter", Texts + "caution/");
        registerOnceMorePopup.AddButton("blue", Texts + "caution/leave", -260, LeaveWithoutAddress);
        registerOnceMorePopup.AddButton("orange", Texts + "caution/go_on", 260, GoOnRegistering);
        registerCompletedPopupContent = ClosingPage("partners/partner_1_proud", Sent + "attention_");
        untargetedParentAgePopupContent = ClosingPage("partners/partner_2", "age/");
        contactPopup = ContractPopup.Create(Node);
        reportPopup = ReportPopup.Create(Node);
    }

    private static void LogEvent(string name) => AnalyticsManager.Instance?.LogEvent(name);

    private void Begin(string eventName, string texts)
    {
        LogEvent(eventName);
        // Must be read before a page is shown, since MailPage.Show clears the back key.
        backKeyBefore = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        // The completed page serves both ways. Only its heading is changed here; its explanation
        // stays the one under Texts.
        registerCompletedPopupContent.heading.Text = LocalText.Get(texts + Sent + "attention_head");
    }

    private void BuildRegisterPage()
    {
        var page = registerPopupContent = MailPage.Create(Node, FormHeight, "icons/letter", Texts);
        // Made to cover the whole component, then placed first inside the page, so that it lies
        // behind the page's contents and fades in together with them.
        var backdrop = Make.Cover(Node, "backdrop");
        ParentParts.Backdrop(backdrop);
        backdrop.SetParent(page.Node, keepPlace: false);
        backdrop.MoveFirst();
        page.AddButton("blue", Texts + "later", -260, ShowCaution);
        // The form's page stays open beneath the next one and goes when End fades out the whole
        // node.
        var form = AddForm(page, Texts + "register", next => ShowLast(next));
        form.OnSending = () => LogEvent(again ? "on_clicked_email_register_button_again" : "on_clicked_email_register_button");
    }

    private void BuildChangePage()
    {
        var page = changePopupContent = MailPage.Create(Node, FormHeight, "icons/letter", ChangeTexts);
        page.AddButton("blue", "閉じる", -260, () => End(page));
        // Here the form's page is closed first, and the next one is shown only when that is done.
        var form = AddForm(page, ChangeTexts + "change", next => page.Hide(() => ShowLast(next)));
        form.OnSending = () => LogEvent("on_clicked_email_change_button");
    }

    /// <param name="goTo">Shows the page that follows the form.</param>
    private EMailInputPopupContent AddForm(MailPage page, string buttonKey, Action<MailPage> goTo)
    {
        var form = EMailInputPopupContent.Create(page, buttonKey, ShowPolicy);
        form.OnUntargetedParentAge = () => goTo(untargetedParentAgePopupContent);
        // The form stays open, so the parents can try another address.
        form.OnAddressTaken = () => reportPopup.ShowNotice(LocalText.Get(Texts + "taken"));
        form.OnCancelled = onEnded;
        form.OnEndRequest = address =>
        {
            // The account is marked as linked before the caller and the next page learn of the
            // address.
            BaseResponse.SetAccountInfo(linkedEMail: true);
            onRegistered?.Invoke(address);
            goTo(registerCompletedPopupContent);
        };
        return form;
    }

    /// <summary>
    /// MailPage adds "head" and "explain" to the key: "age/" leads to Texts + "age/head" and Texts
    /// + "age/explain".
    /// </summary>
    private MailPage ClosingPage(string art, string texts)
    {
        var page = MailPage.Create(Node, MessageHeight, art, Texts + texts);
        page.AddButton("orange", "閉じる", 0, () => End(page));
        return page;
    }

    /// <summary>A page that ends it all when it is closed.</summary>
    private void ShowLast(MailPage page) => page.Show(() => End(page));

    /// <summary>
    /// On this page the back key means going on with the registration, not leaving.
    /// </summary>
    private void ShowCaution()
    {
        LogEvent("show_email_register_caution");
        registerOnceMorePopup.Show(GoOnRegistering);
    }

    private void GoOnRegistering()
    {
        again = true;
        // The form's page was never hidden, so it only needs its back key again once the caution
        // has closed.
        registerOnceMorePopup.Hide(registerPopupContent.TakeBackKey);
    }

    private void LeaveWithoutAddress()
    {
        LogEvent("hide_email_register_caution");
        End(registerOnceMorePopup);
    }

    /// <summary>
    /// The contract page borrows the back key's present action. Without a loaded response it is
    /// shown with an empty policy.
    /// </summary>
    private void ShowPolicy()
    {
        contactPopup.SetOnClickedCloseBtn(contactPopup.Hide);
        contactPopup.LendBackKey(AndroidEscapeKeyHandler.Instance.GetOnEscape());
        contactPopup.Show(LocalText.Get("個人情報保護方針"), ContractResponse.Response?.policy ?? []);
    }

    /// <summary>
    /// The back key is restored before onPopupClosed, so that the callback may set it anew. The
    /// callback does not wait for the fade; onEnded does.
    /// </summary>
    private void End(MailPage page) =>
        page.Hide(() =>
        {
            BackKey.Set(backKeyBefore);
            onPopupClosed?.Invoke();
            Node.FadeTo(0, FadeTime).OnComplete(onEnded);
        });
}
