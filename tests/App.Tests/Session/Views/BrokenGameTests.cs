using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Managers;
using Core;

namespace Brelvox.Tests.Session.Views;

public sealed class BrokenGameTests
{
    [Fact]
    public void One_that_fails_when_it_is_stopped_lets_the_child_out_all_the_same()
    {
        BlankScenes.Register();
        var window = new VazirorerezViewPauseWindow(Hand.NewScreen(), "game");
        window.onQuit += () => throw new InvalidOperationException("a fault of the game");
        window.SetPauseCounter(0);
        window.Started();
        window.OnClickedPauseButton();
        Hand.Pass();

        Hand.Tap("プレイ/やめる", thenWait: 2);

        Assert.Equal((SceneName.SCENE_VAZIROREREZ, false), (Scenes.Current, SceneLoader.Instance.IsWaitingForServer));
    }
}
