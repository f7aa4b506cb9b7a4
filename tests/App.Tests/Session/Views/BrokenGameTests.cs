/*
 * Checks that a fault in the game or in a result does not shut the player in. One test lets a quit
 * handler throw and expects the next scene all the same; the other uses BrokenResult, whose
 * animation fails midway, and expects its back button to work.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Managers;
using Core;

namespace Brelvox.Tests.Session.Views;

/// <summary>Whatever fails, the child finds a way out.</summary>
public sealed class BrokenGameTests
{
    [Fact]
    public void A_game_that_fails_when_it_is_stopped_is_left_all_the_same()
    {
        BlankScenes.Register();
        var window = new VazirorerezViewPauseWindow(Hand.NewScreen(), "game");
        window.onQuit += () => throw new InvalidOperationException("a fault of the game");
        window.SetPauseCounter(0);
        window.Started();
        window.OnClickedPauseButton();
        Hand.Pass();

        Hand.Tap("プレイ/やめる", thenWait: 2);

        // The loader must not be left waiting either, or the fault would have stopped the quit
        // halfway.
        Assert.Equal((SceneName.SCENE_VAZIROREREZ, false), (Scenes.Current, SceneLoader.Instance.IsWaitingForServer));
    }

    [Fact]
    public void A_result_that_fails_on_its_way_still_offers_the_way_back()
    {
        var result = new BrokenResult(Hand.NewScreen());
        result.Show();
        Hand.Pass(2);

        Hand.Tap("もどる");

        Assert.True(result.IsLeft);
    }

    private sealed class BrokenResult(Node parent) : ResultPopup(parent, "pink")
    {
        public bool IsLeft { get; private set; }

        public override void OnClickedBackButton() => IsLeft = true;

        protected override async Task ShowAnim()
        {
            await PanelAnim(Engine.Tweens.Ease.OutBack);
            // Fails only after the panel has come in, so the fault strikes a result that is
            // already on the screen.
            await Dimmed(() => throw new FormatException("a ranking of another kind"));
        }
    }
}
