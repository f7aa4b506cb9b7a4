/*
 * Checks players and their mixer without a sound device, in two ways of letting time pass. Advance
 * moves the sounds on without anyone pulling samples, while Listen pulls them as speakers would
 * and returns them for checks of loudness, silence and jumps. The mixer is new for each test; the
 * two clips are shared, and the expected times rest on their lengths.
 */
using Brelvox.Engine.Sound;

namespace Brelvox.Tests.Sound;

public class SoundMixerTests
{
    /// <summary>
    /// The note is written 2 s long, and "length 1" cuts it to 1 s.
    /// </summary>
    private static readonly SoundClip Note = new("note", "tempo 60\nlength 1\nvoice flute\nc5:2");
    private static readonly SoundClip Hum = new("hum", "tempo 60\nloop 0\nvoice flute release=0.5 gate=1\nc4:1");

    private readonly SoundMixer mixer = Ear.NewMixer();

    [Fact]
    public void Without_speakers_sounds_end_and_loop_in_their_time()
    {
        var (music, effects) = (mixer.AddPlayer(loops: true), mixer.AddPlayer());
        music.Play(Hum, 1.25);
        effects.PlayOneShot(Note);
        mixer.Advance(0.9);
        Assert.Equal(0.5 + 0.65, music.Position, 0.001); // from 1.5 back to 0.5
        Assert.True(effects.IsPlaying);
        mixer.Advance(0.2);
        Assert.False(effects.IsPlaying);

        // The music stands at 1.15 + 0.2 = 1.35 by now, and the 0.2 s that pass in the pause must
        // add nothing.
        music.Pause();
        mixer.Advance(0.2);
        Assert.Equal(1.35, music.Position, 0.001);
        Assert.False(music.IsPlaying);
        music.Resume();
        Assert.True(music.IsPlaying);
    }

    [Fact]
    public void Effects_overlap_up_to_a_limit_and_stop_together()
    {
        var effects = mixer.AddPlayer();
        var clips = Enumerable
            .Range(0, SoundPlayer.MostTogether + 3)
            .Select(i => new SoundClip($"{i}", $"tempo 60\nlength 2\nvoice strings volume=3\nc4:{i + 1}"))
            .ToList();
        // Each clip has a recipe of its own, so that they count as different effects and really
        // add up; together they must be loud and still not pass 1.
        clips.ForEach(effects.PlayOneShot);
        var samples = Listen(0.5);
        Assert.InRange(samples.Max(), 0.7f, 1);

        effects.Stop();
        Assert.False(effects.IsPlaying);
        // The player reports its end at once, but the sound fades out briefly; this takes the fade
        // away before silence is checked.
        Listen(0.02);
        Assert.All(Listen(0.1), sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void The_same_effect_twice_at_one_moment_is_no_louder()
    {
        var (one, two) = (mixer.AddPlayer(), mixer.AddPlayer());
        one.PlayOneShot(Note);
        var once = Listen(0.5).Max();
        one.Stop();
        Listen(0.1);
        for (var i = 0; i < 5; i++)
            two.PlayOneShot(Note);
        Assert.Equal(once, Listen(0.5).Max(), 0.001f);
    }

    [Fact]
    public void Speakers_that_stop_pulling_do_not_hold_up_the_game()
    {
        var voice = mixer.AddPlayer();
        voice.PlayOneShot(Note);
        Listen(0.3);
        // Nobody pulls during these 0.4 s. The next 1.0 s must end the note, since with the 0.3 s
        // already heard it is more than its length of 1 s.
        for (var i = 0; i < 10; i++)
            mixer.Advance(0.04);
        Assert.True(voice.IsPlaying); // they may only be slow
        for (var i = 0; i < 10; i++)
            mixer.Advance(0.1);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void No_order_makes_a_click_and_a_muted_player_goes_on()
    {
        var player = mixer.AddPlayer(loops: true);
        player.Play(Hum);
        var samples = Listen(0.4).ToList();
        // The orders build on each other and run in this sequence, each followed by 0.1 s of
        // sound; Stop comes last so that the final sample must be 0.
        Action[] orders =
        [
            player.Pause,
            player.Resume,
            () => player.Muted = true,
            () => player.Muted = false,
            () => player.Volume = 0.3f,
            () => player.Play(Hum, 0.7),
            player.Stop,
        ];
        foreach (var order in orders)
        {
            var before = player.Position;
            order();
            samples.AddRange(Listen(0.1));
            if (player.Muted)
                Assert.Equal(before + 0.1, player.Position, 0.01);
        }
        // Left and right take turns, so the sample before on the same side is two back. A step
        // above 0.06 would be heard as a click.
        for (var i = 2; i < samples.Count; i++)
            Assert.InRange(samples[i] - samples[i - 2], -0.06f, 0.06f);
        Assert.Equal(0, samples[^1]);
    }

    private float[] Listen(double seconds) => Ear.Hear(mixer, seconds);
}
