/*
 * Builds the login page and leads a login to the class menu or back to the form. The password
 * login and the outside sign-in meet in Connect, which locks the page and starts the request
 * behind a veil; OnLoginFinished then lifts the veil and chooses the next step by the result. A
 * pupil can also be sent here from another scene: the reason waits in a static field, which
 * outlives the change of scene, until the start scene is uncovered.
 */
using Brelvox.UI.Start;
using School.Online;

namespace Brelvox.UI.School;

// The login with a class account.
public sealed partial class SchoolStartMenu
{
    private const float RedVeilTime = 0.1f;
    private const int LongestLoginText = 64;

    /// <summary>Why the last pupil was sent back here.</summary>
    private static string? farewell;

    private Node canvasGroupUserOnlineLogin = null!;
    private TextField inputFieldId = null!,
        inputFieldPassword = null!;
    private Toggle rememberMeToggle = null!;

    /// <summary>Ends whatever the pupil is doing, and says here what the login would say now.</summary>
    public static void SendBack(SchoolProfile.Result refusal)
    {
        // Only a switched-off account has its own message; any other result passed in is told as a
        // refused login.
        farewell = refusal == SchoolProfile.Result.notactive ? "PC/accountdisablederror" : "PC/noaccerror";
        GoTo(SceneName.SCHOOL_START);
    }

    protected override void OnUncovered()
    {
        if (farewell is not null)
            Tell(farewell);
        // Cleared once told, or the message would come back each time the scene is uncovered.
        farewell = null;
    }

    private void BuildLogin()
    {
        var page = canvasGroupUserOnlineLogin = Make.Cover(Node, "login");
        Scenery.Ground(page, Schoolyard.Art("yard"));
        var board = Schoolyard.Blackboard(page, "PC/クラスでログイン", partnerId: 1, OnClickedUserLoginCloseButton);
        Scenery.Prop(board, Schoolyard.Art("satchel"), 280, new Vector2(-400, 110)).Node.Rock(4, 1.8f);
        inputFieldId = LoginField(board, "PC/ID", 165, TextKind.Text);
        inputFieldId.Text = SchoolCredentials.Id;
        inputFieldPassword = LoginField(board, "PC/パスワード", 35, TextKind.Password);
        inputFieldId.Submitted += inputFieldPassword.Focus;
        inputFieldPassword.Submitted += OnClickedLogin;
        rememberMeToggle = Make.CheckBox(board, LocalText.Get("PC/おぼえる"), new Vector2(720, 76), new Vector2(170, -85));
        rememberMeToggle.IsOn = SchoolCredentials.AreRemembered;
        var caption = rememberMeToggle.Node.GetBelow<Label>()!;
        caption.Style = caption.Style with { Colour = Colour.White };
        Make.Button(board, "orange", LocalText.Get("PC/ログイン"), new Vector2(440, 124), new Vector2(310, -230), OnClickedLogin);

        var small = new Vector2(330, 84);
        var quit = Make.Button(
            board,
            "blue",
            LocalText.Get("PC/おわる"),
            small,
            new Vector2(-400, -250),
            OnClickedUserLoginQuitButton
        );
        quit.Node.Name = "quit button";
        // Decided once, while the page is built. After a logout the scene is loaded again, and so
        // the button goes away.
        if (SchoolCredentials.AreRemembered)
            Make.Button(board, "pink", LocalText.Get("PC/ログアウト"), small, new Vector2(-400, -150), ShowLogoutPopup);
        if (GoogleSignInInterop.WEB_CLIENT_ID != "")
            Make.Button(
                board,
                "white",
                LocalText.Get("PC/ほかのログイン"),
                small with
                {
                    X = 300,
                },
                new Vector2(-72, -250),
                SignInOutside
            );
    }

    private static TextField LoginField(Node board, string key, float y, TextKind kind)
    {
        var field = Make.Field(board, LocalText.Get(key), new Vector2(720, 104), new Vector2(170, y), kind, LongestLoginText);
        field.Node.Name = key;
        field.WaitsForText = true;
        return field;
    }

    private void ShowLogin()
    {
        // Runs beside the fade, so a slow keyring doesn't hold up the page.
        Run(FillInPassword);
        CrossFade(canvasGroupMainUi, canvasGroupUserOnlineLogin, OfferLogin);
    }

    /// <summary>The keyring may take its time, and first ask for a password of its own.</summary>
    private async Task FillInPassword()
    {
        var password = await SchoolCredentials.ReadPassword();
        // The pupil may have begun to type while the keyring was read, and that text must not be
        // overwritten.
        if (inputFieldPassword.Text == "")
            inputFieldPassword.Text = password;
    }

    /// <summary>
    /// Puts the cursor where text is still needed: with a remembered id that is the password. It
    /// runs after the fade to this page, and again when a warning over it is closed.
    /// </summary>
    private void OfferLogin()
    {
        (inputFieldId.Text.Trim() == "" ? inputFieldId : inputFieldPassword).Focus();
        BackKey.Set(OnClickedUserLoginCloseButton);
    }

    private void OnClickedUserLoginCloseButton()
    {
        // The next child must not find it there.
        inputFieldPassword.Text = "";
        CrossFade(canvasGroupUserOnlineLogin, canvasGroupMainUi);
    }

    private void OnClickedLogin()
    {
        // Spaces around the id are dropped, so " 3b " logs in as "3b" and an id of spaces alone
        // counts as empty. The password is sent exactly as typed, since a space may belong to it.
        var (id, password) = (inputFieldId.Text.Trim(), inputFieldPassword.Text);
        if (id == "" || password == "")
            TellAndOfferLogin("PC/noautherror");
        else
            Connect(() => SchoolProfile.Instance.SetUpOnlineProfile(id, password, rememberMeToggle.IsOn, OnLoginFinished));
    }

    private void SignInOutside()
    {
        // False only says that there is no service to ask. A sign-in that succeeds comes later,
        // through the callback.
        if (!GoogleSignInInterop.SignIn(OnGoggleSignInSucceeded))
            Tell("PC/nosigninerror");
    }

    private void OnGoggleSignInSucceeded(string token) =>
        Connect(() => SchoolProfile.Instance.SetUpOnlineProfile(token, OnLoginFinished));

    /// <summary>
    /// Shuts off the Back key, the text focus and the page before the request starts, so that a
    /// second login can't begin beside it. In this class only RefuseLogin gives the page its input
    /// back; the other results lead away from it.
    /// </summary>
    private void Connect(Action login)
    {
        BackKey.Set(null);
        World.Current.Pointer.Focus = null;
        canvasGroupUserOnlineLogin.TakeInput(false);
        SceneLoader.Instance.LoadingRedConnecting(true, RedVeilTime, login);
    }

    private void OnLoginFinished(SchoolProfile.Result result)
    {
        // The outside service may have accepted someone whom the school then refused, and that
        // sign-in must not outlast the failed login. Without a plugin this does nothing.
        if (result != SchoolProfile.Result.success)
            GoogleSignInInterop.SignOut();
        // After a cancel the game starts anew by itself.
        Action? next = result switch
        {
            SchoolProfile.Result.success => EnterClass,
            SchoolProfile.Result.notactive => () => OnlineProfile.OnAccountDisabled(warningPopup),
            SchoolProfile.Result.fail => RefuseLogin,
            _ => null,
        };
        // The veil is lifted for every result, also after a cancel, when no step follows.
        SceneLoader.Instance.LoadingRedConnecting(false, RedVeilTime, next);
    }

    private static void EnterClass()
    {
        // Attendance begins only once the server has accepted the login; the profile's Logout ends
        // it.
        Attendance.Instance.Begin();
        GoTo(Edition.MenuScene);
    }

    private void RefuseLogin()
    {
        // Undoes the lock from Connect, without which the pupil couldn't try again.
        canvasGroupUserOnlineLogin.TakeInput(true);
        // The id stays, so OfferLogin then puts the cursor into the emptied password field.
        inputFieldPassword.Text = "";
        TellAndOfferLogin("PC/noaccerror");
    }

    private void TellAndOfferLogin(string bodyKey)
    {
        Tell(bodyKey);
        // The form gets the focus and the Back key only when the warning closes, not while it is
        // still being read.
        warningPopup.onPopupClosed += OfferLogin;
    }

    private void ShowLogoutPopup() =>
        Ask(
            "PC/ほんとうにログアウト",
            "とじる",
            "PC/ログアウトする",
            () =>
            {
                GoogleSignInInterop.SignOut();
                // Forget only deletes the entries, so the preferences are saved right after it.
                // The scene is then loaded anew, and its form starts without the old id and with
                // the box unticked.
                SchoolCredentials.Forget();
                Preferences.Save();
                GoTo(SceneName.SCHOOL_START);
            }
        );
}
