/*
 * Checks that a result popup which is shown, hidden and shown again carries nothing over from its
 * first reply. One popup instance goes through both rounds, so fields that the second reply omits
 * must blank out what the first one displayed. Hand moves time on, taps, and reports what can be
 * seen on the screen.
 */
using Brelvox.Models;
using Brelvox.UI;

namespace Brelvox.Tests.Session.Views;

public class PastResultTests
{
    [Fact]
    public void A_second_result_leaves_nothing_of_the_first()
    {
        BaseResponse.ShowRanking = true;
        var popup = NormalResultNoAnimPopup.Create(Hand.NewScreen());
        popup.Show();
        popup.SetValues(
            new()
            {
                q_type = "boss",
                stage = 2,
                score = 240,
                best_score = 310,
                rating = 4,
                rankings = [12, 0, 1234],
                is_child = true,
            }
        );
        Hand.Pass();
        Assert.All(["240", "310", "rating_4"], what => Assert.True(Hand.Sees(what), what));
        Hand.Tap("プレイ/ランキング");
        Assert.Equal((true, false, true), (Hand.Sees("12"), Hand.Sees("プレイ/こどもランキング"), Hand.Sees("1234")));
        Hand.Tap("閉じる");
        Assert.False(Hand.Sees("1234"));
        // The ranking is opened a second time so that Hide meets it open; otherwise the check
        // after the next Show would prove nothing about 1234.
        Hand.Tap("プレイ/ランキング");
        popup.Hide();
        Hand.Pass();

        popup.Show();
        popup.SetValues(
            new()
            {
                q_type = "boss",
                stage = 1,
                rankings = [0, 0, 0],
            }
        );
        Hand.Pass();
        Assert.False(Hand.Sees("1234"));
        Assert.Equal((true, false, false), (Hand.Sees("-"), Hand.Sees("rating_4"), Hand.Sees("プレイ/ランキング")));
    }
}
