using System.Collections.Concurrent;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Storage;
using SkiaSharp;

namespace Brelvox.Engine.Text;

/// <summary>The system's fonts by name, with others standing in for the letters that one lacks.</summary>
public static class Fonts
{
    private static readonly string[] Japanese = ["Noto Sans CJK JP", "Noto Sans JP", "Hiragino Sans", "Yu Gothic UI"];
    private static readonly string[] Chinese = ["Noto Sans CJK SC", "Noto Sans SC", "PingFang SC", "Microsoft YaHei"];
    private static readonly string[] Khmer = ["Khmer OS", "Noto Sans Khmer", "Khmer Sangam MN", "Khmer UI"];

    private static readonly ConcurrentDictionary<(string Name, bool Bold), Lazy<FontFace?>> Faces = new();
    private static readonly ConcurrentDictionary<(string Name, bool Bold, int Codepoint), FontFace> FaceOf = new();

    private static string language = "ja";

    /// <summary>"ja", "en", "zh" or "km": the same character looks different in Japanese and Chinese.</summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value)
                return;
            language = value;
            FaceOf.Clear();
            Version++;
        }
    }

    /// <summary>Changes when texts have to be laid out anew.</summary>
    internal static int Version { get; private set; }

    /// <summary>Loads what the first texts need while the window opens.</summary>
    public static Task Warm() =>
        Task.Run(() =>
        {
            foreach (var bold in (ReadOnlySpan<bool>)[true, false])
            foreach (var letter in "あក")
                Face("", bold, letter);
            new TextLayout().Lay("あA1", new TextStyle { Bold = true }, Area.At(default, new(400, 100)), PaintScale.Screen);
        });

    /// <summary>The font for one letter: the wanted one, or the first other that has it.</summary>
    internal static FontFace Face(string name, bool bold, int codepoint)
    {
        var key = (name, bold, codepoint);
        return FaceOf.TryGetValue(key, out var face) ? face : FaceOf[key] = FindFace(name, bold, codepoint);
    }

    private static FontFace FindFace(string name, bool bold, int codepoint)
    {
        var wanted = name.Length == 0 ? null : Load(name, bold);
        if (name.Length > 0 && wanted is null)
            Log.WarnOnce($"The font \"{name}\" is not installed; another stands in.");
        if (wanted is not null && wanted.Has(codepoint))
            return wanted;

        string[][] groups = language == "zh" ? [Chinese, Japanese, Khmer] : [Japanese, Chinese, Khmer];
        var found = groups.Select(group => FirstOf(group, bold)).OfType<FontFace>().ToList();
        if (found.Find(face => face.Has(codepoint)) is { } fitting)
            return fitting;

        using var match = SKFontManager.Default.MatchCharacter(
            null,
            bold ? SKFontStyle.Bold : SKFontStyle.Normal,
            [language],
            codepoint
        );
        if (match is not null && Load(match.FamilyName, bold) is { } other)
            return other;

        var usual =
            wanted
            ?? found.FirstOrDefault()
            ?? Faces.GetOrAdd(("", bold), _ => new(() => new FontFace(SKTypeface.Default, bold))).Value!;
        if (codepoint > ' ')
            Log.WarnOnce(
                $"No installed font has the letter U+{codepoint:X4}. The packages fonts-noto-cjk and fonts-khmeros cover the game's languages."
            );
        return usual;
    }

    private static FontFace? FirstOf(string[] names, bool bold)
    {
        foreach (var name in names)
            if (Load(name, bold) is { } face)
                return face;
        return null;
    }

    private static FontFace? Load(string name, bool bold) =>
        Faces
            .GetOrAdd(
                (name, bold),
                _ =>
                    new(() =>
                    {
                        var typeface = SKFontManager.Default.MatchFamily(name, bold ? SKFontStyle.Bold : SKFontStyle.Normal);
                        return typeface is null ? null : new FontFace(typeface, bold);
                    })
            )
            .Value;
}
