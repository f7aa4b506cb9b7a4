/*
 * Restores an account with the token of an e-mail link. The link's handler fills the two static
 * properties before it loads this scene, and OnStart then picks the way: an expired link ends with
 * a notice, a device that has an account asks first, and any other restores at once. The outcome
 * is shown by the base class, whose notice starts the game anew.
 */
namespace Brelvox.UI;

public sealed class RestoreFromEMailScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_RESTORE_FROM_EMAIL;

    public override void Build(Node root) => root.Add<RestoreFromEMail>();
}

/// <summary>Moves an account here by the link of an e-mail. Anybody can send a link, so it asks before it replaces an account.</summary>
public sealed class RestoreFromEMail : RestoreScreen
{
    private const string Texts = "データの引き継ぎ/email/restore/";

    public static string TokenFromEmail { get; set; } = "";

    /// <summary>When the link runs out, in seconds since 1970.</summary>
    public static string LimitUnixTime { get; set; } = "";

    protected override void OnStart()
    {
        if (!ValidateLimitTime())
            EndWith(Texts + "token_expired");
        else if (Preferences.Has(PlayerPrefsKey.HAS_ACCOUNT))
            AskFirst();
        else
            Run(Restore);
    }

    /// <summary>
    /// The values are static and would outlive the scene; clearing them keeps a later visit from
    /// using an old token.
    /// </summary>
    protected override void OnDestroyed() => TokenFromEmail = LimitUnixTime = "";

    /// <summary>
    /// An empty or unreadable time counts as expired. The limit itself is already too late: with
    /// 1000, second 999 passes and 1000 does not.
    /// </summary>
    private static bool ValidateLimitTime() =>
        long.TryParse(LimitUnixTime, out var limit) && GameTime.UtcNow.ToUnixTimeSeconds() < limit;

    private void AskFirst()
    {
        ParentParts.Uncover();
        warningPopup.SetValues(
            LocalText.Get(Texts + "ask"),
            LocalText.Get(Texts + "keep"),
            LocalText.Get("データの引き継ぎ/フォーム/引き継ぐ"),
            true
        );
        warningPopup.SetOnClickedDenyButton(StartAnew);
        warningPopup.SetOnClickedAllowButton(() =>
        {
            warningPopup.Hide();
            Run(Restore);
        });
        warningPopup.Show();
        // The back key does the same as the deny button: the stored account stays and the game
        // starts anew.
        BackKey.Set(StartAnew);
    }

    private async Task Restore()
    {
        if (
            await BlackFader.During(() =>
                new SignUpResponse().RestoreWithSocialMedia(TokenFromEmail, (int)SignUpResponse.SocialPlatform.email)
            )
        )
            RestoreCompleted("email");
        else
            EndWith("SNS連携/このアカウントに連携されたデータが見つかりません。");
    }
}
