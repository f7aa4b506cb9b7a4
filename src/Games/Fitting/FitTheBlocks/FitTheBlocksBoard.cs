/*
 * Turns a question into a square grid, the set of its holes and one piece, and tells which places
 * fit. The question's "board" and "shape" are flat lists with one mark per cell, so the grid is
 * made first and both lists are read against it.
 */
using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.FitTheBlocks;

/// <summary>A wall with holes, and one piece.</summary>
public sealed class FitTheBlocksBoard : FittingBoard
{
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FitTheBlocksBoard(JsonMap question)
        : this(question, ReadGrid(question)) { }

    private FitTheBlocksBoard(JsonMap question, CellGrid grid)
        : base(grid, new Polyomino(Marked(grid, question.Ints("shape"))))
    {
        Level = question.Int("level");
        // A mark of 1 is solid wall here, while in "shape" it is a square of the piece; holes are
        // what the marks leave over.
        Holes = grid.Squares().Except(Marked(grid, question.Ints("board"))).ToHashSet();
    }

    public int Level { get; }
    public IReadOnlySet<Dot> Holes { get; }

    /// <summary>Every place on the wall, whether it fits there or not.</summary>
    public override IEnumerable<Polyomino> Moves() => Piece.Placements(Grid.Squares().ToHashSet(), Freedom.TurnsAndFlips);

    public override bool IsFittable(Polyomino place) => place.FitsIn(Holes);

    private static CellGrid ReadGrid(JsonMap question)
    {
        // The root is cut to a whole number: 16 marks give a side of 4, and so do 18.
        var boardSize = (int)Math.Sqrt(question.Ints("board").Count);
        return boardSize > 0 ? new CellGrid(boardSize, boardSize) : throw new FormatException("The question has no board.");
    }

    /// <summary>
    /// A list shorter than the grid counts as 0 beyond its end, so those squares stay unmarked.
    /// </summary>
    private static IEnumerable<Dot> Marked(CellGrid grid, IReadOnlyList<int> marks) =>
        Polyomino.SquaresOf(grid, cell => marks.ElementAtOrDefault(cell) == 1);
}
