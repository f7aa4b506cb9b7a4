/*
 * Checks the game of three mazes side by side, whose pads can lead from one to another while the
 * view shows one at a time. Question turns a short text into the form that the game reads, for the
 * solver, the reader and the played tests alike. The played tests are about order: the view has to
 * be back at the walker before he walks, and the answer comes some time after the goal. The last
 * test lets the player carry out solutions to real questions.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Games.ExRittaiWarp;
using Games.Kit;

namespace Brelvox.Tests.Climbing;

public class ExRittaiWarpTests
{
    /// <summary>A pad to the right of the start leads onto the blocks of the last maze, beside the goal.</summary>
    private const string ThreeMazes = "P,.,./W1,.,./.,.,.;.,.,./.,.,./.,.,.;X1,X,G/.,.,./.,.,.";

    /// <summary>
    /// A line is a column from left to right, and its tokens run from top to bottom. In ThreeMazes
    /// W1 is therefore right of P, and its twin X1 stands two cells above the goal G.
    /// </summary>
    [Theory]
    [InlineData("lines run to the right and tokens down, and pads pair across mazes", ThreeMazes, "Right1 Down2")]
    [InlineData("the walker may begin on a block", "XP,X,G/.,.,./.,.,.;.,.,./.,.,./.,.,.;0", "Down2")]
    [InlineData("a ladder leans on any X to its left", "X1,G,./L,.,./P,.,.;.,.,./.,.,./.,.,.;0", "Left2 Down1")]
    [InlineData("to its right only on a plain one", "P,.,./L,.,./X1,G,.;.,.,./.,.,./.,.,.;0", "none")]
    [InlineData("a short bridge leads away from any X", "XP,.,./1,.,./G,.,.;.,.,./.,.,./.,.,.;0", "Right2")]
    public void Solves(string rule, string mazes, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("exrittaiwarp", Json.Write(Question(mazes)))));

    /// <summary>
    /// In turn: a start outside the first maze, a pad numbered 0, and a line with two cells instead
    /// of three.
    /// </summary>
    [Theory]
    [InlineData(".,.,./.,.,./.,.,G;P,.,./.,.,./.,.,.;0")]
    [InlineData("P,W0,./.,.,./.,.,G;.,.,./.,.,./.,.,.;0")]
    [InlineData("P,.,./.,./.,.,G;.,.,./.,.,./.,.,.;0")]
    public void Says_what_cannot_be_read(string mazes) =>
        Assert.Throws<FormatException>(() => ExRittaiWarpStage.ReadAll(Question(mazes)));

    [Fact]
    public void The_view_follows_arrows_pads_and_warps_and_the_walker_waits_for_it()
    {
        using var play = new MazePlay<ExRittaiWarpController>("exrittaiwarp", Question(ThreeMazes));
        var (game, walker) = (play.Game, play.Game.Player!);
        var right = game.ArrowButtons[1].Node.CanvasCentre;
        play.TapNamed("view Left");
        // The stroke begins on the arrow but leaves it, so it must not count as a tap: the view is
        // still at the left maze afterwards.
        play.Player.Make(Gesture.Stroke(0.2f, right, right - new Vector2(300, 0)));
        play.Wait(1);
        Assert.Equal(MazePosition.Left, game.CurrentCamera);
        play.TapNamed("view Right");
        Assert.Equal(MazePosition.Center, game.CurrentCamera);
        // The view is at the centre maze and the walker in the left one, so this press only brings
        // the view back; he stays at zero.
        play.Hold("right", 0.2f);
        play.Wait(1);
        Assert.Equal((MazePosition.Left, Vector3.Zero), (game.CurrentCamera, walker.Body.Position));
        // Now that the view is on him, the same pad walks him onto W1. He lands on the block X1 of
        // the third maze, and the view goes along.
        play.Hold("right", 0.3f);
        play.Wait(2);
        Assert.Equal((MazePosition.Right, new Vector3(0, StageSpace.BlockHeight, 0)), (game.CurrentCamera, walker.Body.Position));
    }

    [Fact]
    public void A_pad_pressed_while_the_view_slides_away_brings_it_back_before_anybody_walks()
    {
        using var play = new MazePlay<ExRittaiWarpController>("exrittaiwarp", Question(ThreeMazes));
        var (game, walker) = (play.Game, play.Game.Player!);
        play.Player.Make(Gesture.Tap(game.ArrowButtons[1].Node.CanvasCentre));
        // The key goes down just after the tap, while the view is still sliding, and stays down
        // until the walker has moved. At that moment the view must already be back and at rest.
        World.Current.Input.KeyPressed(Key.Down);
        Assert.True(play.Player.WaitUntil(() => walker.Body.Position != Vector3.Zero));
        Assert.Equal((MazePosition.Left, false), (game.CurrentCamera, game.IsStageChanging));
        World.Current.Input.KeyReleased(Key.Down);
    }

    [Fact]
    public void Nothing_can_be_skipped_between_the_goal_and_its_answer()
    {
        using var play = new MazePlay<ExRittaiWarpController>("exrittaiwarp", Question("XP,G,./.,.,./.,.,.;.,.,./.,.,./.,.,.;0"));
        // One step reaches the goal. The answer isn't counted yet, but the buttons are gone
        // already, so nothing can be pressed in between.
        play.Hold("down", 0.2f);
        Assert.Equal((0, false), (play.Player.Right, play.Player.OffersButtons));
        play.Wait(3);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void Holding_the_pads_leads_the_real_walker_along_the_way_of_the_solver()
    {
        // Every eleventh question is enough of a sample here; the name tells which one failed.
        foreach (
            var question in QuestionFile.Read(Project.QuestionsOf(GameRules.All["exrittaiwarp"])).Where((_, i) => i % 11 == 0)
        )
        {
            var name = question.Text("name");
            using var play = new MazePlay<ExRittaiWarpController>("exrittaiwarp", question);
            play.Player.Solve();
            Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1), name);
        }
    }

    /// <summary>Mazes between semicolons, their lines between slashes; open ground is a dot.</summary>
    private static JsonMap Question(string mazes)
    {
        var question = new JsonMap();
        // Zip ends with the shorter side, so a text of three parts sets the first three keys only.
        // The dot becomes the blank that stands for open ground.
        foreach (var (key, maze) in ExRittaiWarpStage.Keys.Zip(mazes.Split(';')))
            question[key] = maze.Replace('.', ' ').Split('/').ToList<object?>();
        return question;
    }
}
