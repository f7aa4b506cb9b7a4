/*
 * Judges and compares questions without a screen. Solve takes its taps from the stored answer,
 * while Check and Shortcuts set a CornerSearch against the board to see what can be deduced from
 * the corners alone. Form reduces a question to a text for its solved picture, using Parts to list
 * tile middles and corners as points.
 */
namespace Games.ColorPuzzle;

public sealed class ColorPuzzleRules : BoardRules<int>
{
    /// <summary>From this difficulty number on, a child has to think a tile ahead somewhere.</summary>
    private const int ThinkingAheadFrom = 50;

    public override string Qtype => "colorpuzzle";

    public override ColorPuzzleBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = Read(question);
        // The taps follow the stored answer; the number of positions comes from the separate
        // search by corners.
        return board.Solve() is { } taps ? Solution.Of(taps, new CornerSearch(board).Search.Positions) : null;
    }

    /// <summary>The solved board: how its tiles stand at the start makes no other puzzle.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        // Tiles that meet in agreement yield the same corner twice, so duplicates are dropped.
        var parts = Parts(board).Distinct().ToList();
        if (board.Data.QuestionType == TileShape.Square)
            return Forms.OfCells(parts);
        List<string> poses = [];
        for (var sixth = 0; sixth < 6; sixth++)
        {
            poses.Add(Forms.OfCells(parts, Symmetry.Mirror));
            var (left, top, _) = parts[0];
            // Turns the points by a sixth about the first part. A step across is half a side, so
            // one side is (2, 0), which becomes (1, 1), then (-1, 1), then (-2, 0). Offsets are
            // taken first because their X and Y are then both even or both odd, which keeps the
            // halves whole.
            parts = parts
                .ConvertAll(part => (X: part.X - left, Y: part.Y - top, part.What))
                .ConvertAll(part => ((part.X - 3 * part.Y) / 2, (part.X + part.Y) / 2, part.What));
        }
        // The smallest of the six texts stands for all of them, so turned boards share a form.
        return poses.Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var search = new CornerSearch(board);
        var found = search.Found;
        if (board.IsSolved)
            yield return "is solved from the start";
        // The search's result is compared only when it is the single one. A movable tile without
        // an answer gives null here and is reported too.
        if (!search.IsUnique)
            yield return "has not just one way in which all corners agree";
        else if (board.Moves().Any(id => found[id] != board.Data.AnswerData.GetValueOrDefault(id)))
            yield return "asks for an answer whose corners don't agree";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        if (number >= ThinkingAheadFrom && new CornerSearch(Read(question)).Search.Trials == 0)
            yield return "falls to forced turns alone";
    }

    /// <summary>The lattice is stretched by the number of corners, so that each tile's middle is a point of it too.</summary>
    private static IEnumerable<(int X, int Y, string What)> Parts(ColorPuzzleBoard board)
    {
        var guides = board.Guides();
        foreach (var tile in board.DrawnTiles)
        {
            var corners = board.Corners(tile);
            // The sum of the corners is the middle times their number. A square from (1, 1) to (2,
            // 2) has its middle at (6, 6) and its corners from (4, 4) to (8, 8).
            yield return (corners.Sum(point => point.X), corners.Sum(point => point.Y), $"{tile.TileType}");
            // Tiles without an answer, such as fixed ones, count with their own colours.
            foreach (var (point, color) in corners.Zip(board.Data.AnswerData.GetValueOrDefault(tile.TileId, tile.CornerColors)))
                yield return (
                    point.X * corners.Length,
                    point.Y * corners.Length,
                    $"{color}{guides.GetValueOrDefault(point, ' ')}"
                );
        }
    }
}
