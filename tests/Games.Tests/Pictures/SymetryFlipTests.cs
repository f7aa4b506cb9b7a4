/*
 * Tests the game of mirroring a figure at a pole that can stand in eight positions, counted
 * clockwise from 0 at the top. The first tests work on figures and questions alone; the others
 * press buttons in a play and check the pole, the undo and the score. Their questions come from
 * Keys, which computes the target by making the right flips itself. The number passed to Press is
 * a waiting time, chosen so that the animation is over or the answer is in.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using DataController;
using Games.SymetryFlip;

namespace Brelvox.Tests.Pictures;

public class SymetryFlipTests
{
    private const string Qtype = "symetryflip";
    /// <summary>
    /// No line of the pole is a mirror line of this figure, so a first flip changes it at each
    /// position.
    /// </summary>
    private const string Lopsided = "6f.. .ffc .f3f ..c.";

    /// <summary>
    /// Rows are parted by a space. Pole 0 keeps the upper row of 6f f. and mirrors it downwards,
    /// giving 6f 3f; pole 2 keeps the right column. In the case 0 1, the first flip gives f. f. and
    /// the second keeps the lower left that was just filled, giving ff f., although pole 1 alone
    /// keeps the upper right.
    /// </summary>
    [Theory]
    [InlineData("6f f.", "0", "6f 3f")]
    [InlineData("6f f.", "2", "ff ..")]
    [InlineData("6f f.", "6", "6c ff")]
    [InlineData(".6 ..", "3", ".f ..")]
    [InlineData("f. ..", "3", ".. ..")]
    [InlineData("f. ..", "7", "f. .f")]
    [InlineData("f. ..", "1", "f. ..")]
    [InlineData("f. ..", "0 1", "ff f.")]
    public void A_flip_keeps_one_side_and_the_next_keeps_the_side_that_was_filled(string figure, string poles, string expected)
    {
        var flipped = FlipFigure.Read(figure.Split(' ')).After(poles.Split(' ').Select(index => new Pole(int.Parse(index))));
        Assert.Equal(expected, string.Join(' ', flipped.Write(2)));
    }

    /// <summary>
    /// At sortingnum 5 one turn moves the pole two positions, so 0 reaches 6 in one step but never
    /// 3. At 6 and 60 a turn is one position. From 0 to 7 the way back is one step, the way forward
    /// would be seven.
    /// </summary>
    [Theory]
    [InlineData(6, 1, "3", "Clockwise Clockwise Flip")]
    [InlineData(5, 0, "6", "Anticlockwise Flip")]
    [InlineData(5, 1, "7", "Anticlockwise Flip")]
    [InlineData(5, 0, "3", "none")]
    [InlineData(60, 0, "7,0", "Anticlockwise Flip Clockwise Flip")]
    public void The_pole_goes_the_short_way_in_steps_that_fit_the_difficulty(
        int sortingnum,
        int start,
        string answer,
        string solution
    ) => Assert.Equal(solution, HandMade.Solution(Qtype, $"{{{Keys(start, answer, sortingnum)}}}"));

    /// <summary>
    /// Eight positions make 45 degrees each, so 0 and 1 are 45 degrees apart and 0 and 2 are 90.
    /// </summary>
    [Theory]
    [InlineData("0,1", false)]
    [InlineData("0,2", true)]
    public void Flips_at_right_angles_make_an_unfair_question_since_their_order_cannot_be_seen(string answer, bool isUnfair) =>
        Assert.Equal(isUnfair, new SymetryFlipRules().Check(Json.TryParseMap($"{{{Keys(0, answer)}}}")!).Any());

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_wrong_flip_the_pole_waits_for_the_undo(bool isAutomatic)
    {
        using var play = new SolidPlay<SymetryFlipController>(Qtype, Keys(0, "3"));
        play.Game.isUsingAutoUndo = isAutomatic;
        // The pole is at 0 and the answer is 3, so this flip is wrong. With automatic undo it has
        // been taken back after three seconds, and the later undo click finds nothing to do but
        // must not lock the pole.
        play.Press("flip", 3);
        Assert.Equal(isAutomatic, play.Game.CanTurn);
        play.Game.OnClickUndo();
        play.Wait(1);
        Assert.True(play.Game.CanTurn);
    }

    [Fact]
    public void A_name_is_only_looked_up() =>
        Assert.Throws<FormatException>(() => HandMade.Solution(Qtype, """{"name": "../texts"}"""));

    [Fact]
    public void The_clockwise_button_turns_the_solid_side_from_above_to_the_right()
    {
        // The low sortingnum makes one turn worth two positions, from 0 to 2, which is a quarter
        // circle.
        using var play = new SolidPlay<SymetryFlipController>(Qtype, Keys(0, "2", sortingnum: 1));
        play.Press("clockwise", 0.7f);
        var side = play.Game.Node.Find("solid side")!;
        // The side's own up direction is taken to the canvas and compared with right; 0.999 allows
        // for less than three degrees of error.
        Assert.True(
            Vector2.Dot(Vector2.Normalize(side.ToCanvas(Vector2.UnitY * 100) - side.CanvasCentre), Vector2.UnitX) > 0.999f
        );
    }

    /// <summary>
    /// One turn back from 0 is 7, which lies on the same line as the answer 3 but on the other
    /// side. On the normal stage the pole stays at 7 and needs four turns to reach 3; in the
    /// dungeon three are enough, as it is back at its start 0.
    /// </summary>
    [Theory]
    [InlineData(Stage.normal, "clockwise clockwise clockwise clockwise flip")]
    [InlineData(Stage.dungeon, "clockwise clockwise clockwise flip")]
    public void After_the_wrong_side_of_the_right_line_the_child_goes_on(Stage stage, string then)
    {
        using var play = new SolidPlay<SymetryFlipController>(Qtype, Keys(0, "3"), stage: stage);
        play.Press("anticlockwise flip", 2.2f);
        Assert.Equal(0, play.Player.Right + play.Player.Wrong);
        play.Press(then, 1.2f);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void Undo_gives_the_flip_back_and_leaves_the_pole()
    {
        using var play = new SolidPlay<SymetryFlipController>(Qtype, Keys(0, "1,2"));
        // The undo comes while the pole is at 0, after the flip made at 1. The next turn must lead
        // to 1 and the one after to 2; if the undo also moved the pole back to 1, these flips
        // would be at 2 and 3.
        play.Press("clockwise flip anticlockwise undo clockwise flip clockwise flip", 1.2f);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void Between_two_flips_the_buttons_are_free_and_the_play_can_end()
    {
        using var play = new SolidPlay<SymetryFlipController>(Qtype, Keys(0, "0,1"), seconds: 5);
        // This is only the first of two flips, so the question stays open and the time limit of
        // five seconds has to end the play.
        play.Press("flip", 1.2f);
        Assert.True(play.Player.OffersButtons);
        play.Wait(6);
        Assert.True(play.Player.IsOver);
        Assert.False(Engine.Objects.World.Current.Scene.GetBelow<Core.GameModel>()!.IsAnswering);
    }

    [Fact]
    public void With_its_sides_exchanged_the_opposite_position_becomes_the_right_one()
    {
        // Positions 7 and 3 are four apart and so lie opposite each other. After the exchange the
        // flip at 7 counts as one at 3, without a turn.
        using var play = new SolidPlay<SymetryFlipController>(Qtype, Keys(7, "3"));
        play.Game.SetRotatorFlipPole();
        play.Press("flip", 2.2f);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void A_question_that_is_ended_from_outside_counts_once()
    {
        using var play = new SolidPlay<SymetryFlipController>(Qtype, Keys(0, "3"));
        // The second call must not score again, even when the play runs on for five seconds.
        play.Game.OnFinished();
        play.Game.OnFinished();
        play.Wait(5);
        Assert.Equal(1, play.Player.Right);
    }

    /// <summary>
    /// The answer is a list parted by commas without spaces, pasted into the JSON as it is and also
    /// split to compute the target. The default sortingnum gives turns of one position, which the
    /// presses in the tests count on.
    /// </summary>
    private static string Keys(int start, string answer, int sortingnum = 30)
    {
        var target = FlipFigure.Read(Lopsided.Split(' ')).After(answer.Split(',').Select(index => new Pole(int.Parse(index))));
        static string Rows(IEnumerable<string> rows) => Json.Write(rows.ToList<object?>());
        return $$"""
            "sortingnum": {{sortingnum}},
            "recipe": {"start": {{start}}, "correctIndex": [{{answer}}], "figure": {{Rows(
                Lopsided.Split(' ')
            )}}, "target": {{Rows(target.Write(4))}} }
            """;
    }
}
