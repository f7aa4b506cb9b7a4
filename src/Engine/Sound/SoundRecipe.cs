namespace Brelvox.Engine.Sound;

/// <summary>One note to be sounded, with its place in frames.</summary>
internal sealed record Note(
    long Start,
    float Seconds,
    float[] Path,
    float Loudness,
    float Pan,
    float Cents,
    uint Seed,
    Instrument Instrument
)
{
    /// <summary>Seconds until nothing is left of it.</summary>
    public float Ring => Instrument.Rings ? Instrument.Decay : Seconds + Instrument.Release;
}

/// <summary>A sound as text, read and laid out in time, not yet computed. docs/sound.md tells the form.</summary>
internal sealed class SoundRecipe
{
    private readonly List<Note> notes = [];
    private readonly Dictionary<string, string[]> parts = [];
    private double tempo = 120,
        bar = 4,
        swing = 0.5,
        accent,
        length,
        beats;
    private double? loopBeat;

    /// <summary>What most effects are written with, so that one that names none is as loud as its kin.</summary>
    public float Volume { get; private set; } = 0.25f;

    /// <summary>A hum or a patter that is meant to stay behind the music: it is not brought to the <see cref="EffectLevel"/>.</summary>
    public bool IsBackground { get; private set; }

    /// <summary>Share of the sound that a small room sends back.</summary>
    public float Room { get; private set; }

    /// <summary>Share and seconds of an echo.</summary>
    public (float Share, float Seconds) Echo { get; private set; }

    /// <summary>Frequency above which the whole sound grows softer.</summary>
    public float Soften { get; private set; } = 12000;

    /// <summary>By start.</summary>
    public IReadOnlyList<Note> Notes => notes;
    public int Frames { get; private set; }

    public bool Loops => loopBeat is not null;

    /// <summary>Where a looping player goes on when it has reached the end.</summary>
    public int LoopStart { get; private set; }

    private SoundRecipe() { }

    /// <exception cref="FormatException">The text is no recipe; the message names the line.</exception>
    public static SoundRecipe Read(string text)
    {
        var recipe = new SoundRecipe();
        var number = 0;
        (Instrument Instrument, Notation Notes)? voice = null;
        try
        {
            foreach (var raw in text.Split('\n'))
            {
                number++;
                var words = WithoutComment(raw).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
                if (words.Length == 0)
                    continue;
                if (words[0] == "voice")
                {
                    recipe.Place(voice);
                    var instrument = Instruments.Find(words.ElementAtOrDefault(1) ?? "").With(words.Skip(2));
                    voice = (instrument, new Notation(instrument, recipe.bar));
                }
                else if (voice is { } open)
                    recipe.Written(words).ForEach(open.Notes.Read);
                else if (words[0] == "part" && words.Length > 2 && char.IsAsciiLetterUpper(words[1][0]))
                    recipe.parts[words[1]] = [.. recipe.Written(words[2..])];
                else
                    recipe.Set(words);
            }
            recipe.Place(voice);
            recipe.Finish();
        }
        catch (FormatException e)
        {
            throw new FormatException($"line {number}: {e.Message}", e);
        }
        return recipe;
    }

    /// <summary>A # starts a comment where a word could start; c#4 is a note.</summary>
    private static string WithoutComment(string line)
    {
        var mark = line.StartsWith('#') ? 0 : line.IndexOf(" #", StringComparison.Ordinal);
        return mark < 0 ? line : line[..mark];
    }

    /// <summary>Notes with the names of parts replaced by what they stand for.</summary>
    private List<string> Written(string[] words) =>
        [.. Notation.Words(string.Join(' ', words)).SelectMany(word => parts.TryGetValue(word, out var part) ? part : [word])];

    private void Set(string[] words)
    {
        var value = words.Length > 1 ? Instrument.Number(words[1]) : 0;
        switch (words[0])
        {
            case "tempo" when value is >= 20 and <= 400:
                tempo = value;
                break;
            case "bar" when value > 0:
                bar = value;
                break;
            case "swing" when value is >= 0.5f and < 0.8f:
                swing = value;
                break;
            case "accent" when value is >= 0 and < 1:
                accent = value;
                break;
            case "volume":
                Volume = value;
                break;
            case "background":
                IsBackground = true;
                break;
            case "room":
                Room = value;
                break;
            case "echo" when value < 0.8f:
                Echo = (value, words.Length > 2 ? Instrument.Number(words[2]) : 0.25f);
                break;
            case "soften" when value > 20:
                Soften = value;
                break;
            case "length" when value is > 0 and <= 120:
                length = value;
                break;
            case "loop" when value >= 0:
                loopBeat = value;
                break;
            default:
                throw new FormatException($"'{string.Join(' ', words)}' is no setting of a sound");
        }
    }

    private void Place((Instrument Instrument, Notation Notes)? voice)
    {
        if (voice is not var (instrument, notation))
            return;
        notation.End();
        double beat = 0;
        foreach (var step in notation.Steps)
        {
            var (start, end) = (Seconds(beat), Seconds(beat + step.Beats));
            var loudness = (float)(step.Loudness * instrument.Volume * (beat % 1 < 0.01 ? 1 : 1 - accent));
            for (var i = 0; i < step.Chord.Length; i++)
                Add(instrument, step.Chord[i], start + i * instrument.Strum, (end - start) * instrument.Gate, loudness);
            beat += step.Beats;
        }
        beats = Math.Max(beats, beat);
    }

    private void Add(Instrument instrument, float[] path, double start, double seconds, float loudness)
    {
        var seed = (uint)notes.Count * 2654435761 + 97;
        var note = new Note(Frame(start), (float)seconds, path, loudness, instrument.Pan, 0, seed, instrument);
        if (instrument.Spread <= 0)
            notes.Add(note);
        else
        {
            notes.Add(
                note with
                {
                    Loudness = loudness * 0.7f,
                    Pan = Math.Max(instrument.Pan - 0.6f, -1),
                    Cents = -instrument.Spread / 2,
                }
            );
            notes.Add(
                note with
                {
                    Loudness = loudness * 0.7f,
                    Pan = Math.Min(instrument.Pan + 0.6f, 1),
                    Cents = instrument.Spread / 2,
                    Seed = seed ^ 0x5bd1e995,
                }
            );
        }
    }

    private void Finish()
    {
        if (notes.Count == 0)
            throw new FormatException("the sound has no notes");
        if (loopBeat is { } from)
            Loop(Frame(Seconds(from)), Frame(Seconds(beats)));
        else
            Frames = (int)(length > 0 ? Frame(length) : notes.Max(Silent));
        notes.Sort((a, b) => a.Start.CompareTo(b.Start));
    }

    /// <summary>
    /// What still rings at the end has to ring into the next round, but not into the first. So the sound goes on past its end
    /// with the notes of the loop's start until the old ones have died away, and jumps back from there to the same place in the first round.
    /// </summary>
    private void Loop(long from, long end)
    {
        var round = end - from;
        if (round < Frame(0.05))
            throw new FormatException("the loop is too short");
        var over = notes.Max(note => Math.Max(Silent(note) - (note.Start < from ? from : end), 0));
        for (long shift = round, count = notes.Count; shift - round < over; shift += round)
        for (var i = 0; i < count; i++)
            if (notes[i].Start >= from && notes[i].Start + shift < end + over)
                notes.Add(notes[i] with { Start = notes[i].Start + shift });
        LoopStart = (int)(from + over);
        Frames = (int)(end + over);
    }

    /// <summary>The frame at which nothing is left of a note, its echo included.</summary>
    private long Silent(Note note) => note.Start + Frame(note.Ring + Effects.Tail(this));

    private double Seconds(double beat)
    {
        var (whole, part) = (Math.Floor(beat), beat - Math.Floor(beat));
        var swung = part < 0.5 ? part * 2 * swing : swing + (part - 0.5) * 2 * (1 - swing);
        return (whole + swung) * 60 / tempo;
    }

    private static long Frame(double seconds) => (long)Math.Round(seconds * SoundMixer.Rate);
}
