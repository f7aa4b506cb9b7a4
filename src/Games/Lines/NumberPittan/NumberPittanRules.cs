/*
 * Judges puzzles whose numbered boxes are closed by adding lines to the given ones. Read, Form and
 * Check each build their own LevelData from the question, so they share no state. Check searches
 * for completions of the given lines, then compares them with the stored figure and the frames
 * that light up.
 */
using Games.Kit.Dots;

namespace Games.NumberPittan;

public sealed class NumberPittanRules : TracingRules
{
    public override string Qtype => "numberpittan";

    public override TracingBoard Read(JsonMap question) => new LevelData(question).NewBoard();

    public override string Form(JsonMap question)
    {
        var level = new LevelData(question);
        // Box (1, 2) with the number 3 becomes the entry (3, 5, "3").
        var numbers = level.Numbers.Select(number => (number.Key.X * 2 + 1, number.Key.Y * 2 + 1, $"{number.Value}"));
        return Forms.OfCells(CellsOf(level.NewBoard()).Concat(numbers));
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var level = new LevelData(question);
        var board = level.NewBoard();
        var search = new BoxSearch(level.Width, level.Height, level.Numbers);
        // Two distinct answers already prove ambiguity. With none at all, the figure is reported
        // by the Contains test.
        var answers = search.Answers(board.Given).Distinct().Take(2).ToList();
        if (answers.Count > 1)
            yield return "can be completed in more than one way";
        else if (!answers.Contains(search.Mask(board.Figure.Keys)))
            yield return "has boxes that don't hold what their numbers say";
        if (question.List("glowFrames").Count == 0)
            yield return "doesn't say which frames light up";
        else if (level.Glows.Count != level.Numbers.Values.Sum())
            yield return "lights up other frames than its boxes hold";
    }

    /// <summary>The more boxes there are for each given line to belong to, the more has to be thought through.</summary>
    protected override double Effort(JsonMap question, TracingBoard board) =>
        base.Effort(question, board) * Math.Sqrt(Math.Max(1, question.List("panelNums").Count));
}
