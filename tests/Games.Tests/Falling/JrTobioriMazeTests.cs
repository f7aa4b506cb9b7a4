/*
 * Checks the rules of the bird maze through its solver and the bird's flight, sound and pads
 * through running play. Solver cases hand a maze to HandMade.Solution and expect the moves or
 * "none". The play tests share one maze in which a step to the left ends in a nest.
 */
using Games.JrTobioriMaze;

namespace Brelvox.Tests.Falling;

public class JrTobioriMazeTests
{
    private const string Nest = """["., s_, .", "r|, ., g"]""";

    /// <summary>
    /// In the first case a step right from 0 finds no floor on 1 and drops to 4, whose floor holds;
    /// the next step drops from 5 to the goal on 8. Only the cell where a fall ends counts, so
    /// goals and nests passed on the way do nothing.
    /// </summary>
    [Theory]
    [InlineData("it drops to the first floor", """["s_,.,._", "._,._,.", ".,.,g"]""", "Right Right")]
    [InlineData("a fall through the goal counts for nothing", """["s_,g", ".,."]""", "none")]
    [InlineData("nor one through a nest", """["s_,r", ".,g"]""", "Right")]
    [InlineData("a nest ends the way", """["s,r,g"]""", "none")]
    [InlineData("unless it is the goal", """["S,RG"]""", "Right")]
    [InlineData("a wall bars the way to the right", """["s|,g"]""", "none")]
    [InlineData("and to the left", """["g|,s"]""", "none")]
    [InlineData("a block does not", """["s,b,g"]""", "Right Right")]
    [InlineData("rows don't wrap, and long ones are cut", """["._,s_", "g,.,g"]""", "none")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("jrtobiorimaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void The_bird_brings_the_walker_back_and_no_press_counts_meanwhile()
    {
        using var play = new MazePlay<JrTobioriMazeController>("jrtobiorimaze", Nest);
        var walker = play.Game.Node.GetBelow<JrTobioriMazePlayer>()!.Node;
        var start = walker.Anchored;
        // The walker steps from 1 to 0 and falls into the nest on 3.
        play.Press("left", pause: 1.3f);
        Assert.Equal(CarrierBird.State.WithPlayer, play.Game.Node.GetBelow<JrTobioriMazeBird>()!.state);
        // If this press counted, the walker would drop from 2 to the goal on 5 instead of
        // returning to 1.
        play.Press("right", pause: 1.5f);
        Assert.Equal((1, start, true), (play.Game.Board.playerPos, walker.Anchored, play.Game.IsReady));
    }

    [Fact]
    public void A_restart_in_mid_flight_ends_the_song_of_the_bird()
    {
        using var play = new MazePlay<JrTobioriMazeController>("jrtobiorimaze", Nest);
        var audio = AudioManager.Instance!;
        play.Press("left");
        Assert.True(audio.IsPlayingLoopSE());
        play.Game.Restart();
        play.Wait(1);
        Assert.False(audio.IsPlayingLoopSE());
    }

    [Fact]
    public void The_pads_beat_until_the_first_press_and_never_again()
    {
        using var play = new MazePlay<JrTobioriMazeController>("jrtobiorimaze", Nest);
        // The zoom changes while the pads beat, so a single frame could miss the peak. Each call
        // also moves the game on by 40 steps.
        float Largest() =>
            Enumerable
                .Range(0, 40)
                .Max(_ =>
                {
                    play.Player.Steps(1);
                    return play.Game.buttons.Max(button => button.Zoom);
                });
        Assert.True(Largest() > 1.4f);
        play.Press("left", pause: 0.1f);
        play.Game.Restart();
        play.Wait(1);
        Assert.Equal(1, Largest(), 0.001f);
    }
}
