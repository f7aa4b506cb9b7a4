using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brelvox.Server.Games;

/// <summary>Chooses the questions of a play: always the same ones for the same seed, so that an interrupted play finds them again.</summary>
public static class QuestionPicker
{
    /// <summary>Fewer questions than this in the wanted range, and all of the game's questions are used.</summary>
    private const int Scarce = 12;

    /// <summary>So many difficulty numbers exchange their questions at the start.</summary>
    private const int MixedNumbers = 5;

    /// <summary>Questions of the difficulty numbers `from` to `to`, as levels of several questions each.</summary>
    public static JsonArray Pick(GameQuestions game, int from, int to, string seed)
    {
        var pool = game.Questions.Select(question => new Candidate(question)).OrderBy(candidate => candidate.Difficulty).ToList();
        var wanted = pool.Where(candidate => candidate.Difficulty >= from && candidate.Difficulty <= to).ToList();
        if (wanted.Count < Scarce)
            wanted = pool;
        var random = new Random(Seeds.Number(seed));
        MixStart(wanted, random);

        var chosen = new JsonArray();
        foreach (var level in LevelsOfTheDay(InLevels(wanted), random))
        foreach (var candidate in SomeOf(level, random))
            chosen.Add((JsonNode)candidate.AtLevel(level[0].Difficulty));
        return chosen;
    }

    /// <summary>So many questions in evenly rising difficulty, always the same ones.</summary>
    public static IEnumerable<JsonObject> Steps(GameQuestions game, int from, int to, int count)
    {
        var pool = game.Questions.Select(question => new Candidate(question)).OrderBy(candidate => candidate.Difficulty).ToList();
        var wanted = pool.Where(candidate => candidate.Difficulty >= from && candidate.Difficulty <= to).ToList();
        if (wanted.Count < count)
            wanted = pool;
        if (wanted.Count == 0)
            return [];
        return Enumerable
            .Range(0, count)
            .Select(step => wanted[step * wanted.Count / count])
            .Select(candidate => candidate.AtLevel(candidate.Difficulty));
    }

    /// <summary>A play begins on its lowest level, so the first numbers exchange their questions. Number 1 keeps its own: the tutorial finger explains them.</summary>
    private static void MixStart(List<Candidate> sorted, Random random)
    {
        bool IsAtStart(int number) => number < sorted[0].Difficulty + MixedNumbers && AreNeighbours(sorted, number);
        var start = sorted.TakeWhile(candidate => IsAtStart(candidate.Difficulty)).ToArray();
        int[] numbers = [.. start.Select(candidate => candidate.Difficulty)];
        random.Shuffle(start);
        foreach (var (place, candidate) in start.Index())
            sorted[place] = candidate with { Difficulty = numbers[place] };
    }

    /// <summary>Questions of one difficulty number make a level. Numbers with too few questions join the next ones.</summary>
    private static List<List<Candidate>> InLevels(List<Candidate> sorted)
    {
        var levels = new List<List<Candidate>>();
        foreach (var sameNumber in sorted.GroupBy(candidate => candidate.Difficulty))
        {
            if (levels.Count > 0 && IsThin(levels[^1]) && AreNeighbours(levels[^1], sameNumber.Key))
                levels[^1].AddRange(sameNumber);
            else
                levels.Add([.. sameNumber]);
        }
        // What was left over before a step joins the level below it.
        for (int i = levels.Count - 1; i > 0; i--)
        {
            if (levels[i].Count >= ServerRules.QuestionsPerLevel || !AreNeighbours(levels[i - 1], levels[i][0].Difficulty))
                continue;
            levels[i - 1].AddRange(levels[i]);
            levels.RemoveAt(i);
        }
        return levels;
    }

    private static bool IsThin(List<Candidate> level) =>
        level.Count < ServerRules.QuestionsPerLevel
        || (level.Count == ServerRules.QuestionsPerLevel && level[0].Difficulty != level[^1].Difficulty);

    private static bool AreNeighbours(List<Candidate> level, int number) =>
        !ServerRules.DifficultySteps.Any(step => level[0].Difficulty < step && step <= number);

    /// <summary>The first level is always there: it holds the question that the tutorial finger explains.</summary>
    private static IEnumerable<List<Candidate>> LevelsOfTheDay(List<List<Candidate>> levels, Random random)
    {
        if (levels.Count < ServerRules.ManyLevels)
            return levels;
        return levels.Take(1).Concat(levels.Skip(1).Chunk(2).Select(pair => pair[random.Next(pair.Length)]));
    }

    /// <summary>About three quarters of a level, in mixed order: the others wait for another day.</summary>
    private static IEnumerable<Candidate> SomeOf(List<Candidate> level, Random random)
    {
        var mixed = level.ToArray();
        random.Shuffle(mixed);
        return mixed.Take(Math.Max(ServerRules.QuestionsPerLevel, level.Count * 3 / 4));
    }

    private readonly struct Candidate(JsonElement question)
    {
        public int Difficulty { get; init; } = question.GetProperty("sortingnum").GetInt32();

        public JsonObject AtLevel(int level)
        {
            var copy = JsonObject.Create(question)!;
            copy["sortingnum"] = level;
            return copy;
        }
    }
}
