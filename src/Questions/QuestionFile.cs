using Brelvox.Engine.Storage;

namespace Brelvox.Questions;

/// <summary>{"qtype": ..., "stages": {...}, "questions": [...]} with one stage or question a line, so that a change shows line by line.</summary>
public static class QuestionFile
{
    /// <summary>What every question has beside its game's own keys.</summary>
    public static IReadOnlyList<string> CommonKeys { get; } =
    ["sortingnum", "id", "name", "predict_score", "level", "subtitle", "is_hint", "is_touch_hint"];

    private const string QuestionsBegin = "\"questions\": [";

    public static void Write(string path, string qtype, IEnumerable<JsonMap> questions)
    {
        var lines = string.Join(",\n", questions.Select(question => Json.Write(question)));
        File.WriteAllText(path, $"{Head(qtype, [])}{QuestionsBegin}\n{lines}\n]}}\n");
    }

    /// <summary>The questions stay as they are, letter for letter.</summary>
    public static void WriteStages(string path, string qtype, JsonMap stages)
    {
        var text = File.ReadAllText(path);
        var begin = text.IndexOf(QuestionsBegin, StringComparison.Ordinal);
        if (begin < 0)
            throw new FormatException($"{path} lacks {QuestionsBegin}");
        File.WriteAllText(path, Head(qtype, stages) + text[begin..]);
    }

    public static List<JsonMap> Read(string path) => [.. Whole(path).Maps("questions")];

    public static JsonMap ReadStages(string path) => Whole(path).Map("stages") ?? [];

    private static string Head(string qtype, JsonMap stages)
    {
        var lines = string.Join(",\n", stages.Select(stage => $"\"{stage.Key}\": {Json.Write(stage.Value)}"));
        return $"{{\"qtype\": \"{qtype}\", \"stages\": {{\n{lines}\n}}, ";
    }

    private static JsonMap Whole(string path) =>
        Json.TryParseMap(File.ReadAllText(path)) ?? throw new FormatException($"{path} holds no JSON object.");
}
