using Games.Kit.Dots;
using Games.Kit.Solids;

namespace Games.SixSight;

/// <summary>The places of the camera: the usual view, and those of the four toy cameras. Front is the far side.</summary>
public enum CameraPositions
{
    Default,
    Front,
    Right,
    Left,
    Top,
}

/// <summary>A square picture made of tiles.</summary>
public sealed record TileGrid(int Side, FlatFigure Filled)
{
    /// <param name="tile">Counted row by row from the top.</param>
    public bool IsFilled(int tile) => Filled.Cells.Contains((tile % Side, Side - 1 - tile / Side));

    /// <summary>As a question has it.</summary>
    public List<object?> Write() => [.. Enumerable.Range(0, Side * Side).Select(tile => IsFilled(tile) ? 1 : 0)];
}

/// <summary>One question: a figure, the place of the toy camera, and three photos.</summary>
/// <param name="Figure">Null when it has no cube.</param>
public sealed record LevelData(CubeFigure? Figure, CameraPositions Camera, IReadOnlyList<TileGrid> Grids, int AnswerIndex)
{
    public const int Choices = 3;

    /// <summary>What the toy camera sees. Looking down, it has the far side at the top.</summary>
    public FlatFigure Photo => Figure is null ? new FlatFigure([]) : FlatFigure.Of(Figure, SideOf(Camera));

    public static string GridKey(int index) => $"answer_grid{index + 1}";

    public static LookFrom SideOf(CameraPositions camera) =>
        camera switch
        {
            CameraPositions.Front => LookFrom.Back,
            CameraPositions.Right => LookFrom.Right,
            CameraPositions.Left => LookFrom.Left,
            _ => LookFrom.Top,
        };

    public static LevelData Read(JsonMap question)
    {
        var cubes = question.Runs("cubes", 3).ConvertAll(place => new Cube(place[0], place[1], place[2]));
        return new LevelData(
            cubes.Count == 0 ? null : new CubeFigure(cubes),
            (CameraPositions)(question.Index("camera_index", (int)CameraPositions.Top) + 1),
            [.. Enumerable.Range(0, Choices).Select(i => ReadGrid(question, GridKey(i)))],
            question.Index("answer_index", Choices)
        );
    }

    /// <summary>Row by row from the top. The grid is the largest square that the values fill; what is left over counts for nothing.</summary>
    private static TileGrid ReadGrid(JsonMap question, string key)
    {
        var tiles = question.Runs(key, 1);
        var side = (int)Math.Sqrt(tiles.Count);
        if (side == 0)
            throw new FormatException($"\"{key}\" has no tiles.");
        var filled = Enumerable.Range(0, side * side).Where(i => tiles[i][0] == 1).Select(i => (i % side, side - 1 - i / side));
        return new TileGrid(side, new FlatFigure(filled));
    }
}
