namespace Brelvox.UI;

/// <summary>A button with a sound of its own.</summary>
public sealed class StartButtonEventListener : ButtonEventListener
{
    public SoundClip? clip { get; set; }

    protected override void PlaySE()
    {
        if (clip is not null)
            AudioManager.Instance?.PlaySE(clip);
    }
}
