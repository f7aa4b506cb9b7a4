/*
 * Paints the child's strokes into a picture of its own that covers the node. Pointer events arrive
 * in canvas coordinates; DrawTo turns them into pixels, and the pencil joins each point to the one
 * before with a row of square stamps. lastScroll carries that former point from event to event and
 * is null between strokes.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The clear sheet over a puzzle on which the child scribbles.</summary>
public sealed class DrawingPad : Component, IPointerDown, IDragBegin, IDragWhole, IDragEnd
{
    /// <summary>Half the side of what one stamp covers, in pixels.</summary>
    private const int PencilReach = 4,
        EraserReach = 32;

    private Vector2? lastScroll;

    public PixelPicture textureDrawing { get; private set; } = null!;
    public bool Erases { get; set; }

    public void ClearDrawing() => textureDrawing.Clear();

    /// <summary>A tap leaves a dot: that is how a child marks what it has counted.</summary>
    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        // Forgets the former stroke, so that no line is drawn from its end to the new tap.
        lastScroll = null;
        DrawTo(e.At);
    }

    void IDragBegin.OnDragBegin(PointerEvent e) => DrawTo(e.At);

    void IDragWhole.OnDragWhole(PointerEvent e) => DrawTo(e.At);

    void IDragEnd.OnDragEnd(PointerEvent e) => lastScroll = null;

    protected override void OnCreated()
    {
        textureDrawing = new PixelPicture((int)Node.Size.X, (int)Node.Size.Y) { Name = nameof(textureDrawing) };
        Node.Add(new Image { Picture = textureDrawing });
    }

    /// <summary>
    /// The pad has made the picture itself, so it also releases it.
    /// </summary>
    protected override void OnDestroyed() => textureDrawing.Release();

    private void DrawTo(Vector2 canvasPoint)
    {
        // Local points count from the node's middle, pixels from its corner: on a sheet of 1360 by
        // 880 the middle becomes (680, 440).
        var position = Node.ToLocal(canvasPoint) + Node.Size / 2;
        if (lastScroll is { } last && !Erases)
            Paint(position, last);
        Paint(position);
        lastScroll = position;
    }

    private void Paint(Vector2 position)
    {
        var reach = Erases ? EraserReach : PencilReach;
        textureDrawing.Fill(
            (int)position.X - reach,
            (int)position.Y - reach,
            2 * reach,
            2 * reach,
            Erases ? Colour.Clear : Colour.Black
        );
    }

    private void Paint(Vector2 position, Vector2 lastPosition)
    {
        // The steps must stay below the pencil's width of 8 pixels to leave no gaps: 40 pixels get
        // 20 stamps, 2 apart; 400 get 100, 4 apart; 1000 get 200, 5 apart.
        var stamps = Vector2.Distance(position, lastPosition) switch
        {
            > 500 => 200,
            > 99 => 100,
            _ => 20,
        };
        for (var stamp = 0; stamp < stamps; stamp++)
            Paint(Vector2.Lerp(lastPosition, position, (float)stamp / stamps));
    }
}
