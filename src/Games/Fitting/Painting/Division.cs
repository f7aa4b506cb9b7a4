using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.Painting;

/// <summary>A figure, and the pieces into which its question divides it.</summary>
public sealed class Division
{
    private readonly int?[] pieceOf;

    /// <exception cref="FormatException">There are no pieces, or two share a block.</exception>
    public Division(IReadOnlyList<Polyomino> pieces, Lattice lattice)
    {
        Lattice = lattice;
        Pieces = pieces;
        Figure = new Polyomino(pieces.SelectMany(piece => piece.Squares));
        Grid = new CellGrid(Figure.Corner.X + Figure.Box.Columns, Figure.Corner.Y + Figure.Box.Rows);
        pieceOf = new int?[Grid.Count];
        foreach (var (index, piece) in pieces.Index())
        {
            foreach (var cell in CellsOf(piece))
                pieceOf[cell] = pieceOf[cell] is null ? index : throw new FormatException("Two groups share a block.");
        }
    }

    public IReadOnlyList<Polyomino> Pieces { get; }
    public Lattice Lattice { get; }
    public Polyomino Figure { get; }
    public CellGrid Grid { get; }

    public bool IsBlock(int cell) => pieceOf[cell] is not null;

    public IEnumerable<int> CellsOf(Polyomino piece) => piece.Squares.Select(square => Grid.At(square.X, square.Y)!.Value);

    /// <summary>The ways to cut the figure into pieces like this one, turned or flipped.</summary>
    public IEnumerable<Polyomino[]> Into(Polyomino shape)
    {
        var room = Figure.Squares.ToHashSet();
        return Tiling.OfCopies(room, shape, Pieces.Count, Lattice.Placements(shape, room, Freedom.TurnsAndFlips));
    }

    /// <summary>The ways to cut it into as many equal pieces of any shape.</summary>
    public IEnumerable<Polyomino[]> IntoAnyShape()
    {
        var room = Figure.Squares.ToHashSet();
        HashSet<Polyomino> shapes = [new([room.Min()])];
        for (var size = 1; size < room.Count / Pieces.Count; size++)
            shapes = [.. shapes.SelectMany(shape => Grown(shape, room))];
        return shapes.DistinctBy(Lattice.Form).SelectMany(Into);
    }

    private IEnumerable<Polyomino> Grown(Polyomino shape, HashSet<Dot> room) =>
        shape
            .Squares.SelectMany(Lattice.Neighbours)
            .Where(room.Contains)
            .Except(shape.Squares)
            .Select(square => new Polyomino([.. shape.Squares, square]));
}
