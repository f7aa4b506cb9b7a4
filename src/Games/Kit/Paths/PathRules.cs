using Games.Kit.Dots;

namespace Games.Kit.Paths;

/// <summary>The rules of a game on a <see cref="PathBoard"/>. A move is one cell, written as column and row: "2,0".</summary>
public abstract class PathRules : BoardRules<int>
{
    /// <summary>So many cells of a wrong turn count for the effort.</summary>
    private const int LookAhead = 6;

    public abstract override PathBoard Read(JsonMap question);

    public override BlindChild Blind(JsonMap question) => BlindChild.On(Read(question), BlindChild.QuickestTouch);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = Read(question);
        if (board.Solve(limit) is not { } way)
            return null;
        return new Solution(
            [.. way.Select(cell => new Dot(board.Grid.Column(cell), board.Grid.Row(cell)).ToString())],
            Effort(board, way)
        );
    }

    /// <summary>Each cell counts, and more so with all that looks as if it could be drawn in its place.</summary>
    private static double Effort(PathBoard board, IReadOnlyList<int> way)
    {
        var effort = 0.0;
        foreach (var cell in way)
        {
            effort += Math.Log2(
                2 + board.Moves().Where(other => other != cell).ToList().Sum(other => PathsThrough(board, other, LookAhead))
            );
            board.Apply(cell);
        }
        return effort;
    }

    private static int PathsThrough(PathBoard board, int cell, int depth)
    {
        board.Apply(cell);
        var paths = 1 + (depth > 1 ? board.Moves().ToList().Sum(next => PathsThrough(board, next, depth - 1)) : 0);
        board.CutTo(board.Path.Count - 1);
        return paths;
    }
}
