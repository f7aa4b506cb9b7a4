namespace Games.HorseLabyrinth;

/// <summary>The pony. It grows in mid-jump, as if it came nearer.</summary>
public sealed class HorseManager : MazeWalker
{
    private const float JumpSeconds = 0.3f,
        JumpScale = 1.4f;

    private static readonly Vector2 Lift = new(0, 28);

    public void SetHorse(Vector2 cell)
    {
        // It stands before the cells behind it, which must still take a tap.
        Node.Group().CatchesPointer = false;
        Place(cell + Lift);
        Face(Direction.Down);
    }

    public async Task MoveHorse(Vector2 cell)
    {
        Face(cell.X < Node.X ? Direction.Left : Direction.Right, "_jump");
        await Tween
            .Sequence(this)
            .Append(Node.AnchoredTo(cell + Lift, JumpSeconds).Ease(Ease.Linear))
            .Insert(0, Node.ScaleTo(JumpScale, JumpSeconds / 2).Ease(Ease.OutCirc))
            .Insert(JumpSeconds / 2, Node.ScaleTo(1, JumpSeconds / 2).Ease(Ease.InCirc));
        Face(Direction.Down);
        Body.PunchScale(new Vector3(0.12f, -0.12f, 0), 0.2f, 3);
    }
}
