namespace Games.Painting;

/// <summary>A cell's half of the bars to its neighbours, with a rounded corner between two that meet. It lies below the cell's own blob.</summary>
public sealed class CellJoints : Component
{
    private const float Half = CellField.UsualCell / 2;

    /// <summary>So far a bar reaches into the next cell, or a seam would show.</summary>
    private const float Overlap = 1.5f;

    private static readonly Direction[] AgainstTheClock = [Direction.Right, Direction.Up, Direction.Left, Direction.Down];

    private float width;
    private (int Ways, Colour Colour) shown;

    /// <param name="width">Of a bar, in a cell of <see cref="CellField.UsualCell"/>.</param>
    public static CellJoints Create(Node cell, float width) => new Node("joints", cell).Add(new CellJoints { width = width });

    public void Show(Func<Direction, bool> isJoined, Colour colour)
    {
        var ways = AgainstTheClock.Index().Sum(way => isJoined(way.Item) ? 1 << way.Index : 0);
        if (shown == (ways, colour))
            return;
        shown = (ways, colour);
        Node.DestroyChildren();
        foreach (var (quarter, way) in AgainstTheClock.Index().Where(way => isJoined(way.Item)))
        {
            AddBar(way, colour);
            var next = AgainstTheClock[(quarter + 1) % AgainstTheClock.Length];
            if (isJoined(next))
                AddCorner(CellField.Way(way) + CellField.Way(next), quarter, colour);
        }
    }

    private void AddBar(Direction way, Colour colour)
    {
        const float Length = Half + Overlap;
        var size = way.IsVertical() ? new Vector2(width, Length) : new Vector2(Length, width);
        Make.Box(Node, "bar", size, CellField.Way(way) * Length / 2).Add(new RoundBox { Radius = 0, Colour = colour });
    }

    private void AddCorner(Vector2 towards, int quarter, Colour colour)
    {
        var gap = Half - width / 2;
        var picture = Pictures.Get("Games/Fitting/Painting/art", "corner_tint");
        var corner = Make.Picture(Node, picture, "corner", new Vector2(gap * 2), towards * (Half - gap));
        corner.Colour = colour;
        corner.Node.Angle = quarter * 90;
    }
}
