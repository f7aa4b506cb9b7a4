using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>
/// One step of a comet: a picture, a question whose answer is a number, and the pages that explain it.
/// It paints around (0, 0), within <see cref="Room"/>, and without words.
/// </summary>
public abstract class CometPuzzle
{
    internal const int Red = 0xe0543e;

    internal static readonly Vector2 Room = new(1280, 640);

    public abstract int Answer { get; }

    /// <summary>Below 10, the answer is one of the numbers from 1 to this. Otherwise it has at most as many digits.</summary>
    public virtual int Options => 99;

    internal abstract Words Question { get; }

    internal abstract IReadOnlyList<SolutionPage> Solution { get; }

    internal abstract void Paint(Painting painting);

    /// <summary>Throws the dice until the outcome will do.</summary>
    private protected static T Until<T>(Func<T> make, Func<T, bool> isGood)
    {
        const int MostThrows = 100_000;
        for (int thrown = 0; thrown < MostThrows; thrown++)
            if (make() is var made && isGood(made))
                return made;
        throw new InvalidOperationException("No puzzle meets these conditions.");
    }

    /// <summary>So many different numbers from least to most.</summary>
    private protected static int[] Different(Random random, int count, int least, int most) =>
        [.. Enumerable.Range(least, most - least + 1).OrderBy(_ => random.Next()).Take(count)];
}

/// <summary>A text of `tables/comets.json`, and what fills its gaps.</summary>
internal sealed record Words(string Key, params object[] Values);

internal sealed record SolutionPage(Words Words, Action<Painting> Paint);
