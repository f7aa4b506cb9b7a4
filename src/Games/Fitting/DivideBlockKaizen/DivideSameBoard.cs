using Games.Kit.Polyominoes;
using Games.Painting;

namespace Games.DivideBlockKaizen;

/// <summary>The icing on the biscuit. Its strokes go round the palette.</summary>
public sealed class DivideSameBoard(Division division) : Colouring(division)
{
    public const int PaletteLength = 10;

    private int currentColorIndex;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static Division ReadDivision(JsonMap question)
    {
        var groups = CellCodes.RowLists(question, "blocks").ConvertAll(rows => Blocks(CellCodes.ByCommas(rows)));
        if (groups.Count is 0 or > PaletteLength)
            throw new FormatException($"\"blocks\" must hold 1 to {PaletteLength} groups.");
        var corner = new Polyomino(groups.SelectMany(group => group.Squares)).Corner;
        return new Division(groups.ConvertAll(group => group.Moved(-corner.X, -corner.Y)), Lattice.Squares);
    }

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static Polyomino ReadShape(JsonMap question) =>
        Blocks(CellCodes.ByCommas(question.Texts("correct"), cutsLongRows: true)).AtCorner();

    /// <summary>The palette's next colour that is not on the board: two pieces in one colour would never be accepted.</summary>
    public override int NextColorFinder()
    {
        for (var passed = 0; passed < PaletteLength && Shows(currentColorIndex); passed++)
            currentColorIndex = (currentColorIndex + 1) % PaletteLength;
        var color = currentColorIndex;
        currentColorIndex = (color + 1) % PaletteLength;
        return color;
    }

    private static Polyomino Blocks(CellCodes codes) => new(Polyomino.SquaresOf(codes.Grid, cell => codes[cell] == "1"));
}
