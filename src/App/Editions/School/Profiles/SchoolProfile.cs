using DataController.Sql;
using School.Online;
using School.Sql;

namespace Brelvox.UI.School;

/// <summary>The child who plays in a school edition. Screens ask here, and needn't know which kind of profile answers.</summary>
public sealed class SchoolProfile : OldSingletonComponent<SchoolProfile>
{
    /// <summary>The preference that names the slot of the child who plays now.</summary>
    public const string CurrentUserNum = "CurrentUserNum";

    private const string SlowerLevels = "cambodia_question_levels";

    public delegate void Finished(Result result);

    public enum Result
    {
        success,

        /// <summary>The server said no.</summary>
        fail,

        /// <summary>No answer came, and the error dialog was cancelled.</summary>
        cancelled,

        /// <summary>The account is switched off.</summary>
        notactive,
    }

    /// <summary>Null until one is set up.</summary>
    public static Profile? profile { get; set; }

    /// <summary>A menu that a developer opens by its name has no child yet: it takes the last one of this computer.</summary>
    private Profile Current
    {
        get
        {
            if (profile is null)
                SetUpLocalProfile();
            return profile!;
        }
    }

    public void SetUpLocalProfile() => Use(new LocalProfile(Preferences.Int(CurrentUserNum)));

    public void SetUpOnlineProfile(string name, string password, bool remember, Finished finished) =>
        Use(new OnlineProfile(name, password, remember, finished, this));

    /// <param name="token">From the outside sign-in.</param>
    public void SetUpOnlineProfile(string token, Finished finished) => Use(new OnlineProfile(token, finished, this));

    public string GetName() => Current.GetName();

    /// <summary>What plates and speeches call the child, also one without a name.</summary>
    public string ShownName() => GetName() is { Length: > 0 } name ? name : LocalText.Get("PC/ゲスト");

    /// <inheritdoc cref="Profile.BestScoreOfStage"/>
    public int? BestScoreOfStage(string qtype, Stage stage) => Current.BestScoreOfStage(qtype, stage);

    public bool HomeworkMode() => Current.HomeworkMode();

    public int HomeworkCount() => Current.HomeworkCount();

    /// <summary>Asks the school's server how much homework is left now.</summary>
    public Task AskForHomework() => (profile as OnlineProfile)?.AskForHomework() ?? Task.CompletedTask;

    public bool LeftHandMode() => Current.LeftHandMode();

    public Task GameFinished(string qtype, Stage stage, int score, Finished finished) =>
        profile?.GameFinished(qtype, stage, score, finished) ?? Task.CompletedTask;

    public Task Logout() => Current.Logout();

    private static void Use(Profile next)
    {
        profile = next;
        SetLevelTables();
    }

    private static void SetLevelTables() =>
        SqlGame.SetPointsToLevel(
            LevelTable.Read(SchoolVersion.Version is AppVersion.Cambodia or AppVersion.America ? SlowerLevels : LevelTable.Member)
        );
}
