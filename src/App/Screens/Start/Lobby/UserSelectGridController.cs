/*
 * Lays out the rockets anew whenever one is added, so Arrange has at least one child to divide by.
 * Clear empties the grid before a new list.
 */
namespace Brelvox.UI.Start;

/// <summary>Stands the rockets side by side, as large as the window allows; many stand in two rows.</summary>
public sealed class UserSelectGridController : Component
{
    private const float Margin = 40,
        LargestZoom = 1.65f,
        SmallestZoomOfOneRow = 1.05f,
        OneRowY = -120,
        TwoRowsY = -40;

    public void Clear() => Node.DestroyChildren();

    public UserSelectGridElement AddUserSelectElement(BaseResponse.UserInfo user)
    {
        var element = UserSelectGridElement.Create(Node, user);
        Arrange();
        return element;
    }

    private void Arrange()
    {
        var cell = UserSelectGridElement.Size;
        var count = Node.Children.Count;
        var room = Node.Size.X - 2 * Margin;
        // With 1840 units of room, five rockets fit at zoom 1.08 and stay in one row; six would
        // need 0.90, so they form two rows of three at 1.05.
        var rows = room / (count * cell.X) >= SmallestZoomOfOneRow ? 1 : 2;
        var columns = (count + rows - 1) / rows;
        var zoom = MathF.Min(rows == 1 ? LargestZoom : SmallestZoomOfOneRow, room / (columns * cell.X));
        var step = new Vector2(MathF.Min(room / columns, cell.X * zoom * 1.15f), cell.Y * zoom);
        for (var i = 0; i < count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            // A shorter last row is centred by its own count: seven rockets stand as four above
            // three.
            var inRow = Math.Min(columns, count - row * columns);
            var place = new Vector2(column - (inRow - 1) / 2f, (rows - 1) / 2f - row) * step;
            Node.Children[i].Anchored = place + new Vector2(0, rows == 1 ? OneRowY : TwoRowsY);
            Node.Children[i].Zoom = zoom;
        }
    }
}
