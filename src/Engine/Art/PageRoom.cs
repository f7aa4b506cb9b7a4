using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Art;

/// <summary>Hands out rectangles of a square page and takes them back. It counts in cells, with one bit for each.</summary>
internal sealed class PageRoom(int pageSize)
{
    private const int Cells = 128;

    private readonly int cell = pageSize / Cells;
    private readonly UInt128[] taken = new UInt128[Cells];

    /// <returns>The topmost free rectangle of this size; null when there is none.</returns>
    public PixelArea? Take(int width, int height)
    {
        var (across, down) = (CellsFor(width), CellsFor(height));
        for (var row = 0; row + down <= Cells; row++)
        {
            var free = UInt128.MaxValue;
            for (var below = row; below < row + down && free != 0; below++)
                free &= ~taken[below];
            // What is left are the cells where a run of that width begins.
            for (var more = 1; more < across && free != 0; more++)
                free &= free >> 1;
            if (free == 0)
                continue;
            var area = new PixelArea((int)UInt128.TrailingZeroCount(free) * cell, row * cell, width, height);
            Flip(area);
            return area;
        }
        return null;
    }

    /// <param name="area">As <see cref="Take"/> gave it.</param>
    public void GiveBack(PixelArea area) => Flip(area);

    private void Flip(PixelArea area)
    {
        var run = UInt128.MaxValue >> (Cells - CellsFor(area.Width)) << (area.X / cell);
        foreach (ref var row in taken.AsSpan(area.Y / cell, CellsFor(area.Height)))
            row ^= run;
    }

    private int CellsFor(int pixels) => (pixels + cell - 1) / cell;
}
