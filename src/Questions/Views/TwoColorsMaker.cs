using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Kit.Solids;
using Games.TwoColors;

namespace Brelvox.Questions.Views;

/// <param name="Columns">Of the cut.</param>
/// <param name="IsCovered">Another layer lies between the cut and the child; without it the outside shows the pattern.</param>
/// <param name="HiddenFakes">So many of the wrong patterns differ only in squares that cannot be seen.</param>
/// <param name="Upright">So many cuts in a hundred are upright.</param>
public sealed record TwoColorsRecipe(int Columns, int Rows, bool IsCovered, int HiddenFakes, int Upright = 40);

/// <summary>
/// Boxes of three layers, two of which are alike. The blade goes between these, so both halves show the same pattern, as those of a real cake do.
/// </summary>
public sealed class TwoColorsMaker() : BoardMaker<TwoColorsRecipe>(new TwoColorsRules())
{
    private const int Layers = 3,
        FewestCubes = 2,
        MostOfSmaller = 11;

    private static readonly int[] LyingTurns = [30, 210],
        UprightTurns = [45, 135];

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 40_000;

    protected override IReadOnlyList<Stretch<TwoColorsRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(2, 2, false, 0, Upright: 0)),
        new(4, 12, 1, 1, new(3, 2, false, 0)),
        new(13, 24, 1, 1, new(2, 2, true, 0)),
        new(25, 39, 1, 1, new(3, 2, true, 0)),
        new(40, 54, 1, 1, new(3, 2, true, 1)),
        new(55, 69, 1, 1, new(3, 3, true, 1)),
        new(70, 87, 1, 1, new(3, 3, true, 2)),
        new(88, 100, 1, 1, new(4, 3, true, 2, Upright: 50)),
    ];

    protected override JsonMap? Draw(TwoColorsRecipe recipe, Random random)
    {
        var isHorizontal = random.Next(100) >= recipe.Upright;
        if (DrawSolid(recipe, isHorizontal, random) is not { } solid)
            return null;
        var yRotation = (isHorizontal ? LyingTurns : UprightTurns)[random.Next(2)];
        var toViewer = Sight.ToViewer(new(TwoColorsPuzzle.Tilt, -yRotation, 0));
        var whole = solid.Whole;
        Cube[] face = [.. solid.AtCut];
        Cube[] hidden = [.. face.Where(cube => !whole.Shows(cube, toViewer))];

        // The second wrong pattern may stem from the first, or the right one would always be the one between the others.
        var first = Recoloured(solid, recipe.HiddenFakes > 0 ? hidden : face, random);
        var second = Recoloured(random.Next(2) == 0 ? first : solid, recipe.HiddenFakes > 1 ? hidden : face, random);
        if (((TwoColorSolid[])[solid, first, second]).Any(cut => cut.Face.Cells.Values.Distinct().Count() < 2))
            return null;

        var named = new JsonMap();
        return new JsonMap
        {
            ["unit"] = new List<object?> { FileUnit(named, solid, 0), FileUnit(named, solid, 1) },
            ["choice"] = new List<object?> { FileFace(named, first), FileFace(named, second) },
            ["isHorizontal"] = isHorizontal,
            ["yRotation"] = yRotation,
            [Recipes.DraftKey] = Write(solid, solid.Units.Keys),
            [Recipes.NamedDraftsKey] = named,
        };
    }

    private static TwoColorSolid? DrawSolid(TwoColorsRecipe recipe, bool isHorizontal, Random random)
    {
        // Drawn as two layers, of which the one at the cut is then doubled.
        var room = new Cube(recipe.Columns, 2, recipe.Rows);
        var small = RandomFigures.Grow(random, random.Next(FewestCubes, recipe.Columns * recipe.Rows + 1), room);
        var units = (
            from column in Enumerable.Range(0, recipe.Columns)
            from row in Enumerable.Range(0, recipe.Rows)
            from layer in Enumerable.Range(0, Layers)
            let drawn = new Cube(column, layer == (recipe.IsCovered ? Layers - 1 : 0) ? 1 : 0, row)
            select KeyValuePair.Create(
                isHorizontal ? new Cube(column, layer, row) : new Cube(layer, row, column),
                small.Has(drawn) ? 0 : 1
            )
        ).ToDictionary();
        var solid = new TwoColorSolid(units, recipe.IsCovered ? 1 : 2, isHorizontal);
        var comesOut = Cube.Ways.Any(way => solid.CubesOf(0).All(cube => units.GetValueOrDefault(cube + way) == 0));
        return comesOut && solid.CubesOf(0).Count() <= MostOfSmaller && new CubeFigure(solid.CubesOf(1)).IsConnected()
            ? solid
            : null;
    }

    /// <summary>With one or two of these cubes in the other colour.</summary>
    private static TwoColorSolid Recoloured(TwoColorSolid solid, Cube[] cubes, Random random)
    {
        var units = solid.Units.ToDictionary();
        foreach (var cube in random.GetItems(cubes, random.Next(1, 3)).Distinct())
            units[cube] = 1 - units[cube];
        return solid with { Units = units };
    }

    /// <summary>It is laid down as flat as it goes, so that its hollows are open to the child.</summary>
    private static string FileUnit(JsonMap named, TwoColorSolid solid, int unit)
    {
        var figure = CubeTurn
            .All.Select(new CubeFigure(solid.CubesOf(unit)).Turned)
            .MinBy(turned => turned.Cubes.Sum(cube => cube.Y - turned.Min.Y))!;
        var name = NameOf(figure.Size, figure.Cubes.Select(cube => cube - figure.Min));
        named[TwoColorsPuzzle.UnitPrefix + name] = new JsonMap { ["cubes"] = RandomFigures.Triples(figure) };
        return name;
    }

    private static string FileFace(JsonMap named, TwoColorSolid solid)
    {
        var name =
            $"{(solid.IsHorizontal ? "lying" : "upright")}{solid.Cut}_{NameOf(solid.Whole.Size, solid.AtCut.Where(cube => solid.Units[cube] == 0))}";
        named[name] = Write(solid, solid.AtCut);
        return name;
    }

    /// <summary>The size of a box, and a bit for each of these cubes in it: no two shapes get one name.</summary>
    private static string NameOf(Cube size, IEnumerable<Cube> cubes) =>
        $"{size.X}{size.Y}{size.Z}_{cubes.Sum(cube => 1L << cube.X + size.X * (cube.Y + size.Y * cube.Z)):x}";

    private static JsonMap Write(TwoColorSolid solid, IEnumerable<Cube> cubes)
    {
        List<object?> Of(int unit) =>
            [.. cubes.Where(cube => solid.Units[cube] == unit).SelectMany(cube => new object?[] { cube.X, cube.Y, cube.Z })];
        return new JsonMap
        {
            ["cut"] = solid.Cut,
            ["unit0"] = Of(0),
            ["unit1"] = Of(1),
        };
    }
}
