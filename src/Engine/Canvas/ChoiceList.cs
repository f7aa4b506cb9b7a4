/*
 * Lets the player pick a row of an open drop-down by tap or by typing. Open lays a cover over the
 * screen, builds the panel on it and takes the keyboard focus; the RowList in the panel then asks
 * back here for the count, size and content of its rows. A tapped row, Enter and a fully typed
 * text all end in Pick, which closes the list through its owner. The choices and measures stay
 * with the owner and are read from there when needed.
 */
using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Text;

namespace Brelvox.Engine.Canvas;

/// <summary>The opened list of a <see cref="DropDown"/>: it covers the whole screen, so that a tap beside it closes it. So does Escape.</summary>
internal sealed class ChoiceList : Component, IRowSource, IPointerClick, IWheel, ITextTarget
{
    private DropDown owner = null!;
    private string typed = "";
    /// <summary>
    /// The row that Enter picks; null until typed text matches a choice, and again after text that
    /// matches none.
    /// </summary>
    private int? found;

    /// <summary>
    /// The owner closes the list before it takes new choices, so row numbers fit the choices while
    /// it is open.
    /// </summary>
    public int RowCount => owner.Choices.Count;

    public float RowSize(int row) => owner.RowHeight;

    public static ChoiceList Open(DropDown owner)
    {
        // Climbs to the ancestor just below the root, so that the cover spans that one and not
        // only the field's surroundings.
        var screen = owner.Node;
        while (screen.Parent is { Parent: not null } above)
            screen = above;
        var cover = new Node("choices", screen) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One };
        cover.Add<HitArea>();
        cover.Add<DrawOrder>().Order = int.MaxValue;
        var list = cover.Add<ChoiceList>(list => list.owner = owner);
        // Needs the owner, which the callback above has set, and the cover's node for its
        // measures.
        list.Build();
        World.Current.Pointer.Focus = list;
        return list;
    }

    public void ShowRow(RowList list, int row)
    {
        // The parts are found by their type, so this relies on MakeRow giving a row one Row, one
        // RoundBox, one Image and one Label.
        var choice = owner.Choices[row];
        var node = list.Take(MakeRow);
        node.Get<Row>()!.Number = row;
        node.Get<RoundBox>()!.Colour = row == owner.Index ? owner.Highlight : Colour.Clear;
        node.GetBelow<Image>()!.Picture = choice.Icon;
        node.GetBelow<Label>()!.Text = choice.Text;
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => owner.Close();

    /// <summary>The mouse may still rest on the field that opened the list.</summary>
    void IWheel.OnWheel(float notches) => Node.GetBelow<RowList>()!.OnWheel(notches);

    void ITextTarget.Press(Key key, bool withShift)
    {
        if (key == Key.Escape)
            owner.Close();
        else if (key == Key.Enter && found is { } row)
            Pick(row);
    }

    void ITextTarget.GainFocus() { }

    void ITextTarget.LoseFocus() { }

    /// <summary>Typing the beginning of a choice brings it into view; Enter, or typing all of it, picks it.</summary>
    void ITextTarget.Type(string text)
    {
        typed += text;
        bool Begins(string? name) => name?.StartsWith(typed, StringComparison.OrdinalIgnoreCase) == true;
        var choices = owner.Choices.ToList();
        // An exact keyword goes before any beginning, even one further up the list. Keywords are
        // compared here with their case, beginnings without.
        var row = choices.FindIndex(choice => choice.Keyword == typed);
        if (row < 0)
            row = choices.FindIndex(choice => Begins(choice.Text) || Begins(choice.Keyword));
        // With "Red" and "Green", "g" finds Green; a following "x" finds nothing and empties the
        // typed text, so that the next "r" starts anew and finds Red.
        found = row < 0 ? null : row;
        if (row < 0)
            typed = "";
        else if (owner.Choices[row].Text.Equals(typed, StringComparison.OrdinalIgnoreCase))
            Pick(row);
        else
            Node.GetBelow<RowList>()!.JumpTo(row, align: 0);
    }

    protected override void OnDisabled()
    {
        // The focus may have moved on to something else, which must keep it.
        if (World.Current.Pointer.Focus == this)
            World.Current.Pointer.Focus = null;
    }

    private void Pick(int row)
    {
        // Closed first, because setting the index can call Changed, and its handlers should find
        // the list gone.
        owner.Close();
        owner.Index = row;
    }

    /// <summary>Below the field, or above it when there is more room.</summary>
    private void Build()
    {
        var screen = Node.Box.Grow(-owner.Margin / 2);
        // The field's corners, brought into the cover's coordinates by way of the canvas.
        Vector2 lower = Node.ToLocal(owner.Node.ToCanvas(owner.Node.Box.Min)),
            upper = Node.ToLocal(owner.Node.ToCanvas(owner.Node.Box.Max));
        var isBelow = lower.Y - screen.Min.Y >= screen.Max.Y - upper.Y;
        // Ten rows of 84 with a margin of 24 and at most 6 in view want 6 * 84 + 48 = 552. As more
        // rows follow, that is cut below to 5.5 rows, 510 in all. The cut only rounds down, so the
        // panel still fits the room.
        var wanted = owner.RowHeight * Math.Min(RowCount, owner.MostRowsInView) + owner.Margin * 2;
        isBelow |= lower.Y - screen.Min.Y >= wanted;
        var height = MathF.Min(wanted, isBelow ? lower.Y - screen.Min.Y : screen.Max.Y - upper.Y);
        // Half a row shows that the list goes on.
        if (height < owner.RowHeight * RowCount + owner.Margin * 2)
            height =
                (MathF.Floor((height - owner.Margin * 2) / owner.RowHeight - 0.5f) + 0.5f) * owner.RowHeight + owner.Margin * 2;

        // The pivot is the edge that touches the field, so the panel grows away from it.
        var panel = new Node("panel", Node)
        {
            Size = new Vector2(upper.X - lower.X, height),
            Pivot = new Vector2(0, isBelow ? 1 : 0),
            Position = new Vector3(lower.X, isBelow ? lower.Y : upper.Y, 0),
        };
        panel.Add<Image>(image => image.Picture = owner.ListPicture);
        // A tap on its edge is not a tap beside it.
        panel.Add<Row>();
        var rows = new Node("rows", panel)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.One,
            SizeDelta = new Vector2(owner.Margin * -2),
        }.Add<RowList>(rows => rows.Source = this);
        rows.Reload();
        // It begins with a whole row, so that the half one is at its end.
        var rowsAbove = (int)(rows.Node.Size.Y / owner.RowHeight / 2);
        // With 5.5 rows in view, rowsAbove is 2, and the chosen row comes third.
        rows.JumpTo(owner.Index - rowsAbove, align: 0);
    }

    private Node MakeRow(Node parent)
    {
        var row = new Node("row", parent);
        row.Add<RoundBox>(back => back.Radius = owner.RowHeight / 4);
        row.Add<Row>(row => row.List = this);
        // One icon anywhere indents all texts, so that they stay in line.
        var hasIcons = owner.Choices.Any(choice => choice.Icon is not null);
        var icon = new Node("icon", row)
        {
            Anchor = new Vector2(0, 0.5f),
            Pivot = new Vector2(0, 0.5f),
            Anchored = new Vector2(8, 0),
            Size = new Vector2(owner.RowHeight * 0.8f),
        };
        icon.Add<Image>(image => (image.KeepsAspect, image.CatchesPointer) = (true, false));
        var left = hasIcons ? owner.RowHeight + 8 : 16;
        // With left = 92 the text is 100 narrower than the row and its middle lies 42 further
        // right, which leaves 92 free on the left and 8 on the right.
        new Node("text", row)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.One,
            SizeDelta = new Vector2(-left - 8, 0),
            Anchored = new Vector2((left - 8) / 2, 0),
        }.Add<Label>(label =>
            label.Style = (owner.Caption?.Style ?? new TextStyle()) with { AlignX = AlignX.Left, Wraps = false }
        );
        return row;
    }

    private sealed class Row : Component, IPointerClick
    {
        /// <summary>
        /// Null on the panel itself, where a tap is taken and does nothing.
        /// </summary>
        public ChoiceList? List;
        public int Number;

        void IPointerClick.OnPointerClick(PointerEvent e) => List?.Pick(Number);
    }
}
