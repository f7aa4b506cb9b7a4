/*
 * Holds one prebuilt view for each planet of PlanetsSettings and shows one at a time. The views
 * take their data in the constructor, so the model must be loaded before this is created. Open
 * marks the planet in the footer and calls ChangeView; a choice in the footer calls ChangeView
 * directly. ChangeView recolours the page, closes the previous view and opens the next one behind
 * a blocker. Taps on cells lead to the popup handler or, for a running contest, to another scene.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The records of one planet at a time, over a footer that leads to the others.</summary>
internal sealed class PlayerGradesPlanetsInfoController : Component
{
    private const float VeilTime = 0.3f;

    private readonly PlayerGradesMainModel mainModel;
    private readonly PlayerGradesPopupHandler popupHandler;
    private readonly Dictionary<Planet, PlayerGradesPlanetInfoViewBase> infoViews = [];
    private readonly Image background;
    private readonly Image[] logoImages;
    private readonly Label title;
    private readonly PlayerGradesPlanetsFooterView footer;
    private readonly Node raycastBlocker;
    /// <summary>
    /// Null until the first change. Close leaves it set, so the next Open can still close the old
    /// view.
    /// </summary>
    private PlayerGradesPlanetInfoViewBase? prevInfoView;
    /// <summary>
    /// The latest opening, kept so that the next change can stop it.
    /// </summary>
    private Routine? viewChange;

    /// <summary>It starts closed.</summary>
    public PlayerGradesPlanetsInfoController(
        Node parent,
        PlayerGradesMainModel mainModel,
        PlayerGradesPopupHandler popupHandler,
        Action onClickBackButton
    )
    {
        (this.mainModel, this.popupHandler) = (mainModel, popupHandler);
        // Comes first, because everything below is built on Node.
        Make.Cover(parent, "planet pages").Add(this);
        background = Make.BareSky(Node, RecordsLook.Art("album_sky_tint"));
        Make.Stars(Node, near: true);
        var logo = Make.Picture(Node, null, "logo", new Vector2(420), new Vector2(Node.Size.X / 2 - 150, 440));
        logo.Node.Rock(5, 5);
        var board = Make.Picture(Node, "panels/header_bar", new Vector2(860, 110), new Vector2(0, 460)).Node;
        title = Make.Text(board, "", 52, new Vector2(680, 80), new Vector2(40, 2)).OneLine();
        // Both pictures stay empty until ChangeView gives them that of the planet.
        logoImages = [logo, Make.Picture(board, null, "title icon", new Vector2(150), new Vector2(-380, 0))];
        Make.BackButton(Node, onClickBackButton);

        var planets = RecordsLook.PlanetsSettings.Select(entry => entry.Planet).ToList();
        foreach (var planet in planets)
        {
            infoViews[planet] = CreateView(planet);
            infoViews[planet].Close();
        }
        // The footer gets open planets, while views exist for all. A planet that is not open can
        // therefore still be shown, without a marked icon.
        footer = new PlayerGradesPlanetsFooterView(Node, [.. planets.Where(mainModel.IsOpenPlanet)], ChangeView);
        raycastBlocker = Make.Cover(Node, "blocker").Add<HitArea>().Node;
        Close();
    }

    public void Open(Planet planet)
    {
        AnalyticsManager.Instance?.LogEvent($"show_playergrades_{planet}");
        // The second click of a double tap would otherwise land on whatever this page has at that
        // place.
        World.Current.Pointer.IgnoreSecondClick();
        Node.SetActive(true);
        // SelectedToggle does not report back, so the view is changed by the call below.
        footer.SelectedToggle(planet);
        ChangeView(planet);
    }

    public void Close() => Node.SetActive(false);

    private PlayerGradesPlanetInfoViewBase CreateView(Planet planet)
    {
        // Must come before the lookup, which has no entry for the challenge planet and would
        // throw.
        if (planet == Planet.challenge)
            return new PlayerGradesPlanetInfoVizodiruView(Node, mainModel);
        var grades = mainModel.GetPlayerGradesResponse(planet);
        // The last arm serves zindo and premium.
        return planet switch
        {
            Planet.taikai => new PlayerGradesPlanetInfoRivozoraView(Node, grades.taikais, OnClickRivozoraCellView),
            Planet.dungeon => new PlayerGradesPlanetInfoDoriduvView(Node, grades.dungeons),
            Planet.vazirorerez => new PlayerGradesPlanetInfoVazirorerezView(
                Node,
                grades.extra_contents,
                popupHandler.ShowVazirorerezPopup
            ),
            _ => new PlayerGradesPlanetInfoGameView(Node, grades.contents, popupHandler.ShowGradePopup),
        };
    }

    private void ChangeView(Planet planet)
    {
        title.Text = LocalText.Get("記録/planet_info/title", LocalText.Get($"星/{(int)planet}"));
        foreach (var logo in logoImages)
            logo.Picture = PlanetController.PictureOf(planet);
        // First throws for a planet missing from PlanetsSettings; infoViews is filled from the
        // same list.
        background.Colour = RecordsLook.PlanetsSettings.First(entry => entry.Planet == planet).BackGroundColor;
        prevInfoView?.Close();
        var view = prevInfoView = infoViews[planet];
        // An opening still under way would otherwise end by lifting the blocker while the new view
        // is opening.
        viewChange?.Stop();
        viewChange = Run(async () =>
        {
            raycastBlocker.SetActive(true);
            await view.Open();
            raycastBlocker.SetActive(false);
        });
    }

    private void OnClickRivozoraCellView(PlayerGradesRivozoraCellView.CellData contest)
    {
        // The time is read once, so that all the checks below judge the same moment.
        var (taikai, now) = (contest.Taikai, GameTime.LocalNow);
        var isMonthly = taikai.type == RivozoraResponse.Taikai.Type.Monthly;
        // The order matters. A running contest of any type leads to its scene; after that, types
        // other than monthly and world cup are dropped. What remains shows a message before its
        // start and its result afterwards. If it is over and result_status is 0, the tap does
        // nothing.
        if (contest.IsRunning(now))
            SceneLoader.Instance.LoadingGradient(
                true,
                VeilTime,
                () => SceneLoader.Instance.Replace(SceneName.SCENE_RIVOZORA, true)
            );
        else if (!isMonthly && taikai.type != RivozoraResponse.Taikai.Type.WorldCup)
            return;
        else if (contest.Start > now)
            popupHandler.ShowRivozoraPartnerMessagePopup(
                LocalText.Get(
                    isMonthly
                        ? "成績/どんなミックスもんだいか、おたのしみに！"
                        : "成績/３かげつにいちどのちからだめし！おたのしみに！"
                )
            );
        else if (taikai.result_status > 0 && isMonthly)
            popupHandler.ShowMonthlyResultPopup(taikai);
        else if (taikai.result_status > 0)
            popupHandler.ShowWorldCupResultPopup(taikai);
    }
}
