using Games.Kit.Dots;

namespace Games.Kit.Paths;

/// <summary>Draws a path from the middle of each cell to the next. It lies above what has the order <see cref="InkLine.Ground"/>, and below the rest.</summary>
public sealed class PathLine : Component
{
    private readonly List<int> cells = [];
    private readonly List<InkLine> links = [];
    private CellField field;
    private InkLine band = null!;
    private bool isReaching;

    public IReadOnlyList<int> Cells => cells;

    /// <summary>Where the ink ends; null while there is no path.</summary>
    public Vector2? Tip { get; private set; }

    public Colour Colour
    {
        get => band.Colour;
        set
        {
            band.Colour = value;
            foreach (var link in links)
                link.Colour = value;
        }
    }

    public static PathLine Create(Node parent, CellField field, float width, Colour colour)
    {
        var line = new Node("path", parent).Add<PathLine>();
        line.field = field;
        line.band = InkLine.Create(line.Node, Vector2.Zero, Vector2.Zero, width, colour);
        return line;
    }

    /// <summary>Draws what is new, and rubs out what is gone.</summary>
    public void Show(IReadOnlyList<int> path)
    {
        var same = cells.Zip(path).TakeWhile(pair => pair.First == pair.Second).Count();
        cells.RemoveRange(same, cells.Count - same);
        while (links.Count > Math.Max(0, same - 1))
        {
            links[^1].Erase().OnEnd(links[^1].Node.Destroy);
            links.RemoveAt(links.Count - 1);
        }
        foreach (var cell in path.Skip(same))
        {
            if (cells.Count > 0)
            {
                links.Add(InkLine.Create(Node, field.At(cells[^1]), field.At(cell), band.Width, Colour));
                links[^1].Draw();
            }
            cells.Add(cell);
        }
        Reach(null);
    }

    /// <summary>Lets the ink run from the head towards the finger, across or down, so that the line follows also between two cells.</summary>
    /// <param name="finger">Null: the ink ends at the head.</param>
    public void Reach(Vector2? finger)
    {
        Tip = cells.Count > 0 ? field.At(cells[^1]) : null;
        if (Tip is not { } head || finger is not { } point)
        {
            if (isReaching)
                band.Hide();
            isReaching = false;
            return;
        }
        var pull = point - head;
        pull *= MathF.Abs(pull.X) > MathF.Abs(pull.Y) ? Vector2.UnitX : Vector2.UnitY;
        var most = new Vector2(field.Cell * CellPen.LikelyStep);
        var corner = (field.Size - new Vector2(field.Cell)) / 2;
        Tip = Vector2.Clamp(head + Vector2.Clamp(pull, -most, most), -corner, corner);
        band.Stretch(head, Tip.Value);
        isReaching = true;
    }
}
