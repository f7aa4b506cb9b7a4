/*
 * Builds an empty news card whose height follows its content through nested column layouts. Create
 * gives the node its width and adds the component; OnCreated then makes date, title, body and
 * link. After that the caller sets the labels' texts and fills the body in reading order, with
 * bodyObj for paragraphs, and nameBoxObj followed by nameObj for names.
 */
namespace Brelvox;

/// <summary>One entry of the parents' news: date, title, a body of paragraphs and rows of names, a link. It grows with what is put in.</summary>
public sealed class NewsNode : Component
{
    private const float Margin = 36,
        Lip = 16,
        LineHeight = 56;

    /// <summary>
    /// Also decides the columns of a name box: a line of 1158 holds 4 whole cells, and a line
    /// narrower than 250 still gets one.
    /// </summary>
    private static readonly Vector2 NameSize = new(250, 48);

    public Label title { get; private set; } = null!;
    public Label date { get; private set; } = null!;
    public Node bodyParent { get; private set; } = null!;
    public Label url { get; private set; } = null!;
    public ButtonEventListener urlBtn { get; private set; } = null!;
    public Node newBadge { get; private set; } = null!;

    /// <summary>
    /// Follows the node's width, so that must be set before the component is added, as Create does.
    /// A width of 1230 gives lines of 1158 by 56.
    /// </summary>
    private Vector2 Line => new(Node.Size.X - 2 * Margin, LineHeight);

    public static NewsNode Create(Node parent, float width) =>
        Make.Picture(parent, Make.Art("panels/panel_white"), "news", new Vector2(width, 0)).Node.Add<NewsNode>();

    /// <summary>Adds a paragraph to the body.</summary>
    public Label bodyObj(string text)
    {
        var label = Make.Text(bodyParent, text, 34, Line, colour: Make.Ink, bold: false).AlignLeft();
        label.Style = label.Style with { MinSize = 0 };
        // Line was only the starting size: the width stays, and the height becomes that of the
        // text, so the body's column makes room for all of the paragraph.
        label.Node.Size = Line with { Y = label.TextSize.Y };
        return label;
    }

    /// <summary>Adds a box for names to the body.</summary>
    public Node nameBoxObj() =>
        Make.Box(bodyParent, "names", Line)
            .Add(
                new GridLayout
                {
                    Columns = Math.Max(1, (int)(Line.X / NameSize.X)),
                    Cell = NameSize,
                    FitsHeight = true,
                }
            )
            .Node;

    public static Label nameObj(Node nameBox, string name)
    {
        var label = Make.Text(nameBox, name, 30, NameSize, colour: Make.Brown).AlignLeft();
        // Names are shown as they stand, tags included, and stay on one line because a grid cell
        // has a fixed height of 48.
        label.Style = label.Style with { HasTags = false, Wraps = false };
        return label;
    }

    protected override void OnCreated()
    {
        var gap = new Vector2(0, 12);
        Node.Add(
            new ColumnLayout
            {
                Padding = new Vector4(Margin, Margin + Lip, Margin, Margin),
                Spacing = gap,
                FitsHeight = true,
            }
        );
        // The order of creation is the order in the column: date, title, body, link.
        date = Make.Text(Node, "", 30, Line, colour: Make.Brown, bold: false).AlignLeft();
        // A child of the date, not of the card, so it takes no row of its own in the column. Its
        // centre is 36 inside the line's end, so its 72 end flush with the line.
        newBadge = Make.Ornament(date.Node, "icons/new", 72, new Vector2(Line.X / 2 - Margin, 0)).Node;
        title = Make.Text(Node, "", 42, Line, colour: Make.Ink).AlignLeft();
        bodyParent = Make.Box(Node, "body", Line).Add(new ColumnLayout { Spacing = gap, FitsHeight = true }).Node;
        url = Make.Text(Node, "", 30, Line, colour: Colour.Hex("#1f6fd0"), bold: false).AlignLeft().OneLine();
        url.Node.Add<HitArea>();
        // Pressable but without an action; the caller attaches one through urlBtn.
        urlBtn = url.Node.Press(null);
    }
}
