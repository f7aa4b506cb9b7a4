/*
 * Reads maze questions and reduces each to a form built from its cells and walls, for comparison
 * under symmetry.
 */
namespace Games.NemoMaze;

public sealed class NemoMazeRules : BoardRules<int>
{
    private const string Falling = "falling bar",
        Rising = "rising bar";

    public override string Qtype => "nemomaze";

    public override Board<int> Read(JsonMap question) => new NemoMazeBoard(question);

    public override string Form(JsonMap question)
    {
        var board = new NemoMazeBoard(question);
        var grid = board.Grid;
        string What(int cell) =>
            board[cell] != TileState.Wheel ? $"{board[cell]}"
            : board.IsRotateRight(cell) ? Falling
            : Rising;
        // Coordinates are doubled so that walls fall between cells: the right wall of column 1 is
        // at 3, midway between 2 and 4.
        var walls = board.Bars.All.Select(wall =>
            (2 * grid.Column(wall.Cell) + wall.Side.Step().Columns, 2 * grid.Row(wall.Cell) + wall.Side.Step().Rows, "wall")
        );
        return Forms.OfCells(
            grid.Cells.Select(cell => MazeForm.On(grid, cell, What(cell))).Concat(walls),
            Symmetry.All,
            Flip,
            Flip
        );
    }

    /// <summary>
    /// A mirroring or a quarter turn makes a falling diagonal a rising one; other contents keep
    /// their names.
    /// </summary>
    private static string Flip(string what) =>
        what switch
        {
            Falling => Rising,
            Rising => Falling,
            _ => what,
        };
}
