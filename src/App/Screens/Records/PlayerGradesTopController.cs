/*
 * Lays out the planets in rows of three, in the order of PlanetsSettings. The state of each planet
 * comes from StateOf, and Inactive ones are removed before the rows are cut, so they leave no gap.
 * States and counts are read once, in the constructor, so the model must be loaded by then. Open
 * and Close merely switch the page; the counting starts with PlayStartAnimation, which the owner
 * calls separately.
 */
using Brelvox.UI.Menu;
using Brelvox.UI.Start;
using static Brelvox.Models.SpaceResponse.Planets;
using State = Brelvox.UI.PlayerGrades.PlayerGradesPlanetView.State;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The first page of the records: every planet with the number of its plays.</summary>
internal sealed class PlayerGradesTopController
{
    private const int PlanetsInRow = 3;

    /// <summary>
    /// One height for each row. Zip stops at the shorter side, so a seventh planet would be left
    /// out unless a height is added here.
    /// </summary>
    private static readonly float[] RowsY = [165, -285];

    private readonly Node page;
    private readonly List<PlayerGradesPlanetView> planetViews = [];

    public PlayerGradesTopController(
        Node parent,
        PlayerGradesMainModel mainModel,
        Action<Planet, State> onClickPlanetCallback,
        Action onClickBackButton
    )
    {
        page = Make.Cover(parent, "top page");
        SpaceSky.Create(page);
        Make.Picture(page, RecordsLook.Art("orbits"), "orbits", new Vector2(2340, 1080));
        var title = LocalText.Get("記録/top/title", BaseResponse.Nickname);
        PlayLook.Banner(page, "gold", title, new Vector2(860, 140), new Vector2(0, 455));
        Scenery.Drone(page, PartnerIds.Current, 190, new Vector2(page.Size.X / 2 - 140, 425)).Hover();
        Make.BackButton(page, onClickBackButton);

        // 30% of the width, at most 560: a page 1440 wide gives 432, one 2340 wide is held at 560.
        var step = MathF.Min(page.Size.X * 0.3f, 560);
        var shown = RecordsLook
            .PlanetsSettings.Select(entry => (entry.Planet, State: StateOf(entry.Planet, mainModel.IsOpenPlanet(entry.Planet))))
            .Where(entry => entry.State != State.Inactive);
        foreach (var (row, y) in shown.Chunk(PlanetsInRow).Zip(RowsY))
        foreach (var (column, (planet, state)) in row.Index())
        {
            // Each row is centred by its own length: at a step of 560, three planets stand at
            // -560, 0 and 560, and two at -280 and 280.
            var at = new Vector2((column - (row.Length - 1) / 2f) * step, y);
            var count = mainModel.GetResearchCount(planet);
            // The handler passes on the state found here, even if the model were to change later.
            planetViews.Add(
                new PlayerGradesPlanetView(page, at, planet, state, count, () => onClickPlanetCallback(planet, state))
            );
        }
    }

    public void PlayStartAnimation() => planetViews.ForEach(view => view.PlayStartAnimation());

    public void Open()
    {
        // The planets' pages have their back button at the same place.
        World.Current.Pointer.IgnoreSecondClick();
        page.SetActive(true);
    }

    public void Close() => page.SetActive(false);

    /// <summary>
    /// The first arm wins for any open planet, so the others describe closed ones. Closed zindo and
    /// taikai have no arm of their own and get Default.
    /// </summary>
    private static State StateOf(Planet planet, bool isOpen) =>
        planet switch
        {
            _ when isOpen => State.Default,
            Planet.premium or Planet.challenge => State.Lock,
            Planet.dungeon => State.Invisible,
            Planet.vazirorerez => State.Inactive,
            _ => State.Default,
        };
}
