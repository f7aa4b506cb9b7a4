/*
 * Tells how much ink a pair of triangles puts on a part of the canvas. Of recognises the pair by
 * its indices and corners and stores two matrices. InkIn takes an area through them, first to
 * shares of the sides and then to the page, and weighs the page's answer against colour and clip.
 */
using System.Numerics;

namespace Brelvox.Engine.Drawing;

/// <summary>Two triangles that make a parallelogram, as a picture does. It can tell how it covers any part of the canvas.</summary>
internal readonly struct Slab
{
    public const int IndexCount = 6;

    private static readonly Area Whole = new(Vector2.Zero, Vector2.One);

    /// <summary>From the canvas to shares of its sides, and from those to its page.</summary>
    private readonly Matrix3x2 toShares,
        toPage;
    private readonly TexturePage? page;
    private readonly bool hasOpaqueColour;

    private Slab(Matrix3x2 toShares, Matrix3x2 toPage, TexturePage? page, bool hasOpaqueColour) =>
        (this.toShares, this.toPage, this.page, this.hasOpaqueColour) = (toShares, toPage, page, hasOpaqueColour);

    /// <summary>Null when the first of these indices make something else.</summary>
    public static Slab? Of(ReadOnlySpan<Corner> corners, ReadOnlySpan<int> indices, TexturePage? page)
    {
        if (indices.Length < IndexCount || indices[3] != indices[0] || indices[4] != indices[2])
            return null;
        var (a, b, c, d) = (corners[indices[0]], corners[indices[1]], corners[indices[2]], corners[indices[5]]);
        // The diagonals of a parallelogram share their middle, so both sums agree. The inversion
        // then fails only for one without area.
        var isParallel =
            Vector2.Distance(a.Place + c.Place, b.Place + d.Place) < 0.01f && Vector2.Distance(a.Uv + c.Uv, b.Uv + d.Uv) < 1e-5f;
        if (!isParallel || !Matrix3x2.Invert(Spanned(a.Place, b.Place, d.Place), out var toShares))
            return null;
        var isPlain = Corner.ArePlain(a, b, c) && Corner.ArePlain(a, c, d);
        // The combined alpha is 255 only if all four are.
        var hasOpaqueColour = (a.Colour & b.Colour & c.Colour & d.Colour) >> 24 == 0xff;
        return new Slab(toShares, Spanned(a.Uv, b.Uv, d.Uv), isPlain ? null : page, hasOpaqueColour);
    }

    public Ink InkIn(Area area, Area clip)
    {
        var shares = Through(area, toShares);
        if (!shares.Overlaps(Whole))
            return Ink.None;
        // Without a page there are no clear pixels to find, so the colour alone decides.
        var ink = page?.InkIn(Through(shares.Common(Whole), toPage)) ?? Ink.Opaque;
        // Shares from 0.8 to 1.2 are cut off at 1 and no longer match, so Opaque is lowered to
        // Some.
        var fillsIt = shares.Common(Whole) == shares && area.Common(clip) == area;
        return ink == Ink.Opaque && !(fillsIt && hasOpaqueColour) ? Ink.Some : ink;
    }

    private static Matrix3x2 Spanned(Vector2 from, Vector2 right, Vector2 up) =>
        new(right.X - from.X, right.Y - from.Y, up.X - from.X, up.Y - from.Y, from.X, from.Y);

    private static Area Through(Area area, in Matrix3x2 matrix)
    {
        // The upright box around the mapped area, which grows when the matrix turns: a unit square
        // at 45 degrees becomes about 1.41 wide and high.
        var size =
            Vector2.Abs(new Vector2(matrix.M11, matrix.M12)) * area.Width
            + Vector2.Abs(new Vector2(matrix.M21, matrix.M22)) * area.Height;
        return Area.At(Vector2.Transform(area.Centre, matrix), size);
    }
}
