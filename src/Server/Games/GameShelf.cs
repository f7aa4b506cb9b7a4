using System.Text.Json;

namespace Brelvox.Server.Games;

/// <summary>The games that are there: every `Family/Game/questions.json` below the games folder. Found once, read when played.</summary>
public sealed class GameShelf(string folder, Action<string> log)
{
    private readonly Lazy<SortedDictionary<string, string>> files = new(() => Find(folder, log));

    /// <summary>The ids of all games, in order of the alphabet.</summary>
    public IEnumerable<string> All => files.Value.Keys;

    /// <summary>Those that planets, mixes, contests, towers and weeks draw from.</summary>
    public IEnumerable<string> ForPlanets => All.Where(game => !ServerRules.NotOnPlanets.Contains(game));

    public bool Has(string qtype) => files.Value.ContainsKey(qtype);

    /// <summary>Reads a game's file. An unknown id never becomes a path; a damaged file has no questions.</summary>
    public GameQuestions? Questions(string qtype)
    {
        if (!files.Value.TryGetValue(qtype, out string? file))
            return null;
        try
        {
            return Read(qtype, file);
        }
        catch (Exception error) when (IsDamage(error))
        {
            log($"Server: {file} is damaged: {error.Message}");
            return new GameQuestions(qtype, [], []);
        }
    }

    /// <returns>The SVG text of the game's picture; null when it has none.</returns>
    public string? Thumbnail(string qtype) =>
        files.Value.TryGetValue(qtype, out string? file)
        && Path.Combine(Path.GetDirectoryName(file)!, "art", "thumbnail.svg") is var picture
        && File.Exists(picture)
            ? File.ReadAllText(picture)
            : null;

    private static bool IsDamage(Exception error) =>
        error is IOException or JsonException or InvalidOperationException or KeyNotFoundException;

    private static GameQuestions Read(string qtype, string file)
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(file));
        var root = document.RootElement;
        var paces = root.TryGetProperty("stages", out var stages)
            ? stages.EnumerateObject().ToDictionary(stage => stage.Name, stage => ReadPace(stage.Value))
            : [];
        return new GameQuestions(
            qtype,
            paces,
            root.GetProperty("questions").EnumerateArray().Select(question => question.Clone()).ToList()
        );
    }

    private static Pace ReadPace(JsonElement stage) =>
        new(
            stage.TryGetProperty("seconds", out var seconds) ? seconds.GetDouble() : ServerRules.UsualSeconds,
            stage.TryGetProperty("answers", out var answers) ? answers.GetDouble() : null
        );

    private static SortedDictionary<string, string> Find(string folder, Action<string> log)
    {
        var found = new SortedDictionary<string, string>(StringComparer.Ordinal);
        if (!Directory.Exists(folder))
            return found;
        foreach (string family in Directory.EnumerateDirectories(folder))
        {
            foreach (string game in Directory.EnumerateDirectories(family))
            {
                string file = Path.Combine(game, "questions.json");
                try
                {
                    if (File.Exists(file) && QTypeOf(file) is { } qtype)
                        found.TryAdd(qtype, file);
                }
                catch (Exception error) when (IsDamage(error))
                {
                    log($"Server: {file} is damaged, so its game is left out: {error.Message}");
                }
            }
        }
        return found;
    }

    /// <summary>Reads no more of the file than it takes to find "qtype", which stands near its beginning.</summary>
    private static string? QTypeOf(string file)
    {
        using var stream = File.OpenRead(file);
        byte[] start = new byte[Math.Min(stream.Length, 512)];
        stream.ReadExactly(start);
        return Search(start, wholeFile: start.Length == stream.Length) ?? Search(File.ReadAllBytes(file), wholeFile: true);
    }

    private static string? Search(byte[] json, bool wholeFile)
    {
        var reader = new Utf8JsonReader(json, isFinalBlock: wholeFile, state: default);
        while (reader.Read())
        {
            if (reader.CurrentDepth != 1 || reader.TokenType != JsonTokenType.PropertyName || !reader.ValueTextEquals("qtype"))
                continue;
            return reader.Read() ? reader.GetString() : null;
        }
        return null;
    }
}

/// <summary>The questions of a game as they stand in its file, and its pace on each stage.</summary>
public sealed record GameQuestions(string QType, Dictionary<string, Pace> Paces, IReadOnlyList<JsonElement> Questions)
{
    public StagePoints PointsOn(StageRule stage)
    {
        string name = stage == ServerRules.ContestRule ? ServerRules.ContestPace : stage.Name;
        return StagePoints.Of(stage, Paces.GetValueOrDefault(name) ?? new Pace());
    }
}
