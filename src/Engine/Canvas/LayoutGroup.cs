using System.Numerics;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Canvas;

/// <summary>
/// Places its object's active children in their order, at the end of a frame in which that changed their places: so a child can be moved or shaken.
/// Switched off, it leaves them where they are.
/// Children about to be destroyed, and those with <see cref="LayoutItem.Ignored"/>, take no place.
/// </summary>
public abstract class LayoutGroup : Component
{
    private readonly List<Node> items = [];

    private static List<LayoutGroup> All => World.Current.LayoutGroups;

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>Between the children; may be negative.</summary>
    public Vector2 Spacing { get; set; }

    /// <summary>Where the whole stands in the object's box when there is room left: (0, 1) upper left, (0.5, 0.5) middle.</summary>
    public Vector2 Align { get; set; } = new(0, 1);

    /// <summary>Makes the object as high as its content.</summary>
    public bool FitsHeight { get; set; }

    /// <summary>Places the children at once, for who must read places now.</summary>
    public void PlaceNow()
    {
        foreach (var inner in Node.AllBelow<LayoutGroup>())
        {
            inner.ForgetPlaces();
            if (inner != this && inner.IsActive)
                inner.Measure();
        }
        ForgetPlaces();
        Measure();
        Place();
        foreach (var inner in Node.AllBelow<LayoutGroup>())
            if (inner != this && inner.IsActive)
                inner.Place();
    }

    internal static void PlaceAll()
    {
        if (All.Count == 0)
            return;
        // Sizes grow from the inside out, places follow from the outside in.
        for (var i = All.Count - 1; i >= 0; i--)
            All[i].Measure();
        for (var i = 0; i < All.Count; i++)
            All[i].Place();
    }

    /// <summary>Size of the content without padding.</summary>
    protected abstract Vector2 ContentSize(IReadOnlyList<Node> items);

    /// <param name="corner">Upper left corner of the content, from the upper left corner of the box (y down is negative).</param>
    protected abstract void PlaceItems(IReadOnlyList<Node> items, Vector2 corner, Vector2 content);

    protected override void OnEnabled()
    {
        // Outer groups first, so that one pass each way is enough.
        var depth = Depth(Node);
        var at = All.FindLastIndex(other => Depth(other.Node) <= depth);
        All.Insert(at + 1, this);
        ForgetPlaces();
    }

    protected override void OnDisabled() => All.Remove(this);

    /// <summary>Puts a child's upper left corner somewhere, whatever its pivot, scale and turn are.</summary>
    protected static void Put(Node item, Vector2 upperLeft, Vector2 size)
    {
        var anchored = upperLeft + new Vector2(item.Pivot.X * size.X, -(1 - item.Pivot.Y) * size.Y);
        if (item.LaidAt == anchored)
            return;
        item.LaidAt = anchored;
        item.Anchor = new Vector2(0, 1);
        item.Anchored = anchored;
    }

    private static int Depth(Node? node)
    {
        var depth = 0;
        for (; node is not null; node = node.Parent)
            depth++;
        return depth;
    }

    private void ForgetPlaces()
    {
        foreach (var child in Node.Children)
            child.LaidAt = null;
    }

    private void Collect()
    {
        items.Clear();
        var children = Node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].ActiveSelf && children[i].Get<LayoutItem>() is not { Ignored: true })
                items.Add(children[i]);
    }

    private void Measure()
    {
        if (!FitsHeight)
            return;
        Collect();
        Node.Size = Node.Size with { Y = ContentSize(items).Y + Padding.Y + Padding.W };
    }

    private void Place()
    {
        Collect();
        var content = ContentSize(items);
        var room = Node.Size - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W) - content;
        PlaceItems(items, new Vector2(Padding.X + room.X * Align.X, -Padding.W - room.Y * (1 - Align.Y)), content);
    }
}

/// <summary>What a single child asks of the layout it stands in.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>Stands among the children without taking a place.</summary>
    public bool Ignored { get; set; }
}

/// <summary>Children side by side.</summary>
public sealed class RowLayout : LayoutGroup
{
    /// <summary>First child on the right.</summary>
    public bool Reversed { get; set; }

    protected override Vector2 ContentSize(IReadOnlyList<Node> items)
    {
        var size = new Vector2(items.Count > 1 ? Spacing.X * (items.Count - 1) : 0, 0);
        for (var i = 0; i < items.Count; i++)
            size = new Vector2(size.X + items[i].Size.X, MathF.Max(size.Y, items[i].Size.Y));
        return size;
    }

    protected override void PlaceItems(IReadOnlyList<Node> items, Vector2 corner, Vector2 content)
    {
        var x = corner.X;
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[Reversed ? items.Count - 1 - i : i];
            var size = item.Size;
            Put(item, new Vector2(x, corner.Y - (content.Y - size.Y) * (1 - Align.Y)), size);
            x += size.X + Spacing.X;
        }
    }
}

/// <summary>Children one below the other.</summary>
public sealed class ColumnLayout : LayoutGroup
{
    protected override Vector2 ContentSize(IReadOnlyList<Node> items)
    {
        var size = new Vector2(0, items.Count > 1 ? Spacing.Y * (items.Count - 1) : 0);
        for (var i = 0; i < items.Count; i++)
            size = new Vector2(MathF.Max(size.X, items[i].Size.X), size.Y + items[i].Size.Y);
        return size;
    }

    protected override void PlaceItems(IReadOnlyList<Node> items, Vector2 corner, Vector2 content)
    {
        var y = corner.Y;
        for (var i = 0; i < items.Count; i++)
        {
            var size = items[i].Size;
            Put(items[i], new Vector2(corner.X + (content.X - size.X) * Align.X, y), size);
            y -= size.Y + Spacing.Y;
        }
    }
}

/// <summary>Cells of one size, row by row from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    public int Columns
    {
        get;
        set => field = Math.Max(value, 1);
    } = 1;

    public Vector2 Cell { get; set; } = new(100, 100);

    protected override Vector2 ContentSize(IReadOnlyList<Node> items)
    {
        if (items.Count == 0)
            return Vector2.Zero;
        var across = Math.Min(items.Count, Columns);
        var down = (items.Count + Columns - 1) / Columns;
        return new Vector2(across, down) * (Cell + Spacing) - Spacing;
    }

    protected override void PlaceItems(IReadOnlyList<Node> items, Vector2 corner, Vector2 content)
    {
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i].Size != Cell)
                items[i].Size = Cell;
            Put(items[i], corner + new Vector2(i % Columns, -(i / Columns)) * (Cell + Spacing), Cell);
        }
    }
}
