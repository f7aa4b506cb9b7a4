/*
 * Makes boards with an odd figure among twins. Draw grows a figure, derives a second one by
 * mirroring it or by moving one cube, and lets a lot decide which of the two is the odd one. Both
 * are written as nested lists of true and false over one common box.
 */
using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.SpotDiff;

namespace Brelvox.Questions.Views;

/// <param name="Mirrors">So many in a hundred have the mirror image as the odd figure; in the others one cube is moved.</param>
public sealed record SpotDiffRecipe(int FewestCubes, int MostCubes, Cube Room, bool Rotate, int Mirrors = 0);

public sealed class SpotDiffMaker() : BoardMaker<SpotDiffRecipe>(new SpotDiffRules())
{
    public override int ThinkingSeconds => 6;

    protected override int MostTries => 20_000;

    protected override IReadOnlyList<Stretch<SpotDiffRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(3, 4, new(3, 3, 1), false)),
        new(4, 11, 1, 1, new(4, 6, new(3, 3, 2), false)),
        new(12, 19, 1, 1, new(7, 9, new(3, 3, 3), false)),
        new(20, 34, 1, 1, new(4, 5, new(3, 3, 2), true)),
        new(35, 59, 1, 1, new(5, 7, new(3, 3, 3), true, 10)),
        new(60, 79, 1, 1, new(6, 8, new(3, 3, 3), true, 50)),
        new(80, 100, 1, 1, new(8, 11, new(4, 3, 3), true, 60)),
    ];

    protected override JsonMap? Draw(SpotDiffRecipe recipe, Random random)
    {
        var twin = RandomFigures.Grow(random, random.Next(recipe.FewestCubes, recipe.MostCubes + 1), recipe.Room);
        // Next gives 0 to 99, so Mirrors 0 never mirrors. The shift brings the negated X values
        // back into the twin's span: with X from 0 to 2, a cube at 2 goes to -2 and then to 0.
        var odd =
            random.Next(100) < recipe.Mirrors
                ? twin.Mirrored().Moved(new Cube(twin.Min.X + twin.Max.X, 0, 0))
                : RandomFigures.WithOneMoved(random, twin, recipe.Room);
        // Moving a cube can fail, and then there is no pair to show.
        if (odd is null)
            return null;
        // Else the odd one would be the less compact one.
        if (random.Next(2) == 0)
            (odd, twin) = (twin, odd);
        // The box spans both figures, so the two grids have the same size and the cubes that were
        // not moved keep the same cells.
        var both = new CubeFigure([.. odd.Cubes, .. twin.Cubes]);
        return new JsonMap
        {
            ["answer"] = Grid(odd, both),
            ["choice"] = Grid(twin, both),
            ["rotate"] = recipe.Rotate,
        };
    }

    /// <summary>
    /// Goes from the highest Z down, within it from the highest Y down, and then along rising X.
    /// The box's bounds are added in because a figure need not start at 0.
    /// </summary>
    private static List<object?> Grid(CubeFigure figure, CubeFigure box) =>
        Each(
            box.Size.Z,
            layer =>
                Each(
                    box.Size.Y,
                    row => Each(box.Size.X, cell => figure.Has(new Cube(box.Min.X + cell, box.Max.Y - row, box.Max.Z - layer)))
                )
        );

    private static List<object?> Each(int count, Func<int, object?> item) => [.. Enumerable.Range(0, count).Select(item)];
}
