using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Art;

/// <summary>Where a picture lies on a page, as shares of the page; V0 is its upper edge.</summary>
public readonly record struct PictureRegion(TexturePage Page, float U0, float V0, float U1, float V1)
{
    /// <summary>No picture, only colour. It lies outside every page, so it can be drawn in one go with whatever comes before and after.</summary>
    public static PictureRegion Plain { get; } = new(null!, -1, -1, -1, -1);
}

/// <summary>Something to show at any size. Drawings are painted when first needed, as sharp as the screen needs them.</summary>
public abstract class Picture : ILiving
{
    /// <summary>Natural size in canvas units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Widths of the parts that keep their size when the picture is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    public string Name { get; init; } = "";

    /// <summary>False when its pixels were freed; whoever still shows it then draws nothing.</summary>
    public virtual bool Alive => true;

    /// <param name="pixelsPerUnit">Screen pixels that one unit of the picture's natural size will cover.</param>
    public PictureRegion At(float pixelsPerUnit) => At(pixelsPerUnit, PaintScale.Screen);

    /// <param name="fullGrown">The same without any zoom: what is growing will soon need it.</param>
    public abstract PictureRegion At(float pixelsPerUnit, float fullGrown);

    /// <summary>
    /// The edges of what is drawn, as closed polygons in shares of the picture's size (0 to 1 each way, y up); holes are polygons of their own.
    /// Shadows and other faint parts don't count.
    /// </summary>
    public virtual IReadOnlyList<Vector2[]> Outline => PictureOutline.Full;

    /// <summary>The same around all that can be seen, also the faintest shadow.</summary>
    public virtual IReadOnlyList<Vector2[]> Halo => PictureOutline.Full;

    /// <summary>Whether the drawing covers this point (0 to 1 each way, y up).</summary>
    public bool Covers(Vector2 point) => PictureOutline.Contains(Outline, point);
}
