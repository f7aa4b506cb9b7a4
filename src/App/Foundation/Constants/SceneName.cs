/*
 * Maps constants to the names under which scenes are registered, and tells through IsPlay which of
 * them run a game against the clock. IsPlay compares the whole text, capitals included, and
 * answers false for any name outside its four. A new scene with a timed game therefore has to be
 * added there as well as here.
 */
namespace Brelvox.Constants;

/// <summary>Every scene of the game by its registered name.</summary>
public static class SceneName
{
    public const string SCENE_ONBOARDING = "_OnBoarding";
    public const string SCENE_PARENT = "_Parent";
    public const string SCENE_START = "_Start";
    public const string SCENE_ZUVARUVIDE = "_Zuvaruvide";
    public const string SCENE_GAME = "_Game";
    /// <summary>
    /// IsPlay doesn't count this scene, though it does count SCENE_DEVELOP.
    /// </summary>
    public const string SCENE_GAMEDEBUG = "_GameDebug";
    public const string SCENE_GUIDE = "_Guide";
    public const string SCENE_STARTPRE = "_StartPre";
    /// <summary>
    /// Has no underscore in front, unlike the other names, so an underscore can't be taken for
    /// granted when a scene name is built or tested.
    /// </summary>
    public const string SCENE_API_TEST = "ApiTest";
    public const string SCENE_LAUNCH = "_Launch";
    public const string SCENE_RETURN = "_Return";
    public const string SCENE_PLAYERGRADES = "_PlayerGrades";
    public const string SCENE_PREMIUM = "_Premium";
    public const string SCENE_RIVOZORA = "_Rivozora";
    public const string SCENE_CHALLENGE = "_ChallengeMenu";
    public const string SCENE_DUNGEONMAP = "_DungeonMap";
    public const string SCENE_DUNGEONPLAY = "_DungeonPlay";
    public const string SCENE_DISCOVER = "_Discover";
    public const string SCENE_VAZIROREREZ = "_Vazirorerez";
    /// <summary>
    /// Capitals matter in registered names: this one ends in QRcode and the next in EMail.
    /// </summary>
    public const string SCENE_RESTORE_FROM_QR_CODE = "_RestoreFromQRcode";
    public const string SCENE_RESTORE_FROM_EMAIL = "_RestoreFromEMail";
    public const string SCHOOL_STARTPRE = "_SchoolStartPre";
    public const string SCHOOL_START = "_SchoolStart";
    public const string SCHOOL_MENU = "_SchoolMenu";
    public const string SCHOOL_ONLINE_GAME = "_SchoolOnlineGame";
    public const string VELMONT_START = "_VelmontKidsStart";
    public const string VELMONT_MENU = "_VelmontKidsMenu";
    public const string VELMONT_ABOUT = "_VelmontKidsAbout";
    public const string MONITOR_MENU = "_MonitorMenu";
    /// <summary>
    /// The registered name is _MonitorGame, beside _MonitorMenu; the constant's prefix doesn't show
    /// that they are alike.
    /// </summary>
    public const string SCENE_DEVELOP = "_MonitorGame";

    /// <summary>Only a name: no road leads there, and there is no such scene.</summary>
    public const string OPENING_MOVIE = "_OpeningMovie";
    public const string OPENING_TALK = "_OpeningTalk";
    public const string OPENING_GAME = "_OpeningGame";
    public const string REGISTER_USER_NAME = "_RegisterUserName";
    /// <summary>
    /// The third letter of SElECTION is a small L, and code that uses the constant has to write it
    /// so.
    /// </summary>
    public const string PARTNER_SElECTION = "_PartnerSelection";
    public const string GREETING = "_Greeting";
    public const string MAIN_MENU = "_MainMenu";

    /// <summary>A game is played there against the clock.</summary>
    public static bool IsPlay(string scene) => scene is SCENE_GAME or SCENE_DUNGEONPLAY or SCENE_DEVELOP or SCHOOL_ONLINE_GAME;
}
