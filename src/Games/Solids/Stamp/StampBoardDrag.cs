namespace Games.Stamp;

/// <summary>A sideways drag anywhere turns the board. It hears of the press too, so that a tile still gets its tap from a finger that slips a little.</summary>
public sealed class StampBoardDrag : Component, IPointerDown, IDragWhole
{
    private const float DegreesPerUnit = 0.1f,
        LongestSlip = 10,
        TurnBackSeconds = 0.25f;

    private bool isHeld;

    public required Node Board { get; init; }

    public static bool WasDrag(PointerEvent e) => MathF.Round(MathF.Abs(e.At.X - e.PressedAt.X)) > LongestSlip;

    public void OnPointerDown(PointerEvent e) => isHeld = true;

    public void OnDragWhole(PointerEvent e)
    {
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
