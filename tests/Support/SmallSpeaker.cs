using Brelvox.Engine.Sound;

namespace Brelvox.Tests;

/// <summary>Tells whether a child in front of a small speaker hears a sound above the music.</summary>
public static class SmallSpeaker
{
    /// <returns>Null when it is heard.</returns>
    public static string? WhyUnheard(string path, bool isEffect = true) =>
        (SoundClip.FromFile(path, isEffect) is { } clip ? Loudness.Of(clip) : null) switch
        {
            null => "is no recipe",
            { Loss: > 13 } => "lies below what a small speaker plays: raise it, or add a knock around c5",
            { Loudest: < EffectLevel.Softest - 5 } => "drowns in the music even when levelled: make it higher or longer",
            _ => null,
        };
}
