/*
 * Tests pictures from file to pixel: SVG files found by name, outlines for touch, drawings
 * repainted as their scale changes, the shared pages they are painted on, and the pad that is
 * drawn on directly. A picture is asked for with At(scale), which returns a region of a texture
 * page. PaintScale.NewFrame tells that a frame has gone by; repainting and the reuse of pages
 * depend on it, so the tests call it before they ask again.
 */
using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using SkiaSharp;

namespace Brelvox.Tests.Art;

public sealed class PictureTests : IDisposable
{
    /// <summary>
    /// Red above blue, so a picture painted upside down would be noticed.
    /// </summary>
    private const string Flag = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20">
          <rect width="40" height="10" fill="#ff0000"/><rect y="10" width="40" height="10" fill="#0000ff"/>
        </svg>
        """;

    /// <summary>
    /// A stroke of 20 around radius 30 covers the distances from 20 to 40. The faint ellipse near
    /// the lower edge plays the shadow.
    /// </summary>
    private const string Ring = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
          <ellipse cx="50" cy="95" rx="45" ry="5" opacity=".2"/>
          <circle cx="50" cy="50" r="30" fill="none" stroke="#24407a" stroke-width="20"/>
        </svg>
        """;

    private readonly string root = Directory.CreateTempSubdirectory("pictures").FullName;

    public PictureTests()
    {
        // PaintScale is static and shared with other tests, so some quiet frames come first.
        for (var i = 0; i < 20; i++)
            PaintScale.NewFrame(1);
    }

    public void Dispose() => Directory.Delete(root, recursive: true);

    /// <summary>
    /// Writes one file and returns new Pictures over the same root. Files from earlier calls stay,
    /// so a test may call it just to lay down a second file.
    /// </summary>
    private Pictures With(string path, string content)
    {
        var file = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, content);
        return new Pictures(root);
    }

    /// <summary>
    /// Reads one pixel as hex in the order red, green, blue, alpha. The place is a share of the
    /// region counted from the top left, and it may lie outside: x = -0.01 in a region 40 wide is
    /// 0.4 pixels before its left edge.
    /// </summary>
    private static string PixelAt(PictureRegion region, float x, float y)
    {
        var column = (int)MathF.Floor(float.Lerp(region.U0, region.U1, x) * region.Page.Width);
        var row = (int)MathF.Floor(float.Lerp(region.V0, region.V1, y) * region.Page.Height);
        // What was painted later lies in patches on the page. The page itself is put first as a
        // patch at 0, 0, so the last piece that covers the pixel is the one to be seen.
        var (left, top, piece) = region
            .Page.Patches.Prepend(new Patch(0, 0, region.Page))
            .Last(patch =>
                column >= patch.X && column < patch.X + patch.Piece.Width && row >= patch.Y && row < patch.Y + patch.Piece.Height
            );
        return Convert.ToHexStringLower(piece.Pixels.AsSpan(((row - top) * piece.Width + column - left) * 4, 4));
    }

    [Fact]
    public void An_svg_is_found_by_its_name_and_painted_upright_with_its_borders()
    {
        // The borders are listed under the bare name of the picture, although it lies in a folder
        // below the list.
        With("Games/Cart/art/borders.json", """{ "flag": [1, 2, 3, 4.5] }""");
        var picture = With("Games/Cart/art/flags/flag.svg", Flag)["Games/Cart/art/flags/flag"];
        Assert.NotNull(picture);
        Assert.Equal(new Vector2(40, 20), picture.Size);
        Assert.Equal(new Vector4(1, 2, 3, 4.5f), picture.Border);

        var region = picture.At(1);
        Assert.Equal(40, (region.U1 - region.U0) * region.Page.Width, 0.01);
        Assert.Equal("ff0000ff", PixelAt(region, 0.5f, 0.25f));
        Assert.Equal("0000ffff", PixelAt(region, 0.5f, 0.75f));
        // One pixel beyond the edge has the edge's colour, so that a scaled picture shows no seam.
        Assert.Equal("ff0000ff", PixelAt(region, -0.01f, 0.25f));
        Assert.Equal("0000ffff", PixelAt(region, 0.5f, 1.02f));
    }

    [Fact]
    public void A_name_that_is_no_picture_draws_nothing_and_never_becomes_a_path()
    {
        using var log = new HeardLog();
        var pictures = With("Games/art/broken.svg", "<svg");
        // This file is sound and lies just where the name below would lead if it were used as a
        // path, so a null there can't come from a missing file.
        File.WriteAllText(Path.Combine(root, "secret.svg"), Flag);

        Assert.Null(pictures["Games/art/../../secret"]);
        Assert.Null(pictures["Games/art/broken"]);
        Assert.False(Pictures.Get("nowhere").Alive);
        Assert.Null(Pictures.Find("nowhere"));
        // Four lookups, but three lines: "nowhere" was asked for twice.
        Assert.Equal(3, log.Lines.Count());
    }

    [Fact]
    public void The_outline_follows_the_drawing_and_leaves_shadows_to_the_halo()
    {
        var ring = With("art/ring.svg", Ring)["art/ring"]!;
        // One polygon for the outer edge of the ring and one for the hole.
        Assert.Equal(2, ring.Outline.Count);
        foreach (
            var (x, y, covered) in new[]
            {
                (0.5f, 0.88f, true),
                (0.12f, 0.5f, true),
                (0.5f, 0.5f, false),
                (0.15f, 0.85f, false),
                (0.5f, 0.05f, false),
            }
        )
            Assert.Equal(covered, ring.Covers(new Vector2(x, y)));
        Assert.True(PictureOutline.Contains(ring.Halo, new Vector2(0.5f, 0.05f)));
        foreach (var point in ring.Outline.SelectMany(polygon => polygon))
        {
            // Brings the distance back to the units of the viewBox, so each point of the outline
            // must lie close to radius 40 or 20.
            var radius = Vector2.Distance(point, new Vector2(0.5f)) * 100;
            Assert.True(
                MathF.Min(MathF.Abs(radius - 40), MathF.Abs(radius - 20)) < 0.6f,
                $"{point} lies {radius} from the middle."
            );
        }
    }

    [Fact]
    public void A_growing_picture_is_painted_a_few_times_only_and_sharply_once_it_rests()
    {
        var painted = 0;
        var picture = new DrawnPicture(new Vector2(100, 100), _ => painted++);
        // It swings beyond its size before it settles.
        foreach (var share in (float[])[0.1f, 0.4f, 0.7f, 0.9f, 1.05f, 1.1f, 1.08f, 1.03f])
            Show(4 * share);
        Rest(4);
        // Eight sizes and ten frames of rest may cost two paintings in all.
        Assert.Equal(2, painted);
        Assert.Equal(400, WidthAt(4), 0.01);
        // Once at rest, a smaller scale must get its own smaller painting: 100 * 0.5 = 50 pixels.
        Rest(0.5f);
        Assert.Equal(50, WidthAt(0.5f), 0.01);

        void Rest(float scale)
        {
            for (var frame = 0; frame < 10; frame++)
                Show(scale);
        }

        void Show(float scale)
        {
            // Comes before At, since a picture is taken to be at rest by the frames that go by
            // without a change.
            PaintScale.NewFrame(1);
            picture.At(scale, fullGrown: 4);
        }

        float WidthAt(float scale)
        {
            var region = picture.At(scale, fullGrown: 4);
            return (region.U1 - region.U0) * region.Page.Width;
        }
    }

    [Fact]
    public void Boards_painted_for_each_question_do_not_pile_up()
    {
        var pages = new HashSet<TexturePage>();
        var kept = new DrawnPicture(new Vector2(50, 50), canvas => canvas.Clear(SKColors.Lime));
        for (var question = 0; question < 200; question++)
        {
            for (var frame = 0; frame < 40; frame++)
            {
                // The kept picture is asked for in each frame and so counts as in use, while the
                // boards are asked for once and then forgotten.
                PaintScale.NewFrame(1);
                kept.At(1);
            }
            pages.Add(new DrawnPicture(new Vector2(900, 700), _ => { }).At(1).Page);
            pages.Add(new DrawnPicture(new Vector2(1900, 1000), _ => { }).At(1).Page);
        }
        // 400 large boards went by, yet at most 8 of their pages may still be alive.
        Assert.InRange(pages.Count(page => page.Alive), 1, 8);
        Assert.Equal("00ff00ff", PixelAt(kept.At(1), 0.5f, 0.5f));
    }

    [Fact]
    public void What_is_on_the_screen_keeps_its_pixels_while_forgotten_pictures_make_room()
    {
        // The fixed seed gives the same sizes in each run, so a failure can be repeated.
        var random = new Random(1);
        var shown = new Queue<(DrawnPicture Picture, string Pixel)>();
        var paintings = 0;
        for (var number = 1; number <= 250; number++)
        {
            for (var frame = 0; frame < 10; frame++)
            {
                // The pictures on show are asked for through ten frames, while those dropped from
                // the queue grow old and may give up their place.
                PaintScale.NewFrame(1);
                foreach (var (picture, _) in shown)
                    picture.At(1);
            }
            // ToList fetches the regions now, before the new picture is painted. If they were
            // fetched later, a picture moved by the painting would go unnoticed.
            var drawnBefore = shown.Select(old => (Region: old.Picture.At(1), old.Pixel)).ToList();
            // The number is at most 250 and fits into the red byte, so each picture has a colour
            // of its own: number 18 reads "120000ff".
            var colour = new SKColor((byte)number, 0, 0);
            var added = new DrawnPicture(
                new Vector2(random.Next(1, 700), random.Next(1, 700)),
                canvas =>
                {
                    paintings++;
                    canvas.Clear(colour);
                }
            );
            added.At(1);

            foreach (var (region, pixel) in drawnBefore)
            foreach (var (x, y) in new[] { (0f, 0f), (1f, 0f), (0f, 1f), (1f, 1f) })
                Assert.Equal(pixel, PixelAt(region, x, y));
            // One painting for each picture so far: those on show may not be painted a second
            // time.
            Assert.Equal(number, paintings);
            shown.Enqueue((added, $"{number:x2}0000ff"));
            if (shown.Count > 6)
                shown.Dequeue();
        }
    }

    [Fact]
    public void A_drawing_pad_takes_stamps_from_its_lower_left_corner_and_survives_as_png()
    {
        var pad = new PixelPicture(30, 20);
        // Forgets the changes so far, so that Changed covers just the two fills below.
        pad.Page.MarkCopied();
        // Clipped to the pad, this leaves columns and rows 0 to 3, and the next one columns 25 to
        // 29 of row 10.
        pad.Fill(-4, -4, 8, 8, Colour.Black);
        pad.Fill(25, 10, 100, 1, Colour.Hex("#ff000080"));
        // The pad counts rows from below, the page from above. Row 10 becomes 20 - 1 - 10 = 9 and
        // row 0 becomes 19, hence 11 rows from 9 on across the whole width.
        Assert.Equal(new PixelArea(0, 9, 30, 11), pad.Page.Changed);

        var copy = PixelPicture.Read(pad.ToPng())!;
        foreach (
            var (x, y, colour) in new[]
            {
                (0, 0, Colour.Black),
                (3, 3, Colour.Black),
                (4, 3, Colour.Clear),
                (3, 4, Colour.Clear),
                (29, 10, Colour.Hex("#ff000080")),
            }
        )
        {
            Assert.Equal(colour, pad[x, y]);
            Assert.Equal(colour, copy[x, y]);
        }
        Assert.Null(PixelPicture.Read("<html>"u8));
        var unseen = PixelPicture.Read(pad.ToPng())!;
        // Released before it was ever shown, the picture must not get a live page when it is asked
        // for later.
        unseen.Release();
        Assert.False(unseen.At(1).Page.Alive);

        pad.Release();
        // Drawing on a released pad must neither throw nor bring it back to life.
        pad.Fill(0, 0, 5, 5, Colour.White);
        Assert.False(pad.Alive);
        Assert.False(pad.At(1).Page.Alive);
    }
}
