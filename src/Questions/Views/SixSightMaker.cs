/*
 * Makes boards that show a cube stack and several flat views, one of which is what a toy camera
 * sees. Draw picks the camera first, since LookAlikes.Three judges likeness from that side. It
 * then writes the true stack's cubes, the views of all the stacks in the lineup, and the place of
 * the right one.
 */
using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.SixSight;

namespace Brelvox.Questions.Views;

/// <param name="Cameras">The places that the toy camera may have; all four unless named.</param>
public sealed record SixSightRecipe(
    int FewestCubes,
    int MostCubes,
    Cube Room,
    Likeness Likeness,
    CameraPositions[]? Cameras = null
);

public sealed class SixSightMaker() : BoardMaker<SixSightRecipe>(new SixSightRules())
{
    private static readonly CameraPositions[] AllCameras =
    [
        CameraPositions.Front,
        CameraPositions.Right,
        CameraPositions.Left,
        CameraPositions.Top,
    ];

    public override int ThinkingSeconds => 6;

    protected override int MostTries => 20_000;

    protected override IReadOnlyList<Stretch<SixSightRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(3, 5, new(1, 3, 3), Likeness.Far, [CameraPositions.Right])),
        new(3, 9, 1, 1, new(3, 5, new(3, 3, 3), Likeness.Far, [CameraPositions.Right, CameraPositions.Top])),
        new(10, 19, 1, 1, new(4, 6, new(3, 3, 3), Likeness.Far)),
        new(20, 34, 1, 1, new(5, 8, new(3, 3, 3), Likeness.Near)),
        new(35, 54, 1, 1, new(6, 10, new(3, 3, 3), Likeness.OtherSides)),
        new(55, 79, 1, 1, new(10, 15, new(4, 3, 4), Likeness.Close)),
        new(80, 100, 1, 1, new(14, 19, new(4, 4, 4), Likeness.Close)),
    ];

    protected override JsonMap? Draw(SixSightRecipe recipe, Random random)
    {
        var parent = RandomFigures.Stack(random, random.Next(recipe.FewestCubes, recipe.MostCubes + 1), recipe.Room);
        // A recipe without cameras, such as the one from 10 to 19, draws from all four.
        var camera = random.OneOf(recipe.Cameras ?? AllCameras);
        var side = LevelData.SideOf(camera);
        // Restacks within the same room, so variants keep to the bounds that the grids below rely
        // on.
        CubeFigure? Vary(CubeFigure stack) => RandomFigures.Restacked(random, stack, recipe.Room);
        if (LookAlikes.Three(random, parent, side, recipe.Likeness, Vary, SixSightRules.CanBeShown) is not { } lineup)
            return null;
        // The answer index counts in the order of lineup.All, so the grids below must be written
        // in that same order.
        var question = new JsonMap
        {
            ["cubes"] = RandomFigures.Triples(lineup.True),
            ["answer_index"] = lineup.TruePlace,
            ["camera_index"] = (int)camera - 1,
        };
        // The grid's size comes from Room.Z alone. No stretch has a room that is wider or higher
        // than it is deep, so the outline fits from any camera; a new room should keep to that.
        // AtCorner drops where the stack stood.
        foreach (var (i, figure) in lineup.All.Index())
            question[LevelData.GridKey(i)] = new TileGrid(recipe.Room.Z, FlatFigure.Of(figure, side).AtCorner()).Write();
        return question;
    }
}
