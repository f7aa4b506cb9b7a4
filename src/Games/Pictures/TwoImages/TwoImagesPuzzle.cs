namespace Games.TwoImages;

/// <summary>A question's pictures. Each is known by what its address adds to the question's name.</summary>
/// <param name="Cells">Along a side of the pictures.</param>
public sealed record TwoImagesPuzzle(int Cells, IReadOnlyList<Mark[]> Pieces, IReadOnlyList<Mark[]> Choices)
{
    public static readonly string[] PieceNames = ["-1", "-2", "-3"],
        ChoiceNames = ["_correct", "_dummyA", "_dummyB"];

    public HashSet<Mark> Overlap => [.. Pieces.SelectMany(piece => piece)];

    public static int PiecesAt(int level) =>
        level switch
        {
            10 or 30 => 2,
            50 or 70 => 3,
            _ => 0,
        };

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static TwoImagesPuzzle Read(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(TwoImagesPuzzle));
        Mark[] Picture(string name) => Array.ConvertAll(recipe.Text(name).Split(' '), Mark.Parse);
        return new(
            Math.Max(1, recipe.Int("cells")),
            [.. PieceNames.Take(PiecesAt(question.Int("level"))).Select(Picture)],
            [.. ChoiceNames.Select(Picture)]
        );
    }
}
