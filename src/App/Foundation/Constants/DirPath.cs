/*
 * Holds path prefixes that end in a slash, so that a name can be put straight after them. Each is
 * composed from the Local/ or the External/ root.
 */
namespace Brelvox.Constants;

/// <summary>Where templates and pictures are found by name. The older <see cref="Const.DirPath"/> differs in places.</summary>
public static class DirPath
{
    public const string LOCAL_DIR_PATH = "Local/";
    public const string EXTERNAL_DIR_PATH = "External/";
    public const string GAMEASSETS_DIR_PATH = EXTERNAL_DIR_PATH + "Games/";
    public const string GAME_TEMPLATE_DIR_PATH = EXTERNAL_DIR_PATH + "GamePrefabs/";
    public const string GAME_ANIMATION_TEMPLATE_DIR_PATH = EXTERNAL_DIR_PATH + "GameAnimationPrefabs/";
    public const string JSON_DIR_PATH = EXTERNAL_DIR_PATH + "Jsons/";
    /// <summary>
    /// Music and effects lie under Sounds/ here, but under Audio/ in Const.DirPath.
    /// </summary>
    public const string BGM_DIR_PATH = LOCAL_DIR_PATH + "Sounds/BGM/";
    public const string SE_DIR_PATH = LOCAL_DIR_PATH + "Sounds/SE/";
    public const string CORE_VIEW_DIR_PATH = LOCAL_DIR_PATH + "Prefabs/Core/View/";
    public const string SCENELOADER_DIR_PATH = LOCAL_DIR_PATH + "Prefabs/SceneLoader/";
    /// <summary>
    /// Popups/ with an s, where Const.DirPath has Popup/; the two constants can't be exchanged for
    /// each other.
    /// </summary>
    public const string POPUP_DIR_PATH = LOCAL_DIR_PATH + "Prefabs/Popups/";
    public const string THUMBNAIL_DIR_PATH = LOCAL_DIR_PATH + "Sprites/Thumbnail/";
    public const string ROCKET_DIR_PATH = LOCAL_DIR_PATH + "Sprites/Rocket/";
}
