/*
 * Checks questions of this type and describes their form. Check reads the question into a board
 * and yields a complaint for each broken rule; as an iterator it does nothing, not even throw on
 * an unreadable board, until it is enumerated.
 */
namespace Games.ShapeDrop;

public class ShapeDropRules : BoardRules<Direction>
{
    /// <summary>The pad that the guiding finger shows.</summary>
    public const Direction FirstTilt = Direction.Right;

    public override string Qtype => "shapedrop";

    protected virtual bool HasFinger => true;

    public override ShapeDropBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Grid.Columns != board.Grid.Rows || board.Grid.Rows is < 3 or > 8)
            yield return "is no square of 3 to 8 cells a side";
        // The solver runs only for question 1. A missing or empty solution fails the pattern too
        // and is reported.
        if (HasFinger && question.Int("sortingnum") == 1 && board.Solve() is not [FirstTilt, ..])
            yield return "does not begin with the pad that the finger shows";
    }

    public override string Form(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("board"));
        var grid = codes.Grid;
        // Cells with the same code make one block; its number is not passed on.
        var blocks = codes.With('p').GroupBy(cell => codes[cell], cell => (grid.Column(cell), grid.Row(cell)));
        return MazeForm.Of([
            .. grid.Cells.Except(codes.With('p')).Select(cell => MazeForm.On(grid, cell, codes[cell])),
            .. blocks.SelectMany(block => MazeForm.Piece(block, "block")),
        ]);
    }
}
