/*
 * Turns a question into a board, reduces it to a form for comparison, and checks that its stairs
 * can be used both ways. Form and Check both start from Read, so they see the same grid as the
 * game.
 */
namespace Games.KaidanMaze;

public sealed class KaidanMazeRules : BoardRules<Direction>
{
    public override string Qtype => "kaidanmaze";

    public override KaidanMazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question)
    {
        var side = Read(question).Grid.Columns;
        var floors = CellCodes.RowLists(question, "maze");
        // Each floor's flat list of cells is cut into rows as long as the grid is wide: with 3
        // columns, nine cells become three rows joined by commas.
        return MazeForm.OfFloors(floors.Select(cells => cells.Chunk(side).Select(row => string.Join(',', row))));
    }

    /// <summary>There is no undo, so every way must lead back: stairs come in pairs, and one can step off them and on again.</summary>
    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        for (var floor = 0; floor < board.Floors.Count; floor++)
        for (var cell = 0; cell < board.Grid.Count; cell++)
        {
            var climb = board.Climb(floor, cell);
            if (climb == 0)
                continue;
            // A climb of 1 on floor 0 needs a climb of -1 in the same cell of floor 1.
            if (board.Climb(floor + climb, cell) != -climb)
                yield return "has stairs without a way back";
            if (!HasLanding(board, floor, cell))
                yield return "has stairs that cannot be left";
        }
    }

    /// <summary>
    /// True if some open side of the cell leads to a neighbour on the same floor that has no
    /// stairs.
    /// </summary>
    private static bool HasLanding(KaidanMazeBoard board, int floor, int cell) =>
        Ways.All.Any(way => board.Walls[floor].Through(cell, way) is { } next && board.Climb(floor, next) == 0);
}
