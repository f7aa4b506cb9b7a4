namespace Brelvox;

/// <summary>
/// The one place that turns a key into a text of the current language. The texts stand in the files texts.json beside what uses them:
/// {"key": {"ja": "…", "en": "…", "zh": "…"}}, with "km" where a school needs it.
/// </summary>
public static class LocalText
{
    public static readonly IReadOnlyDictionary<string, string> Codes = new Dictionary<string, string>
    {
        ["Japanese"] = "ja",
        ["English"] = "en",
        ["Chinese"] = "zh",
        ["Khmer"] = "km",
    };

    private const string TitleEnding = "Title";

    // Apart, so that the start does not grow with the number of games.
    private static readonly Lazy<Dictionary<string, JsonMap>> AppTexts = new(() => Read(TextFiles("App"))),
        GameTexts = new(() => Read(TextFiles("Games")));
    private static string language = "Japanese";

    /// <summary>By name: "Japanese", "English", "Chinese" or "Khmer". Any other name counts as English.</summary>
    public static string Language
    {
        get => language;
        set
        {
            language = Codes.ContainsKey(value) ? value : "English";
            Fonts.Language = LanguageCode;
        }
    }

    /// <summary>Asked for when the program was started: it wins over the stored language, and is not stored itself.</summary>
    public static string? LanguageOfThisRun { get; set; }

    public static string LanguageCode => Codes[language];

    public static bool Has(string key) => Find(key) != null;

    /// <summary>The same without a look at the games' texts, which a start has no time to read.</summary>
    public static bool IsOfApp(string key) => AppTexts.Value.ContainsKey(key);

    /// <summary>The text with {0}, {1} … filled in, in which nothing is a tag: it may be a child's name. One that is missing shows the last part of its key and is logged once.</summary>
    public static string Get(string key, params ReadOnlySpan<object?> values)
    {
        var text = Find(key);
        if (text == null)
        {
            Log.WarnOnce($"No {language} text for \"{key}\".");
            text = key[(key.LastIndexOf('/') + 1)..];
        }
        for (var i = 0; i < values.Length; i++)
            text = text.Replace($"{{{i}}}", TextStyle.Plain($"{values[i]}"), StringComparison.Ordinal);
        return text;
    }

    /// <summary>All files with texts below this part of the content folder.</summary>
    public static IEnumerable<string> TextFiles(string part = "") =>
        Directory.EnumerateFiles(Path.Combine(Content.Root, part), "texts.json", SearchOption.AllDirectories);

    /// <summary>Reads the app's own texts while the window opens.</summary>
    public static Task Warm() => Task.Run(() => AppTexts.Value);

    private static string? Find(string key)
    {
        // A game's title is its name, unless it has one of its own.
        if (!AppTexts.Value.TryGetValue(key, out var text) && !GameTexts.Value.TryGetValue(key, out text))
            return key.EndsWith(TitleEnding, StringComparison.Ordinal)
                ? Find($"コンテンツ/名前/{key[..^TitleEnding.Length]}")
                : null;
        // Only what the schools use is translated into Khmer.
        return text.TryGetValue(LanguageCode, out var found) || (language == "Khmer" && text.TryGetValue("en", out found))
            ? found as string
            : null;
    }

    private static Dictionary<string, JsonMap> Read(IEnumerable<string> files)
    {
        var texts = new Dictionary<string, JsonMap>(StringComparer.Ordinal);
        foreach (var file in files)
        {
            if (Json.TryParseMap(File.ReadAllText(file)) is not { } map)
                Log.Error($"{file} is no JSON object; its texts are missing.");
            else
                foreach (var (key, value) in map)
                    if (value is JsonMap text)
                        texts[key] = text;
        }
        return texts;
    }
}
