namespace Brelvox.Questions;

/// <summary>Drawing lots. What these take from the <see cref="Random"/> decides every maker's questions.</summary>
public static class Lots
{
    /// <param name="range">With both its ends.</param>
    public static int Within(this Random random, Range range) => random.Next(range.Start.Value, range.End.Value + 1);

    public static T OneOf<T>(this Random random, IReadOnlyList<T> things) => things[random.Next(things.Count)];

    public static char OneOf(this Random random, string letters) => letters[random.Next(letters.Length)];

    /// <summary>In another order each time that it is gone through.</summary>
    public static IEnumerable<T> Shuffled<T>(this IEnumerable<T> things, Random random) => things.OrderBy(_ => random.Next());
}
