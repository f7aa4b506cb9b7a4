namespace Games.ShareCherries;

public sealed class ShareCherriesRules : BoardRules<CherryMove>
{
    /// <summary>From this difficulty number on, always taking the largest bunch that fits leads astray.</summary>
    private const int TrapsFrom = 50;

    public override string Qtype => "sharecherries";

    public override Board<CherryMove> Read(JsonMap question) => new ShareCherriesBoard(question);

    public override string Form(JsonMap question)
    {
        var board = new ShareCherriesBoard(question);
        return $"{string.Concat(board.Cherries)} {string.Join(',', board.Want.Order())}";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        var shortcuts = base.Shortcuts(question, solution, number);
        return number >= TrapsFrom && FallsToGreed(new(question))
            ? shortcuts.Append("falls to the largest bunch first")
            : shortcuts;
    }

    private static bool FallsToGreed(ShareCherriesBoard board)
    {
        var onTree = Enumerable.Range(0, board.Cherries.Count).Reverse().ToList();
        for (var plate = 0; plate < board.Want.Count; plate++)
            foreach (var bunch in onTree.ToList())
                if (board.Apply(new(bunch, plate)))
                    onTree.Remove(bunch);
        return board.IsSolved;
    }
}
