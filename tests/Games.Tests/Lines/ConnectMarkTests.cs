/*
 * Checks when joined marks count as solved, first on lists of lines and then with a finger on a
 * real game. Judges turns stroke texts into lines and asks the question object directly, so no
 * gesture rules come in. Plays covers those rules: where a stroke begins, what it draws and when
 * it is judged.
 */
using Games.ConnectMark;
using Games.Kit;
using Games.Kit.Dots;

namespace Brelvox.Tests.Lines;

public class ConnectMarkTests
{
    /// <summary>
    /// Rows are divided by "/" and hold one mark per character, with 0 for a bare dot. The ring
    /// case fails although its pair is joined, because a loose ring may not be left over.
    /// </summary>
    [Theory]
    [InlineData("two pairs, each by itself", "101/202", "0,0>1,0>2,0 0,1>1,1>2,1", true)]
    [InlineData("a pair is left out", "101/202", "0,0>1,0>2,0", false)]
    [InlineData("different marks are joined", "102/201", "0,0>1,0>2,0 0,1>1,1>2,1", false)]
    [InlineData("the threads touch", "101/202", "0,0>1,0>2,0 0,1>1,1>2,1 1,0>1,1", false)]
    [InlineData("both threads end in the snow", "1001", "0,0>1,0 2,0>3,0", false)]
    [InlineData("a third dot lies inside the path", "111", "0,0>1,0>2,0", true)]
    [InlineData("a third dot is left out", "111", "0,0>1,0", false)]
    [InlineData("a ring reaches no mark", "100/100", "0,0>0,1 1,0>2,0>2,1>1,1>1,0", false)]
    public void Judges(string rule, string rows, string strokes, bool isSolved)
    {
        // Pairs every dot with its successor, so a stroke over three dots gives two lines.
        var lines = strokes.Split(' ').Select(Stroke.Parse).SelectMany(dots => dots.Zip(dots[1..], (a, b) => new DotLine(a, b)));
        var question = new ConnectMarkQuestion(CellCodes.ByCharacters(rows.Split('/')));
        Assert.Equal((rule, isSolved), (rule, question.Judgement([.. lines])));
    }

    /// <summary>
    /// In the last case the first tap draws a line down from the middle dot, which spoils the
    /// finished thread until the second tap removes it.
    /// </summary>
    [Theory]
    [InlineData("only a lifted finger is judged", "press 0,0; move 2,0", false)]
    [InlineData("a stroke begins at the nearest dot, however far", "stroke 0.4,0.4 1,0 2,0", true)]
    [InlineData("a diagonal draws nothing and keeps its dot", "stroke 0,0 1,1 1,0 2,0", true)]
    [InlineData("dragging back rubs nothing out", "stroke 0,0 2,0 0,0", true)]
    [InlineData("a tap that takes a line away can win", "tap 1,0.5; stroke 0,0 2,0; tap 1,0.5", true)]
    public void Plays(string rule, string steps, bool wins)
    {
        using var play = new DotPlay("connectmark", """ "array": [[1,0,1],[0,0,0]] """);
        Assert.Equal((rule, wins), (rule, play.Do(steps).IsWon));
    }

    [Fact]
    public void An_unknown_mark_is_refused_at_the_start() =>
        Assert.Throws<FormatException>(() => new ConnectMarkQuestion(CellCodes.ByCharacters(["606"])));
}
