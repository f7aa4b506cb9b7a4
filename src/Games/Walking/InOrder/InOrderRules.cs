/*
 * Reads inorder questions into boards to check their key numbers and to derive their form from the
 * pads.
 */
namespace Games.InOrder;

public sealed class InOrderRules : BoardRules<Direction>
{
    public override string Qtype => "inorder";

    public override InOrderBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        // Keys 2, 0, 1 pass; 0, 0, 1 and 1, 2 don't. No keys pass too.
        var numbers = Read(question).Keys.Values.Order().ToList();
        if (!numbers.SequenceEqual(Enumerable.Range(0, numbers.Count)))
            yield return "has keys that don't count up from 0";
    }

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        return Forms.OfCells(board.Pads.Select(pad => (board.Grid.Column(pad), board.Grid.Row(pad), board.CodeOf(pad))));
    }
}
