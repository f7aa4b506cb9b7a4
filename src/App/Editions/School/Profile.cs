namespace Brelvox.UI.School;

/// <summary>A child of a school edition: on this computer, or with an account at the school's server.</summary>
public interface Profile
{
    /// <summary>Records a finished play, and tells once how that went.</summary>
    Task GameFinished(string qtype, Stage stage, int score, Action<SchoolProfile.Result> finished);
}
