/*
 * Checks the shipped sound recipes: that the names in AudioName lead to sounds, and that lengths
 * and loudness stay within bounds. Names are found by reflection and files by their folder, which
 * tells music, effects, talk and narrations apart. For the click test, Fault plays a clip through
 * a real mixer and measures the samples that come out.
 */
using Brelvox.Engine.Sound;
using Brelvox.Engine.Storage;
using Const;

namespace Brelvox.Tests.Foundation;

public class ShippedSoundsTests
{
    [Fact]
    public void Every_name_has_its_sound()
    {
        // IsLiteral picks the constants. They are grouped by what stands before the first
        // underscore, so SE_WC_1_GOOD falls under SE.
        var names = typeof(AudioName)
            .GetFields()
            .Where(field => field.IsLiteral)
            .ToLookup(field => field.Name.Split('_')[0], field => (string)field.GetRawConstantValue()!);
        // A constant with a new prefix fails here; without this its sound would go unchecked
        // below.
        Assert.Equal(["BGM", "NARRATION", "SE"], names.Select(kind => kind.Key).Order());
        // Length minus LoopStart is the part that repeats, in seconds. The PLAY_BGMS tunes are
        // left out because they have a longer range of their own, 90 to 120.
        Assert.All(
            names["BGM"].Except(AudioName.PLAY_BGMS),
            name => Assert.InRange(SoundFiles.Music(name)!.Length - SoundFiles.Music(name)!.LoopStart, 30, 60)
        );
        Assert.All(names["SE"], name => Assert.NotNull(SoundFiles.Effect(name)));
        Assert.All(names["NARRATION"], name => Assert.NotNull(SoundFiles.Narration(name, "zh")));
        Assert.All(["rindle", "kestle", "wobin"], partner => Assert.Equal(5, SoundFiles.Talk(partner).Length));
    }

    [Fact]
    public void The_tunes_that_the_server_names_are_long_and_equally_quiet()
    {
        Assert.Equal(AudioName.PLAY_BGMS, Server.ServerRules.PlayMusic);
        foreach (var tune in AudioName.PLAY_BGMS.Select(name => SoundFiles.Music(name)!))
        {
            Assert.InRange(tune.Length - tune.LoopStart, 90, 120);
            Assert.InRange(Loudness.Of(tune).Average, EffectLevel.Softest - 11, EffectLevel.Softest - 8);
        }
    }

    /// <summary>One slider moves music and effects together, so a family can't mend it.</summary>
    [Fact]
    public void Music_leaves_room_for_effects_and_voices()
    {
        var sounds = Content.FilesIn("sounds", Path.Combine(Content.Root, "App")).ToLookup(Folder);
        // Music in general may come up to 4.5 below the softest effect, while the tunes the server
        // names must stay at least 8 below it.
        Assert.All(
            sounds["music"].AsParallel().Select(path => SoundFiles.Music(Path.GetFileNameWithoutExtension(path))!),
            tune => Assert.InRange(Loudness.Of(tune).Average, EffectLevel.Softest - 11, EffectLevel.Softest - 4.5)
        );
        // WhyUnheard gives null when it finds nothing to object to. Background effects are exempt.
        Assert.All(sounds["effects"].Where(path => !IsBackground(path)), path => Assert.Null(SmallSpeaker.WhyUnheard(path)));
        Assert.All(
            sounds["talk"].Concat(sounds["narrations"]),
            path => Assert.Null(SmallSpeaker.WhyUnheard(path, isEffect: false))
        );
    }

    /// <summary>The result popups start their next step this long before the jingle's end.</summary>
    [Theory]
    [InlineData(AudioName.SE_WC_1_GOOD, 0.3)]
    [InlineData(AudioName.SE_WC_2_GREAT, 0.5)]
    [InlineData(AudioName.SE_WC_4_EXCELLENT, 1.2)]
    [InlineData(AudioName.SE_WC_5_BRILLIANT, 2)]
    [InlineData(AudioName.SE_WC_6_UNBELIEVABLE, 2)]
    public void Jingles_are_longer_than_what_overlaps_them(string name, double overlap) =>
        Assert.True(SoundFiles.Effect(name)!.Length > overlap);

    /// <summary>Of the app and of all games: a child hears each a thousand times.</summary>
    [Fact]
    public void No_sound_is_loud_sharp_or_begins_or_ends_with_a_click()
    {
        // Gathers each failing path with its reason, so one run names all the faults and not just
        // the first.
        var faults = Content
            .FilesIn("sounds")
            .AsParallel()
            .Select(path => (path, fault: Fault(path)))
            .Where(found => found.fault.Length > 0)
            .Select(found => $"{found.path}: {found.fault}");
        Assert.Empty(faults);
    }

    private static string Folder(string path) => Path.GetFileName(Path.GetDirectoryName(path))!;

    /// <summary>
    /// The word must fill a whole line of the recipe; as part of a longer line it doesn't count.
    /// </summary>
    private static bool IsBackground(string path) => File.ReadLines(path).Contains("background");

    /// <summary>
    /// Returns an empty text for a sound without fault, which the caller filters out.
    /// </summary>
    private static string Fault(string path)
    {
        if (SoundClip.FromFile(path, isEffect: Folder(path) is "sounds" or "effects") is not { } clip)
            return "is no recipe";
        var mixer = new SoundMixer();
        var player = mixer.AddPlayer(loops: clip.LoopStart > 0);
        player.Volume = 0.5f; // full volume would be bent by the mixer
        player.Play(clip);
        // The extra 0.1 second takes in the end of the clip, or for a looping one the seam back to
        // LoopStart, where clicks arise. The cast comes before the doubling, so both channels get
        // equally many samples.
        var samples = new float[(int)((clip.Length + 0.1) * SoundMixer.Rate) * 2];
        mixer.Fill(samples);

        // Doubling undoes the half volume, so the limits below apply to the clip at full volume.
        var (peak, steepest) = (samples.Max(Math.Abs) * 2, 0f);
        // Samples of the two channels alternate, so i - 2 and i - 4 are earlier ones of the same
        // channel. A steady slope such as 0, 0.1, 0.2 gives 0; a jump 0, 0, 0.2 gives 0.2, doubled
        // 0.4, and counts as a click.
        for (var i = 4; i < samples.Length; i++)
            steepest = Math.Max(steepest, Math.Abs(samples[i] - 2 * samples[i - 2] + samples[i - 4]) * 2);
        return peak switch
        {
            > 0.7f => $"is too loud (peak {peak:0.00})",
            < 0.02f => $"can hardly be heard (peak {peak:0.000})",
            _ => steepest > 0.3f ? $"is sharp or clicks ({steepest:0.00})" : "",
        };
    }
}
