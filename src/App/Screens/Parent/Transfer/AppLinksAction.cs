using System.Web;

namespace Brelvox.Utils;

/// <summary>Links that move an account to this device, from an e-mail or a QR code. They carry credentials, so they are never logged.</summary>
public static class AppLinksAction
{
    private const float VeilSeconds = 1;

    /// <summary>Where a link is followed at once. Elsewhere it waits for the next pass through the boot scene.</summary>
    private static readonly HashSet<string> enableTransitionScenes =
    [
        SceneName.SCENE_ONBOARDING,
        SceneName.SCENE_GUIDE,
        SceneName.SCENE_LAUNCH,
        SceneName.SCENE_PARENT,
        SceneName.SCENE_DISCOVER,
        SceneName.SCENE_START,
        SceneName.SCENE_ZUVARUVIDE,
        SceneName.SCENE_PREMIUM,
        SceneName.SCENE_RIVOZORA,
        SceneName.SCENE_VAZIROREREZ,
        SceneName.SCENE_CHALLENGE,
        SceneName.SCENE_DUNGEONMAP,
    ];

    private static string? _deeplinkURL;

    public static void OnResumedFromLink(string linkUrl)
    {
        _deeplinkURL = linkUrl;
        if (!EnabledLink())
            ClearLink();
        else if (EnableTransition(Scenes.Current))
            BootFromLink();
    }

    /// <summary>One of the game's own links is waiting.</summary>
    public static bool EnabledLink() => _deeplinkURL is { } link && (Has(link, "applink") || Has(link, "brelvox"));

    public static bool EnableTransition(string name) => enableTransitionScenes.Contains(name);

    public static void ClearLink() => _deeplinkURL = null;

    /// <returns>True when the waiting link leads to another scene.</returns>
    public static bool BootFromLink() => BootFromLink(_deeplinkURL ?? "");

    /// <inheritdoc cref="BootFromLink()"/>
    public static bool BootFromLink(string uriData)
    {
        ClearLink();
        if (HandOver(uriData) is not { } scene)
        {
            Log.Warn("A link was dropped: it is no restore link, or it is damaged.");
            return false;
        }
        SceneLoader.Instance.LoadingGradient(true, VeilSeconds, () => SceneLoader.Instance.Replace(scene, false));
        return true;
    }

    /// <returns>The scene that now has what the link carries, or null.</returns>
    private static string? HandOver(string link)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var address))
            return null;
        var query = HttpUtility.ParseQueryString(address.Query);
        if (Has(link, "emailrestore"))
        {
            RestoreFromEMail.TokenFromEmail = query["token"] ?? "";
            RestoreFromEMail.LimitUnixTime = query["t"] ?? "";
            return SceneName.SCENE_RESTORE_FROM_EMAIL;
        }
        if (!Has(link, "restore"))
            return null;
        try
        {
            (RestoreFromQRcode.IDFromQR, RestoreFromQRcode.PassFromQR) = RestoreQRCode.DecryptRestoreCode(query["code"] ?? "");
        }
        catch (FormatException)
        {
            return null;
        }
        return SceneName.SCENE_RESTORE_FROM_QR_CODE;
    }

    private static bool Has(string link, string word) => link.Contains(word, StringComparison.Ordinal);
}
