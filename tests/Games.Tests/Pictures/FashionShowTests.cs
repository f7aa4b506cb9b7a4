/*
 * Tries items by their slot and checks which slots stay worn and when the question counts as
 * answered. Both tests share one question, and a further try is made only once the game is ready
 * again.
 */
using DataController;
using Games.FashionShow;
using Games.Kit;

namespace Brelvox.Tests.Pictures;

public sealed class FashionShowTests
{
    /// <summary>
    /// Slots count from 0: slot 0 holds 302, slots 1 and 2 both hold 103, and slot 3 holds 104,
    /// which the answer does not ask for.
    /// </summary>
    private const string HatAndShirt = """ "photo": 6, "item": [302, 103, 103, 104], "answer": [103, 302] """;

    [Theory]
    [InlineData("a wrong item leaves the worn ones on", Stage.normal, new[] { 1, 3 }, "1")]
    [InlineData("a second hat does not stand in for the shirt", Stage.normal, new[] { 1, 2 }, "1")]
    [InlineData("in a dungeon a right item stays on", Stage.dungeon, new[] { 0 }, "0")]
    [InlineData("and a wrong one starts over", Stage.dungeon, new[] { 0, 3 }, "")]
    public void Dressing(string rule, Stage stage, int[] tried, string worn)
    {
        using var play = new ItemPlay("fashionshow", HatAndShirt, stage);
        foreach (var slot in tried)
        {
            play.Try(slot);
            play.WaitUntilReady();
        }
        // The rule is compared with itself so that a failure names its case. The zeros show that a
        // wrong item alone does not get the question judged.
        Assert.Equal((rule, worn, 0, 0), (rule, play.Placed, play.Player.Right, play.Player.Wrong));
    }

    [Fact]
    public void The_answer_waits_for_the_last_balloon_and_a_finger_pops_them_early()
    {
        using var play = new ItemPlay("fashionshow", HatAndShirt);
        var player = play.Player;
        play.Try(0);
        play.WaitUntilReady();
        play.Try(1);
        Assert.True(player.WaitUntil(() => player.Game.Node.GetBelow<FashionShowBalloon>() is not null));
        // The first balloon is held back. The others get 2(n - 1) touches, no fewer than n from
        // two balloons on, so a count of mere touches would end the question too early.
        var balloons = player.Game.Node.AllBelow<FashionShowBalloon>().ToList();
        void Touch(FashionShowBalloon balloon) => player.Make(Gesture.Tap(balloon.Node.CanvasCentre));

        // A balloon that is touched twice still counts once.
        foreach (var balloon in balloons.Skip(1).Concat(balloons.Skip(1)))
            Touch(balloon);
        player.Steps(12);
        Assert.Equal(0, player.Right);
        Touch(balloons[0]);
        player.Steps(12);
        Assert.Equal(1, player.Right);
    }
}
