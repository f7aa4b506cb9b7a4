namespace Brelvox.UI.School;

/// <summary>A child of a school edition: on this computer, or with an account at the school's server.</summary>
public interface Profile
{
    string GetName();

    /// <returns>For a stage that was never played, -1 or null.</returns>
    int? BestScoreOfStage(string qtype, Stage stage);

    /// <summary>Records a finished play, and tells once how that went.</summary>
    Task GameFinished(string qtype, Stage stage, int score, SchoolProfile.Finished finished);

    Task Logout();

    /// <summary>Homework plays left today.</summary>
    int HomeworkCount();

    bool HomeworkMode();

    bool LeftHandMode();
}
