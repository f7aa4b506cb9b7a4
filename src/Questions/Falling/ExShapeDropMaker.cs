/*
 * Makes the extended shape drop boards by giving ShapeDropMaker other rules, recipes and search
 * settings. IsTwist widens the base test: it follows each slide of a tilt through Swept and looks
 * at the cells passed on the board as it was before.
 */
using Core;
using Games.ExShapeDrop;
using Games.Kit;
using Games.ShapeDrop;

namespace Brelvox.Questions.Falling;

/// <summary>Here a twist is also a tilt in which a block slides onto a flower bed.</summary>
public sealed class ExShapeDropMaker() : ShapeDropMaker(new ExShapeDropRules())
{
    protected override int Choice => 1;

    protected override int SearchLimit => 800;

    protected override IReadOnlyList<Stretch<ShapeDropRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(4, [2], 1, 0)),
        new(2, 4, 2, 3, new(4, [2], 2, 0)),
        new(5, 14, 2, 4, new(4, [1, 1], 2, 1)),
        new(15, 27, 4, 6, new(5, [2, 1], 3, 1)),
        new(28, 44, 6, 8, new(5, [2, 2], 3, 2)),
        new(45, 62, 7, 10, new(5, [3, 2, 1], 2, 3)),
        new(63, 80, 9, 12, new(6, [3, 2, 2], 4, 4)),
        new(81, 100, 12, 16, new(7, [4, 3, 2, 1], 6, 5)),
    ];

    protected override bool IsTwist(ShapeDropBoard before, Direction way, ShapeDropBoard after) =>
        base.IsTwist(before, way, after)
        || before
            .Slides(way)
            .Any(slide => Swept(slide, way, before.Grid).Any(cell => before.IsWater(cell) && !before.IsOpenWater(cell)));

    /// <summary>
    /// Goes back from each end cell, one step fewer than the slide is long, so the end is included
    /// and the start is not. On 5 columns, a block that drops two rows to cell 17 gives 17 and 12.
    /// </summary>
    private static IEnumerable<int> Swept(Slide slide, Direction way, CellGrid grid) =>
        from cell in slide.To.Cells
        from back in Enumerable.Range(0, slide.Steps)
        select cell - back * (way.Step().Rows * grid.Columns + way.Step().Columns);
}
