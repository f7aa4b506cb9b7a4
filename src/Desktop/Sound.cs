using Brelvox.Engine.Desktop;
using Brelvox.Engine.Sound;
using Brelvox.Engine.Storage;

namespace Brelvox.Desktop;

/// <summary>Connects the game's sounds to the speakers. That takes a while, so the game doesn't wait for it.</summary>
internal sealed class Sound : IAsyncDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    private readonly Task<Speakers?> opening;

    public Sound()
    {
        var mixer = AudioManager.Instance!.Mixer;
        opening = Task.Run(() =>
        {
            var speakers = Speakers.Open(mixer, SoundMixer.Rate);
            if (speakers is null)
                Log.Warn("There is no speaker, so the game plays in silence.");
            return speakers;
        });
    }

    /// <summary>A sound server that has died answers no more, not even to a goodbye.</summary>
    public async ValueTask DisposeAsync()
    {
        try
        {
            await Task.Run(async () => (await opening)?.Dispose()).WaitAsync(Patience);
        }
        catch (TimeoutException)
        {
            Log.Info("The speakers don't answer, so the game closes without them.");
        }
    }
}
