namespace Games.FlightNumber;

/// <summary>Planes that each fly straight ahead for as many cells as their number. A move turns the plane on a cell clockwise.</summary>
public sealed class FlightNumberBoard : Board<int>
{
    public const int LeastNumber = 2,
        MostNumber = 6;

    /// <summary>The letters of the <see cref="Headings"/>.</summary>
    public const string Letters = "urdl";

    private readonly int[] numbers;
    private int[] angles;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FlightNumberBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("board"));
        Grid = codes.Grid;
        numbers = [.. Grid.Cells.Select(cell => ReadNumber(codes[cell]))];
        angles = [.. Grid.Cells.Select(cell => Math.Max(0, Letters.IndexOf(codes[cell][0])))];
        Planes = [.. Grid.Cells.Where(cell => numbers[cell] > 0)];
        if (Planes.Count == 0)
            throw new FormatException("The board has no plane.");
    }

    /// <summary>By quarter turns clockwise.</summary>
    public static IReadOnlyList<Direction> Headings { get; } = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    public CellGrid Grid { get; }

    /// <summary>Their cells, in reading order.</summary>
    public IReadOnlyList<int> Planes { get; }

    /// <summary>All planes can fly.</summary>
    public override bool IsSolved => Planes.All(CorrectCheck);

    public override string Key => string.Concat(Planes.Select(Angle));

    /// <returns>0 for an empty cell.</returns>
    public int Number(int cell) => numbers[cell];

    public int Angle(int plane) => angles[plane];

    /// <summary>The cells that a plane flies over. The edge or another plane cuts the route short.</summary>
    /// <param name="turns">After so many more taps.</param>
    public List<int> MakeRoute(int plane, int turns = 0)
    {
        var heading = Headings[(angles[plane] + turns) % Headings.Count];
        var route = new List<int>();
        for (var at = plane; route.Count < numbers[plane] && Grid.Next(at, heading) is { } next && numbers[next] == 0; at = next)
            route.Add(next);
        return route;
    }

    /// <summary>The cells that lie on more than one route of these planes.</summary>
    public HashSet<int> Overlapped(IEnumerable<int> planes) =>
        [
            .. planes
                .SelectMany(plane => MakeRoute(plane))
                .CountBy(cell => cell)
                .Where(use => use.Value > 1)
                .Select(use => use.Key),
        ];

    /// <summary>Its route has its full length and meets no other.</summary>
    public bool CorrectCheck(int plane) =>
        MakeRoute(plane) is var route && route.Count == numbers[plane] && !Overlapped(Planes).Overlaps(route);

    public override IEnumerable<int> Moves() => Planes;

    public override bool Apply(int cell)
    {
        if (numbers[cell] == 0)
            return false;
        angles[cell] = (angles[cell] + 1) % Headings.Count;
        return true;
    }

    public override FlightNumberBoard Copy()
    {
        var copy = (FlightNumberBoard)MemberwiseClone();
        copy.angles = [.. angles];
        return copy;
    }

    public override IReadOnlyList<int>? Solve(int limit = 200_000) => new FlightPlanner(this).FewestTaps;

    private static int ReadNumber(string code)
    {
        if (code.Contains('0'))
            return 0;
        var number = code.Length == 0 ? 0 : code[Math.Min(1, code.Length - 1)] - '0';
        return number is >= LeastNumber and <= MostNumber
            ? number
            : throw new FormatException($"\"{code}\" is no plane with a number from {LeastNumber} to {MostNumber}.");
    }
}
