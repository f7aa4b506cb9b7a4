/*
 * Offers the puzzle to the solver as a SnakeSearch on a new board, and gives its form with each
 * snake number turned into "s", so that mazes differing in colours alone share one.
 */
using System.Text.RegularExpressions;
using Games.Kit.Paths;

namespace Games.FiveLongSnakes;

public sealed class FiveLongSnakesRules : ManyPathsRules
{
    public override string Qtype => "fivelongsnakes";

    public override string Form(JsonMap question) =>
        Forms.OfRows(question.Texts("maze").ConvertAll(row => Regex.Replace(row, "[1-9][0-9]*", "s")));

    public override SnakeSearch Read(JsonMap question) => new(new FiveLongSnakesBoard(question.Texts("maze")));
}
