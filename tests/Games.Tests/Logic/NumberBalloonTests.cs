/*
 * Checks a puzzle in which each P cell takes an arrow and numbered balloons need that many hits.
 * Rule and Cannot_be_read use the board alone; the last test plays a failed try and then a right
 * one. In the rows A is a balloon that must not be hit and 0 is blocked floor.
 */
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.NumberBalloon;

namespace Brelvox.Tests.Logic;

public sealed class NumberBalloonTests
{
    /// <summary>
    /// Arrows fly on through balloons, so in "P,1,A" the one that bursts the 1 also hits the A. Two
    /// moves on the same cell leave only the later arrow.
    /// </summary>
    [Theory]
    [InlineData("two arrows for a 2", "P,2 0,P", "Right@0 Up@3", true)]
    [InlineData("a 3 outlives them", "P,3 0,P", "Right@0 Up@3", false)]
    [InlineData("one too many does no harm", "P,1 0,P", "Right@0 Up@3", true)]
    [InlineData("every free cell needs its arrow", "P,1 0,P", "Right@0", false)]
    [InlineData("a second arrow replaces the first", "P,0 0,1", "Down@0 DownRight@0", true)]
    [InlineData("arrows cross blocked floor", "0,0,P 0,0,0 1,0,0,", "DownLeft@2", true)]
    [InlineData("a bad balloon does not shield a good one", "P,1,A 0,0,0 0,0,0", "Right@0", false)]
    [InlineData("a good one behind the arrow is safe", "A,P,1 0,0,0 0,0,0", "Right@1", true)]
    public void Rule(string rule, string rows, string moves, bool solves) =>
        Assert.Equal((rule, solves), (rule, ArcheryPlay.Solves(new NumberBalloonBoard(Question(rows)), moves)));

    /// <summary>
    /// An unknown cell code and rows of unequal length are both refused while the board is being
    /// read.
    /// </summary>
    [Theory]
    [InlineData("P,x 0,0")]
    [InlineData("P,1 0")]
    public void Cannot_be_read(string rows) => Assert.Throws<FormatException>(() => new NumberBalloonBoard(Question(rows)));

    [Fact]
    public void A_wrong_try_gives_the_hit_points_back()
    {
        using var play = new ArcheryPlay("numberballoon", Question("P,2 0,P"));
        var imp = (BalloonElement_NB)play.Game.Cells[1];
        play.Put(Piece.Right, 0);
        play.Put(Piece.Left, 3);
        // Cell 2 is blocked, so this arrow is not placed.
        play.Put(Piece.Up, 2);
        Assert.Equal("Right@0 Left@3", play.Placed);
        play.Go();
        // Stops in the middle of the try: Right@0 has hit once, and Left@3 flies away from the
        // balloon. Hit points return only when the game is ready again.
        play.Player.Steps(30);
        Assert.Equal((1, BalloonLook.Hurt), (imp.Hp, imp.Balloon!.Look));
        play.Player.WaitUntil(() => play.Game.IsReady);
        Assert.Equal((2, BalloonLook.Whole), (imp.Hp, imp.Balloon.Look));

        // Replaces the Left arrow, so both now hit the 2.
        play.Put(Piece.Up, 3);
        play.Go();
        play.Player.Steps(90);
        Assert.Equal((1, 0), (play.Player.Right, play.Player.Wrong));
    }

    private static JsonMap Question(string rows) =>
        new()
        {
            ["name"] = "by hand",
            ["sortingnum"] = 2L,
            ["board"] = rows.Split(' ').ToList<object?>(),
        };
}
