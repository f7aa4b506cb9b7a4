/*
 * Describes a mine's form by its maze groups, followed by the number of pickaxes.
 */
namespace Games.DigMaze;

public abstract class DigRules : BoardRules<Direction>
{
    public abstract override DigBoard Read(JsonMap question);

    public override string Form(JsonMap question) =>
        $"{Forms.OfGroups(question.Texts("maze"), ".", "s", "g", "p", "0")} {question.Int("pickel")}";
}
