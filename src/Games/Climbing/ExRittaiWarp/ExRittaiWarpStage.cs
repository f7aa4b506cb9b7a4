using Games.Rittai;

namespace Games.ExRittaiWarp;

public enum MazePosition
{
    Left,
    Center,
    Right,
}

/// <summary>One of a question's two or three mazes. The twin of a pad may lie in another one.</summary>
public sealed class ExRittaiWarpStage : RittaiStage
{
    public const string GroundStart = "P",
        BlockStart = "XP";

    public static readonly IReadOnlyList<string> Keys = ["puzzle1", "puzzle2", "puzzle3"];

    private readonly Dictionary<int, (ExRittaiWarpStage Stage, int Cell)> twins = [];

    private ExRittaiWarpStage(CellCodes codes, MazePosition position)
        : base(codes) => Position = position;

    public MazePosition Position { get; }

    /// <summary>Only the first maze has one that counts.</summary>
    public override int StartCell => Grid.Cells.LastOrDefault(cell => IsStart(this[cell]));

    protected override Vector3 FirstFeet => FeetOn(StartCell);

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static List<ExRittaiWarpStage> ReadAll(JsonMap question)
    {
        var puzzleList = Keys.Select(question.Texts).ToList();
        if (puzzleList[^1].Count == 1)
            puzzleList.RemoveAt(puzzleList.Count - 1);
        var mazes = puzzleList.Select((lines, place) => new ExRittaiWarpStage(Columns(lines), (MazePosition)place)).ToList();
        if (mazes.Exists(maze => maze.Grid != mazes[0].Grid))
            throw new FormatException("The mazes differ in size.");
        if (!IsStart(mazes[0][mazes[0].StartCell]))
            throw new FormatException("The first maze has no start.");
        PairPads(mazes);
        return mazes;
    }

    /// <returns>Null where there is no pad, or one that leads nowhere.</returns>
    public (ExRittaiWarpStage Stage, int Cell)? Twin(int cell) => twins.TryGetValue(cell, out var twin) ? twin : null;

    public override bool IsLivePad(int cell) => twins.ContainsKey(cell);

    /// <summary>With no block beside it, a ladder faces the front.</summary>
    public override Direction LadderSide(int cell) =>
        base.LadderSide(cell) is var side and not Direction.Down ? side : Direction.Up;

    protected override bool LeansLeft(int cell) => Beside(cell, Direction.Left)?.Contains(Block) == true;

    protected override bool IsGroundCode(string code) => code == GroundStart || base.IsGroundCode(code);

    protected override bool IsPadCode(string code) => code != BlockStart && base.IsPadCode(code);

    private static bool IsStart(string code) => code is GroundStart or BlockStart;

    /// <summary>A line of the text is a column of the maze, from its far end to its near one.</summary>
    private static CellCodes Columns(IEnumerable<string> lines)
    {
        var written = CellCodes.ByCommas(lines);
        var grid = written.Grid;
        return new([
            .. Enumerable
                .Range(0, grid.Columns)
                .Select(row => grid.Cells.Where(cell => grid.Column(cell) == row).Select(cell => written[cell]).ToArray()),
        ]);
    }

    /// <summary>Each pad belongs to the first one with its number.</summary>
    private static void PairPads(List<ExRittaiWarpStage> mazes)
    {
        var firsts = new Dictionary<int, (ExRittaiWarpStage Stage, int Cell)>();
        foreach (var maze in mazes)
        foreach (var pad in maze.Warps)
        {
            var number = maze.WarpNum(pad);
            if (number == 0)
                throw new FormatException("Warp pads are numbered from 1.");
            if (firsts.TryAdd(number, (maze, pad)))
                continue;
            var first = maze.twins[pad] = firsts[number];
            first.Stage.twins[first.Cell] = (maze, pad);
        }
    }
}
