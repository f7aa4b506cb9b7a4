using Games.FindSquare;

namespace Games.IcFindSquare;

/// <summary>Fixed dots on a grid, and the place that makes three of them a square.</summary>
public sealed record MissingCorner(int AnsNum, IReadOnlyList<int> Fixed)
{
    private static DotLattice Lattice => DotLattice.Squares;

    public IEnumerable<int> EmptyPlaces => Enumerable.Range(0, Lattice.Count).Except(Fixed);

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static MissingCorner Read(JsonMap question)
    {
        var points = Lattice.Read(question, fewest: 1);
        return new(points[0], points[1..]);
    }

    /// <summary>Every square that a place makes with three fixed dots, with its corners in their order around it.</summary>
    public IEnumerable<int[]> SquaresAt(int corner) =>
        from pair in DotLattice.Picks(Fixed, 2)
        let u = Lattice[pair[0]] - Lattice[corner]
        let v = Lattice[pair[1]] - Lattice[corner]
        where Vector2.Dot(u, v) == 0 && u.LengthSquared() == v.LengthSquared()
        from opposite in Fixed
        where Lattice[opposite] == Lattice[corner] + u + v
        select new[] { corner, pair[0], opposite, pair[1] };
}
