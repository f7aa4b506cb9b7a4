using Brelvox.Models.Dungeon;

namespace DataController;

/// <summary>Where a play gets its questions and points from, whom it tells of its start and end, and what came of it.</summary>
public interface IGame
{
    // Who and what.
    string QType();
    Stage PlayedKind();
    string Token();
    string PlayID();

    // Content.
    bool IsEnd();
    int NormalPoint();
    int HintPoint();
    int MinusPoint();
    int BonusScore();
    int BonusHintScore();
    float BonusRate();

    /// <summary>Reaching it ends a play of an extra stage.</summary>
    int TargetScore();
    string Bgm();

    /// <summary>Seconds; null leaves the usual length.</summary>
    float? Time();

    /// <summary>A new manager at each call.</summary>
    IQuestionManager Questions(Stage stage);

    /// <summary>Entry i is the least score of level i + 1.</summary>
    IReadOnlyList<int> PointsToLevel(Stage stage);
    string StartQuestion();

    // Results, known once the finish has been reported.
    int? TodayScore();
    int? BestScore();
    int? BeforeBestScore();
    int? BestStarsCount();
    int? BeforeBestStarsCount();
    int? TotalStarsCount();
    int Rating();
    int BestRating();
    int Ranking();
    int BeforeRanking();
    int? RocketId();
    int? RocketColorId();
    IReadOnlyList<int?> Rankings();
    bool IsChild();
    bool IsReview();
    IReadOnlyList<int> Life();
    IReadOnlyList<int> UnplayChallengeStages();

    // Null in every other kind of play.
    RivozoraResponse? TaikaiResult();
    DungeonPlayResponse? PlayContents();
    DungeonResultResponse? DungeonResults();

    // Reports.

    /// <summary>Takes the place of <see cref="PlayStart"/> when an interrupted play goes on.</summary>
    void PlayResume(string qtype, Stage stage);

    /// <param name="ownToken">A start that is reported again with the same token counts once. Null: a new one.</param>
    Task PlayStart(OnTokenReceived onTokenReceived, string? ownToken = null);
    Task PlayStop(AnswerData questionData);

    /// <returns>False when the report did not get through: there are no results then.</returns>
    Task<bool> PlayFinish(AnswerData questionData);
    Task FreePlayStart(OnTokenReceived onTokenReceived);
    Task FreePlayStop(AnswerData questionData);
    Task<bool> FreePlayFinish(AnswerData questionData);
}
