using Brelvox.Engine.Net;

namespace Brelvox.HTTP;

/// <summary>
/// The way to a school's server, through the proxy named in the file proxy.txt of the data folder when there is one. Every failure is worth
/// another try.
/// </summary>
public sealed class ProxyClient(string url, string token) : IWWWClient
{
    private const int TimeoutSeconds = 15;

    /// <summary>Seconds that the last answer took; the server is told with the next request.</summary>
    private static double timeTaken = -1;

    private readonly Form bodyData = [];

    public void AddData(string fieldName, string value) => bodyData.Add(fieldName, value);

    /// <summary>It sends forms only and loads no pictures, so the arguments don't count.</summary>
    public async Task<WWWAnswer> Request(string? byteData = null, bool isTexture = false)
    {
        var call = new HttpCall($"{SchoolServer.Address}/v1/{url}")
        {
            TimeoutSeconds = TimeoutSeconds,
            Proxy = DataFiles.Saved.ReadText("proxy.txt"),
        };
        call.Headers.AddRange(DefaultHeaders());
        if (bodyData.Count > 0)
            call.Fields.AddRange([new("school", "true"), .. bodyData]);
        Log.Info(Masking.Hide(call.Url));
        var startTime = GameTime.Real;
        var reply = await Http.Send(call);
        if (reply.Outcome != HttpOutcome.Answered)
        {
            Log.Info($"ERROR: {Masking.HideHeard(reply.Error)}");
            return new WWWAnswer(null, reply.Outcome == HttpOutcome.Unreachable ? null : reply.Error, Timeout: true);
        }
        timeTaken = GameTime.Real - startTime;
        Log.Info($"RECEIVED in {timeTaken:0.###} seconds!");
        return new WWWAnswer(reply.Text);
    }

    private Form DefaultHeaders()
    {
        var headers = new Form
        {
            { "Content-Type", "application/x-www-form-urlencoded" },
            { "X-Zindo-Device", Device.Model },
            { "X-Zindo-OS", "android" },
            { "X-Zindo-Store", Device.Store },
            { "X-Zindo-Build", Device.Build },
            { "X-Zindo-Ver", Device.Version },
            { "X-Zindo-Lang", LocalText.LanguageCode },
            { "X-Zindo-TimeZone", Device.TimeZone },
            { "X-Zindo-TimeTaken", $"{timeTaken:0.###}" },
        };
        if (token != "")
            headers.Add("X-Zindo-Auth", token);
        return headers;
    }
}
