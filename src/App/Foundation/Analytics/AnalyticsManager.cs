using System.Globalization;
using System.Text.RegularExpressions;
using Brelvox.Common;
using Brelvox.Utils.V2;

namespace Brelvox.Managers;

/// <summary>Events, user properties and crash notes. They stay on this computer, in the log.</summary>
public sealed partial class AnalyticsManager : SingletonComponent<AnalyticsManager>
{
    private readonly Dictionary<string, int> actionCounter = [];
    private string playerId = "";

    /// <summary>Everything set with <see cref="SetProperty"/>.</summary>
    public Dictionary<string, string> AttributionUserProperties { get; } = [];

    /// <summary>Where events go with the user's properties, when someone runs such a service. Without one they go nowhere.</summary>
    public Action<string, IReadOnlyDictionary<string, string>>? Attribution { get; set; }

    public void LogEvent(string eventName) => LogEvent(eventName, new Dictionary<string, string>());

    public void LogEvent(string eventName, string parameterName, string parameterValue) =>
        LogEvent(eventName, new Dictionary<string, string> { [parameterName] = parameterValue });

    /// <summary>In the copy for the attribution service a user property wins over a parameter of the same name.</summary>
    public void LogEvent(string eventName, IReadOnlyDictionary<string, string> parameterDict)
    {
        Log.Info($"[event] {eventName} {string.Join(", ", parameterDict.Select(pair => $"{pair.Key}={pair.Value}"))}".TrimEnd());
        if (Attribution is not { } send)
            return;
        var values = new Dictionary<string, string>(AttributionUserProperties);
        foreach (var (name, value) in parameterDict)
            values.TryAdd(name, value);
        send(eventName, values);
    }

    public void LogSelectContent(string contentType, string itemId) =>
        LogEvent(
            AnalyticsActions.SELECT_CONTENT,
            new Dictionary<string, string> { ["content_type"] = contentType, ["item_id"] = itemId }
        );

    public void SetProperty(string propertyName, string propertyValue) => AttributionUserProperties[propertyName] = propertyValue;

    public void SetUserId(string userId) => SetProperty("user_id", userId);

    public void SetPlayerId(int playerId)
    {
        this.playerId = playerId.ToString(CultureInfo.InvariantCulture);
        SetProperty("player_id", this.playerId);
    }

    /// <summary>How often something happened in this run; the first question already counts as once.</summary>
    public int GetActionCount(string countKey, bool doIncrement, bool withPlayerId)
    {
        var key = withPlayerId ? countKey + playerId : countKey;
        var count = actionCounter.TryGetValue(key, out var known) ? known + (doIncrement ? 1 : 0) : 1;
        return actionCounter[key] = count;
    }

    public string GetTutorialGameCount(bool doIncrement) =>
        GetActionCount("tutorial_game_count", doIncrement, true).ToString(CultureInfo.InvariantCulture);

    /// <summary>A note that helps to understand a later crash.</summary>
    public void CrashLog(string message)
    {
        if (ServicesInitializer.IsDependenciesAvailable)
            Log.Info(HideConfidentialString(message));
    }

    /// <summary>A failure that the game survived.</summary>
    public void CrashLogException(Exception exception)
    {
        if (ServicesInitializer.IsDependenciesAvailable)
            Log.Error(HideConfidentialString($"{exception.GetType().Name}: {exception.Message}"));
    }

    public static string HideConfidentialString(string value)
    {
        if (Urls.SERVER_URL.Length > 0)
            value = value.Replace(Urls.SERVER_URL, "https://*****.*****", StringComparison.Ordinal);
        return HideEmail(value);
    }

    public static string HideEmail(string url) => EmailParameter().Replace(url, "?email=*****@*****.***");

    [GeneratedRegex(@"(\?|&)email=[^&]+")]
    private static partial Regex EmailParameter();
}
