namespace Games.Kit.Dragging;

/// <summary>
/// The child tries items on one target. Each drop there is a try: a wrong item flies back to its slot, and no wrong answer is ever handed in.
/// A move is the number of a slot.
/// </summary>
public abstract class ItemGame : MiniGame, IPlaysMoves
{
    private const float PreviewAlpha = 0.5f;

    private Image? preview;

    public SelectAreas selectAreas { get; protected set; } = null!;

    public bool IsReady => selectAreas.AreAllShown && IsFree;

    /// <summary>All of it takes a drop.</summary>
    protected abstract Node Target { get; }

    private bool IsFree => !answering && TakesInput;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        selectAreas.Initialize();
        Preview(null);
        foreach (var (slot, code) in Initialize(question).Index())
            if (code is { } item)
                selectAreas.CreateItem(slot, item, PictureOf(item)).SetUp(SeatOf(item), () => IsFree, ItemPressed, ItemReturns);
        Run(async () =>
        {
            await Wait.Until(() => gameReady);
            await StartAnimation();
            selectAreas.SelectAreasAnimation();
        });
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var item = selectAreas.items.First(item => $"{item.areaNum}" == move);
        return [Gesture.Stroke(0.6f, item.Node.CanvasCentre, SeatOf(item.itemNum).CanvasCentre)];
    }

    protected override void OnStart() => Target.Add(new DropTarget { Hovered = Preview, Dropped = Drop });

    /// <summary>Reads the question and puts the target back as it was before any try.</summary>
    /// <returns>What lies in each slot.</returns>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    protected abstract IReadOnlyList<ItemCode?> Initialize(JsonMap question);

    protected abstract Picture PictureOf(ItemCode item);

    /// <summary>Where on the target this item goes.</summary>
    protected abstract Node SeatOf(ItemCode item);

    /// <summary>The entrance, once the countdown is over. The slots pop up when it ends.</summary>
    protected abstract Task StartAnimation();

    /// <summary>The item was let go over the target, and all buttons are locked. Ends by handing in, or by handing the controls back.</summary>
    protected abstract Task TryItem(SlotItem item);

    protected virtual void ItemPressed() { }

    /// <summary>After a miss or a wrong try.</summary>
    protected abstract void ItemReturns();

    protected Tween ReturnSelectArea(SlotItem item)
    {
        ItemReturns();
        return item.FlyBack();
    }

    private void Preview(Draggable? thing)
    {
        preview.OrNull()?.Node.Destroy();
        preview = null;
        if (thing?.Get<SlotItem>() is not { } item)
            return;
        preview = Make.Picture(SeatOf(item.itemNum), item.Picture, "preview", item.Picture.Size);
        preview.Alpha = PreviewAlpha;
        preview.CatchesPointer = false;
    }

    private void Drop(Draggable thing)
    {
        if (!IsFree)
            return;
        OnClickAnswer();
        Run(() => TryItem(thing.Get<SlotItem>()!));
    }
}
