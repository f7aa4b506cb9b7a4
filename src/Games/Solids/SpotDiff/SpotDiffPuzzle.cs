using Games.Kit.Solids;

namespace Games.SpotDiff;

/// <summary>Two figures: one is shown twice, the other is the odd one.</summary>
/// <param name="Rotate">Each of the three is shown turned its own way, and the child may turn it.</param>
public sealed record SpotDiffPuzzle(CubeFigure Odd, CubeFigure Twin, bool Rotate)
{
    /// <summary>Degrees by which the camera looks down, and by which the figures are turned aside.</summary>
    public const float Tilt = 24, Yaw = 30;

    public bool CanBeToldApart => Rotate ? Odd.ShapeKey != Twin.ShapeKey : Odd.Key != Twin.Key;

    public static SpotDiffPuzzle Read(JsonMap question) => new(
        Figure(question, "answer"),
        Figure(question, "choice"),
        question.GetValueOrDefault("rotate") as bool? ?? throw new FormatException("\"rotate\" must be true or false."));

    /// <summary>Layers from the back, rows from the top, cells from the left.</summary>
    private static CubeFigure Figure(JsonMap question, string key) => new(
        from layer in Items(question.GetValueOrDefault(key)).Index()
        from row in Items(layer.Item).Index()
        from cell in Items(row.Item).Index()
        where cell.Item as bool? ?? throw new FormatException($"The cells of \"{key}\" must be true or false.")
        select new Cube(cell.Index, -row.Index, -layer.Index));

    private static List<object?> Items(object? list) => list as List<object?> ?? throw new FormatException("A figure is a list of layers of rows of cells.");
}
