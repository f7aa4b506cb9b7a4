using Brelvox.UI.School;

namespace School.Sql;

/// <summary>One of the children of this computer. All that is known of it stands in the preferences.</summary>
public sealed class LocalProfile(int userId) : Profile
{
    public const int NoScore = -1;

    private const int NoHomeworkLimit = 999;
    private const double ReportSeconds = 0.1;

    public string GetName() => Preferences.Text(LocalProfiles.NameKey(userId));

    /// <summary>The earlier version knew no junior stage: what was copied from it stands under the first one.</summary>
    public int? BestScoreOfStage(string qtype, Stage stage) =>
        Preferences.Int(ScoreKey(qtype, stage), stage == Stage.junior ? BestScoreOfStage(qtype, Stage.easy)!.Value : NoScore);

    public async Task GameFinished(string qtype, Stage stage, int score, SchoolProfile.Finished finished)
    {
        KeepIfBest(qtype, stage, score);
        Preferences.Save();
        await Wait.Seconds(ReportSeconds);
        finished(SchoolProfile.Result.success);
    }

    public void KeepIfBest(string qtype, Stage stage, int score)
    {
        if (score >= BestScoreOfStage(qtype, stage))
            Preferences.Set(ScoreKey(qtype, stage), score);
    }

    public async Task Logout() => await Wait.EndOfFrame();

    public int HomeworkCount() => NoHomeworkLimit;

    public bool HomeworkMode() => false;

    public bool LeftHandMode() => Preferences.Int(LocalProfiles.LeftyKey(userId)) == 1;

    private string ScoreKey(string qtype, Stage stage) => $"{LocalProfiles.NameKey(userId)}{qtype}{stage}";
}
