/*
 * Checks a game in which a cube with a stamp on one side rolls along a path and the child taps the
 * tile that gets the last print. Solutions and the rules' complaints are tested on the question
 * alone. The played tests then send taps and strokes at places on the canvas, which Tile works out
 * from the board as it stands, so it has to be asked again after the board has turned.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Rolling;
using Games.Stamp;

namespace Brelvox.Tests.Solids;

public class StampTests
{
    /// <summary>
    /// Tiles count from the lowest column and row of the path, not from the start: "LLF" starts at
    /// 2,1 and prints after its first roll, at 1,1. An unknown letter rolls to the front, and an
    /// unknown side puts the stamp at the back.
    /// </summary>
    [Theory]
    [InlineData("RRBB", "T", "2,0")]
    [InlineData("LLF", "L", "1,1")]
    [InlineData("R?", "F", "1,0")]
    [InlineData("RB", "?", "1,1")]
    [InlineData("RRRRRR", "T", "6,0")]
    [InlineData("RRR", "F", "none")]
    [InlineData("", "T", "none")]
    public void The_right_tile_is_the_last_that_the_stamp_comes_down_on(string instructions, string initPos, string solution) =>
        Assert.Equal(solution, HandMade.Solution("stamp", $"{{{Keys(instructions, initPos)}}}"));

    /// <summary>
    /// Contains lets a question have further problems besides the one named. "RRRRRRB" passes over
    /// 8 tiles, but its board is 7 by 2 and so has 14 cells.
    /// </summary>
    [Theory]
    [InlineData("RRRBRRB", "R", "prints 2 times")]
    [InlineData("RRL", "T", "crosses itself")]
    [InlineData("RBL", "R", "behind the cube")]
    [InlineData("LL", "T", "behind the cube")]
    [InlineData("RRRRRRB", "B", "14 cells")]
    public void The_check_finds_bad_questions(string instructions, string initPos, string problem) =>
        Assert.Contains(
            new StampRules().Check(Json.TryParseMap($"{{{Keys(instructions, initPos)}}}")!),
            said => said.Contains(problem)
        );

    [Theory]
    [InlineData("""{"initPos": "T"}""")]
    [InlineData("""{"instructions": 5, "initPos": "T"}""")]
    [InlineData("""{"instructions": "RR"}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("stamp", question));

    [Fact]
    public void The_stamp_is_seen_on_the_side_that_the_answer_reckons_with_and_nothing_is_mirrored()
    {
        using var play = Play("RBB", "?");
        var cube = play.Game.Node.GetBelow<GlassCube>()!;
        Assert.True(cube.Stamp.Node.WorldPosition.Z > cube.Node.WorldPosition.Z + 0.4f);
        Assert.True(Tile(play, 1, 0).X > Tile(play, 0, 0).X);
        Assert.True(Tile(play, 1, 2).Y > Tile(play, 1, 0).Y);
    }

    /// <summary>
    /// A way of 10 still counts as a tap and 11 no longer does. The board turns by a tenth of the
    /// way in both cases, so the tap turns it by a degree and answers too.
    /// </summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(11, false)]
    public void A_finger_that_moves_sideways_turns_the_board_and_gives_no_answer(float way, bool answers)
    {
        using var play = Play("RRBB", "T");
        play.Make(Gesture.Stroke(0.1f, Tile(play, 2, 0), Tile(play, 2, 0) + new Vector2(way, 0)));
        Assert.Equal(-way / 10, play.Game.Island.Turntable.Angles.Y, 2);
        play.Wait(3);
        Assert.Equal(answers ? ["Correct 2, 0"] : [], play.Answers);
    }

    [Fact]
    public void A_stroke_out_and_back_gives_no_answer_and_the_next_tap_does()
    {
        using var play = Play("RRBB", "T");
        var tile = Tile(play, 2, 0);
        // The finger ends where it began, so comparing the two ends would take this for a tap.
        play.Make(Gesture.Stroke(0.4f, tile, tile + new Vector2(60, 0), tile));
        play.Wait(3);
        Assert.Empty(play.Answers);
        play.Make(Gesture.Tap(Tile(play, 2, 0)));
        play.WaitForAnswer();
        Assert.Equal(["Correct 2, 0"], play.Answers);
    }

    [Fact]
    public void Only_the_first_tap_on_the_path_counts_also_on_a_turned_board()
    {
        using var play = Play("RRBB", "T");
        // Turns the board far enough that the places of the tiles have to be worked out anew for
        // the taps below.
        play.Make(Gesture.Stroke(0.3f, new Vector2(-800, 300), new Vector2(400, 300)));
        // The path runs along row 0 and then column 2, so 0,2 is off it and the tap must not use
        // up the answer. The tap on 2,1 does, and the right tile comes too late.
        play.Make(Gesture.Tap(Tile(play, 0, 2)));
        play.Make(Gesture.Tap(Tile(play, 2, 1)));
        play.Make(Gesture.Tap(Tile(play, 2, 0)));
        play.WaitForAnswer();
        Assert.Equal(["Incorrect 2, 1"], play.Answers);
    }

    [Fact]
    public void A_turned_board_can_be_turned_back()
    {
        using var play = Play("RRBB", "T");
        play.Make(Gesture.Stroke(0.3f, new Vector2(-800, 300), new Vector2(400, 300)));
        play.Make(Gesture.Tap(play.Game.Node.WithAllBelow().First(node => node.Name == "turn back").CanvasCentre));
        play.Wait(0.3f);
        Assert.Equal(0, play.Game.Island.Turntable.Angles.Y, 2);
    }

    /// <summary>
    /// The path passes 1,0 on its first roll without printing and comes back to it on the last one,
    /// which lays the stamp down there. The tile must still know then that it was tapped.
    /// </summary>
    [Fact]
    public void A_tapped_tile_that_is_rolled_over_first_still_gets_its_print()
    {
        using var play = Play("RRRBLFL", "F");
        play.Make(Gesture.Tap(Tile(play, 1, 0)));
        play.WaitForAnswer();
        Assert.Equal(["Correct 1, 0"], play.Answers);
        Assert.Contains(play.Game.Node.AllBelow<FloorClickHandler>(), floor => floor is { IsTapped: true, IsStamped: true });
    }

    [Fact]
    public void A_restart_of_the_first_question_leaves_one_board()
    {
        using var play = Play("RR", "T");
        play.Game.Restart();
        play.Wait(0.1f);
        // Two rolls touch three tiles; a board left over from before the restart would double
        // them.
        Assert.Equal(3, play.Game.Node.AllBelow<FloorClickHandler>().Count());
        Assert.Single(play.Game.Node.AllBelow<GlassCube>());
    }

    private static string Keys(string instructions, string initPos) =>
        $$""" "instructions": "{{instructions}}", "initPos": "{{initPos}}", "is_touch_hint": false """;

    private static SolidPlay<StampController> Play(string instructions, string initPos) =>
        new("stamp", Keys(instructions, initPos));

    /// <summary>
    /// Takes the place from the floor's own space, so a turned board is accounted for.
    /// </summary>
    private static Vector2 Tile(SolidPlay<StampController> play, int x, int z) =>
        play.Seen(play.Game.Island.Floor, new Vector3(x, 0, z));
}
