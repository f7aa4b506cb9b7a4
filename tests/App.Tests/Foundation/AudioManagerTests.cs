/*
 * Sends requests to the AudioManager of a fresh world and checks which music its BGM channel
 * holds, how loud and how far along it is, and which volumes are stored. The constructor opens the
 * player's data, then creates the world and takes the manager from it. Time passes only through
 * Hand, so a request can be placed in the middle of a fade. A second World plays the part of the
 * next run, as the stored preferences outlive the first.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Sound;
using Brelvox.Engine.Storage;
using Const;

namespace Brelvox.Tests.Foundation;

public class AudioManagerTests
{
    private const string Silence = "";

    private readonly AudioManager audio;

    public AudioManagerTests()
    {
        PlayerData.Open(null);
        _ = new World();
        audio = AudioManager.Instance!;
    }

    /// <summary>Each request comes 0.1 s after the one before; a change of music takes 0.24 s.</summary>
    [Theory]
    [InlineData("space score", AudioName.BGM_SCORE)]
    [InlineData("space score brelvox", AudioName.BGM_BRELVOX)]
    [InlineData("space score space", AudioName.BGM_SPACE)]
    [InlineData("space score stop", Silence)]
    [InlineData("space fade", Silence)]
    [InlineData("space fade score", AudioName.BGM_SCORE)]
    [InlineData("space fade space", AudioName.BGM_SPACE)]
    [InlineData("space fade stop score", AudioName.BGM_SCORE)]
    [InlineData("space score pause brelvox", AudioName.BGM_BRELVOX)]
    [InlineData("space score down", AudioName.BGM_SCORE, 0.1f)]
    [InlineData("space down up", AudioName.BGM_SPACE)]
    public void Of_all_requests_for_music_the_last_wins_and_the_volume_comes_back(
        string requests,
        string music,
        float volume = AudioManager.BGM_VOLUME_DEFULT
    )
    {
        foreach (var request in requests.Split(' '))
        {
            // With 0.1 s between requests and 0.24 s for a change, the third word of "space score
            // brelvox" arrives while space is still giving way to score.
            Ask(request);
            Hand.Pass(0.1);
        }
        // Long enough for any change or fade to end, so that only the final state is judged.
        Hand.Pass(1);
        Assert.Equal(music, audio.BGM.Clip?.Name ?? Silence);
        // The volume may still be up to 0.04 too low but hardly too high: after "down" it has to
        // lie between 0.06 and 0.1001.
        Assert.InRange(audio.BGM.Volume, volume - 0.04f, volume + 0.0001f);
    }

    [Fact]
    public void Music_asked_for_again_goes_on_and_other_music_begins_where_it_was_told_to()
    {
        audio.PlayBGM(AudioName.BGM_SPACE, 5);
        Hand.Pass(1);
        audio.PlayBGM(AudioName.BGM_SPACE);
        // Begun at 5 and played for 1 s. Asking for the same music must not send it back to the
        // start.
        Assert.Equal(6, audio.BGM.Position, 0.1);
        audio.PlayBGM(AudioName.BGM_SCORE, 20);
        Hand.Pass(1);
        // Less than a full second has been played, since part of it went into the change of music.
        Assert.InRange(audio.BGM.Position, 20.5, 20.9);
    }

    /// <summary>
    /// The voice lies 0.1 above the effects and stops at 1, so 0.95 gives 1. Effects at 0 silence
    /// the voice too.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0.5f, 0.6f)]
    [InlineData(0.3f, 0.95f, 1)]
    [InlineData(0, 0, 0)]
    public void Volumes_are_kept_for_the_next_run_and_the_voice_follows_the_effects(float music, float effects, float voice)
    {
        // The defaults are in the store before anything is changed; a missing one would read as
        // -1.
        Assert.Equal([0.4f, 0.4f, 0.5f], StoredVolumes());
        audio.ChangeVolume(music, effects);
        Assert.Equal([music, effects, voice], StoredVolumes());
        audio.Mute(true);

        _ = new World();
        Assert.Equal(music, AudioManager.Instance!.BGM.Volume);
        AudioManager.Instance.PlayBGM(AudioName.BGM_SCORE);
        AudioManager.Instance.PlaySE(AudioName.SE_DRONE_01, loop: true);
        // Music and a looping effect are both playing, so samples of 0 come from the mute that was
        // kept from the run before.
        Assert.All(Hear(AudioManager.Instance), sample => Assert.Equal(0, sample));
        AudioManager.Instance.Mute(false);
        // Sound that is on is stored as the absence of the key, not as a false value.
        Assert.False(Preferences.Has(PlayerPrefsKey.AUDIO_MUTE));
    }

    [Fact]
    public void An_unknown_sound_is_logged_and_a_narration_is_heard()
    {
        using var log = new HeardLog();
        audio.PlaySE("../secret");
        audio.PlayBGM("nothing");
        audio.PlayNarration(AudioName.NARRATION_EMPTY_LIFE_POPUP_SEE_YOU);

        Assert.Equal(["../secretという名前のSEがありません", "nothingという名前のBGMがありません"], log.Lines);
        Assert.True(audio.IsPlayingOneShotVoice());
        // An effect has no length until it has been played, and an unknown name has none either;
        // neither throws.
        Assert.Equal([0, 0], [audio.GetLength(AudioName.SE_DEPARTURE), audio.GetLength("nothing")]);
        audio.PlaySE(AudioName.SE_DEPARTURE);
        Assert.InRange(audio.GetLength(AudioName.SE_DEPARTURE), 1.5f, 3);
    }

    private static float[] StoredVolumes() =>
        [
            .. new[] { PlayerPrefsKey.BGM_VOLUME_KEY, PlayerPrefsKey.SE_VOLUME_KEY, PlayerPrefsKey.VOICE_VOLUME_KEY }.Select(
                key => Preferences.Float(key, -1)
            ),
        ];

    private static float[] Hear(AudioManager audio)
    {
        var samples = new float[SoundMixer.Rate];
        audio.Mixer.Fill(samples);
        return samples;
    }

    /// <summary>
    /// Any word that is not a command is taken as the name of a piece of music, which is how
    /// "space" and "score" reach PlayBGM.
    /// </summary>
    private void Ask(string request)
    {
        switch (request)
        {
            case "stop":
                audio.StopBGM();
                break;
            case "pause":
                audio.PauseBGM();
                break;
            case "fade":
                audio.FadeOutBGM(0, AudioManager.BGM_FADE_SPEED_RATE_HIGH);
                break;
            case "down":
                audio.BGMVolumeDown();
                break;
            case "up":
                audio.BGMVolumeUpToDefault();
                break;
            default:
                audio.PlayBGM(request);
                break;
        }
    }
}
