/*
 * Animates the punching, blocked and idle states of the player. Each action sets a pose, turns the
 * figure, waits, and ends in Stay, which starts the idle loop again; the next Pose kills that
 * loop.
 */
using Games.GravityMaze;

namespace Games.ExGravityMaze;

/// <summary>A character that punches rocks out of its way, and drums on its chest while it waits.</summary>
public sealed class ExGravityMazePlayer : GravityMazePlayer
{
    private const float FrameSeconds = 0.2f,
        FollowSeconds = 0.1f;

    private Tween? idleSequence;

    protected override SoundClip? landingClip => GameSounds.Get(this, "landing");

    public async Task PunchBlockMoveAnimation(Vector2 to, Direction way, bool gravityReversed)
    {
        // Pose comes before Face, because it sets the scale back to one and would undo the
        // mirroring.
        Pose("punch", "punch");
        Face(way, gravityReversed);
        var star = Make.Picture(directionChanger, GameArt.Get(this, "punch"), "punch", new Vector2(130), new Vector2(105, -20));
        star.Node.ScaleTo(1.2f, FrameSeconds).From(0.3f).OnEnd(star.Node.Destroy);
        // The step waits 0.2 seconds, as long as the star grows, and then takes 0.1.
        await Node.MoveTo(to, FollowSeconds).Delay(FrameSeconds);
        Stay();
    }

    public override async Task CantMoveAnimation(Direction way, bool gravityReversed)
    {
        Pose("blocked", "blocked");
        Face(way, gravityReversed);
        await Wait.Seconds(FrameSeconds);
        Stay();
        await Wait.Seconds(FollowSeconds);
    }

    protected override void Stay()
    {
        base.Stay();
        StartIdling();
    }

    protected override void Pose(string pose, string face)
    {
        // A loop left running would put the standing pictures over the new pose. Completing the
        // other tweens first keeps them from changing the scale after it is reset.
        idleSequence?.Kill();
        directionChanger.KillTweens(complete: true);
        directionChanger.Scale = Vector3.One;
        base.Pose(pose, face);
    }

    private void StartIdling() =>
        idleSequence = Tween
            .Sequence(this)
            .Wait(FrameSeconds)
            .Call(() => ShowBody("stay_2"))
            .Wait(FrameSeconds)
            .Call(() => ShowBody("stay"))
            .Loop();

    /// <summary>The pictures look to the right, which is to the left when they stand on their head.</summary>
    private void Face(Direction way, bool gravityReversed) =>
        directionChanger.Scale = new Vector3(way == Direction.Left != gravityReversed ? -1 : 1, 1, 1);
}
