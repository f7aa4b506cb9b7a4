/*
 * Lays one picture for each pickaxe over a used one, and takes the upper one away when it is
 * spent. Init builds the row and must come first; Show then resets the whole row at once, while
 * UsePickAxe and SetUse animate a single item. The set of unused places links them, and keeps a
 * pickaxe from being used twice.
 */
namespace Games.BreakBlock;

/// <summary>The row of pickaxes. They are used from the left, and each leaves its shadow.</summary>
public sealed class BreakBlockPickAxeHolderScript : Component
{
    private const float Room = 340,
        LargestItem = 110,
        UseSeconds = 0.5f,
        Rise = 50;

    private readonly List<Image> itemList = [];
    private readonly HashSet<int> unused = [];

    /// <summary>A used pickaxe shrinks away, instead of rising and fading.</summary>
    public bool useShrinkAnim { get; set; }

    public void Init(int maxNum)
    {
        // Five pickaxes get cells of 68 and three get the limit of 110. For 0 the float division
        // gives infinity, so 110 holds.
        var row = new CellField(Math.Max(1, maxNum), 1, MathF.Min(LargestItem, Room / maxNum));
        var size = new Vector2(row.Cell);
        Node.DestroyChildren();
        Node.Size = Node.Size with { X = row.Size.X + 70 };
        itemList.Clear();
        for (var index = 0; index < maxNum; index++)
        {
            var place = Make.Picture(Node, GameArt.Get(this, "pickaxe_used"), "place", size, row.At(index) with { Y = 4 });
            itemList.Add(Make.Picture(place.Node, GameArt.Get(this, "pickaxe"), "pickaxe", size));
        }
        Show(maxNum);
    }

    /// <param name="left">Afterwards.</param>
    public void UsePickAxe(int left) => SetUse(itemList.Count - left - 1);

    /// <summary>The pickaxe at this place goes, unless it is gone or going.</summary>
    public void SetUse(int index)
    {
        // Remove is false for a place already used or outside the row, so the list is never
        // indexed with it.
        if (unused.Remove(index))
            SetUseAnim(itemList[index].Node);
    }

    /// <summary>
    /// The last ones stay: of 5 with 3 left, places 2, 3 and 4 are unused, and UsePickAxe(2) then
    /// takes place 2.
    /// </summary>
    public void Show(int left)
    {
        unused.Clear();
        unused.UnionWith(Enumerable.Range(0, itemList.Count).TakeLast(left));
        foreach (var (index, item) in itemList.Index())
        {
            // A use still running would go on changing the item after its reset.
            item.Node.KillTweens();
            (item.Node.Anchored, item.Node.Zoom) = (Vector2.Zero, 1);
            item.Node.Group().Alpha = unused.Contains(index) ? 1 : 0;
        }
    }

    private void SetUseAnim(Node item)
    {
        if (useShrinkAnim)
        {
            item.ScaleTo(0, UseSeconds).Ease(Ease.OutQuad);
            return;
        }
        item.FadeTo(0, UseSeconds).Ease(Ease.OutQuad);
        item.AnchoredYTo(Rise, UseSeconds).Ease(Ease.OutCubic);
    }
}
