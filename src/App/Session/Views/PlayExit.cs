namespace Core;

/// <summary>The way out of a play, from its countdown, its pause window or its result.</summary>
public static class PlayExit
{
    public const int PremiumCourse = 2,
        DungeonCourse = 3;

    private const float VeilSeconds = 0.3f;

    public static string PlanetOf(int courseIndex) =>
        courseIndex == PremiumCourse ? SceneName.SCENE_PREMIUM : SceneName.SCENE_ZUVARUVIDE;

    /// <summary>For a play that could not be built: the child is back where it came from, and learns why.</summary>
    public static void Apologise() =>
        NoticeBoard.Instance.Show(LocalText.Get("プレイ/ごめんね"), LocalText.Get("プレイ/いまはあそべない"));

    /// <summary>Draws the veil and changes the scene behind it.</summary>
    /// <param name="isGameDebug">A developer's play goes back to the launcher instead.</param>
    public static void To(string scene, bool isGameDebug = false, bool addToBackQueue = false)
    {
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        var scenes = SceneLoader.Instance;
        scenes.LoadingGradient(
            true,
            VeilSeconds,
            () => scenes.Replace(isGameDebug ? SceneName.SCENE_GAMEDEBUG : scene, addToBackQueue)
        );
    }
}
