namespace Games.FitTheColorfulBlocks;

public sealed class FitTheColorfulBlocksRules : GameRules
{
    /// <summary>To turn the piece some way and carry it to the box.</summary>
    private const double SecondsPerTry = 0.9;

    public override string Qtype => "fitthecolorfulblocks";

    /// <summary>The effort lies in the places where all but one square would match.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new FitTheColorfulBlocksBoard(question);
        if (board.Moves().FirstOrDefault(board.IsFittable) is not { } place)
            return null;
        var nearMisses = board.Moves().Count(move => board.Misfits(move) == 1);
        return new([place.ToString()], place.Squares.Count * (board.FitsUnflipped() ? 1 : 1.3) * Math.Log2(2 + nearMisses));
    }

    public override BlindChild Blind(JsonMap question) => BlindChild.On(new FitTheColorfulBlocksBoard(question), SecondsPerTry);

    public override string Form(JsonMap question) =>
        $"{Forms.OfRows(question.Texts("board"))} {Forms.OfRows(question.Texts("block"))}";
}
