namespace Brelvox.Tools;

/// <summary>The scenes that only a developer opens, with ./play --scene. They run on a data folder of their own.</summary>
public static class ToolScenes
{
    public const string Gallery = "_Gallery",
        VideoCapture = "_VideoCapture",
        AnimationPreview = "_GameAnimationDebug",
        BossEvent = "_BossEvent";

    public static IReadOnlyList<string> All { get; } =
    [SceneName.SCENE_GAMEDEBUG, SceneName.SCENE_API_TEST, Gallery, VideoCapture, AnimationPreview, BossEvent];
}
