namespace Brelvox.Engine.Net;

/// <summary>
/// Where a server sends a request on to. Headers and forms hold a family's key, and are for the host that was asked:
/// any other gets a bare GET, and never what a POST carries.
/// </summary>
internal static class Redirect
{
    public const int MostInARow = 5;

    public static bool Is(int status) => status is 301 or 302 or 303 or 307 or 308;

    /// <returns>Null when the request must not go there.</returns>
    public static HttpCall? Follow(HttpCall call, Uri from, HttpResponseMessage answer)
    {
        if (answer.Headers.Location is not { } place || !Uri.TryCreate(from, place, out var to) || !IsAsSafe(from, to))
            return null;
        var isSameHost = IsSameHost(from, to);
        if (call.IsPost && !isSameHost)
            return null;
        var isSentAgain = (int)answer.StatusCode is 307 or 308;
        var next = new HttpCall(to.AbsoluteUri) { Body = isSentAgain ? call.Body : null };
        if (isSameHost)
            next.Headers.AddRange(call.Headers);
        if (isSentAgain)
        {
            next.Fields.AddRange(call.Fields);
            next.Files.AddRange(call.Files);
        }
        return next;
    }

    private static bool IsAsSafe(Uri from, Uri to) =>
        to.Scheme == Uri.UriSchemeHttps || (to.Scheme == Uri.UriSchemeHttp && from.Scheme == Uri.UriSchemeHttp);

    /// <summary>Another port may be another program. Only the change from http to https brings its own.</summary>
    private static bool IsSameHost(Uri from, Uri to) =>
        from.Host == to.Host && (from.Port == to.Port || (from.IsDefaultPort && to.IsDefaultPort));
}
