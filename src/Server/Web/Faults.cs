using System.Collections.Concurrent;
using System.Globalization;

namespace Brelvox.Server.Web;

/// <summary>
/// Troubles made on purpose, by route, so that the game's error roads can be tried.
/// A route is written as the client asks for it, without the version prefix; `*` stands for one part of it: "/users/*/menu".
/// Alone it stands for every route.
/// A status ("503") refuses the request. "slow", "garbage" and "empty" carry it out and spoil the reply, as a bad line would.
/// </summary>
public sealed class Faults
{
    private readonly ConcurrentDictionary<string, string> byRoute = new();

    internal Faults(IEnumerable<string> faults)
    {
        foreach (string fault in faults)
        {
            int equals = fault.LastIndexOf('=');
            if (equals < 1)
                throw new ArgumentException($"A server fault is written as ROUTE=KIND, not \"{fault}\".");
            Set(fault[..equals], fault[(equals + 1)..]);
        }
    }

    public static bool IsKind(string kind) => kind is "slow" or "garbage" or "empty" || StatusOf(kind) > 0;

    public void Set(string route, string kind)
    {
        if (!IsKind(kind))
            throw new ArgumentException($"A server fault is a status from 400 to 599, slow, garbage or empty, not \"{kind}\".");
        byRoute[route] = kind;
    }

    public void Clear(string route) => byRoute.TryRemove(route, out _);

    internal string? For(string path)
    {
        foreach (var (route, kind) in byRoute)
            if (Matches(route.Split('/'), path.Split('/')))
                return kind;
        return null;
    }

    internal static int StatusOf(string? kind) =>
        int.TryParse(kind, NumberStyles.None, CultureInfo.InvariantCulture, out int status) && status is >= 400 and < 600
            ? status
            : 0;

    private static bool Matches(string[] route, string[] path) =>
        route is ["*"]
        || route.Length == path.Length && route.Zip(path).All(pair => pair.First == "*" || pair.First == pair.Second);
}
