/*
 * Reads, checks and fingerprints questions of the river puzzle without showing them. Check builds
 * a fresh board and reports a question whose goal can be reached before anything is laid.
 */
using Games.Pieces;

namespace Games.BlockBridge;

public sealed class BlockBridgeRules : BoardRules<Laying>
{
    public override string Qtype => "blockbridge";

    public override Board<Laying> Read(JsonMap question) => new BlockBridgeBoard(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (new BlockBridgeBoard(question).CanGoToGoalCheck())
            yield return "needs no bridge";
    }

    public override string Form(JsonMap question)
    {
        var board = new BlockBridgeBoard(question);
        List<(int X, int Y, string What)> things = [];
        foreach (var cell in board.Grid.Cells)
        {
            // Doubled coordinates leave odd places free for walls: cell (1, 2) goes to (2, 4), its
            // right wall to (3, 4) and its lower wall to (2, 5).
            var (x, y) = (board.Grid.Column(cell) * 2, board.Grid.Row(cell) * 2);
            things.Add((x, y, cell == board.StartTilePos || cell == board.GoalTilePos ? "end" : $"{board.IsFloor(cell)}"));
            if (board.HasWall(cell, Direction.Right))
                things.Add((x + 1, y, "wall"));
            if (board.HasWall(cell, Direction.Down))
                things.Add((x, y + 1, "wall"));
        }
        return $"{Forms.OfCells(things)} {board.FormOfPieces}";
    }
}
