/*
 * Reads a question into a board and writes that board as a form, cell by cell, with an extra piece
 * for each group of joined tiles.
 */
namespace Games.WaterPipeMaze;

public sealed class WaterPipeMazeRules : BoardRules<Slide>
{
    public override string Qtype => "waterpipemaze";

    public override Board<Slide> Read(JsonMap question) => new WaterPipeMazeBoard(question);

    public override string Form(JsonMap question)
    {
        var board = new WaterPipeMazeBoard(question);
        var grid = board.Grid;
        string What(int cell) =>
            board[cell] is { } tile ? (tile.IsFixed ? "fixed" : "loose") + Marks(tile.Pipe)
            : cell == board.FountainIndex ? "source"
            : board.AllFlowerIndex.Contains(cell) ? "flower"
            : "";
        // Tiles with key 0 belong to no group, so they add no piece.
        var joints = board
            .Groups.Where(tiles => tiles.Key != 0)
            .SelectMany(tiles => MazeForm.Piece(tiles.Select(tile => (grid.Column(tile.Start), grid.Row(tile.Start))), "group"));
        return MazeForm.Of(grid.Cells.Select(cell => MazeForm.On(grid, cell, What(cell))).Concat(joints), pointers: "0123");
    }

    /// <summary>
    /// A pipe open on sides 0 and 2 of Pipe.Clockwise gives "02", so a fixed tile with it reads
    /// "fixed02" in the form.
    /// </summary>
    private static string Marks(Pipe pipe) =>
        string.Concat(Enumerable.Range(0, 4).Where(side => pipe.GetIsPathWay(Pipe.Clockwise[side])));
}
