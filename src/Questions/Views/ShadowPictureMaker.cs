using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.ShadowPicture;

namespace Brelvox.Questions.Views;

/// <param name="Sliders">Empty draws one of the two single sliders.</param>
/// <param name="Changes">So many cubes are moved to make a wrong stack.</param>
/// <param name="NeedsTurning">So many of the wrong stacks cast the right shadow until they are turned.</param>
public sealed record ShadowPictureRecipe(
    int FewestCubes,
    int MostCubes,
    Cube Room,
    string Sliders,
    int Changes,
    int NeedsTurning
);

public sealed class ShadowPictureMaker() : BoardMaker<ShadowPictureRecipe>(new ShadowPictureRules())
{
    private const int FakeTries = 40;

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 12_000;

    protected override IReadOnlyList<Stretch<ShadowPictureRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(3, 4, new(3, 3, 1), "yoko", 2, 0)),
        new(4, 11, 1, 1, new(4, 5, new(3, 2, 2), "yoko", 2, 0)),
        new(12, 24, 1, 1, new(5, 6, new(3, 3, 2), "yoko", 2, 1)),
        new(25, 39, 1, 1, new(5, 7, new(3, 3, 3), "", 1, 1)),
        new(40, 59, 1, 1, new(6, 9, new(3, 3, 3), "both", 1, 2)),
        new(60, 79, 1, 1, new(8, 11, new(4, 3, 3), "both", 1, 2)),
        new(80, 100, 1, 1, new(11, 14, new(4, 3, 4), "both", 1, 2)),
    ];

    protected override JsonMap? Draw(ShadowPictureRecipe recipe, Random random)
    {
        var figure = RandomFigures.Grow(random, random.Next(recipe.FewestCubes, recipe.MostCubes + 1), recipe.Room);
        if (
            !ShadowPictureRules.IsClearOnCard(figure)
            || Fake(recipe, random, figure, figure, recipe.NeedsTurning > 0) is not { } first
        )
            return null;
        // The second may stem from the first, or the true one would always be the one between the others.
        if (Fake(recipe, random, figure, random.Next(2) == 0 ? figure : first, recipe.NeedsTurning > 1) is not { } second)
            return null;
        var box = new CubeFigure([.. figure.Cubes, .. first.Cubes, .. second.Cubes]);
        var question = new JsonMap
        {
            ["sliders"] =
                recipe.Sliders != "" ? recipe.Sliders
                : random.Next(2) == 0 ? "yoko"
                : "tate",
        };
        foreach (var (key, stack) in ShadowPictureQuestion.Keys.Zip([figure, first, second]))
            question[key] = Layers(stack, box);
        return question;
    }

    private static CubeFigure? Fake(
        ShadowPictureRecipe recipe,
        Random random,
        CubeFigure figure,
        CubeFigure source,
        bool needsTurning
    )
    {
        var front = FlatFigure.Of(figure, LookFrom.Front);
        for (var i = 0; i < FakeTries; i++)
        {
            var fake = source;
            for (var change = 0; change < recipe.Changes; change++)
                fake = RandomFigures.WithOneMoved(random, fake, recipe.Room) ?? fake;
            if (
                fake != source
                && FlatFigure.Of(fake, LookFrom.Front).IsLike(front) == needsTurning
                && ShadowPictureRules.IsClearOnCard(fake)
            )
                return fake;
        }
        return null;
    }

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
