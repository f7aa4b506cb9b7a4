/*
 * Shuffles by swapping each place, from the last down, with a random one not after it.
 */
namespace Games.Kit;

public static class ListExtensions
{
    /// <summary>In place, by the play's <see cref="Chance"/>.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            // The + 1 lets an element keep its place.
            var other = Chance.Below(last + 1);
            (list[other], list[last]) = (list[last], list[other]);
        }
    }
}
