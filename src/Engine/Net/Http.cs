using System.Net;
using System.Net.Http.Headers;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;

namespace Brelvox.Engine.Net;

/// <summary>HTTP as plain async work. It never throws for what a network does: the reply tells.</summary>
public static class Http
{
    public const string RequestTimeout = "Request timeout";
    public const string CannotConnect = "Cannot connect to destination host";
    private const long LargestReply = 64 << 20;
    private static readonly HttpClient Direct = NewClient(null);
    private static int underWay;

    /// <summary>Some request waits for its answer. Scripts hold the game's time meanwhile, so that a slow machine shows the same.</summary>
    public static bool IsBusy => Volatile.Read(ref underWay) > 0;

    /// <summary>Stands in for a slow line: it is given each reply, on any thread, and hands it over when it likes.</summary>
    public static Action<HeldReply>? Courier { get; set; }

    /// <exception cref="OperationCanceledException">The caller gave up.</exception>
    public static Task<HttpReply> Send(HttpCall call, CancellationToken cancel = default)
    {
        // A caller outside the game thread must not go on inside the answering call below, where the request still counts as under way.
        var reply = new TaskCompletionSource<HttpReply>(TaskCreationOptions.RunContinuationsAsynchronously);
        Interlocked.Increment(ref underWay);
        Fetch(call, cancel)
            .ContinueWith(
                async fetched =>
                {
                    // In this order: once nothing is busy, the waiting routine is due in the very next frame.
                    if (Courier is { } courier)
                        courier(
                            new(call, fetched.IsCompletedSuccessfully ? await fetched : null, () => reply.SetFromTask(fetched))
                        );
                    else
                        reply.SetFromTask(fetched);
                    Interlocked.Decrement(ref underWay);
                },
                TaskScheduler.Default
            );
        return reply.Task;
    }

    private static async Task<HttpReply> Fetch(HttpCall call, CancellationToken cancel)
    {
        if (!TryUrl(call.Url, out var url))
            return Failure(HttpOutcome.Failed, "Invalid URI");
        Uri? proxy = null;
        if (!string.IsNullOrWhiteSpace(call.Proxy) && !TryUrl(call.Proxy.Trim(), out proxy))
            return Failure(HttpOutcome.Failed, "Invalid URI");
        using var timer = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        timer.CancelAfter(TimeSpan.FromSeconds(call.TimeoutSeconds));
        using var through = proxy == null ? null : NewClient(proxy);
        try
        {
            return await Ask(through ?? Direct, call, url!, timer.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested)
        {
            return Failure(HttpOutcome.TimedOut, RequestTimeout);
        }
        catch (Exception e) when (e is HttpRequestException or IOException)
        {
            return IsOffline(e, url!)
                ? Failure(HttpOutcome.Unreachable, "Network is unreachable")
                : Failure(HttpOutcome.Failed, CannotConnect);
        }
    }

    private static async Task<HttpReply> Ask(HttpClient client, HttpCall call, Uri url, CancellationToken cancel)
    {
        for (var redirects = 0; redirects <= Redirect.MostInARow; redirects++)
        {
            using var request = NewRequest(call, url);
            using var answer = await client.SendAsync(request, cancel).ConfigureAwait(false);
            var body = await answer.Content.ReadAsByteArrayAsync(cancel).ConfigureAwait(false);
            var status = (int)answer.StatusCode;
            if (answer.IsSuccessStatusCode)
                return new HttpReply(HttpOutcome.Answered, status, body, "");
            if (!Redirect.Is(status))
                return new HttpReply(HttpOutcome.BadStatus, status, body, $"HTTP/1.1 {status} {answer.ReasonPhrase}");
            if (Redirect.Follow(call, url, answer) is not { } next)
                break;
            (call, url) = (next, new Uri(next.Url));
        }
        // The login page of a hotel's or a café's network, most often.
        return Failure(HttpOutcome.Failed, CannotConnect);
    }

    private static bool TryUrl(string text, out Uri? url) =>
        Uri.TryCreate(text, UriKind.Absolute, out url) && (url.Scheme == Uri.UriSchemeHttp || url.Scheme == Uri.UriSchemeHttps);

    private static HttpReply Failure(HttpOutcome outcome, string error) => new(outcome, 0, [], error);

    private static HttpRequestMessage NewRequest(HttpCall call, Uri url)
    {
        var isForm = call.Fields.Count + call.Files.Count > 0;
        var request = new HttpRequestMessage(call.IsPost ? HttpMethod.Post : HttpMethod.Get, url);
        // A GET carries empty content too: without any there is no place for a Content-Type.
        request.Content =
            call.Body != null ? new StringContent(call.Body, Encoding.UTF8)
            : call.Files.Count > 0 ? InParts(call)
            : isForm ? new FormUrlEncodedContent(call.Fields)
            : new ByteArrayContent([]);
        foreach (var (name, value) in call.Headers)
        {
            if (name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase))
            {
                if (!isForm)
                    request.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(value);
            }
            else if (FitsHeader(value))
                request.Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }

    /// <summary>With any other value the request could not be sent at all. A damaged key is better left out: the next sign-in brings a new one.</summary>
    private static bool FitsHeader(string value) => Ascii.IsValid(value) && !value.Any(char.IsControl);

    private static MultipartFormDataContent InParts(HttpCall call)
    {
        var form = new MultipartFormDataContent();
        foreach (var (name, value) in call.Fields)
            form.Add(new StringContent(value), name);
        foreach (var file in call.Files)
            form.Add(
                new ByteArrayContent(file.Contents) { Headers = { ContentType = MediaTypeHeaderValue.Parse(file.MimeType) } },
                file.FieldName,
                file.FileName
            );
        return form;
    }

    private static bool IsOffline(Exception e, Uri url) =>
        !url.IsLoopback
        && (
            !NetworkInterface.GetIsNetworkAvailable()
            || e.InnerException
                is SocketException
                {
                    SocketErrorCode: SocketError.NetworkUnreachable
                        or SocketError.NetworkDown
                        or SocketError.HostUnreachable
                        or SocketError.HostNotFound
                        or SocketError.TryAgain
                }
        );

    private static HttpClient NewClient(Uri? proxy) =>
        new(
            new SocketsHttpHandler
            {
                UseCookies = false,
                AllowAutoRedirect = false,
                Proxy = proxy == null ? new SystemProxy() : new WebProxy(proxy),
                PooledConnectionLifetime = TimeSpan.FromMinutes(5),
            }
        )
        {
            Timeout = Timeout.InfiniteTimeSpan,
            MaxResponseContentBufferSize = LargestReply,
        };

    /// <summary>The system's proxy, but never for this computer itself: the local game server is there.</summary>
    private sealed class SystemProxy : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
