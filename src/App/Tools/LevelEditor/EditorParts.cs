/*
 * Makes the building blocks that the level editor shares: text fields, columns, rows and captions,
 * all in one set of measures. Columns grow with their content and rows have a fixed height, so a
 * list can stack rows without working out positions. The enums are the editor's own vocabulary for
 * fields, and Field translates them into what Make.Field takes.
 */
namespace Games.InGameEditor;

/// <summary>What may be typed into a field.</summary>
public enum ContentType
{
    Standard,
    Autocorrected,
    IntegerNumber,
    DecimalNumber,
    Alphanumeric,
    Name,
    EmailAddress,
    Password,
    Pin,
    Custom,
}

/// <summary>
/// Field reads this as two switches: both MultiLine values allow several lines, but with
/// MultiLineSubmit the Enter key submits.
/// </summary>
public enum LineType
{
    SingleLine,
    MultiLineSubmit,
    MultiLineNewline,
}

/// <summary>What the panel's controls are built from.</summary>
public static class EditorParts
{
    /// <summary>Of the room for controls.</summary>
    public const float Width = 520;

    /// <summary>The usual size of a control.</summary>
    public static readonly Vector2 Line = new(Width, 60);

    internal const float RowHeight = 48;

    private const float LetterSize = 24,
        Gap = 6;

    internal static TextField Field(
        Node parent,
        string placeholder,
        ContentType content,
        LineType lines,
        Vector2 size,
        Action<string> onEndEdit
    )
    {
        var field = Make.Field(parent, placeholder, size, kind: KindOf(content), isMultiline: lines != LineType.SingleLine);
        field.EnterSubmits = lines == LineType.MultiLineSubmit;
        // The size is capped at 24, and a style that is already smaller keeps its own.
        field.Style = field.Style with { Size = MathF.Min(LetterSize, field.Style.Size), Bold = false };
        field.Edited += text =>
        {
            // A field that is destroyed loses the keyboard too, but nobody has edited it.
            if (!field.Node.IsGoing)
                onEndEdit(text);
        };
        return field;
    }

    /// <summary>As high as what is put into it.</summary>
    internal static Node Column(Node parent, string name)
    {
        var column = Make.Box(parent, name, new Vector2(Width, 0));
        // The height of zero above is just a start, since the layout fits it to the children.
        // Spacing is 12 here against 2 within a row.
        column.Add(new ColumnLayout { FitsHeight = true, Spacing = new Vector2(Gap * 2) });
        return column;
    }

    internal static Node Row(Node parent, string name)
    {
        var row = Make.Box(parent, name, new Vector2(Width, RowHeight));
        row.Add(new RowLayout { Spacing = new Vector2(Gap / 3), Align = new Vector2(0, 0.5f) });
        return row;
    }

    internal static Label Caption(Node row, string text, float width) =>
        Make.Text(row, text, LetterSize, new Vector2(width, RowHeight), colour: Make.Ink).OneLine();

    /// <summary>
    /// Standard, Autocorrected and Custom have no case of their own and end up as plain text.
    /// </summary>
    private static TextKind KindOf(ContentType content) =>
        content switch
        {
            ContentType.IntegerNumber => TextKind.Number,
            ContentType.DecimalNumber => TextKind.DecimalNumber,
            ContentType.EmailAddress => TextKind.Email,
            ContentType.Alphanumeric => TextKind.Alphanumeric,
            ContentType.Name => TextKind.Name,
            ContentType.Password => TextKind.Password,
            ContentType.Pin => TextKind.Pin,
            _ => TextKind.Text,
        };
}
