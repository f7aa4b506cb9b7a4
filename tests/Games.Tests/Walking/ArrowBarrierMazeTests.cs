/*
 * Tests a maze of three by three tiles, where arrows on a tile limit the ways out and barriers
 * close single sides. The first list holds the tiles row by row, with w, a, s and d for up, left,
 * down and right; the second holds the barriers, with j, k and l for the left, lower and right
 * side. Solutions come from the solver, while undo, restart and rewriting are tried by pressing
 * pads in a running game and reading the current tile.
 */
using Brelvox.Engine.Storage;
using Games.ArrowBarrierMaze;

namespace Brelvox.Tests.Walking;

public class ArrowBarrierMazeTests
{
    /// <summary>
    /// The k on the first tile closes the way down, which would otherwise lead round the rule under
    /// test. The rule stands on both sides of the comparison so that a failure names it.
    /// </summary>
    [Theory]
    [InlineData(
        "an arrow stays in force over plain tiles",
        """[["b","s","g",".",".",".",".",".","."],["k","","","","","","","",""]]""",
        "none"
    )]
    [InlineData(
        "the next arrow tile takes over",
        """[["b","s","g",".",".",".",".","wd","."],["k","l","","","l","","","",""]]""",
        "Right Down Down Right Up Up"
    )]
    [InlineData(
        "a barrier stops from leaving",
        """[["b","g",".",".",".",".",".",".","."],["l","","","","","","","",""]]""",
        "Down Right Up"
    )]
    [InlineData("but not from entering", """[["b","g",".",".",".",".",".",".","."],["","j","","","","","","",""]]""", "Right")]
    [InlineData(
        "a key tile without arrows allows nothing",
        """[["b","x","g",".",".",".",".",".","."],["k","","","","","","","",""]]""",
        "none"
    )]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("arrowbarriermaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void The_start_allows_all_ways_again_and_an_undo_brings_back_the_pads_of_the_step_before()
    {
        using var play = new MazePlay<ArrowBarrierMazeController>(
            "arrowbarriermaze",
            """[["b","a",".","d","s",".",".",".","g"],["","","","","","","","",""]]"""
        );
        play.Press("right down");
        Assert.Equal(1, play.Game.Board.CurrentTile);
        play.Press("left down");
        Assert.Equal(3, play.Game.Board.CurrentTile);
        // Tile 3 has an arrow to the right, so after the undo the way down must be closed. The
        // second undo leads back to the start, and going down from there ends on tile 3 again.
        play.Press("right undo down");
        Assert.Equal(3, play.Game.Board.CurrentTile);
        play.Press("undo down");
        Assert.Equal(3, play.Game.Board.CurrentTile);
    }

    [Fact]
    public void A_tile_that_is_rewritten_is_drawn_and_obeyed_until_a_restart()
    {
        using var play = new MazePlay<ArrowBarrierMazeController>(
            "arrowbarriermaze",
            """[["b",".",".",".",".",".",".",".","g"],["","","","","","","","",""]]"""
        );
        play.Game.SetArrowDirection(1, "s");
        play.Game.SetBarDirection(4, "k");
        play.Press("right right down down");
        Assert.Equal(4, play.Game.Board.CurrentTile);
        Assert.All(["plate", "current"], name => Assert.NotNull(play.Game.Node.Find(name)));
        play.Game.Restart();
        play.Wait(1);
        // Getting from tile 1 to tile 2 is possible because the restart has dropped the arrow that
        // pointed down.
        play.Press("right right");
        Assert.Equal(2, play.Game.Board.CurrentTile);
    }

    [Fact]
    public void A_question_is_refused_in_which_an_undo_from_the_start_frees_an_arrow_tile()
    {
        const string Maze = """[["b","a","g",".",".",".",".",".","."],["","","","","","","","",""]]""";
        using var play = new MazePlay<ArrowBarrierMazeController>("arrowbarriermaze", Maze);
        // Tile 1 points left, yet after going back to the start and undoing that step its way
        // right is open, and the goal is reached.
        play.Press("right left undo right");
        Assert.Equal(1, play.Player.Right);
        Assert.NotEmpty(new ArrowBarrierMazeRules().Check(Json.TryParseMap($$"""{"maze": {{Maze}}}""")!));
    }

    /// <summary>
    /// Without barriers the short way is Down Right Right Up. An l on tile 3 blocks it and forces
    /// the six steps over tile 1; a j on tile 4 closes a side that the short way does not use.
    /// </summary>
    [Theory]
    [InlineData("bars the way", """["","","","l","","","","",""]""", false)]
    [InlineData("lies beside the way", """["","","","","j","","","",""]""", true)]
    public void A_board_that_introduces_currents_needs_them(string current, string barriers, bool isRefused)
    {
        var rules = new ArrowBarrierMazeRules();
        var question = Json.TryParseMap($$"""{"maze": [["b","s","g","d",".","w",".","d","w"], {{barriers}}]}""")!;
        var shortcuts = rules.Shortcuts(question, rules.Solve(question, 1000)!, 40);
        Assert.Equal((current, isRefused), (current, shortcuts.Contains("is no longer for its currents")));
    }
}
