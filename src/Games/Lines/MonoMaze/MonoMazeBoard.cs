using Games.Kit.Paths;

namespace Games.MonoMaze;

/// <summary>A path from one end node to another, whose colours go red, red, blue again and again. Only its head can be taken back.</summary>
public sealed class MonoMazeBoard : PathBoard
{
    /// <summary>The length of the pattern; its last place is the blue one.</summary>
    private const int Beats = 3;

    private readonly CellType?[] types;

    /// <exception cref="FormatException">The maze cannot be read.</exception>
    public MonoMazeBoard(JsonMap question)
        : this(CellCodes.ByCharacters(question.Texts("maze"), filler: ' ')) { }

    private MonoMazeBoard(CellCodes codes)
        : base(codes.Grid) => types = [.. Grid.Cells.Select(cell => ReadType(codes[cell]))];

    public override bool IsSolved => Path.Count > 1 && IsEnd(Path[^1]);

    /// <summary>Null where there is no node.</summary>
    public CellType? this[int cell] => types[cell];

    /// <param name="place">Counted from the path's first node, which is 0.</param>
    public static bool IsBlueAt(int place, bool startsBlue) => place % Beats == (startsBlue ? 0 : Beats - 1);

    /// <summary>The shortest walk to an end. Unlike a path it may come back to a red node on another beat, so it can be too hopeful.</summary>
    public override int? FewestCellsToGo()
    {
        var isSeen = new bool[Grid.Count, Beats];
        var open = new Queue<(int Cell, int Place)>([(Path[^1], Path.Count - 1)]);
        while (open.TryDequeue(out var here))
        {
            var place = here.Place + 1;
            foreach (var next in Neighbours(here.Cell))
            {
                if (Holds(next) || isSeen[next, place % Beats] || !IsFollowingPattern(next, place))
                    continue;
                if (IsEnd(next))
                    return place + 1 - Path.Count;
                isSeen[next, place % Beats] = true;
                open.Enqueue((next, place));
            }
        }
        return null;
    }

    protected override bool CanStartOn(int cell) => IsEnd(cell);

    protected override bool CanFollow(int cell) => IsFollowingPattern(cell, Path.Count);

    protected override int CellsKept(int place) => place == Path.Count - 1 ? place : Path.Count;

    private static CellType? ReadType(string code) =>
        code switch
        {
            "*" or "b" => CellType.Blue,
            "." or "r" => CellType.Red,
            "B" or "G" => CellType.StartGoalBlue,
            "R" or "g" or "s" => CellType.StartGoalRed,
            " " => null,
            _ => throw new FormatException("Unknown character: " + code),
        };

    private bool IsEnd(int cell) => types[cell]?.IsEnd() == true;

    private bool IsFollowingPattern(int cell, int place) =>
        types[cell]?.IsBlue() == IsBlueAt(place, types[Path[0]]!.Value.IsBlue());
}
