/*
 * Checks where the decorative figures around a board are put: inside the panel, clear of the
 * board, its lines and the walker, and unchanged while a question is played. Each test plays a
 * question without a window, steps past the countdown and reads the boxes of the panel's "scenery"
 * children. Boxes are compared on the canvas, since the nodes lie at different depths of the tree.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Brelvox.Questions.Play;
using DataController;
using Games.DivideSame;
using Games.Kit;
using Games.RiverMaze;

namespace Brelvox.Tests;

public class SceneryTests
{
    /// <summary>
    /// Three outlines that leave different room: a compact block, a diagonal with empty corners,
    /// and a single wide row.
    /// </summary>
    private const string Square = """["1,1,1","1,1,1","2,2,2","2,2,2"]""",
        Stairs = """["1,0,0,0","1,1,0,0","0,1,2,0","0,0,2,2","0,0,0,2"]""",
        Row = """["1,1,1,2,2,2"]""";

    [Theory]
    [InlineData(Square, 4f / 3)]
    [InlineData(Stairs, 4f / 3)]
    [InlineData(Stairs, 4f / 3, true)]
    [InlineData(Row, 4f / 3)]
    [InlineData(Row, 16f / 9)]
    [InlineData(Square, 13f / 6)]
    public void Figures_stand_around_the_board_in_every_window_and_clear_of_it(string blocks, float aspect, bool isLefty = false)
    {
        var question = Json.TryParseMap($$"""{"blocks": {{blocks}}, "hint": [""], "name": "by hand", "sortingnum": 2}""")!;
        var player = new TestPlayer("dividesame", [question], Stage.normal, isLefty: isLefty, windowAspect: aspect);
        player.Steps(45);
        var game = (DivideSameController)player.Game;
        var figures = FiguresOf(player);
        var panel = BoxOf(game.Screen.Panel);
        Assert.InRange(figures.Count, 6, 60);
        // A figure that equals its common part with the panel lies wholly inside it.
        Assert.All(figures, figure => Assert.Equal(figure, figure.Common(panel)));
        Assert.All(game.Node.AllBelow<DivideSameBlock>(), block => Assert.DoesNotContain(figures, BoxOf(block.Node).Overlaps));
        player.End();
        Assert.Empty(player.Faults);
    }

    [Fact]
    public void No_figure_is_cut_by_a_line_around_the_board()
    {
        const string Decks = "[0,0,0,0,0,0,0,0,0,0,1,1,1,1,1,1]";
        var raft = string.Join(',', Enumerable.Repeat(Decks, 12));
        var question = Json.TryParseMap($$"""{"field": [{{raft}}], "name": "by hand", "sortingnum": 2}""")!;
        var player = new TestPlayer("aroundtheworld", [question], Stage.normal);
        player.Steps(45);
        // Each figure's box is made smaller by this much on its sides before the test, so a line
        // may run through the outer rim of the box without counting as a cut.
        const float EmptyMargin = 4;
        var figures = FiguresOf(player).ConvertAll(figure => figure.Grow(-EmptyMargin));
        Assert.NotEmpty(figures);
        foreach (var hull in player.Game.Node.AllBelow<Line>())
            Assert.DoesNotContain(figures, Outline(hull).Overlaps);
        player.End();
    }

    [Fact]
    public void Gardens_that_wait_out_of_sight_take_no_room()
    {
        var last = QuestionFile.Read(Project.QuestionsOf(GameRules.All["exrittaiwarp"]))[^1];
        var player = new TestPlayer("exrittaiwarp", [last], Stage.normal);
        player.Steps(45);
        var middle = BoxOf(((MiniGame)player.Game).Screen.Panel).Centre.X;
        var toTheRight = FiguresOf(player).Count(figure => figure.Centre.X > middle);
        // At least a third of the figures, rounded down, must stand right of the middle; with 20
        // figures that is 6. Room kept for the waiting gardens would leave too few there.
        Assert.InRange(toTheRight, FiguresOf(player).Count / 3, FiguresOf(player).Count);
        player.End();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_leaves_the_walker_room_and_stays_when_that_moves_on(bool isLater)
    {
        var all = QuestionFile.Read(Project.QuestionsOf(GameRules.All["rivermaze"]));
        // Both cases end on question 134: one begins with it, the other reaches it by skipping
        // question 0, so the scenery is also tested when it is built during a play.
        var player = new TestPlayer("rivermaze", isLater ? [all[0], all[134]] : [all[134]], Stage.test, windowAspect: 4f / 3);
        player.Steps(45);
        if (isLater)
        {
            player.Game.Skip();
            player.Steps(1);
            // Read one frame after the skip and again 45 frames later: the figures must have their
            // final places as soon as they are seen, although the walker may still be moving.
            var seenFirst = FiguresOf(player);
            player.Steps(45);
            Assert.Equal(seenFirst, FiguresOf(player));
        }
        var game = (RiverMazeController)player.Game;
        var figures = FiguresOf(player);
        Assert.DoesNotContain(figures, BoxOf(game.Node.GetBelow<RiverMazePlayer>()!.Node.Find("image")!).Overlaps);
        // Makes the first move of the board's own solution, so that the walker leaves its start;
        // the figures must not be placed anew for it.
        game.Move(game.Board.Solve()![0]);
        player.Steps(45);
        Assert.Equal(figures, FiguresOf(player));
        player.End();
    }

    [Fact]
    public void Confetti_that_still_flies_takes_no_room()
    {
        var file = Project.QuestionsOf(GameRules.All["killballoon"]);
        // The same question twice, so that the second board should get the very same figures as
        // the first.
        var player = new TestPlayer("killballoon", [QuestionFile.Read(file)[0], QuestionFile.Read(file)[0]], Stage.test);
        player.Steps(45);
        var figures = FiguresOf(player);
        Assert.True(player.Solve());
        // Waits until the second question can be played, which is when its figures are compared
        // with those of the first.
        Assert.True(player.WaitUntil(() => player.Right == 1 && player.IsReady()));
        Assert.Equal(figures, FiguresOf(player));
        player.End();
    }

    /// <summary>
    /// Keeps the order of the children, so comparing two of these lists also compares the order of
    /// the figures.
    /// </summary>
    private static List<Area> FiguresOf(TestPlayer player) =>
        [.. ((MiniGame)player.Game).Screen.Panel.Child("scenery")!.Children.Select(BoxOf)];

    /// <summary>
    /// A box around the whole line, with half its width added. It also covers what the line
    /// encloses, so a figure standing inside a closed hull counts as cut too.
    /// </summary>
    private static Area Outline(Line line)
    {
        var points = Enumerable.Range(0, line.Count).Select(point => line.Node.ToCanvas(line[point]));
        return Area.Around(points).Grow(line.Width / 2);
    }

    private static Area BoxOf(Node node) => Area.Around(node.ToCanvas(node.Box.Min), node.ToCanvas(node.Box.Max));
}
