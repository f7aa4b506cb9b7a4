/*
 * Reads pyramid maze questions and reports what is wrong with them. Check looks for stacks that
 * hide others, and Shortcuts adds to the base class's findings a test for solutions that never
 * need a way back.
 */
namespace Games.PyramidMaze;

public class PyramidMazeRules : BoardRules<Direction>
{
    /// <summary>From this difficulty number on, the way leads away from the goal at least once.</summary>
    private const int DetoursFrom = 15;

    public override string Qtype => "pyramidmaze";

    /// <summary>Whether a stack further down the screen rises so high that it covers the middle of another one's top.</summary>
    public static bool HidesATop(CellGrid grid, IReadOnlyList<int> heights)
    {
        for (var cell = 0; cell < grid.Count; cell++)
        {
            var (column, row) = (grid.Column(cell), grid.Row(cell));
            for (var far = 1; far < grid.Columns; far++)
            {
                // The stack in front must be more than far blocks higher: beside a stack of 1, a
                // front neighbour of 3 covers it (2 > 1), but one of 2 does not. Places off the
                // grid cover nothing.
                bool Covers(int right, int down) =>
                    grid.At(column + right, row + down) is { } front && heights[front] - heights[cell] > far;
                if (Covers(far, far - 1) || Covers(far - 1, far) || Covers(far, far))
                    return true;
            }
        }
        return false;
    }

    public override PyramidMazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("maze"));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (HidesATop(board.Grid, board.TileFloorLayer))
            yield return "hides a stack behind another";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        // The order of moves does not matter, only which directions occur: Up and Right alone are
        // reported, while Up, Right and Down pass.
        var ways = Ways.All.Where(way => solution.Moves.Contains(way.ToString())).ToHashSet();
        if (number >= DetoursFrom && !ways.Any(way => ways.Contains(way.Opposite())))
            yield return "is solved by heading for the goal";
    }
}
