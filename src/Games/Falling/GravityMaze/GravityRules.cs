/*
 * Checks that a gravity question starts at rest and reduces its maze rows to a comparable form.
 * Subclasses supply the board through Read, on which Check relies.
 */
namespace Games.GravityMaze;

/// <summary>What makes a question with reversible gravity fair.</summary>
public abstract class GravityRules : BoardRules<Direction>
{
    public abstract override GravityBoard Read(JsonMap question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // A rock counts as support because it has to pass the same test itself, so a pile is only
        // accepted if its lowest rock has a floor.
        bool Stands(int cell) => board.HasFloor(cell, Direction.Down) || board.IsRock(cell + board.Grid.Columns);
        if (!Stands(board.Player) || !board.Rocks.All(Stands))
            yield return "begins with something in mid-air";
    }

    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("maze"), symmetry: Symmetry.Mirror);
}
