namespace Brelvox.Audio.DataAssets;

/// <summary>All narrations by key.</summary>
public sealed class LocalizationAudioDatabase(params LocalizationAudioInfo[] audioInfos)
{
    private const byte UsualPriority = 128;

    public LocalizationAudioInfo[] AudioInfos => audioInfos;

    /// <summary>The first entry of a name wins.</summary>
    public IReadOnlyDictionary<string, LocalizationAudioInfo> AudioInfoDictionary { get; } =
        audioInfos.DistinctBy(info => info.Name).ToDictionary(info => info.Name);

    /// <summary>The app's own narrations, with the recordings that lie in sounds/narrations.</summary>
    public static LocalizationAudioDatabase Read() =>
        new([
            .. AudioName.NARRATIONS.Select(name => new LocalizationAudioInfo(
                name,
                SoundFiles.Narration(name, "en"),
                SoundFiles.Narration(name, "ja"),
                SoundFiles.Narration(name, "zh"),
                UsualPriority
            )),
        ]);
}
