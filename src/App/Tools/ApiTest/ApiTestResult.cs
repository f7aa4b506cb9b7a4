/*
 * Describes the state of one case as a record that is replaced whole while the case goes from
 * Pending through Running to a verdict, and gives the colour for each state.
 */
using Brelvox.HTTP;

namespace Brelvox.ApiTest;

public enum ApiTestStatus
{
    Pending,
    Running,
    Passed,
    Failed,
    Skipped,
}

/// <summary>How a case stands. Each change brings a new one.</summary>
public sealed record ApiTestResult(string UniqueKey, ApiTestStatus Status = ApiTestStatus.Pending, string Message = "")
{
    public float DurationSeconds { get; init; }

    /// <summary>
    /// Stays at DateTime's default while the case is Pending, since only NewResult sets it.
    /// </summary>
    public DateTime UpdatedAtUtc { get; init; }

    /// <summary>Null when the case has sent nothing.</summary>
    public WWWManager.HttpRequestLog? LastRequestLog { get; init; }

    public Colour GetColor() =>
        Status switch
        {
            ApiTestStatus.Running => new Colour(0.3f, 0.65f, 1),
            ApiTestStatus.Passed => new Colour(0.25f, 0.8f, 0.45f),
            ApiTestStatus.Failed => new Colour(0.92f, 0.3f, 0.25f),
            ApiTestStatus.Skipped => new Colour(0.9f, 0.7f, 0.2f),
            _ => new Colour(0.7f, 0.7f, 0.7f),
        };
}
