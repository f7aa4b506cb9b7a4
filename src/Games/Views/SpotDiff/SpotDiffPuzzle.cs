using Games.Kit.Dots;
using Games.Kit.Solids;

namespace Games.SpotDiff;

/// <summary>Two figures: one is shown twice, the other is the odd one.</summary>
/// <param name="Rotate">Each of the three is shown turned its own way, and the child may turn it.</param>
public sealed record SpotDiffPuzzle(CubeFigure Odd, CubeFigure Twin, bool Rotate)
{
    /// <summary>Degrees by which the camera looks down, and by which the figures are turned aside.</summary>
    public const float Tilt = 24,
        Yaw = 30;

    public bool CanBeToldApart => Rotate ? Odd.ShapeKey != Twin.ShapeKey : Odd.Key != Twin.Key;

    public static SpotDiffPuzzle Read(JsonMap question) =>
        new(LoadBlock(question, "answer"), LoadBlock(question, "choice"), question.Truth("rotate"));

    /// <summary>Layers from the back, rows from the top, cells from the left. The first layer and its first row give the grid's size.</summary>
    private static CubeFigure LoadBlock(JsonMap question, string key)
    {
        var layers = Items(question.GetValueOrDefault(key)).ConvertAll(layer => Items(layer).ConvertAll(Items));
        if (layers is not [[var firstRow, ..] firstLayer, ..])
            throw new FormatException($"\"{key}\" has no rows.");
        return new CubeFigure(
            from layer in layers.Index()
            from row in Enumerable.Range(0, firstLayer.Count)
            from cell in Enumerable.Range(0, firstRow.Count)
            where
                layer.Item.ElementAtOrDefault(row)?.ElementAtOrDefault(cell) as bool?
                ?? throw new FormatException($"Every cell of \"{key}\" must be there, and be true or false.")
            select new Cube(cell, -row, -layer.Index)
        );
    }

    private static List<object?> Items(object? list) =>
        list as List<object?> ?? throw new FormatException("A figure is a list of layers of rows of cells.");
}
