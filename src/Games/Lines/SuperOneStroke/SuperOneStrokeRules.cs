/*
 * Checks questions by reading them into the same board class that the game plays on, and yields
 * one message for each rule broken.
 */
using Games.Kit.Paths;

namespace Games.SuperOneStroke;

public sealed class SuperOneStrokeRules : PathRules
{
    /// <summary>The boards that our questions come in.</summary>
    public static readonly CellGrid Small = new(3, 3),
        Middle = new(5, 4),
        Large = new(7, 5);

    public override string Qtype => "superonestroke";

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("map"));

    public override SuperOneStrokeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        // This is an iterator, so reading starts only when the result is enumerated; an unreadable
        // map then throws FormatException and yields no message.
        var board = Read(question);
        if (board.Grid != Small && board.Grid != Middle && board.Grid != Large)
            yield return "has none of the three sizes";
        if (board.Grid.Cells.Count(board.IsStart) > 1)
            yield return "has several batteries";
    }
}
