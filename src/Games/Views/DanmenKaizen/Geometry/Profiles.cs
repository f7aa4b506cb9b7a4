/*
 * Builds each figure anew on every read, so a caller may change the array it gets; corners run
 * counter-clockwise, as FlatShapes.Triangulate needs.
 */
using static Games.DanmenKaizen.FlatShapes;

namespace Games.DanmenKaizen;

/// <summary>Figures that are both a solid's profile and an answer's picture; each fills a square from -1 to 1.</summary>
public static class Profiles
{
    private const float Arm = 0.4f;

    public static Vector2[] Square => Points(-1, -1, 1, -1, 1, 1, -1, 1);
    public static Vector2[] House => Points(-1, -1, 1, -1, 1, 0.1f, 0, 1, -1, 0.1f);
    public static Vector2[] Step => Points(-1, -1, 1, -1, 1, 0, 0, 0, 0, 1, -1, 1);
    public static Vector2[] Podium => Points(-1, -1, 1, -1, 1, 0, Arm, 0, Arm, 1, -Arm, 1, -Arm, 0, -1, 0);
    public static Vector2[] Trough => Points(-1, -1, 1, -1, 1, 1, Arm, 1, Arm, 0, -Arm, 0, -Arm, 1, -1, 1);

    /// <summary>
    /// Each quarter gives three of the twelve corners. The first ends at (1, 0.4), and the next
    /// starts with (0.4, -0.4) turned to (0.4, 0.4).
    /// </summary>
    public static Vector2[] Cross =>
        [
            .. from quarter in Enumerable.Range(0, 4)
            from point in Points(Arm, -Arm, 1, -Arm, 1, Arm)
            select Turned(point, quarter),
        ];

    private static Vector2 Turned(Vector2 point, int quarters) =>
        quarters == 0 ? point : Turned(new Vector2(-point.Y, point.X), quarters - 1);
}
