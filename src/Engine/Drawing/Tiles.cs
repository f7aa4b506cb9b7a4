namespace Brelvox.Engine.Drawing;

/// <summary>The squares that a picture of this size is divided into, numbered row by row. Areas are in pixels.</summary>
internal readonly record struct Tiles(int Width, int Height)
{
    private const int Side = 32;

    public int Columns => (Width + Side - 1) / Side;
    public int Count => Columns * ((Height + Side - 1) / Side);
    public PixelArea Whole => new(0, 0, Width, Height);

    /// <summary>The numbers of all that an area touches.</summary>
    public Walk In(PixelArea area) => new(Touched(area), Columns);

    public PixelArea PixelsOf(int tile) => ToPixels(new PixelArea(tile % Columns, tile / Columns, 1, 1));

    /// <summary>Adds a few areas that hold all wanted tiles within a larger one, and do not overlap.</summary>
    /// <param name="tilesPerArea">So many unwanted tiles are rather taken in than one more area is made.</param>
    public void Cover(ReadOnlySpan<bool> wanted, PixelArea within, int tilesPerArea, List<PixelArea> areas) =>
        CoverBlock(wanted, Touched(within), tilesPerArea, areas);

    /// <summary>With one area, or half by half, whichever is cheaper.</summary>
    /// <returns>The cost, in tiles.</returns>
    private int CoverBlock(ReadOnlySpan<bool> wanted, PixelArea block, int tilesPerArea, List<PixelArea> areas)
    {
        (block, var count) = WantedIn(wanted, block);
        if (count == 0)
            return 0;
        var cost = block.Size + tilesPerArea;
        if (block.Size - count > tilesPerArea)
        {
            var before = areas.Count;
            var (one, other) = Halves(block);
            var costOfHalves = CoverBlock(wanted, one, tilesPerArea, areas) + CoverBlock(wanted, other, tilesPerArea, areas);
            if (costOfHalves < cost)
                return costOfHalves;
            areas.RemoveRange(before, areas.Count - before);
        }
        areas.Add(ToPixels(block));
        return cost;
    }

    private static (PixelArea, PixelArea) Halves(PixelArea block)
    {
        var (left, low) = (block.Width / 2, block.Height / 2);
        return block.Width > block.Height
            ? (block with { Width = left }, block with { X = block.X + left, Width = block.Width - left })
            : (block with { Height = low }, block with { Y = block.Y + low, Height = block.Height - low });
    }

    private (PixelArea Bounds, int Count) WantedIn(ReadOnlySpan<bool> wanted, PixelArea block)
    {
        var (bounds, count) = (default(PixelArea), 0);
        for (var y = block.Y; y < block.Top; y++)
        {
            var row = wanted.Slice(y * Columns + block.X, block.Width);
            if (row.IndexOf(true) is not (>= 0 and var first))
                continue;
            bounds = bounds.Join(new PixelArea(block.X + first, y, row.LastIndexOf(true) - first + 1, 1));
            count += row.Count(true);
        }
        return (bounds, count);
    }

    private PixelArea Touched(PixelArea area)
    {
        area = area.Common(Whole);
        var (x, y) = (area.X / Side, area.Y / Side);
        return area.IsEmpty ? default : new PixelArea(x, y, (area.Right - 1) / Side - x + 1, (area.Top - 1) / Side - y + 1);
    }

    private PixelArea ToPixels(PixelArea block) =>
        new PixelArea(block.X * Side, block.Y * Side, block.Width * Side, block.Height * Side).Common(Whole);

    /// <summary>For foreach, without garbage.</summary>
    public struct Walk(PixelArea block, int columns)
    {
        private int x = block.X - 1,
            y = block.Y;

        public readonly int Current => y * columns + x;

        public readonly Walk GetEnumerator() => this;

        public bool MoveNext()
        {
            if (++x == block.Right)
                (x, y) = (block.X, y + 1);
            return y < block.Top;
        }
    }
}
