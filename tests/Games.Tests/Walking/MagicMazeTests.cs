/*
 * Checks the maze where a gem is carried to a circle to light it, and where the goal counts once
 * no circle is left dark. Questions list the cells and the paths, each path naming two tiles by
 * column and row digit. The last test plays, to see undo during the lightning.
 */
using Brelvox.Engine.Storage;
using Games.MagicMaze;

namespace Brelvox.Tests.Walking;

public class MagicMazeTests
{
    /// <summary>
    /// Joins six tiles in one row end to end. A path may be written from either end, as 20-10
    /// shows.
    /// </summary>
    private const string Row = """["00-10", "20-10", "20-30", "30-40", "40-50"]""";

    /// <summary>
    /// The sixth case reaches g while the last circle is still dark. In the seventh the gem lies to
    /// the left, and the way back would cross the start, which is closed by then.
    /// </summary>
    [Theory]
    [InlineData("without circles the goal is open", "s,g,*,*,*,*", "Right")]
    [InlineData("gem and circle, twice", "s,a,c,a,c,g", "Right Right Right Right Right")]
    [InlineData("a circle wants a gem", "s,c,a,g,*,*", "none")]
    [InlineData("only one gem is carried", "s,a,a,c,c,g", "none")]
    [InlineData("a spare one may be carried to the goal", "s,a,c,a,g,*", "Right Right Right Right")]
    [InlineData("every circle must be lit", "s,a,c,g,a,c", "none")]
    [InlineData("a tile that was left is closed", "a,s,c,g,*,*", "none")]
    [InlineData("paths to an empty place don't count", "s,*,g,*,*,*", "none")]
    public void Solves(string rule, string row, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("magicmaze", $$"""{"maze": ["{{row}}"], "path": {{Row}}}""")));

    [Fact]
    public void Neighbours_without_a_path_are_apart() =>
        Assert.Equal(
            "Down Right Up",
            HandMade.Solution("magicmaze", """{"maze": ["s,g", "f,f"], "path": ["00-01", "01-11", "10-11"]}""")
        );

    /// <summary>
    /// One flaw each: an unknown mark, a path to column 2 of a board two wide, and a tile that
    /// lacks a digit.
    /// </summary>
    [Theory]
    [InlineData("""{"maze": ["s,x,g"], "path": ["00-10"]}""")]
    [InlineData("""{"maze": ["s,g"], "path": ["00-20"]}""")]
    [InlineData("""{"maze": ["s,g"], "path": ["00-1"]}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("magicmaze", question));

    [Fact]
    public void Undo_waits_for_the_lightning_and_then_gives_the_gem_back()
    {
        var question = Json.TryParseMap($$"""{"maze": ["s,a,c,f,f,g"], "path": {{Row}}}""")!;
        using var play = new MazePlay<MagicMazeController>("magicmaze", question);
        // The stop falls within the lightning, so the first undo is dropped and the walker stays
        // at 2 with no circle left to light. The second undo returns to 1, with the circle dark
        // and the gem in hand again.
        play.Press("right right", pause: 0.33f);
        play.Press("undo");
        Assert.Equal((2, 0), (play.Game.Board.CurrentTile.X, play.Game.Board.GoalDurability));
        play.Press("undo");
        Assert.Equal((1, 1, true), (play.Game.Board.CurrentTile.X, play.Game.Board.GoalDurability, play.Game.Board.IsLifting));
    }
}
