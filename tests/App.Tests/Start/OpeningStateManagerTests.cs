using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.UI.OnBoarding;
using static Brelvox.UI.OnBoarding.OpeningState;

namespace Brelvox.Tests.Start;

public class OpeningStateManagerTests
{
    private readonly List<string> events = [],
        loaded = [];

    public OpeningStateManagerTests()
    {
        Hand.NewScreen();
        foreach (var scene in (string[])["_RegisterUserName", "_OpeningTalk", "_OpeningGame", "_PartnerSelection", "_Guide"])
            Scenes.Register(scene, _ => loaded.Add(scene));
        // Notes the progress value of a report, or the report's own name if it has none.
        AnalyticsManager.Instance!.Attribution = (name, values) => events.Add(values.GetValueOrDefault("progress", name));
    }

    /// <summary>
    /// The two Completed states that name another state as reached are passed through:
    /// RegisterUserNameCompleted moves on to PreGame by itself, and only PreGame is reported. An
    /// empty string stands for no scene or no report.
    /// </summary>
    [Theory]
    [InlineData(RegisterUserName, RegisterUserName, "_RegisterUserName", "RegisterUserName")]
    [InlineData(RegisterUserNameCompleted, PreGame, "_OpeningTalk", "PreGame")]
    [InlineData(Game, Game, "_OpeningGame", "Game")]
    [InlineData(GameCompleted, PrePartnerSelection, "_OpeningTalk", "PrePartnerSelection")]
    [InlineData(PartnerSelection, PartnerSelection, "_PartnerSelection", "PartnerSelection")]
    [InlineData(PartnerSelectionCompleted, PartnerSelectionCompleted, "_Guide", "af_onboarding_completion space_to_guide")]
    [InlineData(OpeningMovie, OpeningMovie, "", "")]
    [InlineData(PreRegisterUserName, PreRegisterUserName, "", "")]
    public void A_state_is_reported_and_opens_its_scene_once(
        OpeningState set,
        OpeningState reached,
        string scene,
        string reported
    )
    {
        var manager = OpeningStateManager.Instance!;
        manager.SetState(set);
        Hand.Pass();
        // Setting the state that the manager is already in must neither load nor report again; the
        // joined lists below would show a repeated entry.
        manager.SetState(reached);
        Hand.Pass();
        Assert.Equal(reached, manager.State);
        Assert.Equal(scene, string.Join(' ', loaded));
        Assert.Equal(reported, string.Join(' ', events));
        Assert.Empty(SceneLoader.Instance.PreviousScenes);
    }

    [Fact]
    public void The_end_arms_the_kits_invitation_and_the_next_child_gets_a_new_manager()
    {
        LocalText.Language = "Japanese";
        OpeningStateManager.Instance!.SetState(OpeningCompleted);
        Hand.Pass();
        Assert.Equal(1, Preferences.Int(PlayerPrefsKey.TRIGGER_TOTVB_TUTORIAL_PROGRESS));
        // Instance has to be read anew here, since a manager kept from before the end would not be
        // the one the next child gets.
        Assert.Equal(None, OpeningStateManager.Instance!.State);
    }
}
