namespace Games.Kit;

/// <summary>Four arrows around a middle, of which those of a <see cref="WaySet"/> show.</summary>
public sealed class WayMarks
{
    private readonly Dictionary<Direction, Node> arrows = [];

    /// <param name="arrow">Points right.</param>
    /// <param name="spread">From the middle to each arrow.</param>
    public WayMarks(Node parent, Picture arrow, float size, float spread)
    {
        Node = new Node("marks", parent);
        foreach (var way in Ways.All)
        {
            arrows[way] = Make.Picture(Node, arrow, $"mark {way}", new Vector2(size), CellField.Way(way) * spread).Node;
            arrows[way].Angle = way.Degrees();
        }
    }

    public Node Node { get; }

    /// <summary>Arrows that lie on a cell and fill it: a single one is larger, and lies in the middle.</summary>
    public static void Lay(Node cell, Picture arrow, WaySet ways)
    {
        var (size, spread) = ways.Count == 1 ? (0.58f, 0) : (0.38f, 0.22f);
        new WayMarks(cell, arrow, size * CellField.UsualCell, spread * CellField.UsualCell).Show(ways);
    }

    public void Show(WaySet ways)
    {
        foreach (var (way, arrow) in arrows)
            arrow.SetActive(ways.Has(way));
    }
}
