using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Art;

/// <summary>A place on a page. Whoever shows it sets <see cref="LastUsed"/>, so that the room of forgotten things can be used again.</summary>
internal sealed class AtlasPlace(TexturePage page, PixelArea area)
{
    public TexturePage Page { get; } = page;
    public PixelArea Area { get; } = area;
    public PictureRegion Region { get; } =
        new(
            page,
            (float)area.X / page.Width,
            (float)area.Y / page.Height,
            (float)(area.X + area.Width) / page.Width,
            (float)(area.Y + area.Height) / page.Height
        );
    public int LastUsed { get; set; } = PaintScale.Frame;

    /// <summary>False once its room may hold something else: whoever still wants it paints it anew.</summary>
    public bool Alive { get; set; } = true;

    /// <summary>On a shared page, the area with the margin around it.</summary>
    public PixelArea WithMargin =>
        new(Area.X - Atlas.Margin, Area.Y - Atlas.Margin, Area.Width + 2 * Atlas.Margin, Area.Height + 2 * Atlas.Margin);
}

/// <summary>
/// Shared pages for many small pictures, so that they can be drawn in one go. When they are full, what was shown longest ago makes room;
/// what is on the screen never does. Not safe for several threads: its users hold a lock.
/// </summary>
/// <param name="pagesToKeep">There are more only while these can't hold what is shown.</param>
internal sealed class Atlas(int pageSize, int pagesToKeep, PageKind kind)
{
    /// <summary>Around each place; its user fills it, as with the edge's colours (<see cref="PagePainter.Extrude"/>).</summary>
    public const int Margin = 1;
    private const int FramesUntilForgotten = 60;

    /// <summary>Forgotten places are given up in so many lots, until there is room.</summary>
    private const int Lots = 4;

    private readonly List<Sheet> sheets = [];
    private readonly List<AtlasPlace> large = [];

    private sealed record Sheet(TexturePage Page, PageRoom Room, List<AtlasPlace> Places);

    /// <summary>Something too large for sharing gets a page of its own.</summary>
    public AtlasPlace Add(int width, int height)
    {
        if (width > pageSize / 2 || height > pageSize / 2)
            return AddLarge(width, height);
        if ((TryPlace(width, height) ?? PlaceOverForgotten(width, height)) is { } place)
            return place;
        sheets.Add(new Sheet(new TexturePage(pageSize, pageSize, kind), new PageRoom(pageSize), []));
        return TryPlace(width, height)!;
    }

    public void Free(AtlasPlace place)
    {
        place.Alive = false;
        if (large.Remove(place))
            place.Page.Release();
        foreach (var sheet in sheets)
        {
            if (sheet.Page != place.Page || !sheet.Places.Remove(place))
                continue;
            sheet.Room.GiveBack(place.WithMargin);
            sheet.Page.DropPatches(place.WithMargin);
        }
    }

    /// <summary>Gives up the pages of large pictures, and a shared one too many, when nobody has shown them for a while.</summary>
    public void ForgetPages()
    {
        for (var i = large.Count - 1; i >= 0; i--)
            if (IsForgotten(large[i]))
                Free(large[i]);
        if (sheets.Count <= pagesToKeep || !sheets[^1].Places.TrueForAll(IsForgotten))
            return;
        foreach (var place in sheets[^1].Places)
            place.Alive = false;
        sheets[^1].Page.Release();
        sheets.RemoveAt(sheets.Count - 1);
    }

    private AtlasPlace AddLarge(int width, int height)
    {
        var added = new AtlasPlace(new TexturePage(width, height, kind), new PixelArea(0, 0, width, height));
        large.Add(added);
        return added;
    }

    private AtlasPlace? TryPlace(int width, int height)
    {
        foreach (var sheet in sheets)
        {
            if (sheet.Room.Take(width + 2 * Margin, height + 2 * Margin) is not { } room)
                continue;
            var place = new AtlasPlace(sheet.Page, new PixelArea(room.X + Margin, room.Y + Margin, width, height));
            sheet.Places.Add(place);
            return place;
        }
        return null;
    }

    private AtlasPlace? PlaceOverForgotten(int width, int height)
    {
        if (sheets.Count < pagesToKeep)
            return null;
        var forgotten = sheets.SelectMany(sheet => sheet.Places).Where(IsForgotten).OrderBy(place => place.LastUsed).ToList();
        foreach (var lot in forgotten.Chunk(forgotten.Count / Lots + 1))
        {
            foreach (var old in lot)
                Free(old);
            if (TryPlace(width, height) is { } place)
                return place;
        }
        return null;
    }

    private static bool IsForgotten(AtlasPlace place) => PaintScale.Frame - place.LastUsed > FramesUntilForgotten;
}
