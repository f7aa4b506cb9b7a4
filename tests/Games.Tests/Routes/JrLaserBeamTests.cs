/*
 * Tests the junior laser game, where curves are turned to lead the light to the goal. Board reads
 * a maze and Path follows its light; the rule cases compare where that path ends. The played tests
 * tap cells through the game's own Show, and check when the light vanishes and which animal comes
 * next.
 */
using Brelvox.Engine.Storage;
using Games.JrLaserBeam;
using Games.Kit;
using Games.Kit.Beams;

namespace Brelvox.Tests.Routes;

public class JrLaserBeamTests
{
    /// <summary>
    /// The light runs from cell 0 to the curve at 2, which blocks it in pose 3. The curve at cell 3
    /// lies off the light.
    /// </summary>
    private const string Corner = """["s0,.,h3", "h0,.,g"]""";

    /// <param name="ends">Where the light ends for the curves 0 to 3, measured from the curve.</param>
    [Theory]
    [InlineData("""[".,.,g", "s0,h#,.", ".,.,."]""", "0,-300 0,300 -20,0 -20,0")]
    [InlineData("""[".,s1,g", ".,h#,.", ".,.,."]""", "0,20 -300,0 300,0 0,20")]
    [InlineData("""[".,.,g", ".,h#,s2", ".,.,."]""", "20,0 20,0 0,300 0,-300")]
    [InlineData("""[".,.,g", ".,h#,.", ".,s3,."]""", "-300,0 0,-20 0,-20 300,0")]
    public void A_curve_bends_or_stops_the_light(string maze, string ends)
    {
        var points = "0123"
            .Select(pose => Board(maze.Replace('#', pose)))
            .Select(board => Path(board).Points(new(board.Grid))[^1]);
        Assert.Equal(ends, string.Join(' ', points.Select(end => $"{(int)MathF.Round(end.X)},{(int)MathF.Round(end.Y)}")));
    }

    /// <summary>
    /// An h without a digit has pose 0. The light passes cells 2, 5, 3 and 0 and comes back to the
    /// source at 1.
    /// </summary>
    [Fact]
    public void A_closed_circuit_ends() => Assert.Equal(BeamEnd.Loop, Path(Board("""["h3,s0,h", "h2,.,h1", "g,.,."]""")).End);

    [Theory]
    [InlineData("""["s,g"]""")]
    [InlineData("""["s4,g"]""")]
    [InlineData("""["s0,.", "g"]""")]
    public void Says_what_cannot_be_read(string maze) => Assert.Throws<FormatException>(() => Board(maze));

    [Fact]
    public void Only_a_tap_on_the_light_takes_it_away_and_blocks_the_next()
    {
        using var play = new MazePlay<JrLaserBeamController>("jrlaserbeam", Corner);
        play.Wait(1);
        var beam = play.Game.tilesField.GetBelow<Beam>()!;
        Tap(play, 3);
        Assert.Equal((1, 2), (play.Game.Board[3], beam.Points.Count));
        // Cell 1 is empty but on the light, so this tap removes the beam. The next tap on the
        // curve at 3 then does nothing until the light is back.
        Tap(play, 1);
        Tap(play, 3);
        Assert.Equal((1, 0), (play.Game.Board[3], beam.Points.Count));
        play.Wait(1);
        Assert.Equal(2, beam.Points.Count);
    }

    [Fact]
    public void Only_a_solved_question_brings_the_next_animal_and_the_sixth_is_the_first()
    {
        using var play = new MazePlay<JrLaserBeamController>("jrlaserbeam", Corner);
        play.Game.Restart();
        play.Game.Skip();
        // Select is lazy, so the six questions are played when Join reads the names, and this must
        // happen while the play is open. Each name is taken before its question is solved.
        var animals = Enumerable
            .Range(0, 6)
            .Select(_ =>
            {
                var animal = play.Game.charNum;
                play.Player.Solve();
                play.Wait(3);
                return animal;
            });
        Assert.Equal("Giraffe Kangaroo Owl Pangolin Squirrel Giraffe", string.Join(' ', animals));
    }

    private static BeamPath Path(JrLaserBeamBoard board) => board.Path(board.Laser);

    private static JrLaserBeamBoard Board(string maze) => new(Json.TryParseMap($$"""{"maze": {{maze}}}""")!);

    private static void Tap(MazePlay<JrLaserBeamController> play, int cell) =>
        play.Player.Make(((IPlaysMoves)play.Game).Show($"{cell}").Single());
}
