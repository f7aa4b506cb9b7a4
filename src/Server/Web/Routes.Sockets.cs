/*
 * Adds WebSocket routes, whose work falls into two halves. Connect first runs admit through
 * Handle, inside the transaction, to get a talk; only then is the socket accepted, so a refusal
 * can still go out as an HTTP status. The talk itself runs after the transaction, in a race with a
 * watcher for faults.
 */
using System.Net.WebSockets;
using System.Text.Json.Nodes;

namespace Brelvox.Server.Web;

public sealed partial class Routes
{
    private static readonly TimeSpan BetweenFaultLooks = TimeSpan.FromSeconds(0.1);

    /// <summary>A WebSocket. Its faults also cut the lines that are open already, all but "slow".</summary>
    /// <param name="admit">Runs as a handler does, and returns the talk on the line; or throws a <see cref="Refusal"/>.</param>
    public void Socket(string route, Func<Call, Func<Line, Task>> admit) =>
        app.MapGet(route, (RequestDelegate)(http => Connect(http, route, admit)));

    private async Task Connect(HttpContext http, string route, Func<Call, Func<Line, Task>> admit)
    {
        // Stays null when the request is foreign, is no socket, or admit throws; that tells a
        // refusal from an admitted call.
        Func<Line, Task>? talk = null;
        var (status, _) =
            IsForeign(http) ? Refused(http, Refusal.Foreign())
            : !http.WebSockets.IsWebSocketRequest ? Refused(http, Refusal.BadInput("this is a socket"))
            : await Handle(http, AtOnce(Admit), signedIn: false);
        string? fault = services.Faults.For(route);
        if (talk == null || Faults.StatusOf(fault) > 0)
        {
            // A refusal's own status goes before the fault's: "503" shows only to a call that was
            // admitted.
            http.Response.StatusCode = talk == null ? status : Faults.StatusOf(fault);
            return;
        }
        var stopping = http.RequestServices.GetRequiredService<IHostApplicationLifetime>().ApplicationStopping;
        using var ended = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted, stopping);
        try
        {
            if (fault == "slow")
                await Task.Delay(ServerRules.SlowReply, services.Options.Clock, ended.Token);
            using var socket = await http.WebSockets.AcceptWebSocketAsync();
            var line = new Line(socket, ended.Token);
            if (fault == "garbage")
                await line.Send("<html>502 Bad line");
            // WhenAny yields the task that finished first, and the second await takes up its
            // outcome; without it, an exception of the talk would never reach the catch.
            if (fault is null or "slow")
                await await Task.WhenAny(talk(line), UntilFault(route, ended.Token));
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException)
        {
            // The usual end of a line.
        }
        finally
        {
            // Stops whichever of talk and watcher is still running on this token.
            await ended.CancelAsync();
        }

        JsonNode Admit(Call call)
        {
            talk = admit(call);
            return true;
        }
    }

    private async Task UntilFault(string route, CancellationToken ended)
    {
        // Returns normally once a status, "garbage" or "empty" is set, which ends the race; a
        // cancelled token throws instead.
        while (services.Faults.For(route) is null or "slow")
            await Task.Delay(BetweenFaultLooks, ended);
    }
}
