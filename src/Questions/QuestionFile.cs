using Brelvox.Engine.Storage;

namespace Brelvox.Questions;

/// <summary>{"qtype": ..., "seconds": ..., "questions": [...]} with one question a line, so that a change shows question by question.</summary>
public static class QuestionFile
{
    public static string Write(string qtype, int seconds, IEnumerable<JsonMap> questions) =>
        $$"""
            {"qtype": "{{qtype}}", "seconds": {{seconds}}, "questions": [
            {{string.Join(",\n", questions.Select(question => Json.Write(question)))}}
            ]}

            """;

    public static List<JsonMap> Read(string path) =>
        Json.TryParseMap(File.ReadAllText(path))?.Maps("questions").ToList()
        ?? throw new FormatException($"{path} holds no JSON object.");
}
