/*
 * Plays and judges a question on a board of its own, without pictures. MovesToShow simulates a
 * whole round and returns its pad codes, while Check yields one message for each rule that the map
 * breaks and nothing for a sound one.
 */
using BoardGame;

namespace Games.CoinMazeBattle;

public sealed class CoinMazeBattleRules : MatchRules
{
    public override string Qtype => "coinmazebattle";

    /// <summary>The racers step in turn, each towards the nearest coin. A move is the code of a pad.</summary>
    public override IReadOnlyList<string> MovesToShow(JsonMap question)
    {
        var board = new CoinMazeBattleBoard(question);
        List<string> moves = [];
        while (true)
        {
            var player = (PlayerIndex)(moves.Count % 2);
            // The list ends when the player whose turn it is has no coin left to reach; the
            // simulated round is then over. Turns follow the number of moves: even for the first
            // player, odd for the second.
            if (board.WaysToCoins(board.PlayerCurrentTile(player)).Take(1).ToList() is not [var (_, dir)])
                return moves;
            board.Step(player, dir);
            board.Arrive(player);
            moves.Add($"{CoinMazeBattleBoard.PadCode(player, dir)}");
        }
    }

    /// <summary>
    /// Maps that differ only in e and p count as the same form.
    /// </summary>
    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("map").Select(row => row.Replace('e', 'p')));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new CoinMazeBattleBoard(question);
        // An even number can be shared equally, as 10 into 5 and 5.
        if (int.IsEvenInteger(board.Coins.Count))
            yield return "can end in a tie, which goes to the first player";
        if (CoinMazeBattleBoard.StartMarks.Any(mark => board.Codes.With(mark).Count() > 1))
            yield return "has two starts for one player";
        if (
            Enum.GetValues<PlayerIndex>()
                .Any(player => board.WaysToCoins(board.PlayerCurrentTile(player)).Count() < board.Coins.Count)
        )
            yield return "has a coin that a player cannot reach";
    }
}
