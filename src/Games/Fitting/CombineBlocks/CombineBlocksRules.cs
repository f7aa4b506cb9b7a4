using Games.Pieces;

namespace Games.CombineBlocks;

public sealed class CombineBlocksRules : GameRules
{
    public override string Qtype => "combineblocks";

    /// <summary>Only a way that leaves no gap counts, although the game itself would not look for one.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new CombineBlocksBoard(question);
        var layings = board.Ways().FirstOrDefault()?.Select((place, piece) => new Laying(piece, place)).ToList();
        return layings is null ? null : Solution.Of(layings, board.Moves().Count());
    }

    public override BlindChild Blind(JsonMap question) => BlindChild.On(new CombineBlocksBoard(question));

    public override string Form(JsonMap question) =>
        $"{Forms.OfRows(question.Texts("board"))} {new CombineBlocksBoard(question).FormOfPieces}";
}
