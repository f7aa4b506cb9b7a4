/*
 * Reads a map of places and routes from two lists of numbers and keeps the rules for travelling on
 * it. The constructor cuts the written square down to the grid, sorts its pieces into places and
 * routes, checks them, and builds trips, which lists the cells that can be reached from each cell.
 * Moves and Apply both go by trips, and Player is all that a move changes.
 */
namespace Games.Transit;

/// <summary>
/// The names count: Place derives its picture and sound names from them, and TransitRules writes
/// them into a question's form.
/// </summary>
public enum PlaceType
{
    Car,
    Ship,
    Train,
    Goal,
}

/// <summary>
/// The order counts: TransitController draws the routes sorted by it, rivers first. It also takes
/// their pictures by name.
/// </summary>
public enum RouteType
{
    River,
    Road,
    Traintrack,
}

/// <summary>Joins the places on two cells.</summary>
public readonly record struct Route(int From, int To, RouteType RouteType);

/// <summary>
/// Places joined by roads, rivers and tracks. The vehicle is of the kind of the place it stands at and takes only routes of its own medium.
/// A move is a tap on a place, named by its cell's number.
/// </summary>
public sealed class TransitBoard : Board<int>
{
    /// <summary>
    /// A place code from FirstStartCode up also marks the start: 1 is a car that waits, 10 a car
    /// with the player.
    /// </summary>
    private const int GoalCode = 5,
        FirstStartCode = 10,
        NoDirection = -1;

    private static readonly Dictionary<int, PlaceType> PlaceCodes = new()
    {
        [1] = PlaceType.Car,
        [2] = PlaceType.Ship,
        [8] = PlaceType.Train,
        [GoalCode] = PlaceType.Goal,
        [10] = PlaceType.Car,
        [20] = PlaceType.Ship,
        [80] = PlaceType.Train,
    };

    private static readonly Dictionary<int, (RouteType Type, bool Long)> RouteCodes = new()
    {
        [3] = (RouteType.River, false),
        [4] = (RouteType.Road, false),
        [9] = (RouteType.Traintrack, false),
        [6] = (RouteType.River, true),
        [7] = (RouteType.Road, true),
        [90] = (RouteType.Traintrack, true),
    };

    private readonly Dictionary<int, PlaceType> places = [];
    private readonly List<Route> routes = [];
    private readonly ILookup<int, int> trips;

    /// <exception cref="FormatException">The map cannot be read.</exception>
    public TransitBoard(JsonMap question)
    {
        var (mono, hoko) = (question.Ints("mono"), question.Ints("hoko"));
        // The map is written on a square, and ends with the goal's column and row.
        var side = (int)Math.Sqrt(mono.Count);
        // With 38 numbers side is 6 and the first 36 are the map. The two behind them are kept
        // out, since a goal column or row of 5 would pass for GoalCode.
        var goal = mono.GetRange(0, side * side).LastIndexOf(GoalCode);
        if (goal < 0)
            throw new FormatException("The map has no goal.");
        // The goal is the grid's bottom right corner. At index 14 with side 6 it has column 2 and
        // row 2, which gives a grid of 3 by 3, and what lies beyond is not read.
        Grid = new CellGrid(goal % side + 1, goal / side + 1);
        foreach (var cell in Grid.Cells)
        {
            // Grid cells are numbered by the grid's width, the lists by side: cell 4 of a 3 by 3
            // grid is number 1 * 6 + 1 = 7 on a side of 6.
            var written = Grid.Row(cell) * side + Grid.Column(cell);
            ReadPiece(cell, mono[written], written < hoko.Count ? hoko[written] : NoDirection);
        }
        if (Player < 0)
            throw new FormatException("The map has no start.");
        // Checked before trips is built, because the lookup of places[route.From] there would
        // throw on a missing place.
        if (routes.Exists(route => !places.ContainsKey(route.From) || !places.ContainsKey(route.To)))
            throw new FormatException("A route ends at no place.");
        // Each route is entered in both directions and kept where it suits the place it leaves. A
        // road between a car and a ship leads from the car to the ship but not back. The goal has
        // no medium, so no trip leaves it.
        trips = routes
            .Concat(routes.Select(route => route with { From = route.To, To = route.From }))
            .Where(route => MediumOf(places[route.From]) == route.RouteType)
            .ToLookup(route => route.From, route => route.To);
    }

    /// <summary>By direction code: from a route's cell to one of its ends; the other lies opposite.</summary>
    public static IReadOnlyList<(int X, int Y)> Reaches { get; } =
    [(1, 0), (0, 1), (-1, 1), (1, 1), (-2, 1), (2, 1), (1, 2), (-1, 2)];

    public CellGrid Grid { get; }
    public IReadOnlyDictionary<int, PlaceType> Places => places;
    public IReadOnlyList<Route> Routes => routes;
    public int Player { get; private set; } = -1;

    public override bool IsSolved => Places[Player] == PlaceType.Goal;

    public override string Key => $"{Player}";

    public static RouteType? MediumOf(PlaceType place) =>
        place switch
        {
            PlaceType.Car => RouteType.Road,
            PlaceType.Ship => RouteType.River,
            PlaceType.Train => RouteType.Traintrack,
            _ => null,
        };

    /// <summary>
    /// Looks PlaceCodes up backwards: a car gives 10 as the start and 1 otherwise. The goal has no
    /// start code, so asking for one throws.
    /// </summary>
    public static int CodeOf(PlaceType place, bool isStart) =>
        PlaceCodes.First(code => code.Value == place && code.Key >= FirstStartCode == isStart).Key;

    public static int CodeOf(RouteType route, bool isLong) => RouteCodes.First(code => code.Value == (route, isLong)).Key;

    /// <summary>
    /// A lookup gives an empty sequence for a missing key, so a cell without trips simply has no
    /// moves.
    /// </summary>
    public override IEnumerable<int> Moves() => trips[Player];

    public override bool Apply(int move)
    {
        if (!trips[Player].Contains(move))
            return false;
        Player = move;
        return true;
    }

    /// <summary>
    /// A shallow copy is enough, because the shared places, routes and trips do not change after
    /// construction and Player is a plain value.
    /// </summary>
    public override TransitBoard Copy() => (TransitBoard)MemberwiseClone();

    private void ReadPiece(int cell, int code, int rotation)
    {
        if (PlaceCodes.TryGetValue(code, out var place))
        {
            places[cell] = place;
            if (code >= FirstStartCode)
                Player = cell;
        }
        else if (RouteCodes.TryGetValue(code, out var route))
            routes.Add(ReadRoute(cell, route.Type, route.Long, rotation));
        else if (code != 0)
            throw new FormatException($"{code} is no piece of a map.");
    }

    private Route ReadRoute(int cell, RouteType type, bool isLong, int rotation)
    {
        if (rotation < 0 || rotation >= Reaches.Count)
            throw new FormatException("A route has no direction.");
        var (x, y) = Reaches[rotation];
        var isSlanted = x != 0 && y != 0;
        // The step in cell numbers from the middle to one end. With 5 columns, direction 1 gives
        // 5, or 10 when long, and direction 3 gives 6 either way. Cell 12 with step 6 joins cells
        // 6 and 18.
        var reach = (y * Grid.Columns + x) * (isLong && !isSlanted ? 2 : 1);
        return new Route(cell - reach, cell + reach, type);
    }
}
