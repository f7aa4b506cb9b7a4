using Brelvox.Engine.Storage;
using Games.ByMySide;
using Games.Kit;

namespace Brelvox.Questions.Lines;

/// <param name="Length">Of the walk that is laid, in cells; the best route may be shorter.</param>
/// <param name="Numbers">That a seed may have, with both ends.</param>
public sealed record GardenRecipe(int Columns, int Rows, Range Length, int Seeds, Range Numbers);

/// <summary>Lays a winding walk, plants seeds beside it, and gives each the number that the walk makes true.</summary>
public class ByMySideMaker(ByMySideRules rules) : BoardMaker<GardenRecipe>(rules)
{
    public ByMySideMaker()
        : this(new ByMySideRules()) { }

    public override int ThinkingSeconds => 10;

    protected override int SearchLimit => 4000;

    protected override IReadOnlyList<Stretch<GardenRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 4, new(3, 3, 3..5, 1, 1..1)),
        new(2, 4, 3, 6, new(4, 3, 4..7, 1, 2..2)),
        new(5, 7, 5, 8, new(4, 3, 6..9, 1, 3..3)),
        new(8, 9, 4, 8, new(4, 4, 5..9, 1, 0..0)),
        new(10, 14, 4, 8, new(4, 4, 6..9, 2, 1..3)),
        new(15, 29, 6, 10, new(4, 4, 8..11, 2, 1..3)),
        new(30, 44, 8, 12, new(5, 4, 10..14, 3, 0..3)),
        new(45, 59, 9, 14, new(5, 5, 12..17, 4, 0..4)),
        new(60, 79, 12, 17, new(6, 5, 15..20, 5, 0..4)),
        new(80, 100, 15, 22, new(6, 6, 19..25, 6, 0..4)),
    ];

    protected override JsonMap? Draw(GardenRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var walk = RandomPath.Of(grid, random.Within(recipe.Length), random);
        int Number(int cell) => grid.Neighbours(cell).Count(walk.Contains);
        bool WaitsForAStep(int cell) => Number(cell) != 1 || !grid.Neighbours(cell).Contains(walk[0]);
        // A seed that the walk goes round says most about it.
        var seeds = grid
            .Cells.Except(walk)
            .Except(grid.Neighbours(walk[^1]))
            .Where(cell => Number(cell) >= recipe.Numbers.Start.Value && Number(cell) <= recipe.Numbers.End.Value)
            .Where(WaitsForAStep)
            .OrderByDescending(cell => Number(cell) + 3 * random.NextDouble())
            .Take(recipe.Seeds)
            .ToList();
        if (seeds.Count < recipe.Seeds || grid.Neighbours(walk[0]).Contains(walk[^1]))
            return null;
        string Code(int cell) =>
            cell == walk[0] ? "s"
            : cell == walk[^1] ? "g"
            : seeds.Contains(cell) ? $"{Number(cell)}"
            : ".";
        var question = new JsonMap
        {
            ["map"] = grid.Cells.Select(Code).Chunk(grid.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
        };
        // A flower that only has to be left alone must stand in the way.
        var board = new ByMySideBoard(question);
        return board.IsCorrect && !(board.FewestCellsToGo() > board.StraightWay()) ? null : question;
    }
}
