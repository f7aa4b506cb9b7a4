/*
 * Checks the seed puzzle in three ways: by its solver and parser, by button presses, and by
 * drawing with the finger. Question turns one compact map text into the question that all three
 * use. A seed's number is how many route tiles, start and goal included, must touch it by a side.
 * The goal stays closed until the seeds are met, and the played tests compare the board's route
 * with what the tiles or the walker show.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.ByMySide;
using Games.Kit;

namespace Brelvox.Tests.Lines;

public class ByMySideTests
{
    [Theory]
    [InlineData("without seeds the goal is open", "s,.,g", "1,0 2,0")]
    [InlineData("the start counts", "s,.,./1,.,./.,g,.", "1,0 2,0 2,1 2,2 1,2")]
    [InlineData("a 0 must be kept clear of", "s,.,g/.,0,./.,.,.", "none")]
    [InlineData("a tile counts for two seeds", ".,1,./s,.,g/.,1,.", "1,1 2,1")]
    [InlineData("the goal counts too", "s,.,g/.,.,1", "1,0 2,0")]
    [InlineData("a 3 is walked round", "s,.,.,g/.,3,.,./.,.,.,4", "none")]
    [InlineData("the closed goal cannot be crossed", "s,g,.,1", "none")]
    public void Solves(string rule, string map, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("bymyside", Json.Write(Question(map)))));

    [Theory]
    [InlineData("s,0,g")]
    [InlineData("s,.,5,g")]
    [InlineData("s,x,g")]
    [InlineData("s,.,./.,g")]
    public void Says_what_cannot_be_read(string map) => Assert.Throws<FormatException>(() => new ByMySideBoard(Question(map)));

    /// <summary>
    /// Cells are numbered row by row. In the second case the start meets the seed at cell 3, the
    /// step right to 1 adds nothing, and the step down to 4 makes two, so the walker is sent back
    /// to 1.
    /// </summary>
    [Theory]
    [InlineData("edge, seed and route are bumped", "s,.,./1,.,./.,.,g", "up down right left", "0 1")]
    [InlineData("one tile too many is left again", "s,.,./1,.,./.,.,g", "right down", "0 1")]
    [InlineData("so is the closed goal", "s,.,g/.,.,./1,.,.", "right right", "0 1")]
    [InlineData("both at once cost one step only", "s,.,./1,g,./.,.,.", "right down", "0 1")]
    [InlineData("a shock leaves no undo step", "s,.,./1,.,./.,.,g", "right down undo undo", "0")]
    public void Walks(string rule, string map, string buttons, string route)
    {
        using var play = new MazePlay<ByMySideController>("bymyside", Question(map));
        // The pause outlasts a shock, so the next button meets a walker that has returned.
        play.Press(buttons, pause: 1.2f);
        Assert.Equal((rule, route), (rule, string.Join(' ', play.Game.Board.Path)));
        var walker = play.Game.Field.GetBelow<MazeWalker>()!;
        // The picture must agree with the rules: the walker has to stand on the last cell of the
        // route.
        Assert.Equal(new CellField(play.Game.Board.Grid).At(play.Game.Board.Path[^1]), walker.Node.Anchored);
    }

    [Fact]
    public void A_restart_during_a_shock_leaves_the_pads_alive()
    {
        using var play = new MazePlay<ByMySideController>("bymyside", Question("s,.,./1,.,./.,.,g"));
        // The pause is short on purpose, so that the restart falls into the running shock.
        play.Press("right down", pause: 0.3f);
        play.Game.Restart();
        play.Wait(0.2f);
        // This route, 0 1 2 5 8, touches the seed with its start alone and wins, which needs all
        // four presses to be taken.
        play.Press("right right down down", pause: 0.4f);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void A_drawn_route_keeps_its_surplus_stops_at_the_fence_and_is_cut_back()
    {
        var question = Question("s,.,./1,.,./.,.,g");
        var player = new TestPlayer("bymyside", [question], Stage.normal, build: InDragMode);
        // Lets the opening countdown pass, for which DotPlay allows 40 steps.
        player.Steps(45);
        var game = (ByMySideController)player.Game;
        string After(params int[] cells)
        {
            var field = new CellField(game.Board.Grid);
            player.Make(Gesture.Stroke(0.1f * cells.Length, [.. cells.Select(cell => game.Field.ToCanvas(field.At(cell)))]));
            player.Steps(30);
            var shown = game.Board.Grid.Cells.Where(cell => game.GetTargetTile(cell).IsSelected);
            return $"{string.Join(' ', shown)}, seed {game.GetTargetTile(3).Seed!.Number}, {game.GetTargetTile(8).Fence!.BarsOff} off";
        }
        // Cells 0 and 4 both touch the seed, so it shows 2 - 1 = +1 and the stroke ends before the
        // goal at 8. Cutting back to 1 brings the seed to 0 and takes one bar off.
        Assert.Equal("0 1 4 5, seed +1, 0 off", After(0, 1, 4, 5, 8));
        Assert.Equal("0 1, seed 0, 1 off", After(1));
        After(1, 2, 5, 8);
        player.End();
        Assert.Equal((1, 0), (player.Right, player.Faults.Count));
    }

    public static JsonMap Question(string map) =>
        new()
        {
            ["name"] = "by hand",
            ["sortingnum"] = 2L,
            ["map"] = map.Split('/').ToList<object?>(),
        };

    private static ByMySideController InDragMode(Node parent)
    {
        // The mode is set before Furnish can run, so the game is furnished for drawing.
        var game = new ByMySideController { usingDrag = true };
        _ = new Node("bymyside", parent, root => root.Add(game, game.Furnish));
        return game;
    }
}
