using System.Numerics;
using System.Runtime.InteropServices;

namespace Brelvox.Engine.Drawing;

/// <summary>One call to the GPU: the part of a command that lies in an area. For a view into space it is the view's first command.</summary>
/// <param name="FirstIndex">In <see cref="Redraw.Indices"/>; for a view, its number in the list.</param>
/// <param name="IsPlain">No texture is needed.</param>
public readonly record struct DrawStep(int Command, PixelArea Area, int FirstIndex, int IndexCount, bool IsPlain);

/// <summary>
/// Works out the least that must be drawn to turn the picture of the last list into that of the next: the areas that differ,
/// and the triangles that reach into them. Without a graphics card, filling pixels is nearly all that a frame costs.
/// Pixels count from the lower left.
/// </summary>
public sealed class Redraw
{
    private const int TilesPerArea = 12;

    /// <summary>A plain triangle that covers so many pixels is worth a call of its own, without the texture.</summary>
    private const int LargePlain = 96 * 96;

    private readonly ChangeMap map = new(TilesPerArea);
    private readonly List<PixelArea> areas = [];
    private readonly List<DrawStep> steps = [];
    private readonly List<int> indices = [];

    /// <summary>Of each triangle, in the order of the commands.</summary>
    private readonly List<PixelArea> bounds = [];
    private readonly List<PixelArea> boundsOfCommands = [];
    private Vector2 canvasSize,
        pixelsPerUnit;

    /// <summary>They are to be cleared first.</summary>
    public ReadOnlySpan<PixelArea> Areas => CollectionsMarshal.AsSpan(areas);
    public ReadOnlySpan<DrawStep> Steps => CollectionsMarshal.AsSpan(steps);
    public ReadOnlySpan<int> Indices => CollectionsMarshal.AsSpan(indices);

    /// <param name="views">A mark for each view into space, which tells how finely it is drawn.</param>
    /// <param name="isKept">The last picture is still there. If not, all is drawn.</param>
    public void Plan(DrawList list, int width, int height, ReadOnlySpan<ulong> views, bool isKept)
    {
        canvasSize = list.CanvasSize;
        pixelsPerUnit = new Vector2(width, height) / canvasSize;
        map.Begin(width, height, Marks.Of((list.Background, canvasSize)));
        Survey(list, views);
        areas.Clear();
        if (isKept)
            areas.AddRange(map.End());
        else
            areas.Add(new PixelArea(0, 0, width, height));
        Choose(list);
    }

    private void Survey(DrawList list, ReadOnlySpan<ulong> views)
    {
        bounds.Clear();
        boundsOfCommands.Clear();
        var corners = list.Corners;
        var view = 0;
        for (var i = 0; i < list.Commands.Length; i++)
        {
            ref readonly var command = ref list.Commands[i];
            var (clip, clipMark) = (ToPixels(command.Clip), Marks.Of(command.Clip));
            var all = default(PixelArea);
            if (command.Kind == DrawKind.Mesh)
            {
                var window = command.View.Window;
                all = ToPixels(window).Common(clip);
                if (DrawList.BeginsView(list.Commands, i))
                    map.Add(all, Marks.Mix(Marks.Of(window, clipMark), views[view++]));
                map.Add(ToPixels(command.MeshBoundsIn(window)).Common(all), Marks.OfMesh(command));
            }
            for (var own = list.Indices.Slice(command.FirstIndex, command.IndexCount); !own.IsEmpty; own = own[3..])
            {
                ref readonly Corner a = ref corners[own[0]],
                    b = ref corners[own[1]],
                    c = ref corners[own[2]];
                var box = ToPixels(Area.Around(a.Place, b.Place).Join(c.Place)).Common(clip);
                bounds.Add(box);
                if (box.IsEmpty)
                    continue;
                all = all.Join(box);
                map.Add(box, Marks.Mix(clipMark, Marks.OfTriangle(a, b, c, command.Page)));
            }
            boundsOfCommands.Add(all);
        }
    }

    private void Choose(DrawList list)
    {
        steps.Clear();
        indices.Clear();
        var (triangle, view) = (0, -1);
        for (var i = 0; i < list.Commands.Length; i++)
        {
            ref readonly var command = ref list.Commands[i];
            var isView = DrawList.BeginsView(list.Commands, i);
            view += isView ? 1 : 0;
            foreach (var area in areas)
            {
                if (!area.Overlaps(boundsOfCommands[i]))
                    continue;
                if (isView)
                    steps.Add(new DrawStep(i, area, view, 0, false));
                else
                    ChooseTriangles(list, i, triangle, area);
            }
            triangle += command.IndexCount / 3;
        }
    }

    private void ChooseTriangles(DrawList list, int number, int triangle, PixelArea area)
    {
        ref readonly var command = ref list.Commands[number];
        var step = new DrawStep(number, area, indices.Count, 0, IsPlain: true);
        var plainPixels = 0;
        for (var own = list.Indices.Slice(command.FirstIndex, command.IndexCount); !own.IsEmpty; own = own[3..])
        {
            var box = bounds[triangle++].Common(area);
            if (box.IsEmpty)
                continue;
            var isPlain =
                command.Page is null || Corner.ArePlain(list.Corners[own[0]], list.Corners[own[1]], list.Corners[own[2]]);
            if (isPlain != step.IsPlain && (isPlain ? box.Size : plainPixels) >= LargePlain)
            {
                steps.Add(step);
                (step, plainPixels) = (new DrawStep(number, area, indices.Count, 0, isPlain), 0);
            }
            plainPixels = isPlain ? Math.Min(LargePlain, plainPixels + box.Size) : 0;
            indices.AddRange(own[..3]);
            step = step with { IndexCount = step.IndexCount + 3, IsPlain = step.IsPlain && isPlain };
        }
        if (step.IndexCount > 0)
            steps.Add(step);
    }

    private PixelArea ToPixels(Area area) =>
        PixelArea.Around(new Area((area.Min + canvasSize / 2) * pixelsPerUnit, (area.Max + canvasSize / 2) * pixelsPerUnit));
}
