using Brelvox.Engine.Storage;
using Games.MakeCube;

namespace Brelvox.Questions.Solids;

/// <param name="Moves">So many cubes of a common parent are moved in each candidate; with none, the candidates have nothing in common.</param>
/// <param name="Mirrors">A candidate may be mirrored.</param>
public sealed record MakeCubeRecipe(int Side, int Height, int FewestMissing, int MostMissing, int Moves, bool Mirrors = false);

/// <summary>All figures are stairs that fall towards the viewer: only so are both the figure and its opened piece seen whole.</summary>
public sealed class MakeCubeMaker() : BoardMaker<MakeCubeRecipe>(new MakeCubeRules())
{
    protected override int MostTries => 6_000;

    protected override IReadOnlyList<Stretch<MakeCubeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 2, 1, 3, 0)),
        new(2, 5, 1, 1, new(2, 2, 1, 6, 0)),
        new(6, 12, 1, 1, new(2, 3, 2, 7, 0)),
        new(13, 24, 1, 1, new(3, 3, 2, 7, 0)),
        new(25, 44, 1, 1, new(3, 3, 5, 10, 2)),
        new(45, 59, 1, 1, new(3, 3, 10, 17, 2, true)),
        new(60, 74, 1, 1, new(3, 4, 11, 20, 1, true)),
        new(75, 92, 1, 1, new(4, 4, 14, 28, 2, true)),
        new(93, 100, 1, 1, new(4, 5, 24, 38, 1, true)),
    ];

    protected override JsonMap? Draw(MakeCubeRecipe recipe, Random random)
    {
        var parent = Stairs(recipe, random);
        var lineup = Lineup.Draw(
            random,
            3,
            () => recipe.Moves == 0 ? Stairs(recipe, random) : Varied(parent, recipe, random),
            heights => new LevelData(heights, heights, heights).Pieces[0].ShapeKey
        );
        if (lineup is null)
            return null;
        List<object?> Rows(int[] cells) => [.. cells.Chunk(recipe.Side).Select(row => string.Join(',', row))];
        List<object?> Fake(int[] heights) =>
            Rows(LevelData.FlipSymmetrically(Array.ConvertAll(heights, height => recipe.Height - height)));
        return new JsonMap
        {
            ["blocks"] = Rows(lineup.True),
            ["choicefake1"] = Fake(lineup.Fakes[0]),
            ["choicefake2"] = Fake(lineup.Fakes[1]),
        };
    }

    private static int[] Stairs(MakeCubeRecipe recipe, Random random)
    {
        var heights = Enumerable.Repeat(recipe.Height, recipe.Side * recipe.Side).ToArray();
        for (var missing = random.Next(recipe.FewestMissing, recipe.MostMissing + 1); missing > 0; missing--)
            Change(heights, -1, recipe, random);
        return heights;
    }

    private static int[] Varied(int[] parent, MakeCubeRecipe recipe, Random random)
    {
        var side = recipe.Side;
        var isMirrored = recipe.Mirrors && random.Next(2) == 0;
        int[] heights = [.. parent.Select((height, cell) => isMirrored ? parent[cell % side * side + cell / side] : height)];
        for (var move = 0; move < recipe.Moves; move++)
        {
            Change(heights, 1, recipe, random);
            Change(heights, -1, recipe, random);
        }
        return heights;
    }

    /// <summary>Adds or takes a cube where the stairs stay stairs. The first column stays whole: it tells the height of the box.</summary>
    private static void Change(int[] heights, int by, MakeCubeRecipe recipe, Random random)
    {
        var side = recipe.Side;
        int At(int x, int z) =>
            x < 0 || z < 0 ? recipe.Height
            : x >= side || z >= side ? 0
            : heights[z * side + x];
        bool Fits(int x, int z, int height) =>
            height <= Math.Min(At(x - 1, z), At(x, z - 1)) && height >= Math.Max(At(x + 1, z), At(x, z + 1));
        var cells = Enumerable
            .Range(1, heights.Length - 1)
            .Where(cell => Fits(cell % side, cell / side, heights[cell] + by))
            .ToList();
        heights[random.OneOf(cells)] += by;
    }
}
