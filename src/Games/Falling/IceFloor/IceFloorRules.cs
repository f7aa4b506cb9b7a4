/*
 * Reduces an ice floor question to a form made of start, goal and walls.
 */
namespace Games.IceFloor;

public sealed class IceFloorRules : IceRules
{
    public override string Qtype => "icefloor";

    public override IceFloorBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        var grid = board.Grid;
        // Doubled coordinates leave odd numbers for the walls between cells: the wall right of
        // column 2 lies at 2 * 2 + 1 = 5, just as the one left of column 3 at 2 * 3 - 1.
        return MazeForm.Of([
            MazeForm.On(grid, board.Player, "start"),
            MazeForm.On(grid, board.Goal, "goal"),
            .. board.Walls.Select(wall =>
                (2 * grid.Column(wall.Cell) + wall.Side.Step().Columns, 2 * grid.Row(wall.Cell) + wall.Side.Step().Rows, "wall")
            ),
        ]);
    }
}
