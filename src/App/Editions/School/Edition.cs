using Brelvox.UI.School;
using Brelvox.UI.Start;

namespace Brelvox;

/// <summary>Which product this run is: the family's game, or one of the editions for schools and stores.</summary>
public static class Edition
{
    /// <summary>The scenes that an edition may show. All others belong to the family's game.</summary>
    private static readonly string[] OwnScenes =
    [
        SceneName.SCHOOL_STARTPRE,
        SceneName.SCHOOL_START,
        SceneName.SCHOOL_MENU,
        SceneName.SCHOOL_ONLINE_GAME,
        SceneName.VELMONT_START,
        SceneName.VELMONT_MENU,
        SceneName.VELMONT_ABOUT,
        SceneName.MONITOR_MENU,
        SceneName.SCENE_DEVELOP,
        SceneName.SCENE_GAME,
        SceneName.SCENE_CHALLENGE,
        SceneName.SCENE_GAMEDEBUG,
    ];

    /// <summary>By the names that the command line and the setting "edition" use.</summary>
    public static IReadOnlyDictionary<string, AppVersion> ByName { get; } =
        Enum.GetValues<AppVersion>().ToDictionary(version => $"{version}".ToLowerInvariant());

    /// <summary>Null in the family's game.</summary>
    public static AppVersion? Chosen { get; private set; }

    public static bool IsSchool => Chosen is not null;

    /// <summary>Where the program starts, and starts anew.</summary>
    public static string FirstScene =>
        Chosen switch
        {
            null => SceneName.SCENE_STARTPRE,
            AppVersion.VelmontKids => SceneName.VELMONT_START,
            _ => SceneName.SCHOOL_STARTPRE,
        };

    /// <summary>What the first scene begins with. It needs neither texts nor a server, and so can show while those get ready.</summary>
    public static void BuildFirstPicture(Node parent)
    {
        if (FirstScene == SceneName.SCHOOL_STARTPRE)
            SchoolStartPre.BuildFirstPicture(parent);
        else
            StartPre.BuildFirstPicture(parent);
    }

    /// <summary>Where a pupil chooses a game.</summary>
    public static string MenuScene =>
        SchoolVersion.Version switch
        {
            AppVersion.Monitor => SceneName.MONITOR_MENU,
            AppVersion.VelmontKids => SceneName.VELMONT_MENU,
            _ => SceneName.SCHOOL_MENU,
        };

    public static void Choose(AppVersion? version)
    {
        Chosen = version;
        SchoolVersion.Version = version ?? AppVersion.JapanClassroom;
    }

    /// <summary>Plays and services are shared with the family's game and name its scenes. In an edition those roads end in its own.</summary>
    public static string SceneFor(string scene) =>
        !IsSchool || OwnScenes.Contains(scene) ? scene
        : scene == SceneName.SCENE_STARTPRE || SchoolProfile.profile is null ? FirstScene
        : MenuScene;
}
