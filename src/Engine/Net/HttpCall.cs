using System.Text;

namespace Brelvox.Engine.Net;

/// <summary>One request: a GET, or a POST when it has fields or a raw body.</summary>
public sealed class HttpCall(string url)
{
    public string Url { get; } = url;

    /// <summary>Sent in this order.</summary>
    public List<KeyValuePair<string, string>> Headers { get; } = [];

    /// <summary>Form fields, sent URL-encoded in this order.</summary>
    public List<KeyValuePair<string, string>> Fields { get; } = [];

    /// <summary>With any of these the form is sent in parts.</summary>
    public List<FormFile> Files { get; } = [];

    public string? Body { get; init; }

    internal bool IsPost => Body != null || Fields.Count + Files.Count > 0;

    public int TimeoutSeconds { get; init; } = 20;

    /// <summary>For networks that let nothing out but through a proxy.</summary>
    public string? Proxy { get; init; }
}

public sealed record FormFile(string FieldName, byte[] Contents, string FileName, string MimeType);

public enum HttpOutcome
{
    Answered,

    /// <summary>The server answered with an error status.</summary>
    BadStatus,

    TimedOut,

    /// <summary>This computer has no network.</summary>
    Unreachable,

    /// <summary>The network is there, but nobody answers properly at the address.</summary>
    Failed,
}

/// <param name="Status">0 when no answer came.</param>
/// <param name="Error">What went wrong, in the words that callers look for; empty when answered.</param>
public sealed record HttpReply(HttpOutcome Outcome, int Status, byte[] Body, string Error)
{
    public string Text => Encoding.UTF8.GetString(Body).TrimStart('\uFEFF');
}

/// <summary>A reply that has come, but that the caller has not got yet.</summary>
/// <param name="Reply">Null when the caller has given up.</param>
public sealed record HeldReply(HttpCall Call, HttpReply? Reply, Action HandOver);
