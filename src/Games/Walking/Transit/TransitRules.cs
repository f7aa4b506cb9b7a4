/*
 * Judges transit questions and reduces them to a form. Check reports routes that cross and places
 * that no route touches, while Form describes the start, the places and the routes as named points
 * for Forms.OfCells. Both read the board first, so a map that cannot be read throws there and
 * yields no report.
 */
namespace Games.Transit;

public sealed class TransitRules : BoardRules<int>
{
    public override string Qtype => "transit";

    public override TransitBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // A route is also compared with itself, which does no harm: its ends lie on its own line,
        // so Side gives 0.
        if (board.Routes.Any(one => board.Routes.Any(other => Cross(one, other, board.Grid))))
            yield return "has routes that cross, which are hard to follow";
        if (board.Places.Keys.Except(board.Routes.SelectMany(route => new[] { route.From, route.To })).Any())
            yield return "has a place without a route";
    }

    /// <summary>A route is two points, a third of the way from each of its ends.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        var grid = board.Grid;
        (int, int, string) Near(int end, int other, string what) =>
            (2 * grid.Column(end) + grid.Column(other), 2 * grid.Row(end) + grid.Row(other), what);
        // Near skips the division by three to stay in whole numbers. A route from column 0 to
        // column 3 gives 3 and 6, which are columns 1 and 2 in thirds, and a place in column 2
        // gives 6.
        return Forms.OfCells([
            Near(board.Player, board.Player, "start"),
            .. board.Places.Select(place => Near(place.Key, place.Key, $"{place.Value}")),
            .. board.Routes.Select(route => Near(route.From, route.To, $"{route.RouteType}")),
            .. board.Routes.Select(route => Near(route.To, route.From, $"{route.RouteType}")),
        ]);
    }

    /// <summary>Whether two routes meet anywhere but at a place.</summary>
    private static bool Cross(Route one, Route other, CellGrid grid)
    {
        (int X, int Y) Way(int from, int to) => (grid.Column(to) - grid.Column(from), grid.Row(to) - grid.Row(from));
        // The sign of the cross product: 1 and -1 are the two sides of the route's line, 0 is on
        // it.
        int Side(Route route, int cell)
        {
            var (along, across) = (Way(route.From, route.To), Way(route.From, cell));
            return Math.Sign(along.X * across.Y - along.Y * across.X);
        }
        // Each route must have the other's ends on opposite sides. The diagonals (0,0) to (2,2)
        // and (2,0) to (0,2) give -1 both times and cross. Routes that share an end give 0 and do
        // not.
        return Side(one, other.From) * Side(one, other.To) < 0 && Side(other, one.From) * Side(other, one.To) < 0;
    }
}
