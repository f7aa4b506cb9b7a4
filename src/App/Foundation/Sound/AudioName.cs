/*
 * Gives code a constant for each sound, so that a mistyped name fails when compiling and not when
 * playing. AudioManager hands BGM and SE values to SoundFiles, and looks up narrations in its
 * database instead. The arrays at the end decide what is read ahead: BGMS and PLAY_BGMS together
 * as music, SES as effects. SES also fills the set of names whose length AudioManager.GetLength
 * can tell from the start. A sound outside the arrays can still be played by name, so a new
 * constant needs an entry there only for reading ahead or for its length.
 */
namespace Const;

/// <summary>Every built-in sound by name. The value is the name of its file in the folder sounds.</summary>
public static class AudioName
{
    /// <summary>
    /// Belongs to PLAY_BGMS with the three THINK tunes, although its name doesn't show it.
    /// </summary>
    public const string BGM_2D_PROBLEM = "2d_problem";
    /// <summary>
    /// The three challenge tunes are in neither music array, so they aren't read ahead; PlayBGM
    /// looks them up when they are asked for.
    /// </summary>
    public const string BGM_CHALLENGE_ENDING = "challenge_ending";
    public const string BGM_CHALLENGE_MENU = "challenge_menu";
    public const string BGM_CHALLENGE_QUESTION = "challenge_question";
    /// <summary>
    /// A tune added to PLAY_BGMS is read ahead as well, since AudioManager joins that array to
    /// BGMS. It needs no second entry there.
    /// </summary>
    public const string BGM_THINK_GARDEN = "think_garden";
    public const string BGM_THINK_CLOUDS = "think_clouds";
    public const string BGM_THINK_STROLL = "think_stroll";
    public const string BGM_DUVODO = "duvodo";
    /// <summary>
    /// The second BGM is part of the value, which ends in _bgm. Shortening the value would ask for
    /// another file.
    /// </summary>
    public const string BGM_PROMENU_BGM = "promenu_bgm";
    public const string BGM_SCORE = "score";
    public const string BGM_SPACE = "space";
    /// <summary>
    /// Not read ahead either, as it stands in neither music array.
    /// </summary>
    public const string BGM_MAIN_MENU = "main_menu";
    public const string BGM_BRELVOX = "brelvox";
    /// <summary>
    /// A tune of its own beside BGM_BRELVOX. Only the plain one is in BGMS.
    /// </summary>
    public const string BGM_BRELVOX_CHRISTMAS = "brelvox_christmas";
    public const string BGM_ZUVARUVIDE = "zuvaruvide";
    public const string BGM_WORLDCUP_TOP = "worldcup_top";

    /// <summary>
    /// For an effect listed in SES, GetLength answers at once. For another it gives 0 until PlaySE
    /// has played it by name, which matters to code that waits for as long as a sound lasts.
    /// </summary>
    public const string SE_BACK_PROMENU = "back_promenu";
    public const string SE_BACKVIEW_SHUTSUGEN = "backview_shutsugen";
    /// <summary>
    /// The three captain sounds aren't in SES: GetLength(SE_CAPTAIN_TALK), for one, gives 0 before
    /// the first PlaySE and the clip's length after it.
    /// </summary>
    public const string SE_CAPTAIN_SORRY = "captain_sorry";
    public const string SE_CAPTAIN_SPEECH = "captain_speech";
    public const string SE_CAPTAIN_TALK = "captain_talk";
    public const string SE_CORRECT = "correct";
    public const string SE_COUNTDOWN = "countdown";
    /// <summary>
    /// The value has hyphens where the constant has underscores, because a C# name can't contain a
    /// hyphen. So a value can't be worked out from its constant; copy it from the file's name.
    /// </summary>
    public const string SE_DRONE_01 = "drone-01";
    public const string SE_DRONE_01_FAST = "drone-01-fast";
    public const string SE_DRUMROLL_CYM = "drumroll_cym";
    public const string SE_DRUMROLL_SNARE = "drumroll_snare";
    public const string SE_FAAAN = "faaan";
    public const string SE_FITTHEBLOCK = "fittheblock";
    /// <summary>
    /// Neither gate sound is in SES, so their lengths are unknown until they have been played.
    /// </summary>
    public const string SE_GATE_CLOSE = "gate_close";
    public const string SE_GATE_OPEN = "gate_open";
    public const string SE_GAUGE = "gauge";
    public const string SE_GET_BADGE_A = "get_badge_a";
    /// <summary>
    /// Unlike SE_GET_BADGE_A this one isn't in SES, so the two differ in GetLength before the first
    /// play.
    /// </summary>
    public const string SE_GET_BADGE_B = "get_badge_b";
    public const string SE_GET_NEWRECORD = "get_newrecord";
    public const string SE_GETRICH_COIN_PLUS = "getrich_coin_plus";
    public const string SE_HAJIMEKARA = "hajimekara";
    public const string SE_HINT = "hint";
    public const string SE_INCORRECT = "incorrect";
    /// <summary>
    /// Hyphen and underscore both occur in this value, and each has to stay in its place.
    /// </summary>
    public const string SE_JUNBAN_GET_ITEM = "junban-get_item";
    public const string SE_KAITEN = "kaiten";
    /// <summary>
    /// The ending _se belongs to the value, as _bgm does in BGM_PROMENU_BGM.
    /// </summary>
    public const string SE_LEVELUP_SE = "levelup_se";
    public const string SE_LEVELUP_STAR = "levelup_star";
    public const string SE_MAZE_CRASH = "maze_crash";
    public const string SE_MEIROBUTTON = "meirobutton";
    public const string SE_NAKIGOE_FROG = "nakigoe_frog";
    public const string SE_NAKIGOE_FUSEN = "nakigoe_fusen";
    public const string SE_NAKIGOE_NEKO = "nakigoe_neko";
    public const string SE_NAKIGOE_PENGUIN = "nakigoe_penguin";
    /// <summary>
    /// Outside SES, so it is looked up only when asked for and has no length before that.
    /// </summary>
    public const string SE_RIVOZORA_CHEERS = "rivozora_cheers";
    public const string SE_OTHER = "other";
    public const string SE_PAPER_OPEN = "paper-open";
    public const string SE_PAUSE = "pause";
    public const string SE_PIECE = "piece";
    /// <summary>
    /// Written with a hyphen, while the two popup sounds below have an underscore.
    /// </summary>
    public const string SE_POPUP_FALL = "popup-fall";
    public const string SE_POPUP_CLOSE = "popup_close";
    public const string SE_POPUP_OPEN = "popup_open";
    public const string SE_QUIT = "quit";
    public const string SE_RENEW_KEKKA_HAPPYOU = "renew_kekka_happyou";
    public const string SE_RENEW_MENU_MONITOR = "renew_menu_monitor";
    public const string SE_RENEW_MENU_WARP = "renew_menu_warp";
    public const string SE_RENEW_ROCKET_START = "renew_rocket_start";
    public const string SE_RENEW_START_UP = "renew_start_up";
    public const string SE_RENEW_TAKARA_ENERGY = "renew_takara_energy";
    public const string SE_RENEW_TAKARA_MOVIN_ONESHOT = "renew_takara_movin_oneshot";
    public const string SE_RENEW_TAKARA_OPEN_ATARI = "renew_takara_open_atari";
    public const string SE_RENEW_TAKARA_OPEN_OO_ATARI = "renew_takara_open_oo_atari";
    public const string SE_RENEW_TEXT_STREAM = "renew_text_stream";
    public const string SE_RESTART = "restart";
    public const string SE_SELECT_PROMENU = "select_promenu";
    public const string SE_SLIDE = "slide";
    public const string SE_START_GAME = "start_game";
    public const string SE_SUBMIT = "submit";
    public const string SE_TIMEUP = "timeup";
    /// <summary>
    /// Not in SES: code that times something by this sound has to play it before asking for its
    /// length.
    /// </summary>
    public const string SE_DEPARTURE = "departure";
    /// <summary>
    /// The numbers 1 to 6 are part of the values, so changing the order of these sounds means
    /// changing file names too.
    /// </summary>
    public const string SE_WC_1_GOOD = "wc_1_good";
    public const string SE_WC_2_GREAT = "wc_2_great";
    public const string SE_WC_3_AMAZING = "wc_3_amazing";
    public const string SE_WC_4_EXCELLENT = "wc_4_excellent";
    public const string SE_WC_5_BRILLIANT = "wc_5_brilliant";
    public const string SE_WC_6_UNBELIEVABLE = "wc_6_unbelievable";
    public const string SE_WC_CHART = "wc_chart";
    public const string SE_WC_FANFARE = "wc_fanfare";
    public const string SE_WC_HONOR = "wc_honor";
    public const string SE_WC_RANKING = "wc_ranking";

    /// <summary>
    /// These six are keys for AudioManager.PlayNarration, which finds the entry in the narration
    /// database and takes its clip for the present language. A key that the database lacks is
    /// logged as an error and nothing is heard. PlaySE and PlayBGM don't look there.
    /// </summary>
    public const string NARRATION_EMPTY_LIFE_POPUP_PLAY_LIMIT = "narration_empty_life_popup_play_limit";
    public const string NARRATION_EMPTY_LIFE_POPUP_SEE_YOU = "narration_empty_life_popup_see_you";
    public const string NARRATION_EMPTY_LIFE_POPUP_WHEN_LOGIN_NEXT = "narration_empty_life_popup_when_login_next";
    /// <summary>
    /// This and the next two differ only in the time of day at the end, and each needs its own
    /// entry in the database.
    /// </summary>
    public const string NARRATION_EMPTY_LIFE_POPUP_SELECT_AFTERNOON = "narration_empty_life_popup_select_afternoon";
    public const string NARRATION_EMPTY_LIFE_POPUP_SELECT_EVENING = "narration_empty_life_popup_select_evening";
    public const string NARRATION_EMPTY_LIFE_POPUP_SELECT_MORNING = "narration_empty_life_popup_select_morning";

    /// <summary>Music that is loaded at the start.</summary>
    public static readonly string[] BGMS =
    [
        BGM_DUVODO,
        BGM_PROMENU_BGM,
        BGM_SCORE,
        BGM_SPACE,
        BGM_BRELVOX,
        BGM_ZUVARUVIDE,
        BGM_WORLDCUP_TOP,
    ];

    /// <summary>The calm tunes, of which one lies under each play.</summary>
    public static readonly string[] PLAY_BGMS = [BGM_2D_PROBLEM, BGM_THINK_GARDEN, BGM_THINK_CLOUDS, BGM_THINK_STROLL];

    /// <summary>Effects that are loaded at the start.</summary>
    public static readonly string[] SES =
    [
        SE_BACK_PROMENU,
        SE_BACKVIEW_SHUTSUGEN,
        SE_CORRECT,
        SE_COUNTDOWN,
        SE_DRONE_01,
        SE_DRONE_01_FAST,
        SE_DRUMROLL_CYM,
        SE_DRUMROLL_SNARE,
        SE_FAAAN,
        SE_FITTHEBLOCK,
        SE_GAUGE,
        SE_GET_BADGE_A,
        SE_GET_NEWRECORD,
        SE_GETRICH_COIN_PLUS,
        SE_HAJIMEKARA,
        SE_HINT,
        SE_INCORRECT,
        SE_JUNBAN_GET_ITEM,
        SE_KAITEN,
        SE_LEVELUP_SE,
        SE_LEVELUP_STAR,
        SE_MAZE_CRASH,
        SE_MEIROBUTTON,
        SE_NAKIGOE_FROG,
        SE_NAKIGOE_FUSEN,
        SE_NAKIGOE_NEKO,
        SE_NAKIGOE_PENGUIN,
        SE_OTHER,
        SE_PAPER_OPEN,
        SE_PAUSE,
        SE_PIECE,
        SE_POPUP_FALL,
        SE_POPUP_CLOSE,
        SE_POPUP_OPEN,
        SE_QUIT,
        SE_RENEW_KEKKA_HAPPYOU,
        SE_RENEW_MENU_MONITOR,
        SE_RENEW_MENU_WARP,
        SE_RENEW_ROCKET_START,
        SE_RENEW_START_UP,
        SE_RENEW_TAKARA_ENERGY,
        SE_RENEW_TAKARA_MOVIN_ONESHOT,
        SE_RENEW_TAKARA_OPEN_ATARI,
        SE_RENEW_TAKARA_OPEN_OO_ATARI,
        SE_RENEW_TEXT_STREAM,
        SE_RESTART,
        SE_SELECT_PROMENU,
        SE_SLIDE,
        SE_START_GAME,
        SE_SUBMIT,
        SE_TIMEUP,
        SE_WC_1_GOOD,
        SE_WC_2_GREAT,
        SE_WC_4_EXCELLENT,
        SE_WC_5_BRILLIANT,
        SE_WC_6_UNBELIEVABLE,
        SE_WC_CHART,
        SE_WC_FANFARE,
        SE_WC_HONOR,
        SE_WC_RANKING,
    ];

    /// <summary>What the popup without lives says.</summary>
    public static readonly string[] NARRATIONS =
    [
        NARRATION_EMPTY_LIFE_POPUP_PLAY_LIMIT,
        NARRATION_EMPTY_LIFE_POPUP_SEE_YOU,
        NARRATION_EMPTY_LIFE_POPUP_WHEN_LOGIN_NEXT,
        NARRATION_EMPTY_LIFE_POPUP_SELECT_AFTERNOON,
        NARRATION_EMPTY_LIFE_POPUP_SELECT_EVENING,
        NARRATION_EMPTY_LIFE_POPUP_SELECT_MORNING,
    ];
}
