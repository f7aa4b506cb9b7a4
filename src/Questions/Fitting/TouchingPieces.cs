using Games.Kit;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Fitting;

public static class TouchingPieces
{
    /// <summary>A longer piece would make all of the tray too small.</summary>
    private const int LongestSide = 3;

    /// <summary>Each piece touches an earlier one, so that their outline does not tell where one ends.</summary>
    public static Polyomino[]? Lay(CellGrid grid, int[] sizes, Random random)
    {
        var free = grid.Squares().ToHashSet();
        var places = new List<Polyomino>();
        foreach (var size in sizes)
        {
            var seeds = places.SelectMany(place => place.Squares).SelectMany(Polyomino.Neighbours).Where(free.Contains).ToList();
            if (seeds.Count == 0)
                seeds = [.. free.Order()];
            if (Polyomino.Grow(random.OneOf(seeds), size, free.Contains, random) is not { } squares)
                return null;
            places.Add(new Polyomino(squares));
            free.ExceptWith(squares);
        }
        return places.Exists(place => Math.Max(place.Box.Columns, place.Box.Rows) > LongestSide) ? null : [.. places];
    }
}
