using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Kit.Paths;
using Games.ShortCut;
using Road = (int From, int To);

namespace Brelvox.Questions.Lines;

/// <param name="Loops">How many more roads there are than it takes to join all points.</param>
/// <param name="Lead">By how many hundredths every other route is longer than the best at least, and one that shares no stone with it at most.</param>
public sealed record RoadRecipe(int Columns, int Rows, int Points, int Loops, Range Lead);

/// <summary>Scatters points, joins them by roads that neither cross nor crowd each other, and takes roads away until only a few loops are left.</summary>
public sealed class ShortCutMaker() : BoardMaker<RoadRecipe>(new ShortCutRules())
{
    /// <summary>In cells: the longest road, and how far a road keeps from the points that it passes.</summary>
    private const float LongestRoad = 3.2f,
        Clearance = 0.6f;

    /// <summary>The fox's detour is at least so many times as long as the shortest way.</summary>
    private const float ClearlyLonger = 1.15f;

    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<RoadRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 2, new(3, 3, 4, 1, 38..75)),
        new(2, 7, 2, 3, new(4, 3, 5, 1, 30..75)),
        new(8, 14, 2, 4, new(4, 3, 7, 2, 20..50)),
        // The same roads, but from here on without a shortcut for the eye.
        new(15, 19, 2, 4, new(4, 3, 7, 2, 20..50)),
        new(20, 34, 3, 5, new(4, 4, 9, 3, 15..35)),
        new(35, 49, 3, 6, new(5, 4, 11, 4, 12..28)),
        new(50, 66, 4, 7, new(5, 4, 13, 5, 10..24)),
        new(67, 84, 4, 8, new(6, 5, 17, 6, 8..20)),
        new(85, 100, 5, 9, new(7, 5, 21, 8, 8..18)),
    ];

    protected override JsonMap? Draw(RoadRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var cells = new CellField(grid.Columns, grid.Rows, 1);
        var points = grid.Cells.Shuffled(random).Take(recipe.Points).ToList();
        var (home, goal) = (points.MinBy(grid.Column), points.MaxBy(grid.Column));
        if (
            grid.Column(goal) - grid.Column(home) < grid.Columns - 1
            || points.Max(grid.Row) - points.Min(grid.Row) < grid.Rows - 1
        )
            return null;
        if (random.Next(3) == 0)
            (home, goal) = (goal, home);
        var roads = Join(cells, points, random);
        if (!Thin(roads, points, recipe.Points - 1 + recipe.Loops, random))
            return null;
        var routes = new RoadNet(grid, point => Neighbours(roads, point), home, goal).Routes();
        if (routes is not [var best, var second, ..])
            return null;
        float Lead(RoadRoute route) => 100 * (route.Length / best.Length - 1);
        // A rival that parts from the shortest way at home and meets it at the goal: the child has to weigh whole ways, not one corner.
        var rivals = routes.Skip(1).Where(route => route.Points.Intersect(best.Points).Count() == 2).ToList();
        var delay = rivals.Find(route => route.Length >= best.Length * ClearlyLonger);
        if (delay is null || Lead(second) < recipe.Lead.Start.Value || Lead(rivals[0]) > recipe.Lead.End.Value)
            return null;
        return Write(grid, points, roads, best, delay);
    }

    private static IEnumerable<int> Neighbours(List<Road> roads, int point) =>
        roads.Where(road => road.From == point || road.To == point).Select(road => road.From + road.To - point);

    /// <summary>All the roads that fit, short ones by preference. Each leads to a later point in reading order.</summary>
    private static List<Road> Join(CellField cells, List<int> points, Random random)
    {
        float Side(Road road, int point)
        {
            var (way, off) = (cells.At(road.To) - cells.At(road.From), cells.At(point) - cells.At(road.From));
            return Vector2.Cross(way, off);
        }
        bool Parts(Road one, Road other) => Side(one, other.From) * Side(one, other.To) < 0;
        bool IsClear(Road road) =>
            points
                .Except([road.From, road.To])
                .All(point => Polyline.Distance(cells.At(point), cells.At(road.From), cells.At(road.To)) >= Clearance);
        var possible =
            from start in points
            from end in points
            let length = Vector2.Distance(cells.At(start), cells.At(end))
            where start < end && length <= LongestRoad && IsClear((start, end))
            orderby length + 1.5 * random.NextDouble()
            select (start, end);
        var roads = new List<Road>();
        foreach (var road in possible)
            if (!roads.Exists(other => Parts(road, other) && Parts(other, road)))
                roads.Add(road);
        return roads;
    }

    /// <returns>False when that would leave a blind alley, or a point that can't be reached.</returns>
    private static bool Thin(List<Road> roads, List<int> points, int count, Random random)
    {
        int Degree(int point) => Neighbours(roads, point).Count();
        foreach (var road in roads.Shuffled(random).ToList())
            if (roads.Count > count && Degree(road.From) > 2 && Degree(road.To) > 2)
                roads.Remove(road);
        var reached = Flood.From(points[0], point => Neighbours(roads, point));
        return roads.Count == count && reached.Count == points.Count && points.All(point => Degree(point) >= 2);
    }

    private static JsonMap Write(CellGrid grid, List<int> points, List<Road> roads, RoadRoute route, RoadRoute delay)
    {
        List<object?> Table(Func<int, object?> entry, int fewerRows = 0, int fewerColumns = 0) =>
            [
                .. grid
                    .Cells.Chunk(grid.Columns)
                    .SkipLast(fewerRows)
                    .Select(row => row.SkipLast(fewerColumns).Select(entry).ToList()),
            ];
        bool IsDown(Road road) => grid.Column(road.From) == grid.Column(road.To);
        bool IsRight(Road road) => grid.Row(road.From) == grid.Row(road.To);
        long Starts(int point, Predicate<Road> kind) => roads.Exists(road => road.From == point && kind(road)) ? 1 : 0;
        long Number(RoadRoute way, int point) => way.Points.ToList().IndexOf(point) + 1;
        var across = roads.Where(road => !IsDown(road) && !IsRight(road)).Order().Index().ToList();
        List<object?> Ids(int point) =>
            [
                .. across
                    .Where(road => road.Item.From == point || road.Item.To == point)
                    .Select(road => road.Index + 1L)
                    .DefaultIfEmpty(),
            ];
        return new()
        {
            ["node"] = Table(point => points.Contains(point) ? 1L : 0L),
            ["tateLine"] = Table(point => Starts(point, IsDown), fewerRows: 1),
            ["yokoLine"] = Table(point => Starts(point, IsRight), fewerColumns: 1),
            ["across"] = Table(Ids),
            ["route"] = Table(point => Number(route, point)),
            ["delay"] = Table(point => Number(delay, point)),
        };
    }
}
