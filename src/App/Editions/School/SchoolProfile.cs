namespace Brelvox.UI.School;

/// <summary>The child who plays in a school edition.</summary>
public sealed class SchoolProfile : OldSingletonComponent<SchoolProfile>
{
    public enum Result
    {
        success,
        fail,
        cancelled,
        notactive,
    }

    /// <summary>Null outside the school editions.</summary>
    public static Profile? profile { get; set; }

    public Task GameFinished(string qtype, Stage stage, int score, Action<Result> finished) =>
        profile?.GameFinished(qtype, stage, score, finished) ?? Task.CompletedTask;
}
