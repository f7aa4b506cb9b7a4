namespace Games.Puzzle;

/// <summary>A figure that lies across the seam between two cells.</summary>
/// <param name="Place">Along the seam; 1 is its middle.</param>
public readonly record struct Figure(int Kind, int Colour, int Place)
{
    public const int Kinds = 5,
        Colours = 5,
        Places = 3;

    /// <exception cref="FormatException">It is not three digits in range.</exception>
    public static Figure Read(string code) =>
        code is [>= '0' and < (char)('0' + Kinds), >= '0' and < (char)('0' + Colours), >= '0' and < (char)('0' + Places)]
            ? new(code[0] - '0', code[1] - '0', code[2] - '0')
            : throw new FormatException($"\"{code}\" is no figure.");

    public override string ToString() => $"{Kind}{Colour}{Place}";
}

/// <summary>What a piece shows: a cell (from 0) of a picture that has these figures on its seams.</summary>
public sealed record Cutting(int Cell, IReadOnlyList<Figure> Figures);

/// <summary>
/// The picture that a question names. Every seam cuts a figure in two, so the cells around a gap tell what belongs in it.
/// A decoy is cut from a picture with other figures.
/// </summary>
public sealed class PuzzleScene
{
    private readonly List<Cutting> pieces;

    /// <param name="game">A class of the game in whose folder the recipes and pictures lie.</param>
    /// <exception cref="FormatException">There is no such picture, or it does not suit the board.</exception>
    public PuzzleScene(JsonMap question, PuzzleBoard board, Type game)
    {
        var recipe = Recipes.Of(question, game);
        Grid = board.Grid;
        ArtFolder = $"{GameFolders.Of(game)}/art";
        Theme = recipe.Text("theme");
        if (!Pictures.Exists($"{ArtFolder}/{Theme}_0"))
            throw new FormatException("The picture has no theme.");
        var figures = ReadFigures(recipe);
        pieces =
        [
            .. Grid.Cells.Select(cell => new Cutting(cell, figures)),
            .. recipe.Maps("decoys").Select(decoy => new Cutting(decoy.Int("cell"), ReadFigures(decoy))),
        ];
        if (
            pieces.Count != Grid.Count + board.WrongPieces.Count
            || pieces.Exists(piece => piece.Figures.Count != Seams(Grid).Count)
        )
            throw new FormatException("The picture was cut for another frame.");
    }

    /// <summary>Where the ground and the figures of the theme lie.</summary>
    public string ArtFolder { get; }

    public CellGrid Grid { get; }

    public string Theme { get; }

    /// <param name="piece">From 1: first the cells, then the decoys.</param>
    public Cutting this[int piece] => pieces[piece - 1];

    /// <summary>The pairs of cells that share a side.</summary>
    public static List<(int One, int Other)> Seams(CellGrid grid) =>
        [.. from cell in grid.Cells from next in grid.Neighbours(cell).Order() where next > cell select (cell, next)];

    /// <summary>The numbers of the seams around a cell.</summary>
    public static int[] SeamsOf(CellGrid grid, int cell) =>
        [.. Seams(grid).Index().Where(seam => seam.Item.One == cell || seam.Item.Other == cell).Select(seam => seam.Index)];

    private static Figure[] ReadFigures(JsonMap map) => Array.ConvertAll(map.Text("figures").Split(' '), Figure.Read);
}
