using Brelvox.Engine.Storage;
using Games.ConnectImages;
using Games.Kit;

namespace Brelvox.Questions.Pictures;

/// <summary>Each step keeps what the ones before it brought.</summary>
public enum Slicing
{
    /// <summary>Each slice lies on its own side.</summary>
    PulledApart,

    /// <summary>The slices lie anywhere.</summary>
    Mixed,

    /// <summary>All choices have the same toppings, in another order.</summary>
    Swapped,

    /// <summary>The cuts go through toppings.</summary>
    Halved,
}

/// <param name="Ring">Toppings around the middle one.</param>
/// <param name="Kinds">With fewer kinds of them a place is harder to find again.</param>
public sealed record ConnectImagesRecipe(int Slices, int Ring, int Kinds, Slicing Slicing);

/// <summary>Tops a parent dish, changes it in another place for each choice, and slices the one that the lot names.</summary>
public sealed class ConnectImagesMaker() : BoardMaker<ConnectImagesRecipe>(new ConnectImagesRules())
{
    /// <summary>For two, three and four slices: where each starts if it is to face its own place on the table.</summary>
    private static readonly int[][] OwnStarts =
    [
        [180, 0],
        [240, 0, 120],
        [270, 0, 180, 90],
    ];

    public override int ThinkingSeconds => 7;

    protected override IReadOnlyList<Stretch<ConnectImagesRecipe>> Stretches { get; } =
    [
        new(1, 4, 1, 1, new(2, 4, 4, Slicing.PulledApart)),
        new(5, 12, 1, 1, new(2, 4, 4, Slicing.Mixed)),
        new(13, 22, 1, 1, new(2, 6, 5, Slicing.Swapped)),
        new(23, 32, 1, 1, new(2, 6, 5, Slicing.Halved)),
        new(33, 36, 1, 1, new(3, 6, 5, Slicing.PulledApart)),
        new(37, 49, 1, 1, new(3, 6, 5, Slicing.Swapped)),
        new(50, 64, 1, 1, new(3, 6, 4, Slicing.Halved)),
        new(65, 77, 1, 1, new(4, 8, 5, Slicing.Swapped)),
        new(78, 90, 1, 1, new(4, 8, 5, Slicing.Halved)),
        new(91, 100, 1, 1, new(4, 8, 3, Slicing.Halved)),
    ];

    protected override JsonMap? Draw(ConnectImagesRecipe recipe, Random random)
    {
        var kind = random.OneOf([.. Dish.Menu.Keys.Order(StringComparer.Ordinal)]);
        string[] toppings = [.. Dish.Menu[kind].Shuffled(random).Take(recipe.Kinds)];
        string[] parent = [.. Enumerable.Range(0, recipe.Ring + 1).Select(i => toppings[i % toppings.Length])];
        random.Shuffle(parent);
        var choices = ConnectImagesPuzzle.ChoiceNames;
        if (Lineup.Draw(random, choices.Length, () => Changed(parent, toppings, recipe, random), Written) is not { } lineup)
            return null;

        var step = 360 / recipe.Ring;
        var starts = OwnStarts[recipe.Slices - 2].ToArray();
        var turn = recipe.Slicing >= Slicing.Swapped ? random.Next(recipe.Ring) * step : 0;
        if (recipe.Slicing >= Slicing.Mixed)
            random.Shuffle(starts);
        var pictures = new JsonMap
        {
            ["dish"] = kind,
            ["ring_start"] = recipe.Slicing == Slicing.Halved ? 0 : step / 2,
            [ConnectImagesPuzzle.WholeKey] = Written(lineup.True),
        };
        foreach (var (index, start) in starts.Index())
            pictures[ConnectImagesPuzzle.SliceName(index)] = new List<object?> { (start + turn) % 360, 360 / recipe.Slices };
        foreach (var (name, choice) in choices.Zip(lineup.Fakes.Prepend(lineup.True)))
            pictures[name] = Written(choice);
        return new JsonMap { ["sprites_count"] = recipe.Slices, [Recipes.DraftKey] = pictures };
    }

    private static string Written(string[] toppings) => string.Join(' ', toppings);

    private static string[]? Changed(string[] parent, string[] toppings, ConnectImagesRecipe recipe, Random random)
    {
        var dish = parent.ToArray();
        var place = 1 + random.Next(recipe.Ring);
        var next = 1 + place % recipe.Ring;
        if (recipe.Slicing >= Slicing.Swapped)
            (dish[place], dish[next]) = (dish[next], dish[place]);
        else
            dish[place] = random.OneOf(toppings);
        return dish.SequenceEqual(parent) ? null : dish;
    }
}
