using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.SuperProjection;

namespace Brelvox.Questions.Views;

/// <param name="Room">The side of the box that holds the cubes; a wall is a tile larger all round.</param>
/// <param name="Changes">So many cubes lie elsewhere in the figure that the fake hole is cut for.</param>
/// <param name="Mirrors">So many fake holes in a hundred are the mirror image instead.</param>
public sealed record SuperProjectionRecipe(int FewestCubes, int MostCubes, int Room, int Changes, int Mirrors = 0);

public sealed class SuperProjectionMaker() : BoardMaker<SuperProjectionRecipe>(new SuperProjectionRules())
{
    public override int ThinkingSeconds => 4;

    protected override int MostTries => 60_000;

    protected override IReadOnlyList<Stretch<SuperProjectionRecipe>> Stretches { get; } =
    [
        new(1, 5, 1, 1, new(3, 4, 2, 2)),
        new(6, 19, 1, 1, new(4, 5, 3, 2)),
        new(20, 39, 1, 1, new(6, 7, 3, 2, 15)),
        new(40, 59, 1, 1, new(8, 9, 3, 1, 30)),
        new(60, 79, 1, 1, new(8, 11, 4, 1, 25)),
        new(80, 100, 1, 1, new(11, 14, 4, 1, 10)),
    ];

    protected override JsonMap? Draw(SuperProjectionRecipe recipe, Random random)
    {
        var room = new Cube(recipe.Room, recipe.Room, recipe.Room);
        var isAnswerLeft = random.Next(2) == 0;
        var figure = RandomFigures.Grow(random, random.Next(recipe.FewestCubes, recipe.MostCubes + 1), room);
        var other = random.Next(100) < recipe.Mirrors ? Reversed(figure) : Changed(random, figure, room, recipe.Changes);
        // Either may be the one on show, so that a hole's look does not tell whether it is the true one.
        if (other is not null && random.Next(2) == 0)
            (figure, other) = (other, figure);
        if (other is null || figure.Min.Y > 0)
            return null;

        var hole = other.Cubes.Select(cube => (Column: 1 + (isAnswerLeft ? cube.X : cube.Z), Row: 1 + cube.Y)).ToHashSet();
        var size = recipe.Room + 2;
        return new JsonMap
        {
            ["is_answer_left"] = isAnswerLeft,
            ["fakepanel"] = Rows(size, (column, row) => !hole.Contains((column, size - 1 - row))),
            ["cubes"] = Enumerable
                .Range(0, recipe.Room)
                .Select(layer =>
                    (object?)Rows(recipe.Room, (cell, row) => figure.Has(new Cube(cell, layer, recipe.Room - 1 - row)))
                )
                .ToList(),
        };
    }

    private static CubeFigure? Changed(Random random, CubeFigure? figure, Cube room, int changes)
    {
        for (var i = 0; i < changes && figure is not null; i++)
            figure = RandomFigures.WithOneMoved(random, figure, room);
        return figure;
    }

    /// <summary>Turned round on the spot: both of its outlines are mirrored.</summary>
    private static CubeFigure Reversed(CubeFigure figure) =>
        new(
            figure.Cubes.Select(cube => new Cube(
                figure.Min.X + figure.Max.X - cube.X,
                cube.Y,
                figure.Min.Z + figure.Max.Z - cube.Z
            ))
        );

    private static List<object?> Rows(int size, Func<int, int, bool> isSet) =>
        [
            .. Enumerable
                .Range(0, size)
                .Select(row => string.Join(',', Enumerable.Range(0, size).Select(column => isSet(column, row) ? 1 : 0))),
        ];
}
