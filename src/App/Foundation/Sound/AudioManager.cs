/*
 * Plays the app's sound through four players of its own on one SoundMixer: music, single effects,
 * looped effects and voice. PlayBGM starts music at once when none plays; otherwise it notes the
 * next clip, and FadeOut lowers the volume until Change stops the old clip and starts the noted
 * one. CancelFade drops the noted clip and brings back the volume kept in Preferences.
 * BGMVolumeDown and BGMVolumeUpToDefault move the same volume, so they wait for a fade-out to end
 * first, and a shared counter lets only the latest of them go on.
 */
using Brelvox.Audio.DataAssets;
using Brelvox.Utils.V2;
using PlayerPrefsKey = Const.PlayerPrefsKey;

namespace Brelvox;

/// <summary>The app's only player of music, effects and narration. Other music fades the present one out first; the last request wins.</summary>
public sealed class AudioManager : SingletonComponent<AudioManager>
{
    public const float BGM_VOLUME_DEFULT = 0.4f;
    public const float SE_VOLUME_DEFULT = 0.4f;
    /// <summary>
    /// Lies 0.1 above the effects, the same distance that ChangeVolume keeps.
    /// </summary>
    public const float VOICE_VOLUME_DEFULT = 0.5f;

    /// <summary>Volume a second, as all speeds of fading.</summary>
    public const float BGM_FADE_SPEED_RATE_HIGH = 1.8f;
    /// <summary>
    /// From the default volume of 0.4 the music is silent after about 0.44 seconds, against 0.22 at
    /// the high speed.
    /// </summary>
    public const float BGM_FADE_SPEED_RATE_LOW = 0.9f;

    private const float DuckedVolume = 0.1f;

    /// <summary>
    /// The names for which GetLength gives a length. PlaySE adds to them when it is called by name.
    /// </summary>
    private readonly HashSet<string> loadedSEs = [.. AudioName.SES];
    private SoundPlayer _attachBGMSource = null!,
        _attachSESource = null!,
        _attachSESourceLoop = null!,
        _attachVoiceSource = null!;
    private readonly Lazy<LocalizationAudioDatabase> _narrationDatabase = new(LocalizationAudioDatabase.Read);
    private float _bgmFadeSpeedRate = BGM_FADE_SPEED_RATE_HIGH;
    private Routine? fade;
    /// <summary>
    /// FadeOut works while this is true, and the volume rides wait until it is false.
    /// </summary>
    private bool _isFadeOut;
    private SoundClip? _nextBGMClip;
    private float nextStartingTime;
    /// <summary>
    /// Number of the latest volume ride. A ride remembers its own number and ends once a later one
    /// has raised this.
    /// </summary>
    private int volumeRide;

    /// <summary>While false, all requests are ignored.</summary>
    public bool online { get; set; }

    /// <summary>What the speakers play.</summary>
    public SoundMixer Mixer { get; } = new();

    /// <summary>The music's player, to look at. Orders go through this class.</summary>
    public SoundPlayer BGM => _attachBGMSource;

    private static float StoredBGMVolume => Preferences.Float(PlayerPrefsKey.BGM_VOLUME_KEY, BGM_VOLUME_DEFULT);

    /// <summary>Ready at once: the request that makes the manager is often the first music.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        // The base class has destroyed a duplicate's node by now. Leave before it makes players
        // and reads the files again.
        if (Instance != this)
            return;
        _attachBGMSource = Mixer.AddPlayer(loops: true);
        _attachSESource = Mixer.AddPlayer();
        _attachSESourceLoop = Mixer.AddPlayer(loops: true);
        _attachVoiceSource = Mixer.AddPlayer();
        // Reads ahead in the background. Lazy runs the read once, so a narration asked for sooner
        // waits for this same result.
        _ = Task.Run(() => _narrationDatabase.Value);
        SoundFiles.ReadAhead([.. AudioName.BGMS, .. AudioName.PLAY_BGMS], AudioName.SES);
        // Has to come before the call of Mute below, which does nothing while this is false.
        online = true;

        _attachBGMSource.Volume = StoredVolume(PlayerPrefsKey.BGM_VOLUME_KEY, BGM_VOLUME_DEFULT);
        _attachSESource.Volume = _attachSESourceLoop.Volume = StoredVolume(PlayerPrefsKey.SE_VOLUME_KEY, SE_VOLUME_DEFULT);
        _attachVoiceSource.Volume = StoredVolume(PlayerPrefsKey.VOICE_VOLUME_KEY, VOICE_VOLUME_DEFULT);
        // The presence of the key means mute; its value isn't looked at.
        Mute(Preferences.Has(PlayerPrefsKey.AUDIO_MUTE));
    }

    protected override void OnFrame() => Mixer.Advance(GameTime.FrameStep);

    public void PlayBGM(string bgmName, float startingTime = 0, float fadeSpeedRate = BGM_FADE_SPEED_RATE_HIGH)
    {
        if (!online)
            return;
        // A name without a clip leaves the present music as it is.
        if (SoundFiles.Music(bgmName) is { } clip)
            PlayBGM(clip, startingTime, fadeSpeedRate);
        else
            Log.WarnOnce(bgmName + "という名前のBGMがありません");
    }

    public void PlayBGM(SoundClip clip, float startingTime = 0, float fadeSpeedRate = BGM_FADE_SPEED_RATE_HIGH)
    {
        if (!online)
            return;
        if (_attachBGMSource.IsPlaying && _attachBGMSource.Clip != clip)
        {
            // Only noted here, and overwritten by a further request. When A plays and B, then C
            // are asked for during the fade, C follows A.
            _nextBGMClip = clip;
            FadeOutBGM(startingTime, fadeSpeedRate);
            return;
        }
        // Here either no music plays or this very clip does. In the second case a fade under way
        // is called off and the clip goes on from where it is, whatever the starting time.
        CancelFade();
        if (!_attachBGMSource.IsPlaying)
            _attachBGMSource.Play(clip, startingTime);
    }

    /// <summary>Fades the music out and goes on with what was asked for meanwhile, if anything, from its starting time.</summary>
    public Routine FadeOutBGM(float startingTime, float fadeSpeedRate)
    {
        if (!online)
            return Run(() => Task.CompletedTask, scope: null);
        nextStartingTime = startingTime;
        _bgmFadeSpeedRate = fadeSpeedRate;
        _isFadeOut = true;
        // A routine still running takes over the new speed and starting time. A second one beside
        // it would lower the volume twice in each step.
        return fade = fade is { IsOver: false } ? fade : Run(FadeOut, scope: null);
    }

    public void StopBGM()
    {
        if (!online)
            return;
        _attachBGMSource.Stop();
        CancelFade();
    }

    public void PauseBGM()
    {
        if (online)
            _attachBGMSource.Pause();
    }

    /// <summary>Goes on with the paused music.</summary>
    public void RestartBGM()
    {
        if (online)
            _attachBGMSource.Resume();
    }

    public void PlaySE(string seName, bool loop = false)
    {
        if (!online)
            return;
        if (SoundFiles.Effect(seName) is not { } clip)
        {
            Log.WarnOnce(seName + "という名前のSEがありません");
            return;
        }
        loadedSEs.Add(seName);
        PlaySE(clip, loop);
    }

    public void PlaySE(SoundClip clip, bool loop = false)
    {
        if (!online)
            return;
        // Looping is set when a player is made, hence one player for each kind.
        if (loop)
            _attachSESourceLoop.Play(clip);
        else
            _attachSESource.PlayOneShot(clip);
    }

    /// <summary>Ends all effects, those of buttons too.</summary>
    public void StopSE()
    {
        if (!online)
            return;
        _attachSESource.Stop();
        _attachSESourceLoop.Stop();
    }

    /// <summary>Seconds; 0 for an effect that was neither loaded at the start nor played yet.</summary>
    public float GetLength(string seName)
    {
        if (!online)
            return 0;
        if (loadedSEs.Contains(seName) && SoundFiles.Effect(seName) is { } clip)
            return (float)clip.Length;
        Log.WarnOnce(seName + "という名前のSEがありません");
        return 0;
    }

    public void PlayNarration(string audioName)
    {
        // Looked up in the database by name, then by the present language. A narration without a
        // clip for that language stays silent.
        if (!_narrationDatabase.Value.AudioInfoDictionary.TryGetValue(audioName, out var narration))
            Log.Error($"There is no narration \"{audioName}\".");
        else if (narration.In(LocalText.Language) is { } clip)
            PlayVoice(clip);
    }

    public void PlayVoice(SoundClip clip)
    {
        if (online)
            _attachVoiceSource.PlayOneShot(clip);
    }

    /// <summary>A player for who must stop its own sound, as loud as the effects are now. Its owner takes it off the <see cref="Mixer"/> again.</summary>
    public SoundPlayer AddSource()
    {
        var source = Mixer.AddPlayer();
        // Copied once: later calls of ChangeVolume and Mute don't reach this player.
        source.Volume = _attachSESource.Volume;
        source.Muted = _attachSESource.Muted;
        return source;
    }

    public bool IsPlayingOneShotVoice() => _attachVoiceSource.IsPlaying;

    public bool IsPlayingLoopSE() => _attachSESourceLoop.IsPlaying;

    /// <summary>Makes the music quiet while someone speaks.</summary>
    public Routine BGMVolumeDown() =>
        Run(
            async () =>
            {
                // Counted before the wait, so that an earlier ride stops even if this one then
                // finds nothing to do.
                var ride = ++volumeRide;
                await Wait.Until(() => !_isFadeOut);
                if (StoredBGMVolume <= DuckedVolume)
                    return;
                // Ends one step below 0.1 at the latest. From 0.4 at the high speed that takes
                // about 0.17 seconds.
                while (ride == volumeRide && _attachBGMSource.Volume >= DuckedVolume)
                {
                    _attachBGMSource.Volume -= _bgmFadeSpeedRate * GameTime.FixedStep;
                    await Wait.FixedStep();
                }
            },
            scope: null
        );

    public Routine BGMVolumeUpToDefault() =>
        Run(
            async () =>
            {
                var ride = ++volumeRide;
                await Wait.Until(() => !_isFadeOut);
                // The stored volume is read anew in each pass, so a changed setting counts at
                // once. With 0.4 stored, the climb ends above 0.35 and the rest is set in one go.
                while (ride == volumeRide && _attachBGMSource.Volume <= StoredBGMVolume - 0.05f)
                {
                    _attachBGMSource.Volume += _bgmFadeSpeedRate * GameTime.FixedStep;
                    await Wait.FixedStep();
                }
                // A ride that was overtaken must not undo what the later one does.
                if (ride == volumeRide)
                    _attachBGMSource.Volume = StoredBGMVolume;
            },
            scope: null
        );

    public void ChangeVolume(float BGMVolume, float SEVolume)
    {
        if (!online)
            return;
        _attachBGMSource.Volume = BGMVolume;
        _attachSESource.Volume = _attachSESourceLoop.Volume = SEVolume;
        // Voice has no setting of its own: it is 0.1 louder than the effects, at most 1, and
        // silent when they are. Effects at 0.4 give 0.5, at 0.95 give 1, at 0 give 0.
        _attachVoiceSource.Volume = SEVolume < 0.00001f ? 0 : Math.Min(SEVolume + 0.1f, 1);
        Preferences.Set(PlayerPrefsKey.BGM_VOLUME_KEY, BGMVolume);
        Preferences.Set(PlayerPrefsKey.SE_VOLUME_KEY, SEVolume);
        Preferences.Set(PlayerPrefsKey.VOICE_VOLUME_KEY, _attachVoiceSource.Volume);
    }

    public void Mute(bool isMute)
    {
        if (!online)
            return;
        _attachBGMSource.Muted = _attachSESource.Muted = _attachSESourceLoop.Muted = _attachVoiceSource.Muted = isMute;
        if (isMute)
            Preferences.Set(PlayerPrefsKey.AUDIO_MUTE, 1);
        else
            Preferences.Delete(PlayerPrefsKey.AUDIO_MUTE);
    }

    private static float StoredVolume(string key, float standard)
    {
        // On first use the standard is written down too. A stored 0 counts as a choice and is
        // kept.
        if (!Preferences.Has(key))
            Preferences.Set(key, standard);
        return Preferences.Float(key, standard);
    }

    private async Task FadeOut()
    {
        while (_isFadeOut)
        {
            // With a step of 0.02 seconds and a speed of 1.8 each pass takes off 0.036, so 0.4 is
            // gone after 12 passes.
            _attachBGMSource.Volume -= _bgmFadeSpeedRate * GameTime.FixedStep;
            if (_attachBGMSource.Volume <= 0)
                Change();
            else
                await Wait.FixedStep();
        }
    }

    /// <summary>The old music is silent: the new one begins.</summary>
    private void Change()
    {
        // Taken out first, because StopBGM clears the field by way of CancelFade.
        var clip = _nextBGMClip;
        StopBGM();
        if (clip is not null)
            PlayBGM(clip, nextStartingTime);
    }

    private void CancelFade()
    {
        _nextBGMClip = null;
        // Without a fade the volume is left alone, so music made quiet for a speaker stays quiet.
        if (!_isFadeOut)
            return;
        _isFadeOut = false;
        _attachBGMSource.Volume = StoredBGMVolume;
    }
}
