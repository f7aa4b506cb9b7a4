using Games.Kit.Solids;

namespace CubeStamp;

public sealed class CubeStampRules : BoardRules<Direction>
{
    public override string Qtype => "cubestamp";

    public override CubeStampBoard Read(JsonMap question) => new(question);

    /// <summary>Hard is a long way past many tiles that it doesn't use, and a stamp whose turn counts.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = Read(question);
        if (board.Solve(limit) is not { } way)
            return null;
        var unused = board.Standing.Count - way.Count;
        return new Solution([.. way.Select(move => $"{move}")], way.Count * Math.Log2(2 + unused) * (board.IsJuji ? 1 : 2));
    }

    /// <summary>Where stamp and key point is marked in the cell that they point at.</summary>
    public override string Form(JsonMap question)
    {
        static Cube At(FloorCell cell) => new(cell.X, 0, cell.Z);
        var board = Read(question);
        var (start, goal) = (At(board.Cube.Cell), At(board.Goal));
        List<(Cube, string)> things =
        [
            .. board.Standing.Select(cell => (At(cell), "tile")),
            (start, "start"),
            (goal, "goal"),
            (start + RollingCube.WayOf(board.Cube.Front), "stamp"),
        ];
        if (board.GoalPose is { } key)
            things.AddRange([(start + board.Cube.Pose.Up, "top"), (goal + key.Up, "key")]);
        return CubeForms.Standing(things);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Solve()?.Count is { } moves && moves != board.MaxMoveCount)
            yield return $"takes {moves} moves, not {board.MaxMoveCount}";
    }
}
