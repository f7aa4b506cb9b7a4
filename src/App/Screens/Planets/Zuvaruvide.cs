/*
 * Adds the tutorial and the handling of an empty answer to the common course of a game planet.
 * GamePlanet calls CheckReply before it shows anything and Welcome after the celebrations; the
 * first may reload or leave the scene, the second runs the tutorial if one is under way.
 */
using Brelvox.UI.GamePlanets;
using Brelvox.UI.Menu;

namespace Brelvox.UI.Zuvaruvide;

/// <summary>The main game planet.</summary>
public sealed class Zuvaruvide : GamePlanet
{
    private const int MostTries = 3;
    private const double RestBeforeTutorial = 3;

    /// <summary>How often in a row the planet has come empty.</summary>
    private static int emptyLoads;

    protected override SpaceResponse.Planets.Planet Code => SpaceResponse.Planets.Planet.zindo;

    protected override string Music => AudioName.BGM_ZUVARUVIDE;

    protected override int MostGamesForChoice => 7;

    /// <summary>
    /// During the tutorial the back key gets no action once a window closes, so it can't lead out
    /// of the guidance.
    /// </summary>
    protected override Action? BackKeyAfterWindow =>
        ZuvaruvideTutorialController.IsPlayingTutorial() ? null : OnClickedBackButton;

    /// <summary>The planet celebrates this stage when it is next opened.</summary>
    public static void SetGameForClearedAnimation(string qtype, int stage, int star) =>
        ClearedGame.Set(false, qtype, (Stage)stage, star);

    protected override void BuildScenery(Node root) => PlanetScenery.BuildMain(root);

    protected override void OnStart()
    {
        // Keeps the tiles from being tapped before the tutorial takes over with its own rest; the
        // shelf counts overlapping rests.
        if (ZuvaruvideTutorialController.IsPlayingTutorial())
            Shelf.Rest(RestBeforeTutorial);
        base.OnStart();
    }

    /// <summary>The menu's request brings the first games. A planet that stays empty leads back instead of loading for ever.</summary>
    protected override async Task<bool> CheckReply()
    {
        // The count is static because each new try replaces the scene, and with it this object.
        // Two empty answers in a row lead to a new try, the third leads back.
        emptyLoads = Reply.contents.Length == 0 ? emptyLoads + 1 : 0;
        if (emptyLoads == 0)
            return true;
        if (emptyLoads < MostTries)
        {
            if (await new SpaceResponse().GetContents())
                SceneLoader.Instance.Replace(SceneName.SCENE_ZUVARUVIDE, false);
            return false;
        }
        // The next visit starts again with all its tries.
        emptyLoads = 0;
        TutorialStatus.Progress = TutorialStatus.Status.None;
        MainMenuController.CameFromEmptyPlanet = true;
        SceneLoader.Instance.GoBackToPreviousScene();
        return false;
    }

    protected override async Task Welcome()
    {
        if (!ZuvaruvideTutorialController.IsPlayingTutorial())
            return;
        await Foreground.Add(new ZuvaruvideTutorialController(Shelf)).StartTutorial();
        if (Launch.IsExpedition)
            TutorialStatus.Progress = TutorialStatus.Status.None;
    }
}

public sealed class ZuvaruvideScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_ZUVARUVIDE;

    public override void Build(Node root) => root.Add<Zuvaruvide>();
}
