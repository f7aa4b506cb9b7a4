using Games.Kit.Solids;

namespace Games.CubeCombination;

/// <summary>A figure on a square board, and a part in the place where it will land.</summary>
/// <param name="Shadows">The lowest cube of each column of the part that casts a shadow.</param>
/// <param name="Choices">Figure and part together, then the two wrong figures.</param>
public sealed record CubeCombinationPuzzle(
    int QuestionSize,
    CubeFigure Figure,
    CubeFigure Part,
    IReadOnlyList<Cube> Shadows,
    CubeFigure[] Choices
)
{
    /// <summary>The question's keys for the <see cref="Choices"/>.</summary>
    public static readonly string[] Keys = ["cubes", "fakecubes1", "fakecubes2"];

    /// <summary>From above, from the front and the left.</summary>
    public static readonly Vector3 View = new(29, 36, 0);

    /// <exception cref="FormatException">Layers are missing, or there is no figure or no part.</exception>
    public static CubeCombinationPuzzle Read(JsonMap question)
    {
        var side = question.List(Keys[0]).Count;
        var cells = Cells(question, Keys[0], side).ToList();
        CubeFigure Where(Func<string, bool> fits) => new(cells.Where(cell => fits(cell.Text)).Select(cell => cell.Place));
        return new(
            side,
            Where(text => text == "1"),
            Where(text => text != "1"),
            [.. cells.Where(cell => cell.Text == "2").Select(cell => cell.Place).DistinctBy(cube => (cube.X, cube.Z))],
            Array.ConvertAll(Keys, key => new CubeFigure(Cells(question, key, side).Select(cell => cell.Place)))
        );
    }

    /// <summary>Layers from the bottom; the last row of each is in front.</summary>
    private static IEnumerable<(Cube Place, string Text)> Cells(JsonMap question, string key, int side) =>
        from layer in question.List(key).Index()
        from row in (
            layer.Item as List<object?> ?? throw new FormatException($"A layer of \"{key}\" is no list of rows.")
        ).Index()
        from cell in (row.Item as string ?? throw new FormatException($"A row of \"{key}\" is no text."))
            .Replace(" ", "")
            .Split(',')
            .Index()
        where cell.Item != "0"
        select (new Cube(cell.Index, layer.Index, side - 1 - row.Index), cell.Item);
}
