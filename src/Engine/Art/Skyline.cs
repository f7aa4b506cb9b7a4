/*
 * Finds room for rectangles in a page of fixed size: TryPlace asks TopFor how far down an item
 * would lie at the start of a step, takes the uppermost place that fits, and Fill then moves the
 * outline below the item. Gaps that an item covers are not used again.
 */
namespace Brelvox.Engine.Art;

/// <summary>Packs rectangles into a page from the top down; remembers only how far each column is filled.</summary>
internal sealed class Skyline(int width, int height)
{
    /// <summary>
    /// Ordered by X, without gaps or overlaps, together as wide as the page; Y is the first free
    /// row.
    /// </summary>
    private readonly List<(int X, int Y, int Width)> steps = [(0, 0, width)];

    public bool TryPlace(int itemWidth, int itemHeight, out int x, out int y)
    {
        (x, y) = (0, int.MaxValue);
        var first = -1;
        for (var i = 0; i < steps.Count && steps[i].X + itemWidth <= width; i++)
        {
            var top = TopFor(i, itemWidth);
            // On equal heights the leftmost place stays.
            if (top >= y || top + itemHeight > height)
                continue;
            (x, y, first) = (steps[i].X, top, i);
        }
        if (first < 0)
            return false;
        Fill(first, x, y + itemHeight, itemWidth);
        return true;
    }

    private int TopFor(int first, int itemWidth)
    {
        var top = 0;
        var end = steps[first].X + itemWidth;
        for (var i = first; i < steps.Count && steps[i].X < end; i++)
            top = Math.Max(top, steps[i].Y);
        return top;
    }

    /// <summary>
    /// With a width of 100, a first item of 30 by 20 cuts (0, 0, 100) to (30, 0, 70) and puts (0,
    /// 20, 30) before it.
    /// </summary>
    private void Fill(int first, int x, int y, int itemWidth)
    {
        var end = x + itemWidth;
        while (first < steps.Count && steps[first].X + steps[first].Width <= end)
            steps.RemoveAt(first);
        if (first < steps.Count && steps[first].X < end)
            steps[first] = (end, steps[first].Y, steps[first].X + steps[first].Width - end);
        steps.Insert(first, (x, y, itemWidth));
    }
}
