using System.Collections.Concurrent;

namespace Brelvox;

/// <summary>The app's own sounds: the recipes below src/App/sounds, each read once. They are looked up by name, so a name from a server never becomes a path.</summary>
public static class SoundFiles
{
    private static readonly Lazy<Dictionary<string, string>> Paths = new(() =>
        Content
            .FilesIn("sounds", Path.Combine(Content.Root, "App"))
            .ToDictionary(path => $"{Path.GetFileName(Path.GetDirectoryName(path))}/{Path.GetFileNameWithoutExtension(path)}")
    );

    private static readonly ConcurrentDictionary<string, Lazy<SoundClip?>> Clips = new();

    /// <returns>Null when there is none of this name.</returns>
    public static SoundClip? Music(string name) => Find($"music/{name}");

    /// <inheritdoc cref="Music"/>
    public static SoundClip? Effect(string name) => Find($"effects/{name}", isEffect: true);

    /// <summary>In a language that has none of its own, the jingle that all share.</summary>
    public static SoundClip? Narration(string name, string languageCode) =>
        Find($"narrations/{name}_{languageCode}") ?? Find($"narrations/{name}");

    /// <summary>How a partner (rindle, kestle or wobin) sounds when talking: one short sound for each vowel.</summary>
    public static SoundClip[] Talk(string partner) =>
        [.. "aiueo".Select(vowel => Find($"talk/{partner}_{vowel}")).OfType<SoundClip>()];

    /// <summary>Reads them in the background, so that the first play needn't.</summary>
    public static void ReadAhead(string[] music, string[] effects) =>
        _ = Task.Run(() =>
        {
            foreach (var name in effects)
                Effect(name);
            foreach (var name in music)
                Music(name);
        });

    private static SoundClip? Find(string name, bool isEffect = false) =>
        Paths.Value.TryGetValue(name, out var path)
            ? Clips.GetOrAdd(path, _ => new Lazy<SoundClip?>(() => SoundClip.FromFile(path, isEffect))).Value
            : null;
}
