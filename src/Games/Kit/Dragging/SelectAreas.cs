/*
 * Builds a hidden slot for each item and pops the slots up in turn. Initialize clears the last
 * question, CreateItem nests frame, home and item, and SelectAreasAnimation may run only after
 * each item's SetUp has set its Drag. AreAllShown turns true when the last sequence has ended.
 */
namespace Games.Kit.Dragging;

/// <summary>The slots of an <see cref="ItemGame"/>. They pop up one after the other, each with its item.</summary>
public sealed class SelectAreas : Component
{
    private const float Interval = 0.2f;

    private readonly List<SlotItem> shown = [];

    /// <summary>Where the slots lie.</summary>
    public required CellField Places { get; init; }
    public required Picture Frame { get; init; }

    /// <summary>The scale of an item that waits.</summary>
    public required float RestScale { get; init; }

    public List<SlotItem> items { get; } = [];

    /// <summary>
    /// With no items both counts are zero, so the first test keeps an empty field from passing as
    /// shown.
    /// </summary>
    public bool AreAllShown => items.Count > 0 && shown.Count == items.Count;

    public void Initialize()
    {
        items.ForEach(item => item.Node.Destroy());
        items.Clear();
        shown.Clear();
        Node.DestroyChildren();
    }

    /// <summary>Slot and item stay hidden until <see cref="SelectAreasAnimation"/>.</summary>
    public SlotItem CreateItem(int areaNum, ItemCode itemNum, Picture picture)
    {
        var frame = Make.Picture(Node, Frame, "slot", Frame.Size, Places.At(areaNum)).Node;
        // Divided by the zoom it then gets, home covers the frame exactly: for a width of 200 at
        // 0.5 it is 400.
        var home = Make.Box(frame, "home", Frame.Size / RestScale);
        home.Zoom = RestScale;
        frame.Zoom = 0;
        var item = new SlotItem
        {
            areaNum = areaNum,
            itemNum = itemNum,
            Picture = picture,
        };
        items.Add(Make.Box(home, $"item {itemNum.Code}", picture.Size).Add(item));
        return item;
    }

    public void SelectAreasAnimation()
    {
        // Delays follow the order of creation, not areaNum: the third starts at 0.4 s and counts
        // as shown at 1.0 s.
        foreach (var (order, item) in items.Index())
        {
            var frame = item.Drag.Home.Parent!;
            item.Node.SetActive(false);
            Tween
                .Sequence(frame)
                .Wait(order * Interval)
                .Append(frame.ScaleTo(1.1f, 0.5f).Ease(Ease.InCubic))
                .Call(() => item.Node.SetActive(true))
                .Append(frame.ScaleTo(1, 0.1f).Ease(Ease.Linear))
                .Call(() => shown.Add(item));
        }
    }
}
