/*
 * Reads boards of this maze and reduces a question to a form that is the same however its walkers
 * are numbered.
 */
namespace Games.OneControllerMaze;

public sealed class OneControllerMazeRules : BoardRules<Direction>
{
    public override string Qtype => "onecontrollermaze";

    public override OneControllerMazeBoard Read(JsonMap question) => new(question);

    /// <summary>Which walker has which number makes no other puzzle.</summary>
    public override string Form(JsonMap question)
    {
        string[] numberings = ["123", "132", "213", "231", "312", "321"];
        var rows = question.Texts("maze");
        // With "231", mark 1 becomes 2, 2 becomes 3 and 3 becomes 1; other marks stay.
        string Renumbered(string row, string numbers) =>
            string.Concat(row.Select(mark => mark is >= '1' and <= '3' ? numbers[mark - '1'] : mark));
        return numberings
            .Select(numbers => MazeForm.OfRows(rows.Select(row => Renumbered(row, numbers))))
            .Min(StringComparer.Ordinal)!;
    }
}
