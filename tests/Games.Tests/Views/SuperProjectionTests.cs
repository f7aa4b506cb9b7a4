/*
 * Tests the puzzle in which a figure of cubes has to fly through the hole in one of two walls. The
 * geometry is checked on puzzles built from hand-written JSON, the rest on the running game, by
 * strokes and by comparing places on the canvas. Question and Play both take their text from Keys,
 * so a puzzle and a played game can be made of the same wall and cubes and held against each
 * other.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;
using Games.SuperProjection;

namespace Brelvox.Tests.Views;

public class SuperProjectionTests
{
    private const string Qtype = "superprojection";

    // Three cubes on the floor, and one on the far left of them.
    private const string Corner = """[["1,1", "1,0"], ["1,0", "0,0"]]""";

    /// <summary>
    /// Cubes are listed in layers from the floor up, and the outline is centred: in a wall of five,
    /// one column lands in column 2 and two layers in rows 1 and 2. An odd gap is rounded down, so
    /// one column in a wall of four is column 1, but on the left wall two columns in five become 2
    /// and 3. Corner shows the mirroring: its tall column is 2 on the left and 1 on the right.
    /// </summary>
    [Theory]
    [InlineData(5, false, """[["1"], ["1"]]""", "21 22")]
    [InlineData(4, false, """[["1"], ["1"], ["1"]]""", "10 11 12")]
    [InlineData(6, false, """[["1,0,1", "1,0,0"]]""", "12 32")]
    [InlineData(5, true, """[["0,1,1", "1,0,0"]]""", "22 32")]
    [InlineData(4, true, Corner, "11 21 22")]
    [InlineData(4, false, Corner, "11 12 21")]
    public void The_true_hole_is_the_outline_in_the_middle_of_the_wall(int size, bool isLeft, string cubes, string columnsAndRows)
    {
        var wall = string.Join(' ', Enumerable.Repeat(new string('1', size), size));
        var puzzle = new SuperProjectionPuzzle(Question(isLeft, wall, cubes));
        Assert.Equal(
            columnsAndRows,
            string.Join(' ', puzzle.HoleOf(puzzle.Answer).Cells.Order().Select(cell => $"{cell.Column}{cell.Row}"))
        );
        Assert.Empty(puzzle.Blocked(puzzle.Answer));
    }

    /// <summary>
    /// The wall text runs from the top row down, 0 being a hole, and belongs to the wall that is
    /// not the answer. "1101 1001" in the middle opens cells 22, 11 and 21, the figure's left
    /// outline, so it is unfair there. "1011 1001" is the right outline and harmless on the left.
    /// The last case is the right outline moved one cell left and down, which must be found too.
    /// </summary>
    [Theory]
    [InlineData(false, "1111 1101 1001 1111", true)]
    [InlineData(false, "1111 1011 1001 1111", false)]
    [InlineData(true, "1111 1011 1001 1111", true)]
    [InlineData(true, "1111 1111 0111 0011", true)]
    public void A_fake_hole_is_written_as_it_is_seen_and_must_not_fit_anywhere(bool isLeft, string wall, bool isUnfair) =>
        Assert.Equal(
            isUnfair,
            new SuperProjectionRules().Check(Question(isLeft, wall, Corner)).Any(fault => fault.Contains("could pass"))
        );

    /// <summary>
    /// In turn: three cubes across a wall of two, no cube at all, and a list with one level too
    /// few.
    /// </summary>
    [Theory]
    [InlineData("""[["1,1,1"]]""")]
    [InlineData("""[["0"]]""")]
    [InlineData("""["1"]""")]
    public void Says_what_cannot_be_read(string cubes) =>
        Assert.Throws<FormatException>(() => new SuperProjectionPuzzle(Question(true, "11 11", cubes)));

    [Theory]
    [InlineData(WallSide.Left)]
    [InlineData(WallSide.Right)]
    public void On_the_screen_each_cube_flies_at_its_own_place_in_the_wall(WallSide side)
    {
        using var play = Play();
        var (court, puzzle) = (play.Game.Court, new SuperProjectionPuzzle(Question(true, "1111 1101 1001 1111", Corner)));
        var way = WallCourt.WayTo(side);
        Assert.Equal(side == WallSide.Left, play.Seen(court[side].Node).X < play.Seen(play.Game.Blocks.Node).X);
        Assert.All(
            puzzle.Figure.Cubes,
            cube =>
            {
                // Subtracting the part of start that already lies along way brings near and far
                // cubes to the same plane, so that their place in the wall is what gets compared.
                var start = cube.Centre * court.BaseLength;
                var arrival = court.Space.ToCanvas(start + way * (WallCourt.DistanceToBlocks - Vector3.Dot(start, way)));
                // The middle of four columns lies at 1.5, so column 0 is looked up at -1.5 and
                // column 3 at 1.5.
                var (column, row) = puzzle.CellOf(cube, side);
                Assert.True(
                    Vector2.Distance(arrival, play.Seen(court[side].Node, new Vector3(column - 1.5f, row - 1.5f, 0))) < 1
                );
            }
        );
    }

    /// <summary>
    /// The points are offsets from where the finger goes down, and the answer is on the left. A
    /// slow drag of 150 is too short and one of 200 is enough; where it ends decides, so -150
    /// followed by 200 answers to the right. A flick of 100 counts at once, but not when the first
    /// piece of the stroke is just 30.
    /// </summary>
    [Theory]
    [InlineData(0.5f, new float[] { -150 }, "")]
    [InlineData(0.5f, new float[] { -200 }, "Correct")]
    [InlineData(0, new float[] { -100 }, "Correct")]
    [InlineData(0, new float[] { -30, -130 }, "")]
    [InlineData(1, new float[] { -150, 130 }, "")]
    [InlineData(1, new float[] { -150, 200 }, "Incorrect")]
    public void A_long_drag_or_a_flick_at_its_start_is_the_answer_and_the_cubes_come_back_to_rest(
        float seconds,
        float[] way,
        string answer
    )
    {
        using var play = Play();
        var rest = play.Game.Blocks.Node.Position;
        play.Make(Gesture.Stroke(seconds, [Vector2.Zero, .. way.Select(x => new Vector2(x, 0))]));
        play.Wait(3);
        Assert.Equal(answer, string.Concat(play.Answers));
        Assert.Equal(rest, play.Game.Blocks.Node.Position);
    }

    [Fact]
    public void For_the_left_hand_the_walls_change_sides_with_the_partner()
    {
        var question = Question(true, "1111 1101 1001 1111", Corner);
        // Play has no setting for the hand, so the player is made directly here and has to be
        // ended by hand.
        var player = new TestPlayer(Qtype, [question], Stage.normal, isLefty: true, windowAspect: 16 / 9f);
        var game = (SuperProjectionController)player.Game;
        var court = game.Court.Space.Node;
        Assert.True(game.Screen.Side.CanvasCentre.X < court.ToCanvas(court.Box.Min).X);
        player.End();
    }

    private static SolidPlay<SuperProjectionController> Play() => new(Qtype, Keys(true, "1111 1101 1001 1111", Corner));

    private static JsonMap Question(bool isLeft, string wall, string cubes) =>
        Json.TryParseMap($$"""{"sortingnum": 2, "name": "by hand", {{Keys(isLeft, wall, cubes)}}}""")!;

    /// <summary>
    /// Returns bare keys without the outer braces, so that Question can add its own keys around
    /// them. Each row is split by commas on the way: "1101" becomes "1,1,0,1".
    /// </summary>
    private static string Keys(bool isLeft, string wall, string cubes)
    {
        var rows = wall.Split(' ').Select(row => (object?)string.Join(',', row.ToCharArray())).ToList();
        return $""" "is_answer_left": {Json.Write(isLeft)}, "fakepanel": {Json.Write(rows)}, "cubes": {cubes} """;
    }
}
