using System.Globalization;
using System.Runtime.Intrinsics;

namespace Brelvox.Engine.Sound;

/// <summary>How a voice sounds: up to eight sine partials and some noise under one envelope. Settings are written key=value; a list is parted by colons or commas.</summary>
internal sealed record Instrument
{
    public const int MaxPartials = 8;

    /// <summary>The partials: frequency relative to the note, loudness, and how much faster than the note it dies away.</summary>
    public Vector256<float> Ratios { get; private init; } = Vector256.CreateScalar(1f);
    public Vector256<float> Levels { get; private init; } = Vector256.CreateScalar(1f);
    public Vector256<float> Speeds { get; private init; } = Vector256<float>.One;

    /// <summary>A band of noise: loudness, centre relative to the note, width (0.3 wide to 20 a whistle), speed of dying away.</summary>
    public float[] Noise { get; private init; } = [0, 1, 1, 1];

    public float Attack { get; private init; } = 0.005f;
    public float Decay { get; private init; } = 0.5f;

    /// <summary>Share of the loudness that a held note keeps. With 0 a note is struck and rings out by itself, however long it is written.</summary>
    public float Sustain { get; private init; }
    public float Release { get; private init; } = 0.08f;

    /// <summary>Share of its written length that a held note sounds.</summary>
    public float Gate { get; private init; } = 1;

    /// <summary>Turns a second, semitones, seconds until it has grown.</summary>
    public float[] Vibrato { get; private init; } = [0, 0, 0.3f];

    /// <summary>Turns a second, depth from 0 to 1.</summary>
    public float[] Tremolo { get; private init; } = [0, 0];

    /// <summary>Where the pitch comes from (semitones) and how soon it has arrived (seconds).</summary>
    public float[] Bend { get; private init; } = [0, 0.1f];

    /// <summary>The mouth's shapes one after the other; empty for no mouth.</summary>
    public string Vowels { get; private init; } = "";

    /// <summary>Pitch of a note written x, as a note number.</summary>
    public float Pitch { get; private init; } = 60;
    public float Volume { get; private init; } = 1;

    /// <summary>-1 left to 1 right.</summary>
    public float Pan { get; private init; }

    /// <summary>Cents between two copies, one on each side.</summary>
    public float Spread { get; private init; }

    /// <summary>Seconds between the notes of a chord.</summary>
    public float Strum { get; private init; }

    public bool Rings => Sustain <= 0;

    /// <exception cref="FormatException">A setting is unknown or has no such value.</exception>
    public Instrument With(IEnumerable<string> settings) =>
        settings.Aggregate(this, (instrument, setting) => instrument.With(setting));

    private Instrument With(string setting)
    {
        var (key, value) = setting.Split('=', 2) is [var k, var v]
            ? (k, v)
            : throw new FormatException($"'{setting}' is no setting");
        return key switch
        {
            "partials" => WithPartials(value.Split(',')),
            "noise" => this with { Noise = Numbers(value, Noise) },
            "attack" => this with { Attack = MathF.Max(Number(value), 0.001f) },
            "decay" => this with { Decay = MathF.Max(Number(value), 0.01f) },
            "sustain" => this with { Sustain = Number(value) },
            "release" => this with { Release = MathF.Max(Number(value), 0.005f) },
            "gate" => this with { Gate = Number(value) },
            "vibrato" => this with { Vibrato = Numbers(value, Vibrato) },
            "tremolo" => this with { Tremolo = Numbers(value, Tremolo) },
            "bend" => this with { Bend = Numbers(value, Bend) },
            "vowel" => value.All(Formants.Known)
                ? this with
                {
                    Vowels = value,
                }
                : throw new FormatException($"'{value}' has a letter that is no vowel"),
            "pitch" => this with { Pitch = Notation.Pitch(value) },
            "volume" => this with { Volume = Number(value) },
            "pan" => this with { Pan = Number(value) },
            "spread" => this with { Spread = Number(value) },
            "strum" => this with { Strum = Number(value) },
            _ => throw new FormatException($"'{key}' is no setting of a voice"),
        };
    }

    private Instrument WithPartials(string[] partials)
    {
        if (partials.Length > MaxPartials)
            throw new FormatException($"a voice has at most {MaxPartials} partials");
        var (ratios, levels, speeds) = (new float[MaxPartials], new float[MaxPartials], new float[MaxPartials]);
        for (var i = 0; i < partials.Length; i++)
        {
            var partial = Numbers(partials[i], [1, 1, 1]);
            (ratios[i], levels[i], speeds[i]) = (partial[0], partial[1], partial[2]);
        }
        return this with
        {
            Ratios = Vector256.Create(ratios),
            Levels = Vector256.Create(levels),
            Speeds = Vector256.Create(speeds),
        };
    }

    /// <summary>Numbers left out keep their value.</summary>
    private static float[] Numbers(string text, float[] standard)
    {
        var parts = text.Split(':');
        if (parts.Length > standard.Length)
            throw new FormatException($"'{text}' has too many numbers");
        return [.. standard.Select((value, i) => i < parts.Length ? Number(parts[i]) : value)];
    }

    /// <summary>A decimal or a fraction such as 1/3.</summary>
    public static float Number(string text)
    {
        var parts = text.Split('/', 2);
        if (
            !parts.All(part =>
                float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            )
        )
            throw new FormatException($"'{text}' is no number");
        var value = float.Parse(parts[0], CultureInfo.InvariantCulture);
        return parts.Length == 1 ? value : value / float.Parse(parts[1], CultureInfo.InvariantCulture);
    }
}
