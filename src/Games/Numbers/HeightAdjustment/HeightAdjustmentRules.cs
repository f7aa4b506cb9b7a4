/*
 * Judges and normalises "heightadjustment" questions by way of the board, whose constructor throws
 * if one cannot be read. Form writes a question in a way that does not depend on the order of
 * towers or buttons, and Check reports questions that are readable but unsuitable.
 */
namespace Games.HeightAdjustment;

public sealed class HeightAdjustmentRules : BoardRules<int>
{
    public override string Qtype => "heightadjustment";

    public override HeightAdjustmentBoard Read(JsonMap question) => new(question);

    /// <summary>Neither the order of the towers nor that of the buttons matters.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        string Write(List<int> towers)
        {
            var buttons = board.Moves().Select(button => string.Join(',', towers.Select(tower => board.Added(button, tower))));
            return $"{board.AnswerHeight} {string.Join(',', towers.Select(tower => board.Heights[tower]))} {string.Join(' ', buttons.Order(StringComparer.Ordinal))}";
        }
        // Writes the question once for each order of the towers and keeps the smallest text, so
        // reordered questions end up the same. The board allows 5 towers at most, which is 120
        // orders.
        return Orders([.. Enumerable.Range(0, board.Heights.Count)]).Select(Write).Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // Once no tower is above the target, a lowest tower on it means that all are.
        if (board.Heights.Max() > board.AnswerHeight || board.Heights.Min() == board.AnswerHeight)
            yield return "has a tower above the target, or all on it";
        if (board.Buttons.Any(parts => parts.Any(part => part.AddedSize < 1 || part.AddedSize >= board.AnswerHeight)))
            yield return "has a button that adds nothing, or a whole tower";
        // Parts are sorted by tower first, so 1x2,2x1 and 2x1,1x2 count as the same button.
        if (board.Buttons.DistinctBy(parts => string.Concat(parts.OrderBy(part => part.Tower))).Count() < board.Buttons.Count)
            yield return "has the same button twice";
    }

    /// <summary>
    /// Puts each tower first in turn and orders the rest by recursion. It compares by value, so the
    /// numbers must be distinct.
    /// </summary>
    private static IEnumerable<List<int>> Orders(List<int> towers) =>
        towers.Count == 1
            ? [towers]
            : towers.SelectMany(first =>
                Orders(towers.FindAll(other => other != first)).Select(rest => rest.Prepend(first).ToList())
            );
}
