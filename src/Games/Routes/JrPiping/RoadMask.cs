namespace Games.JrPiping;

/// <summary>The openings of a road as bits: 1 left, 2 up, 4 right, 8 down.</summary>
public static class RoadMask
{
    public const string DeadEnd = "one_way";

    /// <summary>What each picture shows after 0, 1, 2 and 3 quarter turns counter-clockwise.</summary>
    private static readonly int[] OneWayArray = [1, 8, 4, 2],
        TwoWayCurveArray = [9, 12, 6, 3],
        TwoWayStraightArray = [5, 10];

    private static readonly (string Shape, int[] Masks)[] Shapes =
    [
        (DeadEnd, OneWayArray),
        ("curve", TwoWayCurveArray),
        ("straight", TwoWayStraightArray),
    ];

    /// <summary>Curves and straights: all that a panel can have.</summary>
    public static IReadOnlyList<int> TwoWays { get; } = [.. TwoWayCurveArray, .. TwoWayStraightArray];

    public static int Of(Direction side) =>
        side switch
        {
            Direction.Left => 1,
            Direction.Up => 2,
            Direction.Right => 4,
            _ => 8,
        };

    public static IEnumerable<Direction> Sides(int mask) => Ways.All.Where(side => (mask & Of(side)) != 0);

    /// <summary>What is left of a road's openings when the car has come in, heading so.</summary>
    public static int EnterPlayer(int mask, Direction heading) => mask & ~Of(heading.Opposite());

    /// <returns>The one opening that is left; null when there is none, or a choice.</returns>
    public static Direction? DirectionWhenExitPlayer(int mask) => Sides(mask).ToList() is [var only] ? only : null;

    /// <returns>Null for a mask that is no road.</returns>
    public static (string Shape, int Degrees)? Look(int mask)
    {
        foreach (var (shape, masks) in Shapes)
        {
            if (Array.IndexOf(masks, mask) is var turns and >= 0)
                return (shape, turns * 90);
        }
        return null;
    }
}
