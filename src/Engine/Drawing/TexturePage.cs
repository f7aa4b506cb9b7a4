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
public readonly record struct Patch(int X, int Y, TexturePage Piece);

/// <summary>A picture for the GPU: RGBA, alpha premultiplied, first row on top.</summary>
public sealed class TexturePage
{
    private readonly Queue<Patch> patches = [];

    public TexturePage(int width, int height, PageKind kind = PageKind.Kept)
    {
        Width = width;
        Height = height;
        Kind = kind;
        Pixels = kind == PageKind.Kept ? new byte[width * height * 4] : [];
    }

    public int Width { get; }
    public int Height { get; }

    public PageKind Kind { get; }

    /// <summary>Only a kept page has them, until it is released.</summary>
    public byte[] Pixels { get; private set; }
    public bool Smooth { get; init; } = true;
    public bool Repeats { get; init; }

    /// <summary>False once released: whoever still holds the page then draws nothing.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>What has changed since the GPU side last copied it (pixels; empty when nothing has).</summary>
    public PixelArea Changed { get; private set; }

    /// <summary>Belongs to the display that draws this page.</summary>
    public object? Gpu { get; set; }

    /// <summary>Counts the changes, for whoever keeps a picture that was made from this one.</summary>
    public int Version { get; private set; }

    public void MarkChanged(int x, int y, int width, int height)
    {
        Changed = Changed.Join(new PixelArea(x, y, width, height));
        Version++;
    }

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
        lock (patches)
            patches.Enqueue(patch);
        Version++;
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
}

public readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public PixelArea Join(PixelArea other)
    {
        if (IsEmpty)
            return other;
        if (other.IsEmpty)
            return this;
        var x = Math.Min(X, other.X);
        var y = Math.Min(Y, other.Y);
        return new PixelArea(
            x,
            y,
            Math.Max(X + Width, other.X + other.Width) - x,
            Math.Max(Y + Height, other.Y + other.Height) - y
        );
    }
}
