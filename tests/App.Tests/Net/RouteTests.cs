/*
 * Holds a table of expected requests, each with the model call that should produce it, and runs
 * the table twice. The first run goes to a NoteTaker, which writes down what arrives, and compares
 * its first note with the key. The second goes to an address where nobody answers and expects the
 * calls to report failure. SetUp must run before either, because ids, numbers and tokens in the
 * keys come from the stored values it writes.
 */
using Brelvox.Constants;
using Brelvox.Engine.Storage;
using Brelvox.HTTP;
using Brelvox.Models;
using Brelvox.Models.Dungeon;

namespace Brelvox.Tests.Net;

/// <summary>What each model puts on the wire: route, method, and the fields in their order.</summary>
public sealed class RouteTests : IAsyncDisposable
{
    /// <summary>
    /// The key is the request as NoteTaker notes it: method, path with query and, for a POST, a
    /// space and the form. Forms are noted unescaped, so the number a&amp;b appears as it is, while
    /// a query keeps its escapes, as in a%2Bb%40c.jp. A POST without fields is noted as a lone
    /// equals sign. Fields must come in the order written. Some calls change their values on the
    /// way: colour 0 is sent as 1, "_Start" as start, and contest 20245 as 202405. The entries
    /// create their models inside the lambda, so no reply carries over to the next.
    /// </summary>
    private static readonly Dictionary<string, Func<Task<bool>>> Calls = new()
    {
        ["GET /check"] = () => new CheckUpdateResponse().GetContents(),
        ["GET /init"] = () => new InitResponse().GetContents(),
        ["GET /kiyaku"] = () => new ContractResponse().GetBodies(),
        ["POST /sign_up reg_code=push&id=&num=&apps_flyer_id="] = () => new SignUpResponse().SignUp(),
        ["POST /sign_in reg_code=push&id=11&num=22&apps_flyer_id="] = () => new SignUpResponse().SignIn(),
        ["POST /sign_in reg_code=push&id=1&num=a&b&apps_flyer_id="] = () => new SignUpResponse().Restore("1", "a&b"),
        ["POST /sign_in reg_code=push&type=2&token=x&apps_flyer_id="] = () => new SignUpResponse().RestoreWithSocialMedia("x", 2),
        ["POST /sign_in reg_code=push&type=5&mail=a@b.jp&passcode=7&apps_flyer_id="] = () =>
            new SignUpResponse().RestoreWithEmailCode("a@b.jp", "7"),
        ["POST /accounts/add_social type=3&token=x"] = () => new SignUpResponse().AddSocialMedia("x", 3),
        ["POST /accounts/remove_social type=3"] = () => new SignUpResponse().RemoveSocialMedia(3),
        ["POST /accounts/email_regist2 email=a@b.jp"] = () => new SignUpResponse().RegisterEMainAddress("a@b.jp"),
        ["POST /accounts/email_settings email_notice2=false"] = () => new SignUpResponse().ChangeEMailNoticeEnabled(2, false),
        ["GET /accounts/email_connect2?email=a%2Bb%40c.jp"] = () => new SignUpResponse().RequestEMailRestore("a+b@c.jp"),
        ["POST /accounts/get_notice reg_code=push"] = () => new SettingResponse().GetNotice(),
        ["POST /accounts/set_notice reg_code=push"] = () => new SettingResponse().SetNotice(true),
        ["POST /accounts/del_notice reg_code=push"] = () => new SettingResponse().SetNotice(false),
        ["POST /contact name=n&mail=m&kind=2&body=b"] = () => new InquiryResponse().Submit("n", "m", "2", "b"),
        ["GET /users/tok/select"] = () => new UsersResponse().GetUsers(),
        ["POST /users/create order=3&nickname=みか&birthday=&show_ranking=true"] = () =>
            new UsersResponse().Create(3, "みか", ""),
        ["POST /users/update user_id=4&nickname=n&birthday=b&rocket_id=5&partner_id=2&is_lefty=true&show_ranking=false"] = () =>
            new UsersResponse().Edit(4, "n", "b", 5, 2, true, false),
        ["POST /users/update user_id=4&birthday=2016-4-01"] = () => new UsersResponse().EditBirthday(4, "2016-4-01"),
        ["POST /users/update user_id=42&is_week_limit=true"] = () => new UsersResponse().EditWeekLimit(42, true),
        ["POST /users/delete user_id=4"] = () => new UsersResponse().Delete(4),
        ["POST /users/choose user_ids=[3, 7]"] = () =>
            new ChooseUsersResponse().ChooseActiveUsers([new() { user_id = 3 }, new() { user_id = 7 }]),
        ["GET /users/12/rockets"] = () => new RocketResponse().GetRockets(),
        ["POST /users/12/rockets rocket_id=5&rocket_color_id=1"] = () => new RocketResponse().ChangeRocket(5, 0),
        ["POST /account_infos ="] = () => new NewsResponse().GetAccountNews(),
        ["GET /account_infos_first"] = () => new NewsResponse().GetNewestAccountNews(),
        ["POST /4/user_infos ="] = () => new NewsResponse().GetUserNews(4),
        ["POST /popup_infos scene=start"] = () => new NewsResponse().GetAccountPopupNews("_Start"),
        ["POST /popup_infos scene=space&user_id=4"] = () => new NewsResponse().GetUserPopupNews(4),
        ["GET /account_infos_flg"] = () => new NewsBadgeResponse().IsNewAccountNews(),
        ["GET /4/user_infos_flg"] = () => new NewsBadgeResponse().IsNewUserNews(4),
        ["GET /event_news"] = () => new EventNewsResponse().GetNews(),
        ["POST /event_news/9/read is_new=false"] = () => new EventNewsResponse().Read(9),
        ["POST /event_news_watches is_new=false"] = () => new EventNewsResponse().WatchesInBulk(),
        ["POST /users/12/menu ="] = () => new SpaceResponse().GetContents(),
        ["POST /users/review user_id=4"] = () => new SpaceResponse().AcceptReview(4),
        ["POST /users/noreview user_id=4"] = () => new SpaceResponse().RejectReview(4),
        ["GET /users/12/menu/2"] = () => new ZuvaruvideResponse().GetPlanetContents(2),
        ["POST /users/12/content_shows q_type=g"] = () => new ZuvaruvideResponse().PostSelectionContent("g"),
        ["GET /users/12/menu/7"] = () => new VazirorerezResponse().GetPlanetContents(7),
        ["POST /users/12/menu/7/open ="] = () => new VazirorerezResponse().OpenCard(),
        ["GET /users/12/menu/3"] = () => new RivozoraResponse().GetRivozoraContents(),
        ["GET /taikai/4/202405"] = () => new RankingResponse().GetWorldCupRanking(4, "20245"),
        ["GET /users/12/seiseki/top"] = () => new PlayerGradesTopResponse().GetTopData(),
        ["GET /users/12/seiseki/5"] = () => new PlayerGradesResponse().GetPlayerGrades(5),
        ["GET /users/12/menu/5"] = () => new DungeonMapResponse().GetContents(),
        ["POST /dungeon_resets q_type=g&user_id=4&number=2"] = () => new DungeonMapResponse().PostResetTower("g", 4, 2),
        ["GET /users/12/comet_questions?limit=4"] = () => new ChallengeMenuResponse().GetCometQuestions(),
        ["GET /users/12/comet_questions/8"] = () => new ChallengeMenuResponse().GetQueriedCometQuestions(8),
        ["GET /users/12/comet_medals"] = () => new ChallengeMenuResponse().GetUserCometMedals(),
        ["POST /comet_read_tutorials user_id=12"] = () => new ChallengeMenuResponse().PostChallengeTutorialDone(),
        ["POST /comet_open_sub_questions user_id=12&comet_sub_question_id=8"] = () =>
            new ChallengeMenuResponse().PostOpenSubQuestions(8),
        ["POST /comet_watch_question_arrivals user_id=12&comet_question_id=8"] = () =>
            new ChallengeMenuResponse().PostWatchQuestionArrivals(8),
        ["POST /comet_answers comet_open_sub_question_id=8&answer=3"] = () => new ChallengeMenuResponse().PostAnswer(8, 3),
        ["GET /comet_sub_questions/8/result_around?user_id=12&per=20"] = () =>
            new ChallengeMenuResponse().GetResultsAround(8, 20),
        ["GET /comet_sub_questions/8/result_after?elapsed_time=5&answer_id=6&per=20"] = () =>
            new ChallengeMenuResponse().GetResultAfter(8, 5, 6, 20),
        ["GET /comet_sub_questions/8/result_before?elapsed_time=5&answer_id=6&per=20"] = () =>
            new ChallengeMenuResponse().GetResultBefore(8, 5, 6, 20),
        ["POST /questionnaire_answers title=t&data1=a&data2=&data3=c&data4=&data5="] = () =>
            new SurveyResponse().PostSurveyAnswer("t", new SurveyAnswerModel { data1 = "a", data3 = "c" }, null),
    };

    private readonly OnlineGame game = new();
    /// <summary>
    /// Answers all calls alike. Its id, num and token are the ones SetUp stores, so a sign-up or
    /// restore in the middle of the table leaves the stored values as they were. With other values,
    /// later keys such as id=11&amp;num=22 or /users/tok/select would no longer match.
    /// </summary>
    private readonly NoteTaker server = new() { Reply = """{"id": "11", "num": "22", "token": "tok"}""" };

    [Fact]
    public async Task Every_call_sends_what_the_server_expects()
    {
        SetUp(server.Address);
        // The calls share the preferences and the current child, so an entry that changed them
        // would also upset those after it.
        foreach (var (wire, call) in Calls)
        {
            // Clears the notes of the previous call, so that the first note belongs to this one.
            server.Forget();
            // The key is passed as the message, so a failure names the entry in question.
            Assert.True(await game.Do(call), wire);
            // Compares just the first request; a call may send others after it without failing
            // here.
            Assert.Equal(wire, server.Notes[0]);
        }
    }

    [Fact]
    public async Task Every_call_tells_when_it_did_not_get_through()
    {
        // Port 9 on this machine is expected to have no listener, so the connection fails at once
        // and no outside network is needed.
        SetUp("http://127.0.0.1:9");
        WWWManager.Instance.EnableApiTestMode();
        // The call is awaited before cancelled is read, so the flag is looked at after this call
        // has failed. Both the returned false and the flag are required, since callers may go by
        // either.
        foreach (var (wire, call) in Calls)
            Assert.True(!await game.Do(call) && WWWManager.Instance.cancelled, wire);
        // A lost connection must not cost the client its token, even after the whole table has
        // failed.
        Assert.Equal("tok", Preferences.Text(PlayerPrefsKey.TOKEN));
    }

    /// <summary>
    /// Closes the note taker first and the game after it; xUnit makes a new instance for each test,
    /// so both are fresh every time.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        await game.DisposeAsync();
    }

    /// <summary>
    /// Writes static state which the models read when they build a request, so it has to come
    /// before the first call. The address is a parameter because the two tests differ in nothing
    /// else here.
    /// </summary>
    private static void SetUp(string address)
    {
        Urls.SERVER_URL = address;
        // Appears in the keys as /users/12/ and user_id=12. Entries with another id, such as
        // user_id=4, pass it as an argument, which shows that the argument is sent and not the
        // current child.
        BaseResponse.UserId = 12;
        // Sent as reg_code by the sign-up, sign-in and notice calls.
        Preferences.Set(PlayerPrefsKey.REGISTER_TOKEN, "push");
        Preferences.Set(PlayerPrefsKey.TOKEN, "tok");
        // Id and number are sent by the plain sign-in, while the sign-up sends both empty although
        // they are stored.
        Preferences.Set(PlayerPrefsKey.ACCOUNT_ID, "11");
        Preferences.Set(PlayerPrefsKey.DEVICE_ID, "22");
    }
}
