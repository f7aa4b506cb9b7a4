using System.Numerics;
using Brelvox.Engine.Drawing;
using SkiaSharp;

namespace Brelvox.Engine.Art;

/// <summary>
/// A picture that is painted anew for each scale it is shown at, so it is always sharp: an SVG file, or a board drawn by code.
/// The drawing is made in natural units, from the upper left corner, y down.
/// </summary>
public sealed class DrawnPicture(Vector2 size, Action<SKCanvas> draw) : Picture
{
    private const int LongestSide = 4096;
    private const int FramesToRest = 5;

    /// <summary>In motion nobody sees that a painting is a little too small. It covers what swings beyond its size before it settles.</summary>
    private const float MostStretch = 1.25f;

    private static readonly Lock Gate = new();
    private static readonly Atlas Atlas = new(pageSize: 2048, pagesToKeep: 2, PageKind.Patched);

    private readonly List<Painting> paintings = [];
    private readonly List<Wish> wishes = [];
    private Painting? latest;
    private IReadOnlyList<Vector2[]>? outline,
        halo;
    private bool isStale;
    private bool released;

    private sealed record Painting(float Scale, AtlasPlace Place);

    /// <summary>A scale that was asked for while another painting still served.</summary>
    private readonly record struct Wish(float Scale, int Since, int Last);

    public override Vector2 Size => size;
    public override bool Alive => !released;
    public override IReadOnlyList<Vector2[]> Outline => outline ??= PictureOutline.Trace(size, draw);
    public override IReadOnlyList<Vector2[]> Halo => halo ??= PictureOutline.Trace(size, draw, withHalo: true);

    /// <summary>The drawing only plays back a recording, which several threads may do at once.</summary>
    internal bool IsRecorded { get; init; }

    public override PictureRegion At(float pixelsPerUnit, float fullGrown)
    {
        if (released)
            return MissingPicture.Nowhere;
        var scale = ScaleFor(pixelsPerUnit);
        var painting = latest;
        if (painting is null || isStale || painting.Scale != scale || !painting.Place.Alive)
        {
            lock (Gate)
            {
                if (isStale)
                    PaintAnew(painting);
                latest = painting = Find(scale) ?? Make(scale, fullGrown);
            }
        }
        painting.Place.LastUsed = PaintScale.Frame;
        return painting.Place.Region;
    }

    /// <summary>Call it when what the drawing shows has changed; it is painted anew when next shown.</summary>
    public void Repaint()
    {
        isStale = true;
        outline = halo = null;
    }

    /// <summary>The same with something painted below it, in the same units. It is a picture of its own.</summary>
    public DrawnPicture On(Action<SKCanvas> ground) =>
        new(
            size,
            canvas =>
            {
                ground(canvas);
                draw(canvas);
            }
        )
        {
            IsRecorded = IsRecorded,
        };

    /// <summary>From now on whoever shows it draws nothing.</summary>
    public void Release()
    {
        lock (Gate)
        {
            released = true;
            FreeAllBut(null);
        }
    }

    internal static void NewFrame()
    {
        lock (Gate)
            Atlas.ForgetPages();
    }

    private void PaintAnew(Painting? shown)
    {
        isStale = false;
        FreeAllBut(shown);
        if (shown is { Place.Alive: true })
            Paint(shown.Place);
    }

    private void FreeAllBut(Painting? kept)
    {
        foreach (var painting in paintings)
            if (painting != kept)
                Atlas.Free(painting.Place);
        paintings.RemoveAll(painting => painting != kept);
    }

    private float ScaleFor(float pixelsPerUnit) =>
        MathF.Min(PaintScale.Fit(pixelsPerUnit), LongestSide / MathF.Max(size.X, size.Y));

    private Painting? Find(float scale)
    {
        foreach (var painting in paintings)
            if (painting.Scale == scale && painting.Place.Alive)
                return painting;
        return null;
    }

    /// <summary>A thing that changes its size makes do with what is painted until it rests; one that grows past that will soon be full grown.</summary>
    private Painting Make(float scale, float fullGrown)
    {
        paintings.RemoveAll(static painting => !painting.Place.Alive);
        Painting? stopgap = null;
        foreach (var painting in paintings)
            if (painting.Scale * MostStretch > scale && painting.Scale < (stopgap?.Scale ?? float.MaxValue))
                stopgap = painting;
        if (stopgap is not null && !HasRested(scale))
            return stopgap;
        if (paintings.Count > 0 && stopgap is null)
            scale = MathF.Max(scale, ScaleFor(fullGrown));

        var made = new Painting(scale, Atlas.Add(Pixels(size.X, scale), Pixels(size.Y, scale)));
        Paint(made.Place);
        paintings.Add(made);
        return made;
    }

    /// <summary>Asked in each frame for whatever pulses, so it makes no garbage.</summary>
    private bool HasRested(float scale)
    {
        wishes.RemoveAll(static wish => PaintScale.Frame - wish.Last > 1);
        var index = wishes.Count - 1;
        while (index >= 0 && wishes[index].Scale != scale)
            index--;
        if (index < 0)
            wishes.Add(new Wish(scale, PaintScale.Frame, PaintScale.Frame));
        else if (PaintScale.Frame - wishes[index].Since < FramesToRest)
            wishes[index] = wishes[index] with { Last = PaintScale.Frame };
        else
            return true;
        return false;
    }

    private void Paint(AtlasPlace place)
    {
        // A picture with a page of its own has no neighbours, and so no margin.
        var margin = Math.Min(place.Area.X, Atlas.Margin);
        var area = place.Area with { X = margin, Y = margin };
        var piece = new TexturePage(area.Width + 2 * margin, area.Height + 2 * margin);
        Action<SKCanvas> drawToFit = canvas =>
        {
            canvas.Scale(area.Width / size.X, area.Height / size.Y);
            draw(canvas);
        };
        if (IsRecorded)
            piece.PaintInBands(area, drawToFit);
        else
            piece.Paint(area, drawToFit);
        piece.Extrude(area);
        place.Page.Add(new Patch(place.Area.X - margin, place.Area.Y - margin, piece));
    }

    private static int Pixels(float units, float scale) => Math.Max(1, (int)MathF.Ceiling(units * scale - 0.05f));
}
