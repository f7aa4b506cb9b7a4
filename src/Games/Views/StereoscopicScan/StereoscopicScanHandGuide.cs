/*
 * Shows the finger and its trail over the slider's ring as a hint. Play brings the finger in once
 * and then hands over to an endless loop of strokes down and up. Stop ends whichever of the two is
 * running and hides both pictures; it does no harm before the first Play, and Create uses it to
 * begin hidden.
 */
namespace Games.StereoscopicScan;

/// <summary>The finger of the first question: it pulls the ring down and up until the child does.</summary>
public sealed class StereoscopicScanHandGuide : Component
{
    private const float Way = 280,
        ComeSeconds = 0.25f,
        DragSeconds = 0.75f,
        PauseSeconds = 0.5f;
    private static readonly Vector2 StartPosition = new(40, -40);

    private Image handImage = null!,
        dragImage = null!;
    private Tween? sequence;

    public static StereoscopicScanHandGuide Create(Node parent, Vector2 at)
    {
        var node = Make.Box(parent, "hand guide", Vector2.Zero, at);
        node.Group().CatchesPointer = false;
        var guide = node.Add<StereoscopicScanHandGuide>();
        guide.dragImage = Make.Picture(node, GameArt.Get(guide, "trail"), "trail", new Vector2(60, 170));
        guide.dragImage.Node.Pivot = new Vector2(0.5f, 0.85f);
        guide.handImage = Make.Picture(node, "icons/finger", new Vector2(170));
        guide.handImage.Node.Pivot = TapAssistFinger.Tip;
        guide.Stop();
        return guide;
    }

    public void Play()
    {
        handImage.Node.Anchored = StartPosition;
        // The field must follow the handover from the entrance to the loop, or Stop would kill a
        // finished tween and the strokes would go on.
        sequence = Tween
            .Sequence(Node)
            .Append(handImage.Node.MoveTo(Vector2.Zero, ComeSeconds))
            .Join(handImage.FadeTo(1, ComeSeconds))
            .OnComplete(() => sequence = Drag(Drag(Tween.Sequence(Node), 0, -Way), -Way, 0).Loop());
    }

    public void Stop()
    {
        sequence?.Kill();
        handImage.Alpha = dragImage.Alpha = 0;
    }

    /// <summary>
    /// Adds one stroke and a pause to the sequence. Halfway from 0 to -280 both pictures stand at
    /// -140 and the trail is at half strength. The sign turns the trail over: -1 on the way down, 1
    /// on the way up.
    /// </summary>
    private Sequence Drag(Sequence show, float from, float to) =>
        show.Append(
                Tween.Count(
                    Node,
                    0f,
                    1f,
                    DragSeconds,
                    share =>
                    {
                        handImage.Node.Y = dragImage.Node.Y = float.Lerp(from, to, share);
                        dragImage.Node.Scale = new Vector3(1, MathF.Sign(to - from), 1);
                        dragImage.Alpha = 1 - share;
                    }
                )
            )
            .Wait(PauseSeconds);
}
