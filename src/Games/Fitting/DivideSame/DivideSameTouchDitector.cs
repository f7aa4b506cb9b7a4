namespace Games.DivideSame;

/// <summary>On the pen's sheet. It tells what the pen does not: a press beside the cells, and a mouse that only passes over them.</summary>
public sealed class DivideSameTouchDitector : Component, IPointerDown
{
    private int? hovered;

    public required DivideSameController controller { get; init; }

    /// <summary>The pen has had this press already.</summary>
    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        hovered = controller.CellUnder(e.At);
        controller.TouchBesideCells();
    }

    protected override void OnLateFrame()
    {
        var cell = controller.CellUnder(World.Current.Pointer.At);
        if (cell is not null && cell != hovered)
            controller.CheckAnswer();
        hovered = cell;
    }
}
