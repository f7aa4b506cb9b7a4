/*
 * Checks that redrawing the planned areas gives the same pixels as drawing the whole list, and
 * that little is planned when little can be seen to change. Plan turns Things into draw commands
 * for Redraw, which compares them with what it was given before, so the order of the Plan calls is
 * part of a test. Paint changes the texture page and a copy of its texels together. Draw then
 * fills pixels on the CPU, reading that copy.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Brelvox.Engine.Drawing;

namespace Brelvox.Tests.Drawing;

public class RedrawTests
{
    private const int Width = 300,
        Height = 200,
        PageSide = 128;
    private const uint White = 0xffffffff;

    private static readonly Vector2 Canvas = new(Width, Height);
    private static readonly PixelArea Whole = new(0, 0, Width, Height);

    private readonly Redraw redraw = new();
    private readonly DrawList list = new() { CanvasSize = Canvas };
    private readonly TexturePage page = new(PageSide, PageSide, PageKind.Patched);
    private readonly uint[] texels = new uint[PageSide * PageSide];

    /// <param name="Picture">One of the page's four quarters; null is plain.</param>
    private sealed record Thing(Vector2 At, Vector2 Size, int? Picture, float Angle = 0, uint Colour = White, Area? Clip = null);

    [Fact]
    public void Drawing_only_the_changes_gives_the_picture_that_drawing_all_does()
    {
        var random = new Random(1);
        List<Thing> things = [.. Enumerable.Range(0, 7).Select(_ => AnyThing(random))];
        // Carried from frame to frame and cleared just in the planned areas, so a change that the
        // plan misses stays as an old pixel.
        var kept = new uint[Width * Height];
        for (var picture = 0; picture < 4; picture++)
            Paint(picture, picture);
        for (var frame = 0; frame < 150; frame++)
        {
            var (one, other) = (random.Next(things.Count), random.Next(things.Count));
            Action[] changes =
            [
                () => things[one] = AnyThing(random),
                () => things[one] = things[one] with { At = things[one].At + new Vector2(0.7f, -1.3f) },
                () => things[one] = things[one] with { Colour = AnyThing(random).Colour },
                () => things[one] = things[one] with { Clip = AnyThing(random).Clip },
                () => (things[one], things[other]) = (things[other], things[one]),
                () => Paint(random.Next(4), random.Next(4)),
            ];
            changes[frame % changes.Length]();
            Plan(things);
            // Clearing comes before the steps, since see-through colours mix with what is already
            // there and would otherwise take in the last frame.
            foreach (var area in redraw.Areas)
                for (var y = area.Y; y < area.Top; y++)
                    kept.AsSpan(y * Width + area.X, area.Width).Clear();
            foreach (var step in redraw.Steps)
                Draw(kept, redraw.Indices.Slice(step.FirstIndex, step.IndexCount), step);

            var all = new uint[Width * Height];
            // The reference draws each command over the whole canvas. Draw takes its indices from
            // the slice, so the step's two zeros are not used.
            foreach (var (i, command) in list.Commands.ToArray().Index())
                Draw(all, list.Indices.Slice(command.FirstIndex, command.IndexCount), new DrawStep(i, Whole, 0, 0, Shading.Any));
            Assert.True(all.SequenceEqual(kept), $"Frame {frame} differs.");
        }
    }

    [Fact]
    public void What_stays_or_cannot_be_seen_is_not_drawn()
    {
        Paint(0, kind: 0);
        Paint(3, kind: 1);
        Thing ground = new(default, Canvas, null),
            dot = new(new Vector2(-100, 50), new Vector2(8), null, Colour: 0xff0000ff),
            moved = dot with { At = new Vector2(-98, 50) };
        // The first plan has nothing to compare with and takes all 60000 pixels; the same list
        // again takes none. The dot moves from x -104..-96 to -102..-94, so about 10 by 8 pixels
        // change, far below the limit of 6000.
        Assert.Equal(Whole.Size, Plan([ground, dot]));
        Assert.Equal(0, Plan([ground, dot]));
        Assert.InRange(Plan([ground, moved]), 1, Whole.Size / 10);

        Thing empty = new(default, Canvas * 2, Picture: 0),
            lid = new(default, Canvas * 2, Picture: 3);
        // Picture 0 has no texel to show, so laying it over everything costs nothing. Picture 3 is
        // opaque and hides what lies below: one step remains, moving the dot back costs nothing,
        // and repainting picture 0 doesn't matter once no thing uses it.
        Assert.Equal(0, Plan([ground, moved, empty]));
        Plan([ground, moved, lid]);
        Assert.Equal(1, redraw.Steps.Length);
        Assert.Equal(0, Plan([ground, dot, lid]));
        Paint(0, kind: 2);
        Assert.Equal(0, Plan([ground, dot, lid]));
    }

    [Fact]
    public void A_mesh_is_drawn_again_where_it_was_and_where_it_is()
    {
        Vector3[] corners = [new(-5, -5, 1), new(0, 5, 1), new(5, -5, 1)];
        var mesh = new Mesh(corners, corners, new Vector2[3], [0, 1, 2]);
        var view = new View(Matrix4x4.CreateOrthographicLeftHanded(Width, Height, 0, 9), Area.At(default, Canvas), Vector3.One);
        // Canvas x -100 is pixel 50, as the canvas centre lies at 150. The same place and colour
        // give nothing, a new colour the place itself, and a new place both the old and the new
        // one.
        Show(-100, Colour.White);
        Assert.Empty(Show(-100, Colour.White));
        Assert.Equal([50], Show(-100, Colour.Black));
        Assert.Equal([50, 250], Show(100, Colour.Black).Except([150]));
        Assert.Equal([250], Show(100, Colour.Black, fineness: 2).Except([150]));
        Assert.True(IsViewShownAt(250, Height / 2) && IsViewShownAt(150, Height / 2 + 90));
        // At 150 the triangle is centred on pixel 300, the right edge; back at 100 it spans 245 to
        // 255, so the view's step must no longer reach 280.
        Show(150, Colour.Black);
        Show(100, Colour.Black);
        Assert.False(IsViewShownAt(280, Height / 2));

        bool IsViewShownAt(int x, int y) => redraw.Steps.ToArray().Any(step => step.Area.Overlaps(new PixelArea(x, y, 1, 1)));

        int[] Show(float at, Colour colour, ulong fineness = 1)
        {
            list.Clear();
            list.AddMesh(mesh, Matrix4x4.CreateTranslation(at, 0, 0), view, new Look(colour), Area.Everything);
            list.AddMesh(mesh, Matrix4x4.CreateTranslation(0, 90, 0), view, new Look(Colour.White), Area.Everything);
            redraw.Plan(list, Width, Height, [fineness]);
            var areas = redraw.Areas.ToArray();
            return [.. new[] { 50, 150, 250 }.Where(x => areas.Any(area => area.Overlaps(new PixelArea(x, Height / 2, 1, 1))))];
        }
    }

    private static Thing AnyThing(Random random)
    {
        Vector2 Point() => new Vector2(random.NextSingle(), random.NextSingle()) * Canvas;
        // The random calls run in argument order, so moving one changes the whole run. About half
        // of the things are unturned, and a third each are small, half see-through or clipped.
        return new Thing(
            Point() - Canvas / 2,
            Point() * (random.Next(3) == 0 ? 0.2f : 2),
            random.Next(4) == 0 ? null : random.Next(4),
            random.Next(2) * random.NextSingle(),
            (uint)random.Next(1 << 24) | (random.Next(3) == 0 ? 0x80000000 : 0xff000000),
            random.Next(3) == 0 ? Area.At(Point() - Canvas / 2, Point() * 2) : null
        );
    }

    /// <param name="kind">Empty, opaque, opaque with a hole, or empty with a spot.</param>
    private void Paint(int picture, int kind)
    {
        const int Side = PageSide / 2;
        var (left, top, piece) = (picture % 2 * Side, picture / 2 * Side, new TexturePage(Side, Side));
        for (var y = 0; y < Side; y++)
        for (var x = 0; x < Side; x++)
        {
            // Two columns by five rows, inside the middle 70 percent that Plan maps to a thing.
            // Kind 2 loses these ten texels and kind 3 has nothing else.
            var isOdd = kind >= 2 && x is 23 or 24 && y is > 30 and < 36;
            // The colour depends on place and kind, so a shifted or stale texel shows: kind 2 at x
            // 10, y 5 gives 0xff000011.
            var texel = kind is 1 or 2 != isOdd ? 0xff000000 + (uint)(x + y + kind) : 0;
            MemoryMarshal.Cast<byte, uint>(piece.Pixels.AsSpan())[y * Side + x] = texels[(top + y) * PageSide + left + x] = texel;
        }
        page.Add(new Patch(left, top, piece));
    }

    /// <returns>The pixels that are to be drawn again.</returns>
    private int Plan(List<Thing> things)
    {
        list.Clear();
        foreach (var thing in things)
        {
            var first = list.AddFlat(page, thing.Clip ?? Area.Everything, 4, 6, out var corners, out var indices);
            for (var i = 0; i < 4; i++)
            {
                var side = new Vector2(i is 1 or 2 ? 0.5f : -0.5f, i >= 2 ? 0.5f : -0.5f);
                var at = thing.At + Vector2.Transform(side * thing.Size, Matrix3x2.CreateRotation(thing.Angle));
                // A plain thing gets uv -1, which Draw reads as no texture. Picture 3 has its
                // middle at 0.75 and reaches from 0.575 to 0.925, away from its neighbours.
                var uv = thing.Picture is { } n ? (new Vector2(n % 2 + 0.5f, n / 2 + 0.5f) + side * 0.7f) / 2 : -Vector2.One;
                corners[i] = new Corner(at.X, at.Y, uv.X, uv.Y, thing.Colour, 0, 0);
            }
            new[] { first, first + 1, first + 2, first, first + 2, first + 3 }.CopyTo(indices);
        }
        redraw.Plan(list, Width, Height, []);
        return redraw.Areas.ToArray().Sum(area => area.Size);
    }

    /// <summary>In place of the GPU. What is see-through is not blended but stirred in, so that any slip in order or number shows.</summary>
    private void Draw(uint[] pixels, ReadOnlySpan<int> indices, DrawStep step)
    {
        var clip = list.Commands[step.Command].Clip;
        for (; !indices.IsEmpty; indices = indices[3..])
        {
            var (a, b, c) = (list.Corners[indices[0]], list.Corners[indices[1]], list.Corners[indices[2]]);
            // The matrix leads from shares of the sides ab and ac to a canvas point, so its
            // inverse tells how far along both sides a pixel lies.
            Matrix3x2.Invert(new Matrix3x2(b.X - a.X, b.Y - a.Y, c.X - a.X, c.Y - a.Y, a.X, a.Y), out var toShares);
            for (var y = step.Area.Y; y < step.Area.Top; y++)
            for (var x = step.Area.X; x < step.Area.Right; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f) - Canvas / 2;
                var share = Vector2.Transform(at, toShares);
                if (share.X < -1e-5f || share.Y < -1e-5f || share.X + share.Y > 1 + 1e-5f || !clip.Contains(at))
                    continue;
                var uv = (a.Uv + (b.Uv - a.Uv) * share.X + (c.Uv - a.Uv) * share.Y) * PageSide;
                // Takes the planner's word that a step is plain, so a wrong shading ends up as a
                // wrong pixel.
                var texel = step.Shading == Shading.Plain || a.U < 0 ? White : texels[(int)uv.Y * PageSide + (int)uv.X];
                ref var pixel = ref pixels[y * Width + x];
                // An empty texel leaves the pixel alone and an opaque thing replaces it. Otherwise
                // order counts: 5 then 7 stirred into 0 gives 162, 7 then 5 gives 222.
                if (texel != 0)
                    pixel = (a.Colour >> 24 == 0xff ? 0 : pixel * 31) + (texel ^ a.Colour);
            }
        }
    }
}
