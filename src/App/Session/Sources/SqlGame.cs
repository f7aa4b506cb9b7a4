using Brelvox.UI.School;

namespace DataController.Sql;

/// <summary>A play with the questions that came with the game. It reports to nobody; the best score comes from the school's own profile.</summary>
public sealed class SqlGame(JsonMap json, string qtype, Stage stage) : QuietSource(qtype, stage, json)
{
    private static JsonMap? pointsToLevel;

    private int? finalScore;

    /// <summary>The level table of all such plays; without one they use that of the other plays.</summary>
    public static void SetPointsToLevel(JsonMap? node) => pointsToLevel = node;

    /// <summary>From 0 to 4 by fixed bands.</summary>
    public static int GetRating(Stage stage, int score)
    {
        int[] bands = stage switch
        {
            Stage.easy => [20, 40, 60, 80],
            Stage.normal => [75, 150, 195, 240],
            Stage.hard => [150, 300, 350, 400],
            Stage.junior => [3, 6, 12, 15],
            _ => [350, 700, 750, 800],
        };
        return bands.Count(band => score >= band);
    }

    /// <param name="score">-1 when there was no play yet.</param>
    public static int GetStarCount(Stage stage, int score) => score == -1 ? 0 : Math.Min(GetRating(stage, score) + 1, 3);

    public bool IsExpedition() => false;

    public override float BonusRate() => 0;

    public override Task<bool> PlayFinish(AnswerData questionData)
    {
        finalScore = questionData.score;
        return base.PlayFinish(questionData);
    }

    public override int? TodayScore() => finalScore;

    /// <summary>Counted from 1, as the server does.</summary>
    public override int Rating() => finalScore is { } score ? GetRating(PlayedKind(), score) + 1 : 0;

    /// <summary>Those of this play alone: nobody keeps the stars of earlier ones.</summary>
    public override int? BestStarsCount() => finalScore is { } score ? GetStarCount(PlayedKind(), score) : null;

    public override int? TotalStarsCount() => BestStarsCount();

    public override int? BestScore() => SchoolProfile.profile?.BestScoreOfStage(QType(), PlayedKind());

    public override IReadOnlyList<int> PointsToLevel(Stage stage) => LevelTable.Scores(pointsToLevel ?? LevelTable.Read(), stage);
}
