/*
 * Makes the map of coloured rocks standing in columns. Draw deals the colours in turn to shuffled
 * columns, each column filling from the bottom up, and then writes the rows from the top down.
 * Taking the rocks in the order of the deal is therefore a solution, as a rock never lies under
 * one dealt before it. The tutorial skips the deal and uses one of a few fixed maps.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.TapInOrder;

namespace Brelvox.Questions.Falling;

/// <param name="Rocks">Fewer than there are places: some columns are then shorter.</param>
public sealed record TapInOrderRecipe(int Columns, int Rows, int Colours, int Rocks);

/// <summary>Deals the colours in their order onto columns picked by lot, so that there is always a way.</summary>
public sealed class TapInOrderMaker() : BoardMaker<TapInOrderRecipe>(new TapInOrderRules())
{
    private static readonly TapInOrderRecipe Tutorial = new(2, 2, 3, 4);

    /// <summary>What stands above a bottom row of 1 and 2, where the tutorial looks for them.</summary>
    private static readonly string[] TutorialTops = ["3,*", "*,3", "3,1", "1,3"];

    protected override IReadOnlyList<Stretch<TapInOrderRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 4, Tutorial),
        new(2, 6, 6, 6, new(3, 2, 3, 6)),
        new(7, 14, 9, 9, new(3, 3, 3, 9)),
        new(15, 24, 9, 9, new(4, 3, 3, 9)) { FewestBlindPresses = 70 },
        new(25, 39, 12, 12, new(4, 3, 3, 12)) { FewestBlindPresses = 85 },
        new(40, 43, 12, 12, new(4, 3, 4, 12)) { FewestBlindPresses = 100 },
        new(44, 59, 16, 16, new(4, 4, 3, 16)) { FewestBlindPresses = 120 },
        new(60, 69, 16, 16, new(4, 4, 4, 16)) { FewestBlindPresses = 160 },
        new(70, 79, 20, 20, new(4, 5, 3, 20)) { FewestBlindPresses = 250 },
        new(80, 89, 20, 20, new(4, 5, 4, 20)) { FewestBlindPresses = 350 },
        new(90, 100, 24, 24, new(4, 6, 4, 24)) { FewestBlindPresses = 600 },
    ];

    protected override JsonMap? Draw(TapInOrderRecipe recipe, Random random)
    {
        // Records compare by value, so any recipe with these same four numbers gets the fixed map.
        if (recipe == Tutorial)
            return new JsonMap
            {
                ["map"] = new List<object?> { random.OneOf(TutorialTops), "1,2" },
            };
        // Each column number occurs Rows times, so no column can be dealt more rocks than it
        // holds.
        var places = Enumerable.Range(0, recipe.Columns * recipe.Rows).Select(place => place % recipe.Columns);
        var order = places.Shuffled(random).Take(recipe.Rocks);
        // The colours go round: with three of them, the first four rocks get 1, 2, 3, 1. A lookup
        // keeps the order of the deal within each column, which Code needs for its heights.
        var columns = order.Index().ToLookup(rock => rock.Item, rock => rock.Index % recipe.Colours + 1);
        // The lookup knows only columns that got a rock, so a smaller count means that one stayed
        // empty.
        if (columns.Count < recipe.Columns)
            return null;
        string Code(int column, int height) => height < columns[column].Count() ? $"{columns[column].ElementAt(height)}" : "*";
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        // Squares count from the top and heights from the bottom: with three rows, the top row
        // shows height 2.
        return new JsonMap { ["map"] = SquareRows.Of(grid, square => Code(square.X, grid.Rows - 1 - square.Y)) };
    }
}
