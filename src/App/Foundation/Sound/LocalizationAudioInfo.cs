namespace Brelvox.Audio.DataAssets;

/// <summary>One narration. A language without a recording has no clip: then only the text is shown.</summary>
public sealed class LocalizationAudioInfo(
    string name,
    SoundClip? audioClipEn,
    SoundClip? audioClipJa,
    SoundClip? audioClipZh,
    byte priority
)
{
    public string Name => name;

    public SoundClip? En => audioClipEn;

    public SoundClip? Ja => audioClipJa;

    public SoundClip? Zh => audioClipZh;

    public byte Priority => priority;

    public SoundClip? In(string language) =>
        language switch
        {
            "Japanese" => Ja,
            "Chinese" => Zh,
            _ => En,
        };
}
