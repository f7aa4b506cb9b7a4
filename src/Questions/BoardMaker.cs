using Brelvox.Engine.Storage;
using Brelvox.Questions.Fairness;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>A stretch of difficulty numbers whose boards are drawn by one recipe and kept when their shortest solution has a fitting length.</summary>
public sealed record Stretch<TRecipe>(int First, int Last, int FewestMoves, int MostMoves, TRecipe Recipe)
{
    /// <summary>When set, a solution has to begin with this move: the one that the tutorial finger shows.</summary>
    public string? FirstMove { get; init; }

    /// <summary>A board is dropped when a child who presses anything needs fewer on average.</summary>
    public int FewestBlindPresses { get; init; }
}

/// <summary>
/// Draws boards at random, solves them, and keeps three for each difficulty number (a junior game one), so that within a stretch the effort rises.
/// It drops repeats and boards with a shortcut, and of equally hard boards keeps the one that gives least away.
/// </summary>
public abstract class BoardMaker<TRecipe>(GameRules rules) : Maker
{
    protected const int QuestionsPerNumber = 3;
    private const int Batch = 32;

    /// <summary>Once there are boards enough, so many tries without a new one end the search for more.</summary>
    private const int Patience = 2000;

    public override GameRules Rules => rules;

    protected abstract IReadOnlyList<Stretch<TRecipe>> Stretches { get; }

    /// <summary>No search for a solution looks at more positions than this; a board that needs more is dropped.</summary>
    protected virtual int SearchLimit => 30_000;

    /// <summary>Give up when so many boards of one stretch did not bring enough good ones.</summary>
    protected virtual int MostTries => 100_000;

    /// <summary>Good boards that are drawn for each one kept. Where answers can be guessed, a choice among them evens out the give-aways.</summary>
    protected virtual int Choice => rules is ChoiceRules ? 4 : 2;

    /// <returns>A board as the game's own question keys, or null when the dice fell badly.</returns>
    protected abstract JsonMap? Draw(TRecipe recipe, Random random);

    public override List<JsonMap> Make()
    {
        var kept = new List<(JsonMap Board, int Number, double Effort)>();
        var taken = new HashSet<string>();
        var forms = new List<string>();
        var giveAways = new GiveAways(rules);
        foreach (var stretch in Stretches)
        {
            var numbers = stretch.Last - stretch.First + 1;
            var wanted = numbers * (rules.Kind == GameKind.Junior ? 1 : QuestionsPerNumber);
            var ranked = Gather(stretch, wanted, taken).OrderBy(candidate => candidate.Solution.Effort).ToList();
            var count = Math.Min(wanted, ranked.Count);
            for (var i = 0; i < count; i++)
            {
                var equallyHard = ranked[(i * ranked.Count / count)..((i + 1) * ranked.Count / count)];
                var best = equallyHard.MinBy(candidate =>
                    (forms.Count(form => form == candidate.Form), giveAways.Lean(candidate.Board, candidate.Solution))
                )!;
                taken.Add(best.Key);
                forms.Add(best.Form);
                giveAways.Add(best.Board, best.Solution);
                kept.Add((best.Board, stretch.First + i * numbers / count, best.Solution.Effort));
            }
        }
        return Record(kept);
    }

    /// <exception cref="InvalidOperationException">Too few boards fit; the message tells what became of the others.</exception>
    private List<Candidate> Gather(Stretch<TRecipe> stretch, int wanted, HashSet<string> taken)
    {
        var needed = rules.HasFewQuestions ? 1 : wanted;
        var pool = new List<Candidate>();
        var known = new HashSet<string>(taken);
        var dropped = new Dictionary<string, int>();
        var lastFind = 0;
        for (var tries = 0; tries < MostTries && pool.Count < wanted * Choice; tries += Batch)
        {
            if (pool.Count >= needed && tries - lastFind > Patience)
                break;
            var seeds = Enumerable.Range(tries, Math.Min(Batch, MostTries - tries));
            foreach (var (candidate, fault) in seeds.SideBySide().Select(seed => Try(stretch, seed, known)).ToList())
            {
                if (candidate == null)
                    dropped[fault] = dropped.GetValueOrDefault(fault) + 1;
                else if (known.Add(candidate.Key))
                {
                    pool.Add(candidate);
                    lastFind = tries;
                }
            }
        }
        if (pool.Count >= needed)
            return pool;
        var reasons = dropped
            .OrderByDescending(reason => reason.Value)
            .Take(8)
            .Select(reason => $"\n{reason.Value, 8} x {reason.Key}");
        throw new InvalidOperationException(
            $"{rules.Qtype} {stretch.First} to {stretch.Last}: only {pool.Count} boards fit, {needed} are needed.{string.Concat(reasons)}"
        );
    }

    private (Candidate? Candidate, string Fault) Try(Stretch<TRecipe> stretch, int seed, HashSet<string> known)
    {
        if (Draw(stretch.Recipe, new Random(seed * 1000 + stretch.First)) is not { } board)
            return (null, "was not drawn");
        var key = Repeats.Key(rules, board);
        if (known.Contains(key))
            return (null, "is a repeat");
        if (rules.Solve(board, SearchLimit) is not { } solution)
            return (null, "has no solution within the search limit");
        return Fault(stretch, board, solution) is { } fault
            ? (null, fault)
            : (new(board, solution, key, rules.HasFewQuestions ? rules.Form(board) ?? key : key), "");
    }

    private string? Fault(Stretch<TRecipe> stretch, JsonMap board, Solution solution)
    {
        if (solution.Moves.Count < stretch.FewestMoves)
            return "has too few moves";
        if (solution.Moves.Count > stretch.MostMoves)
            return "has too many moves";
        if (stretch.FirstMove != null && solution.Moves[0] != stretch.FirstMove)
            return "begins with another move";
        if (stretch.FewestBlindPresses > 0 && !Guessing.Takes(stretch.FewestBlindPresses, rules, board))
            return "falls to pressing anything";
        return rules.Check(board).FirstOrDefault()
            ?? (rules.HasStages ? rules.Shortcuts(board, solution, stretch.Last).FirstOrDefault() : null);
    }

    private sealed record Candidate(JsonMap Board, Solution Solution, string Key, string Form);
}
