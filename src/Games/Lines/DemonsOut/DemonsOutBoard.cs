using Games.Kit.Dots;

namespace Games.DemonsOut;

/// <summary>What stands on the field, and the judge of the fences between its posts.</summary>
public sealed class DemonsOutBoard
{
    /// <summary>So far an animal's circle must reach into the loop. For a villain a touch is enough.</summary>
    public const float AnimalDepth = 23;

    /// <summary>A post's width as a share of the spacing that the pen reckons with.</summary>
    private const float PostShare = 0.66f;

    private readonly List<TileTypes> tiles;

    /// <exception cref="FormatException">A cell is no code, the size is unknown, or there is no merge point.</exception>
    public DemonsOutBoard(IReadOnlyList<string> board)
        : this(FieldSize.Of(board.Count), board.SelectMany(row => row.Split(',')).Select(ReadCell).Where(Enum.IsDefined))
    {
        if (MergePoints.Count == 0)
            throw new FormatException("The field has no merge point.");
    }

    /// <param name="cells">They fill the field row by row.</param>
    public DemonsOutBoard(FieldSize size, IEnumerable<TileTypes> cells)
    {
        Size = size;
        tiles = [.. cells];
        Posts = With(TileTypes.Post);
        listAnimals = With(TileTypes.Animal, TileTypes.MergePointAndAnimal);
        listVillains = With(TileTypes.Villain);
        MergePoints = With(TileTypes.MergePoint, TileTypes.MergePointAndAnimal);
        Map = new DotMap(Posts.ToDictionary(post => post, At), [], size.PostSize / PostShare);
    }

    public FieldSize Size { get; }
    public DotMap Map { get; }

    /// <summary>In reading order, like the other lists.</summary>
    public List<Dot> Posts { get; }
    public List<Dot> listAnimals { get; }
    public List<Dot> listVillains { get; }
    public List<Dot> MergePoints { get; }

    /// <summary>The fences from each corner to the next, and back to the first.</summary>
    public static List<DotLine> Around(IReadOnlyList<Dot> corners) =>
        [.. corners.Select((corner, i) => new DotLine(corner, corners[(i + 1) % corners.Count]))];

    public Vector2 At(Dot dot) => Size.Cells.At(dot.X, dot.Y);

    /// <summary>A creature stands right on the way between two posts.</summary>
    public bool IsCollinear(Dot one, Dot other) =>
        listAnimals
            .Concat(listVillains)
            .Select(At)
            .Any(place =>
                DemonsOutUtils.IsInsideLine(At(one), At(other), place) && DemonsOutUtils.IsCollinear(At(one), At(other), place)
            );

    /// <summary>They meet, and not at a post that they share.</summary>
    public bool Cross(DotLine one, DotLine other) =>
        !one.Touches(other.A)
        && !one.Touches(other.B)
        && DemonsOutUtils.FindIntersection((At(one.A), At(one.B)), (At(other.A), At(other.B))) is not null;

    /// <summary>The fences make exactly one closed loop, which doesn't cross itself.</summary>
    public bool IsValidInput(IReadOnlyCollection<DotLine> fences) =>
        fences.Count > 0
        && ConnectionCounts(fences).Values.All(count => count == 2)
        && Stroke.Reachable(fences.First().A, fences).Count == fences.Count
        && !fences.Any(one => fences.Any(other => Cross(one, other)));

    public bool IsAnswerCorrect(IReadOnlyCollection<DotLine> fences) =>
        IsValidInput(fences) && FencedIn(fences).SetEquals(listAnimals);

    /// <summary>The creatures that count as inside a valid loop.</summary>
    public HashSet<Dot> FencedIn(IReadOnlyCollection<DotLine> fences)
    {
        var depth = Depths(fences);
        return
        [
            .. listAnimals.Where(animal => depth(animal) + Size.Radius >= AnimalDepth),
            .. listVillains.Where(villain => depth(villain) + Size.Radius >= 0),
        ];
    }

    /// <summary>How far a place lies inside a valid loop; below 0 outside it.</summary>
    public Func<Dot, float> Depths(IReadOnlyCollection<DotLine> fences)
    {
        var loop = new Contour(Stroke.Fewest(fences)[0].Skip(1).Select(At));
        return dot => fences.Min(fence => Map.Distance(At(dot), fence)) * (loop.Contains(At(dot)) ? 1 : -1);
    }

    /// <summary>The one fence too many: it hangs from a loop that is right, or cuts across it.</summary>
    public (DotLine Fence, EraserTutorialType Type)? FindExcessLine(IReadOnlyCollection<DotLine> fences)
    {
        var counts = ConnectionCounts(fences);
        var looseEnds = Posts.FindAll(post => counts.GetValueOrDefault(post) == 1);
        var forks = Posts.FindAll(post => counts.GetValueOrDefault(post) > 2);
        (DotLine Fence, EraserTutorialType Type)? suspect = (looseEnds, forks) switch
        {
            ([var end], _) => (fences.First(fence => fence.Touches(end)), EraserTutorialType.B),
            (_, [var one, var other]) => (new DotLine(one, other), EraserTutorialType.A),
            _ => null,
        };
        return suspect is { } excess && IsAnswerCorrect([.. fences.Except([excess.Fence])]) ? suspect : null;
    }

    private static Dictionary<Dot, int> ConnectionCounts(IEnumerable<DotLine> fences) =>
        fences.SelectMany(fence => fence.Ends).CountBy(post => post).ToDictionary();

    private static TileTypes ReadCell(string code) =>
        Enum.TryParse<TileTypes>(code, out var type) ? type : throw new FormatException($"\"{code}\" is no cell of a field.");

    private List<Dot> With(params TileTypes[] types) =>
        [
            .. Enumerable
                .Range(0, tiles.Count)
                .Where(cell => types.Contains(tiles[cell]))
                .Select(cell => new Dot(cell % Size.Cells.Columns, cell / Size.Cells.Columns)),
        ];
}
