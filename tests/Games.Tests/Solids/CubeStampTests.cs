/*
 * Builds small rolling-cube questions from two short strings and checks how they are read, solved
 * and played. Keys turns the rows and three letters into JSON members, which Board parses for the
 * solver tests and Play hands to a running game. The played tests press pads by name, let game
 * time pass and compare the cube and the tiles with the start, so the start position has to be
 * read before the first press.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using CubeStamp;
using Games.Kit;
using Games.Rolling;

namespace Brelvox.Tests.Solids;

/// <summary>
/// An example of the letters: with "rur" the stamp sits on the right side with its top upwards, so
/// one roll to the right lays it face down with its top to the right. That suits a goal turned "r"
/// but not one turned "l".
/// </summary>
public class CubeStampTests
{
    /// <param name="letters">Where the stamp looks, where its top points, and the goal's turn.</param>
    [Theory]
    [InlineData("s,g/1,1", "rur", "Right")]
    [InlineData("s,g/1,1", "rul", "none")]
    [InlineData("s,g/1,1", "rff", "Right")]
    [InlineData("s,g/1,1", "rfn", "Right")]
    [InlineData("s,g/0,0", "ufn", "none")]
    [InlineData("g,0/s,0", "fuf", "Up")]
    [InlineData("s,0/g,0", "bub", "Down")]
    [InlineData("gate,start,x/0,0,x", "lul", "Left")]
    [InlineData("s,1,g/0,0,0/0,0,0", "unn", "Right Right")]
    [InlineData("s,g,1/0,0,0/0,0,0", "dfn", "none")]
    public void The_stamp_must_come_down_on_the_goal_as_the_goal_lies(string rows, string letters, string solution) =>
        Assert.Equal(solution, HandMade.Solution("cubestamp", $"{{{Keys(rows, letters)}}}"));

    /// <summary>
    /// In turn: rows of unequal length, no goal, two starts, a stamp without a side, and a top that
    /// points along the stamp's own axis.
    /// </summary>
    [Theory]
    [InlineData("s,g/1", "rur")]
    [InlineData("s,1/1,1", "rur")]
    [InlineData("s,g/s,1", "rur")]
    [InlineData("s,g/1,1", "nur")]
    [InlineData("s,g/1,1", "rlr")]
    public void Says_what_cannot_be_read(string rows, string letters) =>
        Assert.Throws<FormatException>(() => Board(rows, letters));

    [Fact]
    public void The_search_finds_ways_as_short_as_trying_everything_does()
    {
        // Two boards, five poses and five goal turns make 50 questions. Where there is no way both
        // counts are null, which also compares as equal.
        foreach (var rows in (string[])["s,1,1/1,1,1/1,1,g", "1,1,1,0/1,s,1,1/1,0,g,1/1,1,1,1"])
        foreach (var letters in from pose in (string[])["uf", "fl", "lu", "db", "rd"] from goal in "fblrn" select pose + goal)
            Assert.Equal(Search.Shortest(Board(rows, letters), 1_000_000)?.Count, Board(rows, letters).Solve()?.Count);
    }

    [Fact]
    public void A_large_open_board_takes_only_a_short_search()
    {
        var rows = string.Join('/', ("s" + new string('1', 98) + "g").Chunk(10).Select(row => string.Join(',', row)));
        // A quarter turn is an odd permutation of the cube's four diagonals, and opposite corners
        // of this 10 by 10 board are an even number of rolls apart. So just two of the four turns
        // can be reached, and the other two must give null.
        Assert.Equal(2, "fblr".Count(goal => Board(rows, "uf" + goal).Solve(limit: 2000) is not null));
    }

    [Fact]
    public void Pads_lead_only_to_standing_tiles_and_undo_raises_the_fallen_one()
    {
        // The start is at the left edge with nothing to take back, so the first "undo left" must
        // change nothing.
        using var play = Play("1,0,g/s,1,1/1,1,1", "ufn");
        var start = Cube(play).Position;
        play.Press("undo left");
        Assert.Equal("up down right", OpenPads(play));
        play.Press("right", pause: 1.5f);
        Assert.Equal("down right", OpenPads(play));
        // The tile that the cube left has dropped below -9, which is why the pad back to the left
        // is closed. Upwards lies a hole.
        Assert.Single(play.Game.Node.AllBelow<CubeStampFloor>(), floor => floor.Node.Y < -9);
        play.Press("undo", pause: 1.5f);
        AssertAllIsAsAtFirst(play, start);
    }

    /// <summary>
    /// "rul" lands face down but turned wrongly, while "uff" brings the stamp to the right side
    /// instead of the bottom and takes longer to be taken back.
    /// </summary>
    [Theory]
    [InlineData("rul", 0.9f)]
    [InlineData("uff", 1.8f)]
    public void A_wrong_arrival_is_taken_back_as_often_as_it_comes(string letters, float seconds)
    {
        using var play = Play("s,g/1,1", letters);
        var start = Cube(play).Position;
        for (var arrival = 0; arrival < 2; arrival++)
        {
            play.Press("right", pause: 0.5f);
            Assert.False(((IPlaysMoves)play.Game).IsReady);
            play.Wait(seconds - 0.5f);
            AssertAllIsAsAtFirst(play, start);
            // Rows count upwards from the last one in z, so the goal in the first of two rows and
            // the second column is at (1, 0, 1).
            Assert.Equal(new Vector3(1, 0, 1), play.Game.Node.GetBelow<CubeStampBounceController>()!.Node.Position);
        }
        // A wrong arrival leaves no move behind, so undo has nothing to change.
        play.Press("undo");
        AssertAllIsAsAtFirst(play, start);
        Assert.Empty(play.Answers);
    }

    [Fact]
    public void A_restart_during_the_fall_leaves_the_new_board_alone()
    {
        using var play = Play("s,g/1,1", "uff");
        var start = Cube(play).Position;
        play.Press("right", pause: 0.8f);
        play.Game.Restart();
        play.Player.Steps(1);
        // The old fall would have been taken back 1.8 seconds after its press. With 0.8 seconds
        // gone, this pause runs past that moment and would show a leftover callback moving the new
        // cube.
        play.Press("down", pause: 1.5f);
        Assert.True(Vector3.Distance(start - Vector3.UnitZ, Cube(play).Position) < 1e-3f);
        play.Press("undo");
        AssertAllIsAsAtFirst(play, start);
    }

    [Fact]
    public void The_key_points_the_way_the_question_says_and_the_stamp_comes_to_lie_on_it()
    {
        using var play = Play("g,s/1,1", "lul");
        var key = play.Game.Node.Find("key")!.Children[0];
        // The goal is turned left, so the tip of the key must appear well to the left of its foot
        // on the canvas.
        Assert.True(play.Seen(key, Vector3.UnitY).X < play.Seen(key).X - 100);
        play.Press("left");
        play.WaitForAnswer();
        var stamp = play.Game.Node.GetBelow<GlassCube>()!.Stamp.Node;
        Assert.True(Vector2.Distance(play.Seen(key, Vector3.UnitY / 2), play.Seen(stamp, Vector3.UnitY / 2)) < 20);
        Assert.Equal(["Correct"], play.Answers);
    }

    /// <summary>
    /// Gives the members without the outer braces, so that Board can wrap them and Play can pass
    /// them on as they are.
    /// </summary>
    private static string Keys(string rows, string letters) =>
        $$"""
            "board": ["{{rows.Replace("/", "\", \"")}}"], "times": 1, "stamp_dir": "{{letters[0]}}", "stamp_top_dir": "{{letters[
                1
            ]}}", "goal_rot": "{{letters[2]}}"
            """;

    private static CubeStampBoard Board(string rows, string letters) => new(Json.TryParseMap($"{{{Keys(rows, letters)}}}")!);

    private static SolidPlay<CubeStampController> Play(string rows, string letters) => new("cubestamp", Keys(rows, letters));

    private static Engine.Objects.Node Cube(SolidPlay<CubeStampController> play) => play.Game.Node.GetBelow<GlassCube>()!.Node;

    /// <summary>
    /// A pad counts as open while its disabled overlay is hidden. The names come in the
    /// dictionary's order, which the expected strings follow.
    /// </summary>
    private static string OpenPads(SolidPlay<CubeStampController> play) =>
        string.Join(
            ' ',
            play.Game.DirectionalButtons.Where(pad => !pad.Value.disabledButton!.ActiveSelf)
                .Select(pad => $"{pad.Key}".ToLowerInvariant())
        );

    private static void AssertAllIsAsAtFirst(SolidPlay<CubeStampController> play, Vector3 start)
    {
        Assert.True(((IPlaysMoves)play.Game).IsReady);
        Assert.True(Vector3.Distance(start, Cube(play).WorldPosition) < 1e-3f);
        Assert.All(
            play.Game.Node.AllBelow<CubeStampFloor>(),
            floor => Assert.True(floor is { IsYellow: false, Node: { Y: 0, Zoom: 1 } })
        );
    }
}
