using Games.Kit;
using Games.Kit.Polyominoes;
using Games.Painting;

namespace Brelvox.Questions.Fitting;

public static class Copies
{
    /// <summary>Lays turned copies of a shape against each other.</summary>
    /// <param name="snugness">Of so many places beside the figure, a piece takes the one where it touches most. A snug figure gives its pieces away least.</param>
    /// <returns>Null when the tray had no room for them.</returns>
    public static List<Polyomino>? Lay(Polyomino shape, Lattice lattice, CellGrid tray, int count, int snugness, Random random)
    {
        var places = lattice.Placements(shape, tray.Squares().ToHashSet(), Freedom.Turns).ToArray();
        if (places.Length == 0)
            return null;
        List<Polyomino> pieces = [random.OneOf(places)];
        while (pieces.Count < count)
        {
            var taken = pieces.SelectMany(piece => piece.Squares).ToHashSet();
            int Contact(Polyomino place) => place.Squares.SelectMany(lattice.Neighbours).Count(taken.Contains);
            random.Shuffle(places);
            var beside = places.Where(place => !taken.Overlaps(place.Squares) && Contact(place) > 0);
            if (beside.Take(snugness).MaxBy(Contact) is not { } next)
                return null;
            pieces.Add(next);
        }
        return pieces;
    }
}
