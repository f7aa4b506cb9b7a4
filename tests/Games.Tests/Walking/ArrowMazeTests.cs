/*
 * Tests a maze of streets, where the letters r, l, u and d in a cell name the ways out of it, and
 * s and g mark start and goal. The solver covers the rules, and running games cover timing: an
 * undo during a move, a restart during the intro, and a start as a later game of a mix.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.ArrowMaze;
using Games.Kit;

namespace Brelvox.Tests.Walking;

public class ArrowMazeTests
{
    [Theory]
    [InlineData("the car goes round a street that points at it", """[["sd", "gl"], ["r", "u"]]""", "Down Right Up")]
    [InlineData("only the cell that is left counts", """[["s", "gr"]]""", "none")]
    [InlineData("a side open to the outside leads nowhere", """[["sl", "g"]]""", "none")]
    [InlineData("the first start and the first goal count", """[["sr", "gr", "sr", "g"]]""", "Right")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("arrowmaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void An_undo_while_the_car_still_rolls_leaves_it_on_the_cell_before_and_looking_as_it_did()
    {
        using var play = new MazePlay<ArrowMazeController>("arrowmaze", """[["sd", "gl"], ["r", "u"]]""");
        Assert.True(play.Player.WaitUntil(() => play.Game.IsReady));
        play.Press("down");
        var car = play.Game.Node.GetBelow<MazeWalker>()!.Node;
        var before = car.Anchored;
        // Move is called directly because Press would wait afterwards. The board is ready for
        // input before the car has come to rest, and in that gap the undo has to work.
        play.Game.Move(Direction.Right);
        play.Player.WaitUntil(() => play.Game.IsReady);
        play.Game.Undo();
        play.Wait(1);
        Assert.Equal((before, Direction.Down), (car.Anchored, play.Game.Board.Facing));
    }

    [Fact]
    public void As_a_later_game_of_a_mix_it_sounds_no_siren_of_an_intro_that_nobody_sees()
    {
        var question = Json.TryParseMap("""{"maze": [["sr", "g"]]}""")!;
        var player = HandMade.LaterInMix("arrowmaze", question);
        var ear = new Ear();
        // Sixty frames are listened through, in which not one sound may begin though the game is
        // ready.
        for (var frame = 0; frame < 60; frame++)
            ear.Step();
        player.End();
        Assert.Equal((0, true), (ear.Onsets, ((ArrowMazeController)player.Game).IsReady));
    }

    [Fact]
    public void A_restart_during_the_intro_neither_shortens_it_nor_loses_the_car()
    {
        using var play = new MazePlay<ArrowMazeController>("arrowmaze", """[["sr", "g"]]""");
        play.Game.Restart();
        play.Wait(0.4f);
        // Still not being ready after 0.4 seconds shows that the restart did not cut the intro
        // short.
        Assert.False(play.Game.IsReady);
        play.Wait(3);
        play.Press("right");
        Assert.Equal(1, play.Player.Right);
    }
}
