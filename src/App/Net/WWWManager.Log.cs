/*
 * Keeps a record for each attempt and exposes the newest. Process calls SetLastRequestLog before
 * it sends, then completes that same record through WithResponse, or through WithError and, once
 * it stops trying, WithCancelled. With several requests under way, the newest record may belong to
 * another request than the one a caller waited for.
 */
namespace Brelvox.HTTP;

// What the API test scene shows of the latest attempt.
public sealed partial class WWWManager
{
    private HttpRequestLog? lastHttpRequestLog;

    /// <summary>Counts up with each new log, so that one can tell whether anything was sent in between.</summary>
    public int AttemptCount { get; private set; }

    /// <summary>A copy: later requests don't change it. Null before the first.</summary>
    public HttpRequestLog? GetLastRequestLog() => lastHttpRequestLog == null ? null : lastHttpRequestLog with { };

    public string? GetLastRequestJson() => lastHttpRequestLog?.RequestJson;

    public string? GetLastErrorCode() => lastHttpRequestLog?.ErrorCode;

    public string? GetLastErrorBody() => lastHttpRequestLog?.ErrorBody;

    /// <summary>
    /// Before the first attempt only the test mode counts, as the pattern doesn't match null.
    /// </summary>
    public bool ShouldSuppressErrorUi() => apiTestMode || lastHttpRequestLog is { ShowErrorPopup: false };

    /// <summary>
    /// A retry gets a new record with the count reached by then: a data request that only times out
    /// leaves records with 0, 1, 2 and 3.
    /// </summary>
    private HttpRequestLog SetLastRequestLog(Asked asked) =>
        lastHttpRequestLog = new HttpRequestLog
        {
            RequestKind = asked.Kind,
            Url = Masking.Hide(asked.Url),
            RequestData = Masking.HideSecrets(asked.Data),
            RequestJson = asked.Json,
            ShowErrorPopup = asked.ShowErrorPopup,
            ApiTestMode = apiTestMode,
            IsCreateUrl = asked.IsCreateUrl,
            RetryCount = asked.RetryCount,
            RecordedAt = GameTime.UtcNow.UtcDateTime,
        };

    /// <summary>One attempt of a request.</summary>
    public sealed record HttpRequestLog
    {
        /// <summary>"data", "json" or "sprite".</summary>
        public required string RequestKind { get; init; }
        public required string Url { get; init; }
        public Form? RequestData { get; init; }
        public string? RequestJson { get; init; }
        public string? ResponseJson { get; private set; }
        public PixelPicture? ResponseSprite { get; private set; }
        public string? ErrorCode { get; private set; }
        public string? ErrorBody { get; private set; }
        public bool Timeout { get; private set; }
        public bool Cancelled { get; private set; }
        public bool ShowErrorPopup { get; init; }
        public bool ApiTestMode { get; init; }
        public bool IsCreateUrl { get; init; }
        public int RetryCount { get; internal set; }
        public DateTime RecordedAt { get; init; }

        public bool HasResponse => ResponseSprite != null || !string.IsNullOrEmpty(ResponseJson);

        /// <summary>
        /// Timeout is tested by itself because an attempt the child gave up has neither code nor
        /// body.
        /// </summary>
        public bool HasError => Timeout || !string.IsNullOrEmpty(ErrorCode) || !string.IsNullOrEmpty(ErrorBody);

        internal void WithResponse(WWWAnswer answer)
        {
            ResponseJson = answer.Text;
            ResponseSprite = answer.Sprite;
        }

        /// <summary>
        /// The code is the answer's own, such as 404; the one inside the body goes to refusedWith.
        /// </summary>
        internal void WithError(WWWAnswer answer)
        {
            ErrorCode = answer.Error;
            ErrorBody = answer.Text;
            Timeout = answer.Timeout;
        }

        /// <summary>
        /// Runs after WithError, so the error stays readable, but the count is lost: a request that
        /// ended at 3 shows 0.
        /// </summary>
        internal void WithCancelled()
        {
            Cancelled = true;
            RetryCount = 0;
        }
    }
}
