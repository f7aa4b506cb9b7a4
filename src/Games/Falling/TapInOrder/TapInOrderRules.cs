/*
 * Reads a question into a TapInOrderBoard and takes its form from the "map" rows under mirror
 * symmetry.
 */
namespace Games.TapInOrder;

public sealed class TapInOrderRules : BoardRules<int>
{
    public override string Qtype => "tapinorder";

    public override Board<int> Read(JsonMap question) => new TapInOrderBoard(question);

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("map"), Symmetry.Mirror);
}
