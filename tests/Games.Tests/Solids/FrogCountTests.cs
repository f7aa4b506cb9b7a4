/*
 * Checks a game in which frogs on a grid of blocks are counted from several sides. The first tests
 * read or check a question without playing it, the later ones tap the view buttons in a running
 * game. Keys fixes the right answer at 1, whatever the rows hold, so the expected faults and
 * answers depend on it.
 */
using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Storage;
using Games.FrogCount;
using Games.Kit;
using Games.Kit.Solids;

namespace Brelvox.Tests.Solids;

public sealed class FrogCountTests
{
    private const string Unseen = "has a frog that no view shows";

    /// <summary>
    /// Two buttons offer front and back, the third adds the left and the fourth the right. A frog
    /// walled in at the front, back and right is therefore unseen with 2 buttons and seen with 3;
    /// one open to the right needs 4.
    /// </summary>
    [Theory]
    [InlineData("0,0f,0 0,3,0", 2, null)]
    [InlineData("0,3,0 0,0f,3 0,3,0", 2, Unseen)]
    [InlineData("0,3,0 0,0f,3 0,3,0", 3, null)]
    [InlineData("0,3,0 3,0f,0 0,3,0", 3, Unseen)]
    [InlineData("0,3,0 3,0f,0 0,3,0", 4, null)]
    [InlineData("1f,1f", 2, "names another number than it has frogs")]
    public void Each_frog_must_be_seen_from_a_view_on_offer(string rows, int buttons, string? fault) =>
        Assert.Equal(fault, new FrogCountRules().Check(Question(rows, buttons)).SingleOrDefault());

    /// <summary>
    /// The letters after the height do not matter, just how many there are: "0x" has two characters
    /// and puts its frog at x 0.5, "1ab" has three and puts it at x -0.5.
    /// </summary>
    [Fact]
    public void The_length_of_a_cell_seats_its_frog() =>
        Assert.Equal(
            [new Vector3(0.5f, 0.05f, 0), new Vector3(-0.5f, 1, -0.6f)],
            new FrogCountPuzzle(Question("0x 1ab", 2)).Frogs
        );

    [Theory]
    [InlineData("1f,,0")]
    [InlineData("f1")]
    public void Cells_without_a_height_are_refused(string rows) =>
        Assert.Throws<FormatException>(() => new FrogCountPuzzle(Question(rows, 2)));

    /// <summary>
    /// Taps come 0.25 seconds apart. In "Up Down Up" the second Up is too early and Down stays,
    /// while in the last case Up returns after more than a second and is taken.
    /// </summary>
    [Theory]
    [InlineData(2, "Left", "Down")]
    [InlineData(3, "Left Right", "Left")]
    [InlineData(4, "Left Right", "Right")]
    [InlineData(2, "Up Down Up", "Down")]
    [InlineData(2, "Up Down Down Down Down Up", "Up")]
    public void Only_offered_views_are_taken_and_each_once_a_second(int buttons, string taps, string view)
    {
        using var play = new SolidPlay<FrogCountController>("frogcount", Keys("1f,2", buttons));
        foreach (var tap in taps.Split(' '))
            Tap(play, tap, 0.25f);
        Assert.Equal(view, $"{play.Game.cameraButtons.Single(button => button.active).direction}");
    }

    [Fact]
    public void A_view_tapped_just_before_the_answer_does_not_turn_it_away()
    {
        using var play = new SolidPlay<FrogCountController>("frogcount", Keys("1f,2", 2));
        Tap(play, "Up", 0);
        play.Game.Enter(2);
        play.WaitForAnswer();
        Assert.Equal(["Incorrect 2"], play.Answers);
        // A W of 1 or -1 means no rotation, so the board has turned back to the front although the
        // tap had just sent it to the other side.
        Assert.Equal(1, MathF.Abs(play.Game.questionParent.Rotation.W), 3);
    }

    [Fact]
    public void Graphics_are_beautiful_until_all_such_games_are_gone()
    {
        // The quality level is static and outlives a game, so the test sets a known one first.
        QualityLevel.Current = QualityLevel.All[0];
        using var play = new SolidPlay<FrogCountController>("frogcount", Keys("1f,2", 2));
        var second = play.Game.Node.Add<BeautifulGraphics>();
        Assert.Equal("Beautiful", QualityLevel.Current.Name);
        // Get finds the component that the game brought along. The old level is expected once the
        // second is gone too.
        play.Game.Node.Get<BeautifulGraphics>()!.Destroy();
        second.Destroy();
        play.Wait(0.1f);
        Assert.Equal("Quick", QualityLevel.Current.Name);
    }

    private static void Tap(SolidPlay<FrogCountController> play, string view, float pause)
    {
        play.Make(Gesture.Tap(play.Game.Node.Find($"view {view}")!.CanvasCentre));
        play.Wait(pause);
    }

    private static string Keys(string rows, int buttons) =>
        $""" "puzzle": ["{rows.Replace(" ", "\", \"")}"], "buttons": {buttons}, "move_time": 0.5, "ans": "1" """;

    private static JsonMap Question(string rows, int buttons) => Json.TryParseMap($"{{{Keys(rows, buttons)}}}")!;
}
