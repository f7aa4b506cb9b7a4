/*
 * Runs one play against the server: it reads questions and points from the fetched content,
 * reports start, stop and finish, and serves the results. PlayStart, or PlayResume for an
 * interrupted play, must come before a stop or finish, because it sets the user id those reports
 * send. PlayFinish and FreePlayFinish store the reply in results, and from then on the result
 * getters read it in place of the content. The kind of play, told by qtype and stage, picks the
 * addresses in GetUrl and whether an unsent report is kept. Practice plays skip the reports of an
 * ordinary play.
 */
using System.Security.Cryptography;
using System.Text;
using Brelvox.HTTP;
using Brelvox.Models.Dungeon;
using Brelvox.UI.Menu;

namespace DataController.Json;

/// <summary>A play whose questions come from the server, which is told of its start and its end and answers with the results.</summary>
public sealed class JsonGame : IGame
{
    private readonly JsonMap json;
    private readonly PlayContent content;
    /// <summary>
    /// Filled only when the constructor is given Stage.dungeon; the places that read its number
    /// with a null-forgiving mark rest on that.
    /// </summary>
    private readonly DungeonPlayResponse? dungeonResponse;

    /// <summary>The finish reply; until it has come, the content tells what is known.</summary>
    private JsonMap? results;
    /// <summary>
    /// Taken from the content and not from the caller, until PlayResume replaces it.
    /// </summary>
    private string qtype;
    private Stage stage;
    private int userId;
    private string playId = "",
        token = "";
    private int[] life = [];
    private DungeonResultResponse? dungeonResultResponse;

    /// <param name="json">The content as the server sent it.</param>
    public JsonGame(JsonMap json, Stage stage)
    {
        this.json = json;
        this.stage = stage;
        content = new PlayContent(json);
        qtype = content.Text("q_type");
        if (stage == Stage.dungeon)
            dungeonResponse = JsonRecord.Read<DungeonPlayResponse>(json);
    }

    /// <summary>
    /// The values index the route arrays in GetUrl, so both must keep the order start, stop,
    /// finish.
    /// </summary>
    private enum UrlTypes
    {
        start,
        stop,
        finish,
    }

    /// <summary>
    /// Made anew at each access, so a getter sees the finish reply as soon as it has been stored.
    /// </summary>
    private PlayContent Results => new(results ?? json);

    /// <summary>Where the report waits for its answer; null for a play that can be gone on with, whose record holds it.</summary>
    private UnsentReport? Unsent =>
        IsEvent() ? UnsentReport.OfContest
        : stage == Stage.dungeon ? UnsentReport.OfDungeon
        : null;

    public string QType() => qtype;

    public Stage PlayedKind() => StageConverter.GetStage(content.Text("stage"));

    public string Token() => token;

    public string PlayID() => playId;

    public bool IsEnd() => content.Flag("is_end");

    public int NormalPoint() => content.Int("add_point");

    public int HintPoint() => content.Int("hint_point");

    public int MinusPoint() => content.Int("remove_point");

    public int BonusScore() => content.Int("bonus_add_point");

    public int BonusHintScore() => content.Int("bonus_hint_point");

    public float BonusRate() => content.Decimal("bonus_rate");

    public int TargetScore() => content.Int("target_score");

    public string Bgm() => content.Text("bgm");

    public float? Time() => content.FindInt("time");

    public IQuestionManager Questions(Stage stage) => QuestionLists.Read(qtype, content.List("questions"));

    public IReadOnlyList<int> PointsToLevel(Stage stage) => LevelTable.Scores(LevelTable.Read(), stage);

    public string StartQuestion() => Results.Text("start_question");

    public int? TodayScore() => Results.FindInt("score");

    public int? BestScore() => Results.FindInt("best_score");

    public int? BeforeBestScore() => Results.FindInt("before_best_score");

    public int? BestStarsCount() => Results.FindInt("best_star");

    public int? BeforeBestStarsCount() => Results.FindInt("before_best_star");

    public int? TotalStarsCount() => Results.FindInt("star");

    public int Rating() => Results.Int("rating");

    /// <summary>
    /// Reads the key before_best_rating, so by that key it is the best from before this play.
    /// </summary>
    public int BestRating() => Results.Int("before_best_rating");

    public int Ranking() => Results.Int("ranking");

    public int BeforeRanking() => Results.Int("before_ranking");

    public int? RocketId() => Results.FindInt("rocket_id");

    public int? RocketColorId() => Results.FindInt("rocket_color_id");

    public IReadOnlyList<int?> Rankings() => Results.Ints("rankings");

    public bool IsChild() => Results.Flag("is_child");

    public bool IsReview() => Results.Flag("is_review");

    public IReadOnlyList<int> Life() => life;

    /// <summary>
    /// OfType drops the null entries that Ints can hold.
    /// </summary>
    public IReadOnlyList<int> UnplayChallengeStages() => [.. Results.Ints("unplays").OfType<int>()];

    /// <summary>
    /// Null for the practice variants too, since IsEvent covers only the two contests themselves.
    /// </summary>
    public RivozoraResponse? TaikaiResult() => IsEvent() ? JsonRecord.Read<RivozoraResponse>(results ?? json) : null;

    public DungeonPlayResponse? PlayContents() => dungeonResponse;

    public DungeonResultResponse? DungeonResults() => dungeonResultResponse;

    /// <summary>
    /// Sends nothing and leaves playId and token empty here; later reports take both from the
    /// AnswerData. The user id has to be set, as EncodeAnswers sends the field.
    /// </summary>
    public void PlayResume(string qtype, Stage stage)
    {
        this.qtype = qtype;
        this.stage = stage;
        userId = BaseResponse.UserId;
    }

    /// <summary>
    /// The callback runs only after a usable reply. A practice play, or a start that did not get
    /// through, returns without calling it.
    /// </summary>
    public async Task PlayStart(OnTokenReceived onTokenReceived, string? ownToken = null)
    {
        if (IsPractice())
            return;
        var form = NewStart(ownToken);
        // A dungeon is named by its number, other plays by their stage.
        if (stage == Stage.dungeon)
            form.Add("number", dungeonResponse!.number);
        else
            form.Add("stage", (int)stage);
        // Without it no result would be taken, and the child would play for nothing.
        if (await Send(UrlTypes.start, form, isUsable: reply => PlayIdIn(reply) > 0) is not { } answer)
            return;

        // Play id, life and the expedition flag are all set before the callback, so its receiver
        // can already read them.
        playId = $"{PlayIdIn(answer)}";
        life = [.. answer.Ints("life")];
        Launch.IsExpedition = answer.Flag("is_expedition");
        onTokenReceived(playId, token, Launch.IsExpedition);
    }

    /// <summary>
    /// Asks for no play id in the reply and hands on an empty one; EncodeAnswers leaves the id
    /// empty for free plays to match.
    /// </summary>
    public async Task FreePlayStart(OnTokenReceived onTokenReceived)
    {
        var form = NewStart(null);
        form.Add("stage", (int)stage);
        form.Add("is_free", true);
        if (await Send(UrlTypes.start, form) != null)
            onTokenReceived("", token, false);
    }

    public async Task PlayStop(AnswerData questionData)
    {
        if (IsPractice())
            return;
        // The kept report is dropped only once the server has answered; otherwise it stays stored.
        if (await Send(UrlTypes.stop, EncodeAnswers(questionData, isFreePlay: false)) != null)
            Unsent?.Drop();
    }

    public async Task FreePlayStop(AnswerData questionData) =>
        await Send(UrlTypes.stop, EncodeAnswers(questionData, isFreePlay: true));

    /// <summary>Keeps what has been won so far, for a play that ends with the program.</summary>
    public void Keep(AnswerData questionData) => Unsent?.Keep(EncodeAnswers(questionData, isFreePlay: false));

    /// <summary>
    /// True means the report got through, or that a practice play had nothing to report; in that
    /// case results stays null and the getters go on reading the content.
    /// </summary>
    public async Task<bool> PlayFinish(AnswerData questionData)
    {
        if (IsPractice())
            return true;
        // Stored before sending, so the answers survive a failed request or a program that ends
        // meanwhile. Drop follows only after the reply.
        Keep(questionData);
        if (await Send(UrlTypes.finish, EncodeAnswers(questionData, isFreePlay: false)) is not { } reply)
            return false;
        Unsent?.Drop();
        results = reply;
        MainMenuController.ShowReview = reply.Flag("is_review");
        // Contests need neither step below: TaikaiResult reads its record straight from results.
        if (IsEvent())
            return true;
        // The comparison goes by the order of the enum: stages up to veryhard reload the user for
        // the new star count.
        if (stage == Stage.dungeon)
            dungeonResultResponse = JsonRecord.Read<DungeonResultResponse>(reply);
        else if (stage <= Stage.veryhard)
            await RefreshCurrentUser();
        return true;
    }

    public async Task<bool> FreePlayFinish(AnswerData questionData)
    {
        // Unlike PlayFinish, nothing is kept for later: if this fails, the answers are not stored
        // here.
        if (await Send(UrlTypes.finish, EncodeAnswers(questionData, isFreePlay: true)) is not { } reply)
            return false;
        results = reply;
        return true;
    }

    /// <summary>The results compare the stars of now with those from before the play.</summary>
    private static async Task RefreshCurrentUser()
    {
        // Read before SetCurrentUserInfo replaces the user, or the old count would be lost. If the
        // reload fails, user and previous count both stay as they were.
        var starsBefore = BaseResponse.CurrentUser?.star ?? 0;
        var users = new UsersResponse();
        if (!await users.GetUsers())
            return;
        BaseResponse.SetCurrentUserInfo(users.NewResponse!.users);
        BaseResponse.PrevStarCount = starsBefore;
    }

    private bool IsPractice() => qtype is Const.Qtypes.WORLDCUP_PRACTICE or Const.Qtypes.MONTHLY_PRACTICE;

    private bool IsEvent() => qtype is Const.Qtypes.WORLDCUP or Const.Qtypes.MONTHLY;

    /// <summary>0 when there is none.</summary>
    private static int PlayIdIn(JsonMap reply) =>
        reply.GetValueOrDefault("play_id") is long and > 0 and <= int.MaxValue and var id ? (int)id : 0;

    /// <summary>
    /// PlayStart's isUsable check builds on PlayIdIn, which gives 0 for an id that is missing, not
    /// a whole number, or above 2147483647.
    /// </summary>
    private Task<JsonMap?> Send(UrlTypes type, Form form, Func<JsonMap, bool>? isUsable = null) =>
        WWWManager.Instance.SendData(form, GetUrl(type), isUsable: isUsable);

    /// <summary>
    /// The contest test comes first, so qtype outweighs the stage. A stop in a dungeon, for
    /// instance, takes index 1 of the second row, DUNGEON_STOP.
    /// </summary>
    private string GetUrl(UrlTypes type)
    {
        string[] routes =
            IsEvent() ? [Urls.TAIKAI_START, Urls.TAIKAI_STOP, Urls.TAIKAI_FINISH]
            : stage == Stage.dungeon ? [Urls.DUNGEON_START, Urls.DUNGEON_STOP, Urls.DUNGEON_FINISH]
            : stage.IsExtra() ? [Urls.VAZIROREREZ_START, Urls.VAZIROREREZ_STOP, Urls.VAZIROREREZ_FINISH]
            : [Urls.PLAY_START, Urls.PLAY_STOP, Urls.PLAY_FINISH];
        return routes[(int)type];
    }

    /// <summary>
    /// Also sets the userId and token fields: the id is sent again with the stop and finish, the
    /// token goes to the callback. Passing ownToken repeats a start under its old token.
    /// </summary>
    private Form NewStart(string? ownToken)
    {
        userId = BaseResponse.UserId;
        token = ownToken ?? GenerateHash();
        return new Form
        {
            { "q_type", qtype },
            { "user_id", userId },
            { "token", token },
            { "start_at", GetTime() },
        };
    }

    /// <summary>A mark of this one play, so that the server knows its finish again.</summary>
    public static string GenerateHash() =>
        Convert.ToHexStringLower(
            MD5.HashData(
                Encoding.UTF8.GetBytes($"{Preferences.Text(Const.PlayerPrefsKey.TOKEN)}{GameTime.LocalNow:HH:mm:ss.fff}")
            )
        );

    private static string GetTime() => $"{GameTime.LocalNow:yyyy-MM-dd HH:mm:ss}";

    /// <summary>
    /// Token and id come from the answer data and not from the fields, so a resumed play reports
    /// under its first start. The number is -1 outside dungeons. The time has at most six decimals
    /// and no exponent, so 30 seconds go out as 30.
    /// </summary>
    private Form EncodeAnswers(AnswerData answerData, bool isFreePlay)
    {
        var form = new Form
        {
            { "q_type", answerData.q_type },
            { "stage", answerData.stage },
            { "number", stage == Stage.dungeon ? dungeonResponse!.number : -1 },
            { "id", isFreePlay ? "" : answerData.id },
            { "currentTime", $"{answerData.currentTime:0.######}" },
            { "pauseCount", answerData.pauseCount },
            { "score", answerData.score },
            { "questionsAnswered", answerData.questionsAnswered },
            { "end_at", GetTime() },
            { "token", answerData.token },
            { "user_num", BaseResponse.UserOrder },
            { "user_id", userId },
        };
        if (isFreePlay)
            form.Add("is_free", true);
        // The whole list travels as one JSON text in a single form field.
        form.Add("answers", JsonRecord.Write(answerData.answers.Select(answer => answer.ToJson())));
        return form;
    }
}
