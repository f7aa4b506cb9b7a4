/*
 * Builds questions around a model joined from two cube pieces, shown beside three loose pieces of
 * which one is left over. Draw takes three pieces from a lineup, lets Join combine the two fakes
 * in several random ways, and keeps the handy model with the least surface. It then turns that
 * model so that it stands and shows well, and writes both parts and the three pieces as cube
 * coordinates. Any step that finds nothing usable ends the try with null.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.CubeCube;
using Games.Kit;
using Games.Kit.Solids;

namespace Brelvox.Questions.Solids;

/// <param name="Room">For a piece.</param>
/// <param name="Joints">The model is the most compact of so many.</param>
public sealed record CubeCubeRecipe(int FewestCubes, int MostCubes, Cube Room, int Joints);

public sealed class CubeCubeMaker() : BoardMaker<CubeCubeRecipe>(new CubeCubeRules())
{
    private const int LongestModel = 4;

    private static readonly Vector3 ToViewer = Sight.ToViewer(CubeCubePuzzle.View);

    protected override int MostTries => 5_000;

    protected override int Choice => 3;

    protected override IReadOnlyList<Stretch<CubeCubeRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(1, 3, new(3, 2, 1), 1)),
        new(3, 14, 1, 1, new(2, 4, new(3, 2, 1), 2)),
        new(15, 29, 1, 1, new(3, 4, new(3, 2, 2), 3)),
        new(30, 49, 1, 1, new(4, 4, new(3, 2, 2), 4)),
        new(50, 69, 1, 1, new(5, 5, new(3, 3, 2), 6)),
        new(70, 87, 1, 1, new(6, 6, new(3, 3, 2), 10)),
        new(88, 100, 1, 1, new(7, 7, new(3, 3, 2), 16)),
    ];

    protected override JsonMap? Draw(CubeCubeRecipe recipe, Random random)
    {
        // Random.Next leaves out its upper bound, hence the + 1: a recipe of 2 to 4 cubes can
        // really ask for 4.
        CubeFigure? Piece() =>
            RandomFigures.TurnedToView(
                random,
                RandomFigures.Grow(random, random.Next(recipe.FewestCubes, recipe.MostCubes + 1), recipe.Room),
                ToViewer
            );
        // The lot names the piece that is left over.
        if (Lineup.Draw(random, 3, Piece, piece => piece.ShapeKey) is not { Fakes: [var first, var second] } lineup)
            return null;
        // This query is lazy and draws from random as it runs, so it must be walked only once; a
        // second pass would give other joints.
        var joints = Enumerable.Range(0, recipe.Joints).Select(_ => Join(first, second, random));
        if (joints.Where(joint => IsHandy(joint.Model)).MinBy(joint => joint.Model.Surface) is not { } best)
            return null;
        // MaxBy keeps the first of equal turns, so shuffling beforehand lets chance decide between
        // ties. Both parts get this one turn and the same corner subtracted: they stay fitted
        // together, and the smallest coordinate of the whole model becomes 0 on each axis.
        var turn = CubeTurn.All.Shuffled(random).MaxBy(turn => Standing(best.Model.Turned(turn)));
        var corner = best.Model.Turned(turn).Min;
        List<object?> Part(CubeFigure part) =>
            [
                .. part.Turned(turn)
                    .Cubes.Select(cube => cube - corner)
                    .SelectMany(cube => new object?[] { cube.X, cube.Y, cube.Z }),
            ];
        var puzzle = new JsonMap { ["left"] = Part(best.Left), ["right"] = Part(best.Right) };
        // The order matters: the first two keys receive the pieces that make up the model, the
        // third the one left over.
        foreach (var (key, piece) in CubeCubePuzzle.Keys.Zip([first, second, lineup.True]))
            puzzle[key] = RandomFigures.Triples(piece);
        return new JsonMap { [Recipes.DraftKey] = puzzle };
    }

    /// <summary>One piece slides onto the other, so real blocks could be put together like this.</summary>
    private static CubeCubePuzzle Join(CubeFigure first, CubeFigure second, Random random)
    {
        CubeFigure AnyWay(CubeFigure piece) => piece.Turned(random.OneOf(CubeTurn.All));
        Cube AnyCube(CubeFigure piece) => random.OneOf(piece.Cubes);
        var (left, right) = (AnyWay(first), AnyWay(second));
        // The shift lays a random cube of the right piece exactly on a random cube of the left, so
        // the two overlap until DroppedOn places the right one.
        return new(left, RandomFigures.DroppedOn(left, right.Moved(AnyCube(left) - AnyCube(right))), []);
    }

    /// <summary>
    /// A joint can leave the parts apart or stretch too far, so the model must hang together and
    /// measure at most four cubes along each axis.
    /// </summary>
    private static bool IsHandy(CubeFigure model) =>
        model.IsConnected() && model.Size is { X: <= LongestModel, Y: <= LongestModel, Z: <= LongestModel };

    /// <summary>How well it stands on the table and is seen before it is turned.</summary>
    private static int Standing(CubeFigure model) =>
        model.Cubes.Count(cube => cube.Y == model.Min.Y || model.Has(cube with { Y = cube.Y - 1 }))
        + model.Cubes.Count(cube => Cube.Ways.Any(way => model.ShowsFace(cube, way, ToViewer)));
}
