/*
 * Checks a game in which the child picks the piece that fills up a box of two by two columns.
 * LevelData turns lists of heights into cube figures, with the right piece first and the wrong
 * ones after it. The played tests ask Shown which card holds which piece, as the name "blocks"
 * marks the right one, and so do not rely on a fixed order.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.MakeCube;

namespace Brelvox.Tests.Solids;

public class MakeCubeTests
{
    /// <summary>
    /// Cubes are written as x, y and z with y upwards. Heights 2, 1, 1, 0 leave four of eight
    /// places free, two of them in the empty column: 101 and 111. Even with heights of 1 the box is
    /// two high, and a height of 3 raises it to three.
    /// </summary>
    [Theory]
    [InlineData("""["2,1", "1,0"]""", "101 110 011 111")]
    [InlineData("""["1,2", 2, 1]""", "010 111")]
    [InlineData("[1, 1, 1, 1]", "010 110 011 111")]
    [InlineData("[3, 3, 3, 1]", "111 121")]
    public void The_right_piece_is_what_the_box_lacks(string blocks, string cubes) =>
        Assert.Equal(cubes, Places(LevelData.Read(Question(blocks)).Pieces[0]));

    /// <summary>
    /// Read backwards, 2, 1, 0, 0 becomes 0, 0, 1, 2. Hanging from the top, the 1 fills 011 and the
    /// 2 fills 101 and 111.
    /// </summary>
    [Fact]
    public void A_wrong_piece_is_read_backwards_and_hangs_from_the_top() =>
        Assert.Equal("101 011 111", Places(LevelData.Read(Question("[2, 1, 1, 0]", "[2, 1, 0, 0]")).Pieces[1]));

    /// <summary>
    /// The added bar makes EndsWith compare the whole text, so an empty fault demands that nothing
    /// is reported. In the second case both pieces are two cubes in a row, which fit alike once
    /// turned.
    /// </summary>
    [Theory]
    [InlineData("[2, 1, 1, 0]", "[1, 1, 1, 1]", "")]
    [InlineData("[2, 2, 2, 0]", "[1, 1, 0, 0]", "2 right answers")]
    [InlineData("[0, 2, 2, 2]", "[1, 1, 1, 1]", "hides the top of a column")]
    public void The_check_finds_unfair_questions(string blocks, string fake, string fault) =>
        Assert.EndsWith($"|{fault}", "|" + string.Concat(new MakeCubeRules().Check(Question(blocks, fake))).Replace("has ", ""));

    [Theory]
    [InlineData("[]")]
    [InlineData("[2, 1, 1]")]
    [InlineData("""["2,x", "1,0"]""")]
    public void Says_what_cannot_be_read(string blocks) => Assert.Throws<FormatException>(() => LevelData.Read(Question(blocks)));

    [Fact]
    public void The_first_tap_is_the_answer_and_is_sent_as_its_slot()
    {
        using var play = new SolidPlay<MakeCubeController>("makecube", Keys("[2, 1, 1, 0]"));
        var status = play.Game.Shown[2].Name == "blocks" ? "Correct" : "Incorrect";
        play.Game.OnClickAnswerBtn(2);
        // A second tap on another card must not change or repeat the answer.
        play.Game.OnClickAnswerBtn(0);
        play.WaitForAnswer();
        Assert.Equal([$"{status} 2"], play.Answers);
    }

    [Fact]
    public void A_piece_starts_on_its_card_also_while_the_box_still_turns_in()
    {
        using var play = new SolidPlay<MakeCubeController>("makecube", Keys("[2, 1, 1, 0]"));
        play.Game.Restart();
        // Early enough that the box is still turning, which must not shift the place where the
        // piece starts.
        play.Wait(0.1f);
        play.Make(play.Game.Cards.Tap(0));
        play.Wait(0.3f);
        var piece = play.Game.Node.WithAllBelow().First(node => node.Name == "piece");
        Assert.True(Vector2.Distance(play.Seen(piece), play.Game.Cards[0].CanvasCentre) < 60);
    }

    [Fact]
    public void In_the_tutorial_only_the_right_card_answers()
    {
        using var play = new SolidPlay<MakeCubeController>("makecube", Keys("[2, 1, 1, 0]"));
        play.Game.IsTutorial = true;
        // The tutorial flag is set on a running game, so the question is started anew under it.
        play.Game.Restart();
        play.Game.OnStartedGame();
        Assert.False(play.Game.IsReady);
        play.Wait(2.5f);
        // False sorts before true, so the right card comes last and a wrong card that answered
        // would be noticed.
        foreach (var slot in Enumerable.Range(0, 3).OrderBy(slot => play.Game.Shown[slot].Name == "blocks").ToList())
            play.Make(play.Game.Cards.Tap(slot));
        play.WaitForAnswer();
        Assert.StartsWith("Correct", Assert.Single(play.Answers));
    }

    /// <summary>
    /// Joins the digits without a separator and keeps the figure's order, so the expected strings
    /// depend on both.
    /// </summary>
    private static string Places(CubeFigure figure) => string.Join(' ', figure.Cubes.Select(cube => $"{cube.X}{cube.Y}{cube.Z}"));

    private static JsonMap Question(string blocks, string fake = "[1, 1, 1, 1]") =>
        Json.TryParseMap($"{{{Keys(blocks, fake)}}}")!;

    private static string Keys(string blocks, string fake = "[1, 1, 1, 1]") =>
        $""" "blocks": {blocks}, "choicefake1": {fake}, "choicefake2": [1, 0, 0, 0] """;
}
