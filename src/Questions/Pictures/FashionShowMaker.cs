using Brelvox.Engine.Storage;
using Games.FashionShow;
using Games.Kit;

namespace Brelvox.Questions.Pictures;

/// <summary>One question for each photo. The wrong items are of the kinds that are worn, so the child has to look closely.</summary>
public sealed class FashionShowMaker : Maker
{
    private const int PhotosWithOneWrongItem = 3;

    public override GameRules Rules { get; } = new FashionShowRules();

    public override List<JsonMap> Make()
    {
        var random = new Random(1);
        var boards = Enumerable.Range(1, Wardrobe.PhotoCount).Select(photo => (Board: Draw(photo, random), Number: photo));
        return Record([.. boards.Select(one => (one.Board, one.Number, Rules.Solve(one.Board)!.Effort))]);
    }

    private static JsonMap Draw(int photo, Random random)
    {
        var outfit = Wardrobe.OutfitOn(photo);
        var count = photo <= PhotosWithOneWrongItem ? 2 : Math.Clamp(outfit.Count * 2, 4, FashionShowBoard.Slots);
        var codes = outfit.Select(item => item.Code).ToHashSet();
        for (var worn = random.Next(outfit.Count); codes.Count < count; worn++)
            codes.Add(outfit[worn % outfit.Count].Set * 100 + random.Next(Wardrobe.ItemsOfAKind) + 1);
        int[] items = [.. codes];
        random.Shuffle(items);
        // Fewer than three rows leave the top shelf empty.
        int[] slots = count < FashionShowBoard.Slots ? [0, 0, .. items] : items;
        return new JsonMap
        {
            ["photo"] = photo,
            ["item"] = slots.Cast<object?>().ToList(),
            ["answer"] = outfit.ConvertAll(item => (object?)item.Code),
        };
    }
}
