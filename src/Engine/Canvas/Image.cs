/*
 * Draws a picture into its object's box and answers whether a tap meets it. Draw takes the first
 * way that applies: tiles, a round fill, a straight fill, stretched borders or the plain picture.
 * Each works within PictureBox, which Covers tests too, so a tap beside a picture that keeps its
 * proportions misses. Apart from the plain way, they get a PictureRegion from Region, which also
 * mirrors it, and hand quads or triangles to the Painter. No result is kept between frames, so a
 * changed property shows at the next Draw.
 */
using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Canvas;

/// <summary>
/// A straight way names the side that the shown share grows towards: Right starts at the left edge.
/// </summary>
public enum FillWay
{
    None,
    Left,
    Right,
    Up,
    Down,
    Round,
}

/// <summary>A picture in the object's box. Without a picture it draws nothing, but still takes taps.</summary>
public sealed class Image : Graphic
{
    public Picture? Picture { get; set; }

    /// <summary>Keeps the picture's proportions inside the box.</summary>
    public bool KeepsAspect { get; set; }

    public bool Mirrored { get; set; }

    /// <summary>Repeats the picture at its natural size instead of stretching it.</summary>
    public bool Tiled { get; set; }

    /// <summary>Shows only a share of the picture, growing in this direction.</summary>
    public FillWay FillWay { get; set; }

    /// <summary>
    /// Counts only with a FillWay other than None: 0 or less draws nothing, 1 or more the whole
    /// picture.
    /// </summary>
    public float Fill { get; set; } = 1;

    /// <summary>Where a round fill starts, in degrees from the top; it goes clockwise.</summary>
    public float FillStart { get; set; }

    /// <summary>Size of the corners of a stretched picture with borders: 1 is natural.</summary>
    public float BorderScale { get; set; } = 1;

    /// <summary>Leaves out the middle of a stretched picture: a large frame then costs only its rim.</summary>
    public bool IsHollow { get; set; }

    /// <summary>Only where the drawing is solid, not in the whole box.</summary>
    public bool HitsShapeOnly { get; set; }

    /// <summary>
    /// Sets the size once; a picture given later leaves it as it is.
    /// </summary>
    public void UseNaturalSize()
    {
        if (Picture is not null)
            Node.Size = Picture.Size;
    }

    public override bool Covers(Vector2 point)
    {
        var box = PictureBox();
        if (!box.Contains(point))
            return false;
        if (!HitsShapeOnly || Picture is null)
            return true;
        // The share runs over the whole box, so fill, tiles and borders play no part in the test.
        // Mirroring turns it round, because the picture itself is stored unmirrored.
        var share = (point - box.Min) / box.Size;
        return Picture.Covers(Mirrored ? share with { X = 1 - share.X } : share);
    }

    public override void Draw(Painter painter)
    {
        if (Picture is not { Alive: true } || Colour.A <= 0 || (FillWay != FillWay.None && Fill <= 0))
            return;
        var box = PictureBox();
        if (box.IsEmpty)
            return;
        // The order matters: tiles are not cut by a partial Fill, and a partial fill stretches the
        // whole picture without regard to its borders. Only a full picture gets as far as the last
        // two cases.
        if (Tiled)
            DrawTiles(painter, box);
        else if (FillWay == FillWay.Round && Fill < 1)
            DrawRound(painter, box);
        else if (FillWay is not (FillWay.None or FillWay.Round) && Fill < 1)
            DrawShare(painter, box);
        else if (Picture.Border != default)
            DrawStretched(painter, box);
        else
            painter.Picture(Picture, box, Colour, Grey, Flat, Mirrored);
    }

    private Area PictureBox()
    {
        var box = Node.Box;
        if (!KeepsAspect || Picture is null || Picture.Size.Y <= 0 || box.IsEmpty)
            return box;
        // The smaller ratio makes both sides fit: a picture of 50 by 50 in a box of 200 by 100 is
        // scaled by 2 and stands in the middle as 100 by 100.
        var scale = MathF.Min(box.Width / Picture.Size.X, box.Height / Picture.Size.Y);
        return Area.At(box.Centre, Picture.Size * scale);
    }

    /// <summary>
    /// Asks for the sharpness that the more stretched direction needs. Swapping U0 and U1 is all
    /// the mirroring there is; Part and Corner interpolate between the two, so they work either way
    /// round. Needs a picture.
    /// </summary>
    private PictureRegion Region(Painter painter, Vector2 drawnSize)
    {
        var stretch = MathF.Max(drawnSize.X / Picture!.Size.X, drawnSize.Y / Picture.Size.Y);
        var region = painter.Region(Picture, stretch);
        return Mirrored ? region with { U0 = region.U1, U1 = region.U0 } : region;
    }

    /// <summary>
    /// Cuts out a part by shares counted from the lower left. V runs downwards, so y is turned
    /// over: the lower half, y from 0 to 0.5, takes V from the middle to V1.
    /// </summary>
    private static PictureRegion Part(in PictureRegion region, float x0, float y0, float x1, float y1)
    {
        float width = region.U1 - region.U0,
            height = region.V1 - region.V0;
        return new PictureRegion(
            region.Page,
            region.U0 + width * x0,
            region.V0 + height * (1 - y1),
            region.U0 + width * x1,
            region.V0 + height * (1 - y0)
        );
    }

    private void DrawShare(Painter painter, Area box)
    {
        var region = Region(painter, box.Size);
        // The same shares cut both picture and box, so the picture is uncovered rather than
        // squeezed. With Left and a Fill of 0.25 they run from (0.75, 0) to (1, 1). They are
        // counted on the box, so Mirrored does not change the direction.
        var (from, to) = FillWay switch
        {
            FillWay.Right => (Vector2.Zero, new Vector2(Fill, 1)),
            FillWay.Left => (new Vector2(1 - Fill, 0), Vector2.One),
            FillWay.Up => (Vector2.Zero, new Vector2(1, Fill)),
            _ => (new Vector2(0, 1 - Fill), Vector2.One),
        };
        painter.Quad(
            Part(region, from.X, from.Y, to.X, to.Y),
            new Area(box.Min + from * box.Size, box.Min + to * box.Size),
            Colour,
            Grey,
            Flat
        );
    }

    /// <summary>Corners keep their size, edges stretch one way, the middle both.</summary>
    private void DrawStretched(Painter painter, Area box)
    {
        var size = Picture!.Size;
        var border = Picture.Border * BorderScale;
        // A box smaller than its corners shrinks them.
        var fit = MathF.Min(
            1,
            MathF.Min(box.Width / MathF.Max(border.X + border.Z, 1), box.Height / MathF.Max(border.Y + border.W, 1))
        );
        // Borders of 30 left and right in a box 40 wide give a fit of 40 / 60: each becomes 20 and
        // the middle column has no width left.
        border *= fit;
        // The corners' scale decides the sharpness, not the box, which may be far larger than the
        // picture.
        var region = Region(painter, size * BorderScale * fit);
        ReadOnlySpan<float> xs = [box.Min.X, box.Min.X + border.X, box.Max.X - border.Z, box.Max.X];
        ReadOnlySpan<float> ys = [box.Min.Y, box.Min.Y + border.Y, box.Max.Y - border.W, box.Max.Y];
        // These are shares of the picture, so they come from the border before scaling; xs and ys
        // hold the scaled one.
        ReadOnlySpan<float> us = [0, Picture.Border.X / size.X, 1 - Picture.Border.Z / size.X, 1];
        ReadOnlySpan<float> vs = [0, Picture.Border.Y / size.Y, 1 - Picture.Border.W / size.Y, 1];
        for (var x = 0; x < 3; x++)
        {
            for (var y = 0; y < 3; y++)
            {
                if (xs[x + 1] - xs[x] < 0.01f || ys[y + 1] - ys[y] < 0.01f || (IsHollow && x == 1 && y == 1))
                    continue;
                painter.Quad(
                    Part(region, us[x], vs[y], us[x + 1], vs[y + 1]),
                    new Area(new(xs[x], ys[y]), new(xs[x + 1], ys[y + 1])),
                    Colour,
                    Grey,
                    Flat
                );
            }
        }
    }

    private void DrawTiles(Painter painter, Area box)
    {
        var size = Picture!.Size;
        var region = Region(painter, size);
        // Rows start at the upper edge and go down. The tolerance of 0.01 keeps rounding from
        // adding a sliver of a tile.
        for (var y = box.Max.Y; y > box.Min.Y + 0.01f; y -= size.Y)
        {
            for (var x = box.Min.X; x < box.Max.X - 0.01f; x += size.X)
            {
                // The last tiles are cut, not squeezed: in a box 250 wide, the third tile of 100
                // shows its left half. A cut row keeps its upper part.
                var share = Vector2.Min(Vector2.One, new Vector2(box.Max.X - x, y - box.Min.Y) / size);
                painter.Quad(
                    Part(region, 0, 1 - share.Y, share.X, 1),
                    new Area(new(x, y - size.Y * share.Y), new(x + size.X * share.X, y)),
                    Colour,
                    Grey,
                    Flat
                );
            }
        }
    }

    /// <summary>A fan from the middle to the box's edge.</summary>
    private void DrawRound(Painter painter, Area box)
    {
        const int Steps = 48;
        var region = Region(painter, box.Size);
        // A full turn has 48 steps of 7.5 degrees. A Fill of 0.3 gives 14.4, so 15 triangles, and
        // the last rim point is held at 0.3 instead of 15 / 48.
        var count = Math.Max(1, (int)MathF.Ceiling(Steps * Fill));
        // One corner for the middle and count + 1 on the rim, as neighbouring triangles share
        // theirs.
        var first = painter.Triangles(region.Page, count + 2, count * 3, out var corners, out var indices);
        var colour = Colour.Pack(painter.GroupAlpha);
        corners[0] = Corner(painter, region, box, Vector2.Zero, colour);
        for (var i = 0; i <= count; i++)
        {
            var share = MathF.Min((float)i / Steps, Fill);
            var angle = (FillStart + 360 * share) * MathF.PI / 180;
            var way = new Vector2(MathF.Sin(angle), MathF.Cos(angle));
            // Dividing by the larger part moves the point from the circle out to the square from
            // -1 to 1, which Corner then stretches to the box.
            corners[i + 1] = Corner(painter, region, box, way / MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)), colour);
            if (i == count)
                break;
            indices[i * 3] = first;
            indices[i * 3 + 1] = first + i + 1;
            indices[i * 3 + 2] = first + i + 2;
        }
    }

    /// <summary>
    /// Maps a place in the square from -1 to 1, (0, 0) being the middle, to the same share of box
    /// and region.
    /// </summary>
    private Corner Corner(Painter painter, in PictureRegion region, Area box, Vector2 at, uint colour)
    {
        var share = (at + Vector2.One) / 2;
        var point = box.Min + share * box.Size;
        return painter.At(
            point.X,
            point.Y,
            region.U0 + (region.U1 - region.U0) * share.X,
            region.V1 + (region.V0 - region.V1) * share.Y,
            colour,
            Grey,
            Flat
        );
    }
}
