/*
 * Tests the game in which one push moves a piece in each of several mazes. The rule cases give the
 * mazes as JSON to the solver and compare its shortest list of pushes, or "none"; the last test
 * plays a push into a needle and follows the pieces over time.
 */
using Games.TwinMaze;

namespace Brelvox.Tests.Pushing;

public class TwinMazeTests
{
    /// <summary>
    /// A piece that cannot move holds back the others too. With goals one and two cells away in
    /// single rows, the pieces can therefore never shift against each other, and there is no
    /// solution.
    /// </summary>
    [Theory]
    [InlineData("a gap in one maze stops all", """[["s.g", "..."], ["s-g", "..."]]""", "Down Right Right Up")]
    [InlineData("so does a needle", """[["sng", "..."], ["s.g", "..."]]""", "Down Right Right Up")]
    [InlineData("and the edge of a smaller maze", """[["sng", "..."], ["s.g", ".."]]""", "none")]
    [InlineData("the starts may differ", """[["sg."], ["...", ".sg"]]""", "Right")]
    [InlineData("all must stand on a goal at once", """[["sg."], ["s.g"]]""", "none")]
    [InlineData("a goal may be left again", """[["sgg"], ["s.g"]]""", "Right Right")]
    [InlineData("the last start counts, and without one the first cell", """[["s-sg"], [".g"]]""", "Right")]
    public void Solves(string rule, string mazes, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("twinmaze", $$"""{"maze": {{mazes}}}""")));

    [Theory]
    [InlineData("""{"maze": []}""")]
    [InlineData("""{"maze": ["sg"]}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("twinmaze", question));

    [Fact]
    public void A_needle_locks_the_buttons_and_sends_all_back_although_the_other_piece_is_home()
    {
        using var play = new MazePlay<TwinMazeController>("twinmaze", """[["sn", "g."], ["sg", "g."]]""");
        var pieces = play.Game.Node.AllBelow<TwinMazePiece>().ToList();
        // ConvertAll copies the positions now, before the nodes move, so that they can be compared
        // during and after the push.
        var starts = pieces.ConvertAll(piece => piece.Node.X);
        // The push right puts the first piece on its needle and the second on its goal. The push
        // down comes while the buttons are locked; after one more second both pieces are back at
        // their starts.
        play.Press("right down", pause: 0.4f);
        Assert.False(play.Player.OffersButtons);
        Assert.All(pieces.Zip(starts), piece => Assert.True(piece.First.Node.X > piece.Second));
        play.Wait(1);
        Assert.True(play.Player.OffersButtons);
        Assert.Equal(starts, pieces.Select(piece => piece.Node.X));
        Assert.Equal(0, play.Player.Right);
    }
}
