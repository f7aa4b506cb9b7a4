using Brelvox.Engine.Storage;
using Games.HungryMaze;
using Games.Kit;

namespace Brelvox.Questions.Walking;

/// <param name="Route">The steps of a winding way that has its chargers.</param>
/// <param name="SidePaths">Further links, most of which are short cuts on which the battery runs out.</param>
/// <param name="Decoys">Chargers off the route.</param>
/// <param name="Detour">The battery makes the way longer by at least so many steps.</param>
public sealed record HungrymazeRecipe(int Columns, int Rows, int Route, int SidePaths, int Decoys, int Detour);

public sealed class HungrymazeMaker() : BoardMaker<HungrymazeRecipe>(new HungrymazeRules())
{
    protected override IReadOnlyList<Stretch<HungrymazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 4, 5, new(4, 2, 5, 0, 0, 0)),
        new(2, 7, 5, 6, new(4, 3, 6, 4, 0, 0)),
        new(8, 19, 6, 9, new(4, 3, 8, 4, 0, 2)),
        new(20, 39, 8, 12, new(5, 4, 11, 9, 0, 2)),
        new(40, 59, 11, 15, new(6, 4, 14, 14, 1, 4)),
        new(60, 79, 14, 19, new(7, 5, 18, 23, 1, 4)),
        new(80, 100, 18, 26, new(8, 6, 24, 34, 2, 6)),
    ];

    protected override JsonMap? Draw(HungrymazeRecipe recipe, Random random)
    {
        var sketch = new RouteSketch(new CellGrid(recipe.Columns, recipe.Rows), recipe.Route, recipe.SidePaths, random);
        if (!sketch.FillsGrid)
            return null;
        var route = sketch.Route;
        var things = new Dictionary<int, string> { [route[0]] = "s", [route[^1]] = "g" };
        for (var step = 0; route.Count - 1 - step > HungrymazeBoard.FullBattery; )
        {
            step += HungrymazeBoard.FullBattery - (random.Next(5) == 0 ? 1 : 0);
            things[route[step]] = "1";
        }
        foreach (var decoy in sketch.Tiles.Except(route).Shuffled(random).Take(recipe.Decoys))
            things[decoy] = "1";
        var question = Write("0");
        return Steps(question) - Steps(Write("1")) >= recipe.Detour ? question : null;

        JsonMap Write(string plain) => new() { ["maze"] = sketch.Rows(things, plain, "."), ["path"] = sketch.Paths() };
    }

    private static int Steps(JsonMap question) => new HungrymazeBoard(question).Solve()?.Count ?? 0;
}
