/*
 * Checks the maze with two walkers who take turns, changed by a button, and with statues they can
 * push. 1 and 2 are the starts, o is a statue and g the goal that both walkers must reach. Rules
 * go through the solver; the turn, undo and the level editor are tested in a played game.
 */
using Brelvox.Engine.Storage;
using Games.ExMoaiMaze;
using Games.InGameEditor;
using Games.Kit;

namespace Brelvox.Tests.Pushing;

public class ExMoaiMazeTests
{
    [Theory]
    [InlineData("both must arrive", """["1,g,2"]""", "Right Change Left")]
    [InlineData("they pass through each other", """["1,2,g"]""", "Right Right Change Right")]
    [InlineData("no statue goes onto the goal", """["1,o,g,2"]""", "none")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("exmoaimaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void A_walker_behind_a_statue_holds_it_until_he_steps_aside()
    {
        using var play = new MazePlay<ExMoaiMazeController>("exmoaimaze", """["1,o,2", ".,.,.", ".,.,g"]""");
        // The statue in cell 1 would have to go to cell 2, where the second walker stands, so the
        // push is refused. Once he is in cell 5 the same press moves walker and statue.
        play.Press("right");
        Assert.Equal(0, play.Game.Board.Player);
        Change(play);
        play.Press("down");
        Change(play);
        play.Press("right");
        Assert.Equal((1, 2), (play.Game.Board.Player, play.Game.Board.MoaiList[0].Pos));
    }

    [Fact]
    public void Undo_gives_the_turn_to_who_moved_and_at_last_to_the_first_walker()
    {
        using var play = new MazePlay<ExMoaiMazeController>("exmoaimaze", """["1,.,2", ".,g,."]""");
        Change(play);
        play.Press("down");
        Change(play);
        play.Press("right");
        Change(play);
        // Three changes and two moves were made, but a change is no undo step of its own. The
        // first undo returns walker 0 to cell 0, the second returns walker 1 to cell 2, and the
        // third only hands the turn to walker 0.
        foreach (var turnAndCell in ((int, int)[])[(0, 0), (1, 2), (0, 0)])
        {
            play.Press("undo");
            Assert.Equal(turnAndCell, (play.Game.Board.PlayerNum, play.Game.Board.Player));
        }
    }

    [Fact]
    public void The_editor_moves_each_start_but_paints_nothing_under_a_walker()
    {
        const int Moai = 0,
            SecondStart = 3;
        // The switch is static and is set before the game is built, so that the game starts as an
        // editor run.
        InGameLevelEditor.IsEditorRun = true;
        using var play = new MazePlay<ExMoaiMazeController>("exmoaimaze", """["1,.,2", ".,g,."]""");
        play.Press("right");
        // The first tap does nothing, as the walker now stands in cell 1. The second moves the
        // other start from cell 2 to 5, which frees cell 2 for the statue of the third. The
        // written maze keeps the first start in cell 0 although its walker has moved on.
        foreach (var (brush, cell) in ((int, int)[])[(Moai, 1), (SecondStart, 5), (Moai, 2)])
        {
            play.Game.EditorSet.SetDropDownValue("Paint", brush);
            play.Player.Make(Gesture.Tap(play.Game.Field.ToCanvas(new CellField(play.Game.Board.Grid).At(cell))));
        }
        var written = Json.TryParseMap(play.Game.EditorSet.GetInputFieldValue("JsonValue"))!;
        Assert.Equal(("1,.,o .,g,2", 1), (string.Join(' ', written.Texts("maze")), play.Game.Board.Player));
    }

    private static void Change(MazePlay<ExMoaiMazeController> play) => play.TapNamed(ExMoaiMazeBoard.Change);
}
