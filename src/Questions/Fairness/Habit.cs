/*
 * Measures how well answering by a fixed habit, such as taking the first or the largest offer,
 * would do on one question. TriedOn lets Picks name the places that each habit points at and turns
 * them into hit rate, chance and variance. GiveAways gathers these by the habit's name, so a
 * changed name starts a separate count.
 */
using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions.Fairness;

/// <summary>How a way to answer without thinking fares on one question.</summary>
/// <param name="Hit">How likely it is to be right.</param>
/// <param name="Chance">How likely a blind guess is.</param>
/// <param name="Variance">That of <paramref name="Hit"/>, had the right answer been drawn by lot.</param>
public readonly record struct Habit(string Name, double Hit, double Chance, double Variance)
{
    /// <summary>Every habit that the rules tell enough to try.</summary>
    public static List<Habit> TriedOn(GameRules rules, JsonMap question)
    {
        if (rules is not ChoiceRules choice)
            return [];
        var offers = choice.Offers(question);
        var chance = 1.0 / offers.Count;
        // With one right offer among n, a habit that points at k of them scores 1/k in k cases out
        // of n, else 0. Its variance is therefore 1/(n*k) - 1/n²: for one of four offers 0.25 -
        // 0.0625 = 0.1875. Pointing at none would divide by zero, and pointing at all is just the
        // blind guess.
        return
        [
            .. from habit in Picks(offers, choice.IsShuffled)
            let picked = habit.Places.ToList()
            where picked.Count > 0 && picked.Count < offers.Count
            let hit = (double)picked.Count(place => offers[place].IsRight) / picked.Count
            select new Habit(habit.Name, hit, chance, chance / picked.Count - chance * chance),
        ];
    }

    private static IEnumerable<(string Name, IEnumerable<int> Places)> Picks(IReadOnlyList<Offer> offers, bool isShuffled)
    {
        var all = Enumerable.Range(0, offers.Count).ToList();
        if (!isShuffled)
        {
            // Below six offers a third is a single place, and the two habits further down would
            // only repeat the first and the last offer.
            var third = Math.Max(1, all.Count / 3);
            yield return ("the first offer (does the screen shuffle them? IsShuffled)", all.Take(1));
            yield return ("the last offer", all.TakeLast(1));
            yield return ("an offer in the middle", all.Skip(third).SkipLast(third));
            if (third > 1)
            {
                yield return ("one of the first offers", all.Take(third));
                yield return ("one of the last offers", all.TakeLast(third));
            }
        }
        double Size(int place) => offers[place].Size!.Value;
        if (offers.All(offer => offer.Size != null))
        {
            // Ties stay together: when all sizes are equal, both lists hold every place and
            // TriedOn drops them.
            var (smallest, largest) = (Least(all, Size), Least(all, place => -Size(place)));
            yield return ("the smallest offer", smallest);
            yield return ("the largest offer", largest);
            yield return ("an offer of middling size", all.Except(smallest).Except(largest));
        }
        if (offers.All(offer => offer.Parts != null))
        {
            var distances = all.ConvertAll(place => offers.Sum(other => Difference(offers[place].Parts!, other.Parts!)));
            // The count includes the place itself, so 2 means exactly one partner of the same
            // size.
            var paired = all.FindAll(place => all.Count(other => Size(other) == Size(place)) == 2);
            yield return ("the offer most like the others", Least(all, place => distances[place]));
            yield return ("the offer least like the others", Least(all, place => -distances[place]));
            yield return ("of two offers of one size the one more like the rest", Least(paired, place => distances[place]));
        }
    }

    /// <summary>
    /// Returns all places that share the lowest value, or none for an empty list; callers negate
    /// the measure to get the highest.
    /// </summary>
    private static List<int> Least(List<int> places, Func<int, double> measure) =>
        places.GroupBy(measure).MinBy(same => same.Key)?.ToList() ?? [];

    /// <summary>
    /// Counts the parts that only one of the two has: {a, b, c} and {b, c, d} give 3 + 3 - 2 * 2 =
    /// 2.
    /// </summary>
    private static int Difference(IReadOnlySet<object> one, IReadOnlySet<object> other) =>
        one.Count + other.Count - 2 * one.Count(other.Contains);
}
