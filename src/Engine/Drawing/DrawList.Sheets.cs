using System.Numerics;

namespace Brelvox.Engine.Drawing;

/// <summary>How far a list has come.</summary>
internal readonly record struct DrawPlace(int Command, int Corner, int Index);

public sealed partial class DrawList
{
    private readonly List<Sheet> sheets = [];
    private int sheetsUsed;

    internal DrawPlace Here() => new(Separate(), cornerCount, indexCount);

    internal bool HasMeshSince(in DrawPlace start)
    {
        foreach (ref readonly var command in CommandsFrom(start.Command))
            if (command.Kind == DrawKind.Mesh)
                return true;
        return false;
    }

    /// <summary>Makes the flat things since a place more see-through, each by itself.</summary>
    internal void Thin(in DrawPlace start, float opacity)
    {
        foreach (ref var corner in CornersFrom(start.Corner))
            corner = corner with { Colour = Colour.Thin(corner.Colour, opacity) };
    }

    /// <summary>Puts all since a place on a sheet, to be shown as one picture.</summary>
    /// <returns>The sheet and where it lies, in pixels from the lower left; null when nothing can be seen.</returns>
    internal (Sheet Sheet, PixelArea Pixels)? TakeOut(in DrawPlace start, float pixelsPerUnit)
    {
        var canvas = Area.At(Vector2.Zero, CanvasSize);
        var pixels = default(PixelArea);
        foreach (ref readonly var command in CommandsFrom(start.Command))
        {
            var seen = command.Kind == DrawKind.Flat ? BoundsOf(command) : command.MeshBoundsIn(command.View.Window);
            seen = seen.Common(command.Clip).Common(canvas);
            if (!seen.IsEmpty)
                pixels = pixels.Join(
                    PixelArea.Around(new Area((seen.Min - canvas.Min) * pixelsPerUnit, (seen.Max - canvas.Min) * pixelsPerUnit))
                );
        }
        if (pixels.IsEmpty)
        {
            GoBackTo(start);
            return null;
        }
        if (sheetsUsed == sheets.Count)
            sheets.Add(new Sheet(0, 0));
        var sheet = sheets[sheetsUsed++];
        sheet.TakeFrom(this, start, pixels, pixelsPerUnit);
        Before.Add(sheet);
        return (sheet, pixels);
    }

    /// <summary>Hands all since a place over to an empty list, where it lies elsewhere.</summary>
    internal void MoveTo(DrawList other, in DrawPlace start, Vector2 way)
    {
        Grow(ref other.corners, cornerCount - start.Corner);
        Grow(ref other.indices, indexCount - start.Index);
        Grow(ref other.commands, commandCount - start.Command);
        foreach (ref readonly var corner in CornersFrom(start.Corner))
            other.corners[other.cornerCount++] = corner with { X = corner.X + way.X, Y = corner.Y + way.Y };
        foreach (var index in indices.AsSpan(start.Index, indexCount - start.Index))
            other.indices[other.indexCount++] = index - start.Corner;
        foreach (ref readonly var command in CommandsFrom(start.Command))
            other.commands[other.commandCount++] = command with
            {
                FirstIndex = command.FirstIndex - start.Index,
                Clip = command.Clip.Move(way),
                View = command.View with { Window = command.View.Window.Move(way) },
            };
        GoBackTo(start);
    }

    private void GoBackTo(in DrawPlace place)
    {
        CommandsFrom(place.Command).Clear();
        (commandCount, cornerCount, indexCount) = place;
    }

    /// <summary>Those that the last picture needed are kept for the next one.</summary>
    private void TakeSheetsBack()
    {
        for (; sheets.Count > sheetsUsed; sheets.RemoveAt(sheets.Count - 1))
            sheets[^1].Page.Release();
        sheetsUsed = 0;
    }
}
