/*
 * Checks the game in which one piece is flipped and turned with buttons and then carried onto the
 * holes of a board. The test runner builds a new instance for each case, so each has its own play,
 * which Dispose ends. Cases press buttons, carry the piece and then read whether it went home and
 * whether the win was scored.
 */
using Brelvox.UI.InGame;
using Games.FitTheBlocks;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Tests.Fitting;

public sealed class FitTheBlocksTests : IDisposable
{
    // Holes: ##.   The piece, which starts turned to the left: ..#
    //        #..                                               ###
    //        #.#
    private readonly HandPlay<FitTheBlocksController> play = new(
        "fittheblocks",
        """ "board": [0,0,1, 0,1,1, 0,1,0], "shape": [1,0,0, 1,0,0, 1,1,0] """,
        sortingnum: 1
    );

    private FitTheBlocksController Game => play.Game;

    /// <summary>
    /// After "flip right" the piece is ##/#./#. and leaves the hole at 2,2 open, which is allowed.
    /// "left" alone gives ##/.#/.#, whose middle square hits the brick at 1,1. "left flip" ends in
    /// the same shape as "flip right", so the order of the buttons matters.
    /// </summary>
    [Theory]
    [InlineData("a flip and a turn, and a hole left over", "flip right", "0,0", true)]
    [InlineData("left is left after a flip too", "flip left left left", "0,0", true)]
    [InlineData("the other way round", "left flip", "0,0", true)]
    [InlineData("a mirror image", "left", "0,0", false)]
    [InlineData("upside down, one square on a brick", "right", "0,0", false)]
    [InlineData("one row too low", "flip right", "0,1", false)]
    public void Takes_the_piece_only_where_all_of_it_lies_over_holes(string rule, string presses, string corner, bool fits)
    {
        foreach (var name in presses.Split(' '))
        {
            var button =
                name == "flip" ? Game.Buttons.Flip
                : name == "left" ? Game.Buttons.Left
                : Game.Buttons.Right;
            play.Tap(button.Node);
        }
        var at = Dot.Parse(corner);
        // The target cells are the shape as it lies after the presses, shifted by the corner, so
        // it must be read after the loop.
        play.Make(Game.Piece.CarryTo(Game.Piece.Shape.Moved(at.X, at.Y), Game.OnCanvas));
        Assert.Equal((rule, !fits), (rule, Game.Piece.Drag.IsHome));
        play.Player.Steps(40);
        // A piece that does not fit goes home without counting as wrong.
        Assert.Equal((fits ? 1 : 0, 0), (play.Player.Right, play.Player.Wrong));
    }

    [Fact]
    public void The_finger_shows_the_turn_then_the_drag_and_never_comes_again()
    {
        Assert.Equal(Polyomino.Parse("2,0+0,1+1,1+2,1"), Game.Piece.Shape);
        Assert.True(PlayAssist.IsShown);
        play.Tap(Game.Buttons.Left.Node);
        Assert.True(PlayAssist.IsShown);
        // After the left turn the piece does not fit here, so the game goes on, and the finger
        // must vanish because of the drag itself and not because of a win.
        play.Make(Game.Piece.CarryTo(Game.Piece.Shape, Game.OnCanvas));
        Assert.False(PlayAssist.IsShown);
        Game.Restart();
        play.Player.Steps(40);
        Assert.False(PlayAssist.IsShown);
    }

    public void Dispose() => play.Dispose();
}
