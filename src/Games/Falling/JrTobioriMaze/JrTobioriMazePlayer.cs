/*
 * Moves the koala and picks its frames. The node itself carries the place, while the flipbook
 * below it carries pictures and squash, so the two kinds of tween don't disturb each other. Moves
 * return something to await, and the controller chains them.
 */
namespace Games.JrTobioriMaze;

/// <summary>The koala. Its place is the middle of its cell.</summary>
public sealed class JrTobioriMazePlayer : Component
{
    public const float Size = 290;

    /// <summary>
    /// The values named speed are seconds: for a whole idle cycle, a step and each row of a fall.
    /// </summary>
    private const float idleSpeed = 0.8f,
        walkSpeed = 0.25f,
        fallSpeed = 0.15f,
        BumpWay = 90,
        GoalRise = 58,
        GoalFrameSeconds = 0.25f;

    private Flipbook frames = null!;

    public void SetPos(Vector2 position)
    {
        Node.Anchored = position;
        Idle();
    }

    public void Idle() => frames.Loop(idleSpeed / 2, "idle_0", "idle_1");

    public Tween Move(Direction way, Vector2 to)
    {
        ChangeDir(way);
        return Node.AnchoredTo(to, walkSpeed).Ease(Ease.Linear);
    }

    public async Task Fall(Vector2 to, int rows)
    {
        frames.Show("jump");
        // One row takes 0.25 seconds, since 0.15 would be very short; two rows take 0.3 and three
        // 0.45.
        await Node.AnchoredTo(to, rows == 1 ? walkSpeed : rows * fallSpeed).Ease(Ease.InSine);
        // Finishes a squash that still runs, so the new one starts from the full size.
        frames.Node.KillTweens(complete: true);
        frames.Node.PunchScale(new Vector3(0.2f, -0.25f, 0), walkSpeed, vibrations: 4);
    }

    public async Task WallCollision(Direction way)
    {
        ChangeDir(way);
        var home = Node.Anchored;
        await Node.AnchoredTo(home + CellField.Way(way) * BumpWay, walkSpeed / 2).Ease(Ease.Linear);
        await Node.AnchoredTo(home, walkSpeed / 2).Ease(Ease.OutCirc);
    }

    public void Goal()
    {
        Node.Y += GoalRise;
        frames.Loop(GoalFrameSeconds, "goal_0", "goal_1");
        Effects.Stars(Node);
    }

    /// <summary>
    /// The feet stand 170 below the middle of the cell.
    /// </summary>
    protected override void OnCreated() =>
        frames = Flipbook.Create(Node, Size, new Vector2(0, -JrTobioriMazeTile.tileHeight / 2 - 10));

    private void ChangeDir(Direction way)
    {
        frames.Mirrored = way == Direction.Left;
        // Two frames of 0.125 seconds last just as long as the step, then the koala stands.
        frames.Play(walkSpeed / 2, "walk_0", "walk_1").OnComplete(() => frames.Loop(idleSpeed / 2, "stay_0", "stay_1"));
    }
}
