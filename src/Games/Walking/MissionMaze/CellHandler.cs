namespace Game.MissionMaze;

/// <summary>A square of the tray, and what lies on it.</summary>
public sealed class CellHandler : Component, IPointerClick
{
    private Image thing = null!;
    private Node frame = null!;

    public event Action? Clicked;

    public void SetCell(CellType type, bool hasFloor)
    {
        if (!hasFloor)
            return;
        Show("floor");
        if (type == CellType.None)
            return;
        if (type is CellType.Move or CellType.Cheese)
        {
            // Both stop the mouse, so both have the plate.
            Show("plate");
            frame = Show("frame").Node;
            frame.SetActive(false);
        }
        if (type != CellType.Move)
            thing = Show($"{type}".ToLowerInvariant());
    }

    public void OnPointerClick(PointerEvent e) => Clicked?.Invoke();

    public void ClickedCheeseCell(bool selected)
    {
        thing.Picture = GameArt.Get(this, selected ? "cheese_selected" : "cheese");
        thing.Alpha = selected ? 1 : 0.55f;
        if (selected)
            thing.Node.PunchScale(0.15f, 0.3f, 4);
    }

    /// <summary>The mouse with its cheese: feasting, or puzzled that the child expected it elsewhere.</summary>
    public void ShowAnswerImage(bool answer)
    {
        thing.Picture = GameArt.Get(this, answer ? "mark_right" : "mark_wrong");
        thing.Alpha = 1;
        thing.Node.PunchScale(0.25f, 0.4f, 4);
        if (answer)
            Effects.Stars(Node.Parent!).Node.Position = Node.Position;
    }

    public void FlashingFrame(InstructionType type, float flashTime, int numOfTimes)
    {
        // A leg that ended at the edge has stopped on a cell without a plate.
        if (frame is null)
            return;
        frame.Angle = type switch
        {
            InstructionType.Left => 180,
            InstructionType.Forward => 90,
            InstructionType.Back => 270,
            _ => 0,
        };
        Flashing.Start(this, flashTime, numOfTimes, frame.SetActive);
    }

    private Image Show(string art) => Make.Picture(Node, GameArt.Get(this, art), art, Node.Size);
}
