/*
 * Draws boards of areas that are to be filled with sauces, harder ones for higher question numbers
 * by way of the Stretches table. Draw grows random areas, lets the solver fill the bare board, and
 * then empties areas one by one in random order, putting back those whose loss leaves the search
 * incomplete. Its local functions read grid, areas, offered and given at the moment of the call,
 * so Board and Question show whatever given holds just then. A change to given therefore has to go
 * to the live board as well. A draw that comes to nothing returns null.
 */
using Brelvox.Engine.Storage;
using Games.ColorfulPallete;
using Games.Kit;

namespace Brelvox.Questions.Logic;

/// <param name="Empty">At most so many areas are the child's to fill.</param>
/// <param name="MostWays">Areas stay given as long as there would else be more ways to finish the board.</param>
/// <param name="MostLuck">How likely any sauces that fit may finish it.</param>
public sealed record OmeletteRecipe(
    int Columns,
    int Rows,
    int Areas,
    int Empty,
    int Sauces,
    int MostWays = 1,
    double MostLuck = 1
);

/// <summary>Divides the board by chance, fills it, and empties as many areas as the recipe lets it.</summary>
public sealed class ColorfulPaletteMaker() : BoardMaker<OmeletteRecipe>(new ColorfulPaletteRules())
{
    public override int ThinkingSeconds => 9;

    protected override IReadOnlyList<Stretch<OmeletteRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, fewest: 1, new(2, 2, Areas: 2, Empty: 1, Sauces: 2)),
        Numbers(2, 5, fewest: 2, new(3, 2, Areas: 3, Empty: 2, Sauces: 2)),
        Numbers(6, 9, fewest: 1, new(3, 3, Areas: 3, Empty: 2, Sauces: 3)),
        Numbers(10, 14, fewest: 2, new(3, 3, Areas: 4, Empty: 3, Sauces: 3)),
        Numbers(15, 18, fewest: 4, new(4, 4, Areas: 6, Empty: 4, Sauces: 3, MostLuck: 0.25)),
        Numbers(19, 28, fewest: 5, new(4, 4, Areas: 7, Empty: 5, Sauces: 3, MostLuck: 0.15)),
        Numbers(29, 38, fewest: 6, new(5, 4, Areas: 8, Empty: 6, Sauces: 3, MostLuck: 0.11)),
        Numbers(39, 49, fewest: 6, new(5, 5, Areas: 10, Empty: 7, Sauces: 3, MostLuck: 0.11)),
        Numbers(50, 64, fewest: 6, new(6, 5, Areas: 11, Empty: 7, Sauces: 4, MostWays: 2, MostLuck: 0.2)),
        Numbers(65, 79, fewest: 8, new(6, 6, Areas: 14, Empty: 10, Sauces: 4, MostWays: 2)),
        Numbers(80, 92, fewest: 10, new(7, 7, Areas: 17, Empty: 12, Sauces: 4, MostWays: 2)),
        Numbers(93, 100, fewest: 12, new(8, 8, Areas: 20, Empty: 15, Sauces: 4, MostWays: 2)),
    ];

    protected override JsonMap? Draw(OmeletteRecipe recipe, Random random)
    {
        var (frame, grid) = (LevelData.Frame, new CellGrid(recipe.Columns, recipe.Rows));
        var areas = RandomAreas.Grow(random, grid, recipe.Areas);
        // The first recipe.Sauces flags are true and the shuffle spreads them, so their number is
        // fixed and only their places are left to chance.
        var offered = Enumerable.Range(0, LevelData.PatternCount).Select(sauce => sauce < recipe.Sauces).ToArray();
        random.Shuffle(offered);
        Dictionary<int, CellBlockPattern> given = [];
        // The frame can be larger than the grid, and its cells outside are written as unused.
        // Inside, an area is prefilled just when given has a sauce for it.
        CellBlockData Cell(int cell) =>
            grid.At(frame.Column(cell), frame.Row(cell)) is not { } inside ? CellBlockData.Unused
            : given.TryGetValue(areas[inside], out var sauce) ? new(areas[inside], CellBlockState.PreFilled, sauce)
            : new(areas[inside], CellBlockState.Empty, CellBlockPattern.Empty);
        JsonMap Question() =>
            new()
            {
                ["gridSizeX"] = grid.Columns,
                ["gridSizeY"] = grid.Rows,
                ["pattern_choices"] = offered.Cast<object?>().ToList(),
                ["cells"] = frame.Cells.Select(cell => (object?)Cell(cell).ToString()).ToList(),
            };
        ColorfulPaletteBoard Board() => new(LevelData.Read(Question()));

        var board = Board();
        if (board.Solve(SearchLimit) is not { } drops)
            return null;
        // The solver prefers the first sauces; swapping them about hides that.
        var sauces = board.LevelData.Offered.ToList();
        // Pairing the offered sauces with a shuffled copy of themselves is one-to-one, so areas
        // that differ in the solver's filling still differ afterwards.
        var swapped = sauces.Zip(sauces.Shuffled(random)).ToDictionary();
        // ToDictionary throws on a repeated key, so the solution must hold no more than one drop
        // for an area.
        given = drops.ToDictionary(drop => drop.Group, drop => swapped[drop.Pattern]);
        board = Board();
        // ToList takes a copy, so that given can change inside the loop. TakeWhile counts again
        // before each area: with 4 areas and Empty 3 it stops once a single area is given, or
        // earlier if the areas run out.
        foreach (var (area, sauce) in given.Shuffled(random).ToList().TakeWhile(_ => recipe.Areas - given.Count < recipe.Empty))
        {
            given.Remove(area);
            board.UpdateCellBlockGroup(area, CellBlockPattern.Empty);
            // Asking for one way more than is allowed is enough to tell: with MostWays 1 the limit
            // is 2. If the search is not complete, the area gets its sauce back in both given and
            // board.
            if (board.Search(recipe.MostWays + 1).IsComplete)
                continue;
            given[area] = sauce;
            board.UpdateCellBlockGroup(area, sauce);
        }
        // Luck is worked out only for recipes that limit it, and on the board as the loop left it.
        return recipe.MostLuck < 1 && Guessing.Luck(board) > recipe.MostLuck ? null : Question();
    }

    /// <summary>
    /// Empty goes to the stretch from the recipe, so changing it in the table changes both
    /// together.
    /// </summary>
    private static Stretch<OmeletteRecipe> Numbers(int first, int last, int fewest, OmeletteRecipe recipe) =>
        new(first, last, fewest, recipe.Empty, recipe);
}
