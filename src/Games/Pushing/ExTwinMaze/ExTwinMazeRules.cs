/*
 * Reads a question into a right-handed board, checks that it has the layout this game needs, and
 * writes a form in which flipped or swapped mazes compare as equal.
 */
namespace Games.ExTwinMaze;

public sealed class ExTwinMazeRules : BoardRules<Direction>
{
    public override string Qtype => "extwinmaze";

    public override ExTwinMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        // A question without a maze throws here instead of yielding a message. Counting distinct
        // maze numbers lets one maze hold several players: 0, 0, 1 passes, while 0, 0 does not.
        var board = Read(question);
        if (board.Mazes.Count != 2 || board.PlayerList.DistinctBy(twin => twin.MazeNum).Count() != 2)
            yield return "needs two mazes with a player in each";
    }

    /// <summary>Both mazes are flipped together, and which is which means nothing. A quarter turn would make another puzzle.</summary>
    public override string Form(JsonMap question) =>
        Forms.Of(
            CellCodes.RowLists(question, "maze").ConvertAll(rows => rows.ConvertAll(row => row.ToLowerInvariant())),
            turned: mazes => mazes.ConvertAll(rows => Enumerable.Reverse(rows).ToList()),
            mirrored: mazes => mazes.ConvertAll(rows => rows.ConvertAll(row => string.Concat(row.Reverse()))),
            write: mazes => string.Join(' ', mazes.Select(rows => string.Join('/', rows)).Order(StringComparer.Ordinal))
        );
}
