/*
 * Gives preference keys their names for code that uses the Const namespace, without reading or
 * writing a preference itself. A key taken through the alias Shared follows the class in
 * Brelvox.Constants, so a new text there changes both at compile time. The others are literals of
 * their own that nothing here ties to the shared class. The alias is needed because both classes
 * are called PlayerPrefsKey, and inside this namespace the plain name means this one.
 */
using Shared = Brelvox.Constants.PlayerPrefsKey;

namespace Const;

/// <summary>The preferences as older parts name them; equal keys are the same entry as in <see cref="Brelvox.Constants.PlayerPrefsKey"/>.</summary>
public static class PlayerPrefsKey
{
    public const string LOCALE = Shared.LOCALE;
    public const string HAS_ACCOUNT = Shared.HAS_ACCOUNT;
    public const string AGREED_TERMS = "AGREED_TERMS";
    public const string TOKEN = Shared.TOKEN;
    public const string ALERT = Shared.ALERT;
    public const string ALERT_HOUR = Shared.ALERT_HOUR;
    public const string ALERT_MINUTE = Shared.ALERT_MINUTE;
    public const string ALERT_DAYOFWEEK = Shared.ALERT_DAYOFWEEK;
    public const string AUDIO_MUTE = Shared.AUDIO_MUTE;
    public const string BGM_VOLUME_KEY = Shared.BGM_VOLUME_KEY;
    public const string SE_VOLUME_KEY = Shared.SE_VOLUME_KEY;
    public const string VOICE_VOLUME_KEY = "VOICE_VOLUME_KEY";
    /// <summary>
    /// A separate entry from TOKEN: the text here is AccessToken, while the shared TOKEN has the
    /// text TOKEN.
    /// </summary>
    public const string ACCESS_TOKEN = "AccessToken";
    public const string ACCOUNT_ID = Shared.ACCOUNT_ID;
    public const string DEVICE_ID = Shared.DEVICE_ID;
    public const string REGISTER_TOKEN = Shared.REGISTER_TOKEN;
    public const string UDID = "Udid";
    public const string PET_ID = "PET_ID";
    public const string SHOW_TODAYSCORE = "SHOW_TODAYSCORE";
    /// <summary>
    /// The spelling is part of the stored key, as in WORLDCUP_CREARED_ALL; under another text,
    /// values already saved would no longer be found.
    /// </summary>
    public const string ANSWERD_QUESTIONNAIRE = "ANSWERD_QUESTIONNAIRE";
    public const string SHOW_PROMOTION = "SHOW_PROMOTION";
    public const string SHOWN_MISSION_COMMENT = "SHOWN_MISSION_COMMENT";
    public const string SHOWN_START_COMMENT = "SHOWN_START_COMMENT";
    public const string SHOWN_SECOND_COMMENT = "SHOWN_SECOND_COMMENT";
    public const string SHOWN_THIRD_COMMENT = "SHOWN_THIRD_COMMENT";
    public const string SHOWN_END_COMMENT = "SHOWN_END_COMMENT";
    public const string SHOWN_PUSH_DESCRIPTION = Shared.SHOWN_PUSH_DESCRIPTION;
    public const string TUTORIAL_UNLOCKED_MEDAL = "TUTORIAL_UNLOCKED_MEDAL";
    public const string TUTORIAL_PLAYED_GAMES = "TUTORIAL_PLAYED_GAMES";
    /// <summary>
    /// DeleteUnfinishedGamePlayerPrefs in the shared class clears this key and the next two, each
    /// with a user id put after it.
    /// </summary>
    public const string UNFINISHED_GAME = Shared.UNFINISHED_GAME;
    public const string UNFINISHED_GAME_DATA = Shared.UNFINISHED_GAME_DATA;
    public const string UNFINISHED_GAME_DATE = Shared.UNFINISHED_GAME_DATE;
    public const string UNSENT_DUNGEON_REPORT = "UNSENT_DUNGEON_REPORT";
    public const string UNSENT_CONTEST_REPORT = "UNSENT_CONTEST_REPORT";
    public const string TAIKAI_REMAIN_DAY = "TAIKAI_REMAIN_DAY";
    public const string WORLDCUP_CREARED_ALL = "WORLDCUP_CREARED_ALL";
    public const string TAIKAI_RESULT_VIEW = "TAIKAI_RESULT_VIEW";
    public const string MONTHLY_PLAYED = "MONTHLY_PLAYED";
}
