namespace Brelvox;

/// <summary>Tables that come with the game: the files NAME.json in any folder called "data".</summary>
public static class BuiltInJson
{
    private static readonly Lazy<Dictionary<string, string>> Files = new(() =>
        Content
            .FilesIn("data")
            .Where(path => path.EndsWith(".json", StringComparison.Ordinal))
            .ToDictionary(path => Path.GetFileNameWithoutExtension(path))
    );

    /// <returns>Null when there is no such table, or it is no JSON object.</returns>
    public static JsonMap? Read(string name) => Json.TryParseMap(ReadText(name));

    /// <returns>Null when there is no such table.</returns>
    public static string? ReadText(string name) => Files.Value.TryGetValue(name, out var path) ? File.ReadAllText(path) : null;
}
