using Games.Kit.Solids;

namespace Games.LadybugMaze;

/// <summary>What a question says: a cube of <paramref name="Masu"/> cells a side, its rods, and the one with the flower.</summary>
public sealed record RodStage(int Masu, IReadOnlyList<Rod> Rods, Rod Goal)
{
    private const int RowLength = 4;

    /// <summary>The top corner that is nearest to the viewer.</summary>
    public Cube Start => new(0, Masu, -Masu);

    public Vector3 Center => new Vector3(-Masu, Masu, -Masu) / 2;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static RodStage Read(JsonMap question)
    {
        var masu = question.Int("masu");
        if (masu < 1)
            throw new FormatException("\"masu\" must be 1 or more.");
        var rods = Rows(question, "stage").TakeWhile(row => row.Count >= RowLength).Select(RodOf).ToList();
        return new(masu, rods, RodOf(Rows(question, "goal").LastOrDefault() ?? []));
    }

    public JsonMap Write() =>
        new()
        {
            ["masu"] = Masu,
            ["stage"] = Rods.Select(RowOf).ToList(),
            ["goal"] = new List<object?> { RowOf(Goal) },
        };

    private static object? RowOf(Rod rod) => rod.Texts.ToList<object?>();

    private static IEnumerable<List<object?>> Rows(JsonMap question, string key) =>
        question.List(key).Select(row => row as List<object?> ?? throw new FormatException($"\"{key}\" must hold lists."));

    private static Rod RodOf(List<object?> row) =>
        row.ConvertAll(Question.ParseInt) is [var direction and >= 1 and <= 3, var x, var y, var z]
            ? new(direction, x, y, z)
            : throw new FormatException("A rod is a direction from 1 to 3 and three coordinates.");
}
