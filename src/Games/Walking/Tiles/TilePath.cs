namespace Games.Tiles;

/// <summary>A straight way from tile to tile. Once it can't be walked any more it is dull and thin.</summary>
public sealed class TilePath : Component
{
    private const float Outline = 5,
        UsedWidth = 0.45f;

    private RoundBox line = null!;
    private Colour normalColor,
        usedColor;

    /// <summary>It goes behind all that the parent holds.</summary>
    public static TilePath Create(Node parent, Vector2 start, Vector2 end, float width, Colour normal, Colour used)
    {
        var path = new Node("path", parent).Add<TilePath>();
        (path.normalColor, path.usedColor) = (normal, used);
        Span(path.Node, start, end, width);
        path.Node.MoveFirst();
        Make.Box(path.Node, "edge", path.Node.Size + new Vector2(2 * Outline)).Add<RoundBox>().Colour = MazeColours.Shade(
            used,
            0.5f
        );
        path.line = Make.Box(path.Node, "line", path.Node.Size).Add<RoundBox>();
        path.SetPathEnable(true);
        return path;
    }

    /// <summary>Lays an object so that its width runs from one point to the other.</summary>
    public static void Span(Node node, Vector2 start, Vector2 end, float thickness)
    {
        node.Size = new Vector2(Vector2.Distance(start, end), thickness);
        node.Anchored = (start + end) / 2;
        node.Angle = Polar.AngleBetweenTwoVectors(start, end);
    }

    public void SetPathEnable(bool enable)
    {
        line.Colour = enable ? normalColor : usedColor;
        Node.Scale = new Vector3(1, enable ? 1 : UsedWidth, 1);
    }
}
