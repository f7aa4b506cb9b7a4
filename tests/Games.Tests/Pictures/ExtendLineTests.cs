/*
 * Reads line segments out of small grids of marks, then plays the game on the same grids. Both
 * tests use one Keys text, so a mark changed there can upset the expected segments as well as the
 * expected ends of the worms.
 */
using Brelvox.Engine.Storage;
using Games.ExtendLine;

namespace Brelvox.Tests.Pictures;

public class ExtendLineTests
{
    /// <summary>
    /// Column is x and row is y. Line a runs from a1s to a2s on the board, (0,0) to (1,1), from a1g
    /// to a2g in the right panel, and from a1s to a2g in a wrong one. Line b has no g marks, so its
    /// worm must not grow.
    /// </summary>
    private const string Keys = """
        "question": [["a1sa1g", "", "b1s"], ["", "a2s", "b2s"], ["", "", "a2gx"]],
        "wrong1": [["", "a1s", ""], ["", "", ""], ["", "a2g", ""]],
        "wrong2": [["a1g", "", ""], ["a1s", "", "a2g"], ["", "", ""]]
        """;

    [Theory]
    [InlineData("question", LineView.Board, "(0,0, 1,1)(2,0, 2,1)")]
    [InlineData("question", LineView.RightPanel, "(0,0, 2,2)")]
    [InlineData("wrong1", LineView.WrongPanel, "(1,0, 1,2)")]
    [InlineData("wrong2", LineView.WrongPanel, "(0,1, 2,1)")]
    public void Each_picture_takes_its_own_points(string key, LineView view, string lines) =>
        Assert.Equal(lines, string.Concat(LineGrid.Read(Json.TryParseMap($"{{{Keys}}}")!, key, view).Segments));

    [Fact]
    public void Only_lines_with_goals_grow_and_only_the_first_pick_counts()
    {
        using var play = new SolidPlay<ExtendLineController>("extendline", Keys);
        var worms = play.Game.gamebox.AllBelow<LineAnimator>().ToList();
        // Read before the pick, because afterwards the first worm no longer has this colour while
        // the second still does.
        var skin = worms[0].Colour;
        foreach (var gesture in play.Game.Show("wrong2").Concat(play.Game.Show("correct")))
            play.Make(gesture);
        play.Wait(1.2f);
        Assert.Equal(["Incorrect wrong2"], play.Answers);
        Assert.Equal([(65, -65), (65, -5)], worms.Select(worm => ((int)MathF.Round(worm.end.X), (int)MathF.Round(worm.end.Y))));
        Assert.Equal([false, true], worms.Select(worm => worm.Colour == skin));
    }
}
