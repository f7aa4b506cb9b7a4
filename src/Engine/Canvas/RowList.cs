using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Tweens;

namespace Brelvox.Engine.Canvas;

/// <summary>Tells a <see cref="RowList"/> what its rows are.</summary>
public interface IRowSource
{
    int RowCount { get; }

    /// <summary>The row's height; in a list that scrolls sideways, its width.</summary>
    float RowSize(int row);

    /// <summary>Takes an object from <see cref="RowList.Take"/> and fills it. It may still look like the row it showed before.</summary>
    void ShowRow(RowList list, int row);
}

/// <summary>A list of any length that has objects only for the rows in view and uses them again for the next ones.</summary>
public sealed class RowList : ScrollView
{
    private const int Unused = -1;

    private readonly List<RowObject> objects = [];
    private float[] starts = [0];
    private int first,
        end;
    private int asked;

    private sealed class RowObject(Node node, string kind)
    {
        public Node Node => node;
        public string Kind => kind;
        public int Row { get; set; } = Unused;
    }

    public IRowSource? Source { get; set; }

    public float Spacing { get; set; }

    /// <summary>Room before the first row and after the last one.</summary>
    public float Padding { get; set; }

    public int RowCount => starts.Length - 1;

    /// <summary>The object that shows a row; null while the row is out of view.</summary>
    public Node? this[int row] => row < 0 ? null : objects.Find(one => one.Row == row)?.Node;

    /// <summary>Asks the source for everything anew and shows the list from its beginning.</summary>
    public void Reload()
    {
        var count = Source?.RowCount ?? 0;
        if (starts.Length != count + 1)
            starts = new float[count + 1];
        starts[0] = Padding;
        for (var row = 0; row < count; row++)
            starts[row + 1] = starts[row] + Source!.RowSize(row) + Spacing;
        var length = starts[count] - (count > 0 ? Spacing : 0) + Padding;
        Content.Size = Horizontal ? new Vector2(length, Node.Size.Y) : new Vector2(Node.Size.X, length);
        PutAway(0, 0);
        (VerticalPosition, HorizontalPosition) = (1, 0);
        ShowRows();
    }

    /// <summary>Fills the rows in view again where they stand.</summary>
    public void Redraw()
    {
        for (var row = first; row < end; row++)
            Show(row);
    }

    /// <summary>Where a row begins, counted like <see cref="ScrollView.Offset"/>.</summary>
    public float StartOf(int row) => starts[Math.Clamp(row, 0, RowCount)];

    /// <param name="align">Where in the window the row will stand, as far as the ends allow: 0 at its beginning, 0.5 in the middle, 1 at its end.</param>
    /// <param name="seconds">0 jumps there at once.</param>
    /// <returns>The movement, to wait for or to hear its end.</returns>
    public Tween JumpTo(int row, float align = 0.5f, float seconds = 0)
    {
        var room = Horizontal ? Node.Size.X : Node.Size.Y;
        var size = row >= 0 && row < RowCount ? starts[row + 1] - starts[row] - Spacing : 0;
        var start = StartOf(row) - (room - size) * align;
        var ride = ScrollTo(Horizontal ? new Vector2(start, 0) : new Vector2(0, start), seconds);
        if (seconds <= 0)
            ride.Kill(complete: true);
        return ride;
    }

    /// <summary>For the source: an object for the row it was asked for, used before or new.</summary>
    /// <param name="make">Makes one below the given parent.</param>
    /// <param name="kind">A name for each look, when the rows have several.</param>
    public Node Take(Func<Node, Node> make, string kind = "")
    {
        var taken =
            objects.Find(one => one.Row == asked && one.Kind == kind)
            ?? objects.Find(one => one.Row == Unused && one.Kind == kind);
        if (taken is null)
            objects.Add(taken = new RowObject(make(Content), kind));
        foreach (var other in objects)
            if (other.Row == asked && other != taken)
                PutAway(other);
        taken.Row = asked;
        Place(taken.Node, starts[asked], starts[asked + 1] - starts[asked] - Spacing);
        taken.Node.SetActive(true);
        return taken.Node;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Vertical = !Horizontal;
    }

    protected override void OnLateFrame() => ShowRows();

    protected override void OnMoved() => ShowRows();

    private void ShowRows()
    {
        if (Source is null || RowCount == 0)
            return;
        var (from, to) = Horizontal ? (Offset.X, Offset.X + Node.Size.X) : (Offset.Y, Offset.Y + Node.Size.Y);
        var (newFirst, newEnd) = (RowAt(from), RowAt(to - 0.01f) + 1);
        if (newFirst == first && newEnd == end)
            return;
        PutAway(newFirst, newEnd);
        var (oldFirst, oldEnd) = (first, end);
        (first, end) = (newFirst, newEnd);
        for (var row = newFirst; row < newEnd; row++)
            if (row < oldFirst || row >= oldEnd)
                Show(row);
    }

    private int RowAt(float offset)
    {
        var found = Array.BinarySearch(starts, offset);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, RowCount - 1);
    }

    private void Show(int row)
    {
        asked = row;
        Source!.ShowRow(this, row);
    }

    /// <summary>All but the rows in this range.</summary>
    private void PutAway(int keptFirst, int keptEnd)
    {
        foreach (var one in objects)
            if (one.Row != Unused && (one.Row < keptFirst || one.Row >= keptEnd))
                PutAway(one);
        if (keptFirst == keptEnd)
            (first, end) = (0, 0);
    }

    private static void PutAway(RowObject one)
    {
        one.Row = Unused;
        one.Node.SetActive(false);
    }

    private void Place(Node node, float start, float size)
    {
        node.Pivot = new Vector2(0, 1);
        (node.AnchorMin, node.AnchorMax) = Horizontal ? (Vector2.Zero, new Vector2(0, 1)) : (new Vector2(0, 1), Vector2.One);
        node.SizeDelta = Horizontal ? new Vector2(size, 0) : new Vector2(0, size);
        node.Anchored = Horizontal ? new Vector2(start, 0) : new Vector2(0, -start);
    }
}
