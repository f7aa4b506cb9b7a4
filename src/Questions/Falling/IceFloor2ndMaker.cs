/*
 * Makes ice floors whose obstacles fill whole cells instead of standing between them. IceMaker
 * places start and goal and judges the twists; here "X" cells are added and the sketch's rows are
 * written out directly, with no walls to convert.
 */
using Brelvox.Engine.Storage;
using Games.IceFloor2nd;

namespace Brelvox.Questions.Falling;

public sealed class IceFloor2ndMaker() : IceMaker(new IceFloor2ndRules())
{
    /// <summary>
    /// Each recipe gives size, obstacles and twists in that order.
    /// </summary>
    protected override IReadOnlyList<Stretch<IceRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(5, 1, 1)) { FirstMove = IceFloor2ndRules.FirstSlide.ToString() },
        new(2, 7, 2, 3, new(5, 3, 1)),
        new(8, 14, 4, 5, new(6, 5, 2)),
        new(15, 29, 5, 6, new(6, 6, 3)) { FewestBlindPresses = 80 },
        new(30, 49, 6, 8, new(7, 8, 4)) { FewestBlindPresses = 80 },
        new(50, 66, 8, 11, new(8, 11, 6)) { FewestBlindPresses = 80 },
        new(67, 86, 11, 13, new(9, 14, 7)),
        new(87, 100, 14, 17, new(9, 15, 9)),
    ];

    protected override MazeSketch[] Sketch(IceRecipe recipe, Random random) =>
        [StartAndGoal(recipe, random).Scatter("X", recipe.Obstacles, random)];

    protected override JsonMap Write(MazeSketch[] floors) => new() { ["puzzle"] = floors[0].Rows(plain: " ") };
}
