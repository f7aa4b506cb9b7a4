using Brelvox.Engine.Storage;
using Games.ColorfulPallete;
using Games.Kit;

namespace Brelvox.Questions.Logic;

/// <param name="MostWays">Areas stay given as long as there would else be more ways to finish the board.</param>
/// <param name="MostLuck">How likely any sauces that fit may finish it.</param>
public sealed record OmeletteRecipe(int Columns, int Rows, int Areas, int Sauces, int MostWays = 1, double MostLuck = 1);

/// <summary>Divides the board by chance, fills it, and empties as many areas as the recipe lets it.</summary>
public sealed class ColorfulPaletteMaker() : BoardMaker<OmeletteRecipe>(new ColorfulPaletteRules())
{
    public override int ThinkingSeconds => 9;

    protected override IReadOnlyList<Stretch<OmeletteRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 2, Areas: 2, Sauces: 2)),
        new(2, 5, 2, 2, new(3, 2, Areas: 3, Sauces: 2)),
        new(6, 9, 1, 2, new(3, 3, Areas: 3, Sauces: 3)),
        new(10, 14, 2, 3, new(3, 3, Areas: 4, Sauces: 3)),
        new(15, 18, 4, 4, new(4, 4, Areas: 6, Sauces: 3, MostLuck: 0.25)),
        new(19, 28, 5, 5, new(4, 4, Areas: 7, Sauces: 3, MostLuck: 0.15)),
        new(29, 38, 6, 6, new(5, 4, Areas: 8, Sauces: 3, MostLuck: 0.11)),
        new(39, 49, 6, 7, new(5, 5, Areas: 10, Sauces: 3, MostLuck: 0.11)),
        new(50, 64, 6, 8, new(6, 5, Areas: 11, Sauces: 4, MostWays: 2, MostLuck: 0.2)),
        new(65, 79, 8, 10, new(6, 6, Areas: 14, Sauces: 4, MostWays: 2)),
        new(80, 92, 10, 12, new(7, 7, Areas: 17, Sauces: 4, MostWays: 2)),
        new(93, 100, 12, 15, new(8, 8, Areas: 20, Sauces: 4, MostWays: 2)),
    ];

    protected override JsonMap? Draw(OmeletteRecipe recipe, Random random)
    {
        var (frame, grid) = (LevelData.Frame, new CellGrid(recipe.Columns, recipe.Rows));
        var areas = RandomAreas.Grow(random, grid, recipe.Areas);
        var offered = Enumerable.Range(0, LevelData.PatternCount).Select(sauce => sauce < recipe.Sauces).ToArray();
        random.Shuffle(offered);
        Dictionary<int, CellBlockPattern> given = [];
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

        if (Board().Solve(SearchLimit) is not { } drops)
            return null;
        // The solver prefers the first sauces; swapping them about hides that.
        var sauces = Board().LevelData.Offered.ToList();
        var swapped = sauces.Zip(sauces.Shuffled(random)).ToDictionary();
        given = drops.ToDictionary(drop => drop.Group, drop => swapped[drop.Pattern]);
        foreach (var (area, sauce) in given.Shuffled(random).ToList())
        {
            given.Remove(area);
            if (!Board().Search(recipe.MostWays + 1).IsComplete)
                given[area] = sauce;
        }
        return recipe.MostLuck < 1 && Guessing.Luck(Board()) > recipe.MostLuck ? null : Question();
    }
}
