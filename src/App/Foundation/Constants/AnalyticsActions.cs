/*
 * Fixes the texts under which events are reported, as constants without any sending logic. The
 * text is what tells one event from another, so changing it starts a new count, while renaming a
 * constant leaves the counts alone.
 */
namespace Brelvox.Constants;

/// <summary>Names of the events that are counted.</summary>
public static class AnalyticsActions
{
    public const string SIGN_UP = "sign_up";
    public const string LOGIN = "login";
    public const string SELECT_CONTENT = "select_content";
    public const string USER_REGISTRATION = "user_registration";
    public const string USER_SELECT = "user_select";
    public const string GAME_START = "game_start";
    public const string GAME_FINISH = "game_finish";
    public const string TUTORIAL = "tutorial";
    public const string ONBOARDING_COMPLETION = "af_onboarding_completion";
    public const string TUTORIAL_COMPLETION = "af_tutorial_completion";
    /// <summary>
    /// The text speaks of 3plays where the constant speaks of day one; look for the text when
    /// matching reported events.
    /// </summary>
    public const string DAY_ONE_PLAYS_COMPLETION = "af_3plays_completion";
    public const string PARENTS_MODE = "parents_mode";
    public const string ON_CLICKED_PARENTS_MENU = "on_clicked_parents_menu";
    public const string ON_CLICKED_GOODS_BANNER = "on_clicked_goods_banner";
    public const string ON_CLICKED_GOODS_SHOP = "on_clicked_goods_shop";
    public const string SHOW_TVB_POPUP_AFTER_TUTORIAL = "show_tvb_popup_after_tutorial";
    public const string SHOW_FANPAGE_AFTER_TUTORIAL = "show_fanpage_after_tutorial";
    public const string SHOW_FANPAGE_PARENTS_MENU_BIG_BANNER = "show_fanpage_parents_menu_big_banner";
    public const string ON_CLICKED_TVBLP_AFTER_TUTORIAL = "on_clicked_tvblp_after_tutorial";
    /// <summary>
    /// Here the text lacks the tvblp that the constant's name has, unlike the event above.
    /// </summary>
    public const string ON_CLICKED_TVBLP_PARENTS_MENU_BIG_BANNER = "on_clicked_parents_menu_big_banner";
}
