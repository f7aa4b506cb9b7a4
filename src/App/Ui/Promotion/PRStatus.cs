using System.Globalization;

namespace Brelvox;

/// <summary>The promotion that the server has announced, and whether this family is to see it.</summary>
public static class PRStatus
{
    private const int KitCampaign = 17,
        KitSubCampaign = 11,
        BeginnerDays = 3;

    private static int boxcampaign;

    public static bool EnableTovarinCP => !IsBeginnerUser() && boxcampaign == KitCampaign;

    public static bool EnableTovarinCPSub => !IsBeginnerUser() && boxcampaign == KitSubCampaign;

    public static int GetCampaignId() => boxcampaign;

    public static void SetBoxCampaign(int status) => boxcampaign = status;

    /// <summary>The account is less than three days old.</summary>
    public static bool IsBeginnerUser() =>
        DateTime.TryParse(Preferences.Text(PlayerPrefsKey.SIGNUP_TIME), CultureInfo.InvariantCulture, out var signUp)
        && (GameTime.LocalNow - signUp).Days < BeginnerDays;
}
