using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Kit.Solids;
using Games.TwoColors;

namespace Brelvox.Questions.Views;

/// <param name="Columns">Of the cut.</param>
/// <param name="IsCovered">Another layer lies between the cut and the child; without it the outside shows the pattern.</param>
/// <param name="AlikeOutside">So many of the three patterns differ only in squares that cannot be seen.</param>
/// <param name="Upright">So many cuts in a hundred are upright.</param>
public sealed record TwoColorsRecipe(int Columns, int Rows, bool IsCovered, int AlikeOutside, int Upright = 40);

/// <summary>
/// Boxes of three layers, two of which are alike. The blade goes between these, so both halves show the same pattern, as those of a real cake do.
/// </summary>
public sealed class TwoColorsMaker() : BoardMaker<TwoColorsRecipe>(new TwoColorsRules())
{
    private const int Layers = 3,
        Patterns = 3,
        Tries = 40,
        FewestCubes = 2,
        MostOfSmaller = 11;

    private static readonly int[] LyingTurns = [30, 210],
        UprightTurns = [45, 135];

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 40_000;

    protected override IReadOnlyList<Stretch<TwoColorsRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(2, 2, false, 1, Upright: 0)),
        new(4, 12, 1, 1, new(3, 2, false, 1)),
        new(13, 15, 1, 1, new(2, 2, true, 1)),
        new(16, 39, 1, 1, new(3, 2, true, 1)),
        new(40, 54, 1, 1, new(3, 2, true, 2)),
        new(55, 69, 1, 1, new(3, 3, true, 2)),
        new(70, 87, 1, 1, new(3, 3, true, 3)),
        new(88, 100, 1, 1, new(4, 3, true, 3, Upright: 50)),
    ];

    protected override JsonMap? Draw(TwoColorsRecipe recipe, Random random)
    {
        var isHorizontal = random.Next(100) >= recipe.Upright;
        var yRotation = (isHorizontal ? LyingTurns : UprightTurns)[random.Next(2)];
        var toViewer = Sight.ToViewer(new(TwoColorsPuzzle.Tilt, -yRotation, 0));
        if (Candidates(recipe, DrawSolid(recipe, isHorizontal, random), toViewer, random) is not { } lineup)
            return null;
        var solid = lineup.True;
        var named = new JsonMap();
        return new JsonMap
        {
            ["unit"] = new List<object?> { FileUnit(named, solid, 0), FileUnit(named, solid, 1) },
            ["choice"] = lineup.Fakes.Select(object? (fake) => FileFace(named, fake)).ToList(),
            ["isHorizontal"] = isHorizontal,
            ["yRotation"] = yRotation,
            [Recipes.DraftKey] = Write(solid, solid.Units.Keys),
            [Recipes.NamedDraftsKey] = named,
        };
    }

    /// <summary>Each pattern is that of an object that could be asked about, so none looks less like a cake than the others.</summary>
    private static Lineup<TwoColorSolid>? Candidates(
        TwoColorsRecipe recipe,
        TwoColorSolid parent,
        Vector3 toViewer,
        Random random
    )
    {
        var whole = parent.Whole;
        Cube[] face = [.. parent.AtCut];
        Cube[] hidden = [.. face.Where(cube => !whole.Shows(cube, toViewer))];
        var found = new List<TwoColorSolid>();
        for (var i = 0; i < Tries && found.Count < Patterns; i++)
        {
            var changed =
                recipe.AlikeOutside > 1 && found.Count < recipe.AlikeOutside
                    ? hidden.Where(_ => random.Next(2) == 0)
                    : random.GetItems(face, random.Next(1, 3)).Distinct();
            var solid = Recoloured(parent, changed);
            if (CanBeBuilt(solid) && found.TrueForAll(other => other.Face.Form != solid.Face.Form))
                found.Add(solid);
        }
        return found.Count == Patterns ? Lineup.Of(random, found) : null;
    }

    private static TwoColorSolid DrawSolid(TwoColorsRecipe recipe, bool isHorizontal, Random random)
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
        return new TwoColorSolid(units, recipe.IsCovered ? 1 : 2, isHorizontal);
    }

    /// <summary>Both colours are at the cut, each unit is one piece, and they can be pulled apart.</summary>
    private static bool CanBeBuilt(TwoColorSolid solid) =>
        solid.Face.Cells.Values.Distinct().Count() == 2
        && solid.CubesOf(0).Count() <= MostOfSmaller
        && Cube.Ways.Any(way => solid.CubesOf(0).All(cube => solid.Units.GetValueOrDefault(cube + way) == 0))
        && new CubeFigure(solid.CubesOf(0)).IsConnected()
        && new CubeFigure(solid.CubesOf(1)).IsConnected();

    /// <summary>With these squares of the cut in the other colour, on both sides of the blade.</summary>
    private static TwoColorSolid Recoloured(TwoColorSolid solid, IEnumerable<Cube> atCut)
    {
        var units = solid.Units.ToDictionary();
        foreach (var cube in atCut)
            units[cube] = units[cube + solid.Across] = 1 - units[cube];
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
