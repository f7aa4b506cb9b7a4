/*
 * Opens the scene for a newly discovered planet, waits for the partner's line and follows the
 * child to the main menu, checking which preferences are left behind.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.UI.Discover;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.Tests.Screens;

public sealed class DiscoverTests() : ScreenTest(SceneName.SCENE_DISCOVER)
{
    [Theory]
    [InlineData(Planet.dungeon, "ダンジョン/talk/discover", false)]
    [InlineData(Planet.vazirorerez, "ヴァジロレレズ/talk/discover", true)]
    [InlineData(Planet.classic, "ダンジョン/発見時v2", false)]
    public async Task The_partner_tells_of_the_planet_and_the_menu_follows(Planet planet, string line, bool owesIntroduction)
    {
        var trigger = PlayerPrefsKey.PLANET_DISCOVERED_TRIGGER + Child.user_id;
        // Set beforehand so that its removal can be seen at the end.
        Preferences.Set(trigger, 1);
        Discover.planet = planet;
        await Open(SceneName.SCENE_DISCOVER, seconds: 2);
        // Copied into a list of its own, so later changes to the scene list can't alter what it is
        // compared with.
        var backStack = SceneLoader.Instance.PreviousScenes.ToList();
        Assert.False(Shows(line));
        await Until(() => Shows(line));
        await Listen(1);
        await Until(() => Scenes.Current == SceneName.MAIN_MENU);

        Assert.Equal(backStack, SceneLoader.Instance.PreviousScenes);
        Assert.False(Preferences.Has(trigger));
        Assert.Equal(owesIntroduction, Preferences.Has(PlayerPrefsKey.FIRST_TIME_VISIT_VAZIROREREZ + Child.user_id));
    }
}
