/*
 * Lets the user choose between two ways of moving an account, and swaps between three pages: the
 * choice itself, the form for id and password, and the form for e-mail. Build makes all of them
 * once, and ShowPage keeps just one active. OpenMethod and CloseMethod change the page and the
 * escape action together, so that the key does the same as the back button in sight. Both forms
 * share the two popups that Build puts beside the window.
 */
namespace Brelvox.UI;

/// <summary>Moves an account to this device, by id and password or by a code sent by e-mail.</summary>
public sealed class RestoreWindow : FadeWindow
{
    private RestoreWithId restoreWithId = null!;
    private RestoreWithEMailAddress restoreWithEMail = null!;
    private Node signInObject = null!,
        closeButton = null!,
        normalMessage = null!,
        pageCloseButton = null!;

    public Action? onClickedCloseButton { get; set; }

    /// <summary>Also puts the two popups for its messages into the parent, above the window.</summary>
    public static RestoreWindow Create(Node parent) => Create<RestoreWindow>(parent, "データの引き継ぎ/ウィンドウ/タイトル");

    /// <param name="force">There is no account to go back to: the window has no close button.</param>
    public void Show(bool force)
    {
        // Each opening starts at the choice of methods, whichever page was up when the window was
        // hidden. The close button and the explanation are switched apart from the page they sit
        // on.
        FadeIn();
        closeButton.SetActive(!force);
        normalMessage.SetActive(!force);
        ShowPage(signInObject);
    }

    public void Hide() => FadeOut();

    /// <summary>Runs after a transfer by id and password. One by e-mail starts the game anew by itself.</summary>
    public void SetOnRestored(Action? action) => restoreWithId.SetOnRestored(action);

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void OnClickedCloseButton() => onClickedCloseButton?.Invoke();

    public void OnClickedRestoreByIdButton() => OpenMethod(restoreWithId.Node);

    public void OnClickedRestoreByMailAddressButton()
    {
        // OpenMethod only makes the mail form active. Its own Show then goes back to the address
        // step, as the code step may still be up from an earlier visit.
        OpenMethod(restoreWithEMail.Node);
        restoreWithEMail.Show();
    }

    protected override void Build()
    {
        // The popups go into the window's parent, so the window must already have one when it is
        // built. They come first because both forms take them on creation.
        var warningPopup = WarningPopup.Create(Node.Parent!);
        var reportPopup = ReportPopup.Create(Node.Parent!);
        signInObject = Make.Cover(Node, "methods");
        closeButton = Make.BackButton(signInObject, OnClickedCloseButton).Node;
        normalMessage = Make.Text(
            signInObject,
            MailTexts.Get("データの引き継ぎ/ウィンドウ/説明"),
            40,
            new Vector2(1300, 180),
            new Vector2(0, 290),
            bold: false
        ).Node;
        Make.Text(
            signInObject,
            LocalText.Get("データの引き継ぎ/ウィンドウ/方法"),
            48,
            new Vector2(1300, 80),
            new Vector2(0, 140),
            Colour.Hex("#ffd24a")
        );
        // The cards are 500 wide and centred at -290 and 290, so they reach from -540 to -40 and
        // from 40 to 540, with a gap of 80 between them.
        AddMethod("by id", "lock_open", "データの引き継ぎ/ウィンドウ/IDで", -290, OnClickedRestoreByIdButton);
        AddMethod("by mail", "letter", "データの引き継ぎ/ウィンドウ/メールで", 290, OnClickedRestoreByMailAddressButton);
        restoreWithId = RestoreWithId.Create(Node, warningPopup, reportPopup);
        restoreWithEMail = RestoreWithEMailAddress.Create(Node, warningPopup, reportPopup);
        // A child of the window and not of a page, so that one button serves both forms. It is
        // made last, after the pages it belongs above.
        pageCloseButton = Make.BackButton(Node, CloseMethod).Node;
    }

    private void AddMethod(string name, string icon, string textKey, float x, Action onClick)
    {
        var card = Make.Picture(
            signInObject,
            Make.Art("panels/panel_white"),
            name,
            new Vector2(500, 480),
            new Vector2(x, -190)
        ).Node;
        Make.Ornament(card, "icons/" + icon, 220, new Vector2(0, 90));
        Make.Text(card, LocalText.Get(textKey), 52, new Vector2(440, 160), new Vector2(0, -115), Make.Ink);
        card.Press(onClick);
    }

    private void OpenMethod(Node page)
    {
        ShowPage(page);
        AndroidEscapeKeyHandler.Instance.SetOnEscape(CloseMethod);
    }

    /// <summary>
    /// Goes straight back to the choice, even from the code step of the mail form, and gives the
    /// escape key back to the window's own close action.
    /// </summary>
    private void CloseMethod()
    {
        ShowPage(signInObject);
        AndroidEscapeKeyHandler.Instance.SetOnEscape(OnClickedCloseButton);
    }

    /// <summary>
    /// Expects one of the three nodes in the list; any other would switch all pages off. With the
    /// id form, for example, the choice and the mail form go off, and the id form and the back
    /// button come on.
    /// </summary>
    private void ShowPage(Node shown)
    {
        foreach (var page in (Node[])[signInObject, restoreWithId.Node, restoreWithEMail.Node])
            page.SetActive(page == shown);
        pageCloseButton.SetActive(shown != signInObject);
    }
}
