namespace Games.Kit.Dots;

/// <summary>A round line with a darker edge below. All edges lie behind all lines, so lines that meet flow into one figure.</summary>
public sealed class InkLine : Component
{
    /// <summary>The <see cref="DrawOrder"/> of lines: below the dots, which have none. What lies below the lines takes <see cref="Ground"/>.</summary>
    public const int Order = -2,
        Ground = -4;

    private const float EdgeShare = 0.2f,
        Swell = 1.45f,
        SettleSeconds = 0.18f,
        EraseSeconds = 0.12f;

    private static readonly Colour EdgeShade = new(0.66f, 0.66f, 0.76f);

    private Line face = null!,
        edge = null!;

    public Colour Colour
    {
        get => face.Colour;
        set
        {
            face.Colour = value;
            edge.Colour = value * EdgeShade;
        }
    }

    /// <summary>At rest.</summary>
    public float Width { get; set; }

    private float ShownWidth
    {
        get => face.Width;
        set
        {
            face.Width = edge.Width = value;
            face.Enabled = edge.Enabled = value > 0;
            edge.Node.Y = -value * EdgeShare;
        }
    }

    /// <summary>It is hidden until it is shown. Its object stands at its middle, so it can be shaken and scaled.</summary>
    public static InkLine Create(Node parent, Vector2 from, Vector2 to, float width, Colour colour)
    {
        var line = new Node("line", parent).Add<InkLine>();
        line.edge = line.AddLayer("edge", Order - 1);
        line.face = line.AddLayer("face", Order);
        line.Width = width;
        line.Colour = colour;
        line.Place(from, to);
        line.Hide();
        return line;
    }

    public void Show() => ShowAt(Width);

    public void Hide() => ShowAt(0);

    /// <summary>Shows it between two other points.</summary>
    public void Stretch(Vector2 from, Vector2 to)
    {
        Place(from, to);
        Show();
    }

    /// <summary>It is there at once, swollen like fresh ink, and settles.</summary>
    public void Draw()
    {
        ShowAt(Width * Swell);
        WidthTo(Width, SettleSeconds);
    }

    public Tween Erase()
    {
        Node.KillTweens(complete: true);
        return WidthTo(0, EraseSeconds);
    }

    private void ShowAt(float width)
    {
        Node.KillTweens(complete: true);
        ShownWidth = width;
    }

    private ValueTween<float> WidthTo(float width, float seconds) =>
        Tween.To(Node, () => ShownWidth, value => ShownWidth = value, width, seconds);

    private void Place(Vector2 from, Vector2 to)
    {
        var middle = (from + to) / 2;
        Node.Anchored = middle;
        face.Set(from - middle, to - middle);
        edge.Set(from - middle, to - middle);
    }

    private Line AddLayer(string name, int order)
    {
        var node = new Node(name, Node);
        node.Add<DrawOrder>().Order = order;
        return node.Add<Line>();
    }
}
