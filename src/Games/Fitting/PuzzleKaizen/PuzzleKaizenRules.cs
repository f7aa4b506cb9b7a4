using Games.Puzzle;

namespace Games.PuzzleKaizen;

public sealed class PuzzleKaizenRules : PuzzleRules
{
    public override string Qtype => "puzzlekaizen";

    /// <summary>A full frame is an answer, so here a child guesses and does not try on.</summary>
    public override BlindChild? Blind(JsonMap question) => null;

    public override IReadOnlyList<string> Miss(JsonMap question)
    {
        var board = new PuzzleBoard(question);
        return [.. board.NowAnswerArray.Zip(board.WrongPieces, (cell, piece) => $"{new PieceDrop(piece, cell)}")];
    }

    /// <summary>The ground of a piece tells which gap it was cut for, so a child guesses only among that gap's pieces.</summary>
    public override int? PossibleAnswers(JsonMap question)
    {
        var board = new PuzzleBoard(question);
        var gaps = board.NowAnswerArray.Count;
        return (int)Math.Pow(board.Candidates.Count() / gaps, gaps);
    }
}
