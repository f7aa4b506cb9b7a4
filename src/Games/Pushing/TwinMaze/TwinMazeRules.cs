/*
 * Checks the number of mazes and starts, and writes a form in which turned, mirrored or reordered
 * mazes come out alike. For that, Form hands the mazes to Forms as lists of cells.
 */
namespace Games.TwinMaze;

public sealed class TwinMazeRules : BoardRules<Direction>
{
    public override string Qtype => "twinmaze";

    public override TwinMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var mazes = Read(question).Mazes;
        if (mazes.Count is < 2 or > 4)
            yield return "needs two to four mazes";
        // Offsets are counted from a single start. TwinMazeField would take the last of several,
        // and cell 0 if there were none.
        if (mazes.Any(maze => maze.Starts != 1))
            yield return "needs one start in each maze";
    }

    /// <summary>All mazes turn together, and their order means nothing.</summary>
    public override string Form(JsonMap question) =>
        Forms.Of(
            CellCodes.RowLists(question, "maze").ConvertAll(Cells),
            turned: mazes => mazes.ConvertAll(maze => maze.ConvertAll(cell => (-cell.Y, cell.X, cell.What))),
            mirrored: mazes => mazes.ConvertAll(maze => maze.ConvertAll(cell => (-cell.X, cell.Y, cell.What))),
            write: mazes =>
                string.Join('/', mazes.Select(maze => Forms.OfCells(maze, symmetry: default)).Order(StringComparer.Ordinal))
        );

    /// <summary>
    /// Keeps every character, gaps too, with its column and row: "gs" as second row gives (0, 1,
    /// "g") and (1, 1, "s").
    /// </summary>
    private static List<(int X, int Y, string What)> Cells(List<string> rows) =>
        [.. rows.SelectMany((row, y) => row.Select((letter, x) => (x, y, $"{letter}")))];
}
