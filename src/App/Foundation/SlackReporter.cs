using Brelvox.Engine.Net;

namespace Brelvox.Utils;

/// <summary>Tells the makers' chat of server errors that players meet. Without an address in the settings it tells nobody.</summary>
public static class SlackReporter
{
    private static (string wwwErrorScene, string wwwErrorUrl, string wwwErrorData, string wwwErrorCode) last = ("", "", "", "");

    private static string HOOKS_URL => Settings.Text("error_report_url");

    /// <summary>The same failure several times in a row is told once. The caller has masked what is secret.</summary>
    public static void OnWWWError(string? scene, string? url, string? data, string? errorCode)
    {
        var failure = (scene ?? "", url ?? "", data ?? "", errorCode ?? "");
        if (failure == last)
            return;
        last = failure;
        if (HOOKS_URL.Length == 0)
            Log.WarnOnce("No address for error reports is set, so none are sent.");
        else
            _ = Http.Send(new HttpCall(HOOKS_URL) { Fields = { new("payload", Message(failure)) } });
    }

    private static string Message((string Scene, string Url, string Data, string Code) failure)
    {
        string[] report =
        [
            $"[URL] {failure.Url.Replace("/", "", StringComparison.Ordinal)}",
            $"[DATA] {failure.Data}",
            $"[SCENE] {failure.Scene.Replace("_", "", StringComparison.Ordinal)}",
            $"[ID] {Preferences.Text(PlayerPrefsKey.ACCOUNT_ID)}",
            $"[VERSION] {Device.Version}",
            $"[DEVICE] {Device.Model}",
            $"[TIMEZONE] {Device.TimeZone}",
        ];
        var field = new JsonMap { ["title"] = failure.Code, ["value"] = string.Join('\n', report) };
        var attachment = new JsonMap
        {
            ["color"] = "#D00000",
            ["fields"] = new List<object?> { field },
        };
        return Json.Write(new JsonMap { ["attachments"] = new List<object?> { attachment } });
    }
}
