/*
 * Lays out rocket cards in a scrolling grid and keeps the selection frame on the one tapped last.
 * The owner adds the cards one by one and passes true for the chosen one; adding releases no other
 * card, so it should do so once.
 */
namespace Brelvox.UI;

/// <summary>The rockets side by side, one of them framed. More than fit can be scrolled to.</summary>
public sealed class RocketGridController : Component
{
    private const int Columns = 5;
    private const float Gap = 14;

    private GridLayout cells = null!;

    public static RocketGridController Create(Node parent, Vector2 size, Vector2 at)
    {
        var node = Make.Box(parent, "rockets", size, at);
        // Five columns have six gaps, two visible rows three: a size of 1084 by 642 gives cells of
        // 200 by 300.
        var cell = new Vector2((size.X - Gap * (Columns + 1)) / Columns, (size.Y - Gap * 3) / 2);
        var cells = new GridLayout
        {
            Columns = Columns,
            Cell = cell,
            Spacing = new Vector2(Gap),
            Padding = new Vector4(Gap),
            FitsHeight = true,
        };
        node.Add<ScrollView>().Content.Add(cells);
        return node.Add(new RocketGridController { cells = cells });
    }

    public void AddRocketElement(RocketResponse.Rocket rocket, bool isSelected, Action action)
    {
        var element = RocketGridElement.Create(cells.Node, cells.Cell, rocket);
        element.VisibleSelectFrame(isSelected);
        // The owner's action runs first, then the frame moves.
        element.AddOnClickedOwn(action);
        element.AddOnClickedOwn(() =>
        {
            ReleaseAll();
            element.VisibleSelectFrame(true);
        });
    }

    public void ReleaseAll()
    {
        // Relies on each child of the grid being a card.
        foreach (var cell in cells.Node.Children)
            cell.Get<RocketGridElement>()!.VisibleSelectFrame(false);
    }
}
