namespace Brelvox.Engine.Drawing;

/// <summary>A picture in memory that the GPU side mirrors: RGBA, alpha premultiplied, first row on top.</summary>
public sealed class TexturePage
{
    public TexturePage(int width, int height, bool isTarget = false)
    {
        Width = width;
        Height = height;
        IsTarget = isTarget;
        Pixels = isTarget ? [] : new byte[width * height * 4];
        MarkChanged(0, 0, width, height);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>A target is drawn into by the GPU and has no pixels here.</summary>
    public bool IsTarget { get; }

    /// <summary>Empty once released.</summary>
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

    public void MarkCopied() => Changed = default;

    public void Release()
    {
        Alive = false;
        Pixels = [];
        Changed = default;
    }
}

public readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public PixelArea Join(PixelArea other)
    {
        if (IsEmpty) return other;
        if (other.IsEmpty) return this;
        var x = Math.Min(X, other.X);
        var y = Math.Min(Y, other.Y);
        return new PixelArea(x, y, Math.Max(X + Width, other.X + other.Width) - x, Math.Max(Y + Height, other.Y + other.Height) - y);
    }
}
