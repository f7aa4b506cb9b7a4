namespace Brelvox.Engine.Sound;

/// <summary>One step of a voice: notes that start together. Each is a path of note numbers that the pitch glides along; a rest has none.</summary>
internal readonly record struct Step(float[][] Chord, double Beats, float Loudness);

/// <summary>Reads the notes of one voice: <c>c4:1/2 e4 g4*0.5 - | [c5 e5]2 c4+e4+g4:2 c4>c5 x</c>.</summary>
internal sealed class Notation(Instrument instrument, double barBeats)
{
    private const string Scale = "c d ef g a b";

    private readonly List<Step> steps = [];
    private readonly Stack<int> repeats = [];
    private double length = 1;

    public IReadOnlyList<Step> Steps => steps;

    public double Beats => steps.Sum(step => step.Beats);

    /// <summary>The words of a line of notes, brackets apart from what they hold.</summary>
    public static string[] Words(string line) =>
        line.Replace("[", " [ ").Replace("]", " ]").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public void Read(string word)
    {
        if (word == "[")
            repeats.Push(steps.Count);
        else if (word == "|")
            CheckBar();
        else if (word[0] == ']')
            Repeat(word[1..]);
        else
            ReadStep(word);
    }

    public void End()
    {
        if (repeats.Count > 0)
            throw new FormatException("a [ has no ]");
    }

    private void Repeat(string times)
    {
        if (!repeats.TryPop(out var start))
            throw new FormatException("a ] has no [");
        if (!int.TryParse(times, out var count) || count is < 1 or > 64)
            throw new FormatException($"']{times}' wants a number from 1 to 64");
        var part = steps[start..];
        for (var i = 1; i < count; i++)
            steps.AddRange(part);
    }

    private void CheckBar()
    {
        var bars = Beats / barBeats;
        if (Math.Abs(bars - Math.Round(bars)) > 0.001)
            throw new FormatException($"a bar line stands {Beats:0.###} beats after the start, which is no full bar");
    }

    private void ReadStep(string word)
    {
        var (sound, beats) = word.Split(':', 2) is [var s, var b] ? (s, b) : (word, null);
        if (beats is not null)
            length = Instrument.Number(beats);
        if (length <= 0)
            throw new FormatException($"'{word}' has no length");
        var (notes, loudness) = sound.Split('*', 2) is [var n, var l] ? (n, Instrument.Number(l)) : (sound, 1);
        steps.Add(new Step(notes == "-" ? [] : [.. notes.Split('+').Select(Path)], length, loudness));
    }

    private float[] Path(string note) => note == "x" ? [instrument.Pitch] : [.. note.Split('>').Select(Pitch)];

    /// <summary>Note number of a name such as c4, f#3 or bb5; a4 is 69.</summary>
    public static float Pitch(string name)
    {
        var letter = name.Length > 1 && name[0] != ' ' ? Scale.IndexOf(name[0]) : -1;
        var sign =
            name.Length == 3
                ? name[1] switch
                {
                    '#' => 1,
                    'b' => -1,
                    _ => 99,
                }
                : 0;
        if (letter < 0 || sign == 99 || name.Length > 3 || !char.IsAsciiDigit(name[^1]))
            throw new FormatException($"'{name}' is no note");
        return 12 * (name[^1] - '0' + 1) + letter + sign;
    }
}
