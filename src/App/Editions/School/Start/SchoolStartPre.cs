using Brelvox.UI.Start;

namespace Brelvox.UI.School;

/// <summary>The first picture of a school edition. A cancelled request leads here too, so it clears away what that has left.</summary>
public sealed class SchoolStartPre : Component
{
    private const float ShownSeconds = 0.5f;

    private Node objectMiniLoading = null!;

    /// <summary>For a copy whose games have to be fetched first. This one brings them all along.</summary>
    public static async Task LoadAllAssets()
    {
        var scenes = SceneLoader.Instance;
        scenes.ShowAssetBundleLoader();
        await scenes.PreLoadAssetBundleGames(SchoolMenu.QtypesInAssetBundle());
        scenes.HideAssetBundleLoader();
        scenes.Replace(SceneName.SCHOOL_START, true);
    }

    /// <summary>The empty yard and the game's name, in the class's language.</summary>
    internal static void BuildFirstPicture(Node parent)
    {
        LocalText.Language = LocalText.LanguageOfThisRun ?? "Japanese";
        Schoolyard.Sky(parent);
        Scenery.Ground(parent, Schoolyard.Art("yard"));
        Schoolyard.Logo(parent);
    }

    protected override void OnCreated()
    {
        // It settles the language, so it comes before any text is looked up, those of the veils too.
        BuildFirstPicture(Node);
        SchoolVersion.Version = Edition.Chosen ?? AppVersion.JapanClassroom;
        AudioManager.Instance?.StopBGM();
        BackKey.Set(null);
        SceneLoader.Instance.HideAllLoading();
        SceneLoader.Instance.ClearPreviousSceneList();
        objectMiniLoading = Scenery.MiniLoading(Node);
    }

    protected override void OnStart() =>
        After(
            ShownSeconds,
            () =>
            {
                objectMiniLoading.Destroy();
                PlayExit.To(SceneName.SCHOOL_START, addToBackQueue: true);
            }
        );
}

public sealed class SchoolStartPreScene : ScreenTemplate
{
    public override string Name => SceneName.SCHOOL_STARTPRE;

    public override void Build(Node root) => root.Add<SchoolStartPre>();
}
