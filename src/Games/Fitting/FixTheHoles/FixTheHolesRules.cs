/*
 * Solves, rates and describes a lawn question. Solve takes the first way found, so a question may
 * have several, and returns null if there is none; the number of moves on the untouched board goes
 * into the rating.
 */
using Games.Pieces;

namespace Games.FixTheHoles;

public sealed class FixTheHolesRules : GameRules
{
    public override string Qtype => "fixtheholes";

    /// <summary>The effort lies in the many places that the pieces could take.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new FixTheHolesBoard(question);
        if (board.Ways().FirstOrDefault() is not { } way)
            return null;
        // A way lists its places in the order of the pieces, so the index is the piece's number.
        return Solution.Of([.. way.Select((place, piece) => new Laying(piece, place))], board.Moves().Count());
    }

    public override BlindChild Blind(JsonMap question) => BlindChild.On(new FixTheHolesBoard(question));

    public override string Form(JsonMap question) =>
        $"{Forms.OfRows(question.Texts("board"))} {new FixTheHolesBoard(question).FormOfPieces}";
}
