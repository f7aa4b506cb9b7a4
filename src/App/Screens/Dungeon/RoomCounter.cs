namespace Brelvox.UI.Dungeon;

/// <summary>So many rooms of so many: a large number, the slash and a smaller number, side by side around the origin.</summary>
public sealed class RoomCounter
{
    private const float SmallZoom = 0.68f;

    public RoomCounter(Node parent, float zoom, Vector2 at = default)
    {
        Node = new Node("counter", parent) { Anchored = at, Zoom = zoom };
        Left = new Node("count", Node) { X = 10 };
        Right = new Node("total", Node) { Anchored = new Vector2(10, -28), Zoom = SmallZoom };
        ScoreNumber = new DungeonNumber(Left);
        ScoreNumber.Node.Pivot = new Vector2(1, 0.5f);
        Slash = new DungeonNumberSlash(Right, new Vector2(62, 0));
        TotalNumber = new DungeonNumber(Right, new Vector2(118, 0));
        TotalNumber.Node.Pivot = new Vector2(0, 0.5f);
    }

    public Node Node { get; }

    /// <summary>Holds the count.</summary>
    public Node Left { get; }

    /// <summary>Holds the slash and the total.</summary>
    public Node Right { get; }
    public DungeonNumber ScoreNumber { get; }
    public DungeonNumberSlash Slash { get; }
    public DungeonNumber TotalNumber { get; }

    /// <summary>Lays a pale plate below it, on which the dark colours can be read.</summary>
    public Node AddPlate(Node parent)
    {
        var plate = PlayLook
            .Pill(parent, Make.Ink, new Vector2(690, 236) * Node.Zoom, Node.Anchored + new Vector2(24, 0) * Node.Zoom)
            .Node;
        PlayLook.Pill(plate, Colour.Hex("#fff3d2"), plate.Size - new Vector2(10));
        return plate;
    }

    /// <summary>In gold when the count has reached the total.</summary>
    public void Show(int count, int total, ColorName color)
    {
        ScoreNumber.SetNumbers($"{count}", color, count == total);
        Slash.SetColor(color, count == total);
        TotalNumber.SetNumbers($"{total}", color, count == total);
    }
}
