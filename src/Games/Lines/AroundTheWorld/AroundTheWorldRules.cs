/*
 * Reads a question into a board and gives it a form in which only the start and goal keep their
 * numbers.
 */
namespace Games.AroundTheWorld;

public sealed class AroundTheWorldRules : BoardRules<int>
{
    public override string Qtype => "aroundtheworld";

    public override AroundTheWorldBoard Read(JsonMap question) => new(new RegionMap(question));

    /// <summary>Borders, start and goal: how the other regions are numbered makes no difference.</summary>
    public override string Form(JsonMap question)
    {
        var map = new RegionMap(question);
        // Adding both ends gives a side's middle in doubled coordinates: (0, 0) to (1, 0) becomes
        // (1, 0). Neighbours run along a shared side in opposite directions but get the same sum,
        // so Distinct merges them.
        var borders = map
            .Regions.SelectMany(map.Outlines)
            .SelectMany(loop => loop.Zip(loop.Skip(1), (a, b) => (a.X + b.X, a.Y + b.Y, "|")));
        // Cell middles are odd in both coordinates, sides in just one, so the two cannot collide.
        var ends =
            from region in new[] { RegionMap.StartId, RegionMap.GoalId }
            from cell in map.CellsOf(region)
            select (2 * map.Grid.Column(cell) + 1, 2 * map.Grid.Row(cell) + 1, $"{region}");
        return Forms.OfCells(borders.Distinct().Concat(ends));
    }
}
