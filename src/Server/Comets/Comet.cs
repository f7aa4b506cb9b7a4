using System.Collections.Concurrent;
using Brelvox.Server.Games;

namespace Brelvox.Server.Comets;

/// <summary>
/// A question of the challenge planet. A new one comes on the first and on the sixteenth of each month, with four steps of rising difficulty.
/// All of it follows from its number.
/// </summary>
public sealed record Comet(int Number)
{
    public const int Steps = 4;

    private static readonly DateOnly First = new(2026, 1, 1);

    /// <summary>They take turns. A comet's pictures are kept under its number, so a change here needs a new <see cref="CometPictures.Edition"/>.</summary>
    private static readonly Func<int, Random, CometPuzzle>[] Kinds =
    [
        (step, random) => new Balances(step, random),
        (step, random) => new Triangles(step, random),
        (step, random) => new CoinWays(step, random),
        (step, random) => new CubeHeap(step, random),
        (step, random) => new Pyramid(step, random),
        (step, random) => new Streets(step, random),
        (step, random) => new HiddenDigits(step, random),
        (step, random) => new RollingDie(step, random),
    ];

    private static readonly ConcurrentDictionary<(int Comet, int Step), CometPuzzle> Made = new();

    public DateOnly FirstDay => First.AddMonths((Number - 1) / 2).AddDays(IsSecondOfMonth ? 15 : 0);

    public DateOnly LastDay => new Comet(Number + 1).FirstDay.AddDays(-1);

    private bool IsSecondOfMonth => Number % 2 == 0;

    public static Comet On(DateOnly day) =>
        new(Math.Max(1, ((day.Year - First.Year) * 24) + ((day.Month - 1) * 2) + (day.Day > 15 ? 2 : 1)));

    public CometPuzzle Puzzle(int step) =>
        Made.GetOrAdd(
            (Number, step),
            _ => Kinds[Number % Kinds.Length](step, new Random(Seeds.Number($"comet {Number} {step}")))
        );
}
