using Brelvox.Engine.Storage;

namespace Brelvox.Engine.Sound;

/// <summary>
/// A sound that can be played. Its length is known at once; its samples are computed in the background when it is played.
/// They may go again when nobody plays it any more: computing them anew takes less time than the speakers need to ask.
/// </summary>
public sealed class SoundClip
{
    private readonly SoundRecipe recipe;
    private readonly Lazy<float> gain;
    private readonly Lock gate = new();
    private readonly WeakReference<Rendering> rendering = new(null!);

    /// <param name="recipe">The text of a recipe; docs/sound.md tells its form.</param>
    /// <param name="isEffect">It is brought to the <see cref="EffectLevel"/>, before its first samples. Music and voices stay as they are written.</param>
    /// <exception cref="FormatException">The text is no recipe.</exception>
    public SoundClip(string name, string recipe, bool isEffect = false)
    {
        Name = name;
        try
        {
            this.recipe = SoundRecipe.Read(recipe);
        }
        catch (FormatException e)
        {
            throw new FormatException($"Sound {name}, {e.Message}", e);
        }
        gain = new(() => isEffect && !this.recipe.IsBackground ? EffectLevel.GainFor(Rendering.Measure(this.recipe, 1)) : 1);
    }

    /// <summary>Where samples are computed. Tests put something here that does it at once.</summary>
    public static Action<Action> Background { get; set; } = work => Task.Run(work);

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public double Length => (double)Frames / SoundMixer.Rate;

    /// <summary>Seconds at which a looping player goes on after the end.</summary>
    public double LoopStart => (double)LoopFrame / SoundMixer.Rate;

    internal int Frames => recipe.Frames;

    internal int LoopFrame => recipe.LoopStart;

    /// <returns>Null when the file is missing or no recipe; the log says why.</returns>
    public static SoundClip? FromFile(string path, bool isEffect = true)
    {
        try
        {
            return new SoundClip(Path.GetFileNameWithoutExtension(path), File.ReadAllText(path), isEffect);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Warn($"The sound {path} can't be used: {e.Message}");
            return null;
        }
    }

    internal Loudness Measure() => Rendering.Measure(recipe, gain.Value);

    internal Rendering Samples()
    {
        lock (gate)
        {
            if (rendering.TryGetTarget(out var known))
                return known;
            var samples = new Rendering(recipe, gain);
            rendering.SetTarget(samples);
            Background(samples.Run);
            return samples;
        }
    }
}
