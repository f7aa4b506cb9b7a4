using Games.Kit.Solids;

namespace Games.SuperProjection;

public enum WallSide
{
    Left,
    Right,
}

/// <summary>
/// A group of cubes between two walls, all on one grid. The right wall lies along z and has a column for each x from 0;
/// the left one lies along -x and has a column for each z up to 0.
/// </summary>
public sealed class SuperProjectionPuzzle
{
    /// <summary>From between the walls, looking down. Not along the diagonal: from there a cube further back looks like one further up.</summary>
    public static readonly Vector3 CameraAngles = new(28, -37, 0);

    private readonly FlatFigure trueHole,
        fakeHole;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public SuperProjectionPuzzle(JsonMap question)
    {
        var isAnswerLeft =
            question.GetValueOrDefault("is_answer_left") as bool?
            ?? throw new FormatException("\"is_answer_left\" must be true or false.");
        Answer = isAnswerLeft ? WallSide.Left : WallSide.Right;
        var fakeRows = CubeRows.Read(question.GetValueOrDefault("fakepanel"));
        var layers = question.List("cubes").ConvertAll(CubeRows.Read);
        RowCount = fakeRows.Count;
        if (
            layers.Count == 0
            || layers.Count > RowCount
            || layers.Any(rows => rows.Count > RowCount || rows.Any(cells => cells.Length > RowCount))
        )
            throw new FormatException("\"cubes\" must hold a group that is no larger than the wall.");

        // The true hole is centred row by row (on the left layer by layer); the group lines up with the last of them.
        var bottom = Margin(layers.Count);
        var cubes = (
            from layer in layers.Index()
            from row in layer.Item.Index()
            from cell in row.Item.Index()
            where cell.Item
            select (
                Place: new Cube(cell.Index, bottom + layer.Index, -row.Index),
                Margin: Margin(isAnswerLeft ? layer.Item.Count : row.Item.Length)
            )
        ).ToList();
        var margin = Margin(isAnswerLeft ? layers[^1].Count : layers.LastOrDefault(rows => rows.Count > 0)?[^1].Length ?? 0);
        Figure = new CubeFigure(cubes.Select(cube => cube.Place + new Cube(margin, 0, -margin)));
        trueHole = new FlatFigure(cubes.Select(cube => CellOf(cube.Place + new Cube(cube.Margin, 0, -cube.Margin), Answer)));
        fakeHole = CubeRows.Hole(fakeRows);
    }

    /// <summary>Each wall has so many rows and columns.</summary>
    public int RowCount { get; }

    public CubeFigure Figure { get; }

    public WallSide Answer { get; }

    public WallSide Fake => Answer == WallSide.Left ? WallSide.Right : WallSide.Left;

    /// <summary>As the child sees it.</summary>
    public FlatFigure HoleOf(WallSide side) => side == Answer ? trueHole : fakeHole;

    /// <summary>The place in a wall that a cube flies at.</summary>
    public (int Column, int Row) CellOf(Cube cube, WallSide side) =>
        (side == WallSide.Left ? RowCount - 1 + cube.Z : cube.X, cube.Y);

    /// <summary>The cubes that would strike this wall.</summary>
    public List<Cube> Blocked(WallSide side) => [.. Figure.Cubes.Where(cube => !HoleOf(side).Cells.Contains(CellOf(cube, side)))];

    private int Margin(int size) => (RowCount - size) / 2;
}
