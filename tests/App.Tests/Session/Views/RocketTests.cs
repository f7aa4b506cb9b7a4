/*
 * Tests the rocket windows from the bare reckoning in RocketProgress up to an exchange with a
 * server. The popups run as steps on a component in the scene, while the test moves time on and
 * presses their buttons. The server test depends on static state in Urls and BaseResponse, which
 * has to be set before ChackAndShow reads it. Rockets is the ladder shared by the tests that do
 * without a server.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Models;
using Core;
using UI.Common;

namespace Brelvox.Tests.Session.Views;

public sealed class RocketTests
{
    /// <summary>
    /// Numbers the rockets from 1 and has them reached at 2, 10, 20 and 30 stars.
    /// </summary>
    private static readonly RocketResponse.Rocket[] Rockets =
    [
        .. ((int[])[2, 10, 20, 30]).Select((stars, i) => new RocketResponse.Rocket { rocket_id = i + 1, stars = stars }),
    ];

    /// <summary>
    /// Between 10 and 20 stars a fifth is 2 stars, so 12 to 14 completes the second one and the bar
    /// runs from 0.2 to 0.4. When several are completed at once, only the last is drawn: 10 to 19
    /// gives 0.6 to 0.8. Reaching the next rocket fills the bar, as 18 to 21 does. Below the first
    /// rocket, at the last one, and when stars are equal or fewer, nothing is due.
    /// </summary>
    [Theory]
    [InlineData(12, 14, "0.2 to 0.4")]
    [InlineData(12, 13, "")]
    [InlineData(11, 12, "0 to 0.2")]
    [InlineData(15, 16, "0.4 to 0.6")]
    [InlineData(10, 19, "0.6 to 0.8")]
    [InlineData(18, 19, "")]
    [InlineData(18, 21, "0.8 to 1")]
    [InlineData(14, 14, "")]
    [InlineData(14, 3, "")]
    [InlineData(1, 5, "")]
    [InlineData(30, 40, "")]
    public void Progress_is_due_when_a_fifth_of_the_way_is_completed_and_the_bar_grows_by_that_fifth(
        int before,
        int now,
        string bar
    ) =>
        Assert.Equal(
            bar,
            RocketProgress.Of(Rockets, before, now) is { IsShowTiming: true } progress
                ? $"{progress.BarStart} to {progress.BarEnd}"
                : ""
        );

    [Fact]
    public void Any_number_of_new_stars_is_counted_and_the_window_closes()
    {
        using var child = new Child();
        var show = child
            .World.Scene.Add<Opener>()
            .Run(() => new RocketResultPopup(child.World.Scene).Show(Rockets, new(10, 19, 1)));
        Hand.Until(() => Hand.CanTouch("閉じる"), "the close button");
        // One star is missing, as the next rocket is reached at 20.
        Assert.True(Hand.Sees("19") && Hand.Sees(LocalText.Get("プレイ/つぎのロケットまで{0}", 1)));
        child.Press("閉じる");
        Hand.Until(() => show.IsOver, "its end");
        Assert.False(Hand.Sees("dim"));
    }

    /// <summary>
    /// With rockets at 0, 15 and 30 stars, going from 14 to 16 reaches the second one. Going from 2
    /// to 4 merely completes a fifth, which is 3 stars, so a window opens but the rocket stays.
    /// </summary>
    [Theory]
    [InlineData(14, 16, 2)]
    [InlineData(2, 4, 1)]
    public async Task New_stars_are_told_once_and_a_reached_rocket_becomes_the_child_s(int starsBefore, int stars, int rocket)
    {
        await using var game = new OnlineGame();
        await using var server = new NoteTaker
        {
            Reply =
                """{"rockets": [{"rocket_id": 1, "stars": 0}, {"rocket_id": 2, "stars": 15}, {"rocket_id": 3, "stars": 30}]}""",
        };
        Urls.SERVER_URL = server.Address;
        BaseResponse.SetCurrentUserInfo(
            new BaseResponse.UserInfo
            {
                user_id = Child.Id,
                star = stars,
                rocket_id = 1,
                rocket_color_id = 3,
            }
        );
        BaseResponse.PrevStarCount = starsBefore;

        var show = game.Start(() => RocketResultPopup.ChackAndShow(new RocketResultPopup(game.World.Scene)));
        // Waits until the button has grown to full size, so that the tap on its centre counts.
        await game.Until(() => game.World.Scene.Find("close")?.Zoom == 1);
        // The new rocket is not taken over while the window is still open.
        Assert.Equal(1, BaseResponse.RocketId);
        Hand.TapAt(game.World.Scene.Find("close")!.CanvasCentre);
        await game.Until(() => show.IsOver);
        Assert.Equal((rocket, 3), (BaseResponse.RocketId, BaseResponse.RocketColorId));

        // This second call has to end without a tap, which shows that the same stars open no
        // further window.
        var again = game.Start(() => RocketResultPopup.ChackAndShow(new RocketResultPopup(game.World.Scene)));
        await game.Until(() => again.IsOver);
    }

    /// <summary>
    /// The first and the last rocket have one neighbour, the second has two. The unknown id 9 has
    /// none and must still show one picture.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    [InlineData(4, 2)]
    [InlineData(9, 1)]
    public void A_new_rocket_stands_between_its_neighbours_and_is_offered_when_the_partner_has_spoken(int id, int rocketsShown)
    {
        using var child = new Child();
        var isTaken = false;
        var counter = new StarCounter(child.World.Scene, default).Node;
        var popup = new NewRocketPopup(child.World.Scene, counter) { onClickedChangeRocketButton = () => isTaken = true };
        child.World.Scene.Add<Opener>().Run(() => popup.ShowAnim(id, Rockets, 21));
        Hand.Pass(8);
        // The popup takes the star counter out of its former place in the scene and into its own
        // node.
        Assert.Equal((popup.Node, 310f), (counter.Parent, counter.Position.Y));
        Assert.Equal(rocketsShown, popup.Node.AllBelow<UI.RocketPicture>().Count());
        Assert.False(Hand.CanTouch("プレイ/のりかえる"));
        child.Press("RadioMessenger");
        child.Press("プレイ/のりかえる");
        Assert.True(isTaken);
    }

    /// <summary>
    /// Adds nothing to Component; it gives a popup's steps something in the scene to run on.
    /// </summary>
    private sealed class Opener : Component;
}
