namespace Brelvox.UI.InGame;

/// <summary>The guiding finger: it presses, a ripple spreads, and for a drag it slides on. Again and again.</summary>
public sealed class TapAssistFinger : Component
{
    /// <summary>Where the fingertip is in the picture, so that it points exactly.</summary>
    public static readonly Vector2 Tip = new(0.2f, 0.82f);

    private const float Size = 250;

    private Image finger = null!,
        ripple = null!;
    private Node parentRectTransform = null!;
    private AssistType assistType;
    private Vector2 moveEndAnchoredPosition;

    public static TapAssistFinger Create(Node parent)
    {
        // It must lie above the board and let every tap through.
        var node = new Node("tapassistfinger", parent) { OutlivesQuestions = true };
        node.Add<LayoutItem>().Ignored = true;
        node.Add<DrawOrder>().Order = 100;
        node.Group().CatchesPointer = false;
        return node.Add<TapAssistFinger>(finger => finger.Build());
    }

    public void SetAnchoredPosition(Vector2 position) => parentRectTransform.Anchored = position;

    public void SetTap() => assistType = AssistType.Tap;

    public void SetMove(Vector2 moveEndPoint)
    {
        assistType = AssistType.Move;
        moveEndAnchoredPosition = moveEndPoint;
    }

    public Tween DoAnimation()
    {
        Node.SetActive(true);
        var show = Tween
            .Sequence(Node)
            .Append(finger.Node.ScaleTo(0.5f, 0.5f).From(1))
            .Join(finger.FadeTo(1, 0.5f))
            .Append(ripple.Node.ScaleTo(1, 0.5f).From(0))
            .Join(ripple.FadeTo(0, 0.5f));
        if (assistType == AssistType.Move)
            show.Append(parentRectTransform.AnchoredTo(moveEndAnchoredPosition, 1)).Wait(0.5f);
        return show.Loop();
    }

    public void SelfDestroy() => Node.Destroy();

    /// <summary>Not left to the created hook, which waits while the window around the finger is closed.</summary>
    private void Build()
    {
        parentRectTransform = new Node("finger", Node);
        ripple = Make.Picture(parentRectTransform, "icons/ripple", new Vector2(Size));
        finger = Make.Picture(parentRectTransform, "icons/finger", new Vector2(Size));
        finger.Node.Pivot = Tip;
        finger.Alpha = 0;
        ripple.Node.Zoom = 0;
    }
}
