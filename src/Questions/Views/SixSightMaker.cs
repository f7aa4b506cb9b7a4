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
        new(1, 2, 1, 1, new(3, 4, new(1, 3, 3), Likeness.Far, [CameraPositions.Right])),
        new(3, 9, 1, 1, new(3, 5, new(3, 3, 3), Likeness.Far, [CameraPositions.Right, CameraPositions.Top])),
        new(10, 19, 1, 1, new(4, 6, new(3, 3, 3), Likeness.Far)),
        new(20, 34, 1, 1, new(5, 8, new(3, 3, 3), Likeness.Near)),
        new(35, 54, 1, 1, new(6, 10, new(3, 3, 3), Likeness.OtherSides)),
        new(55, 79, 1, 1, new(10, 15, new(4, 3, 4), Likeness.Close)),
        new(80, 100, 1, 1, new(15, 22, new(4, 4, 4), Likeness.Close)),
    ];

    protected override JsonMap? Draw(SixSightRecipe recipe, Random random)
    {
        var figure = RandomFigures.Stack(random, random.Next(recipe.FewestCubes, recipe.MostCubes + 1), recipe.Room);
        var camera = random.GetItems(recipe.Cameras ?? AllCameras, 1)[0];
        var side = LevelData.SideOf(camera);
        if (
            LookAlikes.Two(random, figure, side, recipe.Likeness, stack => RandomFigures.Restacked(random, stack, recipe.Room))
            is not { } fakes
        )
            return null;
        var answer = random.Next(LevelData.Choices);
        var photos = fakes.ToList();
        photos.Insert(answer, FlatFigure.Of(figure, side));
        var question = new JsonMap
        {
            ["cubes"] = RandomFigures.Triples(figure),
            ["answer_index"] = answer,
            ["camera_index"] = (int)camera - 1,
        };
        foreach (var (i, photo) in photos.Index())
            question[LevelData.GridKey(i)] = Grid(photo.AtCorner(), recipe.Room.Z);
        return question;
    }

    private static List<object?> Grid(FlatFigure photo, int side) =>
        [.. Enumerable.Range(0, side * side).Select(i => photo.Cells.Contains((i % side, side - 1 - i / side)) ? 1 : 0)];
}
