/*
 * Answers a play's questions from a JSON map and fixed values, without a server. Points, time,
 * questions and levels are read from the content on each call, while ranks, rockets, lives and
 * server results are constant empty answers. Starting a play hands over a fixed id and token at
 * once, and stopping or finishing it completes immediately. Subclasses such as SqlGame override
 * the virtual methods to add scores, stars or another level table.
 */
using Brelvox.Models.Dungeon;

namespace DataController;

/// <summary>A play that reports to nobody, for tools and tests. Who needs more overrides it.</summary>
public class QuietSource(string qtype, Stage stage, JsonMap content) : IGame
{
    public string QType() => qtype;

    public Stage PlayedKind() => stage;

    public string Token() => "offline";

    public string PlayID() => "0000";

    public bool IsEnd() => false;

    public int NormalPoint() => content.Int("add_point");

    public int HintPoint() => content.Int("hint_point");

    public int MinusPoint() => content.Int("remove_point");

    /// <summary>
    /// The normal points stand in when the content has no bonus entry, so a bonus question is then
    /// worth the same as any other.
    /// </summary>
    public int BonusScore() => content.Int("bonus_add_point", NormalPoint());

    public int BonusHintScore() => content.Int("bonus_hint_point", HintPoint());

    public virtual float BonusRate() => (float)content.Number("bonus_rate");

    public virtual int TargetScore() => content.Int("target_score");

    public string Bgm() => content.Text("bgm");

    /// <summary>
    /// Null means that the content sets no time, which differs from a time of 0.
    /// </summary>
    public virtual float? Time() => content.ContainsKey("time") ? (float)content.Number("time") : null;

    /// <summary>
    /// The stage is not used here: the content must already hold the questions of the right stage.
    /// </summary>
    public virtual IQuestionManager Questions(Stage stage) => QuestionLists.Read(qtype, content.List("questions"));

    public virtual IReadOnlyList<int> PointsToLevel(Stage stage) => content.Ints("levels");

    public string StartQuestion() => "";

    public virtual int? TodayScore() => null;

    public virtual int? BestScore() => null;

    /// <summary>
    /// Goes through the virtual BestScore, so an override changes both answers together.
    /// </summary>
    public int? BeforeBestScore() => BestScore();

    public virtual int? BestStarsCount() => null;

    public int? BeforeBestStarsCount() => null;

    public virtual int? TotalStarsCount() => null;

    public virtual int Rating() => 0;

    public int BestRating() => 0;

    public int Ranking() => 0;

    public int BeforeRanking() => 0;

    public int? RocketId() => null;

    public int? RocketColorId() => null;

    public IReadOnlyList<int?> Rankings() => [];

    public bool IsChild() => true;

    public bool IsReview() => false;

    public IReadOnlyList<int> Life() => [];

    public IReadOnlyList<int> UnplayChallengeStages() => [];

    public RivozoraResponse? TaikaiResult() => null;

    public virtual DungeonPlayResponse? PlayContents() => null;

    public DungeonResultResponse? DungeonResults() => null;

    public virtual void PlayResume(string qtype, Stage stage) { }

    /// <summary>
    /// The callback runs before the method returns, so the caller must be ready for the id and
    /// token when it calls.
    /// </summary>
    public virtual Task PlayStart(OnTokenReceived onTokenReceived, string? ownToken = null)
    {
        onTokenReceived(PlayID(), Token(), false);
        return Task.CompletedTask;
    }

    public virtual Task PlayStop(AnswerData questionData) => Task.CompletedTask;

    public virtual Task<bool> PlayFinish(AnswerData questionData) => Task.FromResult(true);

    /// <summary>
    /// The free-play methods forward to the virtual ones, so one override serves both kinds of
    /// play.
    /// </summary>
    public Task FreePlayStart(OnTokenReceived onTokenReceived) => PlayStart(onTokenReceived);

    public Task FreePlayStop(AnswerData questionData) => PlayStop(questionData);

    public Task<bool> FreePlayFinish(AnswerData questionData) => PlayFinish(questionData);
}
