/*
 * Makes pairs of cube figures in which the right one is the left one with some cubes moved, and
 * the question is how many. Draw fixes the answer first, then restacks copies of random models
 * until the rules measure exactly that answer. Write turns the pair into flat lists of coordinates
 * and adds the drawn turn.
 */
using Brelvox.Engine.Storage;
using Games.CountDifference;
using Games.Kit.Solids;

namespace Brelvox.Questions.Solids;

/// <param name="Turns">One of them is drawn for the blue figure.</param>
public sealed record CountDifferenceRecipe(int FewestCubes, int MostCubes, Cube Room, params int[] Turns);

public sealed class CountDifferenceMaker() : BoardMaker<CountDifferenceRecipe>(new CountDifferenceRules())
{
    /// <summary>Large answers are rarer by chance, so the answer is drawn first and then searched for.</summary>
    private const int TriesPerAnswer = 200;

    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<CountDifferenceRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(4, 6, new(3, 3, 1), 0)),
        new(4, 9, 1, 1, new(5, 6, new(3, 3, 2), 0)),
        new(10, 29, 1, 1, new(7, 10, new(3, 3, 3), 0)),
        new(30, 44, 1, 1, new(11, 14, new(3, 3, 3), 0)),
        new(45, 59, 1, 1, new(7, 10, new(3, 3, 3), 90, 270)),
        new(60, 81, 1, 1, new(11, 15, new(3, 3, 3), 90, 180, 270)),
        new(82, 100, 1, 1, new(16, 20, new(4, 3, 3), 90, 180, 270)),
    ];

    protected override JsonMap? Draw(CountDifferenceRecipe recipe, Random random)
    {
        var cubes = random.Next(recipe.FewestCubes, recipe.MostCubes + 1);
        var answer = random.Next(CountDifferenceRules.MostMisplaced(cubes)) + 1;
        for (var tries = 0; tries < TriesPerAnswer; tries++)
        {
            var model = RandomFigures.Stack(random, cubes, recipe.Room);
            var copy = model;
            // Counts the cubes standing where the model has none. A move may put a cube back or
            // fail and leave the copy as it was, so there are up to four rounds per wanted move.
            // The count only ends the loop; FewestMoves decides below.
            for (var moves = 0; moves < 4 * answer && copy.Cubes.Count(cube => !model.Has(cube)) < answer; moves++)
                copy = RandomFigures.Restacked(random, copy, recipe.Room) ?? copy;
            if (CountDifferenceRules.FewestMoves(model, copy) == answer)
                return Write(model, copy, answer, random.OneOf(recipe.Turns));
        }
        return null;
    }

    private static JsonMap Write(CubeFigure model, CubeFigure copy, int answer, int turn)
    {
        // Places the copy has left empty. Each cube on the right is written with its place in the
        // model, itself if unmoved, otherwise the next gap: model A, B and copy A, C give A, A, C,
        // B. The copy may not have more cubes than the model, or the queue runs dry.
        var gaps = new Queue<Cube>(model.Cubes.Where(cube => !copy.Has(cube)));
        return new JsonMap
        {
            ["answer_count"] = answer,
            ["right_rotation"] = turn,
            ["cubes_left"] = Numbers(model.Cubes),
            ["cubes_right"] = Numbers(copy.Cubes.SelectMany(cube => new[] { cube, model.Has(cube) ? cube : gaps.Dequeue() })),
        };
    }

    private static List<object?> Numbers(IEnumerable<Cube> cubes) =>
        [.. cubes.SelectMany(cube => new object?[] { cube.X, cube.Y, cube.Z })];
}
