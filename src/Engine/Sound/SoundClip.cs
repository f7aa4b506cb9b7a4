namespace Brelvox.Engine.Sound;

/// <summary>A sound that can be played. Its length is known at once; its samples are computed in the background when first needed.</summary>
public sealed class SoundClip
{
    private readonly SoundRecipe recipe;
    private Rendering? rendering;

    /// <param name="recipe">The text of a recipe; docs/sound.md tells its form.</param>
    /// <exception cref="FormatException">The text is no recipe.</exception>
    public SoundClip(string name, string recipe)
    {
        Name = name;
        try { this.recipe = SoundRecipe.Read(recipe); }
        catch (FormatException e) { throw new FormatException($"Sound {name}, {e.Message}", e); }
    }

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public double Length => (double)Frames / SoundMixer.Rate;

    /// <summary>Seconds at which a looping player goes on after the end.</summary>
    public double LoopStart => (double)LoopFrame / SoundMixer.Rate;

    internal int Frames => recipe.Frames;

    internal int LoopFrame => recipe.LoopStart;

    /// <summary>Computes the samples here and now; for threads that have the time.</summary>
    public void Render() => Claim()?.Run();

    /// <summary>Frees the samples; they are computed again when next needed.</summary>
    public void Forget() => Volatile.Write(ref rendering, null);

    /// <summary>The samples, being computed in the background if they aren't there.</summary>
    internal Rendering Samples()
    {
        if (Claim() is not { } mine) return Volatile.Read(ref rendering) ?? Samples();
        _ = Task.Run(mine.Run);
        return mine;
    }

    /// <summary>A new rendering for the one caller who has to run it; null when there is one.</summary>
    private Rendering? Claim()
    {
        if (Volatile.Read(ref rendering) is not null) return null;
        var mine = new Rendering(recipe);
        return Interlocked.CompareExchange(ref rendering, mine, null) is null ? mine : null;
    }
}
