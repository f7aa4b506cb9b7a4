/*
 * Judges questions in which slices make up a dish, from the recipe alone. The methods read the
 * puzzle anew with ConnectImagesPuzzle.Read and compare dishes by their toppings in order, so
 * nothing is kept between calls and a malformed recipe throws from there.
 */
namespace Games.ConnectImages;

/// <summary>An answer is named by the end of its picture's address.</summary>
public sealed class ConnectImagesRules : ChoiceRules
{
    public override string Qtype => "connectimages";

    public override bool IsShuffled => true;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = ConnectImagesPuzzle.Read(question);
        return
        [
            .. puzzle.Choices.Zip(
                ConnectImagesPuzzle.ChoiceNames,
                (dish, name) =>
                    new Offer(name, dish.Toppings.SequenceEqual(puzzle.Whole.Toppings))
                    {
                        Size = dish.Toppings.Distinct().Count(),
                    }.MadeOf(dish.Toppings.Index())
            ),
        ];
    }

    /// <summary>The whole dish, however it is turned, mirrored or cut.</summary>
    public override string Form(JsonMap question)
    {
        var toppings = ConnectImagesPuzzle.Read(question).Whole.Toppings;
        var ring = toppings.Skip(1).ToList();
        // The ring is written out from each starting place, both ways round, and the smallest text
        // is kept, so equal dishes get equal forms: "b c a" and "c b a" both give "a b c".
        var poses =
            from way in new[] { ring, [.. Enumerable.Reverse(ring)] }
            from first in Enumerable.Range(0, ring.Count)
            select string.Join(' ', way.Skip(first).Concat(way.Take(first)));
        return $"{toppings[0]}: {poses.Min(StringComparer.Ordinal)}";
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var (whole, slices, choices) = ConnectImagesPuzzle.Read(question);
        if (!choices[0].Toppings.SequenceEqual(whole.Toppings))
            yield return "calls a picture correct that the slices don't make";
        if (choices[1].Toppings.SequenceEqual(choices[2].Toppings))
            yield return "offers one picture twice";
        // Spreads the slices into whole degrees: start 300 with sweep 120 covers 300 to 359 and 0
        // to 59. Sorted, they must be 0 to 359 once each, so a puzzle without slices fails too.
        var degrees = slices.SelectMany(slice => Enumerable.Range(slice.Start, slice.Sweep)).Select(degree => degree % 360);
        if (!degrees.Order().SequenceEqual(Enumerable.Range(0, 360)))
            yield return "has slices that overlap or leave a gap";
    }

    protected override double Effort(JsonMap question)
    {
        var puzzle = ConnectImagesPuzzle.Read(question);
        return puzzle.Whole.Toppings.Count * puzzle.Slices.Count;
    }
}
