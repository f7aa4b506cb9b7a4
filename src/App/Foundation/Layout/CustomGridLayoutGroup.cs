namespace Brelvox.Utils;

/// <summary>Puts objects on a grid one by one, row after row from the upper left corner. Cells may stay empty, and overlap with a negative spacing.</summary>
public sealed class CustomGridLayoutGroup : Component
{
    private int objectCount,
        width = 1;

    /// <summary>Gets the objects; its own object unless another is set.</summary>
    public Node rootObjects
    {
        get => field ?? Node;
        set;
    }

    public Vector2 cellSize { get; private set; }
    public Vector2 spacing { get; private set; }
    public Vector2 sizeDelta => rootObjects.SizeDelta;

    public void Setup(Vector2 cellSize, Vector2 spacing, Vector2 sizeDelta)
    {
        this.cellSize = cellSize;
        this.spacing = spacing;
        rootObjects.SizeDelta = sizeDelta;
        width = Math.Max(1, (int)((spacing.X + sizeDelta.X) / (cellSize.X + spacing.X)));
    }

    public void AddObject(Node trans)
    {
        var (row, column) = Math.DivRem(objectCount++, width);
        trans.SetParent(rootObjects, keepPlace: false);
        trans.Zoom = 1;
        trans.Anchor = new Vector2(0, 1);
        trans.Anchored = new Vector2(column * (cellSize.X + spacing.X) - spacing.X, spacing.Y - row * (cellSize.Y + spacing.Y));
        trans.SetActive(true);
    }

    public void AddEmptySpace() => objectCount++;

    /// <summary>Empties the grid, but for the objects of these names, and begins with the first cell again.</summary>
    public void DestroyExcept(IReadOnlyCollection<string>? exceptions = null)
    {
        foreach (var child in rootObjects.Children.Where(child => exceptions?.Contains(child.Name) != true).ToList())
            child.Destroy();
        objectCount = 0;
    }
}
