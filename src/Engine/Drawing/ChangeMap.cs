namespace Brelvox.Engine.Drawing;

/// <summary>
/// Finds where a picture differs from the one before, without drawing either: each tile of it sums up the marks of all that touches it,
/// in their order. A tile with the sum of last time shows the same.
/// </summary>
/// <param name="tilesPerArea">So many unchanged tiles are rather drawn again than one more area is made.</param>
public sealed class ChangeMap(int tilesPerArea)
{
    private const int Tile = 32;

    private readonly List<PixelArea> areas = [];
    private ulong[] sums = [],
        sumsBefore = [];
    private PixelArea whole;
    private int columns,
        rows;

    /// <param name="ground">The mark of what lies below everything.</param>
    public void Begin(int width, int height, ulong ground)
    {
        (sums, sumsBefore) = (sumsBefore, sums);
        if (whole.Width != width || whole.Height != height)
        {
            whole = new PixelArea(0, 0, width, height);
            (columns, rows) = ((width + Tile - 1) / Tile, (height + Tile - 1) / Tile);
            (sums, sumsBefore) = (new ulong[columns * rows], new ulong[columns * rows]);
        }
        Array.Fill(sums, Marks.Mix(1, ground));
    }

    public void Add(PixelArea bounds, ulong mark)
    {
        bounds = bounds.Common(whole);
        if (bounds.IsEmpty)
            return;
        var (first, last) = (bounds.X / Tile, (bounds.Right - 1) / Tile);
        for (var row = bounds.Y / Tile; row * Tile < bounds.Top; row++)
            foreach (ref var sum in sums.AsSpan(row * columns + first, last - first + 1))
                sum = Marks.Mix(sum, mark);
    }

    /// <returns>A few areas that hold all changes and do not overlap. The list is used again.</returns>
    public List<PixelArea> End()
    {
        areas.Clear();
        Cover(new PixelArea(0, 0, columns, rows));
        return areas;
    }

    /// <summary>With one area, or half by half, whichever is cheaper.</summary>
    /// <returns>The cost, in tiles.</returns>
    private int Cover(PixelArea tiles)
    {
        (tiles, var changed) = ChangedIn(tiles);
        if (changed == 0)
            return 0;
        var cost = tiles.Size + tilesPerArea;
        if (tiles.Size - changed > tilesPerArea)
        {
            var count = areas.Count;
            var (left, low) = (tiles.Width / 2, tiles.Height / 2);
            var costOfHalves =
                tiles.Width > tiles.Height
                    ? Cover(tiles with { Width = left }) + Cover(tiles with { X = tiles.X + left, Width = tiles.Width - left })
                    : Cover(tiles with { Height = low }) + Cover(tiles with { Y = tiles.Y + low, Height = tiles.Height - low });
            if (costOfHalves < cost)
                return costOfHalves;
            areas.RemoveRange(count, areas.Count - count);
        }
        areas.Add(new PixelArea(tiles.X * Tile, tiles.Y * Tile, tiles.Width * Tile, tiles.Height * Tile).Common(whole));
        return cost;
    }

    private (PixelArea Bounds, int Count) ChangedIn(PixelArea tiles)
    {
        var (bounds, count) = (default(PixelArea), 0);
        for (var row = tiles.Y; row < tiles.Top; row++)
        for (var column = tiles.X; column < tiles.Right; column++)
            if (sums[row * columns + column] != sumsBefore[row * columns + column])
                (bounds, count) = (bounds.Join(new PixelArea(column, row, 1, 1)), count + 1);
        return (bounds, count);
    }
}
