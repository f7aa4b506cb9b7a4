using Games.Kit.Paths;

namespace Games.YubiTabi;

/// <summary>Wide roads through a meadow, measured from its middle, y up. The first leads from the walker to the goal; the others branch off.</summary>
public sealed class RoadMaze
{
    public const float SpeedLimit = 225,
        WalkerSize = 140,
        GoalSize = 180;

    public static readonly Vector2 Size = new(1500, 660);

    /// <summary>The middle of the walker's picture, seen from its feet.</summary>
    public static readonly Vector2 ImageOffset = new(0, 25);

    private const int Samples = 15,
        CornerCuts = 3;

    /// <exception cref="FormatException">There is no road.</exception>
    public RoadMaze(JsonMap recipe)
    {
        Width = recipe.Int("width");
        var roads = recipe.Texts("roads").ConvertAll(Polyline.Parse);
        if (Width <= 0 || roads.Count == 0 || roads.Exists(road => road.Length < 2))
            throw new FormatException("A maze needs roads and their width.");
        var forks = roads.Skip(1).Select(side => side[0]).ToHashSet();
        Roads = roads.ConvertAll(road => RoundedBetween(road, forks));
    }

    public float Width { get; }
    public IReadOnlyList<Vector2[]> Roads { get; }
    public Vector2 Start => Roads[0][0];
    public Vector2 Goal => Roads[0][^1];

    /// <summary>Where a finger leads the walker to the goal.</summary>
    public Vector2[] Way => Polyline.Paced(Roads[0], 25);

    public static string NameOf(int mazeNum) => $"maze_{mazeNum}";

    /// <exception cref="FormatException">The question names no maze that there is.</exception>
    public static RoadMaze Of(JsonMap question) =>
        new(Recipes.Named(NameOf(question.Int("maze", -1)), question, typeof(RoadMaze)));

    public static bool CheckDist(Vector2 walker, Vector2 target) => Vector2.Distance(walker, target) < SpeedLimit;

    /// <summary>The corners and the middles of the sides of the walker's body.</summary>
    public static IEnumerable<Vector2> GetCorners(Vector2 walker) =>
        new Vector2[] { new(1, 1), new(1, -1), new(-1, 1), new(-1, -1), new(0, 1), new(0, -1), new(1, 0), new(-1, 0) }.Select(
            side => walker + ImageOffset + side * new Vector2(0.2f, 0.5f) * WalkerSize
        );

    public float DistanceToRoad(Vector2 point) => Roads.Min(road => Polyline.Distance(point, road)) - Width / 2;

    /// <returns>How far the walker gets toward the finger on the road, and whether that is all the way.</returns>
    public (Vector2 Target, bool RayFlag) GetNextMovePos(Vector2 walker, Vector2 finger)
    {
        Vector2 Sample(int i) => Vector2.Lerp(walker, finger, (float)i / Samples);
        for (var i = 1; i <= Samples; i++)
            if (DistanceToRoad(Sample(i)) > 0)
                return (Sample(i - 1), false);
        return (finger, true);
    }

    public bool CheckGoal(Vector2 walker) => GetCorners(walker).Any(CheckWithinGoal);

    public bool CheckWithinGoal(Vector2 point) =>
        new Area(new Vector2(-0.4f, -0.25f), new Vector2(0.4f, 0.45f)).Contains((point - Goal) / GoalSize);

    /// <summary>A corner at which another road leaves stays as it is, so that the two meet squarely.</summary>
    private static Vector2[] RoundedBetween(Vector2[] road, HashSet<Vector2> forks)
    {
        List<Vector2> line = [road[0]];
        var from = 0;
        for (var to = 1; to < road.Length; to++)
        {
            if (to < road.Length - 1 && !forks.Contains(road[to]))
                continue;
            line.AddRange(Polyline.Rounded(road[from..(to + 1)], CornerCuts).Skip(1));
            from = to;
        }
        return [.. line];
    }
}
