/*
 * Hides and shows a contest screen at awkward moments and checks that nothing stays visible,
 * touchable or logged as an error. Build makes the monthly or the world cup controller on a bare
 * screen and returns it with an action that shows it, so one test serves both.
 */
using Brelvox.Engine.Objects;
using Brelvox.Models;
using Brelvox.Tools;
using Brelvox.UI;
using Brelvox.UI.Rivozora;
using DataController;
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.Tests.Contests;

/// <summary>Both contests' screens without their scene, hidden and shown again.</summary>
public sealed class ContestShowingTests
{
    private const string Practice = "diziz/れんしゅう";

    private readonly Node screen = Hand.NewScreen();

    [Theory]
    [InlineData(Stage.monthly1)]
    [InlineData(Stage.challengex)]
    public void A_hidden_screen_leaves_nothing_behind_and_comes_back_alive(Stage stage)
    {
        using var log = new HeardLog();
        var (controller, show) = Build(stage);
        // Hiding comes before the first showing here, and must do no harm.
        controller.Hide();
        show();
        // Hidden again after 0.1 seconds, while the opening is still running. The three seconds
        // below give any leftover animation time to show itself.
        Hand.Pass(0.1);
        controller.Hide();
        Hand.Pass(3);
        Assert.Equal((false, false), (Hand.Sees(Practice), Hand.Sees("ship")));

        show();
        Hand.Pass(1);
        Assert.True(Hand.Sees("ambience"));
        if (stage == Stage.challengex)
        {
            var balloon = OnScreen.Find("balloon_tint")!;
            var angle = balloon.Angle;
            Hand.Pass();
            // A changed angle proves that the motion began anew after the hiding.
            Assert.NotEqual(angle, balloon.Angle);
        }
        Hand.Tap(Practice);
        Assert.True(Hand.CanTouch("diziz/れんしゅうスタート"));
        // The preview is still open, so hiding the screen must take its window along.
        controller.Hide();
        Hand.Pass();
        Assert.Empty(OnScreen.Touchable());
        Assert.Empty(log.Errors);
    }

    private (ContestTopController Controller, Action Show) Build(Stage stage)
    {
        var (sky, parent) = (Make.Cover(screen, "sky"), Make.Cover(screen, "screen"));
        var windows = new ContestWindows(Make.Cover(screen, "windows"));
        var user = new BaseResponse.UserInfo { birthday = "2018-04-01" };
        var contest = new Taikai { participants = 50, categories = [new() { stage = stage }] };
        if (stage == Stage.monthly1)
        {
            var monthly = new MonthlyTopController(parent, sky, windows);
            return (monthly, () => monthly.Show(user, contest, "", (_, _, _) => { }));
        }
        var worldCup = new WorldCupTopController(parent, sky, windows);
        return (worldCup, () => worldCup.Show(user, contest, "", (_, _, _) => { }));
    }
}
