/*
 * Checks when the challenge planet appears and which mark it carries. A planet shows up once the
 * model has its data and the menu's focus is on it, so the test sets the data first and moves the
 * focus afterwards.
 */
using Brelvox.UI;
using Brelvox.UI.Menu;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.Tests.Ui;

public sealed class PlanetControllerTests
{
    /// <summary>
    /// Available but not answerable shows the new mark. The letter shows when it is not available
    /// on a first visit, or when it is available and answerable.
    /// </summary>
    [Theory]
    [InlineData(false, false, true, true, false)]
    [InlineData(true, false, true, false, true)]
    [InlineData(true, true, false, true, false)]
    public void The_challenge_planet_shows_its_marks_while_the_menu_looks_at_it(
        bool available,
        bool answerable,
        bool first,
        bool showsLetter,
        bool showsNew
    )
    {
        var screen = Hand.NewScreen();
        var model = screen.Add<MainMenuModel>();
        PlanetController.Create(screen, Planet.challenge, 500, model: model);
        // The menu's data has no entry for this one.
        PlanetController.Create(screen, Planet.taikai, 500, model: model);
        // The focus starts on the other planet, so that the data alone can't bring up the
        // challenge planet.
        MainMenuModel.SetFocusPlanetCode(Planet.taikai);

        model.SpaceResponse.planets =
        [
            new()
            {
                id = Planet.challenge,
                comet = new()
                {
                    is_available = available,
                    can_be_answered = answerable,
                    is_first = first,
                },
            },
        ];
        model.SetState(MainMenuState.DataInitialized);
        Assert.False(Hand.Sees("planet challenge"));
        MainMenuModel.SetFocusPlanetCode(Planet.challenge);

        Assert.False(Hand.Sees("planet taikai"));
        Assert.Equal((showsLetter, showsNew), (Hand.Sees("letter"), Hand.Sees("new")));
    }
}
