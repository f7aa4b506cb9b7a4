using Games.Kit.Polyominoes;

namespace Games.DivideBlockKaizen;

/// <summary>The colours on a figure's blocks, each as its place in the palette.</summary>
public sealed class DivideSameBoard(Division division)
{
    public const int PaletteLength = 10;

    private readonly int?[] colors = new int?[division.Grid.Count];
    private int currentColorIndex;

    public Division Division => division;

    /// <summary>Null while it is unpainted.</summary>
    public int? this[int cell]
    {
        get => colors[cell];
        set => colors[cell] = value;
    }

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static Division ReadDivision(JsonMap question)
    {
        var groups = CellCodes.RowLists(question, "blocks").ConvertAll(rows => Blocks(CellCodes.ByCommas(rows)));
        if (groups.Count is 0 or > PaletteLength)
            throw new FormatException($"\"blocks\" must hold 1 to {PaletteLength} groups.");
        var corner = new Polyomino(groups.SelectMany(group => group.Squares)).Corner;
        return new Division(groups.ConvertAll(group => group.Moved(-corner.X, -corner.Y)));
    }

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static Polyomino ReadShape(JsonMap question) =>
        Blocks(CellCodes.ByCommas(question.Texts("correct"), cutsLongRows: true)).AtCorner();

    /// <summary>The palette's next colour that is not on the board: two pieces in one colour would never be accepted.</summary>
    public int TakeNextColor()
    {
        for (var passed = 0; passed < PaletteLength && colors.Contains(currentColorIndex); passed++)
            currentColorIndex = (currentColorIndex + 1) % PaletteLength;
        var color = currentColorIndex;
        currentColorIndex = (color + 1) % PaletteLength;
        return color;
    }

    /// <summary>Every piece is painted in one colour, and no other piece has it.</summary>
    public bool CheckAnswer()
    {
        HashSet<int> claimed = [];
        return division.Pieces.All(piece =>
            division.CellsOf(piece).Select(cell => colors[cell]).Distinct().ToList() is [{ } color] && claimed.Add(color)
        );
    }

    private static Polyomino Blocks(CellCodes codes) => new(Polyomino.SquaresOf(codes.Grid, cell => codes[cell] == "1"));
}
