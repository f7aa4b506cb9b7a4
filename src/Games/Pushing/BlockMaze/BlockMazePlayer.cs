using Games.MoaiMaze;

namespace Games.BlockMaze;

/// <summary>The bunny in the raincoat. It walks and pushes as the explorer among the statues does.</summary>
public sealed class BlockMazePlayer : MoaiMazePlayer
{
    private const float UndoMoveSpeed = 0.2f,
        DazeSeconds = 0.2f,
        RiseHeight = 2160,
        RiseSeconds = 1;

    private static readonly (string Look, float Seconds)[] ShockFrames =
    [
        ("shock_0", 0.15f),
        ("shock_1", 0.15f),
        ("shock_0", 0.05f),
    ];

    public async Task HitBeamAnimation()
    {
        Body.ShakePosition(14, ShockFrames.Sum(frame => frame.Seconds), 30);
        foreach (var (look, seconds) in ShockFrames)
        {
            Hold(look);
            await Wait.Seconds(seconds);
        }
    }

    /// <param name="way">Of the move that is taken back.</param>
    public async Task MoveUndo(Direction way, Vector2 to, bool isShocked)
    {
        if (!isShocked)
            StartWalk(way);
        await Node.AnchoredTo(to, UndoMoveSpeed).Ease(Ease.OutCubic);
        if (!isShocked)
            return;
        await Wait.RealSeconds(DazeSeconds);
        StartWalk(Direction.Down);
    }

    /// <summary>It floats up the rainbow; its shadow stays.</summary>
    public void GoalAnimation()
    {
        Hold("proud");
        Body.KillTweens(complete: true);
        Effects.Stars(Node);
        Body.MoveYTo(RiseHeight, RiseSeconds).Ease(Ease.Linear);
        Node.Child("shadow")!.ScaleTo(0, RiseSeconds / 2);
    }

    /// <summary>Stops treading and keeps this look.</summary>
    private void Hold(string look)
    {
        TweenRunner.Current.Kill(this);
        Pose(look);
    }
}
