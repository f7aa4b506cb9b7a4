/*
 * Tests a game in which a movable lens finds a hidden shape and a card then names it. Small tests
 * cover the level limits, the reader and the silhouettes; the others start a play with a square
 * and a triangle to choose from. They move the light by taps and strokes and read the lamp, the
 * light's position and the answers.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.ShapeInDark;

namespace Brelvox.Tests.Pictures;

public class ShapeInDarkTests
{
    /// <summary>
    /// The numbers sit on both sides of a limit: 19 and 20 part the two easiest levels, 79 and 80
    /// the two hardest.
    /// </summary>
    [Theory]
    [InlineData(19, Level.VeryEasy)]
    [InlineData(20, Level.Easy)]
    [InlineData(79, Level.Hard)]
    [InlineData(80, Level.VeryHard)]
    [InlineData(100, Level.VeryHard)]
    public void The_look_follows_the_difficulty_number(int number, Level level) =>
        Assert.Equal(level, new LevelData(number, [], "").Level);

    /// <summary>
    /// In the first case the answer is not among the choices. In the other two it is, so the second
    /// choice is what gets refused.
    /// </summary>
    [Theory]
    [InlineData("""{"choices": ["star", "cat"], "answer": "fir"}""")]
    [InlineData("""{"choices": ["star", "../cat"], "answer": "star"}""")]
    [InlineData("""{"choices": ["star", "imp_aaz"], "answer": "star"}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => new ShapeInDarkRules().Offers(Json.TryParseMap(question)!));

    /// <summary>
    /// The lens tests rely on this, as they take the grip of the shape for a point inside it. The
    /// key is passed along to name the thing that fails.
    /// </summary>
    [Fact]
    public void Every_thing_is_solid_in_its_middle() =>
        Assert.All(Silhouette.Things, thing => Assert.True(thing.Value.Contains(Vector2.Zero), thing.Key));

    // The triangle points up: high in the middle there is some of it, high at the side there is none.
    [Theory]
    [InlineData(0, 200, true)]
    [InlineData(200, 200, false)]
    [InlineData(200, -150, true)]
    [InlineData(0, -220, false)]
    public void The_lamp_and_the_cards_answer_to_what_is_in_the_middle_of_the_lens(float x, float y, bool isFound)
    {
        using var play = Start();
        var lensAt = play.Game.screen.Node.ToCanvas(new Vector2(x, y));
        // The lens sits LensHeight away from the finger, so the tap is moved by that much to bring
        // the lens, not the finger, to the wanted point.
        play.Make(Gesture.Tap(lensAt - new Vector2(0, Finder.LensHeight)));
        play.Wait(1);
        Assert.True(Vector2.Distance(lensAt, play.Game.Finder.Lens.CanvasCentre) < 1);
        Assert.Equal(isFound, play.Game.Finder.onIcon.IsActive);

        // A card answers only while the lens is on the shape. Which card it is does not matter
        // here, because the test asks only whether there is an answer. The lamp goes out either
        // way.
        play.Make(Gesture.Tap(play.Game.choiceRoots[0].CanvasCentre));
        play.Wait(1);
        Assert.False(play.Game.Finder.onIcon.IsActive);
        Assert.Equal(isFound, play.Answers.Any());
    }

    /// <summary>
    /// Moved 100 to the side the light stays where it was dropped; 450 to the other side it is
    /// returned to its default position.
    /// </summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(-450, true)]
    public void A_light_dropped_beside_the_screen_goes_home(float x, bool goesHome)
    {
        using var play = Start();
        var (finder, middle) = (play.Game.Finder, play.Game.targetShape.Grip);
        play.Make(Gesture.Stroke(0.3f, middle, middle + new Vector2(x, 0)));
        Assert.Equal(goesHome, finder.signalRect.Anchored == finder.defaultSignalPos);
    }

    [Fact]
    public void After_the_background_the_light_is_at_home_and_its_lamp_is_off()
    {
        using var play = Start();
        var finder = play.Game.Finder;
        // The light is moved onto the shape first; otherwise it would be at home with its lamp off
        // from the start and the test would prove nothing.
        play.Make(Gesture.Tap(play.Game.targetShape.Grip));
        World.Current.GoToBackground();
        World.Current.ComeToForeground();
        Assert.Equal((finder.defaultSignalPos, false), (finder.signalRect.Anchored, finder.onIcon.IsActive));
    }

    [Fact]
    public void Without_an_answer_the_shape_that_is_hidden_is_the_right_one()
    {
        using var play = Start(answer: "");
        // The game chose the shape, so the test probes it at 180 to the side and 180 up from the
        // grip. The square reaches that far, the triangle is too narrow there.
        var isTriangle = !play.Game.targetShape.IsHitBy(play.Game.targetShape.Grip + new Vector2(180, 180));
        foreach (var gesture in play.Game.Show(isTriangle ? "triangle" : "square"))
            play.Make(gesture);
        play.WaitForAnswer();
        Assert.Equal(["Correct"], play.Answers);
    }

    private static SolidPlay<ShapeInDarkController> Start(string answer = "triangle") =>
        new("shapeindark", $"\"choices\": [\"square\", \"triangle\"], \"answer\": \"{answer}\"");
}
