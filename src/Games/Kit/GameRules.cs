namespace Games.Kit;

/// <summary>A shortest solution in words. <see cref="Effort"/> grows with its length and with the wrong turns beside it.</summary>
public sealed record Solution(IReadOnlyList<string> Moves, double Effort)
{
    /// <summary>How many positions the solver met on its way; null where it doesn't count them.</summary>
    public int? Positions { get; private init; }

    /// <summary>For any solver that counts the positions it meets: they tell the effort, and whether the board is a corridor.</summary>
    public static Solution Of<TMove>(IReadOnlyList<TMove> way, int positions)
        where TMove : notnull
    {
        var wrongTurns = (double)positions / Math.Max(1, way.Count);
        return new([.. way.Select(move => move.ToString()!)], way.Count * Math.Log2(2 + wrongTurns)) { Positions = positions };
    }
}

public enum GameKind
{
    /// <summary>Played for stars on four stages: three questions for each difficulty number from 1 to 100.</summary>
    Usual,

    /// <summary>For the schools' junior class: 15 to 30 questions, numbered from 1, asked in order for a point each.</summary>
    Junior,

    /// <summary>A match: its questions are boards to begin on. There is no solution and there are no stars.</summary>
    TwoPlayers,

    /// <summary>Made like the usual ones, but it lies on no planet: only the launcher opens it.</summary>
    LauncherOnly,
}

/// <summary>
/// What the question tool and the tests ask of a game's rules. A game has one subclass, named after its folder; it is found by itself.
/// </summary>
public abstract class GameRules
{
    public static IReadOnlyDictionary<string, GameRules> All { get; } =
        Subclasses.Of<GameRules>().OrderBy(rules => rules.Qtype, StringComparer.Ordinal).ToDictionary(rules => rules.Qtype);

    /// <summary>So many <see cref="PossibleAnswers"/> that nobody would guess.</summary>
    public const int Countless = int.MaxValue;

    /// <summary>From this difficulty number on a board has wrong turns.</summary>
    private protected const int WrongTurnsFrom = 50;

    /// <summary>A solver that meets fewer positions for each move has walked down a corridor.</summary>
    private protected const double PositionsPerMove = 1.6;

    /// <summary>A shorter way is over before it could be called a corridor.</summary>
    private const int ShortestCorridor = 4;

    public abstract string Qtype { get; }

    public virtual GameKind Kind => GameKind.Usual;

    /// <summary>It has four stages, and three questions for each difficulty number.</summary>
    public bool HasStages => Kind is GameKind.Usual or GameKind.LauncherOnly;

    /// <summary>There are no 300 different questions. The file may then hold fewer, and the same one turned or in other colours.</summary>
    public virtual bool HasFewQuestions => false;

    /// <returns>Null when there is no solution, or none within the limit of positions.</returns>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public abstract Solution? Solve(JsonMap question, int limit = 10_000_000);

    /// <summary>What the finger of previews, scripts and tests plays: the solution, or in a game for two a whole match.</summary>
    public virtual IReadOnlyList<string>? MovesToShow(JsonMap question) => Solve(question)?.Moves;

    /// <returns>Moves that end in a wrong answer; null in a game that has none.</returns>
    public virtual IReadOnlyList<string>? Miss(JsonMap question) => null;

    /// <summary>In words, what else is wrong with a question that can be read and solved: what this game's pictures or its child would stumble over.</summary>
    public virtual IEnumerable<string> Check(JsonMap question) => [];

    /// <summary>A text that is the same for a question and its turned or mirrored twins: see <see cref="Forms"/>.</summary>
    /// <returns>Null where only an exact copy is a repeat.</returns>
    public virtual string? Form(JsonMap question) => null;

    /// <summary>
    /// Among how many answers a child would guess: on a counter the numbers that look possible, not all that it can show.
    /// Every game that has a <see cref="Miss"/> says so, if only by <see cref="Countless"/>.
    /// </summary>
    public virtual int? PossibleAnswers(JsonMap question) => null;

    /// <summary>Somebody who presses anything on this question's board; null in a game without one.</summary>
    public virtual BlindChild? Blind(JsonMap question) => null;

    /// <summary>In words, how this question falls without the thought that its difficulty number promises.</summary>
    public virtual IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        var moves = solution.Moves.Count;
        if (number >= WrongTurnsFrom && moves >= ShortestCorridor && solution.Positions < moves * PositionsPerMove)
            yield return "is a corridor";
    }
}

/// <summary>The rules of a match between two players: nobody solves it, and it is not scored.</summary>
public abstract class MatchRules : GameRules
{
    public sealed override GameKind Kind => GameKind.TwoPlayers;

    public sealed override Solution? Solve(JsonMap question, int limit = 10_000_000) => null;
}

/// <summary>The rules of a game whose whole play is a <see cref="Board{TMove}"/>.</summary>
public abstract class BoardRules<TMove> : GameRules
    where TMove : notnull
{
    /// <summary>From this difficulty number on, no board is solved by one button, pressed once or again and again.</summary>
    private const int SeveralButtonsFrom = 15;

    /// <summary>What a child would try out blindly.</summary>
    private const int MostButtons = 12,
        MostPresses = 30;

    public abstract Board<TMove> Read(JsonMap question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var (way, positions) = Search.Explore(Read(question), limit);
        return way == null ? null : Solution.Of(way, positions);
    }

    public override BlindChild? Blind(JsonMap question) => BlindChild.On(Read(question));

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        var start = Read(question);
        // A game's own solver may count nothing; a search that is cut off this early costs next to nothing.
        if (number >= WrongTurnsFrom && solution.Positions == null)
        {
            var (way, positions) = Search.Explore(start, (int)Math.Ceiling(solution.Moves.Count * PositionsPerMove));
            solution = way == null ? solution : Solution.Of(way, positions);
        }
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        var buttons = start.Moves().Take(MostButtons + 1).ToList();
        if (number >= SeveralButtonsFrom && buttons.Count <= MostButtons && buttons.Exists(move => FallsTo(move, start.Copy())))
            yield return "falls to one button";
    }

    private static bool FallsTo(TMove move, Board<TMove> board)
    {
        for (var press = 0; press < MostPresses && board.Moves().Contains(move) && board.Apply(move); press++)
            if (board.IsSolved)
                return true;
        return false;
    }
}
