namespace Games.Piping;

/// <summary>How a piece of track lies.</summary>
public enum Angle
{
    curvTopLeft,
    curvLeftBottom,
    curvBottomRight,
    curvRightTop,
    vertical,
    horizontal,

    /// <summary>Passed straight through, once by each train.</summary>
    cross,

    /// <summary>A crossing that one train may pass in both directions.</summary>
    crossTwice,
}

public static class Angles
{
    public static bool IsCurve(this Angle angle) => angle < Angle.vertical;

    public static bool IsCross(this Angle angle) => angle >= Angle.cross;

    /// <summary>After one tap: a quarter turn clockwise.</summary>
    public static Angle Turned(this Angle angle) =>
        angle switch
        {
            Angle.curvTopLeft => Angle.curvRightTop,
            Angle.curvRightTop => Angle.curvBottomRight,
            Angle.curvBottomRight => Angle.curvLeftBottom,
            Angle.curvLeftBottom => Angle.curvTopLeft,
            Angle.vertical => Angle.horizontal,
            Angle.horizontal => Angle.vertical,
            _ => angle,
        };

    /// <returns>Where a train that comes in this way heads on, or null when the piece does not let it in.</returns>
    public static Direction? Leads(this Angle angle, Direction heading) =>
        (angle, heading) switch
        {
            (Angle.cross or Angle.crossTwice, _) => heading,
            (Angle.vertical, Direction.Up or Direction.Down) or (Angle.horizontal, Direction.Left or Direction.Right) => heading,
            (Angle.curvTopLeft, Direction.Right) or (Angle.curvRightTop, Direction.Left) => Direction.Up,
            (Angle.curvLeftBottom, Direction.Right) or (Angle.curvBottomRight, Direction.Left) => Direction.Down,
            (Angle.curvTopLeft, Direction.Down) or (Angle.curvLeftBottom, Direction.Up) => Direction.Left,
            (Angle.curvRightTop, Direction.Down) or (Angle.curvBottomRight, Direction.Up) => Direction.Right,
            _ => null,
        };

    /// <summary>Their initials, as in "UL".</summary>
    public static string OpenSides(this Angle angle) =>
        string.Concat(Ways.All.Where(side => angle.Leads(side.Opposite()) is not null).Select(side => $"{side}"[0]));

    /// <summary>The turn of its picture, counter-clockwise.</summary>
    public static int Degrees(this Angle angle) =>
        angle switch
        {
            Angle.curvLeftBottom or Angle.vertical or Angle.cross or Angle.crossTwice => 0,
            Angle.curvBottomRight or Angle.horizontal => 90,
            Angle.curvRightTop => 180,
            _ => 270,
        };
}
