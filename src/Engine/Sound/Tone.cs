/*
 * Sounds one note by adding it to the buffers it is given. Each partial is a point on a circle
 * that is turned a little every frame, so no sine is computed per sample; Aim sets the turn,
 * Loudness the envelope, and Noise adds filtered noise. Add has to be called for stretches of time
 * that follow each other, since phase, filter and the rest of a stride carry over.
 */
using System.Runtime.Intrinsics;

namespace Brelvox.Engine.Sound;

/// <summary>A note while it sounds. Its eight partials turn side by side in one vector; pitch, mouth and envelope are looked at every 64 frames.</summary>
internal sealed class Tone
{
    private const int Stride = 64;
    private const float HighestPartial = 10000,
        SixtyDecibels = 6.9f;

    private readonly Note note;
    private readonly Instrument instrument;
    private readonly float left,
        right,
        noiseFade;
    private readonly Vector256<float> fade;
    private readonly bool moves;

    private Vector256<float> cosine = Vector256<float>.One,
        sine,
        turnCosine,
        turnSine,
        levels;
    private float level,
        levelStep,
        noiseLevel,
        band,
        low,
        gain,
        damping;
    private uint random;
    private int frame,
        untilStride;

    public Tone(Note note)
    {
        this.note = note;
        instrument = note.Instrument;
        // The generator in Noise would stay at zero for ever if it began there; an odd number
        // can't be zero.
        random = note.Seed | 1;
        levels = instrument.Levels;
        noiseLevel = instrument.Noise[0];
        // Pan -1 gives angle 0, all left; pan 0 gives 45 degrees, about 0.71 on either side. The
        // squares always add up to 1, so the power stays equal.
        var angle = (note.Pan + 1) * MathF.PI / 4;
        (right, left) = MathF.SinCos(angle);
        moves = note.Path.Length > 1 || instrument.Vibrato[1] != 0 || instrument.Bend[0] != 0 || instrument.Vowels.Length > 0;
        fade = instrument.Rings
            ? Vector256.Create([.. Enumerable.Range(0, Instrument.MaxPartials).Select(i => Fade(instrument.Speeds[i]))])
            : Vector256<float>.One;
        noiseFade = instrument.Rings ? Fade(instrument.Noise[3]) : 1;
        // Comes after levels and noiseLevel are set, because it reads the one and may change the
        // other. A note that doesn't move is aimed only here.
        Aim(0);
    }

    public bool Ended => frame >= note.Ring * SoundMixer.Rate;

    /// <summary>Adds the next frames to what is there.</summary>
    public void Add(Span<float> leftOut, Span<float> rightOut)
    {
        while (leftOut.Length > 0)
        {
            if (untilStride == 0)
            {
                if (Ended)
                    return;
                NextStride();
            }
            // A stride may span two calls: 548 frames are eight strides and 36 frames, and the
            // other 28 come first in the next call.
            var count = Math.Min(untilStride, leftOut.Length);
            AddStride(leftOut[..count], rightOut[..count]);
            leftOut = leftOut[count..];
            rightOut = rightOut[count..];
            untilStride -= count;
            frame += count;
        }
    }

    /// <summary>The one loop that all the time goes into; it works on locals, which stay in registers.</summary>
    private void AddStride(Span<float> leftOut, Span<float> rightOut)
    {
        var (c, s, each, loud) = (cosine, sine, levels, level);
        var (turnC, turnS, fading) = (turnCosine, turnSine, fade);
        for (var i = 0; i < leftOut.Length; i++)
        {
            var sound = Vector256.Sum(s * each);
            (c, s) = (c * turnC - s * turnS, s * turnC + c * turnS);
            each *= fading;
            if (noiseLevel > 0)
                sound += Noise();
            sound *= loud;
            loud += levelStep;
            leftOut[i] += sound * left;
            rightOut[i] += sound * right;
        }
        (cosine, sine, levels, level) = (c, s, each, loud);
    }

    /// <summary>
    /// The factor for one frame. With speed 1 the product over Decay seconds is e^-6.9, about 0.001
    /// or 60 decibels down; speed 2 gets there in half the time.
    /// </summary>
    private float Fade(float speed) => MathF.Exp(-SixtyDecibels * speed / (instrument.Decay * SoundMixer.Rate));

    private void NextStride()
    {
        untilStride = Stride;
        var time = (float)frame / SoundMixer.Rate;
        if (moves)
            Aim(time);
        // Turning loses a little length each time; this gives it back.
        var mend = (Vector256.Create(3f) - cosine * cosine - sine * sine) * 0.5f;
        (cosine, sine) = (cosine * mend, sine * mend);
        // Computed anew for each stride, so rounding in the added steps can't pile up. The
        // straight line to the next value spares the ear a jump every 64 frames.
        level = Loudness(time);
        levelStep = (Loudness(time + (float)Stride / SoundMixer.Rate) - level) / Stride;
    }

    private float Loudness(float time)
    {
        var attack = Math.Min(time / instrument.Attack, 1);
        var body = instrument.Rings
            ? 1
            : instrument.Sustain + (1 - instrument.Sustain) * MathF.Exp(-SixtyDecibels * time / instrument.Decay);
        // Either way the envelope reaches zero at note.Ring, where Ended turns true: with a Decay
        // of 2 seconds a ringing note is held for 1.4 and let go over 0.6.
        var (held, release) = instrument.Rings
            ? (instrument.Decay * 0.7f, instrument.Decay * 0.3f)
            : (note.Seconds, instrument.Release);
        var letGo = 1 - Math.Clamp((time - held) / release, 0, 1);
        var tremble = instrument.Tremolo[1] * (0.5f - 0.5f * MathF.Cos(time * instrument.Tremolo[0] * MathF.Tau));
        return note.Loudness * attack * attack * (3 - 2 * attack) * body * letGo * letGo * (1 - tremble);
    }

    /// <summary>Sets how fast the partials turn.</summary>
    private void Aim(float time)
    {
        // Pitch counts semitones: 69 is 440 Hz, 81 is 880 Hz.
        var frequency = 440 * MathF.Pow(2, (PitchAt(time) - 69) / 12);
        Span<float> cosines = stackalloc float[Instrument.MaxPartials],
            sines = stackalloc float[Instrument.MaxPartials],
            mouth = stackalloc float[Instrument.MaxPartials];
        for (var i = 0; i < Instrument.MaxPartials; i++)
        {
            var partial = frequency * instrument.Ratios[i];
            if (partial > HighestPartial)
                levels = levels.WithElement(i, 0);
            (sines[i], cosines[i]) = MathF.SinCos(partial * MathF.Tau / SoundMixer.Rate);
            if (instrument.Vowels.Length > 0)
                mouth[i] = instrument.Levels[i] * Formants.Level(instrument.Vowels, time / note.Seconds, partial);
        }
        turnCosine = Vector256.Create<float>(cosines);
        turnSine = Vector256.Create<float>(sines);
        if (instrument.Vowels.Length > 0)
            levels = Vector256.Create<float>(mouth);
        // The filter's values may stay unset here, as AddStride asks for noise only while
        // noiseLevel is above zero.
        if (noiseLevel <= 0)
            return;
        // The cap keeps the tangent small, about 0.86 at 10000 Hz; towards half the sample rate it
        // would grow without bound.
        var centre = Math.Min(frequency * instrument.Noise[1], HighestPartial);
        gain = MathF.Tan(MathF.PI * centre / SoundMixer.Rate);
        damping = 1 / instrument.Noise[2];
    }

    private float PitchAt(float time)
    {
        var path = note.Path;
        var way = Math.Clamp(time / note.Seconds, 0, 1) * (path.Length - 1);
        // The points are spread evenly over note.Seconds. For 60, 64, 62 a quarter of the time
        // gives way 0.5 and pitch 62. At the end way is 2, but at stays 1, so the last pair is
        // used in full; a single point pairs with itself.
        var at = Math.Min((int)way, Math.Max(path.Length - 2, 0));
        var pitch = path[at] + (path[Math.Min(at + 1, path.Length - 1)] - path[at]) * (way - at) + note.Cents / 100;
        var (speed, depth, grown) = (instrument.Vibrato[0], instrument.Vibrato[1], instrument.Vibrato[2]);
        if (depth != 0)
            pitch += depth * Math.Min(time / grown, 1) * MathF.Sin(time * speed * MathF.Tau);
        // The bend starts Bend[0] semitones off and has shrunk to about 5 percent of that after
        // Bend[1] seconds.
        return pitch + instrument.Bend[0] * MathF.Exp(-3 * time / instrument.Bend[1]);
    }

    /// <summary>White noise through a band filter that keeps its loudness whatever its width.</summary>
    private float Noise()
    {
        random ^= random << 13;
        random ^= random >> 17;
        random ^= random << 5;
        var white = (int)random * (1f / int.MaxValue);
        // Solves the filter's feedback for this very frame, instead of using the last output; band
        // and low are its memory and must be updated once per frame.
        var high = (white - (damping + gain) * band - low) / (1 + gain * (gain + damping));
        var middle = gain * high + band;
        var bottom = gain * middle + low;
        (band, low) = (gain * high + middle, gain * middle + bottom);
        noiseLevel *= noiseFade;
        // The band's peak is 1 / damping high, so multiplying by damping brings it back to 1.
        return middle * damping * noiseLevel * 2;
    }
}
