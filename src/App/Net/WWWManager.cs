namespace Brelvox.HTTP;

/// <summary>
/// The one way to the game's server. A request is tried again after a time-out, and the child is asked when it has finally failed.
/// Many can be under way at once: what a request has brought is what it returns. The fields tell the same of the request that ended last,
/// so whoever waited for it can read them at once.
/// </summary>
public sealed partial class WWWManager : OldSingletonComponent<WWWManager>
{
    private const int retryLimit = 2,
        DataTimeout = 20,
        SpriteTimeout = 30;

    private ErrorPopup? errorPopup;
    private bool apiTestMode;

    /// <summary>The error dialog is open, over whatever the child was doing.</summary>
    public static bool IsAsking { get; private set; }

    /// <summary>The last request ended without an answer. Whoever sent it stops: the failure has been shown already, or was to be quiet.</summary>
    public bool cancelled { get; internal set; }

    /// <summary>The server's error code when the last request failed; else empty.</summary>
    public string refusedWith { get; private set; } = "";

    /// <summary>The server has understood a request and said no: asking again would not help.</summary>
    public event Action? Refused;

    /// <summary>The last answer, also after a request that failed later.</summary>
    public JsonMap? response { get; private set; }

    /// <inheritdoc cref="response"/>
    public string? responseJson { get; private set; }

    /// <summary>The picture of the last picture request; null when it failed.</summary>
    public PixelPicture? responseSprite { get; private set; }

    /// <summary>In the API test scene no request opens a dialog or leaves the scene.</summary>
    public bool IsApiTestMode() => apiTestMode;

    public void SetApiTestMode(bool enabled) => apiTestMode = enabled;

    public void EnableApiTestMode() => SetApiTestMode(true);

    public void DisableApiTestMode() => SetApiTestMode(false);

    public bool Cancelled() => cancelled;

    public JsonMap? GetResponse() => response;

    public string? GetResponseJson() => responseJson;

    public PixelPicture? GetResponseSprite() => responseSprite;

    /// <summary>Asks the game server: a GET, or a post when there are fields.</summary>
    /// <param name="url">A route with its placeholders filled in.</param>
    /// <param name="showErrorPopup">False ends a failed request without a word.</param>
    /// <param name="onCancel">What happens when the child gives up; by default the game starts anew.</param>
    /// <param name="ownCode">An error code that opens no dialog: the caller finds it in <see cref="refusedWith"/> and has a better answer.</param>
    /// <param name="onRefused">As <see cref="Refused"/>, for this request alone.</param>
    /// <param name="isUsable">False for an answer without what the caller can't do without. It counts as a garbled one.</param>
    /// <returns>Null when the request was cancelled.</returns>
    public async Task<JsonMap?> SendData(
        Form? data,
        string url,
        bool showErrorPopup = true,
        Action? onCancel = null,
        string? ownCode = null,
        Action? onRefused = null,
        Func<JsonMap, bool>? isUsable = null
    ) =>
        (
            await Send(
                new Asked("data", url)
                {
                    Data = data,
                    OwnCode = ownCode,
                    OnRefused = onRefused,
                    IsUsable = isUsable,
                    ShowErrorPopup = showErrorPopup,
                    OnCancel = onCancel,
                }
            )
        ).Response;

    /// <summary>As <see cref="SendData"/>, with a JSON text for a body.</summary>
    public async Task<JsonMap?> SendJsonData(string json, string url, bool showErrorPopup = true, Action? onCancel = null) =>
        (
            await Send(
                new Asked("json", url)
                {
                    Json = json,
                    ShowErrorPopup = showErrorPopup,
                    OnCancel = onCancel,
                }
            )
        ).Response;

    /// <summary>Loads a picture from a complete address, or from a route of the server.</summary>
    /// <returns>Null when the request was cancelled.</returns>
    public async Task<PixelPicture?> RequestSprite(
        string url,
        bool isCreateURL = false,
        bool showErrorPopup = true,
        Action? onCancel = null
    ) =>
        (
            await Send(
                new Asked("sprite", url)
                {
                    IsCreateUrl = isCreateURL,
                    ShowErrorPopup = showErrorPopup,
                    OnCancel = onCancel,
                    RetryCount = retryLimit,
                }
            )
        ).Sprite;

    protected override void Init()
    {
        Node.AnchorMin = Vector2.Zero;
        Node.AnchorMax = Vector2.One;
    }

    private async Task<Outcome> Send(Asked asked)
    {
        var caller = Routine.Current;
        var outcome = new Outcome();
        // On the manager's own time: a report must get through even when the screen that sent it is gone.
        var work = Run(async () => outcome = await Process(asked, caller), scope: null);
        if (asked.ShowErrorPopup && !apiTestMode)
            Run(() => OfferToGiveUp(asked, () => work.IsOver || IsGone(caller)), scope: null);
        await work;
        return outcome;
    }

    private async Task<Outcome> Process(Asked asked, Routine? caller)
    {
        while (true)
        {
            var log = SetLastRequestLog(asked);
            AttemptCount++;
            var attempt = Try(asked);
            var isGivenUp = await Task.WhenAny(attempt, asked.GivenUp.Task) != attempt;
            var (answer, reply) = isGivenUp ? (new WWWAnswer(null, Timeout: true), null) : await attempt;
            if (!answer.HasFailed)
            {
                log.WithResponse(answer);
                return Keep(asked, answer, reply);
            }
            log.WithError(answer);
            if (!isGivenUp && IsTriedAgainByItself(asked, answer))
                continue;

            var code = NoteFailure(asked, answer);
            var isQuiet = apiTestMode || !asked.ShowErrorPopup || code == asked.OwnCode;
            if (!isQuiet && !isGivenUp && await IsToBeTriedAgain(asked, answer, caller))
                continue;

            log.WithCancelled();
            cancelled = true;
            refusedWith = code;
            if (asked.IsSprite)
                responseSprite = null;
            if (!isQuiet && !IsGone(caller))
                (asked.OnCancel ?? StartAnew)();
            return default;
        }
    }

    /// <summary>One attempt. An empty or garbled answer is a bad line, and so worth another.</summary>
    private static async Task<(WWWAnswer Answer, JsonMap? Reply)> Try(Asked asked)
    {
        var client = ClientFactory(asked);
        foreach (var (name, value) in asked.Data ?? [])
            client.AddData(name, value);
        var answer = await client.Request(asked.Json, asked.IsSprite);
        if (answer.HasFailed || asked.IsSprite)
            return (answer, null);
        return Json.TryParseMap(answer.Text) is { } reply && asked.IsUsable?.Invoke(reply) != false
            ? (answer, reply)
            : (new WWWAnswer(null, Timeout: true), null);
    }

    private Outcome Keep(Asked asked, WWWAnswer answer, JsonMap? reply)
    {
        cancelled = false;
        refusedWith = "";
        if (asked.IsSprite)
            responseSprite = answer.Sprite;
        else
        {
            response = reply;
            responseJson = answer.Text;
        }
        return new Outcome(reply, answer.Sprite);
    }

    /// <summary>After a time-out, as long as there are tries left.</summary>
    private static bool IsTriedAgainByItself(Asked asked, WWWAnswer answer)
    {
        var body = Masking.HideSecrets(answer.Text ?? "", asked.Data);
        AnalyticsManager.Instance?.CrashLog(
            Masking.Hide(
                $"Error Response Received - Code: {answer.Error} - Body: {body} - Timeout: {answer.Timeout} - RetryCount: {asked.RetryCount}"
            )
        );
        if (!answer.Timeout || asked.RetryCount > retryLimit)
            return false;
        Log.Info("Retrying...");
        asked.RetryCount++;
        return true;
    }

    /// <returns>The server's own code for what went wrong; empty when it gave none.</returns>
    private string NoteFailure(Asked asked, WWWAnswer answer)
    {
        if (!string.IsNullOrEmpty(answer.Error))
            AnalyticsManager.Instance?.CrashLogException(new HttpRequestError("Error Response Received"));
        var code = Json.TryParseMap(answer.Text)?.Text("code") ?? "";
        if (code != "" && answer.Error is "400" or "403" or "404" or "409")
        {
            asked.OnRefused?.Invoke();
            Refused?.Invoke();
        }
        return code;
    }

    /// <summary>The routes of the school servers are those without a leading slash.</summary>
    private static IWWWClient ClientFactory(Asked asked) =>
        asked.IsSprite ? new WWWClient(asked.Url, SpriteTimeout, asked.IsCreateUrl)
        : asked.Url.StartsWith('/') ? new WWWClient(asked.Url, DataTimeout, isCreateURL: true)
        : new ProxyClient(asked.Url, asked.Token);

    /// <summary>Several may fail at once: one dialog follows the other. A screen that is gone needs none.</summary>
    private async Task<bool> IsToBeTriedAgain(Asked asked, WWWAnswer answer, Routine? caller)
    {
        var popup = errorPopup ??= ErrorPopup.Create(Node);
        await Wait.Until(() => !IsAsking || IsGone(caller));
        if (IsGone(caller))
            return false;
        Node.MoveLast();
        IsAsking = true;
        var wantsRetry = await popup.Show(
            Scenes.Current,
            Masking.Hide(asked.Url),
            Masking.Describe(asked.Data),
            answer.Text,
            answer.Error,
            answer.Timeout,
            isMoot: () => IsGone(caller)
        );
        IsAsking = false;
        return wantsRetry;
    }

    private static void StartAnew() => SceneLoader.Instance.Replace(SceneName.SCENE_STARTPRE, true);

    private static bool IsGone(Routine? caller) => caller is { IsOver: true };

    /// <summary>Made to be noted, never thrown.</summary>
    public sealed class HttpRequestError(string message) : Exception(message);

    /// <summary>One request through all its attempts.</summary>
    private sealed record Asked(string Kind, string Url)
    {
        public Form? Data { get; init; }
        public string? Json { get; init; }
        public bool IsCreateUrl { get; init; }
        public bool ShowErrorPopup { get; init; }
        public Action? OnCancel { get; init; }
        public string? OwnCode { get; init; }
        public Action? OnRefused { get; init; }
        public Func<JsonMap, bool>? IsUsable { get; init; }

        /// <summary>By the next try someone else may have logged in.</summary>
        public string Token { get; } = Preferences.Text(PlayerPrefsKey.TOKEN);

        /// <summary>Tries made without asking; pictures start near the limit.</summary>
        public int RetryCount { get; set; }

        /// <summary>Comes to its end when the child no longer wants to wait.</summary>
        public TaskCompletionSource GivenUp { get; } = new();

        public bool IsSprite => Kind == "sprite";
    }

    private readonly record struct Outcome(JsonMap? Response, PixelPicture? Sprite);
}
