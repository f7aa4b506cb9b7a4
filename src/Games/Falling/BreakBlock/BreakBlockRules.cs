/*
 * Ties the question type "breakblock" to its board, and derives a question's form from its maze
 * texts.
 */
namespace Games.BreakBlock;

public sealed class BreakBlockRules : BoardRules<int>
{
    public override string Qtype => "breakblock";

    public override Board<int> Read(JsonMap question) => new BreakBlockBoard(question);

    public override string Form(JsonMap question) => Forms.OfGroups(question.Texts("maze"), ".", BreakBlockBoard.Rock);
}
