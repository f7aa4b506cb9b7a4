/*
 * Holds path prefixes built up from two roots, Local/ and External/, so that a change to a root or
 * to AUDIO_DIR_PATH carries through to what is composed from it.
 */
namespace Const;

/// <summary>Where the session and the sounds find their resources.</summary>
public static class DirPath
{
    public const string LOCAL_DIR_PATH = "Local/";
    public const string EXTERNAL_DIR_PATH = "External/";
    public const string GAMEASSETS_DIR_PATH = EXTERNAL_DIR_PATH + "Games/";
    public const string AUDIO_DIR_PATH = LOCAL_DIR_PATH + "Audio/";
    public const string BGM_DIR_PATH = AUDIO_DIR_PATH + "BGM/";
    public const string SE_DIR_PATH = AUDIO_DIR_PATH + "SE/";
    public const string GAME_TEMPLATE_DIR_PATH = EXTERNAL_DIR_PATH + "GamePrefabs/";
    public const string CORE_VIEW_DIR_PATH = LOCAL_DIR_PATH + "Prefabs/Core/View/";
    public const string JSON_DIR_PATH = EXTERNAL_DIR_PATH + "Jsons/";
    public const string POPUP_DIR_PATH = LOCAL_DIR_PATH + "Prefabs/Popup/";
    public const string SCENELOADER_DIR_PATH = LOCAL_DIR_PATH + "Prefabs/SceneLoader/";
    /// <summary>
    /// Ends without a slash, as ICONS_DIR_PATH does, so a name put straight after it would run into
    /// the last part: Groups/Groups and X would give Groups/GroupsX.
    /// </summary>
    public const string GROUPS_DIR_PATH = LOCAL_DIR_PATH + "Sprites/Groups/Groups";
    public const string ICONS_DIR_PATH = LOCAL_DIR_PATH + "Sprites/Icons/Icons";
    public const string MEDALS_DIR_PATH = LOCAL_DIR_PATH + "Sprites/Medals/";
}
