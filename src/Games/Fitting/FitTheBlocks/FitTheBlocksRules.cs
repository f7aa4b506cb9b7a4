/*
 * Solves, rates and describes a question without any view; each method reads its own board from
 * the JSON. Solve accepts only a question with exactly one solution, and returns null for none or
 * several.
 */
using Games.Kit.Polyominoes;

namespace Games.FitTheBlocks;

public sealed class FitTheBlocksRules : GameRules
{
    public override string Qtype => "fittheblocks";

    /// <summary>The effort lies in the places where all but one square would fit.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new FitTheBlocksBoard(question);
        if (board.Solve(limit) is not [var place])
            return null;
        var nearMisses = board.Moves().Count(move => move.Squares.Count(square => !board.Holes.Contains(square)) == 1);
        // Turns alone count 1, a needed flip 1.3. With 4 squares, a flip and 6 near misses the
        // effort is 4 * 1.3 * log2(8) = 15.6.
        var sides = board.Piece.IsLike(place, Freedom.Turns) ? 1 : 1.3;
        return new([place.ToString()], place.Squares.Count * sides * Math.Log2(2 + nearMisses));
    }

    public override BlindChild Blind(JsonMap question) => BlindChild.On(new FitTheBlocksBoard(question));

    public override string Form(JsonMap question)
    {
        var board = new FitTheBlocksBoard(question);
        var wall = board.Grid.Squares().Select(at => (at.X, at.Y, board.Holes.Contains(at) ? "o" : "#"));
        return $"{Forms.OfCells(wall)} {Forms.OfCells(board.Piece.Squares.Select(at => (at.X, at.Y, "")))}";
    }
}
