using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Brelvox.Tests;

/// <summary>A server that writes down what it is asked, in the order in which it came, and gives the answer it was told to give.</summary>
public sealed class NoteTaker : IAsyncDisposable
{
    private readonly WebApplication app;
    private readonly ConcurrentQueue<string> notes = [];

    public NoteTaker()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        app = builder.Build();
        app.Run(Note);
        app.Urls.Add("http://127.0.0.1:0");
        app.Start();
    }

    public string Address => app.Urls.Single();

    public string Reply { get; set; } = "{}";

    public int Status { get; set; } = StatusCodes.Status200OK;

    /// <summary>Other answers, by how the address ends; the longest end that fits counts. Null is a failure of the server.</summary>
    public ConcurrentDictionary<string, string?> Replies { get; } = [];

    /// <summary>Each as "POST /route name=value&amp;…" without the version prefix; GET has no form.</summary>
    public IReadOnlyList<string> Notes => [.. notes];

    public string Last => Notes[^1];

    /// <summary>Of the last request.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; private set; } = new Dictionary<string, string>();

    public void Forget() => notes.Clear();

    public ValueTask DisposeAsync() => app.DisposeAsync();

    private async Task Note(HttpContext http)
    {
        using var reader = new StreamReader(http.Request.Body);
        var form = Uri.UnescapeDataString((await reader.ReadToEndAsync()).Replace('+', ' '));
        var route = Regex.Replace(http.Request.Path.Value!, "^/api(/[^/]+){4}", "");
        Headers = http.Request.Headers.ToDictionary(header => header.Key, header => $"{header.Value}");
        notes.Enqueue($"{http.Request.Method} {route}{http.Request.QueryString} {form}".TrimEnd());
        var reply = Replies.Keys.Where(http.Request.Path.Value!.EndsWith).MaxBy(end => end.Length) is { } end
            ? Replies[end]
            : Reply;
        http.Response.StatusCode = reply is null ? StatusCodes.Status500InternalServerError : Status;
        await http.Response.WriteAsync(reply ?? "");
    }
}
