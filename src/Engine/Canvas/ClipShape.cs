using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Canvas;

/// <summary>
/// Shows what lies below its object only within the object's own picture or shape, and only there takes taps for it.
/// Switch the graphic off to use nothing but its outline. Holes in a picture don't count; for an upright box a <see cref="ClipBox"/> costs less.
/// </summary>
public sealed class ClipShape : Component, IOwnPainter
{
    private static readonly DrawList Stencil = new();

    private readonly FlatMesh outline = new();
    private Picture? picture;
    private Area box;

    /// <summary>The other way round: the shape is cut out of what lies below.</summary>
    public bool IsInverted { get; set; }

    bool IOwnPainter.PaintBelow(Painter painter)
    {
        var first = painter.List.Separate();
        painter.PaintChildren(Node);
        painter.DrawInto(Stencil, Shape);
        ShapeCutter.Cut(painter.List, first, Stencil, IsInverted);
        painter.List.Separate();
        return false;
    }

    /// <param name="point">In the object's own coordinates.</param>
    public bool Contains(Vector2 point) => Shape.Contains(point) != IsInverted;

    private FlatMesh Shape => Get<MeshGraphic>()?.Mesh ?? OutlineOf(Get<Image>()?.Picture);

    private FlatMesh OutlineOf(Picture? shown)
    {
        if (shown == picture && box == Node.Box)
            return outline;
        (picture, box) = (shown, Node.Box);
        outline.Clear();
        var rings = shown?.Outline ?? PictureOutline.Full;
        foreach (var ring in rings)
            if (!rings.Any(other => other != ring && PictureOutline.Contains([other], ring[0])))
                Polygon.Fill(outline, ring.Select(share => box.Min + share * box.Size));
        outline.Finish();
        return outline;
    }
}
