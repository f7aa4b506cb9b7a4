using Brelvox.Engine.Storage;
using Games.Kit;
using Games.PictureDetective;

namespace Brelvox.Questions.Logic;

/// <param name="Width">The places on a photo.</param>
/// <param name="Leaves">Of each photo, the characters that are covered.</param>
/// <param name="Spare">Characters on offer that stand nowhere.</param>
/// <param name="Vague">Photos that could have been taken at more than one spot.</param>
/// <param name="HighestStack">The fewer heights there are, the more spots look alike.</param>
public sealed record DetectiveRecipe(
    int Places,
    int Hidden,
    int Photos,
    int Width,
    int Leaves = 0,
    int Spare = 0,
    int Vague = 0,
    int HighestStack = 3
);

/// <summary>Lines up a row and takes photos of it; keeps them if they leave one filling, and none of them can be done without.</summary>
public sealed class PictureDetectiveMaker() : BoardMaker<DetectiveRecipe>(new PictureDetectiveRules())
{
    /// <summary>A photo that fits at still more of them tells a child too little.</summary>
    private const int MostSpots = 3;

    public override int ThinkingSeconds => 11;

    protected override int MostTries => 300_000;

    protected override IReadOnlyList<Stretch<DetectiveRecipe>> Stretches { get; } =
    [
        Numbers(1, 3, new(3, 1, Photos: 1, Width: 3, Spare: 1)),
        Numbers(4, 9, new(4, 2, Photos: 1, Width: 3, Spare: 1)),
        Numbers(10, 19, new(4, 3, Photos: 2, Width: 2, Spare: 1)),
        Numbers(20, 24, new(4, 2, Photos: 2, Width: 2, Leaves: 1, Spare: 2)),
        Numbers(25, 29, new(4, 3, Photos: 2, Width: 3, Leaves: 1, Spare: 1)),
        Numbers(30, 39, new(5, 3, Photos: 2, Width: 3, Leaves: 1, Spare: 1)),
        Numbers(40, 54, new(5, 4, Photos: 2, Width: 2, Vague: 1)),
        Numbers(55, 69, new(6, 4, Photos: 3, Width: 2, Leaves: 1, Vague: 1)),
        Numbers(70, 84, new(6, 5, Photos: 3, Width: 3, Leaves: 1, Vague: 3, HighestStack: 2)),
        Numbers(85, 100, new(7, 5, Photos: 3, Width: 3, Leaves: 1, Vague: 3, HighestStack: 2)),
    ];

    protected override JsonMap? Draw(DetectiveRecipe recipe, Random random)
    {
        int[] Some(int count, int of)
        {
            var all = Enumerable.Range(0, of).ToArray();
            random.Shuffle(all);
            return all[..count];
        }
        CharaBlock[] Covered(CharaBlock[] places, int count)
        {
            var covered = Some(count, places.Length);
            return [.. places.Select((place, i) => place with { IsEmpty = covered.Contains(i) })];
        }

        var ids = Some(recipe.Places + recipe.Spare, CharaBlock.Characters);
        var truth = Array.ConvertAll(
            ids[..recipe.Places],
            id => new CharaBlock(1 + random.Next(recipe.HighestStack), id, IsEmpty: false)
        );
        // Where all stacks are alike, they are no clue.
        if (Array.TrueForAll(truth, place => place.BlockHeight == truth[0].BlockHeight))
            return null;
        var row = Covered(truth, recipe.Hidden);
        var photos = Some(recipe.Photos, recipe.Places - recipe.Width + 1)
            .Select(left => new Photo(Covered(truth[left..(left + recipe.Width)], recipe.Leaves)))
            .ToList();
        var spots = photos.ConvertAll(photo => photo.SpotsIn(row));
        var vague = spots.Count(count => count > 1);
        if (vague < recipe.Vague || vague > 0 && recipe.Vague == 0 || spots.Max() > MostSpots)
            return null;
        var choices = row.Where(place => place.IsEmpty).Select(place => place.CharaId).Concat(ids[recipe.Places..]).ToArray();
        random.Shuffle(choices);
        bool Tell(List<Photo> some) => !PictureDetectiveRules.Fillings(row, choices, some).Skip(1).Any();
        if (!Tell(photos) || photos.Exists(spared => Tell(photos.FindAll(photo => photo != spared))))
            return null;
        return new JsonMap
        {
            ["charas"] = row.Select(place => (object?)$"{place}").ToList(),
            ["choices"] = choices.Select(id => (object?)(long)id).ToList(),
            ["picture_count"] = photos.Count,
            [Recipes.DraftKey] = new JsonMap { ["pictures"] = photos.ConvertAll(photo => (object?)$"{photo}") },
        };
    }

    private static Stretch<DetectiveRecipe> Numbers(int first, int last, DetectiveRecipe recipe) =>
        new(first, last, recipe.Hidden, recipe.Hidden, recipe);
}
