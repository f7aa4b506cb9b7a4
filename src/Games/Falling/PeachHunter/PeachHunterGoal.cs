/*
 * Shows the peach in two states. Initialize builds the waiting one, a hovering picture with a
 * turning glow and twinkling stars under the node shine; GoalAnimation ends it and plays the
 * opening. Initialize must come first, since it creates both nodes that GoalAnimation uses.
 */
using Games.JrTobioriMaze;

namespace Games.PeachHunter;

/// <summary>The peach: it bobs among stars until it is reached, then springs up and opens. Its place is its floor's.</summary>
public sealed class PeachHunterGoal : Component
{
    private const float Size = 220,
        Rise = 215,
        OpensAfter = 0.25f,
        FrameSeconds = 0.1f,
        SmallStar = 0.75f;

    private const int SoundingFrame = 2;

    private static readonly Vector2[] StarPlaces = [new(-125, 50), new(110, 105), new(130, -25)];

    private Flipbook image = null!;
    private Node shine = null!;

    public void Initialize()
    {
        shine = new Node("shine", Node) { Y = Size / 2 };
        var background = Make.Picture(shine, GameArt.Get(this, "glow"), "background", new Vector2(Size * 1.6f));
        background.Node.KeepTurning(5);
        StarAnimation();
        image = Flipbook.Create(Node, Size);
        image.Show("peach_0");
        image.Node.Hover(Size / 10, 1, Ease.Linear);
    }

    public void GoalAnimation(Action sound)
    {
        shine.Destroy();
        // A hover left running would go on moving the picture away from the zero point set next.
        image.Node.KillTweens();
        image.Node.Anchored = Vector2.Zero;
        Node.Y += Rise;
        Node.MoveLast();
        After(OpensAfter, () => image.Play(FrameSeconds, "peach_0", "peach_1", "peach_2", "peach_3"));
        // The sound waits 0.25 + 2 * 0.1 = 0.45 seconds, when peach_2 is due.
        After(
            OpensAfter + SoundingFrame * FrameSeconds,
            () =>
            {
                sound();
                Effects.Stars(image.Node);
            }
        );
    }

    /// <summary>The stars twinkle, each a little after the one before.</summary>
    private void StarAnimation()
    {
        foreach (var (index, place) in StarPlaces.Index())
        {
            var star = Make.Picture(shine, "icons/star", new Vector2(70), place).Node;
            star.Zoom = SmallStar;
            // The delays are 0, 0.1 and 0.2 seconds.
            star.ScaleTo(1, 0.3f).Ease(Ease.Linear).Delay(index * 0.1f).Loop(Loops.Yoyo);
        }
    }
}
