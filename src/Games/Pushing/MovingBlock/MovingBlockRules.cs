/*
 * Reads sliding-block questions, reduces them to a form for comparison and reports unusable
 * starts.
 */
namespace Games.MovingBlock;

public sealed class MovingBlockRules : BoardRules<Slide>
{
    public override string Qtype => "movingblock";

    public override Board<Slide> Read(JsonMap question) => new MovingBlockBoard(question);

    /// <summary>Blocks that have swapped their shapes make no other puzzle.</summary>
    public override string Form(JsonMap question)
    {
        var rows = question.Texts("blocks");
        var letters = string.Concat("abcd".Where(letter => rows.Exists(row => row.Contains(letter))));
        // With letters "ab" and order "baBA", a becomes b and A becomes B, so block and hole stay
        // matched; other marks are kept.
        string Renamed(string row, string order) =>
            string.Concat(
                row.Select(mark => (letters + letters.ToUpperInvariant()).IndexOf(mark) is var i and >= 0 ? order[i] : mark)
            );
        return Orders(letters)
            .Select(order => MazeForm.OfRows(rows.Select(row => Renamed(row, order + order.ToUpperInvariant()))))
            .Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new MovingBlockBoard(question);
        // The board never lets a block leave its matching hole, so this one could not be moved at
        // all.
        if (board.Grid.Cells.Any(cell => board.IsCorrectAnswer(cell, board.BlockAt(cell))))
            yield return "has a block that starts in its hole";
    }

    /// <summary>
    /// No letters still give one order, so there is a form to choose; three letters give six.
    /// </summary>
    private static IEnumerable<string> Orders(string letters) =>
        letters.Length <= 1
            ? [letters]
            : letters.SelectMany((first, i) => Orders(letters.Remove(i, 1)).Select(rest => first + rest));
}
