/*
 * Checks how a missing text is shown and logged, and that the text files and the source code agree
 * on their keys. The second test first reads all text files into one table, then searches the
 * source files for keys and looks each up there. Faults are collected instead of asserted one by
 * one, so a single run names them all.
 */
using System.Text.RegularExpressions;
using Brelvox.Engine.Storage;

namespace Brelvox.Tests.Foundation;

public sealed partial class LocalTextTests
{
    [Fact]
    public void A_missing_text_shows_the_end_of_its_key_and_is_logged_once()
    {
        using var log = new HeardLog();
        Assert.Equal("そら 7", LocalText.Get("テスト/ない/そら {0}", 7));
        // Another argument makes another text but not another key, so the log must still hold one
        // line.
        Assert.Equal("そら 8", LocalText.Get("テスト/ない/そら {0}", 8));
        Assert.Single(log.Lines, line => line.Contains("テスト/ない/そら"));
    }

    [Fact]
    public void Every_key_in_the_files_and_in_the_code_has_a_text_in_every_language_and_in_one_place()
    {
        var texts = new Dictionary<string, JsonMap>();
        var faults = new List<string>();
        foreach (var file in LocalText.TextFiles())
        {
            foreach (var (key, value) in Json.TryParseMap(File.ReadAllText(file)) ?? throw new InvalidDataException(file))
            {
                // The first file to bring a key keeps it; a later one is reported but its text is
                // checked all the same.
                if (!texts.TryAdd(key, (JsonMap)value!))
                    faults.Add($"{file}: \"{key}\" stands in another file too");
                // Many keys are put together at run time, and the search below does not find them.
                foreach (var code in Languages.Where(code => ((JsonMap)value!).Text(code).Length == 0))
                    faults.Add($"{file}: \"{key}\" has no text in {code}");
            }
        }
        foreach (var file in Directory.EnumerateFiles(Content.Root, "*.cs", SearchOption.AllDirectories))
        {
            foreach (Match match in Key().Matches(File.ReadAllText(file)))
            {
                var key = match.Groups["key"].Value;
                // A known key lacks only the languages whose text is empty, an unknown key lacks
                // all three.
                var missing = texts.TryGetValue(key, out var text)
                    ? Languages.Where(code => text.Text(code).Length == 0).ToArray()
                    : Languages;
                if (missing.Length > 0)
                    faults.Add($"{Path.GetFileName(file)}: \"{key}\" has no text in {string.Join(", ", missing)}");
            }
        }
        // A key used several times in one source file gives the same message each time, and
        // Distinct leaves one.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    private static readonly string[] Languages = ["ja", "en", "zh"];

    // A key is what LocalText.Get is given, and any other literal that is a path with Japanese in it. One that ends in "/" is a beginning to be completed.
    [GeneratedRegex(
        """(?:LocalText\.Get\(\s*"(?<key>[^"]*[^"/])")|(?:(?<![$@"])"(?<key>(?=[^"]*[\u3040-\u30ff\u4e00-\u9fff])(?!/)[^"\\\s]+/[^"\\]*[^"/\\])")"""
    )]
    private static partial Regex Key();
}
