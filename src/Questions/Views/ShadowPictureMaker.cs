/*
 * Makes boards with several cube stacks that have to be told apart by their shadows, some of which
 * look the same from the front. Candidates changes one parent stack again and again and collects
 * the results that pass its tests. Draw then picks the slider setting and writes the stacks layer
 * by layer within a box that they share.
 */
using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.ShadowPicture;

namespace Brelvox.Questions.Views;

/// <param name="Sliders">Empty draws one of the two single sliders.</param>
/// <param name="Changes">The stacks stem from one that is not offered, each by so many moved cubes.</param>
/// <param name="AlikeAtFirst">So many of the three cast the same shadow until they are turned.</param>
public sealed record ShadowPictureRecipe(
    int FewestCubes,
    int MostCubes,
    Cube Room,
    string Sliders,
    int Changes,
    int AlikeAtFirst
);

public sealed class ShadowPictureMaker() : BoardMaker<ShadowPictureRecipe>(new ShadowPictureRules())
{
    /// <summary>
    /// Bounds the search for one parent; after that the whole draw is given up.
    /// </summary>
    private const int Tries = 80;

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 12_000;

    protected override IReadOnlyList<Stretch<ShadowPictureRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(4, 5, new(3, 3, 1), "yoko", 2, 1)),
        new(4, 11, 1, 1, new(4, 5, new(3, 3, 2), "yoko", 2, 1)),
        new(12, 24, 1, 1, new(5, 6, new(3, 3, 2), "yoko", 2, 2)),
        new(25, 39, 1, 1, new(6, 7, new(3, 3, 3), "", 1, 2)),
        new(40, 59, 1, 1, new(6, 8, new(3, 3, 3), "both", 1, 3)),
        new(60, 79, 1, 1, new(8, 10, new(3, 3, 3), "both", 1, 3)),
        new(80, 100, 1, 1, new(10, 12, new(4, 3, 3), "both", 1, 3)),
    ];

    protected override JsonMap? Draw(ShadowPictureRecipe recipe, Random random)
    {
        if (Candidates(recipe, random) is not { } lineup)
            return null;
        // One box round all the stacks gives their layer lists equal sizes and keeps their places
        // relative to each other.
        var box = new CubeFigure(lineup.All.SelectMany(stack => stack.Cubes));
        var question = new JsonMap
        {
            ["sliders"] =
                recipe.Sliders != "" ? recipe.Sliders
                : random.Next(2) == 0 ? "yoko"
                : "tate",
        };
        // The true stack goes under the first key, so the order of the lineup does not reach the
        // board.
        foreach (var (key, stack) in ShadowPictureQuestion.Keys.Zip(lineup.Fakes.Prepend(lineup.True)))
            question[key] = Layers(stack, box);
        return question;
    }

    private static Lineup<CubeFigure>? Candidates(ShadowPictureRecipe recipe, Random random)
    {
        var parent = RandomFigures.Stack(random, random.Next(recipe.FewestCubes, recipe.MostCubes + 1), recipe.Room);
        var found = new List<CubeFigure>();
        for (var i = 0; i < Tries && found.Count < ShadowPictureQuestion.Keys.Count; i++)
        {
            // Each candidate starts from the parent again, so changes do not pile up from one
            // candidate to the next.
            var stack = parent;
            // A failed restacking leaves the stack as it was and still uses up one change.
            for (var change = 0; change < recipe.Changes; change++)
                stack = RandomFigures.Restacked(random, stack, recipe.Room) ?? stack;
            var front = FlatFigure.Of(stack, LookFrom.Front);
            // With AlikeAtFirst 2, the second stack must look like the first from the front, and
            // the third must differ from both. With 1, all fronts differ; with 3, all are alike.
            // The first stack has nothing to be compared with and passes this test.
            var mustBeAlike = found.Count < recipe.AlikeAtFirst;
            if (
                found.TrueForAll(other => FlatFigure.Of(other, LookFrom.Front).IsLike(front) == mustBeAlike)
                && ShadowPictureRules.IsClearOnCard(stack)
                && found.TrueForAll(other => CubeForms.OfShapes(other) != CubeForms.OfShapes(stack))
            )
                found.Add(stack);
        }
        // A short list is no use, as each key needs a stack.
        return found.Count == ShadowPictureQuestion.Keys.Count ? Lineup.Of(random, found) : null;
    }

    /// <summary>
    /// Nests Y, then Z, then a string along X, each from the low end of the box up; 1 stands for a
    /// cube.
    /// </summary>
    private static List<object?> Layers(CubeFigure figure, CubeFigure box) =>
        [
            .. Enumerable
                .Range(box.Min.Y, box.Size.Y)
                .Select(y =>
                    Enumerable
                        .Range(box.Min.Z, box.Size.Z)
                        .Select(
                            object? (z) =>
                                string.Join(
                                    ',',
                                    Enumerable.Range(box.Min.X, box.Size.X).Select(x => figure.Has(new Cube(x, y, z)) ? 1 : 0)
                                )
                        )
                        .ToList()
                ),
        ];
}
