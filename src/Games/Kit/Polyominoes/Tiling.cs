using Games.Kit.Dots;

namespace Games.Kit.Polyominoes;

/// <summary>Finds the ways to lay all of some pieces into a room without overlap.</summary>
public sealed class Tiling
{
    private readonly Dot[] needed;
    private readonly List<Kind> kinds = [];
    private readonly HashSet<Dot> covered = [];
    private readonly Polyomino[] laid;

    private Tiling(int count, IEnumerable<Dot> needed)
    {
        this.needed = [.. needed.Order()];
        laid = new Polyomino[count];
    }

    private Tiling(IReadOnlySet<Dot> room, IReadOnlyList<Polyomino> pieces, Freedom freedom, IEnumerable<Dot> needed)
        : this(pieces.Count, needed)
    {
        foreach (var (index, piece) in pieces.Index().Reverse())
        {
            var kind = kinds.Find(kind => kind.Shape.IsLike(piece, freedom));
            if (kind is null)
                kinds.Add(kind = new Kind(piece, [.. piece.Placements(room, freedom)], []));
            kind.Waiting.Push(index);
        }
    }

    /// <summary>
    /// Each way says where each piece lies. Ways that only exchange equal pieces count as one. They are found as they are asked for:
    /// <c>Take(2).Count() == 1</c> tells whether there is just one.
    /// </summary>
    /// <param name="needed">The squares that must be covered; without it, the whole room.</param>
    public static IEnumerable<Polyomino[]> All(
        IReadOnlySet<Dot> room,
        IReadOnlyList<Polyomino> pieces,
        Freedom freedom,
        IEnumerable<Dot>? needed = null
    )
    {
        foreach (var way in new Tiling(room, pieces, freedom, needed ?? room).CoverNeeded())
            yield return way;
    }

    /// <summary>The ways to fill a room with copies of one shape, which may lie only on these places.</summary>
    public static IEnumerable<Polyomino[]> OfCopies(
        IReadOnlySet<Dot> room,
        Polyomino shape,
        int count,
        IEnumerable<Polyomino> places
    )
    {
        var tiling = new Tiling(count, room);
        tiling.kinds.Add(new Kind(shape, [.. places], new(Enumerable.Range(0, count).Reverse())));
        foreach (var way in tiling.CoverNeeded())
            yield return way;
    }

    private IEnumerable<Polyomino[]> CoverNeeded()
    {
        var open = Array.FindIndex(needed, square => !covered.Contains(square));
        if (open < 0)
            return LayRest(null, 0);
        return from kind in kinds
            where kind.Waiting.Count > 0
            from place in kind.Places
            where place.Squares.Contains(needed[open])
            from way in Try(kind, place, CoverNeeded)
            select way;
    }

    /// <summary>Equal pieces take their places in rising order, so that no way comes twice.</summary>
    private IEnumerable<Polyomino[]> LayRest(Kind? last, int lastPlace)
    {
        if (kinds.Find(kind => kind.Waiting.Count > 0) is not { } next)
            return
            [
                [.. laid],
            ];
        return next
            .Places.Index()
            .Skip(next == last ? lastPlace : 0)
            .SelectMany(place => Try(next, place.Item, () => LayRest(next, place.Index)));
    }

    private IEnumerable<Polyomino[]> Try(Kind kind, Polyomino place, Func<IEnumerable<Polyomino[]>> goOn)
    {
        if (covered.Overlaps(place.Squares))
            yield break;
        var piece = kind.Waiting.Pop();
        laid[piece] = place;
        covered.UnionWith(place.Squares);
        foreach (var way in goOn())
            yield return way;
        covered.ExceptWith(place.Squares);
        kind.Waiting.Push(piece);
    }

    /// <param name="Waiting">The pieces of this shape that are not laid yet.</param>
    private sealed record Kind(Polyomino Shape, Polyomino[] Places, Stack<int> Waiting);
}
