namespace Games.Stamp;

/// <summary>A sideways drag anywhere turns the board. It hears of the press too, so that a tile still gets its tap from a finger that slips a little.</summary>
public sealed class StampBoardDrag : Component, IPointerDown, IDragWhole
{
    private const float DegreesPerUnit = 0.1f,
        LongestSlip = 10,
        TurnBackSeconds = 0.25f;

    private bool isHeld;

    public required Node Board { get; init; }

    /// <summary>The last press was no tap: it has turned the board, be it out and back.</summary>
    public bool WasDrag { get; private set; }

    public void OnPointerDown(PointerEvent e) => (isHeld, WasDrag) = (true, false);

    public void OnDragWhole(PointerEvent e)
    {
        WasDrag |= MathF.Round(MathF.Abs(e.At.X - e.PressedAt.X)) > LongestSlip;
        if (isHeld)
            Board.Angles -= new Vector3(0, e.Delta.X * DegreesPerUnit, 0);
    }

    /// <summary>Turns the board back to how it stood at first. A drag that is under way ends with it.</summary>
    public async Task SetDefaltRotation()
    {
        await Board.TurnTo(Vector3.Zero, TurnBackSeconds).Ease(Ease.OutExpo);
        isHeld = false;
    }
}
