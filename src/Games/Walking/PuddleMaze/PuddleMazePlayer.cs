namespace Games.PuddleMaze;

/// <summary>The panda in its raincoat.</summary>
public sealed class PuddleMazePlayer : MazeWalker
{
    public const float WalkingSpeed = 0.15f,
        JumpingSpeed = 0.3f,
        GoalHopSeconds = 0.4f;

    private const float JumpHeight = 100,
        GoalHopHeight = 50,
        Shake = 8,
        ShakeSeconds = 0.5f;

    /// <summary>Towards the viewer or away, where a hop would hardly show, it grows in the air.</summary>
    private const float UprightJumpScale = 1.3f;

    public async Task Jump(Direction direction, Vector2 nextPos)
    {
        Face(direction, "_jump");
        Body.KillTweens(complete: true);
        Body.HopTo(Vector2.Zero, JumpHeight, JumpingSpeed);
        if (direction.IsVertical())
            Body.ScaleTo(UprightJumpScale, JumpingSpeed / 3).Loop(2, Loops.Yoyo);
        await Node.AnchoredTo(nextPos, JumpingSpeed).Ease(Ease.OutCubic);
        Face(direction);
    }

    /// <summary>It shakes its head, so sideways whichever way it looks.</summary>
    public Tween PlayPunchAnim(Direction direction)
    {
        Face(direction);
        return Body.PunchPosition(new Vector2(Shake, 0), ShakeSeconds);
    }

    public void PlayGoalAnimation()
    {
        Pose("proud");
        Body.KillTweens(complete: true);
        Body.HopTo(Vector2.Zero, GoalHopHeight, 2 * GoalHopSeconds, 2);
        Effects.Stars(Node);
    }
}
