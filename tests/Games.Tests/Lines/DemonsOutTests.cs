/*
 * Checks the fence puzzle from its geometry up to the finished game. A right answer is a single
 * loop with the animals inside and the wolves outside, none of them touching a fence. Field writes
 * posts and creatures into the row texts that the board reads, and Fences turns stroke texts into
 * lines, so the rule tests need no game. FencePlay puts the same field into a running game and
 * draws with the finger. Places mean the same cells in both.
 */
using System.Numerics;
using Games.DemonsOut;
using Games.Kit.Dots;

namespace Brelvox.Tests.Lines;

public class DemonsOutTests
{
    // A frame of four posts, one post in its middle and one beside it. Places count from the first post.
    private const string Posts = "0,0 8,0 4,4 12,4 0,8 8,8",
        Frame = "0,0>8,0>8,8>0,8>0,0";

    /// <summary>
    /// The bow tie uses each post twice, as a loop should, but its diagonals cross at 4,4. In the
    /// last case no fences cross: the corner at 4,4 lies on the fence from 0,0 to 8,8.
    /// </summary>
    [Theory]
    [InlineData("one loop", Frame, true)]
    [InlineData("a gap", "0,0>8,0>8,8>0,8", false)]
    [InlineData("a fork", Frame + " 8,0>12,4", false)]
    [InlineData("two loops", "0,0>4,4>0,8>0,0 8,0>12,4>8,8>8,0", false)]
    [InlineData("a bow tie", "0,0>8,8>8,0>0,8>0,0", false)]
    [InlineData("a corner on the middle of a fence", "0,0>8,8>8,0>4,4>0,8>0,0", false)]
    public void Knows_a_loop(string rule, string fences, bool isValid) =>
        Assert.Equal((rule, isValid), (rule, new DemonsOutBoard(Field("2,1", "")).IsValidInput(Fences(fences))));

    /// <summary>
    /// Rows count downwards. The wolf at 3,2 is about 0.71 cells from the line x = y and is clear
    /// of it; the one at 4,1 is about 0.32 cells from the line x = 3y and touches it. The same
    /// place is too close for an animal as well.
    /// </summary>
    [Theory]
    [InlineData("an animal in the dent is outside", "0,0>8,0>4,4>8,8>0,8>0,0", "7,4", "", false)]
    [InlineData("a wolf in the dent is too", "0,0>8,0>4,4>8,8>0,8>0,0", "2,4", "7,4", true)]
    [InlineData("a wolf beside a diagonal doesn't touch it", "0,0>8,8>0,8>0,0", "1,6", "3,2", true)]
    [InlineData("beside a flatter fence it does", "0,0>12,4>8,8>0,8>0,0", "1,6", "4,1", false)]
    [InlineData("an animal that only touches is not inside", "0,0>12,4>8,8>0,8>0,0", "4,1", "", false)]
    public void Judges(string rule, string fences, string animals, string wolves, bool isRight) =>
        Assert.Equal((rule, isRight), (rule, new DemonsOutBoard(Field(animals, wolves)).IsAnswerCorrect(Fences(fences))));

    /// <summary>
    /// Here the right answer is the zero vector itself, so zero can't be used to mean that there is
    /// no crossing.
    /// </summary>
    [Fact]
    public void Fences_cross_in_the_very_middle_of_the_field_too() =>
        Assert.Equal(Vector2.Zero, DemonsOutUtils.FindIntersection((new(-1, -1), new(1, 1)), (new(-1, 1), new(1, -1))));

    /// <summary>
    /// A hint needs one fence whose removal leaves a right answer. Two spare fences give none,
    /// since taking either leaves the other. In the last case a loop would remain, but the animal
    /// at 1,4 is outside it. No hint prints as an empty text.
    /// </summary>
    [Theory]
    [InlineData(Frame + " 8,0>12,4", "(8,0>12,4, B)")]
    [InlineData(Frame + " 0,0>8,8", "(0,0>8,8, A)")]
    [InlineData(Frame + " 0,0>4,4>0,8", "")]
    [InlineData(Frame + " 8,0>12,4 0,0>4,4", "")]
    [InlineData("8,0>12,4>8,8>8,0>0,0", "")]
    public void The_eraser_shows_only_where_it_wins(string fences, string hint) =>
        Assert.Equal(hint, $"{new DemonsOutBoard(Field("1,4", "")).FindExcessLine(Fences(fences))}");

    /// <summary>
    /// Moods are listed animals first, then wolves. In the first case the animal at 1,4 is inside
    /// and idles, the one at 7,4 is left out and loses, and the wolf wins.
    /// </summary>
    [Theory]
    [InlineData("no wolf is inside", "0,0>4,4>0,8>0,0", "1,4 7,4", "10,4", "Idle Lose Win")]
    [InlineData("a wolf is inside, alone", "8,0>12,4>8,8>8,0", "1,4", "4,1 10,4", "Lose Win Idle")]
    [InlineData("a wolf is inside with some", "0,0>8,0>8,8>0,8>0,0", "1,4 10,4", "4,1 12,7", "Lose Lose Win Win")]
    [InlineData("a wolf is inside with all", "0,0>8,0>8,8>0,8>0,0", "1,4", "4,1 12,7", "Lose Win Idle")]
    public void A_wrong_loop_is_acted_out_until_it_is_opened(
        string rule,
        string loop,
        string animals,
        string wolves,
        string moods
    )
    {
        using var play = new FencePlay(animals, wolves);
        string Moods() => string.Join(' ', play.Game.Pasture.Creatures.Values.Select(creature => creature.lastPlayedAnim));
        Assert.False(play.Do("stroke " + loop.Replace('>', ' ')).IsWon);
        Assert.Equal((rule, moods), (rule, Moods()));
        // Every loop above has a fence through 0,6 or 8,6 or both, so these taps open each of
        // them.
        play.Do("tap 0,6; tap 8,6");
        Assert.DoesNotMatch("Win|Lose", Moods());
    }

    /// <summary>
    /// The animal at 4,0 blocks the fence from 0,0 to 8,0. The stroke therefore still hangs at 0,0
    /// when it reaches 4,4, and the one fence drawn starts there.
    /// </summary>
    [Fact]
    public void No_fence_runs_through_a_creature_and_the_stroke_stays_at_its_post()
    {
        using var play = new FencePlay("4,0", "");
        play.Do("stroke 0,0 8,0 4,4");
        Assert.Equal(Fences("0,0>4,4"), play.Game.dictConnections.Keys);
    }

    /// <summary>
    /// The stroke closes the frame and adds a spare fence from 0,0 to 4,4. Taking that one off
    /// wins, so the eraser appears, and 2,2 is the middle of the fence.
    /// </summary>
    [Fact]
    public void A_tap_below_the_eraser_wins()
    {
        using var play = new FencePlay("1,4", "");
        Assert.True(play.Do("stroke 0,0 8,0 8,8 0,8 0,0 4,4").Game.Pasture.tutorialEraser.IsShown);
        Assert.True(play.Do("tap 2,2").IsWon);
    }

    /// <summary>
    /// One fence from 0,0 to 0,8 is enough to win, so the other three sides stand from the
    /// beginning. The finger that shows the move goes away at the first press.
    /// </summary>
    [Fact]
    public void The_tutorial_leaves_one_fence_to_draw()
    {
        using var play = new FencePlay("2,4", "", "0,0 8,2 8,6 0,8", sortingnum: 1);
        var finger = play.Game.Pasture.tutorialDrag.Node;
        Assert.True(finger.ActiveSelf);
        Assert.False(play.Do("press 0,0").Game.Pasture.tutorialDrag.Node.ActiveSelf);
        Assert.True(play.Do("move 0,8; lift").IsWon);
    }

    private static List<DotLine> Fences(string strokes) =>
        [.. strokes.Split(' ').Select(Stroke.Parse).SelectMany(dots => dots.Zip(dots[1..], (a, b) => new DotLine(a, b)))];

    private static List<string> Field(string animals, string wolves, string posts = Posts)
    {
        string[] kinds = ["", posts, animals, wolves, "15,11"];
        // A cell's code is the index of the first list that names its place, so 4,1 among the
        // wolves gives 3. FindIndex returns -1 for a place in no list, which Max turns into 0.
        int Code(int x, int y) => Math.Max(0, Array.FindIndex(kinds, kind => kind.Split(' ').Contains($"{x},{y}")));
        return [.. Enumerable.Range(0, 12).Select(y => string.Join(',', Enumerable.Range(0, 16).Select(x => Code(x, y))))];
    }

    /// <summary>
    /// The default sortingnum of 2 keeps the tutorial and its ready-made fences out of the other
    /// tests.
    /// </summary>
    private sealed class FencePlay(string animals, string wolves, string posts = Posts, int sortingnum = 2)
        : StrokePlay<DemonsOutController>(
            "demonsout",
            $"\"data\": [\"{string.Join("\", \"", Field(animals, wolves, posts))}\"]",
            sortingnum,
            seconds: 1000
        )
    {
        /// <summary>
        /// StrokePlay has already turned the rows upwards, so the steps only need scaling by the
        /// cell size from the corner cell.
        /// </summary>
        protected override Vector2 OnCanvas(Vector2 steps) =>
            Game.Pen!.Node.ToCanvas(Game.Board.At(default) + steps * Game.Board.Size.Cells.Cell);
    }
}
