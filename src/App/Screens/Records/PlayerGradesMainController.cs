/*
 * Runs the records from loading to leaving. OnStart loads the model and builds the top page, the
 * planets' pages and the popups; only then does the veil lift and the top page play its start.
 * After that, taps and the back key move between the pages by closing one and opening the other.
 * While loading, the back key leads straight out; afterwards OnBackKey chooses by what is open.
 */
using Brelvox.UI.Menu;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The records: loads everything once, then switches between the top page and the planets' pages.</summary>
public sealed class PlayerGradesMainController : Component
{
    private const float VeilTime = 0.3f;

    /// <summary>
    /// Created with the component and not in StartAsync, so OnDestroyed can dispose of it even when
    /// loading came to nothing.
    /// </summary>
    private readonly PlayerGradesMainModel mainModel = new();
    private PlayerGradesTopController topController = null!;
    private PlayerGradesPlanetsInfoController planetsInfoController = null!;
    private PlayerGradesPopupHandler popupHandler = null!;
    private DungeonUndiscoveredPopup dungeonUndiscoveredPopup = null!;

    protected override void OnCreated()
    {
        AudioManager.Instance?.PlayBGM(AudioName.BGM_SCORE);
        BackKey.Set(OnClickBackButtonToPreviousScene);
    }

    protected override void OnStart() => Run(StartAsync);

    protected override void OnDestroyed() => mainModel.Dispose();

    private async Task StartAsync()
    {
        var scenes = SceneLoader.Instance;
        try
        {
            // On false the method ends quietly: no pages, no log, and the back key stays as
            // OnCreated set it.
            if (!await mainModel.InitializeAsync())
                return;
            BuildPages();
        }
        catch (Exception e)
        {
            // Whatever was wrong with a reply, the child must not stay behind the veil.
            Log.Error($"The records cannot be shown: {e}");
            scenes.GoBackToPreviousScene();
            return;
        }
        // Only now, because OnBackKey uses popupHandler and planetsInfoController, which are null
        // until BuildPages has run.
        BackKey.Set(OnBackKey);
        scenes.HideAssetBundleLoader();
        scenes.LoadingGradient(false, VeilTime, topController.PlayStartAnimation);
    }

    private void BuildPages()
    {
        var pages = Make.Cover(Node, "pages");
        // Must be made before planetsInfoController, which receives it. The popups hang on Node
        // itself, beside the cover that holds the pages.
        popupHandler = new PlayerGradesPopupHandler(Node);
        dungeonUndiscoveredPopup = DungeonUndiscoveredPopup.Create(Node);
        topController = new PlayerGradesTopController(pages, mainModel, OnClickPlanetView, OnClickBackButtonToPreviousScene);
        planetsInfoController = new PlayerGradesPlanetsInfoController(pages, mainModel, popupHandler, OnClickBackButtonToTop);
    }

    /// <summary>
    /// An invisible planet has no page to open: for the dungeon a popup is shown, for others the
    /// tap does nothing.
    /// </summary>
    private void OnClickPlanetView(Planet planet, PlayerGradesPlanetView.State state)
    {
        if (state != PlayerGradesPlanetView.State.Invisible)
        {
            topController.Close();
            planetsInfoController.Open(planet);
        }
        else if (planet == Planet.dungeon)
            dungeonUndiscoveredPopup.ShowWithBackKey();
    }

    /// <summary>
    /// Closes the innermost thing first: an open popup, then a planet's page, and from the top page
    /// the scene itself.
    /// </summary>
    private void OnBackKey()
    {
        if (popupHandler.CloseOpenPopup is { } close)
            close();
        else if (planetsInfoController.IsActive)
            OnClickBackButtonToTop();
        else
            OnClickBackButtonToPreviousScene();
    }

    private void OnClickBackButtonToTop()
    {
        planetsInfoController.Close();
        topController.Open();
    }

    private static void OnClickBackButtonToPreviousScene()
    {
        // Cleared before the fade begins, so a second press during it finds no handler and cannot
        // start the way back twice.
        BackKey.Set(null);
        SceneLoader.Instance.LoadingGradient(true, VeilTime, SceneLoader.Instance.GoBackToPreviousScene);
    }
}

/// <summary>
/// Ties the scene's name to its content: Build only adds the controller to the root, and all else
/// begins in the controller's OnCreated and OnStart.
/// </summary>
public sealed class PlayerGradesScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_PLAYERGRADES;

    public override void Build(Node root) => root.Add<PlayerGradesMainController>();
}
