/*
 * Shows how far a scroll view has moved and lets a drag move it. Each late frame compares the
 * view's size, range and offset with the last ones and lays out track and thumb only on a change.
 * A drag sets just the view's position; the thumb follows at the next layout.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;

namespace Brelvox.Engine.Canvas;

/// <summary>Lies along the right (or lower) edge of a <see cref="ScrollView"/> that holds more than it shows. Its thumb can be dragged.</summary>
internal sealed class ScrollBar(ScrollView view) : Component, IDragWhole
{
    private const float ShortestThumb = 80;

    private Node track = null!,
        thumb = null!;
    private (Vector2 Size, Vector2 Range, Vector2 Offset)? shown;

    private Vector2 Along => view.Vertical ? Vector2.UnitY : Vector2.UnitX;

    private float Room => Vector2.Dot(view.Node.Size, Along);

    private float Range => Vector2.Dot(view.Range, Along);

    /// <summary>
    /// The window's share of the whole: room 400 and range 1200 give 100. Range 3600 would give 40,
    /// so 80 is used, but never more than the room.
    /// </summary>
    private float ThumbLength => MathF.Min(Room, MathF.Max(ShortestThumb, Room * Room / (Room + Range)));

    void IDragWhole.OnDragWhole(PointerEvent e)
    {
        var way = Node.ToLocal(e.At) - Node.ToLocal(e.At - e.Delta);
        // Divided by the thumb's free travel, so it keeps pace with the pointer; at least 1, as a
        // thumb filling the track leaves 0.
        var share = way / MathF.Max(1, Room - ThumbLength);
        if (view.Vertical)
            view.VerticalPosition = Math.Clamp(view.VerticalPosition + share.Y, 0, 1);
        else
            view.HorizontalPosition = Math.Clamp(view.HorizontalPosition + share.X, 0, 1);
    }

    protected override void OnCreated()
    {
        Node.Anchor = new Vector2(1, 0);
        track = new Node("track", Node) { Pivot = new Vector2(1, 0) };
        track.Add(new RoundBox { Colour = view.BarColour.WithAlpha(0.25f) });
        thumb = new Node("thumb", track) { Anchor = new Vector2(0, 1), Pivot = new Vector2(0, 1) };
        thumb.Add(new RoundBox { Colour = view.BarColour });
        track.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        var now = (view.Node.Size, view.Range, view.Offset);
        if (now == shown)
            return;
        shown = now;
        track.SetActive(Range >= 1);
        if (Range < 1)
            return;
        var across = (Vector2.One - Along) * view.BarWidth;
        // Clamped, so content pulled beyond an end leaves the thumb inside the track.
        var passed = Math.Clamp(Vector2.Dot(view.Offset, Along) / Range, 0, 1) * (Room - ThumbLength);
        track.Size = across + Along * Room;
        thumb.Size = across + Along * ThumbLength;
        thumb.Anchored = view.Vertical ? new Vector2(0, -passed) : new Vector2(passed, 0);
    }
}
