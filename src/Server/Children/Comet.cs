using System.Globalization;
using Brelvox.Server.Games;

namespace Brelvox.Server.Children;

/// <summary>
/// A question of the challenge planet. A new one comes on the first and on the sixteenth of each month, with four steps of rising difficulty.
/// All of it follows from its number.
/// </summary>
public sealed record Comet(int Number)
{
    public const int Steps = 4;

    private static readonly DateOnly First = new(2026, 1, 1);

    public DateOnly FirstDay => First.AddMonths((Number - 1) / 2).AddDays(IsSecondOfMonth ? 15 : 0);

    public DateOnly LastDay => new Comet(Number + 1).FirstDay.AddDays(-1);

    private bool IsSecondOfMonth => Number % 2 == 0;

    public static Comet On(DateOnly day) =>
        new(Math.Max(1, ((day.Year - First.Year) * 24) + ((day.Month - 1) * 2) + (day.Day > 15 ? 2 : 1)));

    public CometPuzzle Puzzle(int step)
    {
        var random = new Random(Seeds.Number($"comet {Number} {step}"));
        int a = random.Next(2, 10),
            b = random.Next(2, 10),
            c = random.Next(3, 12),
            d = random.Next(3, 12);
        return step switch
        {
            0 => CometPuzzle.Of(["A+A={A+A}", "A+B={A+B}", "B=?"], a, b),
            1 => CometPuzzle.Of(["A+A+A={A+A+A}", "A+B={A+B}", "A+B+B=?"], a, b),
            2 => CometPuzzle.Of(["A+B={A+B}", "B+C={B+C}", "C+A={C+A}", "A+B+C=?"], a, b, c),
            // The single fellows cannot be known here, only the sum that is asked for.
            _ => CometPuzzle.Of(["A+B={A+B}", "B+C={B+C}", "C+D={C+D}", "A+D=?"], a, b, c, d),
        };
    }
}

/// <summary>Sums of little fellows: the lines to show, the lines that explain them, and the number that is asked for.</summary>
public sealed record CometPuzzle(string[] Lines, string[] Solution, int Answer)
{
    public static CometPuzzle Of(string[] lines, params int[] values)
    {
        int Sum(string fellows) => fellows.Split('+').Sum(fellow => values[fellow[0] - 'A']);
        string[] shown = lines
            .Select(line => line.EndsWith('}') ? line.Split('{')[0] + Text(Sum(line.Split('=')[0])) : line)
            .ToArray();
        string asked = lines[^1].Split('=')[0];
        var explained = values
            .Select((value, index) => $"{(char)('A' + index)}={Text(value)}")
            .Append($"{asked}={Text(Sum(asked))}");
        return new CometPuzzle(shown, explained.Distinct().ToArray(), Sum(asked));
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
