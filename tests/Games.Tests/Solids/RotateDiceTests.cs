/*
 * Checks a game in which a die rolls along a path and the child names the number that ends up on
 * the ground. The three digits of initPos are the top, front and right side, and opposite sides
 * add up to 7. Solutions are compared first, then a running game is tapped, and at last a question
 * is spoilt to see that the old board falls silent.
 */
using Games.RotateDice;

namespace Brelvox.Tests.Solids;

public class RotateDiceTests
{
    /// <summary>
    /// For "RRB" from 123, two rolls to the right bring 1 to the ground and leave 5 at the back, so
    /// the last roll lays 5 down. With pairs the answer is the lower number of 5 and 2. An unknown
    /// letter rolls to the front, and a fourth digit is ignored.
    /// </summary>
    [Theory]
    [InlineData("", "123", "false", "6")]
    [InlineData("R", "123", "false", "3")]
    [InlineData("R", "132", "false", "2")]
    [InlineData("L", "123", "false", "4")]
    [InlineData("?", "123", "false", "2")]
    [InlineData("RL", "123", "false", "6")]
    [InlineData("RRB", "1239", "0", "5")]
    [InlineData("RRB", "123", "\"True\"", "2")]
    public void The_answer_is_the_number_that_lies_on_the_goal_or_its_pair(
        string instructions,
        string initPos,
        string pairs,
        string solution
    ) => Assert.Equal(solution, HandMade.Solution("rotatedice", $"{{{Keys(instructions, initPos, pairs)}}}"));

    /// <summary>
    /// In turn: too few digits, two opposite sides, a digit twice, a digit above 6, and two values
    /// for pairs that are neither true nor false.
    /// </summary>
    [Theory]
    [InlineData("12", "true")]
    [InlineData("163", "true")]
    [InlineData("113", "true")]
    [InlineData("128", "true")]
    [InlineData("123", "null")]
    [InlineData("123", "\"perhaps\"")]
    public void Says_what_cannot_be_read(string initPos, string pairs) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("rotatedice", $"{{{Keys("R", initPos, pairs)}}}"));

    /// <summary>
    /// 123 and 132 are mirror images, so no turn leads from one to the other and the numbers
    /// themselves must be laid out differently.
    /// </summary>
    [Theory]
    [InlineData("123")]
    [InlineData("132")]
    public void A_die_of_either_hand_shows_top_front_and_right_where_the_question_says(string initPos)
    {
        using var play = new SolidPlay<RotateDiceController>("rotatedice", Keys("R", initPos, "false"));
        var seen = initPos.Select(digit => play.Seen(play.Game.Node.GetBelow<DiceView>()!.Faces[digit - '0'].Node)).ToList();
        Assert.True(seen[0].Y > seen[1].Y && seen[0].Y > seen[2].Y);
        Assert.True(seen[1].X < seen[0].X && seen[0].X < seen[2].X);
    }

    [Theory]
    [InlineData("false", "5 2", "Correct 5")]
    [InlineData("false", "2 5", "Incorrect 2")]
    [InlineData("true", "2 1", "Correct 2")]
    public void The_first_tap_is_the_answer_and_only_the_side_on_the_goal_stays(string pairs, string taps, string answer)
    {
        using var play = new SolidPlay<RotateDiceController>("rotatedice", Keys("RRB", "123", pairs));
        play.Press(taps, pause: 0);
        play.WaitForAnswer();
        play.Wait(0.2f);
        Assert.Equal([answer], play.Answers);
        // Even when 2 is the right answer for the pair, the side left on show is 5, the one that
        // truly lies on the goal.
        var (number, face) = Assert.Single(play.Game.Node.GetBelow<DiceView>()!.Faces, face => face.Value.Alpha > 0);
        Assert.Equal(5, number);
        // Two steps right and one back from the start lead to the tile (2, 1).
        Assert.True((face.Node.WorldPosition - play.Game.Island.Tiles[new(2, 1)].Node.WorldPosition).Length() < 0.05f);
    }

    [Fact]
    public void The_old_board_cannot_answer_a_question_that_could_not_be_read()
    {
        var play = new SolidPlay<RotateDiceController>("rotatedice", Keys("R", "123", "false"));
        // Opposite or equal digits cannot be read, so the restart fails. A 3 would have been right
        // on the old board and must not be handed in.
        play.Game.GetQuestionInfo().question["initPos"] = "111";
        play.Game.Restart();
        play.Press("3", pause: 3);
        play.Player.End();
        Assert.Empty(play.Answers);
        Assert.Contains("cannot be read", Assert.Single(play.Player.Faults));
    }

    /// <summary>
    /// The value for pairs goes in without quotes, so that a test can pass a boolean, a number,
    /// null or a quoted string.
    /// </summary>
    private static string Keys(string instructions, string initPos, string pairs) =>
        $$""" "instructions": "{{instructions}}", "initPos": "{{initPos}}", "is_family_choices": {{pairs}} """;
}
