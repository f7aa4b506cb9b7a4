/*
 * Draws a row of items and the outline that belongs to one of them. Draw shuffles the shape
 * numbers, puts the first few into the slots chosen for that count, and picks the hole from the
 * same few, so the answer is among the items shown. Nothing is refused here, so each call yields a
 * question.
 */
using Brelvox.Engine.Storage;
using Games.JellyShape;

namespace Brelvox.Questions.Fitting;

/// <summary>
/// Items must be from 2 to 5, as it picks the row of UsedSlots.
/// </summary>
public sealed record JellyRecipe(int Level, int Items);

/// <summary>All items of a question come from one set, so that only the outline tells the right one.</summary>
public sealed class JellyShapeMaker() : BoardMaker<JellyRecipe>(new JellyShapeRules())
{
    /// <summary>From two items on: the slots that they take, evenly about the middle.</summary>
    private static readonly int[][] UsedSlots =
    [
        [1, 3],
        [1, 2, 3],
        [0, 1, 3, 4],
        [0, 1, 2, 3, 4],
    ];

    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<JellyRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(Level: 1, Items: 2)),
        new(4, 7, 1, 1, new(Level: 1, Items: 3)),
        new(8, 10, 1, 1, new(Level: 2, Items: 3)),
        new(11, 14, 1, 1, new(Level: 2, Items: 4)),
        new(15, 17, 1, 1, new(Level: 3, Items: 4)),
        new(18, 21, 1, 1, new(Level: 3, Items: 5)),
        new(22, 24, 1, 1, new(Level: 4, Items: 4)),
        new(25, 28, 1, 1, new(Level: 4, Items: 5)),
    ];

    protected override JsonMap Draw(JellyRecipe recipe, Random random)
    {
        int[] shapes = [.. Enumerable.Range(1, JellyShapePuzzle.Shapes)];
        random.Shuffle(shapes);
        var items = new int[JellyShapePuzzle.Slots];
        // Zip stops when the slots run out, so only the first Items shapes are used and they
        // differ from each other. Level 3 with shape 4 is written as 304; slots that are not used
        // stay 0.
        foreach (var (slot, shape) in UsedSlots[recipe.Items - 2].Zip(shapes))
            items[slot] = recipe.Level * 100 + shape;
        // Drawn from the first Items shapes only, since the later ones are not on the board.
        var hole = shapes[random.Next(recipe.Items)];
        return new JsonMap
        {
            ["item"] = items.Cast<object?>().ToList(),
            ["answer"] = recipe.Level * 100 + hole,
            ["level"] = recipe.Level,
            ["hole"] = hole,
        };
    }
}
