/*
 * Checks a puzzle in which every numbered main slime must gather that many others into its team.
 * Takes taps the board alone, where each tap answers + or -; Counts_solutions runs the team
 * search, and the last test watches the buttons of the running game.
 */
using Brelvox.Engine.Storage;
using Games.NumberSlime;

namespace Brelvox.Tests.Logic;

public class NumberSlimeTests
{
    /// <summary>
    /// A drop is refused if it joins two teams or makes one too large. For "2,.,.,." the slimes in
    /// 2 and 3 are loose, and 1 would link both to the main one, three instead of two. In "0,.,0"
    /// the tap between two finished teams is taken and solves the level.
    /// </summary>
    [Theory]
    [InlineData("the code counts the slimes beside the main one", "2,.,.", "1 2", "++", true)]
    [InlineData("a drop between two teams", "1,.,1", "1", "-", false)]
    [InlineData("a drop beside a finished team", "0,.,x,1,.", "1 4", "-+", true)]
    [InlineData("teams may meet at a corner", "1,.,x x,x,. x,x,1", "1 5", "++", true)]
    [InlineData("loose slimes don't matter", "1,.,x,.", "3 1", "++", true)]
    [InlineData("linked ones join the team", "2,.,.", "2 1", "++", true)]
    [InlineData("unless they are too many", "2,.,.,.", "2 3 1", "++-", false)]
    [InlineData("a part that is cut off leaves it", "3,.,. .,x,x", "1 2 1 3 1", "+++++", true)]
    [InlineData("nothing but ones: any tap solves", "0,.,0", "1", "+", true)]
    public void Takes(string rule, string rows, string taps, string taken, bool isSolved)
    {
        var board = new NumberSlimeBoard(Question(rows));
        Assert.Equal((rule, taken, isSolved), (rule, board.Try(taps), board.IsSolved));
    }

    /// <summary>
    /// For "2,. .,." any two of the three empty cells form a team, which gives 3.
    /// </summary>
    [Theory]
    [InlineData("2,. .,.", 3)]
    [InlineData("1,.,1 .,.,.", 1)]
    [InlineData("1,.,1", 0)]
    public void Counts_solutions(string rows, int count) =>
        Assert.Equal(count, new TeamSearch(new NumberSlimeBoard(Question(rows)), 1000).Ways().Count());

    [Fact]
    public void The_buttons_come_back_after_a_refused_drop()
    {
        using var play = new MazePlay<NumberSlimeController>("numberslime", Question("1,.,1 .,.,."));
        // The drop between two teams is still being refused after 0.3 seconds, so the buttons are
        // away.
        play.Tap("1", pause: 0.3f);
        Assert.False(play.Player.OffersButtons);
        play.Wait(1);
        Assert.True(play.Player.OffersButtons);
    }

    private static JsonMap Question(string rows) => new() { ["maze"] = rows.Split(' ').ToList<object?>() };
}
