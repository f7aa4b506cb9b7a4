using Games.Kit.Dots;

namespace Games.DemonsOut;

/// <summary>
/// Finds the right loop with the fewest fences. A creature is inside when an odd number of fences passes above it,
/// so each fence keeps a bit for every creature below it.
/// </summary>
public sealed class FenceSearch
{
    private const int FewestFences = 3;

    /// <summary>What a straight stroke keeps between itself and a post that it isn't meant for, as a share of the post's width.</summary>
    private const float PostRoom = 0.56f;

    private readonly DemonsOutBoard board;
    private readonly List<(int To, int Fence)>[] ways;
    private readonly ulong[] below;
    private readonly int[][] crossing;
    private readonly int[] crossedBy;
    private readonly List<int> loop = [];
    private readonly ulong animals;

    public FenceSearch(DemonsOutBoard board)
    {
        this.board = board;
        var posts = board.Posts;
        var fences = posts
            .SelectMany((one, i) => posts.Skip(i + 1).Select(other => new DotLine(one, other)))
            .Where(IsDrawable)
            .ToList();
        var numbers = Enumerable.Range(0, fences.Count).ToArray();
        List<(int, int)> WaysFrom(Dot post) =>
            [.. numbers.Where(i => fences[i].Touches(post)).Select(i => (posts.IndexOf(fences[i].OtherEnd(post)), i))];
        ways = [.. posts.Select(WaysFrom)];
        crossing = [.. fences.Select(fence => Array.FindAll(numbers, i => board.Cross(fence, fences[i])))];
        crossedBy = new int[fences.Count];
        below = [.. fences.Select(CreaturesBelow)];
        animals = (1UL << board.listAnimals.Count) - 1;
    }

    public int Positions { get; private set; }

    /// <summary>A finger can draw it in a straight stroke, and it touches no creature.</summary>
    public bool IsDrawable(DotLine fence)
    {
        bool KeepsFrom(IEnumerable<Dot> things, float room) => things.All(dot => board.Map.Distance(board.At(dot), fence) > room);
        return KeepsFrom(board.listAnimals.Concat(board.listVillains), board.Size.Radius)
            && KeepsFrom(board.Posts.Except(fence.Ends), board.Size.PostSize * PostRoom);
    }

    /// <returns>The corners; null when there is no loop, or none within the limit of positions.</returns>
    public List<Dot>? Find(int limit)
    {
        for (var corners = FewestFences; corners <= ways.Length; corners++)
        for (var first = 0; first < ways.Length; first++)
        {
            loop.Clear();
            loop.Add(first);
            if (Close(corners, 0, limit))
                return loop.ConvertAll(post => board.Posts[post]);
        }
        return null;
    }

    /// <summary>A loop begins at the first of its posts, so that it is not tried from each.</summary>
    private bool Close(int corners, ulong inside, int limit)
    {
        if (++Positions > limit)
            return false;
        foreach (var (to, fence) in ways[loop[^1]])
        {
            if (crossedBy[fence] > 0)
                continue;
            if (loop.Count == corners && to == loop[0])
                return (inside ^ below[fence]) == animals;
            if (loop.Count == corners || to < loop[0] || loop.Contains(to))
                continue;
            loop.Add(to);
            Block(fence, 1);
            if (Close(corners, inside ^ below[fence], limit))
                return true;
            Block(fence, -1);
            loop.RemoveAt(loop.Count - 1);
        }
        return false;
    }

    private void Block(int fence, int change)
    {
        foreach (var other in crossing[fence])
            crossedBy[other] += change;
    }

    private ulong CreaturesBelow(DotLine fence)
    {
        var (from, to) = (board.At(fence.A), board.At(fence.B));
        var bits = 0UL;
        foreach (var (bit, place) in board.listAnimals.Concat(board.listVillains).Select(board.At).Index())
            if (from.X <= place.X != to.X <= place.X && float.Lerp(from.Y, to.Y, (place.X - from.X) / (to.X - from.X)) > place.Y)
                bits |= 1UL << bit;
        return bits;
    }
}
