namespace Games.ShortCut;

/// <summary>A move is the number of the tapped point.</summary>
public sealed class ShortCutRules : GameRules
{
    /// <summary>The next best route is longer by so many cells and by this share, or no eye could tell.</summary>
    private const float LeastLead = 0.5f,
        LeastShare = 0.08f;

    /// <summary>From this difficulty number on, neither the road that points at the goal nor the fewest stones tell the right route.</summary>
    private const int TrapsFrom = 15;

    public override string Qtype => "shortcut";

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var map = new ShortCutQuestion(question);
        if (!CanBeDrawn(map, map.routeCoord))
            return null;
        // Each rival counts the more, the nearer it comes to the shortest.
        var routes = new RoadNet(map).Routes();
        var doubt = routes.Sum(route => Math.Pow(routes[0].Length / route.Length, 6));
        return new(Taps(map.routeCoord), map.routeCoord.Count * Math.Log2(1 + doubt));
    }

    public override IReadOnlyList<string> Miss(JsonMap question) => Taps(new ShortCutQuestion(question).delayedRouteCoord);

    public override int? PossibleAnswers(JsonMap question) =>
        Math.Max(2, new RoadNet(new ShortCutQuestion(question)).Routes().Count);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var map = new ShortCutQuestion(question);
        var routes = new RoadNet(map).Routes();
        int Frames(IReadOnlyList<int> route) => new ShortCutPath(map, route).CountFrames();
        if (!routes[0].Points.SequenceEqual(map.routeCoord))
            yield return "has a shorter way than its route";
        else if (routes is [var best, var next, ..] && next.Length - best.Length < MathF.Max(LeastLead, best.Length * LeastShare))
            yield return "has a way that is hardly longer than its route";
        else if (routes.Skip(1).Any(other => Frames(other.Points) <= Frames(map.routeCoord)))
            yield return "has a longer way that wins the race";
        if (!CanBeDrawn(map, map.delayedRouteCoord) || map.delayedRouteCoord.SequenceEqual(map.routeCoord))
            yield return "has no detour from home to the goal";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        if (number < TrapsFrom)
            yield break;
        var map = new ShortCutQuestion(question);
        var net = new RoadNet(map);
        if (net.HeadsForTheGoal(map.routeCoord))
            yield return "falls to heading for the goal";
        if (net.Routes().Skip(1).All(other => other.Points.Count > map.routeCoord.Count))
            yield return "falls to counting the stones";
    }

    /// <summary>The roads, and the two ends as a road of their own kind: walking back makes no new puzzle.</summary>
    public override string Form(JsonMap question)
    {
        var map = new ShortCutQuestion(question);
        var grid = map.Grid;
        IEnumerable<(int X, int Y, string What)> Part((int From, int To) road, string what)
        {
            var (from, to) = (
                (X: grid.Column(road.From), Y: grid.Row(road.From)),
                (X: grid.Column(road.To), Y: grid.Row(road.To))
            );
            // Marks at a third and at two thirds of the way tell a road's place and slant in any pose.
            return [(2 * from.X + to.X, 2 * from.Y + to.Y, what), (from.X + 2 * to.X, from.Y + 2 * to.Y, what)];
        }
        return Forms.OfCells([.. map.Roads.SelectMany(road => Part(road, "road")), .. Part((map.Home, map.Goal), "ends")]);
    }

    private static bool CanBeDrawn(ShortCutQuestion map, IReadOnlyList<int> route)
    {
        var board = new ShortCutBoard(map);
        return route is [var first, ..] && first == map.Home && route.Skip(1).All(board.SelectNode) && board.IsAtGoal;
    }

    private static List<string> Taps(IReadOnlyList<int> route) => [.. route.Skip(1).Select(point => $"{point}")];
}
