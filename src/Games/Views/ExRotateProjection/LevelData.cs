using Games.Kit.Solids;

namespace Games.ExRotateProjection;

/// <summary>
/// A question as the screen has it. A question's walls stand towards -x and +z; the screen looks along the diagonal between +x and +z,
/// so everything is given a quarter turn about y as it is read.
/// </summary>
public sealed class LevelData
{
    private const int MostTiles = 12;

    private static readonly CubeTurn ToScreen = CubeTurn.AboutY;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public LevelData(JsonMap question)
    {
        tiles_row_count = question.Int("tiles_row_count");
        var layers = question.List("cubes").ConvertAll(CubeRows.Read);
        if (layers is not [[var firstRow, ..], ..])
            throw new FormatException("The question has no \"cubes\".");
        if (layers.Any(layer => layer.Count != layers[0].Count || layer.Any(row => row.Length != firstRow.Length)))
            throw new FormatException("The layers and rows of \"cubes\" must make a box.");
        Box = new Cube(layers[0].Count, layers.Count, firstRow.Length);
        if (tiles_row_count > MostTiles || Math.Max(Box.X, Math.Max(Box.Y, Box.Z)) > tiles_row_count)
            throw new FormatException($"\"tiles_row_count\" must have room for the figure, and be at most {MostTiles}.");
        Home = new CubeFigure(
            from layer in layers.Index()
            from row in layer.Item.Index()
            from cell in row.Item.Index()
            where cell.Item
            select new Cube(row.Index, layer.Index, Box.Z - 1 - cell.Index)
        );
        DefaultRotation = ToScreen
            .Back()
            .Then(Quarters(question, "rotate_angle_x", CubeTurn.AboutX))
            .Then(Quarters(question, "rotate_angle_y", CubeTurn.AboutY))
            .Then(Quarters(question, "rotate_angle_z", CubeTurn.AboutZ))
            .Then(ToScreen);
    }

    /// <summary>The side of a wall.</summary>
    public int tiles_row_count { get; }

    /// <summary>The size of what "cubes" describes, empty margins too. The figure turns about its middle.</summary>
    public Cube Box { get; }

    /// <summary>The figure as the holes were cut for it, counted from the corner of its box.</summary>
    public CubeFigure Home { get; }

    /// <summary>From <see cref="Home"/> to how it lies at the start.</summary>
    public CubeTurn DefaultRotation { get; }

    /// <summary>The first row or column of a wall that a band of so many cells takes.</summary>
    public int HolePositionIndex(int count) => (tiles_row_count - count) / 2;

    private static CubeTurn Quarters(JsonMap question, string key, CubeTurn quarter)
    {
        var degrees = question.Int(key, fallback: 1);
        if (degrees % 90 != 0)
            throw new FormatException($"\"{key}\" must be a multiple of 90.");
        return Enumerable.Repeat(quarter, degrees / 90 & 3).Aggregate(CubeTurn.None, (all, next) => all.Then(next));
    }
}
