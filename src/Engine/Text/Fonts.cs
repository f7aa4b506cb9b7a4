/*
 * Picks a font face for each letter and remembers the answer. Face looks in FaceOf first; on a
 * miss FindFace tries the named font, then one installed font from each language group, then the
 * system's own match, and at last a face that may lack the letter. Loaded faces stay in Faces and
 * FacesOfSystem, while FaceOf depends on the language and is emptied when that changes. The caches
 * are concurrent because Warm fills them from a pool thread.
 */
using System.Collections.Concurrent;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Storage;
using SkiaSharp;

namespace Brelvox.Engine.Text;

/// <summary>The system's fonts by name, with others standing in for the letters that one lacks.</summary>
public static class Fonts
{
    /// <summary>
    /// In order of preference: FirstOf takes the first name that is installed.
    /// </summary>
    private static readonly string[] Japanese = ["Noto Sans CJK JP", "Noto Sans JP", "Hiragino Sans", "Yu Gothic UI"];
    private static readonly string[] Chinese =
    [
        "Noto Sans CJK SC",
        "Noto Sans SC",
        "Hiragino Sans GB",
        "Heiti SC",
        "PingFang SC",
        "Microsoft YaHei",
    ];
    private static readonly string[] Khmer = ["Khmer OS", "Noto Sans Khmer", "Khmer Sangam MN", "Khmer UI", "Leelawadee UI"];

    /// <summary>
    /// GetOrAdd may run its factory twice when threads meet, but only the stored Lazy is evaluated,
    /// so one face is made for each key. A null inside remembers that the font is not installed.
    /// </summary>
    private static readonly ConcurrentDictionary<(string Name, FontWeight Weight), Lazy<FontFace?>> Faces = new();
    private static readonly ConcurrentDictionary<(string Name, FontWeight Weight), Lazy<FontFace>> FacesOfSystem = new();
    private static readonly ConcurrentDictionary<(string Name, FontWeight Weight, int Codepoint), FontFace> FaceOf = new();

    private static string language = "ja";

    /// <summary>"ja", "en", "zh" or "km": the same character looks different in Japanese and Chinese.</summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value)
                return;
            // The new language must be set before the clearing, so that lookups after it use the
            // new order of groups.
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
            // The first lookup for a weight already loads a face from each group, as FindFace
            // collects them all before it compares.
            foreach (var weight in (ReadOnlySpan<FontWeight>)[FontWeight.Bold, FontWeight.Regular])
            foreach (var letter in "あក")
                Face("", weight, letter);
            new TextLayout().Lay("あA1", new TextStyle { Bold = true }, Area.At(default, new(400, 100)), PaintScale.Screen);
        });

    /// <summary>The font for one letter: the wanted one, or the first other that has it.</summary>
    internal static FontFace Face(string name, FontWeight weight, int codepoint)
    {
        var key = (name, weight, codepoint);
        // Two threads may both search for the same letter; that costs time only, since the faces
        // come from the shared caches.
        return FaceOf.TryGetValue(key, out var face) ? face : FaceOf[key] = FindFace(name, weight, codepoint);
    }

    private static FontFace FindFace(string name, FontWeight weight, int codepoint)
    {
        var wanted = name.Length == 0 ? null : Load(name, weight);
        if (name.Length > 0 && wanted is null)
            Log.WarnOnce($"The font \"{name}\" is not installed; another stands in.");
        if (wanted is not null && wanted.Has(codepoint))
            return wanted;

        // Japanese and Chinese fonts share many characters, so the group that comes first decides
        // which shapes are seen.
        string[][] groups = language == "zh" ? [Chinese, Japanese, Khmer] : [Japanese, Chinese, Khmer];
        var found = groups.Select(group => FirstOf(group, weight)).OfType<FontFace>().ToList();
        // One face stands for each group. A letter it lacks is sought in the next group, not in
        // the other fonts of the same one.
        if (found.Find(face => face.Has(codepoint)) is { } fitting)
            return fitting;

        if (FaceOfSystem(weight, codepoint) is { } other)
            return other;

        // Something must be returned even when no font has the letter. The empty name is the key
        // for the system's default face.
        var usual =
            wanted
            ?? found.FirstOrDefault()
            ?? Faces.GetOrAdd(("", weight), _ => new(() => new FontFace(SKTypeface.Default, weight))).Value!;
        // Spaces and control characters such as a line break draw nothing, so their absence is not
        // worth a warning.
        if (codepoint > ' ')
            Log.WarnOnce(
                $"No installed font has the letter U+{codepoint:X4}. The packages fonts-noto-cjk and fonts-khmeros cover the game's languages."
            );
        return usual;
    }

    /// <summary>What the system would show this letter with. It may be a font that can't be had by its name.</summary>
    private static FontFace? FaceOfSystem(FontWeight weight, int codepoint)
    {
        var match = SKFontManager.Default.MatchCharacter(null, StyleOf(weight), [language], codepoint);
        // The key is the family, not the letter: a later letter matched to the same family gets
        // the face made from the first match.
        return match is null
            ? null
            : FacesOfSystem.GetOrAdd((match.FamilyName, weight), _ => new(() => new FontFace(match, weight))).Value;
    }

    private static SKFontStyle StyleOf(FontWeight weight) =>
        new((int)weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);

    private static FontFace? FirstOf(string[] names, FontWeight weight)
    {
        foreach (var name in names)
            if (Load(name, weight) is { } face)
                return face;
        return null;
    }

    private static FontFace? Load(string name, FontWeight weight) =>
        Faces
            .GetOrAdd(
                (name, weight),
                _ =>
                    new(() =>
                    {
                        var typeface = SKFontManager.Default.MatchFamily(name, StyleOf(weight));
                        return typeface is null ? null : new FontFace(typeface, weight);
                    })
            )
            .Value;
}
