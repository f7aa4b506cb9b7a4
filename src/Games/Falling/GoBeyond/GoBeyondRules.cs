/*
 * Reads "gobeyond" questions, and describes their form by the heap's groups and the tap count
 * together.
 */
namespace Games.GoBeyond;

public sealed class GoBeyondRules : BoardRules<int>
{
    public override string Qtype => "gobeyond";

    public override Board<int> Read(JsonMap question) => new GoBeyondBoard(question);

    public override string Form(JsonMap question) => $"{Forms.OfGroups(question.Texts("board"), "0")} {question.Int("count")}";
}
