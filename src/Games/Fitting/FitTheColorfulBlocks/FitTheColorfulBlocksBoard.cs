using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.FitTheColorfulBlocks;

/// <summary>A box with coloured holes, and one piece of coloured squares. The same outline may fit one way round and not the other.</summary>
public sealed class FitTheColorfulBlocksBoard : FittingBoard
{
    public const int ColourCount = 4;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FitTheColorfulBlocksBoard(JsonMap question)
        : this(CellCodes.ByCommas(question.Texts("board")), Coloured(CellCodes.ByCommas(question.Texts("block")))) { }

    private FitTheColorfulBlocksBoard(CellCodes board, List<(Dot Square, int Colour)> block)
        : base(board.Grid, TrimmingList(block.ConvertAll(cell => cell.Square)))
    {
        Holes = Coloured(board).ToDictionary();
        Colours = block.ConvertAll(cell => cell.Colour);
    }

    /// <summary>Each with its colour, from 1.</summary>
    public IReadOnlyDictionary<Dot, int> Holes { get; }

    /// <summary>Of the piece's squares, in their order.</summary>
    public IReadOnlyList<int> Colours { get; }

    /// <summary>Every place in the box, whether it fits there or not. Those that need no flip come first.</summary>
    public override IEnumerable<Polyomino> Moves() =>
        from side in (Polyomino[])[Piece, Piece.Flipped()]
        from pose in Enumerable.Range(0, 4).Select(side.Turned)
        from corner in Grid.Squares()
        where corner.X + pose.Box.Columns <= Grid.Columns && corner.Y + pose.Box.Rows <= Grid.Rows
        select pose.Moved(corner.X, corner.Y);

    /// <summary>How many squares would not lie over a hole of their own colour.</summary>
    public int Misfits(Polyomino place) =>
        place.Squares.Where((square, index) => Holes.GetValueOrDefault(square) != Colours[index]).Count();

    public override bool IsFittable(Polyomino place) => Misfits(place) == 0;

    public bool FitsUnflipped() =>
        Enumerable.Range(0, 4).Select(Piece.Turned).Any(pose => Holes.Keys.Any(hole => IsFittable(pose.With(0, hole))));

    private static List<(Dot Square, int Colour)> Coloured(CellCodes codes)
    {
        var cells = codes.Grid.Squares().Select((square, cell) => (square, colour: int.Parse(codes[cell]))).ToList();
        return cells.Exists(cell => cell.colour is < 0 or > ColourCount)
            ? throw new FormatException($"Colours run from 1 to {ColourCount}.")
            : cells.FindAll(cell => cell.colour > 0);
    }

    /// <summary>Without empty rows and columns, also those inside it.</summary>
    private static Polyomino TrimmingList(List<Dot> squares)
    {
        var columns = squares.Select(square => square.X).Distinct().Order().ToList();
        var rows = squares.Select(square => square.Y).Distinct().Order().ToList();
        return new(squares.Select(square => new Dot(columns.IndexOf(square.X), rows.IndexOf(square.Y))));
    }
}
