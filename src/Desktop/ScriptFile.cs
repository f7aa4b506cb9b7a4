/*
 * Turns the lines of a script into typed steps, ordered by the second at which each is due. Read
 * fetches the file and hands its lines to Parse, which skips blank lines and remarks and gives the
 * others to Step. Step splits off the time and the verb, and a check for that verb turns the rest
 * into a step. Null on the way back means that the line is no valid step, and Parse makes it a
 * UsageException with the line's number.
 */
using System.Globalization;
using System.Numerics;
using Brelvox.Engine.Pointer;

namespace Brelvox.Desktop;

/// <summary>One thing a script does, at a second of game time.</summary>
public abstract record ScriptStep(double At)
{
    /// <summary>The finger goes down at the first point, along all others in the given time, and up at the last.</summary>
    public sealed record Stroke(double At, Vector2[] Points, double Seconds) : ScriptStep(At);

    public sealed record Press(double At, Key Key, double Seconds) : ScriptStep(At);
    public sealed record Type(double At, string Text) : ScriptStep(At);
    public sealed record Shot(double At, string File) : ScriptStep(At);
    public sealed record Date(double At, DateTime Now) : ScriptStep(At);
    public sealed record Quit(double At) : ScriptStep(At);
}

/// <summary>Reads a script: a list of timed lines.</summary>
public static class ScriptFile
{
    /// <summary>A child's tap.</summary>
    private const double TapSeconds = 0.1;

    /// <summary>
    /// The verbs here are matched by Step, so a new verb needs an entry in both places.
    /// </summary>
    public const string HelpText =
        """
        A script is a list of lines, each with a second of game time. Places are window pixels from the upper left.

          1.5 tap 640 360                  (a last number holds it longer: tap 640 360 2)
          2 drag 100 100 400 100 0.5       (through as many points as you like, in 0.5 s)
          2.5 key Escape                   (a last number holds it longer: key Right 0.5)
          3 text たろう
          3.5 date 2026-04-07 16:30        (what the calendar says from then on)
          4 shot out.png                   (a picture of the window)
          5 quit                           (without it the game goes on by hand)
          # a remark

        """;

    /// <exception cref="UsageException">Names the line that can't be understood.</exception>
    public static List<ScriptStep> Read(string path)
    {
        string[] lines;
        try { lines = File.ReadAllLines(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new UsageException($"The script {path} can't be read: {e.Message}"); }
        return Parse(lines, path);
    }

    /// <inheritdoc cref="Read"/>
    public static List<ScriptStep> Parse(IReadOnlyList<string> lines, string name = "script")
    {
        var steps = new List<ScriptStep>();
        for (var i = 0; i < lines.Count; i++)
        {
            // Trimmed before the test, so an indented remark is skipped too. A # further on is
            // plain text: "3 text a # b" types "a # b".
            var line = lines[i].Trim();
            if (line.Length == 0 || line[0] == '#') continue;
            steps.Add(Step(line) ?? throw new UsageException($"{name}, line {i + 1} is no step like \"1.5 tap 640 360\": {line}"));
        }
        // OrderBy is stable: lines with the same second keep their order in the file, so a shot
        // written after a text of the same second shows it.
        return [.. steps.OrderBy(step => step.At)];
    }

    private static ScriptStep? Step(string line)
    {
        // Three pieces at most, so that the last keeps its inner blanks: "3 text a b" gives "3",
        // "text" and "a b".
        var parts = line.Split((char[]?)null, 3, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < 2 || !Number(parts[0], out var at) || at < 0) return null;
        var rest = parts.Length > 2 ? parts[2] : "";
        var words = rest.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        // An arm whose guard fails falls through to null, just as an unknown verb does: "5 quit
        // now" is refused.
        return parts[1] switch
        {
            "tap" => Tap(at, words),
            "drag" => Drag(at, words),
            "key" => PressKey(at, words),
            "text" when rest != "" => new ScriptStep.Type(at, rest),
            "date" when DateTime.TryParse(rest, CultureInfo.InvariantCulture, out var now) => new ScriptStep.Date(at, now),
            "shot" when rest != "" => new ScriptStep.Shot(at, rest),
            "quit" when rest == "" => new ScriptStep.Quit(at),
            _ => null,
        };
    }

    private static ScriptStep.Stroke? Tap(double at, string[] words)
    {
        if (!Numbers(words, out var numbers) || numbers.Length is not (2 or 3)) return null;
        return new ScriptStep.Stroke(at, [new((float)numbers[0], (float)numbers[1])], numbers.Length == 3 ? numbers[2] : TapSeconds);
    }

    private static ScriptStep.Stroke? Drag(double at, string[] words)
    {
        // Pairs of coordinates and one duration make an odd count, and two points are the least:
        // 100 100 400 100 0.5 has five numbers.
        if (!Numbers(words, out var numbers) || numbers.Length < 5 || numbers.Length % 2 == 0) return null;
        // The integer division leaves the duration out: five numbers give two points.
        var points = new Vector2[numbers.Length / 2];
        for (var i = 0; i < points.Length; i++) points[i] = new((float)numbers[2 * i], (float)numbers[2 * i + 1]);
        return new ScriptStep.Stroke(at, points, numbers[^1]);
    }

    private static ScriptStep.Press? PressKey(double at, string[] words)
    {
        // Stays as it is when no second word follows the key.
        var seconds = TapSeconds;
        return words.Length is 1 or 2 && Enum.TryParse<Key>(words[0], out var key) && (words.Length == 1 || Number(words[1], out seconds))
            ? new ScriptStep.Press(at, key, seconds) : null;
    }

    /// <summary>
    /// An empty list succeeds with an empty array, so the callers test the count. After false the
    /// array is only partly filled.
    /// </summary>
    private static bool Numbers(string[] words, out double[] numbers)
    {
        numbers = new double[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!Number(words[i], out numbers[i])) return false;
        return true;
    }

    /// <summary>
    /// Float allows a sign, a point and an exponent but no thousands separator: "1,5" is refused
    /// and not read as 15.
    /// </summary>
    private static bool Number(string word, out double number) => double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
