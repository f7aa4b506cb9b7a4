namespace Brelvox.ApiTest;

/// <summary>The plain, dense parts of the API test scene. They stand in rows and columns, and are measured in pixels of a window 720 high.</summary>
internal static class Gui
{
    public const float ScreenHeight = 720,
        Padding = 8,
        Gap = 4,
        LineHeight = 18,
        BarRoom = 22;

    public static readonly TextStyle Letters = new()
    {
        Size = 13,
        AlignX = AlignX.Left,
        Colour = Colour.Hex("#e8eaf0"),
    };

    public static readonly Colour Sunken = Colour.Hex("#1d1f25"),
        Raised = Colour.Hex("#4d5361"),
        Chosen = Colour.Hex("#2f4f7d"),
        BoxColour = Colour.Hex("#363a44");

    private const float Corner = 4,
        SmallestLetters = 9;

    public static RoundBox Plate(this Node node, Colour colour) => node.Add(new RoundBox { Radius = Corner, Colour = colour });

    /// <summary>As high as what is put into it. It hangs from its upper left corner.</summary>
    public static Node Column(Node parent, string name, float width, float padding = 0, float gap = Gap / 2)
    {
        var column = new Node(name, parent)
        {
            Anchor = new Vector2(0, 1),
            Pivot = new Vector2(0, 1),
            Size = new Vector2(width, 0),
        };
        column.Add(
            new ColumnLayout
            {
                FitsHeight = true,
                Padding = new Vector4(padding),
                Spacing = new Vector2(gap),
            }
        );
        return column;
    }

    /// <summary>A column on a plate across its parent.</summary>
    /// <returns>The column inside the plate's rim.</returns>
    public static Node Box(Node parent, string name)
    {
        var box = Column(parent, name, parent.Size.X, Padding);
        box.Plate(BoxColour);
        return Column(box, "inside", box.Size.X - 2 * Padding);
    }

    public static Node Row(Node column, float height, float gap = Gap)
    {
        var row = Make.Box(column, "row", new Vector2(column.Size.X, height));
        row.Add(new RowLayout { Spacing = new Vector2(gap), Align = new Vector2(0, 0.5f) });
        return row;
    }

    public static void Space(Node column, float height) => Make.Box(column, "space", new Vector2(0, height));

    /// <summary>One line, whose letters shrink when it is too long.</summary>
    public static Label Line(Node parent, string text, float? width = null) =>
        Make.Box(parent, "text", new Vector2(width ?? parent.Size.X, LineHeight))
            .Add(new Label { Text = text, Style = Letters with { Wraps = false, MinSize = SmallestLetters } });

    /// <summary>As many lines as it needs. What looks like a tag is shown as it stands.</summary>
    public static Label Paragraph(Node column, string text)
    {
        var label = Line(column, text);
        label.Style = Letters with { HasTags = false, AlignY = AlignY.Top };
        label.Node.Size = label.Node.Size with { Y = MathF.Max(LineHeight, label.TextSize.Y) };
        return label;
    }

    public static ButtonEventListener Button(Node row, string text, float width, Action onClick)
    {
        var node = Make.Box(row, "button", new Vector2(width, row.Size.Y));
        node.Plate(Raised);
        var label = Line(node, text, width - 2 * Gap);
        label.Style = label.Style with { AlignX = AlignX.Centre };
        return node.Press(onClick, SEType.None);
    }

    public static Toggle Toggle(Node row, string text, float width, Action<bool> onChanged)
    {
        var toggle = Make.CheckBox(row, text, new Vector2(width, LineHeight + Gap), onChanged: onChanged);
        toggle.Node.GetBelow<Label>()!.Style = Letters with { Wraps = false, MinSize = SmallestLetters };
        return toggle;
    }

    /// <summary>Lets a window scroll over a column.</summary>
    public static ScrollView Scroll(Node window, float gap = Gap / 2) =>
        window.Add(new ScrollView { Content = Column(window, "content", window.Size.X - BarRoom, gap: gap), IsElastic = false });
}
