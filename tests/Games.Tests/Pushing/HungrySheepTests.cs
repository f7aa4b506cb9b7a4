/*
 * Checks the game in which parent sheep lead chains of lambs onto grass. In a cell, w is grass, d
 * is other ground and s a stump; a colour letter adds a sheep, large for a parent and small for a
 * lamb, and a digit gives its place in the chain. Solutions are written as moves from tile to
 * tile, such as 1>2. The remaining tests draw strokes or tap in a played game and look at the
 * flock, the buttons and the bouncing figures.
 */
using System.Numerics;
using Games.HungrySheep;
using Games.Kit;

namespace Brelvox.Tests.Pushing;

public class HungrySheepTests
{
    /// <summary>
    /// In the last case the chain is R1 in tile 0, r2 in 1 and r3 in 4. Each move puts a sheep
    /// where the one ahead stood: after 0&gt;3, 3&gt;6 and 6&gt;7 they are in 7, 6 and 3, which are
    /// all grass.
    /// </summary>
    [Theory]
    [InlineData("the lamb follows", """["dr1,dR0,w,w"]""", "1>2 2>3")]
    [InlineData("a parent with the highest number leads too", """["dr0,dR1,w,w"]""", "1>2 2>3")]
    [InlineData("either of two parents leads", """["w,wR0,dR1"]""", "1>0")]
    [InlineData("a chain cannot back up", """["w,wr1,dR0"]""", "none")]
    [InlineData("a stump blocks", """["dR,s,w"]""", "none")]
    [InlineData("so does another colour, whose lamb cannot be led", """["dR,wb,w"]""", "none")]
    [InlineData("all colours must stand on grass; D is a green parent", """["dR,wD,w"]""", "1>2 0>1")]
    [InlineData("sheep that begin on grass need a step", """["wR,w"]""", "0>1")]
    [InlineData("the last digit counts, and none before a sheep", """["5d R91,dr2,d", "w,dr3,d", "w,w,d"]""", "0>3 3>6 6>7")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("hungrysheep", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void A_quick_stroke_leads_the_chain_and_one_from_a_lamb_moves_nothing()
    {
        using var play = new MazePlay<HungrySheepMainController>("hungrysheep", """["dr1,dR0,d,d,d", "w,w,s,s,d"]""");
        Stroke(play, 0, 4);
        Assert.Equal([0, 1], play.Game.Board.Flock.Select(sheep => sheep.TileIndex));
        // The stroke takes no time, yet the parent must arrive in tile 4 with the lamb behind it
        // in 3, so the tiles between have to be walked as well.
        Stroke(play, 1, 4);
        Assert.Equal([3, 4], play.Game.Board.Flock.Select(sheep => sheep.TileIndex));
    }

    [Fact]
    public void Skip_is_locked_from_the_winning_step_on()
    {
        using var play = new MazePlay<HungrySheepMainController>("hungrysheep", """["dR,w"]""");
        Stroke(play, 0, 1);
        // Checked directly after the stroke: the buttons are already locked while the right answer
        // has not yet been given. It is waited for on the next line.
        Assert.Equal((false, 0), (play.Player.OffersButtons, play.Player.Right));
        Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1));
    }

    [Fact]
    public void The_tutorial_has_bouncing_parents_until_one_is_lifted()
    {
        using var play = new HandPlay<HungrySheepMainController>(
            "hungrysheep",
            """ "name": "hungrysheep0101", "maze": ["dr1,dR0,d,w,w"] """,
            sortingnum: 1,
            DataController.Stage.easy
        );
        var figures = play.Game.Node.AllBelow<HungrySheepCharacter>().Select(sheep => sheep.Node.Child("figure")!).ToList();
        // The lamb comes first and stays at zoom 1, while the parent reaches 1.1.
        Assert.Equal([1, 1.1f], LargestZooms());
        play.Tap(figures[1]);
        Assert.Equal([1f, 1f], LargestZooms());

        float[] LargestZooms()
        {
            var largest = new float[figures.Count];
            // A bounce comes and goes, so a single frame could miss it. The largest zoom of each
            // figure is gathered over 200 frames.
            for (var frame = 0; frame < 200; frame++)
            {
                play.Player.Steps(1);
                largest = [.. largest.Zip(figures, (zoom, figure) => Math.Max(zoom, figure.Zoom))];
            }
            return largest;
        }
    }

    private static void Stroke(MazePlay<HungrySheepMainController> play, int from, int to)
    {
        Vector2 Place(int tile) => play.Game.Field.ToCanvas(new CellField(play.Game.Board.Grid).At(tile));
        play.Player.Make(Gesture.Stroke(0, Place(from), Place(to)));
    }
}
