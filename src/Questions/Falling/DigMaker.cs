/*
 * Draws random mines for the digging puzzles and passes on only those that fit their recipe. Draw
 * has Fill lay out the squares, writes them as a question and lets the rules read and solve it,
 * first with one pickaxe too few and then with the full number. It then plays the found way on a
 * copy to see what fell and what was picked up. Null from Draw means that this attempt gave no
 * mine.
 */
using Brelvox.Engine.Storage;
using Games.DigMaze;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Falling;

/// <param name="Depth">The treasure lies in this row or a lower one.</param>
/// <param name="Blocks">Fixed ones.</param>
/// <param name="Falls">Whether something has to fall on the way.</param>
/// <param name="Finds">Pickaxes that lie in the mine.</param>
public sealed record MineRecipe(int Columns, int Depth, int Pickaxes, int Blocks, bool Falls, int Finds = 0);

/// <summary>Fills a mine with rocks and hollows, and keeps it when it lies still and needs every pickaxe.</summary>
public abstract class DigMaker(DigRules rules) : BoardMaker<MineRecipe>(rules)
{
    private const int SmallestRock = 2,
        LargestRock = 6;

    public override int ThinkingSeconds => 12;

    protected override int Choice => 1;

    protected override int MostTries => 500_000;

    protected override JsonMap? Draw(MineRecipe recipe, Random random)
    {
        // One row more than columns: 5 columns give 6 rows and 30 squares. Row 0 holds the start
        // and nothing else.
        var grid = new CellGrid(recipe.Columns, recipe.Columns + 1);
        var codes = Fill(grid, recipe, random);
        JsonMap With(int pickaxes) =>
            new() { ["maze"] = SquareRows.Of(grid, square => codes.GetValueOrDefault(square, ".")), ["pickel"] = pickaxes };
        DigBoard start;
        try
        {
            start = rules.Read(With(recipe.Pickaxes));
        }
        catch (FormatException)
        {
            return null;
        }
        // Compares the board with its written form, so a mine in which the player or a rock has
        // already moved is dropped.
        if (start.Player != start.AsWritten.Player || HasFallen(start.AsWritten, start))
            return null;
        if (rules.Read(With(recipe.Pickaxes - 1)).Solve(SearchLimit) is not null || start.Solve(SearchLimit) is not { } way)
            return null;
        var end = (DigBoard)start.Copy();
        foreach (var move in way)
            end.Apply(move);
        // One pickaxe taken on the way is enough, even where Finds is 5; where it is 0, none may
        // be taken.
        return end.PickelCount == 0 && HasFallen(start, end) == recipe.Falls && end.Tiles.Any(IsTaken) == recipe.Finds > 0
            ? With(recipe.Pickaxes)
            : null;
    }

    private static bool IsTaken(DigTile tile) => tile.State == TileState.NoPickaxe;

    /// <summary>
    /// Pairs tiles by name and compares their first cells. A tile missing from either board has no
    /// pair and so doesn't count as fallen.
    /// </summary>
    private static bool HasFallen(DigBoard before, DigBoard after) =>
        after
            .Tiles.Join(before.Tiles, tile => tile.Name, tile => tile.Name, (now, was) => now.Cells[0] != was.Cells[0])
            .Contains(true);

    private static Dictionary<Dot, string> Fill(CellGrid grid, MineRecipe recipe, Random random)
    {
        var codes = new Dictionary<Dot, string> { [new(random.Next(grid.Columns), 0)] = "s" };
        // A taken square costs no count but is drawn again, so the rows from fromRow up to but not
        // including toRow need at least count free squares, or the loop never ends.
        void Scatter(string code, int count, int fromRow, int toRow)
        {
            while (count > 0)
                count -= codes.TryAdd(new(random.Next(grid.Columns), random.Next(fromRow, toRow)), code) ? 1 : 0;
        }
        Scatter("g", 1, recipe.Depth, grid.Rows);
        Scatter("0", recipe.Blocks, 1, grid.Rows);
        Scatter("p", recipe.Finds, 2, grid.Rows - 1);
        Scatter(".", grid.Count / 8, 2, grid.Rows);
        var free = grid.Squares().Where(square => square.Y > 0 && !codes.ContainsKey(square)).ToHashSet();
        for (var number = 1; free.Count > 0; number++)
        {
            List<Dot>? rock = null;
            // Tries smaller sizes until one fits around the seed, so a square shut in on its sides
            // ends up as a rock below SmallestRock.
            for (var size = random.Next(SmallestRock, LargestRock + 1); rock is null; size--)
                rock = Polyomino.Grow(free.Min(), size, free.Contains, random);
            free.ExceptWith(rock);
            foreach (var square in rock)
                codes[square] = $"{number}";
        }
        return codes;
    }
}
