using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Art;

/// <summary>A place on a page. Whoever shows it sets <see cref="LastUsed"/>, so that pages full of forgotten things can be given up.</summary>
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
    public bool Alive => Page.Alive;
}

/// <summary>Shared pages for many small pictures, so that they can be drawn in one go. Not safe for several threads: its users hold a lock.</summary>
internal sealed class Atlas(int pageSize, int pagesToKeep, PageKind kind)
{
    /// <summary>Around each place; its user fills it with the edge's colours (<see cref="PagePainter.Extrude"/>).</summary>
    public const int Margin = 1;
    private const int FramesUntilForgotten = 60;

    private readonly List<Sheet> sheets = [];
    private readonly List<AtlasPlace> large = [];
    private readonly List<AtlasPlace> free = [];

    private sealed record Sheet(TexturePage Page, Skyline Room, List<AtlasPlace> Places);

    /// <summary>Something too large for sharing gets a page of its own.</summary>
    public AtlasPlace Add(int width, int height)
    {
        if (width > pageSize / 2 || height > pageSize / 2)
            return AddLarge(width, height);
        if (Reuse(width, height) is { } used)
            return used;
        foreach (var sheet in sheets)
            if (TryPlace(sheet, width, height) is { } place)
                return place;

        if (sheets.Count >= pagesToKeep)
            GiveUpEmptiest();
        var added = new Sheet(new TexturePage(pageSize, pageSize, kind), new Skyline(pageSize, pageSize), []);
        sheets.Add(added);
        return TryPlace(added, width, height)!;
    }

    public void Free(AtlasPlace place)
    {
        if (large.Remove(place))
            place.Page.Release();
        else if (place.Alive)
            free.Add(place);
    }

    /// <summary>Gives up the pages of large pictures that nobody has shown for a while.</summary>
    public void ForgetLarge()
    {
        for (var i = large.Count - 1; i >= 0; i--)
            if (IsForgotten(large[i]))
                Free(large[i]);
    }

    private AtlasPlace AddLarge(int width, int height)
    {
        var added = new AtlasPlace(new TexturePage(width, height, kind), new PixelArea(0, 0, width, height));
        large.Add(added);
        return added;
    }

    private AtlasPlace? Reuse(int width, int height)
    {
        free.RemoveAll(place => !place.Alive);
        var index = free.FindIndex(place => place.Area.Width == width && place.Area.Height == height);
        if (index < 0)
            return null;
        var place = free[index];
        free.RemoveAt(index);
        return place;
    }

    private static AtlasPlace? TryPlace(Sheet sheet, int width, int height)
    {
        if (!sheet.Room.TryPlace(width + 2 * Margin, height + 2 * Margin, out var x, out var y))
            return null;
        var place = new AtlasPlace(sheet.Page, new PixelArea(x + Margin, y + Margin, width, height));
        sheet.Places.Add(place);
        return place;
    }

    /// <summary>What is still shown of that page is painted again when next asked for.</summary>
    private void GiveUpEmptiest()
    {
        var emptiest = sheets.MinBy(PixelsInUse)!;
        if (PixelsInUse(emptiest) > pageSize * pageSize / 2)
            return;
        emptiest.Page.Release();
        sheets.Remove(emptiest);
    }

    private static int PixelsInUse(Sheet sheet) =>
        sheet.Places.Sum(place => IsForgotten(place) ? 0 : place.Area.Width * place.Area.Height);

    private static bool IsForgotten(AtlasPlace place) => PaintScale.Frame - place.LastUsed > FramesUntilForgotten;
}
