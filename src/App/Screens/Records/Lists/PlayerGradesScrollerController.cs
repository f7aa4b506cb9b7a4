namespace Brelvox.UI.PlayerGrades;

/// <summary>A grid that scrolls, with as many cells in a row as fit. Only the rows in view have objects.</summary>
internal sealed class PlayerGradesScrollerController<TData> : IRowSource
{
    private const float Gap = 20;

    private readonly Vector2 cellSize;
    private readonly Func<PlayerGradesGridCellView<TData>> createCell;
    private readonly int numberOfCells;

    /// <param name="room">The list fills it.</param>
    public PlayerGradesScrollerController(Node room, Vector2 cellSize, Func<PlayerGradesGridCellView<TData>> createCell)
    {
        (this.cellSize, this.createCell) = (cellSize, createCell);
        numberOfCells = Math.Max(1, (int)(room.Size.X / (cellSize.X + Gap)));
        Scroller = Make.Box(room, "list", room.Size)
            .Add(
                new RowList
                {
                    Source = this,
                    Spacing = Gap,
                    Padding = Gap,
                }
            );
    }

    public RowList Scroller { get; }
    public IReadOnlyList<TData> CellDataList { get; private set; } = [];

    int IRowSource.RowCount => (CellDataList.Count + numberOfCells - 1) / numberOfCells;

    /// <summary>Shows them from the beginning.</summary>
    public void SetGridCellDataList(IReadOnlyList<TData> data)
    {
        CellDataList = data;
        Scroller.Reload();
    }

    /// <summary>Brings the item's row to the top, as far as the list's end allows.</summary>
    public void JumpTo(int item, float seconds) => Scroller.JumpTo(item / numberOfCells, align: 0, seconds).Ease(Ease.Linear);

    float IRowSource.RowSize(int row) => cellSize.Y;

    void IRowSource.ShowRow(RowList list, int row)
    {
        foreach (var (column, cell) in list.Take(CreateRow).Children.Index())
        {
            var item = row * numberOfCells + column;
            cell.SetActive(item < CellDataList.Count);
            if (item < CellDataList.Count)
                cell.Get<PlayerGradesGridCellView<TData>>()!.SetData(CellDataList[item]);
        }
    }

    private Node CreateRow(Node parent)
    {
        var row = new Node("row", parent);
        for (var column = 0; column < numberOfCells; column++)
        {
            var x = (column - (numberOfCells - 1) / 2f) * (cellSize.X + Gap);
            Make.Box(row, "cell", cellSize, new Vector2(x, 0)).Add(createCell());
        }
        return row;
    }
}
