using System.Text.Json.Nodes;
using Brelvox.Server.Areas;
using Brelvox.Server.Data;
using Microsoft.AspNetCore.Http.Features;

namespace Brelvox.Server.Web;

/// <summary>
/// Where the areas put their routes. A handler runs inside one transaction: it returns the reply, or throws a <see cref="Refusal"/>
/// and leaves no trace.
/// </summary>
public sealed partial class Routes(IEndpointRouteBuilder app, Services services)
{
    private const string Prefix = "/api/v4/{locale}/google/{version}",
        SchoolPrefix = "/v1/";

    public delegate JsonNode Handler(Call call);

    public void Get(string route, Handler handler) => Map("GET", Prefix + route, handler, signedIn: true);

    public void Post(string route, Handler handler) => Map("POST", Prefix + route, handler, signedIn: true);

    /// <summary>A route that needs no session token.</summary>
    public void Open(string method, string route, Handler handler) => Map(method, Prefix + route, handler, signedIn: false);

    /// <summary>A route of the school editions, written without a leading slash. It checks its own tokens.</summary>
    public void School(string method, string route, Handler handler) =>
        Map(method, SchoolPrefix + route, handler, signedIn: false);

    /// <summary>One that may have to wait before its answer.</summary>
    /// <param name="prepare">Names the handler. It holds up no other request, and so keeps away from the data.</param>
    public void School(string method, string route, Func<Call, Task<Handler>> prepare) =>
        Map(method, SchoolPrefix + route, prepare, signedIn: false);

    /// <summary>A file of the asset host, which stands beside the API and knows no accounts.</summary>
    public void Asset(string route, Handler handler) => Map("GET", route, handler, signedIn: false);

    /// <summary>A picture of the asset host, painted by its name alone.</summary>
    public void Picture(string route, Func<string, Games.GameShelf, byte[]> paint) =>
        app.MapGet(route, (RequestDelegate)(http => AnswerWithPicture(http, paint)));

    /// <summary>Answers whatever no area has taken in the form the game's error dialog understands.</summary>
    public void RefuseTheRest() =>
        app.MapFallback("{**path}", (RequestDelegate)(http => Answer(http, AtOnce(Unknown), signedIn: false)));

    private static JsonNode Unknown(Call call) => throw Refusal.NotFound("no such route");

    private static Func<Call, Task<Handler>> AtOnce(Handler handler) => _ => Task.FromResult(handler);

    private void Map(string method, string route, Handler handler, bool signedIn) =>
        Map(method, route, AtOnce(handler), signedIn);

    private void Map(string method, string route, Func<Call, Task<Handler>> prepare, bool signedIn) =>
        app.MapMethods(route, [method], (RequestDelegate)(http => Answer(http, prepare, signedIn)));

    private Task Answer(HttpContext http, Func<Call, Task<Handler>> prepare, bool signedIn) =>
        Reply(http, "application/json; charset=utf-8", () => Handle(http, prepare, signedIn));

    private Task AnswerWithPicture(HttpContext http, Func<string, Games.GameShelf, byte[]> paint)
    {
        string name = (string)http.GetRouteValue("name")!;
        return Reply(http, "image/png", () => Try(http, () => Task.FromResult((200, paint(name, services.Games)))));
    }

    /// <summary>Sends what the work gives, or the trouble that was asked for.</summary>
    private async Task Reply(HttpContext http, string kind, Func<Task<(int Status, byte[] Body)>> work)
    {
        string? fault = services.Faults.For(RouteOf(http));
        var (status, body) =
            IsForeign(http) ? Refused(http, Refusal.Foreign())
            : Faults.StatusOf(fault) is > 0 and var refused ? (refused, [])
            : await work();

        var delay = fault == "slow" ? ServerRules.SlowReply : services.Options.ReplyDelay;
        if (delay > TimeSpan.Zero)
            await Task.Delay(delay, services.Options.Clock, http.RequestAborted);
        if (fault == "garbage")
            body = "<html>502 Bad line"u8.ToArray();
        if (fault == "empty")
            body = [];

        http.Response.StatusCode = status;
        http.Response.ContentType = kind;
        http.Response.ContentLength = body.Length;
        await http.Response.Body.WriteAsync(body, http.RequestAborted);
    }

    /// <summary>
    /// Any web page can send to the loopback address, and read the answers under a name of its own that points there. Its pictures come
    /// without an origin, but browsers say of them, too, that another site asks.
    /// </summary>
    private static bool IsForeign(HttpContext http) =>
        http.Request.Host.Host is not ("127.0.0.1" or "localhost")
        || http.Request.Headers.Origin.Count > 0
        || http.Request.Headers["Sec-Fetch-Site"].ToString() is "cross-site" or "same-site";

    private Task<(int Status, byte[] Body)> Handle(HttpContext http, Func<Call, Task<Handler>> prepare, bool signedIn) =>
        Try(
            http,
            async () =>
            {
                var form = await ReadForm(http);
                var handler = await prepare(new Call(http, form, services));
                // A new one, for it may be another day by now.
                var call = new Call(http, form, services);
                services.Calendar.TurnTo(call.Today);
                return services.Store.InOneGo(() =>
                {
                    try
                    {
                        if (signedIn)
                            call.Account = Accounts.OfSession(call);
                        return (200, Json.Bytes(handler(call)));
                    }
                    catch (Refusal refusal) when (refusal.KeepsChanges)
                    {
                        return Refused(http, refusal);
                    }
                });
            }
        );

    /// <summary>Turns a refusal into its answer, and a failure into one that the log explains.</summary>
    private async Task<(int Status, byte[] Body)> Try(HttpContext http, Func<Task<(int Status, byte[] Body)>> work)
    {
        try
        {
            return await work();
        }
        catch (Refusal refusal)
        {
            return Refused(http, refusal);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            services.Options.Log($"Server: {http.Request.Method} {http.GetEndpoint()?.DisplayName} failed: {error}");
            return Store.IsDiskTrouble(error) ? Refused(http, Refusal.CannotSave()) : (500, []);
        }
    }

    private static async Task<IFormCollection> ReadForm(HttpContext http)
    {
        if (!http.Request.HasFormContentType)
            return FormCollection.Empty;
        try
        {
            var limits = new FormOptions { ValueLengthLimit = ServerRules.LargestRequest, ValueCountLimit = 100 };
            return await new FormFeature(http.Request, limits).ReadFormAsync(http.RequestAborted);
        }
        catch (BadHttpRequestException error) when (error.StatusCode == StatusCodes.Status413PayloadTooLarge)
        {
            throw Refusal.TooLarge();
        }
        catch (Exception error) when (error is InvalidDataException or NotSupportedException or IOException)
        {
            throw Refusal.BadInput("the form cannot be read");
        }
    }

    private static (int Status, byte[] Body) Refused(HttpContext http, Refusal refusal) =>
        (refusal.Status, ErrorBody(http, refusal));

    private static byte[] ErrorBody(HttpContext http, Refusal refusal) =>
        Json.Bytes(
            new JsonObject
            {
                ["error"] = refusal.Message,
                ["code"] = refusal.Code,
                ["message"] = refusal.Sentence(Call.LanguageOf(http)),
            }
        );

    /// <summary>The route as the client wrote it: the path without "/api/v4/locale/google/version" or "/v1/".</summary>
    private static string RouteOf(HttpContext http)
    {
        string path = http.Request.Path.Value ?? "";
        if (path.StartsWith(SchoolPrefix, StringComparison.Ordinal))
            return path[SchoolPrefix.Length..];
        return http.GetRouteValue("version") == null ? path : "/" + string.Join('/', path.Split('/').Skip(6));
    }
}
