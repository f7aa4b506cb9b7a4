namespace Games.Puzzle;

/// <summary>A board that judges itself when it is full, for a child who goes on trying: what is wrong leaves at once.</summary>
internal sealed class JudgedFrame(JsonMap question) : PuzzleBoard(question)
{
    private int wrongFrames;

    public override string Key => $"{base.Key} {wrongFrames}";

    public override bool Apply(PieceDrop move)
    {
        if (!base.Apply(move))
            return false;
        if (IsFull && !IsSolved)
        {
            ResetIncorrectPieces();
            wrongFrames++;
        }
        return true;
    }
}
