using Games.Kit.Polyominoes;
using Games.Painting;

namespace Games.DivideSame;

/// <summary>A figure whose question numbers its pieces, and the colours on it.</summary>
public sealed class DivideSameBoard(Division division) : Colouring(division)
{
    /// <summary>The colour after the palette's last, for strokes that find all others on the board.</summary>
    public const int White = 10;

    private const int FewestHintRows = 2;

    /// <summary>Empty rows and columns around the figure are left out.</summary>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static Division ReadBlocksInfo(JsonMap question, Lattice lattice)
    {
        var codes = CellCodes.ByCommas(question.Texts("blocks"));
        var figure = Blocks(codes);
        var corner = lattice.Poses(figure, Freedom.Fixed).Single().Corner;
        var pieces = figure
            .Squares.GroupBy(square => int.Parse(codes[codes.Grid.At(square.X, square.Y)!.Value]))
            .Select(piece => new Polyomino(piece).Moved(corner.X - figure.Corner.X, corner.Y - figure.Corner.Y));
        return new Division([.. pieces], lattice);
    }

    /// <returns>Null where the child has to find the shape.</returns>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static Polyomino? ReadHint(JsonMap question) =>
        question.Texts("hint") is { Count: >= FewestHintRows } rows ? Blocks(CellCodes.ByCommas(rows)) : null;

    /// <summary>The palette's first colour that is not on the board.</summary>
    public override int NextColorFinder() => Enumerable.Range(0, White).FirstOrDefault(color => !Shows(color), White);

    private static Polyomino Blocks(CellCodes codes) => new(codes.Squares(code => int.Parse(code) >= 1));
}
