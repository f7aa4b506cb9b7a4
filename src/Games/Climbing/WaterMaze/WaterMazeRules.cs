/*
 * Reads, checks and describes water maze questions, each time by way of a WaterMazeStage. Read
 * wraps the stage in a board for the solver.
 */
namespace Games.WaterMaze;

public sealed class WaterMazeRules : BoardRules<Leg>
{
    public override string Qtype => "watermaze";

    public override WaterMazeBoard Read(JsonMap question) => new(WaterMazeStage.Read(question));

    public override IEnumerable<string> Check(JsonMap question)
    {
        // As this is an iterator, a stage outside the format throws its FormatException when the
        // result is enumerated, not at the call.
        var stage = WaterMazeStage.Read(question);
        var grid = stage.Grid;
        if (grid.Rows is not (7 or 9 or 11 or 13 or 15))
            yield return "has not 7, 9, 11, 13 or 15 rows";
        foreach (var fault in stage.Faults())
            yield return fault;
    }

    /// <summary>What is built, wherever in the basin it stands.</summary>
    public override string Form(JsonMap question)
    {
        var stage = WaterMazeStage.Read(question);
        var grid = stage.Grid;
        // Open water is left out; decks are added below cell by cell, so a raft over two cells
        // counts twice.
        var standing = grid.Cells.Where(cell => stage.IsBlock(cell) || stage[cell] == WaterMazeStage.Ladder);
        return MazeForm.Of([
            .. standing.Select(cell => MazeForm.On(grid, cell, stage[cell])),
            .. stage.Pieces.SelectMany(
                piece => piece.Cells,
                (piece, cell) => MazeForm.On(grid, cell, piece.IsRaft ? "raft" : "bridge")
            ),
        ]);
    }
}
