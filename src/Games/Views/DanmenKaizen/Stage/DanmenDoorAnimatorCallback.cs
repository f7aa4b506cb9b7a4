/*
 * Builds two door leaves and slides them through a ClipPlayer with one clip for each way. A clip
 * calls the sound callback, moves both leaves at once, then calls the callback for its end state.
 * The callbacks are looked up when the clip reaches them, so they can be set after creation.
 */
namespace Games.DanmenKaizen;

/// <summary>The sliding doors of the shop's hatch, with the triggers "Open" and "Close". They start closed.</summary>
public sealed class DanmenDoorAnimatorCallback : Component
{
    private const float OpenSeconds = 0.45f,
        CloseSeconds = 0.25f;

    private Action? onDoorOpened,
        onDoorClosed,
        onPlaySE;

    public ClipPlayer animator { get; private set; } = null!;

    public void SetOnAnimationEnded(Action? opened, Action? closed, Action? playSE) =>
        (onDoorOpened, onDoorClosed, onPlaySE) = (opened, closed, playSE);

    public ClipPlayer GetAnimator() => animator;

    public void OnDoorOpened() => onDoorOpened?.Invoke();

    public void OnDoorClosed() => onDoorClosed?.Invoke();

    public void OnPlaySE() => onPlaySE?.Invoke();

    protected override void OnCreated()
    {
        Node.Add<ClipBox>();
        // A leaf is half the width and X is its centre. With a width of 400, closed leaves sit at
        // ±100; open ones at ±302, their inner edges 2 past the clipped box.
        var half = Node.Size.X / 2;
        var (left, right) = (Leaf(-1), Leaf(1));
        animator = Node.Add<ClipPlayer>()
            .Add("Open", clip => Slide(clip, half * 1.5f + 2, OpenSeconds).Call(OnDoorOpened))
            .Add("Close", clip => Slide(clip, half / 2, CloseSeconds).Call(OnDoorClosed));

        Sequence Slide(Sequence clip, float x, float seconds) =>
            clip.Call(OnPlaySE)
                .Append(left.MoveXTo(-x, seconds).Ease(Ease.InOutQuad))
                .Join(right.MoveXTo(x, seconds).Ease(Ease.InOutQuad));
    }

    private Node Leaf(int side)
    {
        var size = Node.Size with { X = Node.Size.X / 2 };
        var leaf = Make.Picture(Node, GameArt.Get(this, "door"), "door", size, new Vector2(side * size.X / 2, 0));
        var sign = Make.Picture(leaf.Node, GameArt.Get(this, "door_sign"), "sign", new Vector2(170, 340));
        // Puts the sign flush with the leaf's inner edge, where the doors meet.
        sign.Node.X = side * (sign.Node.Size.X - size.X) / 2;
        leaf.Mirrored = sign.Mirrored = side > 0;
        return leaf.Node;
    }
}
