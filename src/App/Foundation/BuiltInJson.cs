namespace Brelvox;

/// <summary>Tables that come with the game: the files NAME.json in any folder called "data".</summary>
public static class BuiltInJson
{
    // Apart, so that the start does not grow with the number of games.
    private static readonly Lazy<Dictionary<string, string>> AppFiles = new(() => Find("App")),
        GameFiles = new(() => Find("Games"));

    /// <returns>Null when there is no such table, or it is no JSON object.</returns>
    public static JsonMap? Read(string name) => Json.TryParseMap(ReadText(name));

    /// <returns>Null when there is no such table.</returns>
    public static string? ReadText(string name) =>
        AppFiles.Value.TryGetValue(name, out var path) || GameFiles.Value.TryGetValue(name, out path)
            ? File.ReadAllText(path)
            : null;

    private static Dictionary<string, string> Find(string part) =>
        Content
            .FilesIn("data", Path.Combine(Content.Root, part))
            .Where(path => path.EndsWith(".json", StringComparison.Ordinal))
            .ToDictionary(path => Path.GetFileNameWithoutExtension(path));
}
