namespace Games.SymetryFlip;

/// <summary>A round sheet of squared paper in a frame, on which a figure lies.</summary>
public sealed class FlipTable : Component
{
    /// <summary>With the frame.</summary>
    public const float Radius = 400;

    private const float PaperRadius = 360,
        FigureRadius = 345;
    private const int FewestCells = 2;
    private static readonly Colour GridColour = Make.Ink.WithAlpha(0.13f);

    private Node grid = null!;

    /// <summary>Where figures stand: the squares shine through them.</summary>
    public Node Sheet { get; private set; } = null!;

    public static FlipTable Create(Node parent, string name, string picture)
    {
        var node = Make.Box(parent, name, new Vector2(2 * Radius));
        var table = node.Add<FlipTable>();
        node.Add(new Image { Picture = GameArt.Get(table, picture), CatchesPointer = false });
        table.Sheet = new Node("sheet", node);
        table.grid = new Node("grid", node);
        return table;
    }

    /// <summary>The scale at which this figure, and so all that flips make of it, lies on the paper.</summary>
    public static float ScaleFor(FlipFigure figure) => FigureRadius / MathF.Max(figure.Radius, FewestCells * Quarter.CellSize);

    public void Rule(float scale, float lineWidth)
    {
        grid.DestroyChildren();
        var cell = Quarter.CellSize * scale;
        var most = (int)((PaperRadius - 1) / cell);
        for (var i = -most; i <= most; i++)
        {
            var offset = i * cell;
            var half = MathF.Sqrt(PaperRadius * PaperRadius - offset * offset);
            AddLine(new Vector2(offset, -half), new Vector2(offset, half));
            AddLine(new Vector2(-half, offset), new Vector2(half, offset));
        }

        void AddLine(Vector2 from, Vector2 to) =>
            new Node("line", grid).Add(new Line { Width = lineWidth, Colour = GridColour }).Set(from, to);
    }
}
