/*
 * Ties the question type to its board and takes a question's form from its maze rows alone.
 */
namespace Games.SpaceAdventure;

public sealed class SpaceAdventureRules : BoardRules<int>
{
    public override string Qtype => "spaceadventure";

    public override SpaceAdventureBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("maze"));
}
