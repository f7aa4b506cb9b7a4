/*
 * Labels the slots of a maze's rings with their numbers, counted from 0 at angle 0 in each ring.
 * The labels are children of the wheel, so they travel with it, while their size and angle are set
 * against its zoom and turn.
 */
namespace Games.RotateMaze;

/// <summary>An upright number on the wheel. Under --edit each slot has one, for whoever writes a question by hand.</summary>
public sealed class RotateMazeDebugPoint : Component
{
    private const float Size = 36,
        TextSize = 24;

    private Label textNumber = null!;

    public static void MarkSlots(Node rootDrag, RingMaze maze)
    {
        foreach (var (index, ring) in maze.Rings.Index())
        {
            var slots = Ring.SlotsOf(index);
            for (var slot = 0; slot < slots; slot++)
                Create(rootDrag, Polar.Point(360f * slot / slots, ring.Radius), slot);
        }
    }

    public static void Create(Node rootDrag, Vector2 at, int index)
    {
        var point = Make.Box(rootDrag, "debug point", new Vector2(Size), at);
        // Cancels the wheel's zoom, which varies with the maze's radius, so numbers keep one size.
        point.Zoom = 1 / rootDrag.Zoom;
        point.Add<RotateMazeDebugPoint>().SetText($"{index}");
    }

    public void SetText(string text) => textNumber.Text = text;

    protected override void OnCreated()
    {
        Node.Add(new RoundBox { Colour = Make.Ink });
        textNumber = Make.Text(Node, "", TextSize, Node.Size, colour: Colour.White);
    }

    protected override void OnLateFrame() => Node.Angle = -Node.Parent!.Angle;
}
