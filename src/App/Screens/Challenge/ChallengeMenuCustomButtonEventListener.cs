namespace Brelvox.UI.Challenge;

/// <summary>A button with a sound of its own.</summary>
public sealed class ChallengeMenuCustomButtonEventListener : ButtonEventListener
{
    /// <summary>Null leaves the usual sound.</summary>
    public SoundClip? seClip { get; set; }

    protected override void PlaySE()
    {
        if (seClip is null)
            base.PlaySE();
        else
            AudioManager.Instance?.PlaySE(seClip);
    }
}
