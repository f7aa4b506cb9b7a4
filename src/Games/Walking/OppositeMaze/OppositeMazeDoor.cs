namespace Games.OppositeMaze;

/// <summary>A door in the outer wall, and the light that falls through it onto the floor.</summary>
public sealed class OppositeMazeDoor : Component
{
    /// <summary>How far it stands out from the board, in cells.</summary>
    public const float Depth = 0.3f;

    private Node frame = null!;

    public static OppositeMazeDoor Create(Node parent, CellField cells, int cell, Direction side, Colour colour)
    {
        var size = new Vector2(cells.Cell);
        var door = Make.Box(parent, "door", size, cells.Side(cell, side)).Add<OppositeMazeDoor>();
        // The pictures show a door in the right wall.
        door.Node.Angle = side.Degrees();
        var light = Make.Picture(door.Node, GameArt.Get(door, "light_tint"), "light", size, new Vector2(-size.X / 2, 0));
        light.Colour = colour;
        light.FadeTo(0.6f, 1.1f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
        var frame = Make.Picture(door.Node, GameArt.Get(door, "door_tint"), "frame", size);
        frame.Colour = colour;
        door.frame = frame.Node;
        var arrow = Make.Picture(door.frame, GameArt.Get(door, "door_arrow"), "arrow", size * 0.34f, new Vector2(12, 0));
        arrow.Node.MoveXTo(24, 0.55f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps(15);
        return door;
    }

    /// <summary>Someone passes through.</summary>
    public void Flash() => frame.PunchScale(0.25f, 0.45f, 4);
}
