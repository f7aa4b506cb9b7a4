/*
 * Tests the puzzle in which a solid of two colours is cut by a knife and the pattern on the cut
 * face has to be picked. The recipes at the top are combined by Keys into the text of a question,
 * which is either read directly through Question or played in a SolidPlay. Tests of the reader and
 * of the rules look at squares and faults; tests of the running game look at where things are seen
 * and which answers are sent. The on-screen test uses both ways on the same keys, so the reader's
 * squares can be compared with the drawn cubes.
 */
using System.Numerics;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.TwoColors;

namespace Brelvox.Tests.Views;

public class TwoColorsTests
{
    private const string Qtype = "twocolors";

    // In a box of eight, a bar of two stands at the far left; "lying" has it along the far lower edge instead.
    private const string Standing =
        """{"cut": 1, "unit0": [0,0,1, 0,1,1], "unit1": [0,0,0, 0,1,0, 1,0,0, 1,1,0, 1,0,1, 1,1,1]}""";
    private const string Lying = """{"cut": 1, "unit0": [0,0,1, 1,0,1], "unit1": [0,0,0, 0,1,0, 1,0,0, 1,1,0, 0,1,1, 1,1,1]}""";
    /// <summary>
    /// Each unit is a run of x, y, z triples with y pointing up, so unit0 here has its cubes at
    /// 0,0,0, at 1,0,1 and at 0,1,1.
    /// </summary>
    private const string Chequered = """{"cut": 1, "unit0": [0,0,0, 1,0,1, 0,1,1], "unit1": [1,0,0, 0,0,1, 0,1,0]}""";
    /// <summary>
    /// Fills the same six places as Chequered, but with four cubes in unit0 and two in unit1.
    /// </summary>
    private const string Three = """{"cut": 1, "unit0": [0,0,0, 1,0,1, 0,0,1, 0,1,0], "unit1": [1,0,0, 0,1,1]}""";
    private const string FrontCorner = """{"cut": 1, "unit0": [1,0,0], "unit1": [0,0,0, 0,0,1, 1,0,1]}""";

    /// <summary>
    /// Value 0 is the bar's unit, and subtracting Left and Low makes the lower left square 00. A
    /// flat cut leaves one square of the standing bar in the lower half; an upright cut shows both,
    /// one above the other in column 1. Between 180 and 181 degrees the side one looks from
    /// changes, which takes the same square from 01 to 10.
    /// </summary>
    [Theory]
    [InlineData(true, 180, "01")]
    [InlineData(true, 181, "10")]
    [InlineData(false, 225, "10 11")]
    public void The_pattern_is_the_lower_half_as_one_looks_at_its_face(bool isHorizontal, int yRotation, string squaresOfTheBar)
    {
        var face = TwoColorsPuzzle.Read(Question(Keys(Standing, Chequered, isHorizontal, yRotation))).Patterns[0].Face;
        var squares = face
            .Cells.Where(cell => cell.Value == 0)
            .Select(cell => $"{cell.Key.Column - face.Shape.Left}{cell.Key.Row - face.Shape.Low}");
        Assert.Equal(squaresOfTheBar, string.Join(' ', squares.Order(StringComparer.Ordinal)));
    }

    /// <summary>
    /// Choice b is Three in every question made by Keys, so giving Three as choice a as well yields
    /// the same pattern twice. As a solid, Three has four and two cubes, which cannot be built from
    /// a bar of two and a rest of six.
    /// </summary>
    [Theory]
    [InlineData(Standing, Chequered, "")]
    [InlineData(Standing, FrontCorner, "fits all that can be seen")]
    [InlineData(Standing, Three, "one pattern twice")]
    [InlineData(Three, Chequered, "not made of")]
    public void The_check_finds_unfair_questions(string solid, string choice, string fault)
    {
        var faults = string.Concat(new TwoColorsRules().Check(Question(Keys(solid, choice))));
        if (fault == "")
            Assert.Empty(faults);
        else
            Assert.Contains(fault, faults);
    }

    /// <summary>
    /// The good text has to occur in Keys letter for letter, spaces included. If Keys is reworded,
    /// nothing is replaced, the question stays readable and the test fails for want of an
    /// exception.
    /// </summary>
    [Theory]
    [InlineData("\"isHorizontal\": true", "\"isHorizontal\": 1")]
    [InlineData("[\"a\", \"b\"]", "[\"a\", \"../b\"]")]
    [InlineData("[\"a\", \"b\"]", "[\"a\"]")]
    public void Says_what_cannot_be_read(string good, string bad) =>
        Assert.Throws<FormatException>(() => TwoColorsPuzzle.Read(Question(Keys(Standing, Chequered).Replace(good, bad))));

    [Theory]
    [InlineData(true, 30)]
    [InlineData(true, 210)]
    [InlineData(false, 45)]
    [InlineData(false, 135)]
    public void On_the_screen_the_open_face_lies_as_its_pattern_does(bool isHorizontal, int yRotation)
    {
        var keys = Keys(Lying, Chequered, isHorizontal, yRotation);
        using var play = new SolidPlay<TwocolorsController>(Qtype, keys);
        var puzzle = TwoColorsPuzzle.Read(Question(keys));
        var lower = play.Game.Node.Find("lower")!;
        // Zip pairs cubes with squares by position alone, so AtCut and the cells of the first
        // pattern must come in the same order.
        var seen = puzzle
            .Solid.AtCut.Zip(puzzle.Patterns[0].Face.Cells.Keys, (cube, square) => (square, At: play.Seen(lower, cube.Centre)))
            .ToDictionary();
        // From the lowest square, the next column must be seen further right and the next row
        // higher up. A face that is mirrored or turned upside down breaks one of the two.
        var corner = seen.Keys.Min();
        Assert.True(seen[(corner.Column + 1, corner.Row)].X > seen[corner].X);
        Assert.True(seen[(corner.Column, corner.Row + 1)].Y > seen[corner].Y);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_whole_knife_is_in_view_while_it_waits(bool isHorizontal)
    {
        using var play = new SolidPlay<TwocolorsController>(Qtype, Keys(Standing, Chequered, isHorizontal));
        // The restart plays the opening again, and half a second into it the knife is waiting.
        play.Game.Restart();
        play.Wait(0.5f);
        var knife = play.Game.Node.Find("blade")!.GetBelow<MeshView>()!;
        var space = knife.Node.GetAbove<Diorama>()!;
        // Each corner of the mesh goes from the knife's own space to the canvas and from there
        // into the diorama's node, whose box is the limit of what is in view.
        Assert.All(
            knife.Mesh!.Positions,
            corner =>
                Assert.True(
                    space.Node.Box.Contains(space.Node.ToLocal(space.ToCanvas(Vector3.Transform(corner, knife.Node.Matrix))))
                )
        );
    }

    [Fact]
    public void The_first_pick_is_the_answer_and_is_sent_by_its_name()
    {
        using var play = new SolidPlay<TwocolorsController>(Qtype, Keys(Standing, Chequered));
        play.Player.Miss();
        // These taps reach every card, the right one included, straight after the miss. Were a
        // second pick accepted, another entry would stand between the two expected answers.
        foreach (var slot in Enumerable.Range(0, TwocolorsController.Slots))
            play.Make(play.Game.Cards.Tap(slot));
        play.Wait(3);
        play.Player.Solve();
        play.Wait(1);
        Assert.Equal(["Incorrect a", "Correct by hand"], play.Answers);
    }

    /// <summary>
    /// One hint turns it on and the next turns it off again, so with two hints the same stroke does
    /// nothing. A stroke of 100 turns the room by 35 degrees.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void The_hint_switches_turning_on_and_off(int hints, bool turns)
    {
        using var play = new SolidPlay<TwocolorsController>(Qtype, Keys(Standing, Chequered));
        for (var i = 0; i < hints; i++)
            play.Game.Hint();
        play.Make(Gesture.Stroke(0.3f, Vector2.Zero, new Vector2(-100, 0)));
        Assert.Equal(turns ? 35 : 0, play.Game.Node.Find("room")!.Angles.Y, 0.1f);
    }

    /// <summary>
    /// Three braces in a row are an escaped brace next to an inserted value, so this wraps the keys
    /// in one pair of braces.
    /// </summary>
    private static JsonMap Question(string keys) => Json.TryParseMap($"{{{keys}}}")!;

    private static string Keys(string solid, string choice, bool isHorizontal = true, int yRotation = 30) =>
        $$"""
            "unit": ["bar", "rest"], "choice": ["a", "b"], "isHorizontal": {{Json.Write(
                isHorizontal
            )}}, "yRotation": {{yRotation}}, "recipe": {{solid}},
            "named_recipes": {
                "unit_bar": {"cubes": [0,0,0, 1,0,0]}, "unit_rest": {"cubes": [0,0,0, 1,0,0, 0,0,1, 1,0,1, 0,1,0, 1,1,0]}, "a": {{choice}}, "b": {{Three}}
            }
            """;
}
