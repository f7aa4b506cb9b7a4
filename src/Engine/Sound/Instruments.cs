/*
 * Turns a text table into ready-made instruments, once, when the class is first used, and hands
 * them out by name. Each row is read by the same Instrument.With that reads key=value settings
 * elsewhere, so the table obeys the same syntax and limits. The entries are shared: With returns a
 * changed copy, so settings applied to a found instrument leave the band as it was.
 */
namespace Brelvox.Engine.Sound;

/// <summary>The band that all recipes share, so that every sound of the game belongs to one family. A recipe may change any setting.</summary>
internal static class Instruments
{
    /// <summary>
    /// One instrument a row: its name, then settings parted by spaces, so a setting can hold none
    /// itself. What a row omits keeps the default of Instrument; without sustain, for instance, the
    /// voice rings out by itself. Partials read ratio:level:speed, with 1 for a number left out:
    /// 3.98:0.22:3 sounds at 3.98 times the note, at level 0.22, and dies away three times as fast.
    /// A lone partial 1:0 is silent and leaves only the noise.
    /// </summary>
    private const string Table = """
        sine        partials=1 decay=0.4
        marimba     partials=1,3.98:0.22:3,9.1:0.05:7 attack=0.005 decay=1.2 volume=0.8
        musicbox    partials=1,2.01:0.12:1.5,5.2:0.1:4 attack=0.004 decay=2.2 volume=0.6
        bell        partials=1,2.76:0.2:2,5.4:0.07:4 attack=0.005 decay=2.6 volume=0.6
        piano       partials=1,2:0.4:1.4,3:0.16:1.9,4:0.09:2.6,6:0.03:5 attack=0.004 decay=3.2 volume=0.55
        pluck       partials=1,2:0.55:1.3,3:0.3:1.8,4:0.16:2.4,5:0.09:3.2,6:0.05:4 attack=0.005 decay=1.4 volume=0.5 strum=0.012
        bass        partials=1,2:0.45:1.6,3:0.16:2.5,4:0.05:4 attack=0.008 decay=1.6 volume=0.75
        flute       partials=1,2:0.18,3:0.06 noise=0.04:2:2 attack=0.05 decay=0.3 sustain=0.8 release=0.12 gate=0.92 vibrato=5:0.12:0.35 volume=0.5
        reed        partials=1,2:0.08,3:0.35,5:0.14,7:0.05 attack=0.03 decay=0.25 sustain=0.7 release=0.1 gate=0.9 vibrato=5:0.08:0.4 volume=0.45
        brass       partials=1,2:0.75,3:0.5,4:0.3,5:0.17,6:0.09,7:0.05 attack=0.035 decay=0.25 sustain=0.65 release=0.14 gate=0.92 vibrato=5:0.08:0.3 volume=0.34
        strings     partials=1,2:0.5,3:0.28,4:0.16,5:0.08,6:0.04 attack=0.22 decay=1 sustain=0.85 release=0.5 vibrato=4.6:0.07:0.2 spread=9 volume=0.26
        pad         partials=1,2:0.3,3:0.12,4:0.05 attack=0.5 decay=1 sustain=0.9 release=1.1 spread=7 volume=0.3
        mouth       partials=1,2:0.8,3:0.7,4:0.6,5:0.5,6:0.4,7:0.35,8:0.3 attack=0.018 decay=0.3 sustain=0.8 release=0.06 vowel=a volume=0.8
        whoosh      partials=1:0 noise=1:1:1.2 attack=0.12 decay=0.4 sustain=0.9 release=0.2 pitch=c6 volume=0.5
        kick        partials=1 attack=0.003 decay=0.28 bend=14:0.05 pitch=g1 volume=0.9
        tom         partials=1,1.6:0.25:2 attack=0.003 decay=0.35 bend=5:0.08 pitch=c3 volume=0.7
        snare       partials=1:0.4:1.5 noise=0.9:11:0.6:1 attack=0.002 decay=0.2 pitch=g3 volume=0.4
        brush       partials=1:0 noise=1:1:0.7 attack=0.012 decay=0.16 pitch=c7 volume=0.3
        shaker      partials=1:0 noise=1:1:1.1 attack=0.014 decay=0.09 pitch=c8 volume=0.25
        cymbal      partials=1:0 noise=1:1:0.7 attack=0.006 decay=1.3 pitch=a7 volume=0.22
        wood        partials=1,2.4:0.3:1.6 attack=0.002 decay=0.09 pitch=a5 volume=0.5
        clap        partials=1:0 noise=1:1:1.5 attack=0.004 decay=0.14 pitch=b5 volume=0.5
        """;

    /// <summary>
    /// A bad setting or a repeated name in the table throws here, inside the static initialiser, so
    /// it surfaces as a TypeInitializationException at first use, whichever instrument was asked
    /// for.
    /// </summary>
    private static readonly Dictionary<string, Instrument> Known = Table
        .Split('\n')
        .Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        .ToDictionary(words => words[0], words => new Instrument().With(words[1..]));

    /// <summary>
    /// Names must match exactly, case included. An unknown one throws the same exception type as a
    /// malformed setting or note.
    /// </summary>
    public static Instrument Find(string name) =>
        Known.TryGetValue(name, out var instrument)
            ? instrument
            : throw new FormatException($"'{name}' is no instrument; there are {string.Join(", ", Known.Keys)}");
}
