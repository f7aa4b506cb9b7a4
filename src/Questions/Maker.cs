using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>Makes a game's questions, the same ones each time. A game has one subclass; it is found by itself.</summary>
public abstract class Maker
{
    public static IReadOnlyDictionary<string, Maker> All { get; } =
        typeof(Maker)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Maker)) && !type.IsAbstract)
            .Select(type => (Maker)Activator.CreateInstance(type)!)
            .ToDictionary(maker => maker.Rules.Qtype);

    public abstract GameRules Rules { get; }

    /// <summary>How long a child needs for a usual question; the server gives more points for slow ones.</summary>
    public virtual int Seconds => 15;

    public abstract List<JsonMap> Make();
}

/// <summary>A stretch of difficulty numbers whose boards are drawn by one recipe and kept when their shortest solution has a fitting length.</summary>
public sealed record Stretch<TRecipe>(int First, int Last, int FewestMoves, int MostMoves, TRecipe Recipe)
{
    /// <summary>When set, a solution has to begin with this move: the one that the tutorial finger shows.</summary>
    public string? FirstMove { get; init; }
}

/// <summary>
/// Draws boards at random, solves them, and keeps three for each difficulty number, so that within a stretch the effort rises from number to number.
/// </summary>
public abstract class BoardMaker<TRecipe>(GameRules rules) : Maker
{
    protected const int QuestionsPerNumber = 3;
    private const int Choice = 12;
    private const int Batch = 512;

    public override GameRules Rules => rules;

    protected abstract IReadOnlyList<Stretch<TRecipe>> Stretches { get; }

    /// <summary>No search for a solution looks at more positions than this; a board that needs more is dropped.</summary>
    protected virtual int SearchLimit => 30_000;

    /// <summary>Give up when so many boards of one stretch did not bring enough good ones.</summary>
    protected virtual int MostTries => 2_000_000;

    /// <returns>A board as the game's own question keys, or null when the dice fell badly.</returns>
    protected abstract JsonMap? Draw(TRecipe recipe, Random random);

    public override List<JsonMap> Make()
    {
        var chosen = Stretches.SelectMany(Choose).ToList();
        var hardest = chosen.Max(question => question.Effort);
        return chosen.Select((question, i) => Record(question, i, hardest)).ToList();
    }

    private List<Candidate> Choose(Stretch<TRecipe> stretch)
    {
        var needed = (stretch.Last - stretch.First + 1) * QuestionsPerNumber;
        var pool = new Dictionary<string, Candidate>();
        for (var tries = 0; pool.Count < needed * Choice && tries < MostTries; tries += Batch)
        {
            var drawn = Enumerable
                .Range(tries, Math.Min(Batch, MostTries - tries))
                .AsParallel()
                .AsOrdered()
                .Select(seed => Try(stretch, seed))
                .ToList();
            foreach (var candidate in drawn.OfType<Candidate>())
                pool.TryAdd(Json.Write(candidate.Board), candidate);
        }
        if (pool.Count < needed)
            throw new InvalidOperationException(
                $"{rules.Qtype} {stretch.First} to {stretch.Last}: only {pool.Count} boards fit, {needed} are needed."
            );
        var ranked = pool.Values.OrderBy(candidate => candidate.Effort).ToList();
        return Enumerable
            .Range(0, needed)
            .Select(i =>
                ranked[(int)((i + 0.5) * ranked.Count / needed)] with
                {
                    Number = stretch.First + i / QuestionsPerNumber,
                }
            )
            .ToList();
    }

    private Candidate? Try(Stretch<TRecipe> stretch, int seed)
    {
        var random = new Random(seed * 1000 + stretch.First);
        if (Draw(stretch.Recipe, random) is not { } board || rules.Solve(board, SearchLimit) is not { } solution)
            return null;
        var fits =
            solution.Moves.Count >= stretch.FewestMoves
            && solution.Moves.Count <= stretch.MostMoves
            && (stretch.FirstMove == null || solution.Moves[0] == stretch.FirstMove)
            && !rules.Check(board).Any();
        return fits ? new(board, solution.Effort, stretch.First) : null;
    }

    private JsonMap Record(Candidate candidate, int index, double hardest)
    {
        var question = new JsonMap
        {
            ["sortingnum"] = candidate.Number,
            ["id"] = index + 1,
            ["name"] = $"{rules.Qtype}_{candidate.Number:000}_{index % QuestionsPerNumber + 1}",
            ["predict_score"] = Math.Round(1 - candidate.Effort / hardest, 3),
            ["level"] = Math.Min(candidate.Number / 20, 4) + 1,
            ["subtitle"] = "",
            ["is_hint"] = false,
            ["is_touch_hint"] = false,
        };
        foreach (var (key, value) in candidate.Board)
            question[key] = value;
        return question;
    }

    private sealed record Candidate(JsonMap Board, double Effort, int Number);
}
