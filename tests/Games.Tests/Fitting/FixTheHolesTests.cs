/*
 * Checks how pieces are laid over holes in a floor and what happens once the last one lies. Each
 * case plays its steps through LayingPlay and compares the laid cells, the holes with a mole out,
 * the pieces back in the tray and the win.
 */
using Games.FixTheHoles;

namespace Brelvox.Tests.Fitting;

public sealed class FixTheHolesTests
{
    /// <summary>
    /// The holes are 1,0, 1,1 and 2,1, as many as the pieces have squares, so one square on a plain
    /// tile leaves a hole open. BUTTON is replaced for each case; 0 lets a tap turn a piece.
    /// </summary>
    private const string Question = """
        "board": ["1,h,1", "1,h,h", "0,1,1"], "blocks": [["b,b"], ["b"]], "rotatebutton": BUTTON
        """;

    /// <summary>
    /// With the bar on 1,1+2,1 and the single on 0,0, hole 1,0 stays open and its mole comes out.
    /// Dropping the bar where it already lay sends the mole away without judging again.
    /// </summary>
    [Theory]
    [InlineData("turned and laid", 0, "0 0>1,0 1>2,1", "1,0+1,1;2,1", "")]
    [InlineData("no turn without a button", 1, "0 0>1,0", "1,0+2,0;", "")]
    [InlineData("not on water", 0, "0>0,2", ";", "")]
    [InlineData("not over the edge", 0, "0>2,0", ";", "")]
    [InlineData("not on another piece", 0, "1>1,1 0>0,1", ";1,1", "")]
    [InlineData("onto a tile that it is leaving", 0, "0>0,1 0>1,1", "1,1+2,1;", "")]
    [InlineData("a refused piece goes to the tray", 0, "0>0,1 0>0,2", ";", "")]
    [InlineData("a tap sends it back", 0, "0>0,1 0", ";", "")]
    [InlineData("a mole from the open hole only", 0, "0>1,1 1>0,0", "1,1+2,1;0,0", "1,0")]
    [InlineData("put back is no new try", 0, "0>1,1 1>0,0 0>1,1", "1,1+2,1;0,0", "")]
    [InlineData("mended after a wrong try", 0, "0>1,1 1>0,0 1>1,0", "1,1+2,1;1,0", "")]
    public void Pieces_land_on_free_tiles_and_the_last_one_is_judged(
        string rule,
        int button,
        string steps,
        string laid,
        string moles
    )
    {
        using var play = new LayingPlay<FixTheHolesBoard>("fixtheholes", Question.Replace("BUTTON", $"{button}"));
        play.Do(steps);
        var game = (FixTheHolesController)play.Game;
        var molesOut = string.Join(' ', game.TileMap.Where(tile => tile.Value.IsMoleOut).Select(tile => tile.Key));
        Assert.Equal((rule, laid, moles), (rule, game.Board.Key, molesOut));
        // A refused or returned piece must both leave the key and lie in the tray, so the two are
        // compared piece by piece.
        Assert.Equal(laid.Split(';').Select(place => place == ""), game.BlockSetList.Select(set => set.Piece.Drag.IsHome));
        Assert.Equal(laid is "1,0+1,1;2,1" or "1,1+2,1;1,0", play.IsWon());
    }
}
