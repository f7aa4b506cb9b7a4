using Brelvox.Utils.V2;

namespace Brelvox.Common;

/// <summary>Starts the services that only watch: events, notifications, the experiment's variant.</summary>
public sealed class ServicesInitializer : SingletonComponent<ServicesInitializer>
{
    /// <summary>True once they can be used.</summary>
    public static bool IsDependenciesAvailable { get; private set; }

    protected override void OnStart()
    {
        // All of them are part of the game here, so none can be missing.
        IsDependenciesAvailable = true;
        var analytics = AnalyticsManager.Instance!;
        analytics.SetProperty("bundle_version", $"{Device.Build}");
        if (Preferences.Text(PlayerPrefsKey.ACCOUNT_ID) is { Length: > 0 } accountId)
            analytics.SetUserId(accountId);
        analytics.SetProperty("language", LocalText.Language.ToLowerInvariant());
        if (analytics.Attribution is null)
            Log.Info("No attribution service is set, so events stay in this log.");
        NotificationManager.Instance!.Initialize();
        ABTesting.Variant = Settings.Text(ABTesting.VariantName, ABTesting.Variant);
        Log.Info($"{ABTesting.VariantName} : {ABTesting.Variant}");
    }
}
