/*
 * Solves and checks dressing questions, with a fresh board for each call, since solving uses up
 * the board's list of missing items.
 */
namespace Games.FashionShow;

public sealed class FashionShowRules : GameRules
{
    public override string Qtype => "fashionshow";

    public override GameKind Kind => GameKind.Junior;

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new FashionShowBoard(question);
        var slots = new List<string>();
        foreach (var (slot, code) in board.itemList.Index())
            if (code is { } item && board.CheckCorrectItem(item))
                slots.Add($"{slot}");
        // Two wanted items among six offered give 2 + 6 = 8; if a wanted item is not on offer,
        // there is no solution.
        return board.goalFlag ? new(slots, slots.Count + board.itemList.Count(item => item is not null)) : null;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new FashionShowBoard(question);
        // Compared as sets, so the order of the answer does not matter.
        if (!board.Outfit.ToHashSet().SetEquals(board.answerList))
            yield return "asks for other items than its photo shows";
    }

    /// <summary>No photo comes twice.</summary>
    public override string Form(JsonMap question) => $"{new FashionShowBoard(question).photoNum}";
}
