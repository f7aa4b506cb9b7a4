/*
 * Collects the server's routes as constants, together with the host they belong to and the store
 * pages. Longer routes are composed from shorter ones, so a change to USERS, MENU or PLAY reaches
 * those built on it. The ordinary, contest and extra plays repeat one pattern of prepare, start,
 * stop and finish; dungeons have the same four steps under their own paths, and book plays have no
 * prepare route. SERVER_URL is the one value that can be set, is shared by the whole program and
 * has to be set before an address is built from it.
 */
namespace Brelvox.Constants;

/// <summary>The server's routes. What stands in square brackets is filled in by the caller.</summary>
public static class Urls
{
    /// <summary>
    /// No route below contains this part, so changing it here alters none of them.
    /// </summary>
    public const string API_VER = "/api/v4";

    /// <summary>Scheme and host of the game server; the program sets it to its own server, or to the one given with --server.</summary>
    public static string SERVER_URL { get; set; } = "";

    /// <summary>
    /// The three store addresses are properties and ask Settings at each use. StorePage chooses
    /// between the Amazon and Google ones only: the store name must be exactly amazon for the
    /// first, and anything else gives the second.
    /// </summary>
    public static string APPLE_STORE_URL => Settings.Text("apple_store_url");
    public static string GOOGLE_STORE_URL => Settings.Text("google_store_url");
    public static string AMAZON_STORE_URL => Settings.Text("amazon_store_url");

    /// <summary>The game's page in the store that this copy came from.</summary>
    public static string StorePage => Device.Store == "amazon" ? AMAZON_STORE_URL : GOOGLE_STORE_URL;

    public const string INIT = "/init";
    public const string CHECK = "/check";
    public const string KIYAKU = "/kiyaku";

    public const string ACCOUNT_INFOS = "/account_infos";
    /// <summary>
    /// The route says first where the constant says newest; the server knows only the route.
    /// </summary>
    public const string ACCOUNT_INFOS_NEWEST = "/account_infos_first";
    public const string ACCOUNT_INFOS_FLG = "/account_infos_flg";
    public const string USER_INFOS = "/[USER_ID]/user_infos";
    public const string USER_INFOS_FLG = "/[USER_ID]/user_infos_flg";
    public const string POPUP_INFOS = "/popup_infos";
    public const string EVENT_NEWS = "/event_news";
    /// <summary>
    /// Expands to /event_news/[EVENT_NEWS_ID]/read and marks a single item by its id, whereas the
    /// next route has no place for an id.
    /// </summary>
    public const string EVENT_NEWS_READ = EVENT_NEWS + "/[EVENT_NEWS_ID]/read";
    public const string EVENT_NEWS_WATCHES_IN_BULK = "/event_news_watches";

    public const string CONTACT = "/contact";

    public const string SIGN_UP = "/sign_up";
    public const string SIGN_IN = "/sign_in";
    public const string GET_NOTICE = "/accounts/get_notice";
    public const string SET_NOTICE = "/accounts/set_notice";
    public const string DELETE_NOTICE = "/accounts/del_notice";
    public const string ADD_SOCIAL = "/accounts/add_social";
    public const string REMOVE_SOCIAL = "/accounts/remove_social";
    public const string EMAIL_REGISTER = "/accounts/email_regist2";
    /// <summary>
    /// The address stands in the query, so characters such as + and &amp; must be percent-encoded
    /// before they are filled in, or they would be read as part of the query's own syntax.
    /// </summary>
    public const string EMAIL_CONNECT = "/accounts/email_connect2?email=[EMAIL]";
    public const string EMAIL_DISCONNECT = "/accounts/email_disconnect";
    public const string EMAIL_SETTINGS = "/accounts/email_settings";

    public const string USERS = "/users";
    /// <summary>
    /// Takes a token where the other routes under USERS with a placeholder take a user id.
    /// </summary>
    public const string SELECT = USERS + "/[TOKEN]/select";
    public const string USER_CREATE = USERS + "/create";
    public const string USER_UPDATE = USERS + "/update";
    public const string USER_DELETE = USERS + "/delete";
    public const string USER_CHOOSE = USERS + "/choose";
    public const string ROCKETS = USERS + "/[USER_ID]/rockets";
    public const string ACCEPT_REVIEW = USERS + "/review";
    public const string REJECT_REVIEW = USERS + "/noreview";

    public const string MENU = USERS + "/[USER_ID]/menu";
    /// <summary>
    /// Expands to /users/[USER_ID]/menu/[PLANET_ID], so two placeholders have to be filled.
    /// VAZIROREREZ_OPEN_CARD is built on it too.
    /// </summary>
    public const string MENU_PLANET = MENU + "/[PLANET_ID]";
    public const string CONTENT_SHOWS = USERS + "/[USER_ID]/content_shows";
    public const string SEISEKI_PLANET_TOP = USERS + "/[USER_ID]/seiseki/top";
    public const string SEISEKI_PLANET = USERS + "/[USER_ID]/seiseki/[PLANET_ID]";

    public const string PLAY = "/play";
    public const string PLAY_PREPARE = PLAY + "/[QTYPE]/[STAGE]/[USER_ID]";
    /// <summary>
    /// The same path as PLAY_PREPARE with a query added. It already contains a question mark, so a
    /// further parameter would have to be joined with &amp;.
    /// </summary>
    public const string FREEPLAY_PREPARE = PLAY + "/[QTYPE]/[STAGE]/[USER_ID]?is_free=true";
    public const string PLAY_START = PLAY + "/start";
    public const string PLAY_STOP = PLAY + "/stop";
    public const string PLAY_FINISH = PLAY + "/finish";

    public const string TAIKAI = "/taikai";
    public const string TAIKAI_PREPARE = TAIKAI + "/[QTYPE]/[STAGE]/[USER_ID]";
    public const string TAIKAI_START = TAIKAI + "/start";
    public const string TAIKAI_STOP = TAIKAI + "/stop";
    public const string TAIKAI_FINISH = TAIKAI + "/finish";
    /// <summary>
    /// Has two placeholders after /taikai, while TAIKAI_PREPARE has three; the number of parts sets
    /// the two apart.
    /// </summary>
    public const string TAIKAI_RANKING = TAIKAI + "/[USER_ID]/[YYYYMM]";

    public const string CHALLENGE_COMET_QUESTIONS = USERS + "/[USER_ID]/comet_questions?limit=4";
    /// <summary>
    /// Written out from USERS and not built on CHALLENGE_COMET_QUESTIONS, because that one ends in
    /// ?limit=4 and the question's id would land behind the query.
    /// </summary>
    public const string CHALLENGE_COMET_QUESTIONS_QUERY = USERS + "/[USER_ID]/comet_questions/[QUESTION_ID]";
    public const string CHALLENGE_COMET_MEDALS = USERS + "/[USER_ID]/comet_medals";
    public const string CHALLENGE_COMET_READ_TUTORIALS = "/comet_read_tutorials";
    public const string CHALLENGE_COMET_ANSWERS = "/comet_answers";
    public const string CHALLENGE_COMET_OPEN_SUB_QUESTIONS = "/comet_open_sub_questions";
    public const string CHALLENGE_COMET_READ_QUESTION_RESULTS = "/comet_read_question_results";
    public const string CHALLENGE_COMET_WATCH_QUESTION_ARRIVALS = "/comet_watch_question_arrivals";
    /// <summary>
    /// Differs from CHALLENGE_COMET_RESULT_BEFORE only in the last part of the path. Both start
    /// from an elapsed time and an answer id, and [ID] is that of the sub-question.
    /// </summary>
    public const string CHALLENGE_COMET_RESULT_AFTER =
        "/comet_sub_questions/[ID]/result_after?elapsed_time=[ELAPSED_TIME]&answer_id=[ANSWER_ID]&per=[PER]";
    public const string CHALLENGE_COMET_RESULT_BEFORE =
        "/comet_sub_questions/[ID]/result_before?elapsed_time=[ELAPSED_TIME]&answer_id=[ANSWER_ID]&per=[PER]";
    /// <summary>
    /// Finds its place by the user's id, so it needs neither an elapsed time nor an answer id.
    /// </summary>
    public const string CHALLENGE_COMET_RESULT_AROUND = "/comet_sub_questions/[ID]/result_around?user_id=[USER_ID]&per=[PER]";

    /// <summary>
    /// Has [NUMBER] where the other prepare routes have [STAGE], so filling in a stage alone would
    /// leave a placeholder standing.
    /// </summary>
    public const string DUNGEON_PLAY_PREPARE = "/dungeons/[QTYPE]/[NUMBER]/[USER_ID]";
    public const string DUNGEON_START = "/dungeons/start";
    public const string DUNGEON_STOP = "/dungeons/stop";
    public const string DUNGEON_FINISH = "/dungeons/finish";
    public const string DUNGEON_RESET = "/dungeon_resets";

    public const string VAZIROREREZ = "/extra_play";
    public const string VAZIROREREZ_PREPARE = VAZIROREREZ + "/[QTYPE]/[STAGE]/[USER_ID]";
    public const string VAZIROREREZ_START = VAZIROREREZ + "/start";
    public const string VAZIROREREZ_STOP = VAZIROREREZ + "/stop";
    public const string VAZIROREREZ_FINISH = VAZIROREREZ + "/finish";
    /// <summary>
    /// Lies under the user's menu and not under /extra_play: it expands to
    /// /users/[USER_ID]/menu/[PLANET_ID]/open.
    /// </summary>
    public const string VAZIROREREZ_OPEN_CARD = MENU_PLANET + "/open";

    public const string BOOK_PLAY = "/book_play";
    public const string BOOK_PLAY_START = BOOK_PLAY + "/start";
    public const string BOOK_PLAY_STOP = BOOK_PLAY + "/stop";
    public const string BOOK_PLAY_FINISH = BOOK_PLAY + "/finish";

    public const string SURVEY_ANSWER = "/questionnaire_answers";
    public const string IMAGE_CLASSIC_CLOSE_FOR_CLASSIC_USER = "/notice_image2";
}
