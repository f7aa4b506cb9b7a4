/*
 * Draws boards on which each tap sets off a chain of breaking pairs. Draw keeps the board as one
 * string per column, bottom first, and grows it by inserting gems through Push, which lifts
 * whatever lies above. After each push Fits checks how many like gems touch, and only a board that
 * passes is built upon. Rocks go in first, and the strings are turned into rows at the end.
 */
using Brelvox.Engine.Storage;
using Games.BreakBlock;
using Games.Kit;

namespace Brelvox.Questions.Falling;

/// <param name="Pairs">That break by themselves, over all taps.</param>
public sealed record AvalancheRecipe(int Columns, int Rows, int Taps, int Pairs, int Rocks, int Colours);

/// <summary>
/// Builds backwards from the cleared board: each pair is pushed in so that it parts the pair that breaks after it,
/// and the gem to be tapped so that nothing touches any more.
/// </summary>
public sealed class BreakBlockMaker() : BoardMaker<AvalancheRecipe>(new BreakBlockRules())
{
    private const int TriesPerPush = 40;

    public override int ThinkingSeconds => 14;

    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<AvalancheRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, 3, Taps: 1, Pairs: 1, Rocks: 0, Colours: 2)),
        new(2, 2, 1, 1, new(3, 3, Taps: 1, Pairs: 2, Rocks: 0, Colours: 3)),
        new(3, 4, 1, 1, new(3, 4, Taps: 1, Pairs: 2, Rocks: 0, Colours: 3)),
        new(5, 5, 1, 1, new(3, 3, Taps: 1, Pairs: 1, Rocks: 1, Colours: 2)),
        new(6, 11, 1, 1, new(3, 4, Taps: 1, Pairs: 3, Rocks: 1, Colours: 4)),
        new(12, 14, 2, 2, new(3, 4, Taps: 2, Pairs: 2, Rocks: 0, Colours: 4)),
        new(15, 19, 2, 2, new(4, 4, Taps: 2, Pairs: 3, Rocks: 0, Colours: 4)) { FewestBlindPresses = 70 },
        new(20, 34, 2, 2, new(4, 4, Taps: 2, Pairs: 3, Rocks: 1, Colours: 4)) { FewestBlindPresses = 90 },
        new(35, 49, 2, 2, new(4, 5, Taps: 2, Pairs: 5, Rocks: 2, Colours: 5)) { FewestBlindPresses = 90 },
        new(50, 64, 3, 3, new(5, 5, Taps: 3, Pairs: 5, Rocks: 2, Colours: 5)),
        new(65, 79, 3, 3, new(5, 5, Taps: 3, Pairs: 6, Rocks: 3, Colours: 6)),
        new(80, 92, 3, 3, new(5, 6, Taps: 3, Pairs: 8, Rocks: 3, Colours: 6)),
        new(93, 100, 4, 4, new(6, 6, Taps: 4, Pairs: 7, Rocks: 5, Colours: 6)),
    ];

    /// <summary>
    /// Gives null as soon as one push finds no fitting place; nothing already laid is taken back.
    /// </summary>
    protected override JsonMap? Draw(AvalancheRecipe recipe, Random random)
    {
        // There are six letters to draw from, so a recipe can't have more than six colours.
        var colours = "cgopvy".Shuffled(random).Take(recipe.Colours).ToArray();
        // Each from the bottom up.
        var columns = Enumerable.Repeat("", recipe.Columns).ToArray();
        for (var rock = 0; rock < recipe.Rocks; rock++)
            columns[random.Next(columns.Length)] += BreakBlockBoard.Rock;
        // Each tap starts with one pair and the rest are dealt out at random, so a recipe needs at
        // least as many pairs as taps.
        var pairs = Enumerable.Repeat(1, recipe.Taps).ToArray();
        for (var pair = recipe.Taps; pair < recipe.Pairs; pair++)
            pairs[random.Next(pairs.Length)]++;
        // Two taps with two pairs and one pair give pushes of 2, 2, 1, 2, 1 gems. The single gem
        // ends each tap's group because building runs backwards: it is the first to go in play.
        foreach (var gems in pairs.SelectMany(count => Enumerable.Repeat(2, count).Append(1)))
        {
            // Evaluated lazily: pushing stops at the first board that fits, and each try starts
            // from the same columns, since Push works on a copy.
            var tries = Enumerable.Range(0, TriesPerPush).Select(_ => Push(columns, gems, random.OneOf(colours), random));
            // A pushed pair must be the only one touching, and after a single gem none may touch.
            if (tries.FirstOrDefault(next => Fits(next, recipe, touchingPairs: gems - 1)) is not { } pushed)
                return null;
            columns = pushed;
        }
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        // Heights count from the bottom but rows from the top: with four rows, row 3 shows height
        // 0.
        string Code(int column, int height) => height < columns[column].Length ? $"{columns[column][height]}" : ".";
        return new JsonMap
        {
            ["maze"] = SquareRows.Of(grid, square => Code(square.X, grid.Rows - 1 - square.Y)),
            ["breakCount"] = recipe.Taps,
        };
    }

    private static string[] Push(string[] columns, int gems, char colour, Random random)
    {
        string[] next = [.. columns];
        var column = random.Next(next.Length);
        var height = random.Next(next[column].Length + 1);
        next[column] = next[column].Insert(height, $"{colour}");
        if (gems == 1)
            return next;
        // Mostly side by side; else one on the other.
        var beside = column + (random.Next(2) * 2 - 1);
        // A neighbour that is too short can't hold the gem at this height, so the pair is then
        // stacked in the first column instead.
        if (random.Next(4) > 0 && beside >= 0 && beside < next.Length && next[beside].Length >= height)
            column = beside;
        next[column] = next[column].Insert(height, $"{colour}");
        return next;
    }

    private static bool Fits(string[] columns, AvalancheRecipe recipe, int touchingPairs)
    {
        var touching = 0;
        foreach (var (x, column) in columns.Index())
        {
            var right = columns.ElementAtOrDefault(x + 1) ?? "";
            // Looking only up and to the right counts each touching pair once; three like gems in
            // a row count as 2. Past a column's end the default character comes back, which equals
            // no gem.
            foreach (var (y, code) in column.Index().Where(cell => cell.Item != BreakBlockBoard.Rock[0]))
                touching += (column.ElementAtOrDefault(y + 1) == code ? 1 : 0) + (right.ElementAtOrDefault(y) == code ? 1 : 0);
        }
        return touching == touchingPairs && columns.All(column => column.Length <= recipe.Rows);
    }
}
