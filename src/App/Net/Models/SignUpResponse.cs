using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>
/// The account: made at the first start, signed in to at every later one, or taken over from another device.
/// Each routine answers false when it was cancelled or refused.
/// </summary>
public sealed class SignUpResponse
{
    public const string REG_CODE_KEY = "reg_code";
    public const string ID_KEY = "id";
    public const string NUM_KEY = "num";
    public const string EMAIL_KEY = "email";
    public const string EMAIL_NOTICE_KEY = "email_notice";
    public const string APPS_FLYER_ID_KEY = "apps_flyer_id";
    public const string TYPE_KEY = "type";
    public const string TOKEN_KEY = "token";
    public const string EMAIL_ADDRESS_KEY = "mail";
    public const string PASSCODE = "passcode";

    /// <summary>The server's error codes that a screen answers itself.</summary>
    public const string WrongCredentials = "2002",
        AddressTaken = "2004";

    /// <summary>The account's id and this device's number: together they sign in.</summary>
    public string id = "",
        num = "";
    public string email = "";

    /// <summary>Stands for the account in all other requests.</summary>
    public string token = "";
    public SocialLinked social = new();

    /// <summary>Why a sign-in service could not be linked.</summary>
    public string message = "";
    public bool questionnaire_answered;
    public bool email_notice1,
        email_notice2,
        email_notice3,
        email_notice4,
        email_notice5;

    public enum SocialPlatform
    {
        facebook = 1,
        google,
        line,
        apple,
        email,
    }

    /// <summary>Id and number of the developers' account. The game's own server is given a new one at each start; for another one it is a setting.</summary>
    public static string TestAccount
    {
        get => field ?? Settings.Text("test_account");
        set;
    }

    public SignUpResponse? NewResponse { get; private set; }

    public static bool HasAccount => Preferences.Has(PlayerPrefsKey.ACCOUNT_ID) && Preferences.Has(PlayerPrefsKey.DEVICE_ID);

    private bool IsComplete => id != "" && num != "" && token != "";

    public async Task<bool> SignUp()
    {
        if (!await Post(Urls.SIGN_UP, Credentials((ID_KEY, ""), (NUM_KEY, ""))))
            return false;
        RegisterPlayerPrefs();
        return true;
    }

    /// <summary>Signs up first on a device without an account.</summary>
    /// <param name="popup">Tells of a reply without a token, and then starts the game anew.</param>
    /// <param name="ownCode">An error that the caller answers itself.</param>
    public async Task<bool> SignIn(ReportPopup? popup = null, string? ownCode = null)
    {
        if (!HasAccount && !await SignUp())
            return false;
        if (await SignInWithStored(ownCode) is not { } number)
            return false;
        if (NewResponse!.token == "")
        {
            AnalyticsManager.Instance?.CrashLogException(new EmptyResponseException("Token is null"));
            if (popup != null)
                AskToComeBackLater(popup);
            return false;
        }
        Renew(number);
        return true;
    }

    /// <summary>Moves this device to another account. Like the other two restores it fails without a dialog, and then changes nothing.</summary>
    public Task<bool> Restore(string id, string pass) => Restore(Credentials((ID_KEY, id), (NUM_KEY, pass)));

    public Task<bool> RestoreWithSocialMedia(string token, int type) =>
        Restore(Credentials((TYPE_KEY, $"{type}"), (TOKEN_KEY, token)));

    public Task<bool> RestoreWithEmailCode(string emailAddress, string code) =>
        Restore(Credentials((TYPE_KEY, $"{(int)SocialPlatform.email}"), (EMAIL_ADDRESS_KEY, emailAddress), (PASSCODE, code)));

    /// <summary>A link that was refused leaves its reason in the reply's message.</summary>
    public async Task<bool> AddSocialMedia(string token, int type)
    {
        if (!await Post(Urls.ADD_SOCIAL, new Form { { TYPE_KEY, type }, { TOKEN_KEY, token } }) || NewResponse!.message != "")
            return false;
        Renew(Preferences.Text(PlayerPrefsKey.DEVICE_ID));
        return true;
    }

    public async Task<bool> RemoveSocialMedia(int type)
    {
        if (!await Post(Urls.REMOVE_SOCIAL, new Form { { TYPE_KEY, type } }))
            return false;
        Renew(Preferences.Text(PlayerPrefsKey.DEVICE_ID));
        return true;
    }

    public Task<bool> RegisterEMainAddress(string email) =>
        Ask.Send(Urls.EMAIL_REGISTER, new Form { { EMAIL_KEY, email } }, ownCode: AddressTaken);

    public Task<bool> ChangeEMailNoticeEnabled(int number, bool enabledNotice) =>
        Post(Urls.EMAIL_SETTINGS, new Form { { EMAIL_NOTICE_KEY + number, enabledNotice } });

    /// <summary>Has the server mail a restore code. Giving up stays on the screen.</summary>
    public Task<bool> RequestEMailRestore(string email) =>
        Ask.Send(Urls.EMAIL_CONNECT.With("[EMAIL]", Uri.EscapeDataString(email)), onCancel: () => { });

    /// <summary>For the developers' launchers: signs in to the <see cref="TestAccount"/> and keeps only its token.</summary>
    public async Task<bool> TestSignUp()
    {
        if (
            !await Post(
                Urls.SIGN_IN,
                new Form
                {
                    { ID_KEY, TestAccount },
                    { NUM_KEY, TestAccount },
                    { APPS_FLYER_ID_KEY, Device.InstallId },
                }
            )
        )
            return false;
        Preferences.Set(PlayerPrefsKey.TOKEN, NewResponse!.token);
        return true;
    }

    /// <summary>Keeps the account of the last reply as this device's own. Of one that lacks a part nothing is kept.</summary>
    public void RegisterPlayerPrefs()
    {
        if (NewResponse is not { IsComplete: true } account)
            return;
        Preferences.Set(PlayerPrefsKey.HAS_ACCOUNT, 1);
        Preferences.Set(PlayerPrefsKey.TOKEN, account.token);
        Preferences.Set(PlayerPrefsKey.ACCOUNT_ID, account.id);
        Preferences.Set(PlayerPrefsKey.DEVICE_ID, account.num);
        Preferences.Delete(PlayerPrefsKey.FORMER_DEVICE_ID);
        Preferences.Save();
    }

    /// <summary>Forgets what belongs to the account on this device. Nothing is forgotten when its children can't be asked for.</summary>
    public async Task DeletePlayerPrefs()
    {
        if (Preferences.Has(PlayerPrefsKey.TOKEN))
        {
            var old = new UsersResponse();
            if (!await old.GetUsers(showErrorPopup: false))
                return;
            foreach (var user in old.NewResponse!.users)
                PlayerPrefsKey.DeleteUnfinishedGamePlayerPrefs($"{user.user_id}");
        }
        PlayerPrefsKey.DeletePlayerPrefsOnRestore();
    }

    private static Form Credentials(params (string Name, string Value)[] fields)
    {
        var form = new Form();
        if (Preferences.Has(PlayerPrefsKey.REGISTER_TOKEN))
            form.Add(REG_CODE_KEY, Preferences.Text(PlayerPrefsKey.REGISTER_TOKEN));
        foreach (var (name, value) in fields)
            form.Add(name, value);
        form.Add(APPS_FLYER_ID_KEY, Device.InstallId);
        return form;
    }

    private static void AskToComeBackLater(ReportPopup popup)
    {
        popup.SetValues(
            $"{LocalText.Get("通信エラー/つうしんエラー")}\n{LocalText.Get("通信エラー/すこしたってからアクセスしてください")}",
            null,
            wide: false
        );
        popup.SetOnClickedCloseButton(popup.Hide);
        popup.SetOnPopupClosed(() => SceneLoader.Instance.Replace(SceneName.SCENE_STARTPRE, true));
        popup.Show();
    }

    /// <returns>The device number that has opened the account: the former one when the server does not know what it has given out last.</returns>
    private async Task<string?> SignInWithStored(string? ownCode)
    {
        var number = Preferences.Text(PlayerPrefsKey.DEVICE_ID);
        var former = Preferences.Text(PlayerPrefsKey.FORMER_DEVICE_ID);
        if (former != "" && former != number)
        {
            if (await SignInWith(number, WrongCredentials))
                return number;
            if (WWWManager.Instance.refusedWith != WrongCredentials)
                return null;
            number = former;
        }
        return await SignInWith(number, ownCode) ? number : null;
    }

    private Task<bool> SignInWith(string number, string? ownCode) =>
        Post(
            Urls.SIGN_IN,
            Credentials((ID_KEY, Preferences.Text(PlayerPrefsKey.ACCOUNT_ID)), (NUM_KEY, number)),
            ownCode: ownCode
        );

    /// <summary>
    /// Keeps the new token. A server may also give the device another number, but a wrong reply must not cost the family its only key:
    /// the account stays the same, and the number that has opened it is kept beside the new one.
    /// </summary>
    private void Renew(string number)
    {
        if (!HasAccount || NewResponse is not { token.Length: > 0 } account)
            return;
        // A transfer code can carry nothing but digits.
        var isNewNumber =
            account.IsComplete
            && account.id == Preferences.Text(PlayerPrefsKey.ACCOUNT_ID)
            && account.num != number
            && account.num.All(char.IsAsciiDigit);
        if (isNewNumber)
            Preferences.Set(PlayerPrefsKey.FORMER_DEVICE_ID, number);
        Preferences.Set(PlayerPrefsKey.HAS_ACCOUNT, 1);
        Preferences.Set(PlayerPrefsKey.TOKEN, account.token);
        Preferences.Set(PlayerPrefsKey.DEVICE_ID, isNewNumber ? account.num : number);
        Preferences.Save();
    }

    private async Task<bool> Restore(Form credentials)
    {
        if (!await Post(Urls.SIGN_IN, credentials, showErrorPopup: false))
            return false;
        var isRestored = NewResponse!.IsComplete;
        if (isRestored)
        {
            // No frame may pass between forgetting and storing: a device left in between would have no account at all.
            await DeletePlayerPrefs();
            LocalNotificationReminders.CancelAllReminders();
            RegisterPlayerPrefs();
        }
        WWWManager.Instance.cancelled = !isRestored;
        return isRestored;
    }

    private Task<bool> Post(string route, Form form, bool showErrorPopup = true, string? ownCode = null) =>
        Ask.For<SignUpResponse>(route, reply => NewResponse = reply, form, showErrorPopup, ownCode: ownCode);

    /// <summary>The sign-in services that are linked to the account.</summary>
    public sealed class SocialLinked
    {
        public bool facebook,
            google,
            line,
            apple,
            email;
    }

    /// <summary>Made to be noted, never thrown.</summary>
    public sealed class EmptyResponseException(string message) : Exception(message);
}
