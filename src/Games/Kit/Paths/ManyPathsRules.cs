using Games.Kit.Dots;

namespace Games.Kit.Paths;

/// <summary>The rules of a game with several paths that may not meet. A move of a solution is one whole path, written as a <see cref="Stroke"/>.</summary>
public abstract class ManyPathsRules : GameRules
{
    private const int SeveralPathsFrom = 15;

    /// <summary>On a board with wrong turns at least this share of blind plays gets stuck.</summary>
    private const double LeastTraps = 0.5;

    /// <summary>The seconds in which a quick child finds where a path has to go, and draws it.</summary>
    protected virtual double QuickestPath => 1.5;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public abstract PathsPuzzle Read(JsonMap question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var puzzle = Read(question);
        if (puzzle.Find(limit) is not { } paths)
            return null;
        Dot DotOf(int cell) => new(puzzle.Grid.Column(cell), puzzle.Grid.Row(cell));
        var strokes = paths.ConvertAll(path => Stroke.Write(AsDrawn(path).Select(DotOf)));
        return new Solution(strokes, paths.Sum(path => path.Length - 1) * (1 + 2 * puzzle.Traps()));
    }

    public override BlindChild Blind(JsonMap question) => new BlindDrawer(Read(question)) { Seconds = QuickestPath };

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        if (number >= SeveralPathsFrom && solution.Moves.Count == 1)
            yield return "has one path only";
        if (number >= WrongTurnsFrom && Read(question).Traps() < LeastTraps)
            yield return "falls without looking ahead";
    }

    /// <summary>The cells of a path that was found, in the order in which a finger passes them.</summary>
    protected virtual IEnumerable<int> AsDrawn(int[] path) => path;
}
