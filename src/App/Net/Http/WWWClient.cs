using Brelvox.Engine.Net;

namespace Brelvox.HTTP;

/// <summary>The way to the game server, and to pictures anywhere.</summary>
public sealed class WWWClient : IWWWClient
{
    /// <summary>Seconds that the last answer took; the server is told with the next request.</summary>
    private static double timeTaken = -1;

    private readonly string url;
    private readonly int timeout;
    private readonly List<KeyValuePair<string, string>> headers = [],
        fields = [];
    private readonly List<FormFile> files = [];

    /// <param name="isCreateURL">The address is a route of the server; otherwise it is complete.</param>
    public WWWClient(string url, int timeout, bool isCreateURL)
    {
        this.url = isCreateURL ? CreateURL(url, Device.Version) : url;
        this.timeout = timeout;
        AddDefaultHeader();
    }

    /// <summary>Sent in place of the stored token, for a school's child on the challenge planet.</summary>
    public static string? GuestToken { get; set; }

    public static string CreateURL(string route, string version)
    {
        var parts = version.Split('.');
        return $"{Urls.SERVER_URL}{Urls.API_VER}/{GetLocale()}/google/{parts[0]}{parts[1].PadLeft(3, '0')}{parts[2].PadLeft(3, '0')}{route}";
    }

    public static string GetLocale() =>
        (
            Edition.IsSchool
                ? LocalText.Language
                : LocalText.LanguageOfThisRun ?? Preferences.Text(PlayerPrefsKey.LOCALE, "English")
        ) switch
        {
            "English" => "en_US",
            "Khmer" when Edition.IsSchool => "en_US",
            "Japanese" => "ja_JP",
            _ => "zh_CN",
        };

    public void AddData(string fieldName, string value) => fields.Add(new(fieldName, value));

    public void AddBinaryData(
        string fieldName,
        byte[] contents,
        string? fileName = null,
        string mimeType = "application/octet-stream"
    ) => files.Add(new FormFile(fieldName, contents, fileName ?? fieldName + ".dat", mimeType));

    public async Task<WWWAnswer> Request(string? byteData = null, bool isTexture = false)
    {
        var call = new HttpCall(url) { Body = byteData, TimeoutSeconds = timeout };
        call.Headers.AddRange(headers);
        call.Fields.AddRange(fields);
        call.Files.AddRange(files);
        AnalyticsManager.Instance?.CrashLog(Masking.Hide(url));
        Log.Info(
            $"{(byteData != null ? "POST Bytes: " : fields.Count + files.Count > 0 ? "POST Form: " : "GET: ")}{Masking.Hide(url)}"
        );
        var startTime = GameTime.Real;
        var reply = await Http.Send(call);
        timeTaken = GameTime.Real - startTime;
        Log.Info($"RECEIVED in {timeTaken:0.###} seconds!");
        if (reply.Outcome != HttpOutcome.Answered)
            AnalyticsManager.Instance?.CrashLog(Trouble(reply));
        return reply.Outcome switch
        {
            HttpOutcome.Answered when isTexture => ReadPicture(reply),
            HttpOutcome.Answered => new WWWAnswer(reply.Text),
            HttpOutcome.Unreachable => new WWWAnswer(null, Timeout: true),
            var outcome => new WWWAnswer(
                reply.Body.Length > 0 ? reply.Text : reply.Error,
                $"{reply.Status}",
                outcome == HttpOutcome.TimedOut
            ),
        };
    }

    private static string Trouble(HttpReply reply) =>
        reply.Outcome switch
        {
            HttpOutcome.Unreachable => "Request NotReachable",
            HttpOutcome.BadStatus => $"HttpError {reply.Status}",
            HttpOutcome.TimedOut => Http.RequestTimeout,
            _ => "Network error",
        };

    private static WWWAnswer ReadPicture(HttpReply reply) =>
        PixelPicture.Read(reply.Body) is { } picture
            ? new WWWAnswer(null) { Sprite = picture }
            : new WWWAnswer(null, Timeout: true);

    private void AddDefaultHeader()
    {
        AddHeader("Content-Type", "application/json; charset=UTF-8");
        AddHeader("X-Zindo-Device", Device.Model);
        AddHeader("X-Zindo-OS", "android");
        AddHeader("X-Zindo-Build", $"{Device.Build}");
        AddHeader("X-Zindo-TimeZone", Device.TimeZone);
        AddHeader("X-Zindo-TimeTaken", $"{timeTaken:0.###}");
        // Pictures may lie on other people's servers, which must not learn the token.
        if (
            (GuestToken ?? Preferences.Text(PlayerPrefsKey.TOKEN)) is { Length: > 0 } token
            && url.StartsWith(Urls.SERVER_URL + "/", StringComparison.Ordinal)
        )
            AddHeader("X-Zindo-Auth", token);
    }

    private void AddHeader(string headerName, string value) =>
        headers.Add(
            new(headerName, value.Replace("(", "&#40", StringComparison.Ordinal).Replace(")", "&#41", StringComparison.Ordinal))
        );
}
