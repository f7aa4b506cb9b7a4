/*
 * Checks the rules, the reader and the play of a findshape picture, all from one Keys text that
 * single cases spoil by replacing a piece of it. The tests that play get their game from Start,
 * which hands out the picture only when the game is ready, and then let time run through Tap and
 * Pulses. Because those helpers advance the clock, the order of the calls and the waits between
 * them are part of what is tested.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Core;
using DataController;
using Games.FindShape;
using Games.Kit;

namespace Brelvox.Tests.Pictures;

public class FindShapeTests
{
    private const string Qtype = "findshape";

    /// <summary>
    /// Replace changes each match: a size of 150 shrinks all three crabs, while an x of 300 occurs
    /// only in the third. Moved to 110, that crab of size 280 lies over the one at 0.
    /// </summary>
    [Theory]
    [InlineData("", "", "")]
    [InlineData("\"size\": 280", "\"size\": 150", "too small")]
    [InlineData("\"x\": 300", "\"x\": 560", "sticks out")]
    [InlineData("\"x\": 300", "\"x\": 110", "overlap")]
    public void The_check_finds_bad_pictures(string good, string bad, string fault)
    {
        // The empty case must go round Replace, which throws when the text to look for is empty.
        var faults = string.Concat(new FindShapeRules().Check(Question(good == "" ? Keys : Keys.Replace(good, bad))));
        // Contains accepts an empty fault in any text, so this line is what demands that a good
        // picture has no faults.
        Assert.Equal(fault == "", faults == "");
        Assert.Contains(fault, faults);
    }

    /// <summary>
    /// Without its Heart the picture has six wanted Stars and no other shape.
    /// </summary>
    [Theory]
    [InlineData("Heart", "Star")]
    [InlineData("crab", "../crab")]
    public void Says_what_cannot_be_read(string good, string bad) =>
        Assert.Throws<FormatException>(() => FindShapeScene.Read(Question(Keys.Replace(good, bad))));

    [Fact]
    public void Only_a_wanted_shape_takes_a_tap_and_only_one_at_a_time()
    {
        using var play = Start(out var picture);
        var shapes = picture.questions.ToList();
        // The list of questions holds only the five Stars, so the place of the Heart has to be
        // read from the scene.
        var heart = FindShapeScene.Read(Question(Keys)).Shapes.Single(shape => shape.Kind == ShapeKind.Heart);
        play.Make(Gesture.Tap(picture.mainImage.ToCanvas(heart.At)));
        // Shape 3 is still on its way after 0.9 seconds, so the tap on shape 0 is lost. Half a
        // second later the game is free again and shape 1 is taken. That leaves 0, 2 and 4 and
        // lights two of the five gauge stars.
        Tap(play, shapes[3].Node, wait: 0.9f);
        Tap(play, shapes[0].Node, wait: 0.5f);
        Tap(play, shapes[1].Node, wait: 3);
        Assert.Equal([shapes[0], shapes[2], shapes[4]], picture.questions);
        Assert.Equal([true, true, false, false, false], picture.gaugeList.Select(slot => slot.Star.Enabled));
        Assert.Empty(play.Answers);
    }

    [Fact]
    public void A_restart_while_a_shape_flies_leaves_the_new_picture_playable()
    {
        using var play = Start(out var picture);
        // After 0.3 seconds the shape is still flying, so the restart has to cope with a find that
        // is only half done.
        Tap(play, picture.questions[0].Node, wait: 0.3f);
        play.Game.Restart();
        play.Player.Solve();
        play.WaitForAnswer();
        Assert.Equal(["Correct"], play.Answers);
    }

    [Fact]
    public void The_sample_pulses_until_the_first_find_and_a_hidden_shape_five_seconds_after_it()
    {
        using var play = Start(out var picture);
        // The first two shapes are left out because the test finds them later. The array is made
        // now, since finds shorten the list.
        var hidden = picture.questions.Skip(2).Select(shape => shape.Node).ToArray();
        // With the two watches that follow, ten seconds go by without a find, and still no hidden
        // shape may pulse.
        play.Wait(6);
        Assert.True(Pulses(play, picture.tutorialPic));
        Assert.False(Pulses(play, hidden));

        // A find leaves the list, so index 0 names a different shape in the next tap.
        Tap(play, picture.questions[0].Node, wait: 2);
        Tap(play, picture.questions[0].Node, wait: 2);
        // Each watch takes two seconds. The first covers about seconds 2 to 4 after the last tap,
        // the second about 4 to 6, which takes in the five-second mark. Swapping the two asserts
        // would break the test.
        Assert.False(Pulses(play, [picture.tutorialPic, .. hidden]));
        Assert.True(Pulses(play, hidden));
    }

    /// <summary>
    /// Only the easy stage of findshape turns into junior; a ticked test stage and another game's
    /// easy stage stay as they are.
    /// </summary>
    [Theory]
    [InlineData(Qtype, Stage.easy, Stage.junior)]
    [InlineData(Qtype, Stage.test, Stage.test)]
    [InlineData("twoimages", Stage.easy, Stage.easy)]
    public void Developers_play_a_junior_game_on_the_junior_stage(string qtype, Stage ticked, Stage played) =>
        Assert.Equal(played, DebugLoader.StageFor(qtype, ticked));

    private const string Keys = """
        "recipe": {"theme": "sea", "kind": "Star", "props": [
            {"prop": "crab", "x": -300, "size": 280, "shapes": [{"kind": "Star"}, {"kind": "Star"}]},
            {"prop": "crab", "x": 0, "size": 280, "shapes": [{"kind": "Star"}, {"kind": "Heart"}]},
            {"prop": "crab", "x": 300, "size": 280, "shapes": [{"kind": "Star"}, {"kind": "Star"}]}]}
        """;

    private static JsonMap Question(string keys) => Json.TryParseMap($"{{{keys}}}")!;

    /// <summary>
    /// The picture is looked up after the wait for a ready game. The caller owns the play and has
    /// to dispose of it.
    /// </summary>
    private static SolidPlay<FindShapeController> Start(out FindShapeQuestion picture)
    {
        var play = new SolidPlay<FindShapeController>(Qtype, Keys, stage: Stage.junior);
        play.Player.WaitUntil(() => play.Game.IsReady);
        picture = play.Game.Node.GetBelow<FindShapeQuestion>()!;
        return play;
    }

    private static void Tap(SolidPlay<FindShapeController> play, Node shape, float wait)
    {
        play.Make(Gesture.Tap(shape.CanvasCentre));
        play.Wait(wait);
    }

    /// <summary>Watches for two seconds.</summary>
    private static bool Pulses(SolidPlay<FindShapeController> play, params Node[] nodes)
    {
        // Only growth beyond the normal zoom of 1 counts as a pulse, so a node that merely shrinks
        // is taken to be still. Max throws on an empty list, so at least one node must be passed.
        var largest = 0f;
        for (var frame = 0; frame < 60; frame++)
        {
            play.Player.Steps(1);
            largest = MathF.Max(largest, nodes.Max(node => node.Zoom));
        }
        return largest > 1;
    }
}
