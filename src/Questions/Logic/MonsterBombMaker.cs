/*
 * Draws boards on which a given number of bombs has to finish all monsters. Draw starts from the
 * bombs, so a solution is known from the outset: monsters are put only where a bomb lies around
 * them, and stones only on cells with neither. The bombs are then written as plain cells, and just
 * their number is given away.
 */
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.Kit;
using Games.MonsterBomb;

namespace Brelvox.Questions.Logic;

/// <param name="Strongest">The most life points of a monster; one has so many.</param>
public sealed record SwampRecipe(int Side, int Bombs, int Monsters, int Strongest = 1, int Stones = 0);

/// <summary>Lays the bombs first. Monsters get as many lives as bombs lie around them, and stones take the best of the other cells.</summary>
public sealed class MonsterBombMaker() : BoardMaker<SwampRecipe>(new MonsterBombRules())
{
    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<SwampRecipe>> Stretches { get; } =
    [
        Numbers(1, 2, new(3, 1, 3)),
        Numbers(3, 5, new(4, 1, 3)),
        Numbers(6, 8, new(3, 2, 2, Strongest: 2)),
        Numbers(9, 12, new(4, 2, 4, Stones: 2)),
        Numbers(13, 23, new(4, 2, 5, Strongest: 2, Stones: 1)),
        Numbers(24, 36, new(4, 3, 5, Strongest: 3, Stones: 2)),
        Numbers(37, 49, new(5, 3, 7, Strongest: 2, Stones: 3)),
        Numbers(50, 64, new(5, 4, 8, Strongest: 3, Stones: 3)),
        Numbers(65, 79, new(6, 5, 10, Strongest: 3, Stones: 4)),
        Numbers(80, 90, new(6, 6, 12, Strongest: 3, Stones: 4)),
        Numbers(91, 100, new(7, 7, 15, Strongest: 3, Stones: 6)),
    ];

    protected override JsonMap? Draw(SwampRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var cells = grid.Cells.ToArray();
        random.Shuffle(cells);
        // The cells are shuffled already, so the first few are a random choice of bombs, and
        // taking monsters from the front of the rest is random too.
        var (bombs, others) = (cells[..recipe.Bombs], cells[recipe.Bombs..]);
        // Lives are capped by Strongest: a cell with 4 bombs around it gets 3 where Strongest is
        // 3. The known bombs thus always suffice.
        int Life(int cell) => Math.Min(recipe.Strongest, grid.Around(cell).Count(bombs.Contains));
        var monsters = others.Where(cell => Life(cell) > 0).Take(recipe.Monsters).ToList();
        // At least one monster must reach the full strength of the recipe. The count is tested
        // first, since Max would throw on an empty list.
        if (monsters.Count < recipe.Monsters || monsters.Max(Life) < recipe.Strongest)
            return null;
        // Cells with many monsters around them are preferred, as they would be tempting places for
        // a bomb. The 0 to 2 added at random lets a cell with 2 monsters beat one with 3 at times.
        // Bomb cells are not among the others, so no stone blocks the solution.
        var stones = others
            .Except(monsters)
            .OrderByDescending(cell => grid.Around(cell).Count(monsters.Contains) + random.Next(3))
            .Take(recipe.Stones)
            .ToList();
        // A bomb's cell falls through to 1, just like any other open cell.
        string Code(int cell) =>
            monsters.Contains(cell) ? $"m{Life(cell)}"
            : stones.Contains(cell) ? "0"
            : "1";
        return new JsonMap
        {
            ["bombnum"] = recipe.Bombs,
            ["board"] = grid.Cells.Select(Code).Chunk(recipe.Side).Select(row => (object?)string.Join(',', row)).ToList(),
        };
    }

    /// <summary>
    /// The number of bombs is both counts of the stretch.
    /// </summary>
    private static Stretch<SwampRecipe> Numbers(int first, int last, SwampRecipe recipe) =>
        new(first, last, recipe.Bombs, recipe.Bombs, recipe);
}
