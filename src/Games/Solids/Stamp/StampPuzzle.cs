using Games.Kit.Solids;
using Games.Rolling;

namespace Games.Stamp;

/// <summary>A cube with a stamp on one side, and the way it will roll.</summary>
public sealed record StampPuzzle(RollPath Path, Face InitPos)
{
    /// <summary>After how many rolls the stamp lies on the floor. A sound question has one such number.</summary>
    public IReadOnlyList<int> Prints { get; } = FindPrints(Path, InitPos);

    /// <summary>Of several prints the last one counts; without any, every tap is wrong.</summary>
    public FloorCell? Correct => Prints is [.., var last] ? Path.Cells[last] : null;

    public static StampPuzzle Read(JsonMap question) =>
        new(
            RollPath.Read(question),
            question.TryGetValue("initPos", out var side)
                ? GetInitPos(side as string)
                : throw new FormatException("The question has no \"initPos\".")
        );

    private static Face GetInitPos(string? text) =>
        text switch
        {
            "T" => Face.Top,
            "L" => Face.Left,
            "F" => Face.Front,
            "R" => Face.Right,
            _ => Face.Back,
        };

    private static List<int> FindPrints(RollPath path, Face pos)
    {
        var prints = new List<int>();
        foreach (var (i, way) in path.Ways.Index())
        {
            pos = RollingCube.After(pos, way);
            if (pos == Face.Bottom)
                prints.Add(i + 1);
        }
        return prints;
    }
}
