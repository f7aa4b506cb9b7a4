/*
 * Checks the cord maze at three levels: whole plays scripted through PathPlay, a GoHomeMazeBoard
 * built straight from row strings, and the solver reached through PathPlay.Solution. Row strings
 * part cells with commas and rows with slashes, while the board numbers its cells row by row from
 * 0. The play test reads the cords back from the controller's board and turns those numbers into
 * column,row text before comparing.
 */
using Core;
using Games.GoHomeMaze;
using Games.Kit;

namespace Brelvox.Tests.Lines;

public class GoHomeMazeTests
{
    [Theory]
    [InlineData("a wall stops the cord, which waits for the finger", "stroke 0,1 2,1", "0,0; 0,1 1,1")]
    [InlineData("cords don't cross", "stroke 0,1 1,1; stroke 0,0 1,0 1,2", "0,0 1,0; 0,1 1,1")]
    [InlineData("a plugged cord grows no further", "stroke 0,0 2,0 2,1", "0,0 1,0 2,0; 0,1")]
    [InlineData("a touch cuts what lies behind it", "stroke 0,0 2,0; wait 0.3; tap 1,0", "0,0 1,0; 0,1")]
    [InlineData("dragging back unplugs", "press 0,0; move 2,0; wait 0.3; move 0,0", "0,0; 0,1")]
    [InlineData("a stroke from a free mat picks a cord up", "stroke 0,2 0,1 1,1", "0,0; 0,1 1,1")]
    [InlineData("a lifted finger lets go of its cord", "stroke 0,0 1,0; stroke 1,2 1,1", "0,0 1,0; 0,1")]
    [InlineData("any outlet serves any robot", "stroke 0,0 2,0; wait 0.3; stroke 0,1 0,2 2,2", "won")]
    public void Plays(string rule, string steps, string cords)
    {
        // Robots start at 0,0 and 0,1, outlets lie at 2,0 and 2,2, and the bar after 1,1 is a wall
        // on its right, so a stroke from 0,1 toward 2,1 ends at 1,1.
        using var play = new PathPlay("gohomemaze", "maze", "s1,f,g/s2,f|,f/f,f,g");
        var isWon = play.Do(steps).IsWon;
        // The 3 is the width of this maze: cell 4 becomes 4 % 3, 4 / 3, thus "1,1". A maze of
        // another width needs another divisor.
        var shown = ((GoHomeMazeController)play.Game).Board.historyList.Select(cord =>
            string.Join(' ', cord.tileList.Select(cell => $"{cell % 3},{cell / 3}"))
        );
        Assert.Equal((rule, cords), (rule, isWon ? "won" : string.Join("; ", shown)));
    }

    /// <summary>
    /// The signs fit a cell's own place minus its neighbour's: 1,0 minus 1,1 is 0,-1, and that
    /// neighbour lies below. A diagonal difference has no side and gives null.
    /// </summary>
    [Theory]
    [InlineData(0, -1, Direction.Down)]
    [InlineData(1, 0, Direction.Left)]
    [InlineData(1, 1, null)]
    public void A_difference_names_the_side_of_the_neighbour(int columns, int rows, Direction? side) =>
        Assert.Equal(side, GoHomeMazeBoard.FourDirectionDitector(new(columns, rows)));

    /// <summary>
    /// On a board of two by two, cell 0 reaches cell 3 through 1 or through 2. Both routes are
    /// listed one after the other, each with its end, hence "1 3 2 3"; a wall to the right of cell
    /// 0 leaves just "2 3".
    /// </summary>
    [Theory]
    [InlineData("s1,f/f,g", "1 3 2 3")]
    [InlineData("s1|,f/f,g", "2 3")]
    [InlineData("s1,f_/f|,g", "")]
    [InlineData("s1,_/|,g", "1 3 2 3")]
    public void A_diagonal_step_goes_round_the_open_corners(string rows, string steps) =>
        Assert.Equal(steps, string.Join(' ', new GoHomeMazeBoard(rows.Split('/')).MoveTileList(0, 3)));

    [Fact]
    public void A_given_cord_belongs_to_robot_1()
    {
        var cord = new GoHomeMazeBoard(["s1,p,p", "s2,g,p"]).historyList[0];
        var cells = new CellField(3, 2, 1);
        // The given cells are 1, 2 and 5. The start and cell 1, which lies straight between 0 and
        // 2, are not in the list; the corners 2 and 5 are.
        Assert.Equal([cells.At(2), cells.At(5)], cord.MakePosList(cells));
    }

    [Theory]
    [InlineData("s6,g")]
    [InlineData("s1,s1,g")]
    [InlineData("s2,p,g")]
    [InlineData("s1,f,p,g")]
    public void Refuses(string row) => Assert.Throws<FormatException>(() => new GoHomeMazeBoard([row]));

    [Theory]
    [InlineData("s1,f,g/s2,f,f", "none")]
    [InlineData("s1,s2,g,g", "none")]
    [InlineData("s1_,f,g/f|,s2|,f/g,f|,f", "0,0>1,0>2,0 1,1>1,2>0,2")]
    public void Solves(string rows, string solution) => Assert.Equal(solution, PathPlay.Solution("gohomemaze", "maze", rows));
}
