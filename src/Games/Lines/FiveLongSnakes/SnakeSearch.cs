/*
 * Solves a board by first listing each snake's possible full-length lies and then choosing one for
 * each so that no two share a cell. Find does this by backtracking within a limit of tries, and
 * LayBlindly by random picks without going back. Both use the same lists, which are made once from
 * the board as it stands at that time.
 */
using Games.Kit.Paths;

namespace Games.FiveLongSnakes;

/// <summary>Lists every way in which each snake could lie, and picks ways that keep apart.</summary>
public sealed class SnakeSearch(FiveLongSnakesBoard board) : PathsPuzzle(board.Grid)
{
    private readonly List<List<int[]>> poses = [.. board.listSnakes.Select(snake => Grown(board, [snake.Head]).ToList())];
    private int positionsLeft;

    public override int Count => poses.Count;

    public override List<int[]>? Find(int limit)
    {
        // One budget serves the whole recursion, so null means either that no choice fits or that
        // the tries ran out.
        positionsLeft = limit;
        return Choose(poses);
    }

    public override int LayBlindly(int[] order, Random random)
    {
        // The result is how many snakes were laid before one had no room, or Count if all fitted.
        var taken = new HashSet<int>();
        foreach (var (laid, snake) in order.Index())
        {
            var left = poses[snake].FindAll(pose => !Array.Exists(pose, taken.Contains));
            if (left.Count == 0)
                return laid;
            taken.UnionWith(left[random.Next(left.Count)]);
        }
        return Count;
    }

    /// <summary>
    /// Goes on from the last cell to each free neighbour not yet in the body. IsFree also bars the
    /// other snakes' cells. A dead end yields nothing.
    /// </summary>
    private static IEnumerable<int[]> Grown(FiveLongSnakesBoard board, int[] body) =>
        body.Length == FiveLongSnakesSnakeTile.FullLength
            ? [body]
            : board.Grid.Neighbours(body[^1]).Except(body).Where(board.IsFree).SelectMany(next => Grown(board, [.. body, next]));

    /// <summary>The snake with the fewest ways left goes first.</summary>
    private List<int[]>? Choose(List<List<int[]>> snakes)
    {
        // With no snake left MinBy gives null, and the empty list ends a successful branch. A
        // snake without any way is picked at once, and its empty loop sends the search back.
        if (snakes.MinBy(ways => ways.Count) is not { } tightest)
            return [];
        foreach (var pose in tightest.TakeWhile(_ => positionsLeft-- > 0))
        {
            // Lies that cross the chosen one are dropped into new lists, so the caller's lists are
            // intact when the next pose is tried.
            var others = snakes
                .Where(ways => ways != tightest)
                .Select(ways => ways.FindAll(way => !way.AsSpan().ContainsAny(pose)));
            if (Choose([.. others]) is { } rest)
                return [pose, .. rest];
        }
        return null;
    }
}
