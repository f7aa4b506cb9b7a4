/*
 * Tests the game in which two beams must reach their own goals at the same time. Question builds a
 * wall with beamers A and B, their goals and a heading for each; the rule cases follow the beams
 * on a bare board, the others play through a HandPlay. Cells are numbered row by row from 0, and a
 * board's key has one digit for each mirror in that order. In a wall, 0 is a rising mirror and 1 a
 * falling one.
 */
using Brelvox.Engine.Storage;
using Games.DoubleLaserBeam;
using Games.Kit.Beams;

namespace Brelvox.Tests.Routes;

public class DoubleLaserBeamTests
{
    /// <summary>
    /// In the last case beam A meets the mirrors at cells 2, 10, 8 and 0 and comes back through its
    /// own beamer at cell 1, which is a loop. Beam B runs straight down to its goal.
    /// </summary>
    [Theory]
    [InlineData("beams cross unharmed", ".B.,A.a,.b.", "rd", "Goal Goal")]
    [InlineData("a beam passes the other's goal and beamer", "AbBa,....,....,....", "rl", "Goal Goal")]
    [InlineData("the other's goal is no goal", "A.b,...,B.a", "rr", "Edge Edge")]
    [InlineData("one mirror serves both, a face each", ".a.,A0B,.b.", "rl", "Goal Goal")]
    [InlineData("turned, it sends each to the wrong boat", ".a.,A1B,.b.", "rl", "Edge Edge")]
    [InlineData("a beam that comes back through its beamer circles", "0A1B,.a..,1.0.,...b", "rd", "Loop Goal")]
    public void The_beams_end(string rule, string wall, string headings, string ends)
    {
        var board = new DoubleLaserBeamBoard(Question(wall, headings));
        Assert.Equal((rule, ends), (rule, string.Join(' ', board.Lasers.Select(laser => board.Path(laser).End))));
        Assert.Equal(ends == "Goal Goal", board.IsSolved);
    }

    /// <summary>
    /// Both beams want goal a above the mirror. The one from the left needs it rising, the one from
    /// the right needs it falling.
    /// </summary>
    [Fact]
    public void A_mirror_cannot_stand_two_ways_at_once() =>
        Assert.Null(new DoubleLaserBeamBoard(Question(".a.,A0B,...", "rl", "a")).Solve());

    [Fact]
    public void Characters_may_be_codes_but_not_words()
    {
        // The codes 65, 97 and 114 are A, a and r. One pair is enough for a board.
        JsonMap With(string pair) => (JsonMap)Json.Parse($$"""{"wall":"Aa,..","pair":[{{pair}}]}""")!;
        Assert.True(new DoubleLaserBeamBoard(With("[65,97,114]")).IsSolved);
        Assert.Throws<FormatException>(() => new DoubleLaserBeamBoard(With("""["A","a","right"]""")));
    }

    [Fact]
    public void A_shot_right_after_a_turn_is_not_disturbed_by_the_hint()
    {
        using var play = Begin(".a.,A1B,.b.", "rl");
        play.Game.Hint();
        // The shot comes one frame after the tap. It must already use the turned mirror, because
        // with the falling one both beams miss.
        Tap(play, 4, frames: 1).Tap(play.Game.GoButton!, frames: 90);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void A_miss_locks_the_mirrors_and_leaves_them_and_the_hint_stops_at_the_third_mirror()
    {
        // B heads up from the top row, so this question cannot be won and the shot is sure to
        // miss.
        using var play = Begin("A1.B,.11.,a.11,...b", "ru");
        Beam First() => play.Game.Field.GetBelow<Beam>()!;
        // The inner tap fires, and the tap on mirror 1 follows ten frames later, while the mirrors
        // are locked.
        Tap(play.Tap(play.Game.GoButton!), 1, frames: 90);
        Assert.Equal(("11111", 0, 0), (play.Game.Board.Key, First().Points.Count, play.Player.Wrong));
        play.Game.Hint();
        // Cells are 200 units apart around the middle of the field. The hint runs from cell 0 over
        // the mirrors at 1 and 5 and ends at the one at 6.
        Assert.Equal([new(-300, 300), new(-100, 300), new(-100, 100), new(100, 100)], First().Points);
    }

    [Fact]
    public void The_tutorial_wants_its_mirrors_in_order_and_no_shot_before_the_first()
    {
        using var play = Begin("A1.,.a.,b1B", "rl", sortingnum: 1);
        Tap(play, 7).Tap(play.Game.GoButton!, frames: 2);
        Assert.Equal(("11", true), (play.Game.Board.Key, play.Game.IsReady));
        // Mirror 1 turns on the first tap and ignores the second, then mirror 7 gets its turn. Had
        // the second tap counted, the key would be "10".
        Assert.Equal("00", Tap(Tap(Tap(play, 1), 1), 7).Game.Board.Key);
    }

    private static HandPlay<DoubleLaserBeamController> Begin(string wall, string headings, int sortingnum = 2) =>
        new("doublelaserbeam", Question(wall, headings), sortingnum);

    private static HandPlay<DoubleLaserBeamController> Tap(HandPlay<DoubleLaserBeamController> play, int cell, int frames = 10) =>
        play.Tap(play.Game.Field, play.Game.Board.Grid, cell, frames);

    private static JsonMap Question(string wall, string headings, string secondGoal = "b") =>
        (JsonMap)
            Json.Parse(
                $$"""{"wall":"{{wall}}","pair":[["A","a","{{headings[0]}}"],["B","{{secondGoal}}","{{headings[1]}}"]]}"""
            )!;
}
