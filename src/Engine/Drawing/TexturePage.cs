using System.Numerics;

namespace Brelvox.Engine.Drawing;

public enum PageKind
{
    /// <summary>Its pixels stay here, to be read and changed; the GPU mirrors them.</summary>
    Kept,

    /// <summary>Only the GPU holds it; what is painted for it is handed over piece by piece and then forgotten.</summary>
    Patched,

    /// <summary>The GPU draws into it.</summary>
    Target,
}

/// <summary>A small kept page on its way to a place on a patched one.</summary>
public readonly record struct Patch(int X, int Y, TexturePage Piece)
{
    public PixelArea Area => new(X, Y, Piece.Width, Piece.Height);
}

/// <summary>A picture for the GPU: RGBA, alpha premultiplied, first row on top.</summary>
public sealed class TexturePage
{
    /// <summary>Changes are counted for so many parts across and down, so that one new glyph does not make all text look changed.</summary>
    private const int Parts = 16;

    private static int made;

    private readonly Queue<Patch> patches = [];
    private readonly int[] changes = new int[Parts * Parts];
    private readonly InkMap? ink;
    private readonly int id = Interlocked.Increment(ref made);

    public TexturePage(int width, int height, PageKind kind = PageKind.Kept)
    {
        Width = width;
        Height = height;
        Kind = kind;
        Pixels = kind == PageKind.Kept ? new byte[width * height * 4] : [];
        ink = kind == PageKind.Patched ? new InkMap(width, height) : null;
    }

    public int Width { get; }
    public int Height { get; }

    public PageKind Kind { get; }

    /// <summary>Only a kept page has them, until it is released.</summary>
    public byte[] Pixels { get; private set; }
    public bool Smooth { get; init; } = true;
    public bool Repeats { get; init; }

    /// <summary>Only flat things are drawn on it: it has no depth.</summary>
    public bool IsFlat { get; init; }

    /// <summary>False once released: whoever still holds the page then draws nothing.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>What has changed since the GPU side last copied it (pixels; empty when nothing has).</summary>
    public PixelArea Changed { get; private set; }

    /// <summary>Belongs to the display that draws this page.</summary>
    public object? Gpu { get; set; }

    /// <summary>Differs from page to page, and after each change in this region (as shares of the page).</summary>
    public ulong MarkOf(Area region)
    {
        var (from, to) = (PartAt(Repeats ? Vector2.Zero : region.Min), PartAt(Repeats ? Vector2.One : region.Max));
        var count = 0u;
        for (var row = from.Row; row <= to.Row; row++)
        for (var column = from.Column; column <= to.Column; column++)
            count += (uint)changes[row * Parts + column];
        return Alive ? (ulong)id << 32 | count : 0;
    }

    public void MarkChanged(int x, int y, int width, int height)
    {
        Changed = Changed.Join(new PixelArea(x, y, width, height));
        Count(new PixelArea(x, y, width, height));
    }

    /// <summary>The GPU has drawn into it.</summary>
    public void MarkDrawn() => Count(new PixelArea(0, 0, Width, Height));

    /// <summary>What was painted for a patched page and has not reached the GPU yet, the oldest first.</summary>
    public IEnumerable<Patch> Patches
    {
        get
        {
            lock (patches)
                return patches.Count == 0 ? [] : patches.ToArray();
        }
    }

    /// <summary>From any thread.</summary>
    public void Add(Patch patch)
    {
        ink?.Note(patch);
        lock (patches)
            patches.Enqueue(patch);
        Count(patch.Area);
    }

    /// <summary>What still waits for this area is no longer wanted. Where no display takes them, patches would pile up.</summary>
    public void DropPatches(PixelArea area)
    {
        lock (patches)
            for (var left = patches.Count; left > 0; left--)
                if (patches.Dequeue() is var patch && !patch.Area.Overlaps(area))
                    patches.Enqueue(patch);
    }

    public bool TryTakePatch(out Patch patch)
    {
        lock (patches)
            return patches.TryDequeue(out patch);
    }

    public void MarkCopied() => Changed = default;

    public void Release()
    {
        Alive = false;
        Pixels = [];
        lock (patches)
            patches.Clear();
        Changed = default;
    }

    internal Ink InkIn(Area region) => Repeats ? Ink.Some : ink?.In(region) ?? Ink.Some;

    private static (int Column, int Row) PartAt(Vector2 share) =>
        (Math.Clamp((int)(share.X * Parts), 0, Parts - 1), Math.Clamp((int)(share.Y * Parts), 0, Parts - 1));

    private void Count(PixelArea area)
    {
        // A smooth page lends each pixel's colour to its neighbours.
        var size = new Vector2(Width, Height);
        var from = PartAt(new Vector2(area.X - 1, area.Y - 1) / size);
        var to = PartAt(new Vector2(area.Right + 1, area.Top + 1) / size);
        for (var row = from.Row; row <= to.Row; row++)
        for (var column = from.Column; column <= to.Column; column++)
            Interlocked.Increment(ref changes[row * Parts + column]);
    }
}
