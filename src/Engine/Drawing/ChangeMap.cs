namespace Brelvox.Engine.Drawing;

/// <summary>
/// Finds where a picture differs from the one before, without drawing either: each tile of it sums up the marks of all that touches it,
/// in their order. A tile with the sum of last time shows the same.
/// </summary>
public sealed class ChangeMap
{
    private readonly List<PixelArea> areas = [];
    private ulong[] sums = [],
        sumsBefore = [];
    private bool[] changed = [];

    internal Tiles Tiles { get; private set; }

    /// <summary>At another size, everything has changed.</summary>
    /// <param name="ground">The mark of what lies below everything.</param>
    public void Begin(int width, int height, ulong ground)
    {
        (sums, sumsBefore) = (sumsBefore, sums);
        if (Tiles != new Tiles(width, height))
        {
            Tiles = new Tiles(width, height);
            (sums, sumsBefore, changed) = (new ulong[Tiles.Count], new ulong[Tiles.Count], new bool[Tiles.Count]);
        }
        Array.Fill(sums, Marks.Mix(1, ground));
    }

    public void Add(PixelArea bounds, ulong mark)
    {
        foreach (var tile in Tiles.In(bounds))
            sums[tile] = Marks.Mix(sums[tile], mark);
    }

    /// <param name="tilesPerArea">So many unchanged tiles are rather drawn again than one more area is made.</param>
    /// <returns>A few areas that hold all changes and do not overlap. The list is used again.</returns>
    public List<PixelArea> End(int tilesPerArea)
    {
        for (var tile = 0; tile < sums.Length; tile++)
            changed[tile] = sums[tile] != sumsBefore[tile];
        areas.Clear();
        Tiles.Cover(changed, Tiles.Whole, tilesPerArea, areas);
        return areas;
    }

    internal void Add(int tile, ulong mark, Ink ink)
    {
        if (ink != Ink.None)
            sums[tile] = Marks.Mix(ink == Ink.Opaque ? 1 : sums[tile], mark);
    }
}
