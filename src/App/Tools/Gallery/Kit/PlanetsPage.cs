/*
 * Shows planets in a grid over passing and shooting stars: four plain ones, a locked dungeon, the
 * contest planet once per Status value, and the challenge planet with a new problem.
 */
using static Brelvox.Models.SpaceResponse.Planets;
using Status = Brelvox.Models.SpaceResponse.TaikaiInfo.Status;

namespace Brelvox.Tools;

public sealed class PlanetsPage : GalleryPage
{
    private const float Size = 290;

    public override string Title => "Planets";

    public override void Build(Node page)
    {
        BackgroundPassingStars.Create(page);
        ShootingStarGenerator.Create(page);
        var grid = Grid(page, new Vector2(Size + 30, Size));
        foreach (var code in (Planet[])[Planet.zindo, Planet.premium, Planet.vazirorerez, Planet.dungeon])
            Add<PlanetController>(code);
        Add<PlanetDungeonController>(Planet.dungeon).SetLocked(true);
        foreach (var status in Enum.GetValues<Status>())
            Add<PlanetRivozoraController>(Planet.taikai).ChangeStatus(status);
        Add<PlanetChallengeController>(Planet.challenge).SetChallengePlanetState(canBeAnswered: true, newProblemArrived: true);

        // The cast demands that Create return the controller named by T for that code; a wrong
        // pair throws InvalidCastException when the page is built.
        T Add<T>(Planet code)
            where T : PlanetController => (T)PlanetController.Create(new Node("place", grid), code, Size);
    }
}
