/*
 * Tests a game that asks whether two sides hold equally many sweets. The solver tests cover
 * counting and unreadable keys, one test covers how SweetBag hands out pictures, and the rest play
 * the controller. Played tests share the question from Start, with two sweets on each side, so
 * "true" is the right answer there.
 */
using Games.ArrangeWatermelon;

namespace Brelvox.Tests.Numbers;

public sealed class ArrangeWatermelonTests
{
    /// <summary>
    /// An s item is a sweet, an f item a marker and _ a gap, while a semicolon joins items in one
    /// cell. "s1,s2;f1,f2" thus holds two sweets.
    /// </summary>
    [Theory]
    [InlineData("the shape does not matter", "x,_,x", "x,x", "True")]
    [InlineData("a marker is no sweet", "s1,f1", "x,x", "False")]
    [InlineData("a cell may hold a sweet and a marker", "s1,s2;f1,f2", "x,x", "True")]
    [InlineData("an empty item is a sweet", "x,", "x,x", "True")]
    public void Counting(string rule, string left, string right, string answer) =>
        Assert.Equal((rule, answer), (rule, HandMade.Solution("arrangewatermelon", "{" + Keys(left, right) + "}")));

    [Theory]
    [InlineData("s1", "s1")]
    [InlineData("f1,f1", "x")]
    [InlineData("s40000", "x")]
    public void Bad_keys_cannot_be_read(string left, string right) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("arrangewatermelon", "{" + Keys(left, right) + "}"));

    [Fact]
    public void Pictures_repeat_only_after_all_have_come_and_the_treats_take_turns()
    {
        var bag = new SweetBag();
        Assert.Equal(4, Enumerable.Range(0, 4).Select(bag.Next).Distinct().Count());
        // The same bag goes on here, so its state after the first four draws matters.
        Assert.Equal(["balloon_red", "star", "balloon_red"], new[] { 10, 20, 30 }.Select(count => bag.Next(count).Left));
    }

    [Fact]
    public void A_second_skip_or_an_answer_during_a_skip_does_nothing()
    {
        using var play = Start();
        var loads = 0;
        play.Game.AddOnQuestionLoadedEvent((_, _) => loads++);
        play.Game.Skip();
        play.Wait(1);
        play.Game.Skip();
        // "true" would be right, so a press that got through would show up as "Correct True".
        play.Press("true");
        Assert.Equal(0, loads);
        play.Wait(4);
        Assert.Equal(1, loads);
        Assert.DoesNotContain("Correct True", play.Answers);
    }

    [Fact]
    public void A_restart_leaves_no_old_sweets_and_sweets_slide_to_their_markers()
    {
        using var play = Start();
        play.Game.Restart();
        play.Wait(0.1f);
        // Two children are the two sweets; leftovers from before the restart would raise the
        // number.
        Assert.Equal(2, play.Game.leftHolder.Children.Count);
        var (moving, staying) = (play.Game.leftSweets[0].Node, play.Game.leftSweets[1].Node);
        // s1 lies in column 0, x in column 1 and f1 in column 2, so the sweet must end one step
        // beyond its neighbour, even after a wrong answer.
        var step = staying.X - moving.X;
        play.Press("false", 0.7f);
        Assert.Equal(staying.X + step, moving.X, 0.1f);
        Assert.Equal(["Incorrect False"], play.Answers);
    }

    private static SolidPlay<ArrangeWatermelonController> Start() => new("arrangewatermelon", Keys("s1,x,f1", "_,x,x"));

    private static string Keys(string left, string right) => $"\"left\": [\"{left}\"], \"right\": [\"{right}\"]";
}
