using Games.Kit.Dots;
using Games.Kit.Solids;

namespace Games.ShadowBox;

/// <summary>A figure, the side from which it is lit, and three shadows, of which the first is the true one.</summary>
/// <param name="Lamp">The front, which the child sees at the left, or the right.</param>
public sealed record ShadowBoxPuzzle(CubeFigure Figure, LookFrom Lamp, IReadOnlyList<FlatFigure> Shadows)
{
    /// <summary>What each of the shadows is made from.</summary>
    public static IReadOnlyList<string> Keys { get; } = ["blocks", "choicefake1", "choicefake2"];

    /// <summary>By "camera_index".</summary>
    public static IReadOnlyList<LookFrom> Lamps { get; } = [LookFrom.Front, LookFrom.Right];

    public static ShadowBoxPuzzle Read(JsonMap question)
    {
        var rows = Rows(question, Keys[0]);
        if (rows.Exists(row => row.Count != rows[^1].Count))
            throw new FormatException("All rows of \"blocks\" must have the same number of cells.");
        var figure = new CubeFigure(Blocks(rows));
        var lamp = Lamps[question.Index("camera_index", Lamps.Count)];
        var fakes = Keys.Skip(1).Select(key => new FlatFigure(Blocks(Rows(question, key)).Select(block => (block.X, block.Y))));
        return new ShadowBoxPuzzle(figure, lamp, [FlatFigure.Of(figure, lamp), .. fakes]);
    }

    private static List<List<string>> Rows(JsonMap question, string key) =>
        new StringGrid(question.GetValueOrDefault(key)).Rows is { Count: > 0 } rows
            ? rows.ConvertAll(row => row.Elements)
            : throw new FormatException($"\"{key}\" has no rows.");

    /// <summary>Rows run towards the viewer, as wide as the last one. A cell has a digit for each level that holds a block; level 1 lies on the floor.</summary>
    private static IEnumerable<Cube> Blocks(List<List<string>> rows) =>
        from cell in rows.SelectMany(row => row).Index()
        from level in cell.Item
        where level != '.'
        select char.IsAsciiDigit(level)
            ? new Cube(cell.Index % rows[^1].Count, level - '1', -(cell.Index / rows[^1].Count))
            : throw new FormatException($"The cell \"{cell.Item}\" may only hold digits and points.");
}
