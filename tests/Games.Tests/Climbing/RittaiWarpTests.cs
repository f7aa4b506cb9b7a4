/*
 * Checks warp pads in a played rittaiwarp game and on a bare body. Stages are rows of five cells,
 * numbered row by row from 0, so cell 18 is row 3, column 3. The last test lets the solver steer
 * the walker through a sample of the question file.
 */
using Brelvox.Questions;
using Games.Kit;
using Games.Rittai;

namespace Brelvox.Tests.Climbing;

public class RittaiWarpTests
{
    [Fact]
    public void Who_arrives_on_a_pad_stays_until_he_steps_off_and_on_again()
    {
        // The walk up meets a at cell 18 and comes out on A at cell 3, one block high. The wait
        // after it proves that arriving alone doesn't send him back.
        using var play = Play("G.XAX ..... ..... XXXaX .....");
        var body = play.Game.Player!.Body;
        play.Hold("right", 0.1f);
        play.Hold("up", 1);
        play.Wait(1);
        Assert.Equal((3, StageSpace.BlockHeight), (body.Cell, body.Position.Y));
        play.Hold("right", 0.3f);
        play.Hold("left", 0.25f);
        play.Wait(1);
        Assert.Equal((18, 0f), (body.Cell, body.Position.Y));
    }

    [Fact]
    public void Running_across_a_pad_leaves_the_next_one_alive()
    {
        // One held run uses both pairs: a at 18 leads to A at 14, then C at 4 leads to C at 10,
        // two cells below G.
        using var play = Play("G...C X...X C...A ...a. .....");
        play.Hold("right", 0.1f);
        play.Hold("up", 2);
        play.Wait(3);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void On_open_ground_the_rim_of_a_pad_warps_too()
    {
        var body = RittaiStage.Read(RittaiTests.Question("GA... ..... ...a. ..... .....")).NewBody();
        body.Place(new(3.4f, 0, -4));
        body.Move(new(0, 0, 1), seconds: 1);
        Assert.Equal(13, body.Touched);
    }

    [Fact]
    public void Holding_the_pads_leads_the_real_walker_along_the_way_of_the_solver()
    {
        foreach (var question in QuestionFile.Read(Project.QuestionsOf(GameRules.All["rittaiwarp"])).Where((_, i) => i % 7 == 0))
        {
            var name = question.Text("name");
            using var play = new MazePlay<RittaiWarpController>("rittaiwarp", question);
            play.Player.Solve();
            Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1), name);
        }
    }

    private static MazePlay<RittaiWarpController> Play(string rows) => new("rittaiwarp", RittaiTests.Question(rows));
}
