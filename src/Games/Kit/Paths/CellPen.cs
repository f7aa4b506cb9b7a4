namespace Games.Kit.Paths;

/// <summary>
/// Turns what a finger does on a grid into the cells that it enters. Within a stroke each cell shares a side with the one before, however the finger
/// hurries or cuts corners. What entering a cell means is up to the game. The pen's object takes the touches.
/// </summary>
public sealed class CellPen : Component, IPointerDown, IDrag, IPointerUp, IPointerClick
{
    // All distances are in cells.

    /// <summary>So far from the middle of its cell the finger passes into the next. More than a half, so that a trembling one doesn't hop about.</summary>
    public const float LikelyStep = 0.64f;

    /// <summary>The same for a cell that the child hardly means: a wall, or an old part of the path that would be cut off there.</summary>
    private const float UnlikelyStep = 0.8f;

    /// <summary>A press so near to the middle of a likely cell means that one.</summary>
    private const float Snap = 0.62f;

    /// <summary>How far outside the grid a stroke may begin, and how far it may swing out.</summary>
    private const float Rim = 0.15f,
        Swing = 0.8f;

    /// <summary>A small child's tap slips.</summary>
    private const float TapSlip = 0.3f;

    /// <summary>The pace at which the finger's way is gone over for a <see cref="HitTest"/>.</summary>
    private const float Stride = 0.08f;

    private int? tapped;
    private bool isTap,
        isBroken;

    /// <summary>The object in whose coordinates the <see cref="Cells"/> lie.</summary>
    public Node Field { get; set; } = null!;

    public CellField Cells { get; set; }

    /// <summary>Whether the child may well mean this cell now. Such cells draw the finger in.</summary>
    public Predicate<int> IsLikely { get; set; } = _ => true;

    /// <summary>For cells that are no squares: the one at a point of the field. A stroke then enters just those that it crosses.</summary>
    public Func<Vector2, int?>? HitTest { get; set; }

    /// <summary>The cell that the finger is on.</summary>
    public int? Held { get; private set; }

    /// <summary>Where the finger is in the field, while it holds a cell.</summary>
    public Vector2 Tip { get; private set; }

    /// <summary>By a press or in a stroke.</summary>
    public event Action<int>? Entered;

    /// <summary>Follows each <see cref="Entered"/>, before the next.</summary>
    public event Action<int>? Left;

    /// <summary>The finger came down on this cell and went up again without drawing.</summary>
    public event Action<int>? Tapped;

    /// <summary>The finger has gone up, wherever it was. It comes before <see cref="Tapped"/>.</summary>
    public event Action? Lifted;

    /// <summary>A pen on a sheet over the whole board, with an empty <see cref="Field"/> that fills the panel.</summary>
    /// <param name="rim">Room around the cells.</param>
    public static CellPen Spread(GameScreen screen, CellField cells, float rim)
    {
        // Small boards must not grow without end.
        const float MostZoom = 1.25f;
        var sheet = Make.Cover(screen.Board, "sheet");
        sheet.Add<Layer>();
        sheet.Add<HitArea>().Margin = rim;
        var field = Make.Box(sheet, "field", cells.Size + new Vector2(rim * 2));
        field.Zoom = screen.FillScale(field.Size, MostZoom);
        field.Group().CatchesPointer = false;
        return sheet.Add(new CellPen { Field = field, Cells = cells });
    }

    /// <summary>Ends the stroke although the finger is still down.</summary>
    public void Break()
    {
        isBroken = true;
        Leave();
    }

    public void OnPointerDown(PointerEvent e)
    {
        isBroken = false;
        isTap = true;
        Tip = Field.ToLocal(e.At);
        Follow(Tip);
    }

    public void OnDrag(PointerEvent e)
    {
        if (isBroken)
            return;
        var point = Field.ToLocal(e.At);
        isTap &= Distance(point, Field.ToLocal(e.PressedAt)) <= TapSlip;
        if (!isTap)
            Follow(point);
    }

    public void OnPointerUp(PointerEvent e)
    {
        tapped = isTap ? Held : null;
        Break();
        Lifted?.Invoke();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (tapped is { } cell)
            Tapped?.Invoke(cell);
    }

    private void Follow(Vector2 point)
    {
        if (HitTest is null)
            FollowSquares(point);
        else
            FollowShapes(point, HitTest);
    }

    private void FollowShapes(Vector2 point, Func<Vector2, int?> hitTest)
    {
        var from = Tip;
        var steps = 1 + (int)(Distance(from, point) / Stride);
        for (var step = 1; step <= steps && !isBroken; step++)
        {
            Tip = Vector2.Lerp(from, point, (float)step / steps);
            if (hitTest(Tip) is { } cell && cell != Held)
                Enter(cell);
        }
    }

    private void FollowSquares(Vector2 point)
    {
        var corner = Cells.Size / 2;
        if (Distance(point, Vector2.Clamp(point, -corner, corner)) > (Held is null ? Rim : Swing))
        {
            Leave();
            return;
        }
        Tip = point;
        if (Held is null)
            Enter(CellAt(point));
        while (Held is { } cell && StepFrom(cell, point) is { } next)
            Enter(next);
    }

    private int CellAt(Vector2 point) =>
        Cells
            .Grid.Cells.OrderByDescending(cell => Distance(point, Cells.At(cell)) <= Snap && IsLikely(cell))
            .ThenBy(cell => Vector2.Distance(point, Cells.At(cell)))
            .First();

    /// <summary>Columns and rows change one at a time, so a slanting stroke goes round the corner on the side where the finger passed.</summary>
    private int? StepFrom(int cell, Vector2 point)
    {
        var offset = (point - Cells.At(cell)) / Cells.Cell;
        int? best = null;
        var furthest = 0f;
        foreach (var way in Ways.All)
        {
            if (Cells.Grid.Next(cell, way) is not { } next)
                continue;
            var beyond = Vector2.Dot(offset, CellField.Way(way)) - (IsLikely(next) ? LikelyStep : UnlikelyStep);
            if (beyond <= furthest)
                continue;
            furthest = beyond;
            best = next;
        }
        return best;
    }

    private void Enter(int cell)
    {
        Leave();
        // A drag goes on below a window and after the time is up, but must not draw there.
        var place = HitTest is null ? Cells.At(cell) : Tip;
        if (World.Current.Pointer.AllAt(Field.ToCanvas(place)) is not [var top, ..] || top != Node)
            return;
        Held = cell;
        Entered?.Invoke(cell);
    }

    private void Leave()
    {
        if (Held is not { } cell)
            return;
        Held = null;
        Left?.Invoke(cell);
    }

    /// <summary>Across or down, whichever is more.</summary>
    private float Distance(Vector2 one, Vector2 other) =>
        MathF.Max(MathF.Abs(one.X - other.X), MathF.Abs(one.Y - other.Y)) / Cells.Cell;
}
