namespace Games.Heaps;

/// <summary>The picture of a <see cref="Heap"/>, centred on its object, in cells of <see cref="CellField.UsualCell"/>.</summary>
public sealed class HeapView
{
    private const float Cell = CellField.UsualCell;
    private const float SwellSeconds = 0.1f;

    /// <summary>A fall of one row, bounces and all. Longer ones grow with the root of their height.</summary>
    private const float RowSeconds = 0.32f;

    private readonly Dictionary<int, Node> groups = [];

    /// <param name="texture">Lies on every block.</param>
    public HeapView(Node parent, Heap heap, Func<int, Colour> colourOf, Picture texture, Action<int> tapped)
    {
        var field = new CellField(heap.Grid);
        foreach (var group in heap.Groups)
        {
            var cells = heap.CellsOf(group).ToList();
            var node = groups[group] = Make.Box(parent, $"group {group}", Vector2.Zero, Middle(group, heap));
            var squares = cells.ConvertAll(cell => (heap.Grid.Column(cell), heap.Grid.Row(cell)));
            CellBlob.Create(node, squares, Cell, colourOf(group)).Anchored = field.At(0) - node.Anchored;
            foreach (var cell in cells)
            {
                var block = Make.Picture(node, texture, "block", new Vector2(Cell), field.At(cell) - node.Anchored);
                block.Node.Add(new Block(() => tapped(group)));
            }
        }
    }

    /// <summary>A group's object, which stands in the middle of its blocks.</summary>
    public Node this[int group] => groups[group];

    /// <summary>Where a finger finds the group.</summary>
    public Vector2 OnCanvas(int group) => groups[group].Children[^1].CanvasCentre;

    public void Show(Heap heap)
    {
        foreach (var (group, node) in groups)
        {
            node.KillTweens();
            node.Zoom = 1;
            node.SetActive(heap.Groups.Contains(group));
            if (node.ActiveSelf)
                node.Anchored = Middle(group, heap);
        }
    }

    /// <summary>The group swells and goes, and each of its blocks leaves a puff.</summary>
    public void Burst(int group, Colour dust)
    {
        const float PuffSeconds = 0.5f;
        var node = groups[group];
        node.ScaleTo(1.3f, SwellSeconds).OnComplete(() => node.SetActive(false));
        foreach (var block in node.AllBelow<Block>())
        {
            var puff = Make.Picture(node.Parent!, "effects/puff", new Vector2(Cell * 0.6f), node.Anchored + block.Node.Anchored);
            (puff.Colour, puff.CatchesPointer) = (dust, false);
            puff.FadeTo(0, PuffSeconds);
            puff.Node.ScaleTo(3, PuffSeconds).OnComplete(puff.Node.Destroy);
        }
    }

    /// <summary>The groups that are left drop to where they lie in this heap.</summary>
    public void Fall(Heap before, Heap heap)
    {
        foreach (var group in heap.Groups)
        {
            var rows = heap.DropOf(group, before);
            if (rows == 0)
                continue;
            groups[group].KillTweens(complete: true);
            groups[group].AnchoredTo(Middle(group, heap), RowSeconds * MathF.Sqrt(rows)).Ease(Ease.OutBounce).Delay(SwellSeconds);
        }
    }

    private static Vector2 Middle(int group, Heap heap)
    {
        var field = new CellField(heap.Grid);
        var places = heap.CellsOf(group).Select(cell => field.At(cell)).ToList();
        return places.Aggregate(Vector2.Add) / places.Count;
    }

    private sealed class Block(Action tapped) : Component, IPointerClick
    {
        void IPointerClick.OnPointerClick(PointerEvent e) => tapped();
    }
}
