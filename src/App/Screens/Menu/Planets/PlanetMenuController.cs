/*
 * Runs the desk: it lays out the planet keys and GO, and decides what a start leads to. Create
 * places the nodes and calls Build, and Initialize waits for the menu's data to hide a key, fit
 * the row and connect GO and the window to Go. Go hands the planet in focus to OnClickedGoButton,
 * which opens a popup or calls OnEntryToPlanet. That locks the controls, starts the departure and
 * changes the scene from its callback.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.Menu;

/// <summary>The desk: a key for each planet, and GO, which flies to the one in the window.</summary>
public sealed class PlanetMenuController(PlanetWindow window, DepartureAnimation departureAnimation, Node controls, Node popups)
    : MenuPart
{
    /// <summary>In the order in which a child comes to know them.</summary>
    public static readonly Planet[] Planets =
    [
        Planet.zindo,
        Planet.dungeon,
        Planet.premium,
        Planet.taikai,
        Planet.challenge,
        Planet.vazirorerez,
    ];

    /// <summary>
    /// Planets has six entries, so the cells shrink only while none of them is hidden.
    /// </summary>
    private const int CellScaleThresholdCount = 6;
    private const float CrowdedScale = 0.95f;

    private PlanetMenuCellPresenter[] cells = [];
    private ButtonEventListener goToPlanetButton = null!;
    private RivozoraInfoPopup rivozoraInfoPopup = null!;
    private RivozoraNotHeldPopup rivozoraNotHeldPopup = null!;
    private DungeonUndiscoveredPopup dungeonUndiscoveredPopup = null!;

    public static void Create(Cockpit cockpit, PlanetWindow window, DepartureAnimation departure, Node controls, Node popups)
    {
        var goSize = new Vector2(Cockpit.SideWidth - 40, 170);
        // The keys and GO share the width from -Reach to Reach with a gap of 24. Were Reach 900
        // and SideWidth 440, GO would be 400 wide from 500 to 900, and the keys 1376 wide from
        // -900 to 476.
        var keysWidth = 2 * Cockpit.Reach - goSize.X - 24;
        var keys = cockpit.Place(
            "planet menu",
            new Vector2(keysWidth, Cockpit.ByWidth(184, 212)),
            new Vector2(keysWidth / 2 - Cockpit.Reach, Cockpit.DeskRow)
        );
        var go = cockpit.Place("go", goSize, new Vector2(Cockpit.Reach - goSize.X / 2, Cockpit.DeskRow));
        // Build works on Node, so the component has to be added first.
        keys.Add(new PlanetMenuController(window, departure, controls, popups)).Build(go);
    }

    public void OnClickedGoButton(Planet goToPlanet)
    {
        // Logged before the choice, so a tap that ends in a popup counts as well.
        AnalyticsManager.Instance?.LogEvent("on_clicked_go_button", "planet_code", $"{goToPlanet}");
        // Planet.none matches no case, so GO does nothing while no planet is in focus.
        switch (goToPlanet)
        {
            case Planet.zindo:
                OnEntryToPlanet(SceneName.SCENE_ZUVARUVIDE, useAssetBundleScene: false);
                break;
            case Planet.premium:
                OnEntryToPlanet(SceneName.SCENE_PREMIUM, useAssetBundleScene: false);
                break;
            case Planet.taikai when Model.IsContestOn:
                OnEntryToPlanet(SceneName.SCENE_RIVOZORA, useAssetBundleScene: false);
                break;
            // Reached when the contest is neither open nor showing results. The child learns the
            // day of the results instead of flying.
            case Planet.taikai when Model.Contest is { status: SpaceResponse.TaikaiInfo.Status.waitingForResult } contest:
                var day = Converter.ShowDate(contest.result_date, isChild: true, isShort: true);
                rivozoraInfoPopup.Show(LocalText.Get("diziz/ワールドカップ/成績発表待ち相棒メッセージ", day));
                break;
            // Takes what the two guarded cases above leave, a missing contest included, so it has
            // to stay below them.
            case Planet.taikai:
                rivozoraNotHeldPopup.ShowWithBackKey();
                break;
            case Planet.dungeon when Model.ExistsDungeon():
                OnEntryToPlanet(SceneName.SCENE_DUNGEONMAP, useAssetBundleScene: true);
                break;
            case Planet.dungeon:
                dungeonUndiscoveredPopup.ShowWithBackKey();
                break;
            case Planet.challenge:
                OnEntryToPlanet(SceneName.SCENE_CHALLENGE, useAssetBundleScene: true);
                break;
            case Planet.vazirorerez:
                OnEntryToPlanet(SceneName.SCENE_VAZIROREREZ, useAssetBundleScene: true);
                break;
        }
    }

    public void OnEntryToPlanet(string sceneName, bool useAssetBundleScene)
    {
        // Stops a second tap from starting another departure while this one runs.
        controls.TakeInput(false);
        // Going back now would race the flight to the planet.
        BackKey.Set(null);
        var scenes = SceneLoader.Instance;
        // The steps are nested because each waits for the one before: the flight calls back after
        // one second, then LoadingGradient is given the change of scene as its own callback.
        departureAnimation.StartAnimation(() =>
            scenes.LoadingGradient(
                true,
                0.5f,
                () =>
                {
                    if (useAssetBundleScene)
                    {
                        scenes.ShowAssetBundleLoader();
                        scenes.LoadAssetBundleScene(sceneName);
                    }
                    else
                        scenes.Replace(sceneName, true);
                }
            )
        );
    }

    protected override void Initialize()
    {
        // Must come before ApplyPlanetCellScale, which counts the active cells. Single throws
        // unless Planets holds this planet exactly once.
        cells.Single(cell => cell.PlanetCode == Planet.vazirorerez).Node.SetActive(Model.ExistsVazirorerez());
        ApplyPlanetCellScale();
        goToPlanetButton.OnPointerClickFinished += Go;
        // A tap on the planet does the same as GO.
        window.OnTapped = Go;
        Run(async () =>
        {
            await Wait.FixedStep();
            SetFirstFocusPlanetCode();
        });
    }

    /// <summary>
    /// Reads the focus at the moment of the tap, so it follows the latest choice.
    /// </summary>
    private void Go() => OnClickedGoButton(MainMenuModel.FocusPlanetCode.CurrentValue);

    /// <summary>Whatever the child looked at last stays in the window.</summary>
    private void SetFirstFocusPlanetCode()
    {
        // The focus is static, so it is none only until something has set it. A later visit keeps
        // its planet even if a contest has opened since.
        if (MainMenuModel.FocusPlanetCode.CurrentValue == Planet.none)
            MainMenuModel.SetFocusPlanetCode(Model.IsContestOn ? Planet.taikai : Planet.zindo);
    }

    private void ApplyPlanetCellScale()
    {
        var shown = cells.Count(cell => cell.Node.ActiveSelf);
        var scale = shown >= CellScaleThresholdCount ? CrowdedScale : 1;
        // Shares the free width among the cells, counted at their unscaled size. With 1000 of
        // width and five cells of 160, it is (1000 - 800 - 24) / 5 = 35.2. Relies on the RowLayout
        // added in Build.
        Get<RowLayout>()!.Spacing = new Vector2((Node.Size.X - shown * cells[0].Node.Size.X - 24) / shown, 0);
        foreach (var cell in cells)
        {
            cell.Node.Zoom = scale;
            // Multiplied, whereas Zoom is set, so this method may run just once for a set of
            // cells: a second run would shrink the buttons' scales again.
            cell.Button.DefalutScale *= scale;
            cell.Button.AnimatedScale *= scale;
        }
    }

    private void Build(Node go)
    {
        Node.Add<Image>().Picture = MainMenuTemplate.Art("tray");
        Node.Add<RowLayout>().Align = new Vector2(0.5f);
        var size = Cockpit.ByWidth(160, 190);
        // The cells follow the order of Planets, which makes it the order of the keys in the row.
        cells = [.. Planets.Select(code => PlanetMenuCellPresenter.Create(Node, code, size))];
        goToPlanetButton = Make.Button(go, "orange", LocalText.Get("宇宙/しゅっぱつ"), go.Size, Vector2.Zero, null);
        var label = go.GetBelow<Label>()!;
        label.OneLine();
        // Leaves a margin of 32 on each side within the button.
        label.Node.Size = go.Size - new Vector2(64);
        go.Knock(1.05f, rest: 4);
        rivozoraInfoPopup = RivozoraInfoPopup.Create(popups);
        rivozoraNotHeldPopup = RivozoraNotHeldPopup.Create(popups);
        dungeonUndiscoveredPopup = DungeonUndiscoveredPopup.Create(popups);
    }
}
