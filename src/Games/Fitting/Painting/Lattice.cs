using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.Painting;

/// <summary>What the cells of a grid are: which touch, and how a shape made of them can lie. A <see cref="Polyomino"/> lists the cells.</summary>
public abstract class Lattice
{
    public static Lattice Squares { get; } = new SquareLattice();

    public abstract Dot[] Neighbours(Dot cell);

    /// <summary>The different ways in which it can lie, each as near to the corner as it can.</summary>
    public abstract IEnumerable<Polyomino> Poses(Polyomino shape, Freedom freedom);

    public IEnumerable<Polyomino> Placements(Polyomino shape, IReadOnlySet<Dot> room, Freedom freedom) =>
        from pose in Poses(shape, freedom)
        from cell in room.Order()
        where PointsAlike(pose.Squares[0], cell)
        let laid = pose.With(0, cell)
        where laid.FitsIn(room)
        select laid;

    /// <summary>The same text for a shape however it is moved, turned or flipped.</summary>
    public string Form(Polyomino shape) =>
        Poses(shape, Freedom.TurnsAndFlips).Select(pose => pose.ToString()).Min(StringComparer.Ordinal)!;

    /// <summary>One cell can be slid onto the other.</summary>
    protected virtual bool PointsAlike(Dot one, Dot other) => true;

    private sealed class SquareLattice : Lattice
    {
        public override Dot[] Neighbours(Dot cell) => Polyomino.Neighbours(cell);

        public override IEnumerable<Polyomino> Poses(Polyomino shape, Freedom freedom) => shape.Poses(freedom);
    }
}
