using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Art;

/// <summary>A picture of an object with all below it, as it looks at the moment of <see cref="Take"/>. The GPU draws it before the next frame.</summary>
public sealed class Snapshot(Vector2 size) : Picture
{
    private static readonly List<Snapshot> Waiting = [];

    private readonly Sheet sheet = new(Pixels(size.X), Pixels(size.Y));

    /// <summary>Draws a sheet and reads its pixels back. A display sets it.</summary>
    public static Func<Sheet, PixelPicture>? Darkroom { get; set; }

    public override Vector2 Size => size;

    public override bool Alive => sheet.Page.Alive;

    public override PictureRegion At(float pixelsPerUnit, float fullGrown) => new(sheet.Page, 0, 0, 1, 1);

    /// <summary>The object's pivot comes into the middle. Of several pictures in one frame the last stays.</summary>
    public void Take(Node node)
    {
        Paint(node);
        if (!Waiting.Contains(this))
            Waiting.Add(this);
    }

    /// <summary>Takes the picture and fetches its pixels at once. That stalls the GPU: it is for tools.</summary>
    /// <exception cref="InvalidOperationException">There is no window.</exception>
    public PixelPicture Develop(Node node)
    {
        Paint(node);
        return Darkroom?.Invoke(sheet) ?? throw new InvalidOperationException("Without a window nothing is drawn.");
    }

    public void Release() => sheet.Page.Release();

    internal static void HandOver(DrawList frame)
    {
        foreach (var snapshot in Waiting)
            frame.Before.Add(snapshot.sheet);
        Waiting.Clear();
    }

    private void Paint(Node node) => Painter.PaintOne(node, sheet.List, size, sheet.Page.Height / size.Y);

    private static int Pixels(float units) => Math.Max(1, (int)MathF.Ceiling(units * PaintScale.Screen));
}
