/*
 * Moves the puppy and picks its pictures, all shown by one flipbook made in OnCreated. PlayerReset
 * places it at once, while PlayerMove uses the offsets by which PeachHunterMaze lays out floors
 * and slides, so it ends on the lower floor. A refused move changes only the pictures.
 */
using Games.JrTobioriMaze;
using static Games.PeachHunter.PeachHunterMaze;

namespace Games.PeachHunter;

/// <summary>The puppy. Its place is that of its feet.</summary>
public sealed class PeachHunterPlayer : Component
{
    public const float Size = 250;

    private const float SlideSeconds = 0.5f,
        RefusalSeconds = 1.5f,
        FrameSeconds = 0.25f;

    private Flipbook frames = null!;
    private Tween? refusal;

    public bool PlayerFailedAnimation => refusal is { IsOver: false };

    public void PlayerReset(Vector2 at)
    {
        Node.Anchored = at;
        Idle();
    }

    public void Idle() => frames.Loop(FrameSeconds * 2, "idle_0", "idle_1");

    public void Failed() => frames.Loop(FrameSeconds, "failed_0", "failed_1");

    public void Goal() => frames.Loop(FrameSeconds, "goal_0", "goal_1");

    public void FailedAnimation()
    {
        if (PlayerFailedAnimation)
            return;
        Failed();
        refusal = Tween.Sequence(this).Wait(RefusalSeconds).OnComplete(Idle);
    }

    public async Task PlayerMove(Direction way)
    {
        // A refusal still waiting would otherwise call Idle in the middle of the slide.
        refusal?.Kill();
        var (from, side) = (Node.Anchored, CellField.Way(way).X);
        frames.Show("sliding");
        frames.Mirrored = way == Direction.Left;
        Node.Anchored = from + new Vector2(side * sliderStartX, 0);
        await Node.AnchoredTo(from + new Vector2(side * sliderEndX, -nextFloorY), SlideSeconds).Ease(Ease.InOutCubic);
        // To the right, x goes from 105 to 255 on the slide, then straight to 320, the middle of
        // the lower floor.
        Node.Anchored = from + new Vector2(side * nextFloorX, -nextFloorY);
        // Completing an unfinished punch restores the scale before the next one starts from it.
        frames.Node.KillTweens(complete: true);
        _ = frames.Node.PunchScale(new Vector3(0.15f, -0.2f, 0), FrameSeconds, vibrations: 4);
        Idle();
    }

    protected override void OnCreated() => frames = Flipbook.Create(Node, Size, new Vector2(0, -10));
}
