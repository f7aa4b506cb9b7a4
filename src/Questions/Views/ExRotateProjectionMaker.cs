/*
 * Makes questions about a figure of cubes that starts in a turned position. Each draw grows a
 * random figure within the recipe's limits, turns it, moves it to the corner and writes it out as
 * rows of ones and zeros, with a starting angle for each axis. Draw itself turns nothing down.
 */
using Brelvox.Engine.Storage;
using Games.ExRotateProjection;
using Games.Kit.Solids;

namespace Brelvox.Questions.Views;

/// <summary>
/// Both cube counts are inclusive.
/// </summary>
public sealed record ExRotateProjectionRecipe(int FewestCubes, int MostCubes, Cube Room);

public sealed class ExRotateProjectionMaker() : BoardMaker<ExRotateProjectionRecipe>(new ExRotateProjectionRules())
{
    public override int ThinkingSeconds => 12;

    protected override int MostTries => 8_000;

    // The last move is the decision.
    protected override IReadOnlyList<Stretch<ExRotateProjectionRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 4, new(3, 2, 2))) { FirstMove = "YMinus" },
        new(2, 9, 2, 2, new(4, 5, new(3, 2, 2))),
        new(10, 19, 2, 2, new(5, 5, new(3, 2, 3))),
        new(20, 39, 3, 3, new(4, 6, new(3, 3, 2))),
        new(40, 59, 3, 3, new(6, 8, new(3, 3, 3))),
        new(60, 79, 3, 4, new(8, 10, new(3, 3, 3))),
        new(80, 100, 3, 4, new(9, 12, new(4, 3, 3))),
    ];

    protected override JsonMap? Draw(ExRotateProjectionRecipe recipe, Random random)
    {
        // Next leaves out its upper bound, hence the 1 added.
        var grown = RandomFigures.Grow(random, random.Next(recipe.FewestCubes, recipe.MostCubes + 1), recipe.Room);
        var figure = grown.Turned(random.OneOf(CubeTurn.All)).AtCorner();
        // Read after the turn, which can swap the sides: 3 by 2 by 2 may become 2 by 3 by 2.
        var size = figure.Size;
        string Row(int y, int z) =>
            string.Join(',', Enumerable.Range(0, size.X).Select(x => figure.Has(new Cube(x, y, z)) ? 1 : 0));
        // The tile count is the longest side plus 2, so a 4 by 3 by 3 figure gets 6. Cubes are
        // nested by y, then z, and each string runs along x.
        return new JsonMap
        {
            ["tiles_row_count"] = Math.Max(size.X, Math.Max(size.Y, size.Z)) + 2,
            ["rotate_angle_x"] = 90 * random.Next(4),
            ["rotate_angle_y"] = 90 * random.Next(4),
            ["rotate_angle_z"] = 90 * random.Next(4),
            ["cubes"] = Enumerable
                .Range(0, size.Y)
                .Select(object? (y) => Enumerable.Range(0, size.Z).Select(object? (z) => Row(y, z)).ToList())
                .ToList(),
        };
    }
}
