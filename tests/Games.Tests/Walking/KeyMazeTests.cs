/*
 * Checks the maze whose digit cells are gates, opened by the key of the same digit, which is then
 * spent. The first two tests read boards straight from JSON, while the last walks through a
 * running play and compares the board, the raccoon and the key's picture. In a cell, _ closes the
 * lower side and | the right side.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Storage;
using Core;
using Games.KeyMaze;

namespace Brelvox.Tests.Walking;

public class KeyMazeTests
{
    /// <summary>
    /// In the third case the single key 1 would be spent on the near gate, so the way goes round
    /// below it. In the fifth, g1 is a gate and not a goal, and the key is already gone.
    /// </summary>
    [Theory]
    [InlineData("each key opens its gate", """["S,1,2,G"]""", "Right Right Right")]
    [InlineData("but only one", """["s,1,1,g"]""", "none")]
    [InlineData(
        "the key is saved for the gate that counts",
        """["s,1_,.,1,g", ".,.,.|,._,._"]""",
        "Down Right Right Up Right Right"
    )]
    [InlineData("a gate is not opened through a wall", """["s|,1,g"]""", "none")]
    [InlineData("the last mark says what a cell is", """["s,1,g1,1g"]""", "none")]
    [InlineData("any goal will do", """["g,s,.,g"]""", "Left")]
    [InlineData("cells beyond the first row's length are left out", """["s,.", ".,.,g"]""", "none")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("keymaze", $$"""{"maze": {{maze}}}""")));

    /// <summary>
    /// The count follows the highest digit only up to 4, so 7 gives 4 as well.
    /// </summary>
    [Theory]
    [InlineData("s,.,g", 0)]
    [InlineData("s,3,g", 3)]
    [InlineData("s,7,g", 4)]
    public void The_highest_digit_tells_the_number_of_keys(string row, int keys) =>
        Assert.Equal(keys, new KeyMazeBoard(Json.TryParseMap($$"""{"maze": ["{{row}}"]}""")!).MaxKeyCount);

    [Fact]
    public void An_opened_gate_stays_open_and_undo_gives_its_key_back()
    {
        using var play = new MazePlay<KeyMazeController>("keymaze", """["1,s,1,.,g"]""");
        var raccoon = play.Game.Node.GetBelow<KeyMazePlayerScript>()!;
        var key = play.Game.Node.GetBelow<KeyMazeKeyPlaceHolderItemScript>()!.Node.Child("on")!.Get<Image>()!;
        // The fourth step ends on cell 1. The fifth is refused, because the gate at 2 finds no key
        // left, and so it adds no undo step.
        play.Press("left right left right right");
        Assert.Equal((1, 4, 0f), (play.Game.Board.PlayerPos, play.Game.UndoSteps, key.Alpha));
        play.Press("undo undo undo undo");
        Assert.Equal((1, Direction.Left, 1f), (play.Game.Board.PlayerPos, raccoon.CurrentDirection, key.Alpha));
        play.Press("right right right");
        play.Wait(2);
        Assert.Equal(1, play.Player.Right);
    }
}
