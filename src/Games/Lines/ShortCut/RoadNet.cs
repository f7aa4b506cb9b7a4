namespace Games.ShortCut;

/// <param name="Length">In cells.</param>
public sealed record RoadRoute(IReadOnlyList<int> Points, float Length);

/// <summary>Measures the ways through a net of roads.</summary>
public sealed class RoadNet(CellGrid grid, Func<int, IEnumerable<int>> connected, int home, int goal)
{
    /// <summary>A route more than so many times as long as the shortest fools nobody.</summary>
    private const float Plausible = 1.75f;

    private readonly CellField cells = new(grid.Columns, grid.Rows, 1);

    public RoadNet(ShortCutQuestion question)
        : this(question.Grid, question.ConnectedNodes, question.Home, question.Goal) { }

    /// <summary>The routes that a child might take for the shortest, which is the first.</summary>
    public List<RoadRoute> Routes()
    {
        var routes = new List<RoadRoute>();
        var shortest = float.PositiveInfinity;
        List<int> trail = [home];
        Follow(0);
        return [.. routes.Where(route => route.Length <= shortest * Plausible).OrderBy(route => route.Length)];

        void Follow(float length)
        {
            var end = trail[^1];
            if (length + Distance(end, goal) > shortest * Plausible)
                return;
            if (end == goal)
            {
                routes.Add(new([.. trail], length));
                shortest = MathF.Min(shortest, length);
                return;
            }
            foreach (var next in connected(end).Except(trail).OrderBy(next => Distance(next, goal)).ToList())
            {
                trail.Add(next);
                Follow(length + Distance(end, next));
                trail.RemoveAt(trail.Count - 1);
            }
        }
    }

    /// <summary>Whether this is the route of somebody who always takes the road that points most nearly at the goal.</summary>
    public bool HeadsForTheGoal(IReadOnlyList<int> route) =>
        route
            .SkipLast(1)
            .Index()
            .All(at => route[at.Index + 1] == connected(at.Item).Except(route.Take(at.Index)).MaxBy(next => Aim(at.Item, next)));

    private float Aim(int from, int to) =>
        Vector2.Dot(Vector2.Normalize(cells.At(to) - cells.At(from)), cells.At(goal) - cells.At(from));

    private float Distance(int from, int to) => Vector2.Distance(cells.At(from), cells.At(to));
}
