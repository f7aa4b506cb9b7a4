/*
 * Names the entries of the preferences and clears two groups of them. One method deletes a fixed
 * list of account keys exactly as they are written here, the other deletes the three
 * unfinished-game keys of a single child, with the user id added. The texts are what is stored on
 * the device, so changing one cuts the program off from values saved before. Const.PlayerPrefsKey
 * takes some of its keys from here and changes along with them.
 */
namespace Brelvox.Constants;

/// <summary>Every key of the preferences. A key of one child is the constant followed by the child's user id.</summary>
public static class PlayerPrefsKey
{
    public const string LOCALE = "Locale";
    public const string HAS_ACCOUNT = "HAS_ACCOUNT";
    public const string TOKEN = "TOKEN";
    public const string ALERT = "ALERT";
    public const string REMINDER = "REMINDER";
    public const string ALERT_HOUR = "ALERT_HOUR";
    public const string ALERT_MINUTE = "ALERT_MINUTE";
    public const string ALERT_DAYOFWEEK = "ALERT_DAYOFWEEK";
    public const string AUDIO_MUTE = "AUDIO_MUTE";
    public const string BGM_VOLUME_KEY = "BGM_VOLUME_KEY";
    public const string SE_VOLUME_KEY = "SE_VOLUME_KEY";
    /// <summary>
    /// Written in mixed case, like Locale, DeviceId, FormerDeviceId and RegisterToken; the text
    /// can't be worked out from the constant's name.
    /// </summary>
    public const string ACCOUNT_ID = "AccountId";
    public const string DEVICE_ID = "DeviceId";

    /// <summary>The device number before the server gave out a new one.</summary>
    public const string FORMER_DEVICE_ID = "FormerDeviceId";
    public const string REGISTER_TOKEN = "RegisterToken";
    public const string UNFINISHED_GAME = "UNFINISHED_GAME";
    public const string UNFINISHED_GAME_DATA = "UNFINISHED_GAME_DATA";
    public const string UNFINISHED_GAME_DATE = "UNFINISHED_GAME_DATE";
    public const string SHOWN_PUSH_DESCRIPTION = "SHOWN_PUSH_DESCRIPTION";
    public const string EXPEDITION_TRIGGER = "EXPEDITION_TRIGGER";
    public const string SHOWN_WORLDCUP_RESULT_RECOMMEND_POPUP = "SHOWN_WORLDCUP_RESULT_RECOMMEND_POPUP";
    public const string SHOWN_MONTHLY_RESULT_RECOMMEND_POPUP = "SHOWN_MONTHLY_RESULT_RECOMMEND_POPUP";
    public const string PLANET_DISCOVERED_TRIGGER = "PLANET_DISCOVERED_TRIGGER";
    public const string FIRST_TIME_PLAY_COUNT_SETTING = "FIRST_TIME_PLAY_COUNT_SETTING";
    public const string FIRST_TIME_VISIT_VAZIROREREZ = "FIRST_TIME_VISIT_VAZIROREREZ";
    public const string SHOW_TOVARIN_PR_TRIGGER = "SHOW_TOVARIN_PR_TRIGGER";
    public const string SHOW_POPUP_BACK_TO_TOP_FOR_TOVARIN_PR = "SHOW_POPUP_BACK_TO_TOP_FOR_TOVARIN_PR";
    public const string SCHOOL_EDITION_REMEMBER = "SCHOOL_EDITION_REMEMBER";
    public const string SCHOOL_EDITION_ID = "SCHOOL_EDITION_ID";
    public const string SCHOOL_EDITION_PASS = "SCHOOL_EDITION_PASS";
    public const string SCHOOL_EDITION_TOKEN = "SCHOOL_EDITION_TOKEN";
    public const string SIGNUP_TIME = "SIGNUP_TIME";
    public const string PARENTAL_GATE_PASSCODE = "PARENTAL_GATE_PASSCODE";
    public const string NOTIFICATION_ENABLED = "NOTIFICATION_ENABLED";
    public const string SURVEY_TEMPORARY_SAVE = "SURVEY_TEMPORARY_SAVE";
    public const string FIRST_LOGIN_FOR_GREETING = "FIRST_LOGIN_FOR_GREETING";
    public const string GREETING_ALREADY_DISPLAYED = "GREETING_ALREADY_DISPLAYED";
    public const string ENABLE_TOVARIN_BANNER_ONETIME_BADGE = "ENABLE_TOVARIN_BANNER_ONETIME_BADGE";
    public const string ENABLE_GOODS_BANNER_ONETIME_BADGE = "ENABLE_GOODS_BANNER_ONETIME_BADGE";
    public const string ONBOARDING_REGISTER_EMAIL_PROCESS = "ONBOARDING_REGISTER_EMAIL_PROCESS";
    public const string SECOND_LOGIN = "SECOND_LOGIN";
    public const string ALREADY_SHOWED_TEMPORARY_SURVEY_POPUP = "ALREADY_SHOWED_TEMPORARY_SURVEY_POPUP";
    /// <summary>
    /// The stored text ends in _V2, which the constant's name leaves out. A value under the text
    /// without that ending is a different entry and isn't read through this constant.
    /// </summary>
    public const string ACCEPTED_DEPRECATED_CLASSIC_USER = "ACCEPTED_DEPRECATED_CLASSIC_USER_V2";
    public const string TRIGGER_TOTVB_TUTORIAL_PROGRESS = "TRIGGER_TOTVB_TUTORIAL_PROGRESS";
    /// <summary>
    /// The spelling is part of the stored key. DeletePlayerPrefsOnRestore refers to the constant,
    /// so it follows a change of the text, but entries saved under the former text would be left
    /// behind.
    /// </summary>
    public const string MASTAER_DATA_UPDATE_HISTORY = "MASTAER_DATA_UPDATE_HISTORY";

    /// <summary>What belongs to the account that is about to be replaced; the settings of this device stay.</summary>
    public static void DeletePlayerPrefsOnRestore()
    {
        // Only what is listed goes. A new key that belongs to the account has to be added here, or
        // its value outlives the change of account; language, volume and reminder keys are left
        // out so that they stay.
        string[] keys =
        [
            HAS_ACCOUNT,
            TOKEN,
            ACCOUNT_ID,
            DEVICE_ID,
            FORMER_DEVICE_ID,
            EXPEDITION_TRIGGER,
            PLANET_DISCOVERED_TRIGGER,
            SIGNUP_TIME,
            ONBOARDING_REGISTER_EMAIL_PROCESS,
            TRIGGER_TOTVB_TUTORIAL_PROGRESS,
            MASTAER_DATA_UPDATE_HISTORY,
        ];
        foreach (var key in keys)
            Preferences.Delete(key);
    }

    /// <summary>
    /// For the user id 42 this deletes UNFINISHED_GAME42, UNFINISHED_GAME_DATA42 and
    /// UNFINISHED_GAME_DATE42; the entries of other children stay.
    /// </summary>
    public static void DeleteUnfinishedGamePlayerPrefs(string userid)
    {
        // The cast gives the list a type, which foreach needs, since a collection expression has
        // none of its own.
        foreach (var key in (string[])[UNFINISHED_GAME, UNFINISHED_GAME_DATA, UNFINISHED_GAME_DATE])
            Preferences.Delete(key + userid);
    }
}
