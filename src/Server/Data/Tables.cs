using System.Text.Json;

namespace Brelvox.Server.Data;

/// <summary>The JSON files of `tables/`: texts in three languages and the master data of the asset host.</summary>
internal static class Tables
{
    private static readonly Lazy<JsonElement> Texts = new(() => Read("texts"));

    /// <summary>A text of `tables/texts.json` in "ja", "en" or "zh".</summary>
    public static string Text(string key, string language) =>
        Texts.Value.TryGetProperty(key, out var text) ? text.GetProperty(language).GetString()! : key;

    public static JsonElement Read(string table)
    {
        using var document = JsonDocument.Parse(
            Bytes(table) ?? throw new FileNotFoundException($"tables/{table}.json is missing.")
        );
        return document.RootElement.Clone();
    }

    /// <summary>The file as it stands; null when there is none of that name.</summary>
    public static byte[]? Bytes(string table)
    {
        using var stream = typeof(Tables).Assembly.GetManifestResourceStream(table + ".json");
        if (stream == null)
            return null;
        byte[] bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
