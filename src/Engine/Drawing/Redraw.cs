using System.Numerics;
using System.Runtime.InteropServices;

namespace Brelvox.Engine.Drawing;

/// <summary>
/// Works out the least that must be drawn to turn the picture of the last list into that of the next, since without a graphics card
/// filling pixels is nearly all that a frame costs. It leaves out the tiles that stay the same, those where a large picture is empty,
/// and what lies below the opaque parts of one. Pixels count from the lower left.
/// </summary>
public sealed class Redraw
{
    /// <summary>So many tiles cost as much as one more area of the frame, and as one more call for a single picture.</summary>
    private const int TilesPerArea = 10,
        TilesPerCall = 6;

    /// <summary>What covers so many pixels is worth calls of its own.</summary>
    private const int Large = 96 * 96;

    private readonly ChangeMap map = new();
    private readonly List<Piece> pieces = [];
    private readonly List<(Range Pieces, PixelArea Bounds)> commands = [];
    private readonly List<PixelArea> parts = [];
    private readonly List<DrawStep> steps = [];
    private readonly List<int> indices = [];

    /// <summary>For each slab, tile by tile, whether it has to be drawn there.</summary>
    private readonly List<bool> shown = [];

    /// <summary>For each tile, the first piece that can be seen in it.</summary>
    private int[] lowest = [];
    private List<PixelArea> areas = [];
    private Vector2 halfCanvas,
        pixelsPerUnit;

    /// <summary>A triangle; or a slab, which has a place in <see cref="shown"/>.</summary>
    private readonly record struct Piece(PixelArea Bounds, int FirstIndex, bool IsPlain, int? FirstShown);

    /// <summary>They are to be cleared first.</summary>
    public ReadOnlySpan<PixelArea> Areas => CollectionsMarshal.AsSpan(areas);
    public ReadOnlySpan<DrawStep> Steps => CollectionsMarshal.AsSpan(steps);
    public ReadOnlySpan<int> Indices => CollectionsMarshal.AsSpan(indices);

    /// <summary>The first time, and at another size, all is drawn.</summary>
    /// <param name="views">A mark for each view into space, which tells how finely it is drawn.</param>
    public void Plan(DrawList list, int width, int height, ReadOnlySpan<ulong> views)
    {
        (halfCanvas, pixelsPerUnit) = (list.CanvasSize / 2, new Vector2(width, height) / list.CanvasSize);
        map.Begin(width, height, Marks.Of((list.Background, list.CanvasSize)));
        Array.Resize(ref lowest, map.Tiles.Count);
        Array.Clear(lowest);
        pieces.Clear();
        commands.Clear();
        shown.Clear();
        for (var (i, view, viewsFirst) = (0, -1, 0); i < list.Commands.Length; i++)
        {
            var first = pieces.Count;
            if (list.Commands[i].Kind == DrawKind.Flat)
            {
                var bounds = SurveyFlat(list, list.Commands[i]);
                commands.Add((first..pieces.Count, bounds));
                continue;
            }
            if (DrawList.BeginsView(list.Commands, i))
                (view, viewsFirst) = (view + 1, i);
            commands.Add(default);
            // A view is shown by its first command, and is empty outside its meshes.
            commands[viewsFirst] = (default, commands[viewsFirst].Bounds.Join(SurveyMesh(list.Commands[i], views[view])));
        }
        areas = map.End(TilesPerArea);
        Choose(list);
    }

    private PixelArea SurveyMesh(in DrawCommand command, ulong viewMark)
    {
        var window = ToPixels(command.View.Window.Common(command.Clip));
        var bounds = ToPixels(command.MeshBoundsIn(command.View.Window)).Common(window);
        map.Add(bounds, Marks.Of((command.View.Window, command.Clip), Marks.Mix(viewMark, Marks.OfMesh(command))));
        return bounds;
    }

    private PixelArea SurveyFlat(DrawList list, in DrawCommand command)
    {
        var corners = list.Corners;
        var (clip, clipMark) = (ToPixels(command.Clip).Common(map.Tiles.Whole), Marks.Of(command.Clip));
        var all = default(PixelArea);
        for (int at = command.FirstIndex, end = at + command.IndexCount; at < end; at += 3)
        {
            var own = list.Indices[at..end];
            ref readonly Corner a = ref corners[own[0]],
                b = ref corners[own[1]],
                c = ref corners[own[2]];
            var box = Area.Around(a.Place, b.Place).Join(c.Place);
            var piece = new Piece(ToPixels(box).Common(clip), at, command.Page is null || Corner.ArePlain(a, b, c), null);
            if (piece.Bounds.IsEmpty || !(piece.IsPlain || command.Page!.Alive))
                continue;
            var mark = Marks.Mix(clipMark, Marks.OfTriangle(a, b, c, command.Page));
            if (piece.Bounds.Size >= Large && Slab.Of(corners, own, command.Page) is { } slab)
            {
                ref readonly var d = ref corners[own[5]];
                piece = piece with { Bounds = ToPixels(box.Join(d.Place)).Common(clip), FirstShown = shown.Count };
                SurveySlab(slab, piece.Bounds, command.Clip, Marks.Mix(mark, Marks.OfTriangle(a, c, d, command.Page)));
                at += 3;
            }
            else
                map.Add(piece.Bounds, mark);
            pieces.Add(piece);
            all = all.Join(piece.Bounds);
        }
        return all;
    }

    private void SurveySlab(in Slab slab, PixelArea bounds, Area clip, ulong mark)
    {
        CollectionsMarshal.SetCount(shown, shown.Count + lowest.Length);
        var own = CollectionsMarshal.AsSpan(shown)[^lowest.Length..];
        own.Clear();
        foreach (var tile in map.Tiles.In(bounds))
        {
            var ink = slab.InkIn(MiddlesOf(map.Tiles.PixelsOf(tile)), clip);
            map.Add(tile, mark, ink);
            own[tile] = ink != Ink.None;
            if (ink == Ink.Opaque)
                lowest[tile] = pieces.Count;
        }
    }

    private void Choose(DrawList list)
    {
        steps.Clear();
        indices.Clear();
        for (var (i, view) = (0, -1); i < commands.Count; i++)
        {
            var isView = DrawList.BeginsView(list.Commands, i);
            view += isView ? 1 : 0;
            foreach (var area in areas)
            {
                if (!area.Overlaps(commands[i].Bounds))
                    continue;
                if (isView)
                    steps.Add(new DrawStep(i, area.Common(commands[i].Bounds), view, 0, Shading.Any));
                else
                    ChoosePieces(list, i, area);
            }
        }
    }

    private void ChoosePieces(DrawList list, int command, PixelArea area)
    {
        var step = new DrawStep(command, area, indices.Count, 0, Shading.Plain);
        var plainPixels = 0;
        for (var number = commands[command].Pieces.Start.Value; number < commands[command].Pieces.End.Value; number++)
        {
            var piece = pieces[number];
            var box = piece.Bounds.Common(area);
            if (box.IsEmpty || IsHidden(number, box))
                continue;
            var isWorthAChange =
                piece.IsPlain != (step.Shading == Shading.Plain) && (piece.IsPlain ? box.Size : plainPixels) >= Large;
            if (isWorthAChange || piece.FirstShown is not null)
                EndStep();
            if (piece.FirstShown is not null)
            {
                ChooseSlab(list, command, number, box);
                EndStep();
                continue;
            }
            plainPixels = piece.IsPlain ? Math.Min(Large, plainPixels + box.Size) : 0;
            indices.AddRange(list.Indices.Slice(piece.FirstIndex, 3));
            step = step with { IndexCount = step.IndexCount + 3, Shading = piece.IsPlain ? step.Shading : Shading.Any };
        }
        EndStep();

        void EndStep()
        {
            if (step.IndexCount > 0)
                steps.Add(step);
            (step, plainPixels) = (new DrawStep(command, area, indices.Count, 0, Shading.Plain), 0);
        }
    }

    private void ChooseSlab(DrawList list, int command, int number, PixelArea box)
    {
        var piece = pieces[number];
        var own = CollectionsMarshal.AsSpan(shown).Slice(piece.FirstShown!.Value, lowest.Length);
        foreach (var tile in map.Tiles.In(box))
            own[tile] &= lowest[tile] <= number;
        parts.Clear();
        map.Tiles.Cover(own, box, TilesPerCall, parts);
        var shading = piece.IsPlain ? Shading.Plain : ShadingOfSlab(list, piece);
        foreach (var part in parts)
            steps.Add(new DrawStep(command, part, indices.Count, Slab.IndexCount, shading));
        indices.AddRange(list.Indices.Slice(piece.FirstIndex, Slab.IndexCount));
    }

    private static Shading ShadingOfSlab(DrawList list, in Piece piece)
    {
        var shading = Shading.Untinted;
        foreach (var index in list.Indices.Slice(piece.FirstIndex, Slab.IndexCount))
        {
            if (list.Corners[index] is not { Grey: 0, Flat: 0, U: >= -0.5f })
                return Shading.Any;
            if (list.Corners[index].Colour != uint.MaxValue)
                shading = Shading.Picture;
        }
        return shading;
    }

    private bool IsHidden(int number, PixelArea box)
    {
        foreach (var tile in map.Tiles.In(box))
            if (lowest[tile] <= number)
                return false;
        return true;
    }

    private PixelArea ToPixels(Area area) =>
        PixelArea.Around(new Area((area.Min + halfCanvas) * pixelsPerUnit, (area.Max + halfCanvas) * pixelsPerUnit));

    /// <summary>A pixel takes the colour of its middle: this is the part of the canvas around all middles, with a hair to spare.</summary>
    private Area MiddlesOf(PixelArea pixels)
    {
        var area = new Area(new Vector2(pixels.X, pixels.Y), new Vector2(pixels.Right, pixels.Top)).Grow(-0.4f);
        return new Area(area.Min / pixelsPerUnit - halfCanvas, area.Max / pixelsPerUnit - halfCanvas);
    }
}
