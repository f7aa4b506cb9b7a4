/*
 * Gives the piglet its own poses and timing in place of the shared walker's when it strains and
 * when it reaches the goal.
 */
using Games.MoaiMaze;

namespace Games.JrMoaiMaze;

/// <summary>The piglet. It pushes evenly, and shows with its whole body when a statue will not budge.</summary>
public sealed class JrMoaiMazePlayer : MoaiMazePlayer
{
    private const float Lean = 30,
        StrainPoseSteps = 0.75f,
        GoalPoseSeconds = 0.2f,
        GoalLift = 45,
        GoalSoundAfter = 0.3f;

    protected override float SideBumpReach => 50;

    protected override Ease PushEase => Ease.Linear;

    public override Tween MoaiCollision(Direction way)
    {
        Face(way, "_strain");
        // At a Speed of 0.3 it strains for 0.225 seconds and puffs for as long, which together is
        // the jiggle's one and a half steps.
        Poses()
            .Wait(Speed * StrainPoseSteps)
            .Call(() => Face(way, "_puff"))
            .Wait(Speed * StrainPoseSteps)
            .Call(() => StartWalk(way));
        return JrMoaiMazeBlock.Jiggle(Node, CellField.Way(way) * Lean, -JrMoaiMazeBlock.Across(way), Speed);
    }

    public override void GoalAnimation(Action atHop)
    {
        Alternate(() => Pose("proud"), () => Pose("munch"), GoalPoseSeconds);
        // Tweens still running on the body are finished first, or they would overwrite the lift.
        Body.KillTweens(complete: true);
        Body.Y = GoalLift;
        Effects.Stars(Node);
        Tween.Sequence(this).Wait(GoalSoundAfter).Call(atHop);
    }
}
