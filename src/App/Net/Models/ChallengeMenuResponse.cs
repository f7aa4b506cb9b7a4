using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>The challenge planet: picture questions that come as comets, in three or four steps, with medals and a list of who solved them.</summary>
public sealed partial class ChallengeMenuResponse : BaseResponse
{
    public int medal_count;
    public bool show_tutorial;

    /// <summary>Empty until the child has been shown what the planet is about.</summary>
    public CometQuestion[] questions = [];

    /// <summary>The last page of a ranking, from top to bottom.</summary>
    public User[] cleared_users = [];

    public ChallengeMenuResponse? NewResponse { get; private set; }
    public UsersCometMedals? UserCometMedalResponse { get; private set; }
    public CometQuestionSelected? selected_question { get; private set; }
    public CometAnswer? comet_answer { get; private set; }
    public CometQuestion? queried_question { get; private set; }

    public Task<bool> GetCometQuestions() =>
        Ask.For<ChallengeMenuResponse>(Urls.CHALLENGE_COMET_QUESTIONS.ForUser(), reply => NewResponse = reply);

    public Task<bool> GetQueriedCometQuestions(int questionId) =>
        Ask.For<CometQuestion>(
            Urls.CHALLENGE_COMET_QUESTIONS_QUERY.ForUser().With("[QUESTION_ID]", questionId),
            reply => queried_question = reply
        );

    public Task<bool> GetUserCometMedals() =>
        Ask.For<UsersCometMedals>(Urls.CHALLENGE_COMET_MEDALS.ForUser(), reply => UserCometMedalResponse = reply);

    public Task<bool> PostChallengeTutorialDone() =>
        Ask.Send(Urls.CHALLENGE_COMET_READ_TUTORIALS, new Form { { "user_id", UserId } });

    public Task<bool> PostOpenSubQuestions(int comet_sub_question_id) =>
        Select(Urls.CHALLENGE_COMET_OPEN_SUB_QUESTIONS, "comet_sub_question_id", comet_sub_question_id);

    public Task<bool> PostWatchQuestionArrivals(int comet_question_id) =>
        Select(Urls.CHALLENGE_COMET_WATCH_QUESTION_ARRIVALS, "comet_question_id", comet_question_id);

    /// <param name="comet_open_sub_question_id">The id that opening the step has brought.</param>
    public Task<bool> PostAnswer(int comet_open_sub_question_id, int answer) =>
        Ask.For<CometAnswer>(
            Urls.CHALLENGE_COMET_ANSWERS,
            reply => comet_answer = reply,
            new Form { { "comet_open_sub_question_id", comet_open_sub_question_id }, { "answer", answer } }
        );

    /// <summary>The page of a step's ranking that holds the child.</summary>
    public Task<bool> GetResultsAround(int comet_sub_question_id, int per) =>
        Page(Urls.CHALLENGE_COMET_RESULT_AROUND.ForUser(), comet_sub_question_id, per);

    /// <summary>The page below the entry with this time and answer.</summary>
    /// <param name="comet_question_id">The id of a step.</param>
    public Task<bool> GetResultAfter(int comet_question_id, int elapsed_time, int answer_id, int per) =>
        Page(Beside(Urls.CHALLENGE_COMET_RESULT_AFTER, elapsed_time, answer_id), comet_question_id, per);

    /// <summary>The page above the entry with this time and answer.</summary>
    /// <param name="comet_question_id">The id of a step.</param>
    public Task<bool> GetResultBefore(int comet_question_id, int elapsed_time, int answer_id, int per) =>
        Page(Beside(Urls.CHALLENGE_COMET_RESULT_BEFORE, elapsed_time, answer_id), comet_question_id, per);

    private static string Beside(string route, int elapsedTime, int answerId) =>
        route.With("[ELAPSED_TIME]", elapsedTime).With("[ANSWER_ID]", answerId);

    private Task<bool> Page(string route, int step, int per) =>
        Ask.For<ChallengeMenuResponse>(route.With("[ID]", step).With("[PER]", per), reply => cleared_users = reply.cleared_users);

    private Task<bool> Select(string route, string key, int id) =>
        Ask.For<CometQuestionSelected>(
            route,
            reply => selected_question = reply,
            new Form { { "user_id", UserId }, { key, id } }
        );
}
