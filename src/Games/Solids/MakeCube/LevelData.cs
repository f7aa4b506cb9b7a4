using Games.Kit.Solids;

namespace Games.MakeCube;

/// <summary>Heights of columns on a square base, row by row: the figure's stand on the floor, those of the wrong pieces hang from the top of the box.</summary>
public sealed record LevelData(int[] blocks, int[] choicefake1, int[] choicefake2)
{
    /// <summary>The camera looks at the far corner of the base, from above the cell that comes last.</summary>
    public static readonly Vector3 View = new(30, -142, 0);

    /// <summary>A piece on its card lies open like a lid, with the side up that will meet the figure.</summary>
    public static readonly CubeTurn Opened = new(new(0, 0, -1), new(0, -1, 0), new(-1, 0, 0));

    /// <summary>Far more than a screen could show.</summary>
    private const int TallestColumn = 30;

    public int Side => (int)Math.Sqrt(blocks.Length);

    /// <summary>Of the box that is to be filled.</summary>
    public int CubeMaxHeight => Math.Max(Side, blocks.Max());

    public CubeFigure Figure => Columns(cell => Enumerable.Range(0, blocks[cell]));

    /// <summary>Where they land: the right one, then the two wrong ones.</summary>
    public CubeFigure[] Pieces => [Hung(DeriveAnswerFromBlocks()), Hung(choicefake1), Hung(choicefake2)];

    /// <exception cref="FormatException">A list is missing, is no square, or holds something other than heights.</exception>
    public static LevelData Read(JsonMap question)
    {
        var level = new LevelData(
            Cells(question, "blocks"),
            FlipSymmetrically(Cells(question, "choicefake1")),
            FlipSymmetrically(Cells(question, "choicefake2"))
        );
        var cells = level.Side * level.Side;
        if (cells == 0 || level.blocks.Length != cells || level.choicefake1.Length != cells || level.choicefake2.Length != cells)
            throw new FormatException("The figure and both wrong pieces must have the same square number of cells.");
        return level;
    }

    /// <summary>Half a turn about the upright axis.</summary>
    public static int[] FlipSymmetrically(int[] cells) => [.. Enumerable.Reverse(cells)];

    private static int[] Cells(JsonMap question, string key) =>
        [
            .. question
                .Texts(key)
                .SelectMany(row => row.Split(','))
                .Select(cell =>
                    int.TryParse(cell, out var height) && height is >= 0 and <= TallestColumn
                        ? height
                        : throw new FormatException($"\"{key}\" holds \"{cell}\", which is no height.")
                ),
        ];

    private int[] DeriveAnswerFromBlocks() => Array.ConvertAll(blocks, height => CubeMaxHeight - height);

    private CubeFigure Hung(int[] lengths) => Columns(cell => Enumerable.Range(CubeMaxHeight - lengths[cell], lengths[cell]));

    private CubeFigure Columns(Func<int, IEnumerable<int>> levelsOf) =>
        new(
            from cell in Enumerable.Range(0, blocks.Length)
            from y in levelsOf(cell)
            select new Cube(cell % Side, y, cell / Side)
        );
}
