using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.CombineBlocks;

/// <summary>A square of fixed blocks and floor. It is solved when every piece lies on the floor.</summary>
public sealed class CombineBlocksBoard : LayingBoard
{
    public const int MostPieces = 4;

    private const string Block = "1",
        Floor = "0";

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public CombineBlocksBoard(JsonMap question)
        : this(question, question.Texts("board").Count, ReadCells(question.Texts("board"))) { }

    private CombineBlocksBoard(JsonMap question, int side, List<string> cells)
        : base(new CellGrid(side, side), Squares(cells, side, Floor), ReadBlocks(question, side), Freedom.Turns)
    {
        FixedBlocks = [.. Squares(cells, side, Block)];
        RotatesFirst = question.ContainsKey("rotate_first")
            ? question.Flag("rotate_first")
            : throw new FormatException("\"rotate_first\" is missing.");
    }

    public IReadOnlyList<Dot> FixedBlocks { get; }
    public bool RotatesFirst { get; }

    public override bool IsSolved => IsAllLaid;

    /// <summary>The ways to fill the floor; each says where every piece lies.</summary>
    public IEnumerable<Polyomino[]> Ways() => Tiling.All(Tiles, Pieces, Freedom);

    private static List<string> ReadCells(IReadOnlyList<string> rows) =>
        rows.Count > 0 && rows.All(row => row.Split(',').Length >= rows.Count)
            ? [.. rows.SelectMany(row => row.Split(',').Take(rows.Count))]
            : throw new FormatException("\"board\" must hold a square of codes.");

    private static List<Polyomino> ReadBlocks(JsonMap question, int side) =>
        CellCodes.RowLists(question, "block") is { Count: <= MostPieces } pieces
            ? pieces.ConvertAll(codes => new Polyomino(Squares(codes, side, Block)))
            : throw new FormatException($"\"block\" holds more than {MostPieces} pieces.");

    /// <summary>An unknown code takes no place: the cells after it move up.</summary>
    private static IEnumerable<Dot> Squares(IEnumerable<string> codes, int side, string wanted) =>
        codes
            .Where(code => code is Block or Floor)
            .Index()
            .Where(cell => cell.Item == wanted)
            .Select(cell => new Dot(cell.Index % side, cell.Index / side));
}
